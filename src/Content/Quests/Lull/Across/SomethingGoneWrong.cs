/*
 * Builds a side quest at the scene of a failed ambush: the hero reads a letter, fights two runners
 * and talks to a tied captive, who then goes his way. Walking into the volume around the barricade
 * starts it. The steps report to SomethingGoneWrongQuestHelper by the messages of Tells, and the
 * helper holds the objects placed in the script block.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Smugglers lay in wait for the post, and jumped out on the late drivers instead. Those don't brake.</summary>
internal sealed class SomethingGoneWrong() : QuestStory("Side_SomethingGoneWrong")
{
    private const string Letter = "Letter of the ambush", Bait = "Bait by the road";

    private static readonly Vector2 place = new(10.4f, -8.6f), bait = new(17, -6.2f);

    protected override void Write()
    {
        StartsByScript(level: 24, after: BadSignal.QuestId);
        // Goes out as the quest starts, before any step is done; the letter and the captive send
        // the next two parameters.
        OnStart(new MessageQuestAction(Tells(SomethingGoneWrongQuestHelper.PARAMETR0)));

        In(SceneName.Second_Isle_Behind_the_bridge);
        Use("ToTakeLetter", Resident(Letter)).ThenSends(Tells(SomethingGoneWrongQuestHelper.PARAMETR1));
        Defend("Drivers", At(36, -12), (Breed.Runner, 2));
        // The captive is looked up by name only when the talk is done, and if he isn't found,
        // nothing happens. His double below therefore bears another name.
        Talk("ToSavePrisoner", Resident(Bait)).ThenSends(Tells(SomethingGoneWrongQuestHelper.PARAMETR2))
            .OnDone(new CallQuestAction(_ => World.FindObject(Bait)?.Add<GoesHisWay>(way => way.Who = CaptiveSmuggler)));

        Reward(experience: 800, gold: 5, (Resources_GasCanister, 2));
        Script<SomethingGoneWrongQuestHelper>((script, set) =>
        {
            script.baseQuest = Id;
            script.cars = set.Group("Barricade", (Stock.RoadBarrier, place.X + 3, place.Y + 0.6f, 80),
                (Stock.Crate, place.X + 4.2f, place.Y + 2.4f, 20), (Stock.Bushes[0], place.X - 1.2f, place.Y + 0.8f, 40),
                (Stock.Bushes[0], place.X + 0.6f, place.Y - 3.2f, 160));
            script.deadSmuggler1 = set.Mute("Ambusher", Smuggler, place, 60, Bearing.Dead);
            script.deadSmuggler2 = set.Mute("Ambusher", SmuglerSecond, place + new Vector2(1.8f, -2), 200, Bearing.Dead);
            script.letter = set.Letter(Letter, place + new Vector2(0.4f, 1.6f));
            script.letterExclamationNote = set.Group("Mark");
            // Copied from the letter, which has to be placed before this line.
            script.letterExclamationNote.LocalPosition = script.letter.LocalPosition;
            script.letterExclamationNote.Marked(1.4f);
            script.prisoner = set.Figure(Bait, CaptiveSmuggler, bait, 210, Bearing.Tied);
            // A double in the same place and pose, switched on by hand below, so that the captive
            // can be seen while the real figure is still off.
            var inSight = set.Mute("Bait in sight", CaptiveSmuggler, bait, 210, Bearing.Tied);
            inSight.Add<StandsInFor>(tied => tied.Other = script.prisoner);
            inSight.SetActive(true);
            script.interestPlace = set.Group("Curiosity");
            // The second number of a flat position is the depth: (10.4, -8.6) becomes (10.4, 0,
            // -8.6).
            script.interestPlace.LocalPosition = new(place.X, 0, place.Y);
            script.interestPlace.Volume(5).Add<StartQuestOnTrigger>(start => start.questsStart = [Id]);
        });
    }

    private static string Tells(string parameter) => $"{SomethingGoneWrongQuestHelper.MESSAGE}:{parameter}";

    /// <summary>Is seen until the other is shown, who can be talked to.</summary>
    private sealed class StandsInFor : Component
    {
        public SceneObject? Other;

        protected override void Frame()
        {
            // It stays only as long as the other exists and is switched off. Once he is active, or
            // is gone, or was never set, the double removes itself in the next frame, so the two
            // don't stand inside each other for long.
            if (Other.OrNone() is not { IsActive: false }) Object.Destroy();
        }
    }
}
