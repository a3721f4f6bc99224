namespace Tavrel.Content.Hero;

/// <summary>The boat that brings the hero, how he rides in it, and where it can land.</summary>
internal static class Boats
{
    private const string Template = "Transport/Boat";
    private const float Speed = 2.6f;

    private static readonly Transport[] kinds = [Transport.Boat, Transport.JohnysBoat];

    public static readonly StateMachine Riding = new()
    {
        States = [new("Ride", HeroClips.Ride), new("GetOut", HeroClips.Leap.With((HeroClips.Leap.Seconds, "ArrivalUnmountCompleted")))],
        Transitions = [new("*", "Ride", "ArrivalTrigger", 0), new("*", "GetOut", "ArrivalStop", 0.12f)],
        Triggers = ["ArrivalTrigger", "ArrivalStop"],
    };

    public static void Register() => Catalogue.Add(Template, Build);

    public static void Give(PlayerMainCharacterController hero) => hero.Vehicles.AddRange(kinds.Select(kind => new PlayerMainCharacterController.Vehicle(kind, Template)));

    /// <summary>Whoever travels by boat comes in along this line. Its end must lie less than two units from where one can stand.</summary>
    public static void Landing(this Site site, LocationSettings place, Vector2 from, Vector2 to)
    {
        var way = new LocationSettings.LevelTransportSettigns
        {
            ArriveStartPosition = site.Point("Open water", from), ArriveEndPosition = site.Point("Berth", to), ArriveDriveTime = Vector2.Distance(from, to) / Speed,
        };
        place.CanArrive = true;
        foreach (var kind in kinds) place.TransportTypes.Add(new() { TransportType = kind, levelTransportSettigns = [way] });
    }

    private static SceneObject Build()
    {
        var root = new SceneObject("Boat");
        var hull = new SceneObject("Hull", root) { LocalPosition = new(0, Land.WaterLevel - 0.03f, 0) };
        hull.Add<Prop>(prop => prop.Model = new(Things.Boat, loose: true));
        var wake = new SceneObject("Wake", root) { LocalPosition = new(0, Land.WaterLevel + 0.03f, -1.3f) }.Add<Emitter>(foam =>
        {
            foam.Kind = Puff.Splash with { SizeFrom = 0.14f, SizeTo = 0.55f, Life = 1.8f, Alpha = 0.3f, Flat = 1 };
            (foam.Rate, foam.Room, foam.PlaysAtOnce) = (26, new(1, 0, 0.5f), false);
        });
        root.Add<VehicleController>(boat =>
        {
            boat.PlayerParentNode = new("Seat", hull) { LocalPosition = new(0, 0.06f, -0.55f) };
            boat.UnmountDriveAnimation = true;
            boat.OnArriveStarted += wake.Play;
            boat.OnArriveStopped += wake.Stop;
        });
        return root;
    }
}
