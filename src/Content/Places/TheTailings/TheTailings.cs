/*
 * Builds a waste of striped heaps and red pools with a bath on the tallest heap inside its bounds.
 * Build shapes the ground from the static regions, runs both lists of heaps through Heap, then
 * calls a helper for each scene, and plants the forest and the undergrowth after them. Bath
 * depends on the first entry of heaps and on the measures of the heap model, so those have to
 * change together. The arrival and the exit come last.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>The Tailings: what the mines didn't want, in striped heaps around red pools. Somebody bathes on the highest.</summary>
internal sealed partial class TheTailings : Place
{
    public override InnerLocationConfiguration Entry { get; } = new()
    {
        name = "The Tailings", sceneToLoad = SceneName.Wasteland, difficulty = DifficultyLevels.D6,
        _iconsItems = [Resources_ScrapMetal, Resources_IronOre, Resources_CopperOre],
    };

    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Paints.Rgb(0xB0AA9C), GrassLush = Paints.Rgb(0xA8A294), GrassDry = Paints.Rgb(0xB8B2A2), Rock = Paints.Rgb(0x848488),
        Earth = Paints.Rgb(0xAC7C58), Trodden = Paints.Rgb(0xC89C78), Sand = Paints.Rgb(0xB48C70), Litter = Paints.Rgb(0x948C80),
        Moss = Paints.Rgb(0xA8A296), Water = (Paints.Rgb(0xC88854), Paints.Rgb(0xA8603C), Paints.Rgb(0x743C30)),
    };

    /// <summary>
    /// The strip added to the south-west corner carries the track to the exit at x -41, beyond the
    /// edge of the box at x -37.
    /// </summary>
    private static readonly Region flats = (Region.Box(0, 0, 74, 66, round: 16)).Ragged(1.4f) + Region.Line(8, new(-30, -24), new(-40, -30));

    private static readonly Region pools = (Region.Circle(14, -13, 6.6f) + Region.Circle(-20, -4, 5) + Region.Circle(21, 14, 5.6f)
        + Region.Circle(-4, 26, 4)).Ragged(0.5f);

    /// <summary>
    /// The second way starts at (0, -4), a point of the first, so the fork stays closed as long as
    /// both keep it.
    /// </summary>
    private static readonly Region track = Region.Way(2.6f, new(-42, -31), new(-30, -24), new(-14, -18), new(0, -4), new(2, 8), new(-14, 20),
        new(-26, 14))
        + Region.Way(2, new(0, -4), new(14, 2), new(28, -2), new(30, -20));

    /// <summary>With the radius of their foot.</summary>
    private static readonly (float X, float Z, float Radius)[] heaps =
        [(-9, 11, 6.4f), (-24, -14, 3.6f), (4, -22, 4), (27, -11, 3.8f), (12, 24, 4.4f), (-28, 5, 3.4f), (11, 5, 3), (31, 7, 3.6f), (-20, 26, 3.8f)];

    /// <summary>Those beyond the edge, which close the view to the north and west.</summary>
    private static readonly (float X, float Z, float Radius)[] farHeaps =
        [(-46, -14, 7), (-46, 4, 8.4f), (-40, 24, 7.6f), (-24, 40, 8.4f), (-3, 43, 7), (17, 42, 8.4f), (37, 34, 7)];

    /// <summary>
    /// Snags are listed twice among the trees, and the empty lists drop what the heath would bring
    /// in those places.
    /// </summary>
    private static readonly Flora waste = Flora.Heath with
    {
        Trees = [.. Stock.Snags, .. Stock.Snags, .. Stock.SpoilHeaps], Hedge = [.. Stock.Tors, .. Stock.Slabs], High = Stock.Snags,
        Middle = [.. Stock.Slabs, Stock.Tyres, .. Stock.Rubble], Low = [], Bank = [], Patches = [],
    };

    private static readonly Model doNotWaste = Lettering.Board("WASTE/DO NOT WASTE", Paints.Mustard, Paints.Charcoal);

    public override Postcard Postcard => new(-8, 9, Hour: 19, Turn: 10, Distance: 1.7f);

    protected override Site Build()
    {
        var site = new Site(soil, growth: 0.03f, size: 128);
        // The same hour as on the postcard, with a tint that leans from blue to red.
        site.Light(hour: 19).Paint = new(1.05f, 1, 0.95f);
        site.Walkable(flats & Region.Box(-2, 0, 84, 76));
        site.Water(pools, waste, beach: 1.6f, isStill: false);
        site.Paint(GroundCover.Earth, track);
        // The far heaps get their barriers too, though they stand outside the flats.
        foreach (var (x, z, radius) in heaps.Concat(farHeaps)) Heap(site, new(x, z), radius);
        Welcome(site);
        Bath(site);
        Marauders(site);
        Arena(site);
        // These points repeat the first heap, the first pool and the surroundings of the hearth by
        // hand, so they have to follow when those move.
        site.Names(("Bathtub", -9, 11), ("RedPool", 14, -13), ("Camp", 27, -24));
        site.Forest(!flats, waste);
        site.Dress(waste, density: 0.4f);

        site.Arrive(Scene, new(-33, -26), new(-20, -20));
        site.Exit(SceneName.Stone_Quarry, new(-41, -30.6f), new(3, 9));
        site.Mark(Stock.Arrows, -36.4f, -28, 240, 0.8f);
        site.Put(Stock.Lantern, -34, -22.6f);
        site.Lamp(-34, 1, -23, new(3, 2, 0.8f), 6, 0.05f);
        return site;
    }

    /// <summary>Nobody climbs them: they slide.</summary>
    private static void Heap(Site site, Vector2 at, float radius)
    {
        site.Take(at.X, at.Y, radius);
        // One model serves for all the heaps. The turn taken from X keeps them from looking alike,
        // and the scale sets the size: a radius of 6.4 gives 1.6, and so a summit at 2.9 * 1.6 =
        // 4.64.
        site.Decorate(heap, at, at.X * 30, radius / HeapRadius);
        // Slightly smaller than the foot, 6.02 for a radius of 6.4, so one can come right up to
        // the slope but not onto it.
        site.Bar(Region.Circle(at.X, at.Y, radius * 0.94f));
    }

    /// <summary>What one sees first: the machine that brought all this, where it ran out, and its last instruction.</summary>
    private static void Welcome(Site site)
    {
        site.Put(Stock.Digger, -29.4f, -17.4f, 150);
        site.Put(doNotWaste, -33.6f, -20.6f, 150);
        site.Put(Stock.SpoilHeaps[0], -25.6f, -19.4f, 40, 0.6f);
        site.Put(Stock.Tyres, -28, -28.4f, 30);
        site.LitAtNight(site.Lamp(-30.6f, 2.6f, -19.6f, new(3.6f, 2.6f, 1.4f), 8));
    }

    /// <summary>
    /// The tub, parasol, ladder and lamp are placed from heaps[0], so the heap with the bath must
    /// stay first in the list. The washing, the case and the Wildman have coordinates of their own
    /// and don't follow it.
    /// </summary>
    private static void Bath(Site site)
    {
        var (x, z, radius) = heaps[0];
        // For the radius of 6.4 this is 4.64 - 0.12 = 4.52, which beds the tub a little into the
        // summit. The parasol's foot goes half a metre deeper, to 4.02.
        float top = HeapHeight * radius / HeapRadius - 0.12f;
        site.Decorate(Stock.Bathtub, new(x, z), 120, lift: top);
        site.Decorate(Stock.Parasol, new(x - 1, z + 0.8f), 0, lift: top - 0.5f);
        // 0.62 of the radius along both axes is 0.88 of it in a straight line, so the ladder leans
        // low on the south-east slope, at about (-5, 7).
        site.Decorate(Stock.Ladder, new(x + radius * 0.62f, z - radius * 0.62f), 135, lift: 0.2f);
        site.Put(Stock.Washing, -3, 2.6f, 160);
        HiddenPlans.Case(site, SceneName.Wasteland, -16.4f, 12, 100);
        site.Lamp(x, top + 1.4f, z, new(4, 2.6f, 1.6f), 9, 0.04f);
        site.Glade("Wildman", new(-1.6f, 13.6f), 1.6f);
        // He stands inside the glade made above, and about 8 metres from the middle of the heap,
        // clear of its barrier.
        site.Person(TypeCharacter.WildmanDialogue, -1.6f, 14.2f, 170).Listens();
    }

    /// <summary>
    /// Sets out the scenery alone: the Marauders themselves come from Plan, at camp and east.
    /// </summary>
    private static void Marauders(Site site)
    {
        site.Hearth(26, -22);
        site.Put(Stock.Tent, 30, -25, 220);
        site.Put(Stock.Jeep, 21.6f, -26.4f, 70);
        site.Put(Stock.Crate, 29.4f, -18.6f, 30);
        site.Put(Stock.Wreck, -4, -28.6f, 100);
        site.Put(Stock.Conveyor, -30, 18, 130);
        site.Put(Stock.Cart, -24, 19.6f, 60);
        site.Torch(22, -18.6f);
        site.Glade("Marauders", new(24, -18), 1);
    }

    /// <summary>One who is as strong as whoever comes.</summary>
    private static void Arena(Site site)
    {
        // This enemy belongs to a plan of the arena's own and is not among the staff in Plan. Its
        // circle overlaps the glade named below.
        site.Arena(plan => plan.Staff(Breed.Overtimer, 1, 1, plan.Area(6, 14, 2.5f)));
        site.Glade("Arena", new(5, 13.6f), 2.4f);
    }
}
