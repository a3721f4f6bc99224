/*
 * Tells a quest of three lists on three altars, then a choice at Ross's cave. Write declares the
 * steps in playing order, List makes the things to read, and Altars sets the stage around them
 * through the helper script. All of them place things relative to first, second and third, so
 * moving one of these points moves the altar together with its list and the people beside it.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// The cult keeps a staff list on each altar. One is read while waiting in the applicants' queue, one behind the backs of those who eat, and one
/// when there is nothing left to hide.
/// </summary>
internal sealed class ThreeAltars() : QuestStory(QuestId)
{
    public const string QuestId = "Main_adv_OffensiveReconnaissance";

    private static readonly Vector2 first = new(-25, 3.4f), second = new(16, 15), third = new(26.4f, -5);

    protected override void Write()
    {
        StartsByScript("Main", level: 27, after: WhoObservesTheObservers.QuestId);
        StartsInStory(order: 720, NeverByLevel, chapter: "09");
        Begins(SceneName.Old_Ross_Cave, with: TypeCharacter.OldRoss);

        Go("Location", SceneName.Second_Isle_Behind_the_bridge);
        // This is (-20.6, 1), just beyond the last of the three applicants at (-21.4, 1.2), so the
        // hero stands at the end of their queue.
        Stand("Queue", At(first.X + 4.4f, first.Y - 2.4f), seconds: 6);
        Use("First Altar", List("List1", first));
        Use("Second Altar", List("List2", second)).Sneaking();
        // The radius of 7 takes in the third list, about 2.6 metres from this point, so whoever
        // goes to the altar passes this step and meets the fight before reading.
        Go("Seen", At(third.X - 2, third.Y - 3), radius: 7);
        Defend("Spawn", At(31, 0), Breed.Cultist, (Breed.Probationer, 2), Breed.Preacher);
        Use("Third Altar", List("List3", third));
        Script<OffensiveReconnaissanceQuestHelper>(Altars);

        In(SceneName.Old_Ross_Cave);
        var ross = Resident(nameof(OldRoss));
        Talk("Return To Ross Offensive", ross).Until("RossQuests:ReturnToRoss:2");
        // Both answers are given to the same Ross, and the reward below is declared once for
        // either.
        Either(() => Answer("Give", ross), () => Answer("Burn", ross));
        Reward(experience: 1800, gold: 10, (Resources_BallisticCloth, 6), (Food_CoffeeFlask, 2));
    }

    /// <summary>
    /// The list lies 1.7 metres in front of its altar at lower z: for the first, at (-24.8, 1.7).
    /// </summary>
    private QuestThing List(string name, Vector2 altar) =>
        Prop(name, QuestProps.StaffList, At(altar.X + 0.2f, altar.Y - 1.7f), "Verb/Read", seconds: 1.5f);

    private void Altars(OffensiveReconnaissanceQuestHelper script, StageSet set)
    {
        script.quest = Id;
        script.Altars = set.Group("Altars",
            (RottenRocksChapel.ClockAltar, first.X, first.Y, 160), (RottenRocksChapel.ClockAltar, second.X, second.Y, 190),
            (RottenRocksChapel.ClockAltar, third.X, third.Y, 210), (Stock.PicnicTable, second.X - 3.4f, second.Y + 0.6f, 90));
        // Each stands 1.1 further along x and 0.5 lower in z than the one before, from (-23.6,
        // 2.2) on. If their number or spacing changes, the Queue step has to move too.
        for (int place = 0; place < 3; place++)
            set.Mute("Applicant", Cultist, first + new Vector2(1.4f + place * 1.1f, -1.2f - place * 0.5f), 300, Bearing.Standing).Into(script.Altars);
        // The diners kneel at x 11.2, beside the picnic table at 12.6 and away from the altar at
        // 16.
        for (int seat = 0; seat < 2; seat++)
            set.Mute("Diner", Cultist, second + new Vector2(-4.8f, seat * 1.2f), 250, Bearing.Kneeling).Into(script.Altars);
    }
}
