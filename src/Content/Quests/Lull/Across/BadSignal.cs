using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>
/// The radar of Great Lull isn't broken: somebody has bent it, so that no pilot sees an island. Pointed at the ground it serves both him and
/// the small map. Then one reading is taken in each of four places, in the way that each place asks for.
/// </summary>
internal sealed class BadSignal() : QuestStory(QuestId)
{
    public const string QuestId = "BadSignal";

    private const string Home = "ShiftEndMinerComesHome";

    /// <summary>There the hero meets whoever bent the radar.</summary>
    protected override string MayFollow => HelpForOwen.QuestId;

    /// <summary>From the first kettle to the man who owns it.</summary>
    private const float SecondsUntilHeIsHome = 25;

    private static readonly Vector2 watchedGrass = new(0.5f, 2.6f), table = new(-12.6f, -5), underTheStamp = new(2, 21.6f), inTheLens = new(-1, -14);

    protected override void Write()
    {
        StartsByScript(level: 24, after: "Main_RepairBridge");

        Go("Location", SceneName.Second_Isle_Behind_the_bridge);
        Use("Note", Prop("Note", QuestProps.TapedNote, At(18.8f, 21, turn: 150), "Verb/Read", seconds: 1));
        ItemSet[] parts = [(Resources_Wiring, 3), Resources_DuctTape];
        Repair("RepairRadar", Machine("Radar", QuestProps.DishCrank, At(23, 21.6f, turn: 160), RepairOptions.Set5, Resources_Wiring), parts)
            .From(Box("Fitter", Containers.ToolChest, At(17.6f, 17), parts));

        Together(Tollside, ShiftEnd, NumberFour, NamelessCave);
        OnSuccess(new MessageQuestAction(QuestId + ":RadarRepaired"));
        Reward(experience: 2400, gold: 10, Resources_ObserversLens);
    }

    /// <summary>The answer is to look where they look.</summary>
    private void Tollside()
    {
        In(SceneName.Second_Isle_Behind_the_bridge);
        var tuft = Places.Tollside.WatchedTuft;
        var helmet = Uniform("Helmet", Clothes_MilitaryHelmet, Clothes_AssaultHelmet, At(tuft.X + 3, tuft.Y - 1.4f, turn: 200));
        Reading("CheckPlateau", watchedGrass, static (point, set) => set.Root.Add<ReadingAtRest>(reading => reading.Point = point)).With(helmet);
        InPlaceOf("CheckPlateau/1", "OutInTheGrass/1", static () => QuestFoes.FindStanding(Places.Tollside.InTheTuft) == null);
        LayToRest("Grass", At(tuft.X, tuft.Y), Places.Tollside.InTheTuft, Breed.Crawler).With(helmet);
    }

    /// <summary>The answer is to be out of his chair when he comes home.</summary>
    private void ShiftEnd()
    {
        Go("MiningVillage", SceneName.AbandonedMinersVillage);
        var vest = Uniform("Vest", Clothes_MilitaryBodyArmor, Clothes_AssaultBodyArmor, At(28.2f, -10.6f, turn: 220));
        Reading("CheckMiningVillage", table, (_, set) => set.Zone(table, radius: 1.8f)).With(vest);
        Go("LeaveTable", At("Washing green"), radius: 5).With(vest);
        Furnish(SceneName.AbandonedMinersVillage, site =>
        {
            site.QuestWave(QuestId + "Homecoming", Home, [new(0, 18)], (Trade.Miner, 2));
            new SceneObject("Kettle of number three").Add<QuestMessageEvent>(kettle =>
            {
                kettle.messageText = QuestId;
                kettle.parameterText = "CheckMiningVillageEnd";
                kettle.onMessage += () =>
                {
                    Acting.Sound("kettle-whistle");
                    kettle.After(SecondsUntilHeIsHome, () =>
                    {
                        if (new JournalQuest(QuestId).At("LeaveTable").Holds) QuestBus.Send(kettle, Home);
                    });
                };
            });
        });
    }

    /// <summary>The answer is to do it on the beat.</summary>
    private void NumberFour()
    {
        Go("Mine", SceneName.Abandoned_mine);
        Reading("CheckMine", underTheStamp, (point, set) =>
        {
            set.Root.LocalPosition = new(underTheStamp.X, 0, underTheStamp.Y);
            set.Root.Add<ReadingOnTheBeat>(reading => reading.Point = point);
        }).With(Uniform("Boots", Clothes_MilitaryBoots, Clothes_AssaultBoots, At(22.4f, 19.2f, turn: 150)));
    }

    /// <summary>The answer is a hat.</summary>
    private void NamelessCave()
    {
        Go("Cave", SceneName.Nameless_cave);
        Use("PaperHat", Prop("Hats", QuestProps.PaperHats, At(-19.4f, -2.6f), "Verb/Take").InSight());
        var hat = Extra(At(-2.8f, -11), BlindCamera);
        hat.Stays = true;
        Use("HatOn", Prop("Camera", QuestProps.StepStool, At(-4.2f, -9.4f, turn: 150), "Verb/PutHatOn", seconds: 1.5f).InSight());
        Reading("CheckCave", inTheLens, (_, set) => set.Zone(inTheLens, radius: 2))
            .With(hat, Uniform("Trousers", Clothes_MilitaryPants, Clothes_AssaultPants, At(24.8f, 17, turn: 230)));
    }

    /// <summary>
    /// The regiment has sent a uniform after somebody, in parts. Each lies in the worst corner of its place, and the small map shows it as soon
    /// as it sees anything.
    /// </summary>
    /// <param name="parade">For whoever wears such a piece already.</param>
    private QuestBox Uniform(string part, ItemName piece, ItemName parade, Spot corner) =>
        Box(part, Containers.WeaponCase, corner).Holding(piece, (Resources_ArmorRepairKit, 1)).ForWhoeverWears(piece, parade);

    /// <summary>The camera reports nothing any more, and the hat sits on its left lens.</summary>
    private static SceneObject BlindCamera(Vector3 place)
    {
        const float LooksTo = 150;
        var camera = World.FindObject("Camera 1", inactiveToo: true);
        camera?.SetActive(false);
        var hat = new SceneObject("Hat on camera 1")
        {
            LocalPosition = (camera?.Position ?? place) + Vector3.Transform(new(-0.25f, 3, 0.1f), Euler.Of(LooksTo)),
        };
        hat.Part("Hat", QuestProps.PartyHat);
        return hat;
    }

    /// <summary>The small map is blind there until the hero has stood at that spot.</summary>
    private Step Reading(string node, Vector2 at, Action<QuestBadSignalController, StageSet> setup)
    {
        string message = $"{QuestId}:{node}End";
        Script<QuestBadSignalController>((script, set) =>
        {
            script.questsId = QuestId;
            script.nodeId = node;
            script.messageParam = node + "End";
            setup(script, set);
            new SceneObject("Small map").Add<QuestMessageEvent>(wire =>
            {
                wire.messageText = QuestId;
                wire.parameterText = script.messageParam;
                wire.onMessage += QuestBadSignalController.OnMiniMap;
            });
        });
        return Go(node, At(at.X, at.Y)).Until(message).Shows(nameof(QuestBadSignalController));
    }

    /// <summary>The reading is taken once the hero stands still before the row and nobody hunts him, so that he sees his map clear.</summary>
    private sealed class ReadingAtRest : Component
    {
        private const float SecondsToStand = 0.8f, Standing = 0.3f;

        private float stood;

        public QuestBadSignalController Point = null!;

        protected override void Frame()
        {
            stood = IsAtRestBeforeTheRow() ? stood + GameTime.Delta : 0;
            if (stood >= SecondsToStand) Point.TriggerPoint();
        }

        private static bool IsAtRestBeforeTheRow()
        {
            if (PlayerMainCharacterController.Instance is not { IsDead: false } hero || PlayerMainCharacterController.HasHunters) return false;
            var (from, to) = Places.Tollside.BeforeTheRow;
            return hero.Position.X > from.X && hero.Position.X < to.X && hero.Position.Z > from.Y && hero.Position.Z < to.Y
                && hero.movementController.ActualVelocity.Length() < Standing;
        }
    }

    /// <summary>The reading is taken when the stamp falls, if the hero stands by.</summary>
    private sealed class ReadingOnTheBeat : Component
    {
        private const float Reach = 4;

        public QuestBadSignalController Point = null!;

        protected override void Started() => World.Find<StampMill>()?.Fell += () =>
        {
            if (!Object.IsActive || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return;
            if (Vector3.Distance(hero.Position, Position) < Reach) Point.TriggerPoint();
        };
    }
}
