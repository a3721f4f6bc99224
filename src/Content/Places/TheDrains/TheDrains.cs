/*
 * Builds the sewer level and the way into it from Cold Beach. Build lays water, floor and bridges
 * first, then lets Outflow, Junction, Shrine and SettlingTank furnish one part each, and sets the
 * arrival and the exit last. Moving junction, shrine or tank carries along the floor and whatever
 * is placed relative to them, here and in the spawn plan, but not what stands at plain numbers,
 * such as the bridges and the floating ducks. DrainMouth registers OpenFromOutside, which works on
 * Cold Beach's site and not on this one.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// The Drains, under Saint Ada's and out at Cold Beach: rats, and everything ever flushed. The channel leads west to a shrine of bath ducks.
/// The way in is in the east.
/// </summary>
internal sealed partial class TheDrains : Place
{
    public override InnerLocationConfiguration Entry { get; } = new()
    {
        name = "The Drains", sceneToLoad = SceneName.Sewerage, difficulty = DifficultyLevels.D1,
    };

    /// <summary>
    /// These stay above the regions: static fields are set in the order they are written, and a
    /// region built earlier would read each point as (0, 0).
    /// </summary>
    private static readonly Vector2 mouth = new(24, -9), junction = new(2, 0), shrine = new(-19, 7), tank = new(12, 18);

    /// <summary>
    /// The floor follows the same bends as the water, but at 9.4 against 2.2, which leaves banks to
    /// walk on. The circle at (25, -13) makes room for the arrival point, 3 from its centre, and
    /// for the exit, 3.4 from it.
    /// </summary>
    private static readonly Region channel = Region.Way(2.2f, new(32, -11), mouth, new(12, -5), junction, new(-9, 4), new(-15.4f, 6)),
        rooms = (Region.Way(9.4f, new(30, -10.6f), mouth, new(12, -5), junction, new(-9, 4), shrine) + Region.Way(5, junction, new(7, 10), tank)
            + Region.Circle(junction.X, junction.Y, 7) + Region.Circle(shrine.X, shrine.Y, 7.4f) + Region.Circle(tank.X, tank.Y, 6)
            + Region.Circle(25, -13, 4.6f)).Ragged(0.3f);

    public override SceneName? Outer => SceneName.ColdBeach;
    public override Postcard Postcard => new(-19.6f, 9.4f, Turn: 10, Distance: 1.2f);

    /// <summary>Puts its way in into Cold Beach: where Saint Ada's drains reach the sea.</summary>
    public static void OpenFromOutside() => Atlas.AddTo(SceneName.ColdBeach, site =>
    {
        site.Put(outfall, -37, 5.4f, 90);
        // Positions here are Cold Beach's own. The way back sets one down 3 east of the descent,
        // outside its 1.2 by 1.6, so nobody returns straight into it.
        site.Descend(SceneName.Sewerage, new(-35.4f, 5.4f), new(1.2f, 1.6f), back: new(-32.4f, 5.6f));
        site.Put(beware, -35.2f, 2.9f, 150);
    });

    protected override Site Build()
    {
        var site = new Site(brickwork, size: 96);
        site.Light(indoors: new(0.075f, 0.09f, 0.055f));
        site.Water(channel, new Flora { Bank = [] }, beach: 0.3f, isStill: false);
        site.Cavern(rooms & Region.Box(0, 2, 64, 56), flora);
        site.Paint(GroundCover.Paving, rooms.Grown(1.4f));
        site.Bridge(new(15.4f, -8), new(13, -3));
        site.Bridge(new(-5.6f, 0.4f), new(-3.6f, 5.4f));

        Outflow(site);
        Junction(site);
        Shrine(site);
        SettlingTank(site);
        // The points keep within a third of a unit of the channel's centre line: at x 20 the line
        // runs at z -7.67 and the duck sits at -7.8. If the channel moves, these must move too, or
        // ducks hang at water level over the floor.
        foreach (var (x, z) in new[] { (20f, -7.8f), (8, -3.2f), (-1, 1.4f), (-8.4f, 3.8f), (-13, 5) }) Duck(site, x, z);
        site.Names(("Ducks", shrine.X, shrine.Y), ("SettlingTank", tank.X, tank.Y));

        // About 6 from the exit below, so that arriving does not lead straight out again.
        site.Arrive(Scene, new(22.5f, -11.4f), new(16, -9));
        site.Exit(SceneName.ColdBeach, new(28.4f, -13.4f), new(1.6f, 2));
        return site;
    }

    private static void Outflow(Site site)
    {
        site.Sunbeam(28, -12.6f, new(3.2f, 3.2f, 2.4f), reach: 8);
        site.Put(Stock.Arrows, 26.4f, -13, 100, 0.8f);
        site.Put(Stock.Pipeline, 20, -4, 10);
        site.Put(rules, 20.6f, -11.6f, 160).WithRemarks("Verb/Read", "DrainRules");
        Grid(site, 18, -9.4f);
        site.Hum("dripping", 20, 1, -8, far: 18);
        site.NowAndThen("drain-gurgle", 8, -4, seconds: 11, far: 26);
    }

    /// <summary>Where the wards meet. Each pipe bears the name of its ward, and of its last complaint.</summary>
    private static void Junction(Site site)
    {
        // The index picks the pipe, so wardPipes needs an entry for each x. The pipe is turned
        // against the outward direction at the wall, and so opens into the room however the ragged
        // edge runs there.
        foreach (var (i, x) in new[] { -8f, -0.8f, 2.2f }.Index())
        {
            var wall = NorthWall(x);
            var inwards = -rooms.Outwards(wall);
            site.Put(wardPipes[i], wall.X, wall.Y, Euler.Yaw(new(inwards.X, 0, inwards.Y)));
        }
        site.Put(Stock.Wheelchair, junction.X - 3.6f, junction.Y - 4, 70);
        site.Put(Stock.Dustbins, junction.X + 4.4f, junction.Y - 4.6f, 200);
        // Lies in the passage to the settling tank, which bends at (7, 10).
        site.PulsingGas(new(5.4f, 9), new(3.4f, 3));
        Grid(site, junction.X + 2, junction.Y - 3.6f);
        site.Lantern(junction.X - 4.6f, junction.Y + 4.2f, reach: 6);
    }

    /// <summary>Where a pipe comes out of the wall north of the junction.</summary>
    private static Vector2 NorthWall(float x)
    {
        // The edge is ragged, so it is searched for: from 2 north of the junction, in steps of
        // 0.1, to the first point where the distance reads 0.3 or more. Pass only an x with wall
        // close to the north; near x 7 the search would climb through the passage to the tank.
        const float Within = 0.3f, Step = 0.1f;
        var at = new Vector2(x, junction.Y + 2);
        while (rooms.Distance(at) < Within) at.Y += Step;
        return at;
    }

    /// <summary>Four hundred and six, all facing the drain by which they came. Somebody dusts them.</summary>
    private static void Shrine(Site site)
    {
        site.Put(duckShrine, shrine.X - 1.4f, shrine.Y + 2, 140, 1.25f).WithRemarks("Verb/Look", "DuckShrine", remarks: 2, reach: 2.6f);
        // Five candles in a shallow arch: the ends stand at z 9.8, and the middle one, where i - 2
        // is 0, at 11.4.
        for (int i = 0; i < 5; i++) site.Put(Stock.Candles, shrine.X - 4.6f + i * 1.9f, shrine.Y + 4.4f - MathF.Abs(i - 2) * 0.8f);
        site.Lamp(shrine.X - 0.6f, 2, shrine.Y + 0.6f, new(5.2f, 3.8f, 1.1f), 8, 0.08f);
        site.Put(Stock.Bathtub, shrine.X + 3.4f, shrine.Y + 3.6f, 60);
        site.Put(Stock.Rug, shrine.X - 0.2f, shrine.Y - 0.4f, 140);
        site.Container(Containers.Suitcase, shrine.X - 4.8f, shrine.Y - 1.6f, "Offerings to the ducks", 60, tier: 2)
            .Offering(4, (Resources_Soap, 1, 4), (Resources_GoldBar, 0.25f, 1), (Resources_RubberParts, 0.7f, 3), (Heal_Bandages, 0.6f, 2));
    }

    private static void SettlingTank(Site site)
    {
        site.Put(combs, tank.X - 1.6f, tank.Y + 4.4f, 170).WithRemarks("Verb/Read", "Retrieved");
        site.Put(Stock.FuelTank, tank.X + 2.4f, tank.Y + 2.6f, 150);
        site.Put(Stock.Pails[0], tank.X - 3.6f, tank.Y + 1.8f);
        site.Put(Stock.Pails[2], tank.X - 3, tank.Y + 2.8f, 40);
        site.Container(Containers.ToolChest, tank.X + 3.8f, tank.Y - 1.4f, "Drain keeper's chest", 260, tier: 2).Called("DrainKeeper")
            .Treasures((Weapons_HarpoonGun, 1), (Resources_Soap, 2));
        site.Lantern(tank.X - 0.4f, tank.Y + 3, reach: 7);
        Grid(site, tank.X - 0.6f, tank.Y - 1.4f);
    }

    /// <summary>Day through a grating in a street above.</summary>
    private static void Grid(Site site, float x, float z)
    {
        // Mark and sunbeam share one position, so the light seems to cast the grid. The small lift
        // keeps the mark from flickering against the floor.
        site.Mark(lightGrid, x, z, 25, lift: 0.03f);
        site.Sunbeam(x, z, new(1.7f, 1.9f, 1.3f), reach: 5.5f, width: 0.9f);
    }

    private static void Duck(Site site, float x, float z)
    {
        var duck = site.Decorate(bathDuck, new(x, z), x * 40, 1.7f).Object;
        // Only the height is replaced, so the duck floats whatever the ground beneath it does.
        duck.LocalPosition = duck.LocalPosition with { Y = Terrain.WaterLevel };
        // The remainder keeps the sign of x, so the ducks differ: x 20 gives 3, x -1 gives 2, x
        // -8.4 gives 2.6.
        duck.Sways(new(0.25f, 0.03f, 0.12f), 3 + x % 2);
    }
}

[ContentModule]
internal static class DrainMouth
{
    public static void Register() => TheDrains.OpenFromOutside();
}
