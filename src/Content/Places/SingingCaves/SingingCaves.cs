/*
 * Builds the cave scene and plans what lives and lies in it. Build makes the ground, light, water
 * and cavern first, then lets one method for each room place its things, and ends with the ways in
 * and out. Plan names areas in the same coordinates and hands out plants, containers and creatures
 * among them. Nothing but the numbers ties the two together, so a room that moves must be moved in
 * the regions, in its method, in Furnish and in Plan.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Singing Caves: the wind plays rows of stone pipes around a round pool. One wall is too smooth.</summary>
internal sealed partial class SingingCaves : Place
{
    /// <summary>
    /// The delay is three hours written in seconds, 10,800.
    /// </summary>
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Singing Caves", nameKey = LocationNameKey.SingingCaves, sceneToLoad = SceneName.Singing_Caves, difficulty = DifficultyLevels.D3,
        updateDelay = 3 * 3600, _iconsItems = [Resources_CopperOre, Resources_IronOre, Resources_Sandstone],
    };

    /// <summary>
    /// Serves twice: widened, it opens the passages in rooms, and as it stands it is the strip of
    /// earth that Build paints. It must stay above rooms, whose initialiser reads it.
    /// </summary>
    private static readonly Region ways = Region.Way(1.8f, new(22, -38), new(21, -22), new(12, -12), new(6, -4))
        + Region.Way(1.8f, new(-7, -3), new(-16, -10), new(-25, -12)) + Region.Way(1.8f, new(8, 5), new(17, 8), new(25, 12))
        + Region.Way(1.8f, new(-9, 4), new(-20, 10), new(-24, 20), new(-22, 28)) + Region.Way(1.6f, new(21, -22), new(6, -25), new(-6, -26));

    /// <summary>
    /// The ways are joined on after Ragged, so only the circles get rough edges. Growing them by
    /// 1.4 leaves cave floor on both sides of the painted path. A new room needs a circle here and
    /// a way that reaches it.
    /// </summary>
    private static readonly Region rooms = (Region.Circle(21, -22, 7) + Region.Circle(0, 3, 13) + Region.Circle(-26, -12, 7.5f)
        + Region.Circle(26, 12, 7) + Region.Circle(-23, 22, 7) + Region.Circle(-6, -26, 6)).Ragged(0.6f) + ways.Grown(1.4f);

    public override int MinLevel => 12;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    public override Postcard Postcard => new(-2, 8, Turn: 10, Distance: 1.25f);

    protected override Site Build()
    {
        var site = new Site(rock, size: 112);
        site.Light(indoors: new(0.1f, 0.105f, 0.2f));
        site.Water(Region.Circle(0, 3, 4), flora, beach: 1.2f, isStill: false);
        // The box is centred on the origin and cuts the cavern off at x = ±40 and z = ±34. The
        // entrance way starts at z = -38, so it is cut short there, just behind the way out, whose
        // area ends at -32.6 - 1.2 = -33.8.
        site.Cavern(rooms & Region.Box(0, 0, 80, 68), flora);
        site.Paint(GroundCover.Earth, ways);
        Organ(site);
        FieldOffice(site);
        Hideout(site);
        SmoothWall(site);
        site.Names(("Organ", -2, 12), ("FieldOffice", -27, -11), ("Camp", 27, 13));
        Furnish(site);
        Shaft(site, 21, -23);
        Shaft(site, -6, -26);
        site.Put(pipes[0], 16.6f, -19, 130);
        site.Put(pipes[1], -9, -22.6f, 140);
        HiddenPlans.Case(site, Scene, -9.4f, -24.6f, 130);
        site.Glade("Echo", new(-5, -27), 2.5f);

        site.Arrive(Scene, new(21, -25.2f), new(16, -17));
        site.WayOut(new(22, -32.6f), new(6, 2.4f), sign: new(18.4f, -26.6f), "SILENCE/SINGING");
        return site;
    }

    /// <summary>Daylight that has come through twenty metres of crystal.</summary>
    private static void Shaft(Site site, float x, float z) => site.Sunbeam(x, z, new(2.7f, 1.6f, 4.4f), reach: 8.5f);

    /// <summary>
    /// Sets the pipes in an arc of radius 10 round the pool's centre at (0, 3). Juja stands about
    /// 6.9 from that centre, between the water's edge at 4 and the pipes.
    /// </summary>
    private static void Organ(Site site)
    {
        foreach (var (index, turn) in ((float[])[-62, -44, -26, -8, 10, 28]).Index())
        {
            // Angles count from +Z towards +X, hence sine for x and cosine for z. At -62 degrees
            // the pipes land near (-8.8, 7.7), and the added 180 turns them back to the pool.
            var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(turn));
            // The index runs 0, 1, 2, 2, 1, 0, which puts the tallest rows in the middle. The 5
            // belongs to a list of six angles: a seventh would ask for pipes[-1] and throw.
            site.Put(pipes[Math.Min(index, 5 - index)], sine * 10, 3 + cosine * 10, turn + 180);
        }
        Shaft(site, -2, 8);
        Shaft(site, 4, -3);
        Shaft(site, -11, -4);
        site.Hum("wind", -3, 3, 12, far: 30);
        site.Seat(7, 0, 290);
        site.Note(19, 7.6f, -2.4f);
        site.Person(TypeCharacter.Juja, -2.6f, 9.4f, turn: 160).Chats();
        site.Glade("JujaSingingCaves", new(-2.6f, 9.4f), 2);
        site.Glade("Pool", new(0, -5), 3);
    }

    /// <summary>Dr Powderpill measures the singing here.</summary>
    private static void FieldOffice(Site site)
    {
        site.Put(Stock.LabBench, -28, -7, 160);
        site.Put(Stock.SpecimenTank, -31, -9.4f, 120);
        site.Put(Stock.Genset, -31, -14, 100);
        site.Put(Stock.Floodlight, -23.6f, -6.6f, 210);
        site.Lamp(-26, 2.4f, -10, new(3, 3, 1.9f), 8);
        site.Glade("DrPowderpill_SC_ScientistNPCPoint", new(-27, -10), 2.5f);
    }

    /// <summary>A guard left his post for this.</summary>
    private static void Hideout(Site site)
    {
        site.Put(Stock.Tent, 27, 16.4f, 190);
        site.Hearth(29, 10);
        // Stands by the passage from the pool to the camp, with its lamp 0.6 in front; the two
        // move together.
        site.Put(Stock.Crystals[0], 15, 10);
        site.Lamp(15, 1.4f, 9.4f, new(2.4f, 1.2f, 3.6f), 7);
        site.Person(TypeCharacter.Deserter, 27.4f, 11.4f, turn: 130).Chats();
        site.BestFind(Containers.WeaponCase, 31, 13.6f, 230, "DesertersGun", ItemName.Weapons_MP5Machine, ItemName.Food_CannedMeat, tier: 3);
        site.Glade("AgrSingingCaves", new(24.6f, 12.6f), 2.5f);
    }

    private static void SmoothWall(Site site)
    {
        Shaft(site, -23, 22);
        site.Put(pipes[0], -28, 24, 110);
        site.Put(Stock.Rug, -22, 26.6f, 180, 0.5f);
        site.Put(Stock.Crystals[1], -19, 11.8f);
        site.Lamp(-19, 1.4f, 11, new(1.4f, 2, 3.6f), 7);
        site.Note(30, -24.4f, 26);
        site.Glade("LabDoor", new(-22, 26), 2.5f);
        site.Put(smoothWall, -22, 29).Name = "SmoothWall";
        // The area reaches from z = 28 to 29.2 and so takes in the wall at 29. The point for the
        // way back, at 25.4, lies well outside it, so that coming up doesn't lead straight down
        // again.
        site.Descend(SceneName.Alchimist, new(-22, 28.6f), new(3, 1.2f), back: new(-22, 25.4f));
    }

    protected override void Plan(SpawnPlan plan)
    {
        // Each area lies in or beside a room or way of the regions above. No creature is staffed
        // at the door, near which Build lets the player arrive. The passage is the smallest, as it
        // sits on the narrow way to the smooth wall.
        SpawnPoint door = plan.Area(23, -20, 3), south = plan.Area(0, -5, 3), east = plan.Area(8, 6, 2.5f), echo = plan.Area(-6, -26, 3),
            wall = plan.Area(-23, 19, 3), passage = plan.Area(-18, 9, 1.5f);

        plan.Grow(CopperOre, 2, 4, echo, wall);
        plan.Grow(IronOre, 1, 2, east, door);
        plan.Grow(Mushrooms, 2, 4, door, echo, south);
        plan.Grow(Herbs, 2, 3, wall, east);

        // Five places for at most four containers, so one stays empty at least. The sealed chest
        // has a spot of its own and takes none of them.
        plan.Shelves((-29, -16, 130), (22, 16, 170), (-10, -27, 110), (-9.6f, 0, 110), (-18.6f, 24, 200));
        plan.Leave((SupplyCrate, 1, 1), (MedicineCabinet, 1, 2), (Suitcase, 1, 1));
        plan.Leave(SealedChest, 1, 1, plan.Spot(-4, -22.4f));

        plan.Trade = Trade.Clerk;
        plan.Staff(Breed.Insect, 3, 5, echo);
        plan.Staff(Breed.Zikhtel, 1, 2, south);
        plan.Staff(Breed.Walker, 2, 2, east);
        plan.Staff(Breed.Preacher, 1, 1, passage);
        plan.Staff(Breed.Crawler, 1, 1, wall);
    }
}
