namespace Tavrel.Game.Locations;

/// <summary>What the map of a place knows: where the hero is, how the camera is turned, and who is near enough to be marked.</summary>
public sealed class MapCanvasController : Component
{
    /// <summary>A step of less than so many metres can't be seen on the map, and is not painted.</summary>
    private const float LeastStep = .15f;

    /// <summary>In degrees: the map isn't redrawn for a smaller turn.</summary>
    private const float LeastTurn = 4;

    private const float SecondsBetweenLooks = .25f;

    private static readonly InstanceHolder<MapCanvasController> only = new();

    private readonly List<MapMarker> markers = [], allMarkers = [];
    private float untilLook;
    private GroundPlan? ground;
    private Terrain? land;
    private (int LandChanges, bool IsComplete) planned;

    /// <summary>What was marked while there was no map, as before the hero wakes, has still to join.</summary>
    private bool awaitsMarkers;

    /// <summary>Metres within which things are marked.</summary>
    public float minDistance = 17;
    public bool isActiveChanging = true;
    public SceneObject? playerTransform;

    public static MapCanvasController? Instance => only.Value;

    /// <summary>From the lowest layer up.</summary>
    public IReadOnlyList<MapMarker> AllMarkers => allMarkers;
    public Vector3 playerLastPosition { get; private set; }
    public float Heading { get; private set; }

    /// <summary>The way that is up on the screen, and so on the map, clockwise from the north.</summary>
    public float Up { get; private set; }

    /// <summary>Grows whenever the map would look different.</summary>
    public int Version { get; private set; }

    /// <summary>Drawn when somebody first looks, and again once the place is complete or its land has changed.</summary>
    public GroundPlan? Ground => ground ??= ShowsGround && land.OrNone() is { } known ? new(known, Storey, Part) : null;

    /// <summary>Off where the plan needs the radar: then only markers are shown.</summary>
    public bool ShowsGround
    {
        get;
        set
        {
            field = value;
            ForgetGround();
        }
    } = true;

    /// <summary>The heights between which floors and walls belong to the plan, for places with several storeys.</summary>
    public (float Low, float High) Storey
    {
        get;
        set
        {
            field = value;
            ForgetGround();
        }
    } = (float.MinValue, float.MaxValue);

    /// <summary>What of the land belongs to the plan: west, south, east and north. Set it before the storey.</summary>
    public SKRect? Part { get; set; }

    /// <summary>Whether all that belongs to the place stands there, so that its map can be drawn.</summary>
    public bool IsPlaceComplete => planned.IsComplete;

    /// <summary>A quest has switched the large map off for this visit.</summary>
    public bool IsJammed { get; set; }

    public bool HasSignal => !IsJammed && land != null;

    private float Sight => isActiveChanging ? minDistance : 10_000;

    /// <summary>Where a point of the world lies on the map, in metres to the right and down.</summary>
    public Vector2 OnMap(Vector3 point)
    {
        var (sin, cos) = MathF.SinCos(Up * Euler.Degree);
        return new(point.X * cos - point.Z * sin, -point.X * sin - point.Z * cos);
    }

    /// <summary>The ground at a point of the map, if one can stand there.</summary>
    public Vector3? GroundAt(Vector2 point)
    {
        if (!ShowsGround || Ground is not { } plan) return null;
        var (sin, cos) = MathF.SinCos(Up * Euler.Degree);
        float x = point.X * cos - point.Y * sin, z = -point.X * sin - point.Y * cos;
        return plan.Away(x, z) < 1 ? new(x, plan.Land.Height(x, z), z) : null;
    }

    public void SetMarker(MapMarker marker)
    {
        int after = allMarkers.Count;
        while (after > 0 && allMarkers[after - 1].markerCategory > marker.markerCategory) after--;
        allMarkers.Insert(after, marker);
        if (marker.UpgratePosition || marker.UpgrateRotation) markers.Add(marker);
        marker.Follow(playerLastPosition, Sight, LeastStep);
        Changed();
    }

    internal void Remove(MapMarker marker)
    {
        markers.Remove(marker);
        allMarkers.Remove(marker);
        Changed();
    }

    internal void Changed() => Version++;

    protected override void SwitchedOn()
    {
        if (!only.Claim(this)) Log.Error("MapCanvasController must be singletion");
        awaitsMarkers = true;
    }

    protected override void SwitchedOff()
    {
        if (ReferenceEquals(Instance, this)) only.Value = null;
    }

    protected override void Destroyed() => ground?.Dispose();

    protected override void Started()
    {
        land = World.Find<Terrain>();
        foreach (var exit in World.FindAll<LocationExit>())
        {
            exit.Object.Mark(MarkerKind.Exit);
            exit.Object.MarkAsLandmark(exit.LeadsTo);
        }
        foreach (var descent in World.FindAll<LocationTransition>()) descent.Object.Mark(MarkerKind.Descent).Caption = Translations.Find(descent.LeadsTo);
    }

    protected override void Frame()
    {
        if (awaitsMarkers)
        {
            awaitsMarkers = false;
            foreach (var marker in World.FindAll<MapMarker>())
                if (marker.isActive) marker.Init();
        }
        FollowLand();
        if (playerTransform == null) playerTransform = World.FindTagged("Player");
        if (playerTransform == null) return;
        FollowHero(playerTransform);

        bool looksAtAll = (untilLook -= GameTime.RealDelta) < 0;
        if (looksAtAll) untilLook = SecondsBetweenLooks;
        foreach (var marker in looksAtAll ? allMarkers : markers)
            if (marker.isActive && marker.Follow(playerLastPosition, Sight, LeastStep)) Changed();
    }

    private void FollowLand()
    {
        var now = (land.OrNone()?.Changes ?? 0, LocationManager.Instance is { isInitializationCompleted: true });
        if (now == planned) return;
        planned = now;
        ForgetGround();
    }

    public void ForgetGround()
    {
        ground?.Dispose();
        ground = null;
        Changed();
    }

    private void FollowHero(SceneObject hero)
    {
        float heading = Euler.Yaw(hero.Forward), up = Camera.Main is { } camera ? MathF.Round(Euler.Yaw(camera.Object.Right) - 90) : Up;
        bool hasMoved = Vector3.DistanceSquared(hero.Position, playerLastPosition) > LeastStep * LeastStep;
        if (!hasMoved && up == Up && MathF.Abs(Euler.Between(Heading, heading)) < LeastTurn) return;
        playerLastPosition = hero.Position;
        Heading = heading;
        Up = up;
        Changed();
    }
}
