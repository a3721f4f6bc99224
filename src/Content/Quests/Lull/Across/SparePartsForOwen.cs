using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>
/// Three motors out of three wrecks, fetched on one round, on three stumps. A drone takes each, and leaves a hint on a card. The wind takes the second card,
/// and the third is of some urgency.
/// </summary>
internal sealed class SparePartsForOwen() : QuestStory(QuestId)
{
    public const string QuestId = "Main_SparePartsForOwen";

    /// <summary>It comes to hang above the stump. Of its flight from there, the view leaves out the end, when the drone has risen.</summary>
    private const int SecondsToCome = 2;
    private const float OutOfView = 0.6f;

    private static readonly Vector2[] stumps = [new(-24.6f, 17.2f), new(-21.8f, 16.4f), new(-18.8f, 17)];

    /// <summary>Metres above the ground: when it has come, and when it takes hold.</summary>
    private const float Waiting = 2.6f, Low = 1.15f;

    /// <summary>Seen from the stump's foot.</summary>
    private static readonly Vector3 onTheStump = new(0, 0.62f, 0);

    /// <summary>Where each card comes down. The second goes with the wind.</summary>
    private static readonly Vector3[] cardLands = [new(0.4f, 0, -1), new(6.8f, 0, -1), new(0.4f, 0, -1)];

    private static readonly StateMachine[] flights = [.. cardLands.Select(static (lands, index) => Flight(lands, FlightSeconds(index + 1)))];

    /// <summary>From above the stump down to it, and until it is out of sight. Whoever has seen it once needn't wait so long again.</summary>
    private static int FlightSeconds(int number) => number == 1 ? 4 : 2;

    protected override void Write()
    {
        StartsInStory(order: 610, level: 24, after: ThirstForEternalLife.QuestId, chapter: "08");

        Go("Location", SceneName.Second_Isle_Behind_the_bridge);
        var perches = stumps.Select((at, index) =>
            Prop($"Stump{index + 1}", QuestProps.NumberedStump(index + 1), At(at.X, at.Y, turn: 160), "Verb/LayPartOn")).ToArray();
        QuestBox[] wrecks = [Wreck("Wreck", -29, 14.4f), Wreck("Wreck2", -20.6f, 4.2f), Wreck("Wreck3", -1.8f, 17.2f)];
        Staged[][] inTheWay = [[], [Beside(-20, 6, Breed.Wolf, 2, Term("Wreck2/Lodgers"))], [Beside(-0.4f, 18.6f, Breed.Runner, 1, Term("Wreck3/Lodgers"))]];
        Use("Wanted", Prop("Wanted", QuestProps.TapedNote, At(-20.8f, 14, turn: 160), "Verb/Read", seconds: 1)).With(perches).With([.. inTheWay.SelectMany(static one => one)]);
        Together([.. wrecks.Select((wreck, index) => (Action)(() => Search($"Motor{index + 1}", wreck).With(inTheWay[index])))]);
        foreach (var (index, stump) in perches.Index()) LayOut(index + 1, stump, wrecks[index]);
        Defend("Behind", At(-14, 9), (Breed.Wolf, 1), (Breed.Crawler, 2));
        Use("Seat", Prop("LastCard", QuestProps.HintCard, At(-22.6f, 18.6f), "Verb/Read")).With(perches);

        Reward(experience: 1800, gold: 10, Resources_ObserversLens);
        OnSuccess(new LaunchQuestQuestAction(HelpForOwen.QuestId)); // his next card comes by the same drone
    }

    private QuestBox Wreck(string name, float x, float z) =>
        Box(name, Containers.ToolChest, At(x, z, turn: 140), Resources_ElectricMotor).LooksLike(ContainerShapes.CrashedDrone);

    private Staged Beside(float x, float z, Breed breed, int count, string words) => Extra(At(x, z), place =>
    {
        var spot = new SceneObject("Lodgers") { LocalPosition = place };
        spot.Add<Lodgers>(all => (all.Breed, all.Count, all.Words, all.AreAsleep) = (breed, count, words, breed == Breed.Wolf));
        return spot;
    });

    private void LayOut(int number, QuestThing stump, QuestBox wreck)
    {
        var at = stumps[number - 1];
        var lands = cardLands[number - 1];
        string laid = $"RotorForOwen{number}";
        Bring($"Rotor{number}", stump, Resources_ElectricMotor).From(wreck).ThenSends(laid);
        string left = $"Fetch{number}.Patience";
        int flight = FlightSeconds(number), all = SecondsToCome + flight;
        Definition.Counters.Add(new(left, all, all));
        Step($"Fetch{number}", new Objective.Wait { IsPause = true }, new FetchedCondition(left, flight, at, laid + "Clear")).With(stump)
            .OnStart(new SetCounterQuestAction(left, all));
        var card = Prop($"Card{number}", QuestProps.HintCard, At(at.X + lands.X, at.Y + lands.Z), "Verb/Read");
        if (lands == cardLands[1]) card.Dress = static thing => thing.Add<InTheWind>();
        Use($"Hint{number}", card).With(stump);
        Script<PartsForOwenQuestHelper>((script, set) =>
        {
            script.QuestMessage = laid + "Clear";
            var drone = script.DroneObject = set.Group("Owen's drone");
            drone.LocalPosition = new(at.X, set.Site.Land.Height(at.X, at.Y), at.Y);
            drone.Part("Body", QuestProps.OwensDrone);
            drone.Part("Motor", QuestProps.Rotor);
            drone.Part("Card", QuestProps.HintCard).LocalAngles = new(0, 180, 0);
            drone.Add<Animator>(animator => animator.Controller = flights[number - 1]);
            drone.Sounds("engine", loops: true);
            Cues.Put(set.Root, cues => cues.On(laid).Show(drone));
            Cues.Put(set.Root, cues => cues.On(laid + "Clear").Do(() => CameraController.Instance?.Witness(drone.Position, flight - OutOfView)));
        });
    }

    private static StateMachine Flight(Vector3 cardLands, int seconds) => new()
    {
        States =
        [
            new("Comes", new() { Name = "come", Seconds = 1.6f, Moves = Come }),
            new("RepairedDroneFly", new() { Name = "fetch", Seconds = seconds, Moves = (drone, time) => Fetch(drone, time, cardLands) }),
        ],
    };

    /// <summary>In from the north, to hang above the stump.</summary>
    private static void Come(SceneObject drone, float time)
    {
        float away = (1 - time) * (1 - time);
        Put(drone, new Vector3(-9 * away, Waiting + 6 * away, 0.6f + 14 * away), lean: 20 * away, turn: 60 * time);
        drone.Child("Motor")!.LocalPosition = onTheStump;
        drone.Child("Card")!.SetActive(false);
    }

    /// <summary>Down to the stump, and away with what lies there. It lets a card fall.</summary>
    private static void Fetch(SceneObject drone, float time, Vector3 cardLands)
    {
        const float Grabs = 0.4f, FallOfAMetre = 0.11f, MostOfAFall = 0.55f;
        bool hasIt = time >= Grabs;
        float away = hasIt ? (time - Grabs) / (1 - Grabs) : 1 - time / Grabs;
        away *= away;
        var place = hasIt ? new Vector3(7 * away, Low + 9 * away, 14 * away) : new(0, float.Lerp(Low, Waiting, away), 0.6f * away);
        Put(drone, place, lean: hasIt ? -20 * away : 0, turn: 60 + 60 * time);
        drone.Child("Motor")!.LocalPosition = hasIt ? place - new Vector3(0, 0.5f, 0) : onTheStump;
        var card = drone.Child("Card")!;
        card.SetActive(hasIt);
        float distance = cardLands.Length(), fallen = Math.Clamp((time - Grabs) / MathF.Min(FallOfAMetre * distance, MostOfAFall), 0, 1);
        float lift = 0.1f * distance * MathF.Sin(fallen * MathF.PI);
        card.LocalPosition = Vector3.Lerp(new(0, Low, 0), cardLands, fallen) with { Y = Low * (1 - fallen * fallen) + lift };
        float left = 1 - fallen;
        int tumbles = (int)(distance / 2); // in the wind, head over heels
        card.LocalAngles = new(360 * left * tumbles, 180 + 90 * left * distance, 50 * left * MathF.Sin(fallen * MathF.PI * 3));
    }

    private static void Put(SceneObject drone, Vector3 place, float lean, float turn)
    {
        var body = drone.Child("Body")!;
        (body.LocalPosition, body.LocalAngles) = (place, new(lean, 160 + turn, 0));
    }

    /// <summary>A card that never lies still: each gust lifts it, turns it over and lets it fall beside where it was.</summary>
    private sealed class InTheWind : Component
    {
        private const float Drift = 0.45f, Lift = 0.5f, Flap = 50, Gusts = 2.3f;

        protected override void Frame()
        {
            float time = (float)GameTime.Now, gust = MathF.Max(0, MathF.Sin(Gusts * time));
            var card = Object.Children[0];
            card.LocalPosition = new(Drift * MathF.Sin(0.9f * time), Lift * gust * gust, Drift * MathF.Sin(1.4f * time));
            card.LocalAngles = new(Flap * gust * MathF.Sin(9 * time), 70 * MathF.Sin(0.7f * time), Flap * gust);
        }
    }

    /// <summary>
    /// Tells the drone to take the motor, and is true when it has gone. The time left is stored. While the hero is near and busy with something else,
    /// the drone waits for him to look up.
    /// </summary>
    private sealed class FetchedCondition(string counter, int flightSeconds, Vector2 stump, string message) : QuestCondition
    {
        private const float InSight = 12, UntilTheNextLook = 1.5f;

        private float Distance => PlayerMainCharacterController.Instance is { Position: var hero } ? Vector2.Distance(new(hero.X, hero.Z), stump) : 0;

        private bool IsUnseen => Distance < InSight
            && (QuestAlertUI.IsWindowOpen || PlayerMainCharacterController.Instance is { IsOccupied: true } or { HuntingEnemiesCount: > 0 });

        protected override void Start() => QuestTimer.Register(this);

        protected override void Tick()
        {
            if (!IsTrue && Distance < InSight) PlayerMainCharacterController.Instance?.WaitsUntil = GameTime.Now + UntilTheNextLook;
            if (IsTrue || Quest.GetCounter(counter) is not { } left || left.Value > flightSeconds && IsUnseen) return;
            if (--left.Value == flightSeconds) QuestBus.Send(this, message);
            else if (left.Value <= 0) SetTrue();
        }
    }
}
