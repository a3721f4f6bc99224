namespace Tavrel.Content.Quests;

/// <summary>People who walk in a line.</summary>
internal static class Procession
{
    public const string Name = "Procession";

    /// <summary>People go behind somebody, each in the steps of the one before. They have no part in a fight, and wait for its end some way off.</summary>
    /// <param name="leader">Null while he isn't there.</param>
    /// <param name="from">The group of the same people in the scene, who fall in from where they stand.</param>
    public static SceneObject Behind(Func<SceneObject?> leader, TypeCharacter[] people, string? from = null) => new SceneObject(Name).Add<WalksBehind>(line =>
    {
        line.Leader = leader;
        line.Cast = people;
        line.From = from;
    }).Object;

    /// <summary>The late shift on its way to the pit: nobody hunts who walks among them, nor who stands with them at the gate.</summary>
    /// <param name="isOneOfThem">
    /// Whether the hero walks to work himself, so that nobody else in the place gives him a thought. That lasts until he leaves, or strikes somebody afterwards.
    /// </param>
    /// <param name="onNotice">Somebody is after him all the same, or turns his head.</param>
    public static SceneObject LateColumn(Func<bool> isOneOfThem, Action onNotice)
    {
        var gate = new Vector3(0, 0, 27);
        var column = new SceneObject("Late column");
        var step = column.Add<InStep>(step => (step.IsOneOfThem, step.OnNotice) = (isOneOfThem, onNotice));
        column.Add<ClosestLook>(look => look.IsOneOfThem = isOneOfThem);
        column.Add<StaffCage>();
        column.Add<HidesTheHero>(hides =>
        {
            (hides.Gate, hides.Hush, hides.Column, hides.Step) = (gate, column.Add<Hush>(), column.Need<StaffCage>(), step);
            (hides.IsOneOfThem, hides.OnFight) = (isOneOfThem, onNotice);
        });
        return column;
    }

    /// <summary>Patients who have been told where to wait now.</summary>
    public static SceneObject Queue(Vector2 from, Vector2 to) => new SceneObject("Moving queue").Add<Stream>(stream =>
    {
        stream.Way = (new(from.X, 0, from.Y), new(to.X, 0, to.Y));
        stream.Trade = Trade.Patient;
    }).Object;

    /// <summary>Three who have taken a number, and stand there.</summary>
    /// <param name="from">Where the next one would come from.</param>
    public static SceneObject Standing(Trade trade, Vector2 before, Vector2 from)
    {
        var queue = new SceneObject("Queue");
        var way = Vector2.Normalize(from - before);
        for (int place = 1; place <= 3; place++)
        {
            var at = before + way * (0.2f + place * 1.1f);
            Staff.Waits(trade, place, new(at.X, 0, at.Y), Euler.Yaw(new(-way.X, 0, -way.Y))).Into(queue);
        }
        return queue;
    }

    private sealed class HidesTheHero : Component
    {
        /// <summary>Metres from the middle of the road, along it, and round the gate.</summary>
        private const float Aside = 3.2f, Along = 30, AtTheGate = 14;
        private const float SecondsUntilSeen = 0.3f;

        public Vector3 Gate;
        public Hush Hush = null!;
        public StaffCage Column = null!;
        public InStep Step = null!;
        public Func<bool> IsOneOfThem = null!;
        public Action OnFight = null!;

        private PlayerMainCharacterController? listened;
        private bool passesForOne, hasStruck, knowsHow;
        private CoverSign? sign;

        protected override void Started()
        {
            listened = PlayerMainCharacterController.Instance;
            listened?.OnDamageDealtActual += Strikes;
            sign = CoverSign.Put();
        }

        protected override void Destroyed()
        {
            listened?.OnDamageDealtActual -= Strikes;
            sign.OrNone()?.Object.Destroy();
        }

        protected override void Frame()
        {
            if (PlayerMainCharacterController.Instance is not { Position: var at } hero || Column.IsOver) return;
            if (IsOneOfThem())
            {
                passesForOne = true;
                if (IsHuntedByThem) OnFight();
            }
            else if (passesForOne && (hasStruck || IsHuntedByThem) || IsStrikingAtThem(hero))
            {
                if (passesForOne) Status.Instance?.AddQuestMessage(knowsHow ? "LateShift/Over" : "LateShift/OverUpright");
                Column.BreakUp(at);
                sign.OrNone()?.Hide();
                return;
            }
            if (passesForOne) ShowCover(hero);
            if (Step.IsFoundOut) return;
            if (passesForOne || MathF.Abs(at.X) < Aside && MathF.Abs(at.Z) < Along || Vector3.Distance(at, Gate) < AtTheGate) Hush.Fall(SecondsUntilSeen);
        }

        private void ShowCover(PlayerMainCharacterController hero)
        {
            var (term, light) = (IsOneOfThem() ? "LateShift/InStep" : "LateShift/OneOfThem", Palette.Good);
            if (Step.IsOutOfStep) (term, light) = ("LateShift/OutOfStep", Palette.Amber);
            if (Step.IsNoticed) (term, light) = ("LateShift/Noticed", Palette.Amber);
            if (Step.IsFoundOut || IsHuntedByThem) (term, light) = ("LateShift/SeenThrough", Palette.Bad);
            sign.OrNone()?.Show(hero.Object, term, light);
        }

        /// <summary>It ends with the blow, even if nobody is left who has seen it.</summary>
        private void Strikes(BaseCharacterController target, int damage, InventoryItemBase? weapon, bool isSneaking)
        {
            knowsHow |= isSneaking;
            hasStruck |= passesForOne && !IsOneOfThem() && !IsAnimal(target);
        }

        /// <summary>What an animal thinks of him tells nobody anything.</summary>
        private static bool IsAnimal(BaseCharacterController one) => one.CanWait || one.Classifications.Contains(Classification.Animal);

        private static bool IsHuntedByThem => LocationSettings.Instance?.EnemyBaseControllers
            .Exists(static one => one is EnemyCharacterController { IsDead: false, movementController.isHunting: true } && !IsAnimal(one)) == true;

        private bool IsStrikingAtThem(PlayerMainCharacterController hero) =>
            hero.movementController.State == BaseMovementController.CharacterState.Attacking && Column.IsAnyWithinReach(hero.Position);
    }

    private sealed class Stream : Component
    {
        private const int People = 12;
        private const float Speed = 0.95f;

        private readonly List<SceneObject> walkers = [];

        public (Vector3 From, Vector3 To) Way;
        public Trade Trade = Trade.Miner;

        protected override void Started()
        {
            for (int i = 0; i < People; i++) walkers.Add(Staff.Posed(Trade, Way.From, Euler.Yaw(Way.To - Way.From), Gaits.Lurch, look: i).Into(Object));
        }

        protected override void Frame()
        {
            float length = Vector3.Distance(Way.From, Way.To);
            for (int i = 0; i < People; i++)
            {
                float along = (float)((GameTime.Now * Speed + i / 2 * 2 * length / People) % length);
                walkers[i].Position = Vector3.Lerp(Way.From, Way.To, along / length) + new Vector3(i % 2 * 1.4f - 0.7f, 0, 0);
            }
        }
    }
}
