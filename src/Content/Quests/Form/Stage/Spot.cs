namespace Tavrel.Content.Quests;

/// <summary>Where in a place something of a quest stands.</summary>
/// <param name="Scene">Null: in whichever place the hero is.</param>
internal sealed record Spot(SceneName? Scene)
{
    private const float Snap = 3;
    private const int Draws = 40;

    /// <summary>East and north, as in the place's own file.</summary>
    public Vector2? Ground { get; init; }

    /// <summary>The name of an object of the scene.</summary>
    public string? Point { get; init; }

    /// <summary>Without the two above: anywhere that the hero can walk to, about this far from him.</summary>
    public float Distance { get; init; }

    /// <summary>The way it faces; 180 is towards the viewer's side.</summary>
    public float Turn { get; init; } = 180;

    public bool IsFixed => Ground != null || Point != null;
    public bool IsHere => Scene == null ? LocationSettings.Instance != null : Scenes.Active.Name == GameManager.Scenes[Scene.Value];

    /// <returns>The nearest ground to stand on, or null when the open scene has none there.</returns>
    public Vector3? Find()
    {
        if (Point != null) return World.FindObject(Point, inactiveToo: true)?.Position;
        if (Ground is not { } ground) return Draw();
        var point = new Vector3(ground.X, World.Find<Terrain>()?.Height(ground.X, ground.Y) ?? 0, ground.Y);
        point.Y += BuildingAssistant.Instance?.HeightAt(point) ?? 0;
        return NavQuery.Nearest(point, Snap, out var place) ? place : null;
    }

    /// <summary>For what nobody walks to: it stays where it belongs, also on a table that is in the way of feet.</summary>
    public Vector3? FindExactly()
    {
        var near = Find();
        return near is { } place && Ground is { } ground ? new(ground.X, place.Y, ground.Y) : near;
    }

    public static bool IsReachable(Vector3 from, Vector3 to)
    {
        var way = new NavPath();
        return NavQuery.Nearest(to, Snap, out var near) && NavQuery.Find(from, near, way) && way.Status == NavPathStatus.Complete;
    }

    /// <summary>The circle narrows from draw to draw, so that a small cave has room too. Nothing lies in a way out: whoever fetches it would leave.</summary>
    private Vector3? Draw()
    {
        const float ArmsLength = 2;
        if (PlayerMainCharacterController.Instance is not { } hero) return null;
        var volumes = new List<Collider>();
        for (int draw = 0; draw < Draws; draw++)
        {
            var offset = Vector3.Transform(Vector3.UnitZ, Euler.Of(Chance.Range(0f, 360f))) * Distance * (1 - 0.7f * draw / Draws);
            if (NavQuery.Nearest(hero.Position + offset, 1, out var place) && !Passage.IsAt(place, ArmsLength, volumes) && IsReachable(hero.Position, place))
                return place;
        }
        return null;
    }
}
