namespace Tavrel.Content.Hero;

/// <summary>What brings the hero to a place, how he rides in it, and where it can come in.</summary>
internal static class Vehicles
{
    /// <summary>The key of Johnny's boat, with Johnny in it.</summary>
    public const string JohnnysKey = "Transport/JohnysBoat";

    private const string BoatKey = "Transport/Boat", QuadBikeKey = "Transport/ATV";

    private const float BoatLength = 4.2f;

    /// <summary>In units a second.</summary>
    private const float Afloat = 2.6f, Driven = 4.5f, Pushed = 1.5f;

    public static readonly StateMachine Riding = new()
    {
        States =
        [
            new("Ride", HeroClips.Ride), new("Drive", HeroClips.Drive), new("Push", HeroClips.Push),
            new("GetOut", HeroClips.Leap.With((HeroClips.Leap.Seconds, "ArrivalUnmountCompleted"))),
        ],
        Transitions =
        [
            new("*", "Ride", "ArrivalTrigger & ArrivalType = 0", 0),
            new("*", "Drive", "ArrivalTrigger & ArrivalType = 3 & ArrivalHasFuel", 0),
            new("*", "Push", "ArrivalTrigger & ArrivalType = 3 & !ArrivalHasFuel", 0),
            new("*", "GetOut", "ArrivalStop", 0.12f),
        ],
        Triggers = ["ArrivalTrigger", "ArrivalStop"],
    };

    public static void Register()
    {
        Catalogue.Add(BoatKey, Boat.Build);
        Catalogue.Add(JohnnysKey, Boat.BuildJohnnys);
        Catalogue.Add(QuadBikeKey, QuadBike.Build);
    }

    public static void Give(PlayerMainCharacterController hero) =>
        hero.Vehicles = [new(Transport.Boat, BoatKey), new(Transport.JohnysBoat, JohnnysKey), new(Transport.ATV, QuadBikeKey)];

    /// <summary>
    /// Whoever travels by boat comes in along this line. His own boat lies at its end, and Johnny's stops a boat's length before:
    /// both points must lie less than two units from where one can stand.
    /// </summary>
    /// <param name="johnnys">The line to a berth of Johnny's own.</param>
    public static void Landing(this Site site, LocationSettings place, Vector2 from, Vector2 to, (Vector2 From, Vector2 To)? johnnys = null)
    {
        site.WayIn(place, Transport.Boat, from, to, Afloat);
        var berth = johnnys ?? (from, to + Vector2.Normalize(from - to) * BoatLength);
        site.WayIn(place, Transport.JohnysBoat, berth.From, berth.To, Afloat);
    }

    /// <summary>The quad bike comes in along this line, and stays at its end: leave room to walk past.</summary>
    public static void Driveway(this Site site, LocationSettings place, Vector2 from, Vector2 to) =>
        site.WayIn(place, Transport.ATV, from, to, Driven);

    /// <summary>While it comes under its own power, it is heard and leaves a trail.</summary>
    public static void RunsWith(this VehicleController vehicle, SceneObject motor, ParticleEmitter? trail = null)
    {
        var drone = motor.Add<SoundSource>(source => { source.Clip = Audio.Clip("engine"); source.Loop = true; });
        vehicle.OnArriveStarted += () =>
        {
            if (!vehicle.drive) return;
            trail?.Play();
            AudioSettings.Instance?.SetMixerSound(drone)?.Play();
        };
        if (trail != null) vehicle.OnArriveStopped += trail.Stop;
        vehicle.OnArriveStopped += drone.Stop;
    }

    /// <summary>Where Johnny's boat lies while he waits.</summary>
    public static SceneObject JohnnysBerth(this Site site) => site.Ground.Child($"{Transport.JohnysBoat} waits")!;

    private static void WayIn(this Site site, LocationSettings place, Transport kind, Vector2 from, Vector2 to, float speed)
    {
        float length = Vector2.Distance(from, to);
        var way = new LocationSettings.LevelTransportSettigns
        {
            ArriveStartPosition = site.Point($"{kind} comes", from), ArriveEndPosition = site.Point($"{kind} stops", to),
            defautSpawnPosition = site.Point($"{kind} waits", to, Euler.Yaw(new(to.X - from.X, 0, to.Y - from.Y))),
            ArriveDriveTime = length / speed, ArriveWalkTime = length / Pushed,
        };
        if (!place.CanArrive)
            place.Object.Add<TransportArrivePlaceController>(park => { park.boatTemplate = BoatKey; park.atvTemplate = QuadBikeKey; });
        place.CanArrive = true;
        place.TransportTypes.Add(new() { TransportType = kind, defautSpawnPosition = way.defautSpawnPosition, levelTransportSettigns = [way] });
    }
}
