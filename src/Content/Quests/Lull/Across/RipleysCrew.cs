using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>What the errands for Captain Ripley's crew have in common: Jack at his fire, and Pierre at his charts.</summary>
internal static class RipleysCrew
{
    public const string Cook = "Jack at his fire", Captain = "Side_RipleysCrew_1", Navigator = "Side_RipleysCrew_2", Log = "Side_RipleysCrew_3";

    public static readonly Vector2 Fire = new(26, -18.6f);

    public const string Talks = RipleysCrewQuestHelper.MESSAGE_TEAM_OF_RIPLEY;

    public static string ToJack(int errand) => $"{Talks}:{RipleysCrewQuestHelper.PARAMETR_RETURN_TO_JACK}:{errand}";

    public static string ToPierre(int errand) => $"{Talks}:{RipleysCrewQuestHelper.PARAMETR_FIND_PIERRE}:{errand}";

    /// <summary>In Low Lull, where he sits whatever happens.</summary>
    public static void Charts(RipleysCrewQuestHelper script, StageSet set)
    {
        Name(script);
        var mark = new SceneObject("Pierre's mark", set.Root);
        script.exclamationNotePierre = mark.Off();
        set.Root.Add<ListensToPierre>();
    }

    /// <summary>Tells the script the quests of the line.</summary>
    public static void Name(RipleysCrewQuestHelper script)
    {
        script.questInterruptedSupper = InterruptedSupper.QuestId;
        script.quest_1 = Captain;
        script.quest_2 = Navigator;
        script.quest_3 = Log;
    }

    /// <summary>Pierre belongs to the place, and is told there what to answer.</summary>
    private sealed class ListensToPierre : Component
    {
        protected override void Started() => World.FindObject(nameof(Pierre))?.Add<SendMessageOnApplyInteraction>(talk =>
            talk.sendMessages = [$"{Talks}:{RipleysCrewQuestHelper.PARAMETR_SPEAK_WITH_PIERRE}"]);
    }
}

/// <summary>Captain Ripley walked in straight lines. One of them is followed, and his hat brought back.</summary>
internal sealed class TheCaptain() : QuestStory(RipleysCrew.Captain)
{
    private const string Hat = "Captain's hat";

    private static readonly Vector2 lastStep = new(32.2f, 16.6f);

    protected override void Write()
    {
        StartsByScript(level: 24, after: InterruptedSupper.QuestId);

        In(SceneName.Second_Isle_Behind_the_bridge);
        var line = Footprints((22, -10), (22, 16));
        Go("Line", At(22, -8), radius: 3).With(line);
        Kill("Opinions", At(22, 6), (Breed.Bruiser, 1)).With(line);
        Use("Find the Friend", Resident(Hat)).With(line).Shows(Hat);
        Talk("Return to NPC", Resident(RipleysCrew.Cook)).Until(RipleysCrew.ToJack(1));

        Reward(experience: 1000, gold: 5, (Food_Soup, 2));
        string hatName = Term("Hat/Name");
        Script<RipleysCrewQuestHelper>((script, set) =>
        {
            RipleysCrew.Name(script);
            script.jack = set.Figure(RipleysCrew.Cook, Jack, RipleysCrew.Fire, 210, Bearing.Holding,
                $"{RipleysCrew.Talks}:{RipleysCrewQuestHelper.PARAMETR_SPEAK_WITH_JACK}");
            script.exclamationNote = script.jack.Note();
            script.jack.GoesRound(Supper.Round);
            var hat = script.captainBody = set.Site.Spot(Hat, lastStep, 140, room: 1).Into(set.Root).Off();
            hat.Part("Look", QuestProps.CaptainsHat);
            hat.Reusable("Verb/LookInto", hatName);
        });
    }
}

/// <summary>Pierre has marked the spot where his captain lies on his chart, and told nobody.</summary>
internal sealed class TheNavigator() : QuestStory(RipleysCrew.Navigator)
{
    protected override void Write()
    {
        StartsByScript(level: 24, after: RipleysCrew.Captain);

        Go("Location", SceneName.Flooded_Village);
        Talk("Find Pierre", Resident(nameof(Pierre))).Until(RipleysCrew.ToPierre(2));
        Use("Chart", Prop("Chart", QuestProps.Chart, At(22, -2.6f, turn: 170), "Verb/Read", seconds: 1.5f).InSight());
        In(SceneName.Second_Isle_Behind_the_bridge);
        Talk("Return to NPC", Resident(RipleysCrew.Cook)).Until(RipleysCrew.ToJack(2));

        Reward(experience: 750, gold: 5, (Resources_Compass, 1));
        In(SceneName.Flooded_Village);
        Script<RipleysCrewQuestHelper>(RipleysCrew.Charts);
    }
}

/// <summary>The captain's log blames everybody fairly. Jack sends it to Pierre, with a covered plate.</summary>
internal sealed class TheLog() : QuestStory(RipleysCrew.Log)
{
    protected override void Write()
    {
        StartsByScript(level: 24, after: RipleysCrew.Navigator);

        In(SceneName.Second_Isle_Behind_the_bridge);
        var plate = Takeable("Plate", QuestProps.CoveredPlate, At(RipleysCrew.Fire.X - 1.8f, RipleysCrew.Fire.Y - 0.6f));
        Search("Log", Box("SeaChest", Containers.Suitcase, At(30.4f, 20, turn: 150), Food_Soup).LooksLike(ContainerShapes.SealedChest)).With(plate);
        Use("Plate", plate);
        In(SceneName.Flooded_Village);
        Talk("Find Pierre", Resident(nameof(Pierre))).Until(RipleysCrew.ToPierre(3));

        Reward(experience: 1050, gold: 10, Weapons_NavalPistol);
    }
}
