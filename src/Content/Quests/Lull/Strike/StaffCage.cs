namespace Tavrel.Content.Quests;

/// <summary>
/// The late shift on its way from the south of the village to the pit, two by two. At its end they stand in a cage, which takes them down, and comes up
/// empty for the next two.
/// </summary>
internal sealed class StaffCage : Component
{
    private const int Pairs = 7;
    private const float Speed = 0.95f, Aside = 0.7f;

    /// <summary>Metres to where nobody sees it any more.</summary>
    public const float Deep = 2.9f;

    /// <summary>Seconds after the first has stepped in: from when to when it goes down, and comes up again.</summary>
    public const float Leaves = 3.4f, IsDown = 5.6f;

    private const float Returns = 6, IsUp = 8;

    /// <summary>Seconds in which its gate comes up out of the shaft, or sinks into it, and metres from the floor.</summary>
    private const float GateMoves = 0.5f, Open = -0.95f, Shut = 0.1f;

    /// <summary>They go to the back of the cage, and leave room for whoever comes after them.</summary>
    private const float AtTheBack = 0.45f;

    /// <summary>Metres a second of whoever runs away; and from the hero, within how many a blow is meant for one of them.</summary>
    private const float Flight = 4.8f, Within = 1.9f;

    private static readonly Vector3[] way =
    [
        new(0, 0, -24), new(0, 0, 25), Places.ShiftEnd.AtTheCage,
        Places.ShiftEnd.Cage - Vector3.Transform(Vector3.UnitZ, Euler.Of(Places.ShiftEnd.CageTurn)) * AtTheBack,
    ];

    private static readonly float length = way.Zip(way.Skip(1), Vector3.Distance).Sum(), apart = (length + IsDown * Speed) / Pairs;

    private readonly List<SceneObject> walkers = [];
    private readonly List<(float Along, int Way)> flights = [];
    private SceneObject cage = null!, gate = null!;
    private float lowest;
    private ClosestLook? closest;

    /// <summary>Seconds between one ride and the next.</summary>
    public static float SecondsBetween => apart / Speed;

    /// <summary>Seconds since the last two have stepped in.</summary>
    public static float SinceBoarding => (float)((GameTime.Now * Speed - length + apart * Pairs) % apart) / Speed;

    /// <summary>How far below the ground its floor is.</summary>
    public static float Depth => Deep * (Part(Leaves, IsDown) - Part(Returns, IsUp));

    /// <summary>Whether the column has broken up for good.</summary>
    public bool IsOver => flights.Count > 0;

    public bool IsAnyWithinReach(Vector3 hero) => walkers.Exists(walker => Vector3.DistanceSquared(walker.Position, hero) < Within * Within);

    /// <summary>
    /// They are no fighters: each runs away from the hero, back up the street or down the shaft. Whoever is in the cage is taken down, and it stays there.
    /// </summary>
    public void BreakUp(Vector3 hero)
    {
        if (IsOver) return;
        lowest = Depth;
        for (int i = 0; i < walkers.Count; i++)
        {
            float along = Along(i);
            bool isAhead = Vector3.Distance(On(way, along + 1).Place, hero) > Vector3.Distance(On(way, along - 1).Place, hero);
            bool isOut = along > length;
            int turn = isAhead ? 1 : -1;
            flights.Add((along, isOut ? 0 : turn));
            if (isOut) continue;
            var clips = walkers[i].Need<ClipPlayer>();
            clips.Add(Gaits.Run, Gaits.Run.Name);
            clips.Play(Gaits.Run.Name);
        }
        Object.Get<InStep>()?.Say("LateShift/BreakUp", walkers.MinBy(walker => Vector3.Distance(walker.Position, hero))!.Position);
    }

    protected override void Started()
    {
        cage = new SceneObject("Staff cage", Object) { LocalPosition = Places.ShiftEnd.Cage, LocalRotation = Euler.Of(Places.ShiftEnd.CageTurn) };
        cage.Shows(Places.ShiftEnd.StaffCage);
        gate = cage.Part("Gate", Places.ShiftEnd.CageGate);
        for (int i = 0; i < Pairs * 2; i++) walkers.Add(Staff.Posed(Trade.Miner, way[0], 0, Gaits.Lurch, look: i).Into(Object));
        foreach (var walker in walkers) walker.Add<LeavesRoom>(room => room.AlsoInFilms = true);
        if (Object.Get<InStep>() is { } step) walkers.ForEach(step.Watch);
        closest = Object.Get<ClosestLook>();
    }

    protected override void Frame()
    {
        if (IsOver)
        {
            RunAway();
            return;
        }
        cage.Position = Places.ShiftEnd.Cage - Vector3.UnitY * Depth;
        gate.LocalPosition = Vector3.UnitY * float.Lerp(Open, Shut, Part(Leaves - GateMoves, Leaves) - Part(IsUp, IsUp + GateMoves));
        for (int i = 0; i < walkers.Count; i++)
        {
            float along = Along(i);
            var (place, turn) = PlaceOf(i, along);
            walkers[i].Position = place + (closest?.Aside(walkers[i], place) ?? default) - Vector3.UnitY * (along > length ? Depth : 0);
            walkers[i].Yaw = turn;
        }
    }

    private static float Along(int walker) => (float)((GameTime.Now * Speed + walker / 2 * apart) % (apart * Pairs));

    /// <summary>They walk two by two.</summary>
    private static (Vector3 Place, float Turn) PlaceOf(int walker, float along)
    {
        var (place, turn) = On(way, along);
        return (place + Vector3.Transform(Vector3.UnitX, Euler.Of(turn)) * (walker % 2 == 0 ? Aside : -Aside), turn);
    }

    private void RunAway()
    {
        lowest = MathF.Max(lowest, Depth);
        cage.Position = Places.ShiftEnd.Cage - Vector3.UnitY * lowest;
        for (int i = 0; i < walkers.Count; i++)
        {
            var (along, heading) = flights[i];
            along += heading * Flight * GameTime.Delta;
            flights[i] = (along, heading);
            float depth = heading == 0 ? lowest : MathF.Max(0, along - length);
            var (place, turn) = PlaceOf(i, along);
            walkers[i].Position = place - Vector3.UnitY * depth;
            walkers[i].Yaw = heading < 0 ? turn + 180 : turn;
            if (along < 0 || depth >= Deep - 0.01f) walkers[i].SetActive(false);
        }
    }

    /// <summary>Where somebody is who has gone so many metres of a way, and which way he looks.</summary>
    public static (Vector3 Place, float Turn) On(ReadOnlySpan<Vector3> way, float along)
    {
        int next = 1;
        for (; next < way.Length - 1 && along > Vector3.Distance(way[next - 1], way[next]); next++) along -= Vector3.Distance(way[next - 1], way[next]);
        var leg = way[next] - way[next - 1];
        return (way[next - 1] + leg * Math.Clamp(along / MathF.Max(leg.Length(), 0.01f), 0, 1), Euler.Yaw(leg));
    }

    private static float Part(float from, float to)
    {
        float share = Math.Clamp((SinceBoarding - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
