/*
 * Sets up the hero's arrival by boat. Register files the boat's template, Give lets a hero use it
 * for both kinds of transport, and Landing gives a place the line along which it comes in. Build
 * hooks engine sound and wake to the controller's arrival events, and Riding is the state machine
 * for the hero's ride and his leap ashore.
 */
namespace Tavrel.Content.Hero;

/// <summary>The boat that brings the hero, how he rides in it, and where it can land.</summary>
internal static class Boats
{
    private const string Template = "Transport/Boat";
    private const float Speed = 2.6f;

    private static readonly Transport[] kinds = [Transport.Boat, Transport.JohnysBoat];
    private static readonly Model afloat = new(Things.Boat, loose: true), outboard = new(Outboard, loose: true);

    /// <summary>
    /// The leap carries an event at its very end, ArrivalUnmountCompleted, so it is raised only
    /// once the clip has played through.
    /// </summary>
    public static readonly StateMachine Riding = new()
    {
        States = [new("Ride", HeroClips.Ride), new("GetOut", HeroClips.Leap.With((HeroClips.Leap.Seconds, "ArrivalUnmountCompleted")))],
        Transitions = [new("*", "Ride", "ArrivalTrigger", 0), new("*", "GetOut", "ArrivalStop", 0.12f)],
        Triggers = ["ArrivalTrigger", "ArrivalStop"],
    };

    public static void Register() => Catalogue.Add(Template, Build);

    /// <summary>
    /// Both kinds share one template. A second call for the same hero would add them again.
    /// </summary>
    public static void Give(PlayerMainCharacterController hero) =>
        hero.Vehicles.AddRange(kinds.Select(kind => new PlayerMainCharacterController.Vehicle(kind, Template)));

    /// <summary>Whoever travels by boat comes in along this line. Its end must lie less than two units from where one can stand.</summary>
    public static void Landing(this Site site, LocationSettings place, Vector2 from, Vector2 to)
    {
        // A single way, put into the lists of both kinds, so a change to it counts for both.
        var way = new LocationSettings.LevelTransportSettigns
        {
            ArriveStartPosition = site.Point("Open water", from), ArriveEndPosition = site.Point("Berth", to),
            ArriveDriveTime = Vector2.Distance(from, to) / Speed,
        };
        place.CanArrive = true;
        foreach (var kind in kinds) place.TransportTypes.Add(new() { TransportType = kind, levelTransportSettigns = [way] });
    }

    private static SceneObject Build()
    {
        var root = new SceneObject("Boat");
        var hull = new SceneObject("Hull", root) { LocalPosition = new(0, Land.WaterLevel - 0.03f, 0) };
        hull.Add<Prop>(prop => prop.Model = afloat);
        var motor = new SceneObject("Motor", hull) { LocalPosition = new(-0.12f, 0, -1.6f) };
        motor.Add<Prop>(prop => prop.Model = outboard);
        var drone = motor.Add<SoundSource>(source => (source.Clip, source.Loop) = (Catalogue.Find<SoundClip>("Audio/engine"), true));
        // Hangs on the root just above the water, while the hull lies just below its level. It
        // doesn't play at once but waits for the arrival to start.
        var wake = new SceneObject("Wake", root) { LocalPosition = new(0, Land.WaterLevel + 0.03f, -1.3f) }.Add<Emitter>(foam =>
        {
            foam.Kind = Puff.Splash with { SizeFrom = 0.22f, SizeTo = 0.05f, Life = 1.6f, Alpha = 0.7f, Soft = 0.1f, Flat = 1.6f };
            (foam.Rate, foam.Room, foam.PlaysAtOnce) = (34, new(1.1f, 0, 0.6f), false);
        });
        root.Add<VehicleController>(boat =>
        {
            boat.PlayerParentNode = new("Seat", hull) { LocalPosition = new(0, 0.06f, -0.55f) };
            boat.UnmountDriveAnimation = true;
            boat.OnArriveStarted += wake.Play;
            // The settings are looked up when the boat sets off. If there are none, the engine
            // stays silent.
            boat.OnArriveStarted += () => AudioSettings.Instance?.SetMixerSound(drone)?.Play();
            boat.OnArriveStopped += wake.Stop;
            boat.OnArriveStopped += drone.Stop;
        });
        return root;
    }

    private static MeshKit Outboard()
    {
        var kit = new MeshKit(3);
        kit.Paint(Paints.Red, 0.05f).Box(new(0, 0.72f, -0.04f), new(0.28f, 0.24f, 0.38f), 0.05f);
        // The tube is the handle: its far end comes to x 0.12 - 0.12 = 0 and z 0.62 - 1.6 = -0.98
        // in the hull, on the midline and 0.43 behind the seat.
        kit.Paint(Paints.Iron).Box(new(0, 0.28f, -0.04f), new(0.1f, 0.68f, 0.16f))
            .Tube(new(0, 0.64f, 0.1f), new(0.12f, 0.68f, 0.62f), 0.025f, 0.03f, 5);
        return kit.Occlude();
    }
}
