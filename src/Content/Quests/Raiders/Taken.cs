namespace Tavrel.Content.Quests;

/// <summary>A man in a cage calls for help. He is bait, and whoever lets him out wakes in the Ice House.</summary>
internal sealed class Taken() : QuestStory(CaptiveQuestContoller.QuestID)
{
    private const string Cage = "Bait cage", Opened = "OptionalCaptiveCageOpened";

    private static readonly Vector2 spot = new(-35, 14);

    protected override void Write()
    {
        StartsByScript("Side", level: 6);
        Go("Location", SceneName.LevelJungleEasy);
        var bait = Person(TypeCharacter.CaptiveNPC, At(spot.X, spot.Y, turn: 135));
        var bars = Scenery(PropModels.Cage, At(spot.X, spot.Y, turn: 135));
        Use("OpenCage", Prop("Lock", QuestProps.Padlock, At(spot.X + 1.3f, spot.Y - 1.3f, turn: 135), "Verb/Force", seconds: 1.5f))
            .With(bait, bars).ThenSends(Opened);
        Step("Escape", new Objective.Wait(), new TestQuestCondition(_ => new Spot(SceneName.Prison).IsHere));
        In(SceneName.Prison);
        Step("Escape2", new Objective.BreakOut(), On("Escaped:FromPrison"));
        Reward(experience: 400, gold: 10);

        Furnish(SceneName.LevelJungleEasy, _ =>
        {
            var scripts = new SceneObject(Cage);
            scripts.Add<CageQuestController>(cage => { cage.QuestMessage = Opened; cage.QuestID = Id; cage.Node = "OpenCage"; });
            scripts.Add<CaptiveQuestMessage>(captive => captive.QuestMessage = Opened);
            scripts.Add<KidnappersBlow>(blow => blow.Node = "Escape");
        });
    }
}

internal static partial class QuestProps
{
    /// <summary>The door of a cage, with a lock that is only hooked in.</summary>
    public static readonly Model Padlock = new(() => new MeshKit().Paint(Paints.Brass).Box(new(0, 1, -0.6f), new(0.26f, 0.24f, 0.1f), 0.03f)
        .Paint(Paints.Steel).Tube(new(-0.5f, 1.2f, -0.66f), new(0.5f, 1.2f, -0.66f), 0.035f, 0.035f), loose: true);
}
