/*
 * Builds a side quest that fetches a phone from a locker in the mine, brings it to a hurt man in
 * the village, and ends with his key and a kettle at number seven. LastWishQuestHelper is given
 * the man, his letter and his things, and shares the message Heard with the pause after the phone
 * is handed over.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The man of number seven never came home. He wants his phone, for the one message on it. It is his own voice.</summary>
internal sealed class LastWish() : QuestStory(QuestId)
{
    public const string QuestId = "Side_LastWish";

    private const string Man = "Man of number seven", Key = "Key of number seven", Heard = "LastWishIsHeard";

    private static readonly Vector2 place = new(-30.4f, -26), numberSeven = new(13.4f, -9.4f);

    protected override void Write()
    {
        StartsByScript(level: 24, after: BadSignal.QuestId);

        Go("Spawn CHest", SceneName.Abandoned_mine);
        // The phone is named here, in the Bring step and as the helper's wanted item; all three
        // have to agree, or what is found isn't what is asked for.
        Search("Take phone", Box("Locker", Containers.ToolChest, At(-5.4f, -26.4f, turn: 140), Resources_Smartphone).LooksLike(ContainerShapes.Locker));
        // No other scene is named after this one, so the script at the end belongs to the village
        // too.
        In(SceneName.AbandonedMinersVillage);
        Bring("Bring phone", Resident(Man), Resources_Smartphone);
        Pause("Listen", seconds: 4).ThenSends(Heard);
        Use("Letter", Resident(Key));
        Use("Kettle", Prop("Kettle", QuestProps.Kettle, At(numberSeven.X, numberSeven.Y), "Verb/PutOn", seconds: 2).InSight());

        Reward(experience: 1500, gold: 10, Clothes_MinersHelmet, Resources_ArmorRepairKit);
        Script<LastWishQuestHelper>((script, set) =>
        {
            script.QuestID = script.quest_0 = Id;
            script.QuestMessage = Heard;
            script.wanted = Resources_Smartphone;
            script.NPC = set.Figure(Man, TypeCharacter.Survivor, place, 140, Bearing.Hurt,
                $"{LastWishQuestHelper.MESSAGE_LASTWISH_QUESTS}:{LastWishQuestHelper.PARAMETR_SPEAK_WITH_LASTWISH}");
            script.Loot = set.Group("His helmet", (QuestProps.StrikersKit, place.X + 1.4f, place.Y - 0.8f, 40));
            script.Letter = set.Letter(Key, place + new Vector2(1.8f, 0.8f));
        });
    }
}
