/*
 * Furnishes the laboratory, the hall and the airfield, and sets a short film at the end of the
 * runway. The models come first; Paintwork turns a few strokes into a marking that lies flat on
 * the ground. Build calls the Furnish that takes a site alone once the four areas stand, whereas
 * Laboratory calls the one that also takes its house. In that one, house.Put counts in the cells
 * of the floor plan, but Mark and Lay use the coordinates of the site. Airfield calls
 * LastApproach.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>An airfield at dusk, ready for a flight that it has been expecting for three years.</summary>
internal sealed partial class TheTower
{
    /// <summary>
    /// High is empty, so this flora brings no tall plants to the airfield. Dry grass fills two of
    /// the four places in Low.
    /// </summary>
    private static readonly Flora flora = Flora.Heath with
    {
        High = [], Middle = Stock.Gorse, Low = [Stock.DryGrass, Stock.LongGrass, Stock.DryGrass, Stock.Heather], Litter = Stock.Papers,
        Patches = [GroundCover.Gravel, GroundCover.Moss],
    };

    private static readonly Model lightPlane = Stock.Tall(() =>
    {
        var kit = new MeshKit(2060).Paint(Linen).Tube(new(0, 1.1f, 0), new(0, 1.5f, -4), 0.7f, 0.14f, 8)
            .Rod(new(0, 1.1f, 0), new(0, 1.05f, 1.4f), 0.7f, 8)
            .Cuboid(0, 1.85f, 0.3f, 6, 0.12f, 1.3f, 0.04f).Cuboid(0, 1.5f, -3.6f, 2.4f, 0.08f, 0.7f)
            .Paint(Glass * 0.6f).Box(new(0, 1.6f, 0.9f), new(1.05f, 0.5f, 1.1f), 0.1f, 0.8f)
            .Paint(Red).Tube(new(0, 1.05f, 1.4f), new(0, 1, 2.3f), 0.7f, 0.35f, 8).Box(new(0, 2.1f, -3.7f), new(0.1f, 1.2f, 0.9f), 0, 0.6f)
            .Paint(Charcoal).Rod(new(-0.6f, 0.4f, 2.4f), new(0.6f, 1.6f, 2.4f), 0.07f);
        // One side is described and Both adds its mirror image. The linen wing is 6 wide and ends
        // at x 3, exactly where the red tip, 0.9 wide around 3.45, begins.
        return kit.Both(() => kit.Paint(Red).Cuboid(3.45f, 1.85f, 0.3f, 0.9f, 0.12f, 1.3f, 0.04f)
            .Paint(Steel).Rod(new(0.5f, 0.7f, 0.4f), new(2, 1.85f, 0.4f), 0.04f)
            .Rod(new(0.4f, 0.7f, 0.6f), new(0.9f, 0.25f, 0.6f), 0.05f).Paint(Tyre).Rod(new(0.85f, 0.25f, 0.6f), new(1.05f, 0.25f, 0.6f), 0.26f, 8));
    }, 1.6f, 2, 4.6f, shade: 4);

    private static readonly Model boardingStairs = Stock.Tall(() =>
    {
        var kit = new MeshKit(2061).Paint(Mustard).Cuboid(0, 0.25f, 0, 1.3f, 0.2f, 3.4f).Paint(Tyre).Legs(0.65f, 1.3f, 0.4f, radius: 0.18f);
        // Repeat centres its offsets, here from -1.4 to 1.4, and the minus sign puts the lowest
        // step at the front. The steps are 0.42 deep but 0.4 apart, so no gap shows between them.
        kit.Repeat(8, 0.4f, (z, step) => kit.Paint(Steel).Cuboid(0, 0.45f + step * 0.3f, -z, 1.2f, 0.3f, 0.42f)
            .Paint(Red * 0.85f).Cuboid(0, 0.75f + step * 0.3f, -z, 0.7f, 0.015f, 0.42f));
        // The posts end where the rail does: 0.4 + 1.1 = 1.5 at the foot and 0.4 + 3.3 = 3.7 at
        // the top. If the stairs change their slope, rail and posts have to follow.
        return kit.Both(() => kit.Paint(Linen).Rod(new(0.62f, 1.5f, 1.5f), new(0.62f, 3.7f, -1.5f), 0.05f).Column(0.62f, 0.4f, 1.5f, 1.1f, 0.04f, 4)
            .Column(0.62f, 0.4f, -1.5f, 3.3f, 0.05f, 4));
    }, 1.4f, 2, 3.4f);

    private static readonly Model tug = Stock.Low(() => new MeshKit(2062).Paint(Mustard).Cuboid(0, 0.25f, 0, 1.2f, 0.5f, 2, 0.08f)
        .Cuboid(0, 0.75f, 0.55f, 1, 0.3f, 0.8f, 0.08f).Paint(Tyre).Legs(0.6f, 0.65f, 0.5f, radius: 0.22f).Cuboid(0, 0.75f, -0.6f, 0.8f, 0.5f, 0.15f)
        .Shine(Ember).Column(0.4f, 1.05f, 0.5f, 0.2f, 0.1f), 1.3f, 1, 2);

    private static readonly Model trailer = Stock.Low(() =>
    {
        var kit = new MeshKit(2063).Paint(Iron).Cuboid(0, 0.35f, 0, 1.2f, 0.1f, 1.9f).Rod(new(0, 0.35f, 0.9f), new(0, 0.35f, 1.5f), 0.04f)
            .Paint(Tyre).Legs(0.55f, 0.65f, 0.36f, radius: 0.15f).Paint(Paints.Sky);
        return kit.Repeat(2, 1.8f, (z, _) => kit.Cuboid(0, 0.45f, z, 1.2f, 0.7f, 0.07f));
    }, 1.2f, 0.9f, 1.9f);

    private static readonly Model windsock = Stock.Tall(() =>
    {
        var kit = new MeshKit(2064).Paint(Steel).Column(0, 0, 0, 3.8f, 0.06f);
        // A piece begins with the radius at which the one before it ended, so the sock tapers
        // without a step. The sway grows from 0 at the pole to 0.16 at the tip.
        for (int i = 0; i < 5; i++)
            kit.Paint(i % 2 == 0 ? Orange : Linen).Sway(0.04f * i).Tube(At(i), At(i + 1), 0.38f - i * 0.05f, 0.33f - i * 0.05f, 7);
        return kit;

        // The drop grows with the square of the distance, from 3.5 at the mouth to 2.875 at the
        // tip, so the sock hangs in a curve.
        static Vector3 At(int i) => new(0, 3.5f - i * i * 0.025f, i * 0.45f);
    }, 0.3f, 2, 0.3f);

    private static readonly Model hangar = new(() =>
    {
        var kit = new MeshKit(2065);
        // The ribs are whole cylinders lying at ground level, so their upper halves make the
        // vault. Seven of 1.3 end at z 4.55, and the doorway is marked at 4.57, just in front. The
        // radius alternates between 5 and 5.08, which gives the ridges.
        kit.Repeat(7, 1.3f, (z, i) => kit.Paint(i % 3 == 1 ? Rust * 0.9f : Steel * 0.75f, 0.07f)
            .Rod(new(0, 0, z - 0.65f), new(0, 0, z + 0.65f), 5 + i % 2 * 0.08f, 16));
        return kit.Paint(Charcoal * 0.6f, 0).Mark(new(0, 1.4f, 4.57f), 6.4f, 2.8f).Paint(Paints.Sky * 0.8f).Cuboid(-2.2f, 0, 4.65f, 2.4f, 2.9f, 0.12f)
            .Paint(Mustard).Letters("LULL AIR", new(0, 3.5f, 4.6f), 0.7f).Stand();
    }, tall: true, shade: 6);

    private static readonly Model radar = new(() =>
    {
        var kit = new MeshKit(2066).Paint(Iron).Column(0, 0, 0, 0.5f, 0.2f);
        // Setting z to 0.2 times the square of x bends the row into a dish: the inner panels stand
        // at 0.015, the outer ones at 0.378.
        return kit.Repeat(6, 0.55f, (x, i) => kit.Paint(i % 2 == 0 ? Red : Linen).Cuboid(x, 0.4f, x * x * 0.2f, 0.58f, 0.9f, 0.08f));
    }, loose: true);

    /// <summary>
    /// Strokes are drawn in x and y as on a sheet of paper, since Paintwork lays them down. A
    /// hatching stroke is 0.25 wide and its upper end is shifted by 0.55, which makes it slant.
    /// </summary>
    private static readonly Model threshold = Paintwork(Paper * 0.9f, kit => kit.Repeat(6, 1.5f, (x, _) => kit.Mark(new(x, 0, 0), 0.7f, 3.4f))),
        crossing = Paintwork(Paper * 0.9f, kit => kit.Repeat(5, 0.9f, (x, _) => kit.Mark(new(x, 0, 0), 0.5f, 2.2f))),
        skids = Paintwork(Rgb(0x484A50), kit => kit.Repeat(4, 0.75f, (y, _) => kit.Mark(new(kit.Dice(-1.5f, 1.5f), y, 0), kit.Dice(4, 7), 0.2f))),
        hatching = Paintwork(Mustard, kit => kit.Repeat(5, 0.6f,
            (x, _) => kit.Face(new(x - 0.4f, -0.5f, 0), new(x - 0.15f, -0.5f, 0), new(x + 0.4f, 0.5f, 0), new(x + 0.15f, 0.5f, 0)))),
        runwayNumber = Lettering.Stencil("09", 3.2f, Paper * 0.9f), stand = Lettering.Stencil("14", 2, Mustard),
        hold = Lettering.Stencil("HOLD", 0.9f, Mustard),
        arrivals = Lettering.Board("ARRIVALS/ON TIME", Navy, Flame, letters: 0.32f),
        daysSince = Lettering.Board("ALL CLEAR", Charcoal, Slime, letters: 0.4f),
        labCoats = new(() => Traces.Pegs(Linen, Mustard), shade: 1),
        coolantPipe = new(() => new MeshKit(2067).Paint(Iron).Cuboid(0, 0, 0, 2.05f, 0.08f, 0.5f)
            .Shine(coolant * 0.7f, 0.5f).Cuboid(0, 0.08f, 0, 1.6f, 0.01f, 0.16f).Stand());

    /// <summary>
    /// The marks have to be drawn on the kit that is handed to them, as that is the one the model
    /// is made from.
    /// </summary>
    private static Model Paintwork(Vector3 colour, Action<MeshKit> marks) => new(() =>
    {
        var kit = new MeshKit(2068).Paint(colour, 0.06f);
        return kit.OnGround(() => marks(kit));
    });

    private static void Furnish(Site site)
    {
        site.Mark(crossing, -23, -26.4f);
        site.Put(arrivals, -25.6f, -24.8f, 170);
        site.Put(trailer, -13.4f, -28, 20);
        site.Put(Stock.PhoneBox, -33, -33, 100).Answers("Tower", TypeCharacter.Observer, lines: 5);
        site.Lay(Stock.WhiteLine, 2, new(-32, -31), new(-26, -30));
        site.Lay(Stock.YellowLine, 2, new(-13, -31), new(2, -31), new(2, -22));
        site.StreetLamp(0, -29.2f, 135);

        // Pipes in the floor lead from the pool to the wall.
        foreach (var (x, z, _) in Arrangements.Arc(hallMiddle, HallRadius, 45, 315, 4))
            site.Lay(coolantPipe, 2, Vector2.Lerp(hallMiddle, new(x, z), 0.47f), new(x, z));
        foreach (var (x, z, turn) in Arrangements.Arc(hallMiddle, PoolRadius + 1.1f, 20, 340, 9)) site.Mark(hatching, x, z, turn, 0.8f);
        // The arc begins at -7 degrees, left of the hall's middle at x -23, so the board gets the
        // first place and the desks, whose angles are positive, get the others.
        foreach (var (x, z, turn) in Arrangements.Arc(hallMiddle, 11, -7, 21, 3)) site.Put(x < -23 ? daysSince : Stock.ControlDesk, x, z, turn);
        foreach (var (x, z, turn) in Arrangements.Arc(hallMiddle, 11, 236, 262, 3)) site.Put(Stock.SpecimenTank, x, z, turn);
        site.Put(Stock.Chair, -26.2f, 22.4f, 320);
        site.Put(Stock.Genset, -13.6f, 19.4f, 240);
        site.Put(Stock.CableDrum, -15.6f, 6.4f, 40);
        site.Lay(Stock.Cable, 2, new(-14.4f, 19), new(-19, 23.4f), new(-22, 24));
        site.Decorate(Stock.Scaffold, new(-3, 20), 0);
        // The radar shares the scaffold's position and is lifted to stand on top of it, so the two
        // have to be moved together.
        site.Decorate(radar, new(-3, 20), 0, lift: 2.2f).Object.Add<RotateObj>(turning => turning.RotationSpeed = 50);
        site.Take(-3, 20, 2);

        // The line leads from the hall's eastern way round the apron and stops at z -10, half a
        // unit before the runway begins. The lettering and the hatching below belong to that stop.
        site.Lay(Stock.YellowLine, 2, new(-8, 14), new(12, 14), new(19, 11), new(22, 5), new(22, -10));
        site.Mark(stand, 18.6f, 16.4f, 135);
        site.Mark(hold, 22, -6);
        site.Mark(hatching, 22, -8, 180, 1.5f);
        site.Mark(skids, 26, 10, 60);
        site.Put(hangar, 12, 34, 155);
        site.Put(lightPlane, 37.4f, 22, 215);
        site.Put(tug, 12, 9.4f, 140);
        site.Put(trailer, 13.8f, 7.2f, 135);
        site.Put(windsock, 17.4f, -3, 70);
        // Setting the angles replaces the turn that Put has just given, so 100 is repeated between
        // the two tilts.
        site.Put(lightPlane, 8, 1, 100).LocalAngles = new(8, 100, 14);
        site.StreetLamp(3, 15.4f);

        site.Mark(threshold, 3.6f, -16, 90);
        site.Mark(runwayNumber, 18, -16, 270);
        // Shift and turn come from x, so the marks look uneven yet are the same at each build: x
        // 11 gives z -15 and 181 degrees, x 33 gives z -17 and 183.
        foreach (float x in (float[])[11, 27, 33]) site.Mark(skids, x, -16 + x % 4 - 2, 180 + x % 5);
        // The line at z -11.6 starts at x 26, since the taxiway from the apron comes in between x
        // 19 and 25.
        foreach (float z in (float[])[-20.4f, -11.6f]) site.Lay(Stock.WhiteLine, 2, new(z < -16 ? 4 : 26, z), new(40, z));
        site.Put(boardingStairs, 31, -12.4f, 160);
        foreach (var (x, z) in new[] { (27.6f, -19f), (28.6f, -19.6f), (20, -9) }) site.Put(Stock.TrafficCone, x, z);
    }

    private static void Furnish(Site site, House house)
    {
        house.Put(labCoats, 3, 3.7f);
        house.Put(Stock.Trolley, 3.9f, 7.9f, 80);
        house.Put(Stock.Drip, 3.2f, 8.2f);
        house.Put(Stock.BedScreen, 4, 2.9f, 170);
        house.Put(Stock.Stool, 1.2f, 0.5f);
        house.Put(Stock.Seats[1], 4.9f, 7.7f, 90);
        house.Put(Stock.Plant, 7.1f, 8.1f);
        house.Put(Stock.Plant, 5, -0.1f);
        house.Put(Stock.Table, 9, 2.8f);
        house.Put(Stock.Chair, 9, 0.4f, 10);
        house.Put(Stock.Books[0], 10, -0.1f);
        house.Put(Stock.Chair, 10.4f, 6.5f);
        // Multiplying x by 40 gives each spill a different turn without random numbers: -33 gives
        // -1320 degrees, the same as 120.
        foreach (var (x, z) in new[] { (-33f, -9f), (-28.6f, -15.6f), (-34, -20) }) site.Mark(Stock.Spill, x, z, x * 40, 1.2f);
        foreach (var (x, z) in new[] { (-22f, -12f), (-18, -20), (-15, -9), (-32, -23) }) site.Mark(Stock.Papers[0], x, z, x * 40, lift: 0.06f);
        // The line passes through the doorways in the order they are walked: out of the corridor
        // at z -19, between the western rooms at x -33, and back at z -9, round the part that has
        // fallen in.
        site.Lay(Stock.YellowLine, 2, new(-23, -23.6f), new(-23, -19), new(-33, -19), new(-33, -9), new(-23, -9), new(-23, -6.4f));
    }

    /// <summary>Who walks to the very end of the runway is shown where the rest of it went.</summary>
    private static void LastApproach(Site site)
    {
        // The film's object is created switched off and handed to the trigger at x 40, so it does
        // not play while the place is being built. It looks at x 56, among the lamps that run on
        // past the shore.
        var film = new CutSceneBuilder(new SceneObject("Last approach", site.Ground).Off(), TimelineActivatorFilms.Seconds)
            .Look(0, new(56, 0, -16), seconds: 6).Caption(0.6f, "TheTower/Approach1").Caption(5, "TheTower/Approach2");
        site.Point("End of the runway", new(40, -16)).WithVolume(4, 9).Add<TimelineActivatorFilms>(trigger => trigger.director = film.Scene);
    }
}
