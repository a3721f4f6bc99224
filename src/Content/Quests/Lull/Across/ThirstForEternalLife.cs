using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// The cult moves an intern from hide to hide, and leaves its fires on. What it wants of him is a reference. Its toast is swapped for something
/// calming, and it nods off at its own service. His cup keeps him awake.
/// </summary>
internal sealed class ThirstForEternalLife() : QuestStory(QuestId)
{
    public const string QuestId = "Main_ThirstForEternalLife";

    private const string Served = "ReturnIsServed", Drink = "ApplicantsDrink", Nod = "ApplicantsNod", Over = "ServiceIsOver";
    private const float ServiceSeconds = 12, SecondsToSwap = 3.2f;

    /// <summary>Whoever sleeps must not be taken for one of those who fight in the same robes.</summary>
    private static readonly Vector3 dull = new(0.42f, 0.44f, 0.56f);

    private static readonly CreatureModel sleeping = People.Model(Role.Of(Cultist).Outfit with { IsAsleep = true });

    /// <summary>From the tray to the middle between those who drink and the one who gives the toast.</summary>
    private static readonly Vector3 upstage = new(-1.6f, 0, 1.2f);

    private static readonly Vector2 firstHide = new(2, -28.6f), secondHide = new(32.6f, 5.6f), altar = new(3.4f, 28.2f);

    private QuestThing? cup;

    protected override void Write()
    {
        StartsInStory(order: 600, level: 24, after: "Main_RepairBridge", chapter: "08");

        Go("Location", SceneName.Second_Isle_Behind_the_bridge);
        var toSecond = Footprints((3.4f, -28), (6.4f, -21.6f), (8, -13.6f), (19, -7), (26, -1), (31, 3.4f));
        Go("FirstHide", At(firstHide.X, firstHide.Y), radius: 11);
        Kill("Interviewers", At(3, -30), Breed.Cultist, Breed.Probationer);
        Use("Applications", Prop("Folder", QuestProps.Applications, At(4.8f, -29.4f), "Verb/Read", seconds: 1).InSight()).With(toSecond);

        Go("SecondHide", At(secondHide.X, secondHide.Y), radius: 5).With(toSecond);
        var toThird = Footprints((31, 7), (24, 12), (13, 17), (6, 24));
        Search("Mixture", Box("Vestry", Containers.MedicineCabinet, At(35, 4.6f, turn: 200), Resources_CalmingMixture, Resources_WakingMixture)).With(toThird);

        var intern = Person(Assistant, At("ThirstForEternalLife_AssistantNpc_Place3"), Bearing.Tied);
        string[] looks = [Term("Swap/Stops"), Term("Swap/Sneeze"), Term("Swap/Caught"), Term("Swap/Looks"), Term("Service/Shot")];
        var applicants = Extra(At(altar.X, altar.Y), place => Congregation(place, looks));
        var tray = At(5.6f, 28.8f, turn: 200);
        var cups = Scenery(QuestProps.ToastCups, tray);
        cups.Vanishes = true; // they drink
        Go("ThirdHide", At("ThirstForEternalLife_Ritual_Place")).With(intern, applicants, toThird, cups);
        var swapped = Prop("Cup", QuestProps.ToastTray, tray, "Verb/Swap", SecondsToSwap).InSight();
        swapped.Dress = thing => thing.Add<SwappedCups>(swap => swap.Standing = () => cups.Body);
        cup = swapped;
        Bring("Swap", cup, Resources_CalmingMixture, Resources_WakingMixture)
            .With(intern, applicants, cups).Gives(Resources_ReturnTonic);
        string[] captions = [Term("Service/Toast"), Term("Service/Warm"), Term("Service/Minutes")];
        Watch("Service", Served, Over).With(intern, applicants, Extra(At(altar.X, altar.Y), place => Service(place, captions), Over));
        intern.IsFreedIn(Talk("Untie", intern).With(applicants));
        Defend("Latecomers", At(-7, 15), (Breed.Probationer, 2), (Breed.Preacher, 1)).With(intern, applicants);
        string row = Term("OnTheWay/Row"), late = Term("OnTheWay/Late"), rope = Term("OnTheWay/Rope");
        Escort("LeadOut", intern, At(-38, -6.2f), radius: 12, orIn: TheToll.Id).With(Extra(At(-11, 11), place => OnTheWay(place, cue => cue.Say(row))),
            Extra(At(-19, 5), place => OnTheWay(place, cue => cue.Do(() => Visitors.Come(new(-30, -7), late, Breed.Cultist, Breed.Probationer)))),
            Extra(At(-26, -1), place => OnTheWay(place, cue => cue.Say(rope)))).ThenGoes();

        Reward(experience: 2250, gold: 15, (Resources_ArmorRepairKit, 2));
        OnSuccess(new LaunchQuestQuestAction(SparePartsForOwen.QuestId)); // somebody has watched, and put a card into his bag
    }

    /// <summary>What makes each of them lie in a way of his own.</summary>
    private static readonly Pose[] sleepers =
    [
        new(),
        new() { LegL = -46, KneeL = -58, LegR = -22, KneeR = -36, ArmL = 30 },
        new() { Chest = 12, Head = 10, LegL = 22, KneeL = 26, LegR = 44, KneeR = 52, ArmL = -16, ElbowL = 30 },
        new() { Chest = -18, Head = -16, ArmL = 84, ElbowL = -50, LegR = -26, KneeR = -44 },
        new() { LegL = -30, KneeL = -10, LegR = 26, KneeR = 40, ArmL = -50, ElbowL = -46, Head = -8 },
    ];

    /// <summary>
    /// Four on their knees before the one who gives the toast. Then they sink to their sides, one after the other, and he last. They lie across the view:
    /// along it, they would seem to hang in the air, and seen from behind, their robes gape.
    /// </summary>
    private SceneObject Congregation(Vector3 middle, string[] looks)
    {
        const float SecondsBetween = 0.45f;
        var all = new SceneObject("Congregation") { LocalPosition = middle };
        bool isOver = new JournalQuest(Id).Past("Service").Holds;
        var members = new List<(SceneObject Awake, SceneObject Asleep)>();
        Add(Bearing.Kneeling, new(-2.5f, 0, 0.5f), -20, bed: new(-2.55f, 0, 0.4f), 46);
        Add(Bearing.Kneeling, new(-1.6f, 0, -0.8f), -4, bed: new(-1.85f, 0, -1), 68);
        Add(Bearing.Kneeling, new(0.2f, 0, 0), 12, bed: new(0.5f, 0, 0), 58);
        Add(Bearing.Kneeling, new(-1, 0, 1.3f), 28, bed: new(-0.5f, 0, 1.1f), 52);
        var besideTheClock = new Vector3(1.3f, 0, 2.2f);
        Add(Bearing.Holding, besideTheClock, 222, bed: new(1.45f, 0, 2.1f), 62);
        var swapping = new JournalQuest(Id).At("Swap");
        members[^1].Awake.Add<LooksUp>(one =>
        {
            one.Thing = () => swapping.Holds ? cup?.Interaction : null;
            (one.StopsWords, one.GoesOnWords, one.CaughtWords, one.LooksWords) = (looks[0], looks[1], looks[2], looks[3]);
            one.ShotWords = looks[4];
        });
        return all.Upon(Drink, () =>
        {
            foreach (var (awake, _) in members) awake.Add<Drinks>();
        }).Upon(Nod, () =>
        {
            foreach (var (index, (awake, asleep)) in members.Index())
                awake.Add<NodsOff>(one => (one.Asleep, one.SecondsLeft) = (asleep, index * SecondsBetween));
        });

        void Add(Bearing bearing, Vector3 place, float turn, Vector3 bed, float turnInBed)
        {
            var awake = Npc.Person(Cultist, middle + place, turn, bearing).Into(all);
            var asleep = Npc.Person(Cultist, middle + bed, turnInBed, Bearing.Lying).Into(all);
            asleep.Need<Creature>().Paint = dull;
            asleep.Need<Creature>().Model = sleeping;
            var own = sleepers[members.Count];
            asleep.Need<Creature>().Manner += pose => pose.Add(own, 1);
            asleep.Stand(QuestProps.EmptyCup, new(-0.42f, 0, 0.3f), turnInBed * 13);
            awake.SetActive(!isOver);
            asleep.SetActive(isOver);
            members.Add((awake, asleep));
        }
    }

    /// <summary>What happens once, when the hero comes by with the assistant.</summary>
    private static SceneObject OnTheWay(Vector3 place, Action<QuestScriptRow> happens)
    {
        var spot = new SceneObject("On the way") { LocalPosition = place };
        bool isOver = false; // the spot stays: one that is gone would be put there anew
        Cues.Put(spot.Volume(6), cues => happens(cues.OnHeroEnter.If(new JournalQuest(QuestId).At("LeadOut")).If(() => !isOver).Do(() => isOver = true)));
        return spot;
    }

    private static SceneObject Service(Vector3 middle, string[] captions)
    {
        var scene = new CutSceneBuilder(new SceneObject("Service").Off(), ServiceSeconds).FadeIn(1).Look(0, middle + upstage, seconds: 5, distance: 0.72f)
            .Caption(0.6f, captions[0]).Caption(4, captions[1]).Caption(9.2f, captions[2]);
        scene.Cue(0, () => StepAside(middle)).Cue(0, () => QuestBus.Send(scene.Root, Drink)).Cue(6.8f, () => QuestBus.Send(scene.Root, Nod))
            .Cue(ServiceSeconds, () => QuestBus.Send(scene.Root, Over)).Root.SetActive(true);
        return scene.Root;
    }

    /// <summary>From the tray, where the hero would hide them from the camera, to the assistant.</summary>
    private static void StepAside(Vector3 middle)
    {
        if (PlayerMainCharacterController.Instance is not { } hero || !NavQuery.Nearest(middle + new Vector3(-2.6f, 0, -2.2f), 1.5f, out var place)) return;
        hero.navAgent.Warp(place);
        hero.Object.Yaw = Euler.Yaw(middle + upstage - place);
    }

    /// <summary>Lifts a cup to the others, and empties it.</summary>
    private sealed class Drinks : Component
    {
        private const float Lift = 0.5f, Sip = 3, Lower = 5, SecondsToMove = 0.7f;

        private Creature body = null!;
        private Pose toasting = null!, drinking = null!;
        private float seconds;

        protected override void Started()
        {
            var manner = Object.Need<Demeanour>();
            (toasting, drinking) = (Fitting.Toasting(manner.Role, manner.Bearing), Fitting.Drinking(manner.Role, manner.Bearing));
            body = Object.Need<Creature>();
            body.Tool = QuestProps.ToastCup;
            body.Manner += Hold;
        }

        protected override void Frame() => seconds += GameTime.Delta;

        private void Hold(Pose pose)
        {
            float sips = Since(Sip);
            pose.Add(toasting, Since(Lift) - sips);
            pose.Add(drinking, sips - Since(Lower));
        }

        private float Since(float start)
        {
            float share = Math.Clamp((seconds - start) / SecondsToMove, 0, 1);
            return share * share * (3 - 2 * share);
        }
    }

    /// <summary>Goes down where he will lie, and is then the one who lies there with his eyes shut.</summary>
    private sealed class NodsOff : Component
    {
        private const float SecondsToFall = 0.9f;

        private Vector3 from;
        private Quaternion turnFrom;

        public SceneObject Asleep = null!;

        /// <summary>Until he gives in.</summary>
        public float SecondsLeft;

        protected override void Started() => (from, turnFrom) = (Position, Object.Rotation);

        protected override void Frame()
        {
            SecondsLeft -= GameTime.Delta;
            if (SecondsLeft > 0) return;
            Object.Need<Animator>().SetBool("isLying", true);
            float fallen = MathF.Min(1, -SecondsLeft / SecondsToFall);
            Position = Vector3.Lerp(from, Asleep.Position, fallen);
            Object.Rotation = Quaternion.Slerp(turnFrom, Asleep.Rotation, fallen);
            if (fallen < 1) return;
            Asleep.SetActive(true);
            Object.SetActive(false);
        }
    }
}
