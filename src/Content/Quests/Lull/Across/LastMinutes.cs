/*
 * Builds a side quest about a wounded smuggler, who can be brought water or be killed; both ways
 * lead on to the search of his bag. The steps drive LastMinutesQuestHelper through messages put
 * together by Tells, and the helper gets the man, the bottles and the trail of blood from the
 * script block at the end of Write. Register adds the blood stain to the Catalogue under the
 * helper's own key.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Engine.Models.Paints;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A dying smuggler asks for water. He has water; he wanted company.</summary>
[ContentModule]
internal sealed class LastMinutes() : QuestStory("Side_LastMinutes")
{
    private const string Dying = "Dying smuggler";

    private static readonly Vector2 place = new(-27.4f, 3);

    private static readonly Model stain = new(() => new MeshKit(2530).Paint(Blood, 0.1f)
        .Blob(new(0, -1.08f, 0), new(0.5f, 0.03f, 0.4f), 0.3f), loose: true);

    /// <summary>
    /// The factory makes a new object at each call, while the model behind it is one static
    /// instance that all stains share.
    /// </summary>
    public static void Register() =>
        Catalogue.Add(LastMinutesQuestHelper.Blood, () => new SceneObject("Blood").Add<Prop>(prop => prop.Model = stain).Object);

    protected override void Write()
    {
        StartsByScript(level: 24, after: BadSignal.QuestId);

        In(SceneName.Second_Isle_Behind_the_bridge);
        var man = Resident(Dying);
        // The crate is filled with the same constant that the Bring step asks for, so the wanted
        // item can't differ from the one to be found here.
        var cooler = Box("Cooler", Containers.FoodCrate, At(-22, 6.4f), LastMinutesQuestHelper.Wanted);
        var bag = Box("Bag", Containers.Sacks, At(place.X + 1.6f, place.Y + 1.4f), Food_WaterBottle).LooksLike(ContainerShapes.Satchel);
        // Two ways through the same talk. The first asks for three steps, and PARAMETR_5 goes out
        // only after the eight seconds of sitting; the second is a single answer that sends
        // PARAMETR_4 at once.
        Either(
            () =>
            {
                Answer("ToChoiceWater", man);
                Bring("ToBringWater", man, LastMinutesQuestHelper.Wanted).Until(Tells(LastMinutesQuestHelper.PARAMETR_2)).From(cooler);
                Pause("Sit", seconds: 8).ThenSends(Tells(LastMinutesQuestHelper.PARAMETR_5));
            },
            () => Answer("ToChoiceKill", man).ThenSends(Tells(LastMinutesQuestHelper.PARAMETR_4)));
        Search("ToFindLoot", bag);

        Reward(experience: 700, gold: 10, Resources_ArmorRepairKit);
        Script<LastMinutesQuestHelper>((script, set) =>
        {
            script.baseQuest = Id;
            script.smuggler = set.Figure(Dying, SmugglerGotShot, place, 130, Bearing.Hurt, Tells(LastMinutesQuestHelper.PARAMETR_1));
            script.smuggler.Add<RagdollDie>(body => body.keelOver = new(0, 0, -130));
            script.exclamationNoteSmuggler = script.smuggler.Note(1.6f);
            // Not the bag that is searched, which is the local of the same name: the helper's
            // field gets the group of bottles.
            script.bag = set.Group("Four bottles", (QuestProps.Bottles, place.X - 0.2f, place.Y + 1.5f, 150));
            SeenBefore.Put(set, cooler, ContainerShapes.FoodCrate);
            SeenBefore.Put(set, bag, ContainerShapes.Satchel);
            // Five points lead away from him in a straight line: step 0 lies at (-26.9, 2.4), step
            // 4 at (-24.7, 1.2).
            script.bloodPoints = [.. Enumerable.Range(0, 5).Select(step =>
                set.Site.Point("Blood", place + new Vector2(0.5f + step * 0.55f, -0.6f - step * 0.3f)))];
        });
    }

    private static string Tells(string parameter) => $"{LastMinutesQuestHelper.MESSAGE}:{parameter}";
}
