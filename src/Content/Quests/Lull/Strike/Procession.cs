namespace Tavrel.Content.Quests;

/// <summary>People who walk in a line.</summary>
internal static class Procession
{
    public const string Name = "Procession";

    private const float Spacing = 1.3f;

    /// <summary>People go behind somebody, each in the steps of the one before.</summary>
    /// <param name="leader">Null while he isn't there.</param>
    /// <param name="from">The group of the same people in the scene, who fall in from where they stand.</param>
    public static SceneObject Behind(Func<SceneObject?> leader, TypeCharacter[] people, string? from = null) => new SceneObject(Name).Add<Tail>(tail =>
    {
        tail.Leader = leader;
        tail.Cast = people;
        tail.From = from;
    }).Object;

    /// <summary>The late shift on its way to the pit: nobody hunts who walks among them, nor who stands with them at the gate.</summary>
    /// <param name="isOneOfThem">Whether the hero walks to work himself, so that nobody else in the place gives him a thought.</param>
    /// <param name="onNotice">Somebody is after him all the same, or turns his head.</param>
    public static SceneObject LateColumn(Func<bool> isOneOfThem, Action onNotice)
    {
        var gate = new Vector3(0, 0, 27);
        var column = new SceneObject("Late column");
        column.Add<InStep>(step => (step.IsOneOfThem, step.OnNotice) = (isOneOfThem, onNotice));
        column.Add<StaffCage>();
        column.Add<HidesTheHero>(hides =>
        {
            (hides.Gate, hides.Hush) = (gate, column.Add<Hush>());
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
            Staff.Posed(trade, new(at.X, 0, at.Y), Euler.Yaw(new(-way.X, 0, -way.Y)), Postures.Crossed).Into(queue);
        }
        return queue;
    }

    private sealed class Tail : Component
    {
        private const float Step = 0.25f;

        private readonly List<Vector3> steps = [];
        private readonly List<SceneObject> line = [];

        public Func<SceneObject?> Leader = null!;
        public TypeCharacter[] Cast = [];
        public string? From;

        protected override void Frame()
        {
            if (Leader() is not { } leader)
            {
                if (line.Count > 0) Object.SetActive(false); // he has gone where nobody sees them any more
                return;
            }
            if (line.Count == 0) Assemble(leader);
            if (Vector3.Distance(steps[0], leader.Position) > Step) steps.Insert(0, leader.Position);
            int apart = (int)(Spacing / Step), length = apart * line.Count + 1;
            if (steps.Count > length) steps.RemoveRange(length, steps.Count - length);
            for (int i = 0; i < line.Count; i++) Follow(line[i], steps[Math.Min(apart * (i + 1), steps.Count - 1)]);
        }

        private static void Follow(SceneObject person, Vector3 to)
        {
            const float Fastest = 4.6f;
            var way = to - person.Position;
            float length = way.Length();
            if (length < 0.05f) return;
            person.Position += way * MathF.Min(1, Fastest * GameTime.Delta / length);
            if (length > 0.15f) person.Yaw = Euler.Yaw(way);
        }

        /// <summary>They already stand in line, as if they had come that way, on the side where there is most room.</summary>
        private void Assemble(SceneObject leader)
        {
            float length = Spacing * Cast.Length;
            var end = leader.Position;
            foreach (int turn in (ReadOnlySpan<int>)[180, 150, 210, 120, 240, 90, 270, 60, 300])
            {
                NavQuery.IsClear(leader.Position, leader.Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(leader.Yaw + turn)) * length, out var free);
                if (Vector3.Distance(leader.Position, free) > Vector3.Distance(leader.Position, end) + Step) end = free;
            }
            int count = (int)(length / Step);
            for (int i = 0; i <= count; i++) steps.Add(Vector3.Lerp(leader.Position, end, (float)i / count));
            foreach (var who in Cast)
            {
                var person = Npc.Person(who, steps[(int)(Spacing / Step) * (line.Count + 1)], bearing: Bearing.Standing);
                person.Need<NavObstacle>().Enabled = false;
                person.SetParent(Object, keepPlace: true);
                line.Add(person);
            }
            FallIn();
        }

        /// <summary>Those who have stood here until now are the same people.</summary>
        private void FallIn()
        {
            if (From == null || World.FindObject(From) is not { } group) return;
            foreach (var (person, stood) in line.Zip(group.Children)) (person.Position, person.Yaw) = (stood.Position, stood.Yaw);
            group.SetActive(false);
        }
    }

    private sealed class HidesTheHero : Component
    {
        /// <summary>Metres from the middle of the road, along it, and round the gate.</summary>
        private const float Aside = 3.2f, Along = 30, AtTheGate = 14;
        private const float SecondsUntilSeen = 0.3f;

        public Vector3 Gate;
        public Hush Hush = null!;
        public Func<bool> IsOneOfThem = null!;
        public Action OnFight = null!;

        protected override void Frame()
        {
            if (PlayerMainCharacterController.Instance is not { Position: var at } hero) return;
            bool isOneOfThem = IsOneOfThem();
            if (isOneOfThem && hero.HuntingEnemiesCount > 0) OnFight();
            if (isOneOfThem || MathF.Abs(at.X) < Aside && MathF.Abs(at.Z) < Along || Vector3.Distance(at, Gate) < AtTheGate) Hush.Fall(SecondsUntilSeen);
        }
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
            for (int i = 0; i < People; i++) walkers.Add(Staff.Posed(Trade, Way.From, Euler.Yaw(Way.To - Way.From), Gaits.Lurch).Into(Object));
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
