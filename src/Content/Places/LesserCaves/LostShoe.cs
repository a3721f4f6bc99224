/*
 * Lays out a small cave as a running track round a heap of shoes, with a lost property office in
 * the back room. LesserCave reads the sizes and colours, carves the rooms and calls Furnish, and
 * later Staff for its spawns. The heap, its bare earth and the painted lanes are all centred on
 * (0, 3), not on the middle of the hall, and their radii are fitted to one another.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Lost Shoe: the runners' den, with a bus stop and four hundred left shoes.</summary>
internal sealed class LostShoe() : LesserCave("Lost Shoe", SceneName.Small_Cave_2_T2, SceneName.LevelJungleMedium, DifficultyLevels.D2)
{
    private static readonly Model shoes = Stock.Low(() =>
    {
        var kit = new MeshKit(2142).Paint(Leather * 0.6f).Lathe(9, (0, 1.8f), (1.3f, 0.1f));
        Vector3[] colours = [Leather, Charcoal, Red, Linen, Leather * 1.4f, Teal];
        for (int i = 0; i < 130; i++)
        {
            // The square root spreads the shoes evenly over a disc of radius 2.5, and the height
            // follows the slope of the cone beneath. Shoe 0 lies at 1.36; from shoe 71 on, more
            // than 1.84 out, the height would fall below zero and is held at the floor.
            float away = 2.5f * MathF.Sqrt(i / 130f), height = MathF.Max(0, 1.36f - away * 0.74f);
            // The using block ends the shoe's own position and tilt, so that the next one starts
            // again from the middle of the heap.
            using (kit.At(new(away * MathF.Sin(i * 2.4f), height, away * MathF.Cos(i * 2.4f)), new(kit.Dice(-20, 20), kit.Dice(0, 360), 0)))
                kit.Paint(colours[i % 6], 0.1f).Cuboid(0, 0, 0, 0.16f, 0.1f, 0.42f).Cuboid(0, 0.1f, -0.12f, 0.16f, 0.12f, 0.17f);
        }
        return kit;
    }, 3.4f, 1.2f, 3.3f);

    private static readonly Model turnstile = Stock.Low(() =>
    {
        var kit = new MeshKit(2143).Paint(Iron).Column(0, 0, 0, 1.1f, 0.12f);
        return kit.Around(4, _ => kit.Paint(Steel).Rod(new(0, 0.95f, 0), new(0, 0.95f, 0.7f), 0.04f));
    }, 0.9f, 1.1f, 0.9f);

    /// <summary>
    /// Spreading the query into an array makes the three models once, and not again each time the
    /// list is read.
    /// </summary>
    private static readonly Model[] strays = [.. ((Vector3[])[Leather, Red, Linen]).Select(colour => new Model(() =>
        new MeshKit(2148).Paint(colour, 0.1f).Cuboid(0, 0, 0, 0.17f, 0.11f, 0.44f, 0.04f).Cuboid(0, 0.1f, -0.12f, 0.16f, 0.12f, 0.18f).Stand()))];

    /// <summary>One lane's width of the oval that the runners have worn around the heap.</summary>
    private static readonly Model lanes = new(() =>
    {
        var kit = new MeshKit(2149).Paint(Paper * 0.85f);
        // A ring of radius 3.6 cut in 28 gives pieces of 0.81, one of 4.6 gives 1.03. The dashes
        // are slightly longer, 0.82 and 1.05, so they close into unbroken lines. A new radius or
        // count needs new lengths.
        return kit.Around(28, _ => kit.OnGround(() => kit.Mark(new(0, 3.6f, 0), 0.82f, 0.08f).Mark(new(0, 4.6f, 0), 1.05f, 0.08f)));
    });

    private static readonly Model departures = Lettering.Board("8 55/DUE", Charcoal, Flame, letters: 0.34f),
        bus = Lettering.Stencil("BUS", 1.1f, Mustard),
        noRunning = Lettering.Board("DO NOT/RUN", Red, Paper), lostProperty = Lettering.Board("LOST/PROPERTY", Teal, Paper);

    protected override Vector2 Mouth => new(-15, 31);
    protected override TerrainPalette Soil { get; } = TerrainPalette.Bedrock(Rgb(0x7C6468), Rgb(0x947C78)) with { Paving = Rgb(0x8C7C80) };

    /// <summary>
    /// The walls come in five variants. Seeds 1 and 2 pass mustard or navy as a last colour, and
    /// the others pass null.
    /// </summary>
    protected override Flora Flora { get; } = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, seed) => CaveWalls.Tiled(kit, Rgb(0x80646C), Rgb(0xD8ACB0), Teal,
            seed switch { 1 => Mustard, 2 => Navy, _ => null }), 5),
        Hedge = [.. Stock.Rubble, Stock.TrafficCone], High = [], Low = [strays], Litter = Stock.Papers,
    };

    protected override Vector3 Gloom => new(0.125f, 0.1f, 0.14f);
    protected override float Hall => 10;
    /// <summary>
    /// The room lies 21.5 from the origin, which leaves about 5 of passage beyond the hall's 10 and
    /// its own 6.5.
    /// </summary>
    protected override Vector2 BackRoom => new(-19, -10);

    protected override void Furnish(Site site)
    {
        var heap = site.Put(shoes, 0, 3);
        heap.WithRemarks("Verb/Look", "Shoes", 2);
        // The shoes lie up to 2.5 from the middle of the heap, and this distance goes a little
        // beyond them.
        heap.Need<SimpleInteractionObject>().MaximumInteractionDistance = 2.9f;
        site.Put(Stock.BusStop, -5, 6.4f, 145);
        site.Put(turnstile, 5.4f, -6.6f, 30);
        site.StreetLamp(3.4f, 6);
        site.Lamp(0, 3, 1, new(2.6f, 1.5f, 1.8f), 9);
        site.Lamp(-5, 2, 5, new(0.8f, 2.4f, 2.4f), 5, 0.2f);
        site.Paint(GroundCover.Paving, Region.Circle(0, 0, 9.6f) - Region.Circle(0, 3, 5) - Region.Patches(4, 0.14f));
        // The earth reaches 5.4, past the hole of 5 left in the paving, so no gap opens between
        // them. The outer lane, at 4.6, lies wholly on it.
        site.Paint(GroundCover.Earth, Region.Circle(0, 3, 5.4f));
        site.Mark(lanes, 0, 3);
        site.Mark(bus, -5.6f, 1.6f, 125);
        site.Put(departures, -1.6f, 9, 170);
        site.Put(Stock.Seats[2], 6.4f, 5.6f, 225);
        site.Put(Stock.PhoneBox, -8.2f, 3.6f, 115);
        // With the other turnstile this flanks the path from the porch, which comes in by (4, -9)
        // and runs to the middle.
        site.Put(turnstile, 2, -8.4f, 70);
        site.Lay(Stock.YellowLine, 2, new(-4, -6.6f), new(0, -5), new(6.6f, -3.6f));
        site.Put(noRunning, 6.6f, -15.8f, 120);
        site.Put(lostProperty, -23, -6.6f, 130);
        site.Put(Stock.Counter, -24, -10, 90).WithVoice("Verb/RingBell", "LostPropertyBell", lines: 3);
        site.Put(Stock.Bicycle, -22.6f, -13.6f, 40);
        site.Put(Stock.Wheelchair, -16, -14.4f, 300);
        site.Put(Stock.Parasol, -20, -14.6f, scale: 0.6f);
        site.Lantern(-19, -8, reach: 7);
    }

    /// <summary>
    /// LesserCave has by now asked for its own mushrooms, coal, shelves and two containers; the
    /// suitcase and the trade are set only here.
    /// </summary>
    protected override void Staff(SpawnPlan plan, SpawnPoint hall, SpawnPoint back)
    {
        plan.Leave((Containers.Suitcase, 1, 1));
        plan.Trade = Trade.Clerk;
        plan.Staff(Breed.Runner, 2, 3, hall);
        plan.Staff(Breed.Walker, 1, 2, back);
        plan.Staff(Breed.Crawler, 1, 1, back);
    }
}
