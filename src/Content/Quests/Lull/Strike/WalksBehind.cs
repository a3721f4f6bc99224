namespace Tavrel.Content.Quests;

/// <summary>
/// A line of people behind somebody, each in the steps of the one before. When somebody hunts the hero they leave him the room, and fall in again afterwards.
/// </summary>
internal sealed class WalksBehind : Component
{
    private const float Spacing = 1.3f, Step = 0.25f, Fastest = 4.6f, SecondsBetweenLooks = 0.7f;

    /// <summary>Metres by which another place has to be better before anybody gets up for it.</summary>
    private const float WorthTheWay = 1;

    private readonly List<Vector3> steps = [];
    private readonly List<SceneObject> line = [];
    private readonly List<Vector3> refuges = [];
    private readonly NavPath wayBack = new();
    private double nextLook;

    /// <summary>Null while he isn't there.</summary>
    public Func<SceneObject?> Leader = null!;
    public TypeCharacter[] Cast = [];

    /// <summary>The group of the same people in the scene, who fall in from where they stand.</summary>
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
        if (PlayerMainCharacterController.Instance is { IsDead: false, HuntingEnemiesCount: > 0 }) KeepOut();
        else
        {
            refuges.Clear();
            for (int i = 0; i < line.Count; i++) Follow(line[i], steps[Math.Min(apart * (i + 1), steps.Count - 1)]);
        }
    }

    /// <summary>Each for himself, so that a narrow gallery parts them.</summary>
    private void KeepOut()
    {
        if (refuges.Count == 0) refuges.AddRange(line.Select(static person => person.Position));
        if (GameTime.Now >= nextLook)
        {
            nextLook = GameTime.Now + SecondsBetweenLooks;
            for (int i = 0; i < line.Count; i++)
            {
                var found = Refuge.From(line[i].Position, refuges, i);
                if (Refuge.Room(found) > Refuge.Room(refuges[i]) + WorthTheWay) refuges[i] = found;
            }
        }
        for (int i = 0; i < line.Count; i++) Walk(line[i], refuges[i]);
    }

    /// <summary>Whoever has been away comes back round the corners.</summary>
    private void Follow(SceneObject person, Vector3 to)
    {
        bool isBehind = Vector3.DistanceSquared(person.Position, to) > 4 * Spacing * Spacing;
        if (isBehind && !NavQuery.IsClear(person.Position, to, out _) && NavQuery.Find(person.Position, to, wayBack) && wayBack.Corners.Count > 1)
            to = wayBack.Corners[1].Position;
        Walk(person, to);
    }

    private static void Walk(SceneObject person, Vector3 to)
    {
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
