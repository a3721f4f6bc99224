using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Port Lull General: one corridor from the hall in the south to the lift in the north, with two wards, a theatre and maternity beside it.
/// The control room belongs a storey higher and lies behind the lift, at the head of the stairs.
/// </summary>
internal sealed partial class PortLullGeneral : Place
{
    private static readonly Vector3 neon = new(0.95f, 1.55f, 1.1f), warm = new(3.6f, 2.4f, 1.2f), bedLamps = new(2.2f, 1.9f, 1.2f);

    public override InnerLocationConfiguration Entry { get; } = new()
    {
        name = "Port Lull General", sceneToLoad = SceneName.Hospital, difficulty = DifficultyLevels.D5,
        _iconsItems = [Heal_Bandages, Heal_FirstAidKit, Resources_Glass],
    };

    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(0, -23.6f, Turn: 8, Distance: 0.95f);

    protected override Site Build()
    {
        var site = new Site(Clinic.Yard, growth: 0.4f, size: 104);
        site.Light(indoors: new(0.07f, 0.105f, 0.085f));
        var house = new House(site, Clinic.Parts, -28, 34, floorPlan);
        site.Walkable(house.Floor + Region.Box(0, -33, 3.4f, 3));
        site.Paint(GroundCover.Paving, house.Floor.Grown(1.6f).Cached + Region.Box(0, -42, 8, 20));
        Hall(site);
        Wards(site);
        Corridor(site);
        Theatre(site);
        Maternity(site);
        Lift(site);
        ControlRoom(site);
        Doors.Plain(house.Doorways[2], "Theatre door", Ward);
        Locked(site, dispensary: house.Doorways[4], linen: house.Doorways[3], records: house.Doorways[1]);
        WornFloors(site);
        HangTubes(house);
        Sight(site);
        site.Names(("Hall", 0, -28), ("Wards", -20, -14), ("Theatre", -20, 11), ("Maternity", 21, 11), ("ControlRoom", 0, 30));

        site.Arrive(Scene, new(0, -27.2f), new(0, -22));
        site.Exit(HospitalSquare.Id, new(0, -33.9f), new(4, 1.2f));
        return site;
    }
}
