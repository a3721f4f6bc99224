/*
 * Lays out the crash site: its map entry, its ground and the wreck itself. Build shapes the land
 * first, then places the wreck from Tail to Wing, then calls Furnish for what lies round it.
 * Forest and Dress come after that, because by then the places to keep clear have been reserved.
 * The regions furrow, path and open are shared between painting, walking and planting, so moving
 * one changes more than the look of the ground.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>Fall Point: your plane, in three pieces along a furrow. The passengers are still seated in order.</summary>
internal sealed partial class FallPoint : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Fall Point", nameKey = LocationNameKey.FallPoint_Event, sceneToLoad = SceneName.Event_FallPoint, difficulty = DifficultyLevels.D1,
        canUpdate = false, _iconsItems = [Resources_ScrapMetal, Resources_Wiring, Food_WaterBottle, Heal_Bandages, Resources_DuctTape],
    };

    public override TypeScene Renewal => TypeScene.afterPastTime;

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0x6C8C5C), GrassLush = Paints.Rgb(0x587C58), GrassDry = Paints.Rgb(0x8E965C), Earth = Paints.Rgb(0x745840),
        Trodden = Paints.Rgb(0x8E6E50), Litter = Paints.Rgb(0x525E3C),
    };

    private static readonly Region furrow = Region.Way(4, new(-34, 1), new(-16, 3), new(4, 5), new(24, 8)).Ragged(0.6f);
    private static readonly Region path = Region.Way(1.6f, new(-22, -56), new(-21, -28), new(-18, -14), new(-14, -2));

    /// <summary>
    /// The path is added after Ragged and so keeps a smooth edge and its full width. The final box
    /// cuts everything at 36 from the centre: the path itself is painted on to z -56, but can be
    /// walked only as far as -36.
    /// </summary>
    private static readonly Region open = ((Region.Box(-2, 4, 60, 17, round: 7) + Region.Circle(4, -10, 9) + Region.Circle(-19, -16, 6)
        + Region.Circle(8, 18, 7.5f) + Region.Circle(23, -4, 6)).Ragged(0.8f) + path.Grown(1.8f)) & Region.Box(0, 0, 72, 72);

    public override Postcard Postcard => new(-23, 9, Hour: 7.5f, Distance: 1.5f);

    protected override Site Build()
    {
        var site = new Site(soil, size: 112);
        site.OpenSky().Paint = new(0.92f, 1, 1.14f);
        site.Walkable(open);
        site.Hill(Region.Circle(-6, 48, 20), height: 4);
        site.Paint(GroundCover.Earth, furrow + path);
        site.Paint(GroundCover.Litter, (Region.Circle(8, 18, 3.6f) + Region.Circle(20, 9, 5) + Region.Circle(-23, 6, 3.5f)).Ragged());
        site.Paint(GroundCover.Mud, Region.Way(1.2f, new(-32, 1), new(-14, 2.6f), new(2, 4)));

        // Two strips of lights, 1.1 to either side of the path's line, lead from the way in
        // towards the wreck.
        foreach (float side in (float[])[-1.1f, 1.1f])
            site.Lay(Aircraft.FloorLights, 2, new(-21.2f + side, -30), new(-20.8f + side, -26), new(-18 + side, -14), new(-15.4f + side, -6));
        Tail(site);
        Cabin(site);
        Cushions(site);
        Nose(site);
        Wing(site);
        site.Names(("Tail", -22, 7), ("Nose", 19, 10), ("Wing", 5, -13));
        Furnish(site);

        // Trees start 2 from the path, while walking ends 1.8 from it, which leaves a margin of
        // 0.2. The furrow stays free of trees as well.
        site.Forest(!(open + path.Grown(2) + furrow.Grown(2)), Trees);
        site.Dress(Trees);

        site.Driveway(site.Arrive(SceneName.Event_FallPoint, new(-20, -20), new(-16, -6)), from: new(-21.2f, -31), to: new(-20.4f, -22));
        HintTrigger.ToSneak();
        site.WayOut(new(-21.2f, -33), new(8, 4), sign: new(-24, -25.6f), "GET UP/FALL POINT");
        return site;
    }

    /// <summary>The tail came off first, and took the trees with it.</summary>
    private static void Tail(Site site)
    {
        site.Put(Aircraft.Tail, -22, 7, 100);
        Smoke(site, -17.6f, 1.2f, 6.4f);
        site.LitAtNight(site.Lamp(-18.4f, 1.4f, 5, new(4.6f, 3, 1.2f), 7, 0.12f)); // the cabin lights have a battery of their own
        foreach (var (x, z, turn) in new[] { (-29f, -2f, 80f), (-28, 9.6f, 110), (-11, 11, 70) }) site.Put(Stock.Log, x, z, turn, 1.3f);
        site.Put(Stock.Stump, -31, 4);
        site.Put(Stock.RootPlate, -14, 11.4f, 160);
        site.Put(Aircraft.DrinksTrolley, -13, -2.6f, 40).WithRemarks("Verb/LookInto", "DrinksTrolley");
        // The remainder lets six places share however many panels there are; 67 degrees more each
        // time keeps repeats from lying alike.
        foreach (var (index, (x, z)) in new[] { (-17f, -10f), (-15, 1.6f), (-9, -1.4f), (9, -1), (-21, -13), (14, 13) }.Index())
            site.Put(Aircraft.Panels[index % Aircraft.Panels.Length], x, z, index * 67);
    }

    /// <summary>Rows eleven to fourteen, without the aircraft. Whoever has no blanket over his head gets up when somebody comes down the aisle.</summary>
    private static void Cabin(Site site)
    {
        site.Put(Aircraft.CabinWall, -2.4f, 8.6f, 180);
        foreach (float x in (float[])[-6, 1]) site.LitAtNight(site.Lamp(x, 0.8f, 4.2f, new(3.8f, 2.4f, 0.9f), 5));
        for (int row = 0; row < 4; row++)
        {
            // Gives x 1.8, -1, -3.8 and -6.6, for rows eleven to fourteen.
            float x = 1.8f - row * 2.8f;
            var seats = site.Put(Aircraft.SeatRow, x, 6.4f, 90);
            site.Put(Aircraft.SeatRow, x, 1.6f, 90 + row * 4);
            // Row 3 is the fourteenth, left empty with its remark. The others get a covered
            // passenger, one seat further along each time (-1, 0 and 1 seat widths), so Covered
            // needs three entries.
            if (row == 3) seats.WithRemarks("Verb/LookInto", "Seat14C");
            else site.Put(Aircraft.Covered[row], x - 0.12f, 6.4f + (row - 1) * Aircraft.SeatWidth, 90);
        }
        // Both sitters are 0.7 in front of a seat row's x: 2.5 belongs to row eleven at 1.8, and
        // -3.1 to row thirteen at -3.8. Move them with the rows.
        site.Ambush(Bestiary.Key(Breed.Walker, Tier.T1, Trade.Clerk), 2.5f, 1.6f, 90, "Passenger 11D", sits: true);
        site.Ambush(Bestiary.Key(Breed.Walker, Tier.T1, Trade.Clerk), -3.1f, 1.6f, 90, "Passenger 13E", sits: true, within: 2.4f);
    }

    /// <summary>Where the marine lies, as long as he does.</summary>
    private static void Cushions(Site site)
    {
        var bed = site.Put(Aircraft.Cushions, 8.6f, 4, 150);
        // The volume hangs under the cushions and so moves with them.
        new SceneObject("Who lies there", bed).WithVolume(1.2f, 1.8f).Add<BedContoller>();
        site.Arena(new(10.8f, 4.6f), 2); // his boots are seen from there, and from low down
    }

    private static void Nose(Site site)
    {
        site.Put(Aircraft.Nose, 19, 9.6f, 80);
        site.Put(Aircraft.Slide, 18, 5.2f, 170);
        Smoke(site, 14, 1.6f, 9);
        site.Put(Stock.Boulders[1], 27, 11.6f, 40, 1.6f);
    }

    private static void Wing(Site site)
    {
        site.Put(Aircraft.Wing, 5, -13, 70);
        site.Put(Aircraft.Engine, 8, 19, 130);
        // Burns just beside the engine, over the scorch mark that Furnish lays at 8.4, 18.4.
        site.Fire(8.9f, 0.5f, 18);
        site.Put(Stock.Parachute, 20, -8.6f, 200);
    }

    private static void Smoke(Site site, float x, float y, float z) => new SceneObject("Smoke", site.Ground) { LocalPosition = new(x, y, z) }
        .Emit(ParticleStyle.Smoke with { SizeFrom = 0.3f, SizeTo = 0.7f, Life = 4, Alpha = 0.55f }, rate: 4, extent: new(0.5f, 0.2f, 0.5f));
}
