using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Three motors for three rotors, on three stumps. A drone takes each, and leaves a hint on a card. The third is of some urgency.</summary>
internal sealed class SparePartsForOwen() : QuestStory(QuestId)
{
    public const string QuestId = "Main_SparePartsForOwen";

    /// <summary>From his first look at a stump until he is out of sight.</summary>
    private const float FlightSeconds = 4;

    private static readonly Vector2[] stumps = [new(-24.6f, 17.2f), new(-21.8f, 16.4f), new(-18.8f, 17)];

    private static readonly StateMachine flight = new()
    {
        States =
        [
            new("Away", null),
            new("RepairedDroneFly", new() { Name = "fetch", Seconds = FlightSeconds, Moves = Fetch }),
        ],
    };

    protected override void Write()
    {
        StartsInStory(order: 610, level: 24, after: ThirstForEternalLife.QuestId, chapter: "08");

        Go("Location", SceneName.Second_Isle_Behind_the_bridge);
        var perches = stumps.Select((at, index) =>
            Prop($"Stump{index + 1}", QuestProps.NumberedStump(index + 1), At(at.X, at.Y, turn: 160), "Verb/LayPartOn")).ToArray();
        Use("Wanted", Prop("Wanted", QuestProps.TapedNote, At(-20.8f, 14, turn: 160), "Verb/Read", seconds: 1)).With(perches);
        var wreck = Box("Wreck", Containers.ToolChest, At(-29, 14.4f, turn: 140), (Resources_ElectricMotor, stumps.Length))
            .LooksLike(ContainerShapes.CrashedDrone);
        foreach (var (index, stump) in perches.Index()) LayOut(index + 1, stump, wreck);
        Defend("Behind", At(-14, 9), (Breed.Runner, 2), (Breed.Crawler, 1));
        Use("Seat", Prop("LastCard", QuestProps.HintCard, At(-22.6f, 18.6f), "Verb/Read")).With(perches);

        Reward(experience: 2400, gold: 10, Resources_ObserversLens);
        OnSuccess(new LaunchQuestQuestAction(HelpForOwen.QuestId)); // his next card comes by the same drone
    }

    private void LayOut(int number, QuestThing stump, QuestBox wreck)
    {
        var at = stumps[number - 1];
        string laid = $"RotorForOwen{number}";
        Bring($"Rotor{number}", stump, Resources_ElectricMotor).From(wreck).ThenSends(laid);
        Pause($"Fetch{number}", (int)FlightSeconds).With(stump);
        Use($"Hint{number}", Prop($"Card{number}", QuestProps.HintCard, At(at.X + 0.4f, at.Y - 1), "Verb/Read")).With(stump);
        Script<PartsForOwenQuestHelper>((script, set) =>
        {
            script.QuestMessage = laid;
            var drone = script.DroneObject = set.Group("Owen's drone");
            drone.LocalPosition = new(at.X, set.Site.Land.Height(at.X, at.Y), at.Y);
            drone.Part("Body", QuestProps.OwensDrone);
            drone.Part("Motor", QuestProps.Rotor);
            drone.Add<Animator>(animator => animator.Controller = flight);
            drone.Sounds("engine", loops: true);
        });
    }

    /// <summary>In from the north, down to the stump, and away with what lies there.</summary>
    private static void Fetch(SceneObject drone, float time)
    {
        const float Grabs = 0.5f;
        float away = MathF.Abs(time - Grabs) / Grabs;
        var place = new Vector3((time < Grabs ? -9 : 7) * away * away, 1.15f + 9 * away * away, 14 * away * away);
        drone.Child("Body")!.LocalPosition = place;
        drone.Child("Body")!.LocalAngles = new((time < Grabs ? 20 : -20) * away, 160 + 60 * time, 0);
        drone.Child("Motor")!.LocalPosition = time < Grabs ? new(0, 0.62f, 0) : place - new Vector3(0, 0.5f, 0);
    }
}
