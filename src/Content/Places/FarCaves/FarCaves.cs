/*
 * Builds the caves and fills them with traps, quest places and creatures. The regions come first:
 * ways join the rooms, lake lies beside them, and rooms takes in both, so it must be declared
 * below them. Build makes water and cavern from these, then runs one method for each stretch, from
 * Gallery through Dormitory and Shore to CooksCorner. Furnish follows with the scenery, and Plan
 * spreads gatherables and creatures over the same rooms by coordinates of its own.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Far Caves: a gallery of traps, the cultists' dormitory, and behind both a black lake with a ring of torches on its shore.</summary>
internal sealed partial class FarCaves : Place
{
    public override InnerLocationConfiguration Entry { get; } =
        new() { name = "Far Caves", sceneToLoad = SceneName.Far_Caves, difficulty = DifficultyLevels.D3 };

    private static readonly Region lake = (Region.Circle(8, 27, 9) + Region.Circle(-3, 29, 6)).Ragged(0.8f);

    private static readonly Region ways = Region.Line(4, new(28, -36), new(28, -26), new(-22, -26), new(-22, -8), new(-20, 4), new(-4, 12))
        + Region.Way(4, new(2, 12), new(14, 8), new(26, 8)) + Region.Line(2.4f, new(-22, -8), new(-6, -8));

    /// <summary>
    /// Only the round rooms get ragged edges. The ways are added afterwards, so roughness cannot
    /// pinch a corridor, and the lake brings a shore of 1.4 to walk on.
    /// </summary>
    private static readonly Region rooms = (Region.Circle(28, -26, 6) + Region.Circle(-22, -25, 5.5f) + Region.Circle(-24, -6, 7.5f)
        + Region.Circle(0, 13, 11) + Region.Circle(27, 9, 6.5f) + Region.Circle(-5, -8, 3.5f)).Ragged(0.6f) + lake.Grown(1.4f) + ways;

    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(-1, 17.6f, Turn: 15, Distance: 1.3f);

    protected override Site Build()
    {
        var site = new Site(rock, size: 120);
        site.Light(indoors: new(0.085f, 0.085f, 0.12f));
        site.Water(lake, flora, beach: 1.5f, isStill: false);
        site.Cavern(rooms, flora);
        // A negative growth shrinks the region: the trodden earth stays 1 clear of the corridor's
        // edges.
        site.Paint(GroundCover.Earth, ways.Grown(-1));
        Gallery(site);
        Dormitory(site);
        Shore(site);
        CooksCorner(site);
        site.Names(("Gallery", 5, -26), ("Dormitory", -25, -6), ("BlackLake", 6, 27), ("TorchRing", -3, 12));
        Furnish(site);
        // Both palisades stand across the way on: the first at the gallery's far end, the second
        // between dormitory and shore.
        site.Checkpoints("FarCaves", Shutters.Palisade, (new(-16, -26), 90), (new(-21, 2), 10));

        site.Arrive(Scene, new(27.2f, -27.9f), new(24, -26));
        site.Exit(SceneName.CaveEntrance2, new(28, -35), new(5, 2));
        site.Put(Stock.Arrows, 28, -32.4f, scale: 0.8f);
        site.Lantern(25.4f, -30, reach: 7);
        return site;
    }

    /// <summary>The cult's entrance examination. Each trap has room to watch it from.</summary>
    private static void Gallery(Site site)
    {
        site.Put(Stock.NoticeBoard, 26, -21.6f).WithRemarks("Verb/Read", "Applicants");
        // The corridor's middle is z -26, so the pair at -25 and -27 covers both halves of it.
        foreach (float z in (float[])[-25, -27]) site.Spikes(new(17, z));
        // Shoots from the wall at z -23.8 across the corridor: 4.4 long, so down to -28.2.
        site.Darts(new(9, -23.8f), 180, length: 4.4f);
        site.Spikes(new(2, -25));
        site.Spikes(new(0, -27), up: 1.6f);
        site.Darts(new(-6, -23.8f), 180, length: 4.4f);
        site.Darts(new(-10, -23.8f), 180, length: 4.4f, on: 2, off: 1.8f);
        foreach (float x in (float[])[21, 13, 5, -3, -14]) site.Torch(x, -24.3f);
        site.Put(Stock.Bones, 16, -26);
        site.Torch(-25.6f, -22.6f);
    }

    private static void Dormitory(Site site)
    {
        site.Put(Stock.Bunk, -29.4f, -7, 90);
        site.Put(Stock.Bunk, -28.6f, -3.6f, 110);
        site.Put(Stock.RockShelves[1], -25.6f, -0.2f, 160);
        site.Put(Stock.Candles, -27, -10);
        site.Hearth(-26, -10.6f);
        site.Torch(-18.6f, -4);
        site.Torch(-15, 8);
        site.Lantern(-4, -6, reach: 5);
        // The trap door lies in the narrow way to the small room that holds the weapon case, while
        // its plate is back in the room at the gallery's end.
        site.TrapDoor(new(-12, -8), 90, plateAt: new(-23.6f, -28));
        HiddenPlans.Case(site, SceneName.Far_Caves, -3, -7.4f, 250);
        site.Glade("LarsonAndOtherProblems_SecondCaptive", new(-24, -4), 2.5f);
        site.Container(WeaponCase, -5.6f, -5.8f, "Confiscated", tier: 2);
        site.Glade("BlasterBlueprint_FarCaves", new(-4, -8.6f), 1.5f);
    }

    private static void Shore(Site site)
    {
        // The difference is the depth of the water here; added to the bed's height, it floats the
        // boat at the surface.
        site.Decorate(Stock.Boat, new(5, 21.6f), 50, lift: Terrain.WaterLevel - site.Land.Height(5, 21.6f));
        site.Lamp(5, 1.4f, 21.6f, new(2.2f, 2.8f, 3.4f), 9, 0.03f);
        site.Put(Stock.Bollard, 2.4f, 18.4f).WithRemarks("Verb/Look", "Mooring");
        site.Paint(GroundCover.Paving, Region.Circle(-3, 12, 4.6f));
        site.Mark(dial, -3, 12, 135);
        for (int i = 0; i < 5; i++)
        {
            // Five torches, 72 degrees apart, starting at (-3, 17.2). At 5.2 they stand just
            // outside the paving, whose radius is 4.6.
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 5);
            site.Torch(-3 + sine * 5.2f, 12 + cosine * 5.2f);
        }
        site.Note(29, -6, 18.6f);
        site.NowAndThen("dripping", 6, 24, seconds: 4, far: 34);
        site.Glade("LarsonAndOtherProblems_Larson", new(-3, 12), 4.5f);
        site.Glade("Shore", new(5, 8), 3);
    }

    private static void CooksCorner(Site site)
    {
        site.Put(Stock.Tent, 29, 13, 200);
        site.Put(Stock.PicnicTable, 30.6f, 7, 80);
        site.Lantern(30.6f, 7, lift: 0.8f, reach: 8);
        site.Torch(16, 9.6f);
        site.Glade("SuitThirdPoint", new(24.6f, 13), 1.2f);
        site.Glade("Jack_FarCaves", new(26, 8), 2.5f);
    }

    protected override void Plan(SpawnPlan plan)
    {
        // The areas repeat the rooms' positions by hand, so a room that moves in the regions has
        // to be moved here too.
        SpawnPoint door = plan.Area(30, -24, 2.5f), bend = plan.Area(-22, -26, 3), beds = plan.Area(-23, -6, 3), shore = plan.Area(5, 9, 3.5f),
            corner = plan.Area(26, 7, 3);

        plan.Grow(Mushrooms, 2, 3, door, corner);
        plan.Grow(Coal, 2, 3, bend, shore);
        plan.Grow(IronOre, 2, 3, corner, bend);

        plan.Shelves((-25.6f, -26, 100), (-19, -11, 200), (3, 4.6f, 130), (8, 14, 190), (28, 4, 160));
        plan.Leave((SupplyCrate, 1, 2), (FoodCrate, 1, 2), (MedicineCabinet, 1, 1));

        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Crawler, 1, 2, bend);
        plan.Staff(Breed.Cultist, 2, 2, beds, junior: true);
        plan.Staff(Breed.Cultist, 1, 2, shore);
        plan.Staff(Breed.Preacher, 1, 1, shore);
        plan.Staff(Breed.Spitter, 1, 1, corner);
    }
}
