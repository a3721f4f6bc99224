namespace Tavrel.Content.Quests;

/// <summary>
/// A line of people behind somebody, each in the steps of the one before. While a fight is on beside the hero they leave him the room, but stay near. They fall
/// in again as soon as nobody is upon him, though others may still be on their way.
/// </summary>
internal sealed class WalksBehind : Component
{
    private const float Spacing = 1.3f, Step = 0.25f, AtACorner = 0.2f, Fastest = 4.6f, SecondsBetweenLooks = 0.7f;

    /// <summary>Metres by which another place has to be better before anybody gets up for it.</summary>
    private const float WorthTheWay = 1;

    /// <summary>They get out of the way of whoever hunts the hero and is so near him, and come back when nobody is within a little more.</summary>
    private const float FightsWithin = 8, IsOverBeyond = 10.5f;

    /// <summary>Whoever is so far from his place in the line makes haste while nobody sees him.</summary>
    private const float LeftBehind = 9, Unseen = 3, Margin = 0.1f;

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
        var companion = leader.Get<FollowerCharacterController>();
        if (Vector3.Distance(steps[0], leader.Position) > Step) steps.Insert(0, leader.Position);
        int apart = (int)(Spacing / Step), length = apart * line.Count + 1;
        if (steps.Count > length) steps.RemoveRange(length, steps.Count - length);
        if (IsFightNear()) KeepOut(leader, companion);
        else
        {
            refuges.Clear();
            companion?.Refuge = null;
            for (int i = 0; i < line.Count; i++) Follow(line[i], steps[Math.Min(apart * (i + 1), steps.Count - 1)]);
        }
    }

    private bool IsFightNear()
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false, HuntingEnemiesCount: > 0 } hero || LocationSettings.Instance is not { } place) return false;
        float within = refuges.Count > 0 ? IsOverBeyond : FightsWithin;
        foreach (var one in place.EnemyBaseControllers)
            if (one is { IsDead: false, MovementController.IsOnHunt: true } && Vector3.Distance(one.Position, hero.Position) < within) return true;
        return false;
    }

    /// <summary>Each for himself, so that a narrow gallery parts them. So does whoever leads them, unless he fights.</summary>
    private void KeepOut(SceneObject leader, FollowerCharacterController? companion)
    {
        bool isLeaderToo = companion is { Fights: false };
        if (refuges.Count == 0) refuges.AddRange(line.Append(leader).Select(static person => person.Position));
        if (!isLeaderToo) refuges[^1] = leader.Position;
        if (GameTime.Now >= nextLook)
        {
            nextLook = GameTime.Now + SecondsBetweenLooks;
            for (int i = 0; i < line.Count + (isLeaderToo ? 1 : 0); i++)
            {
                var found = Refuge.From(i < line.Count ? line[i].Position : leader.Position, refuges, i);
                if (Refuge.Room(found) > Refuge.Room(refuges[i]) + WorthTheWay) refuges[i] = found;
            }
        }
        for (int i = 0; i < line.Count; i++) Walk(line[i], refuges[i]);
        if (isLeaderToo) companion!.Refuge = refuges[^1];
    }

    /// <summary>Whoever has been away comes back round the corners.</summary>
    private void Follow(SceneObject person, Vector3 to)
    {
        float gap = Vector3.Distance(person.Position, to);
        if (gap > 2 * Spacing && !NavQuery.IsClear(person.Position, to, out _) && NavQuery.Find(person.Position, to, wayBack))
            foreach (var corner in wayBack.Corners)
            {
                if (Vector3.Distance(corner.Position, person.Position) < AtACorner) continue;
                to = corner.Position;
                break;
            }
        Walk(person, to, gap > LeftBehind && !IsSeen(person.Position) ? Unseen * Fastest : Fastest);
    }

    private static bool IsSeen(Vector3 place) =>
        Camera.Main?.ToView(place + Vector3.UnitY) is { X: > -Margin and < 1 + Margin, Y: > -Margin and < 1 + Margin };

    private static void Walk(SceneObject person, Vector3 to, float speed = Fastest)
    {
        var way = to - person.Position;
        float length = way.Length();
        if (length < 0.05f) return;
        person.Position += way * MathF.Min(1, speed * GameTime.Delta / length);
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
