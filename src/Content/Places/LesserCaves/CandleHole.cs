/*
 * Gives one small cave its models, colours, room sizes, furniture and inhabitants. LesserCave does
 * the building: it carves porch, hall and back room out of Hall and BackRoom, paints the paths and
 * then calls Furnish; when it plans the spawns, it calls Staff last. The hall lies round the
 * origin, so positions near zero belong to the choir and those near (20, 4) to the back room.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Candle Hole: the cultists rehearse here, in a spiral of candles before a choir stand.</summary>
internal sealed class CandleHole() : LesserCave("Candle Hole", SceneName.Small_Cave_5_T2, SceneName.LevelRocksMedium, DifficultyLevels.D3)
{
    private static readonly Model choirStand = Stock.Low(() =>
    {
        var kit = new MeshKit(2144);
        // The tiers come out 0.35, 0.7 and 1.05 high, each a solid block from the floor up. The
        // sheets use the same height as their base and so lie on top of the tier; the two must
        // change together.
        return kit.Repeat(3, 0.6f, (z, step) => kit.Paint(PlankDark, 0.08f).Cuboid(0, 0, -z, 4.4f, 0.35f * (step + 1), 0.6f)
            .Repeat(5, 0.85f, (x, _) => kit.Shine(Paper, 0.2f).Cuboid(x, 0.35f * (step + 1), -z, 0.3f, 0.02f, 0.36f)));
    }, 4.4f, 1.1f, 1.8f);

    /// <summary>Each candle was stood on the stump of the last.</summary>
    private static readonly Model[] waxHeaps = Stock.Variants(2, seed => new(() =>
    {
        // The top of the wax rises 0.45 with each seed, and the first candle of each third stands
        // at that same height. Rough(0) ends the jitter before the candles are added, so that only
        // the wax is uneven.
        var kit = new MeshKit(2150 + seed).Rough(0.04f).Paint(Ivory * 0.9f).Lathe(6, (0, 0.6f), (0.15f, 0.36f), (seed * 0.45f, 0.24f)).Rough(0);
        return kit.Around(3, _ => kit.Candle(0, seed * 0.45f, 0.13f).Candle(0.2f, 0.05f, 0.42f));
    }, shade: 0.6f));

    private static readonly Model candle = new(() => new MeshKit(2153)
        .Paint(Ivory * 0.8f).Column(0, 0, 0, 0.02f, 0.2f, 5).Candle(0, 0, 0).Candle(0.1f, 0, 0.08f)),
        musicStand = new(() => Traces.Tripod(Iron, kit => kit.Paint(Paper).Box(new(0, 0.1f, 0), new(0.6f, 0.42f, 0.03f))), shade: 0.5f),
        hymns = Lettering.Board("HYMN/9 TO 5", BarkDark, Ivory), hush = Lettering.Board("HUSH", Mustard, Charcoal),
        sheets = new(() => Traces.Pegs(Mustard * 0.9f, Mustard), shade: 1);

    private static readonly Model vat = Stock.Low(() => new MeshKit(2154)
        .Paint(Iron).Legs(0.5f, 0.5f, 0.4f, radius: 0.06f).Lathe(9, (0.3f, 0.5f), (0.6f, 0.85f), (1, 0.8f))
        .Shine(Ivory * 0.9f, 0.25f).Column(0, 1, 0, 0.01f, 0.7f, 9)
        .Shine(Ember).Blob(new(0, 0.1f, 0), new(0.9f, 0.3f, 0.9f), 0.2f, 0), 1.5f, 1, 1.5f);

    /// <summary>Where the orchestra sits, and the ladder by which it comes up.</summary>
    private static readonly Model orchestraPit = Stock.Low(() =>
    {
        // The pit has no real depth. A nearly black disc 0.1 high covers the floor, a smaller
        // glowing one lies on it, and the ring of lumps hides the edge.
        var kit = new MeshKit(2155).Paint(Charcoal * 0.2f, 0).Column(0, 0, 0, 0.1f, 1.35f, 13)
            .Shine(Flame * 0.3f, 0.4f).Column(0, 0.1f, 0, 0.01f, 0.7f, 9);
        kit.Around(13, _ => kit.Paint(Ivory * 0.75f, 0.1f).Blob(new(0, 0.08f, 1.4f), new(0.75f, kit.Dice(0.25f, 0.4f), 0.5f), 0.2f, 0));
        // The rails lean 1.1 in z over a rise of 1.6, which is 0.69 for each metre. The rungs use
        // that slope to stay on the rails; at height 0.9 it gives z 1.08.
        return kit.Paint(Plank).Repeat(2, 0.5f, (x, _) => kit.Rod(new(x, -0.1f, 0.4f), new(x, 1.5f, 1.5f), 0.045f))
            .Repeat(3, 0.45f, (step, _) =>
                kit.Rod(new(-0.25f, 0.9f + step, 1.08f + step * 0.69f), new(0.25f, 0.9f + step, 1.08f + step * 0.69f), 0.03f, 3));
    }, 2.2f, 0.5f, 2.2f);

    protected override Vector2 Mouth => new(7, 35);
    /// <summary>
    /// Moss is given the colour of old wax, for the two patches that Furnish paints by the choir
    /// stand and the vat.
    /// </summary>
    protected override TerrainPalette Soil { get; } = TerrainPalette.Bedrock(Rgb(0x584C48), Rgb(0x786858)) with { Moss = Rgb(0xA89C7C) };

    protected override Flora Flora { get; } = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, _) => CaveWalls.Waxed(kit, Rgb(0x6C5C58))), Hedge = [Stock.CultBanner, .. waxHeaps, .. waxHeaps], High = [],
        Middle = [],
        Low = [Stock.Pebbles], Litter = Stock.Papers, Patches = [],
    };

    protected override Vector3 Gloom => new(0.1f, 0.085f, 0.11f);
    /// <summary>
    /// LesserCave derives more from this than the wall: it keeps 0.7 of it free, here 6.65, spawns
    /// within the same radius, and sets two shelves at x -7.5 and 7.5.
    /// </summary>
    protected override float Hall => 9.5f;
    protected override Vector2 BackRoom => new(20, 4);

    protected override void Furnish(Site site)
    {
        site.Put(choirStand, -3.6f, 6, 150).WithRemarks("Verb/Read", "HymnSheet");
        site.Put(orchestraPit, 0, 0, 20);
        // The radius is 0.32 times the angle and the step is 1.9 divided by the angle, so
        // neighbours stay about 0.6 apart all along the spiral. It starts 1.8 from the middle,
        // clear of the pit's rim, and ends near 4.8.
        for (float turn = 5.6f; turn < 15; turn += 1.9f / turn)
            site.Decorate(candle, new Vector2(MathF.Sin(turn), MathF.Cos(turn)) * turn * 0.32f, turn * 90);
        foreach (var (x, z) in new[] { (-3f, 4.6f), (2, -1), (19, 6), (10.6f, 2.6f) }) site.Lamp(x, 1.4f, z, new(4.2f, 2.7f, 1.1f), 7, 0.2f);
        site.Paint(GroundCover.Moss, Region.Circle(-4.6f, 7, 2.4f).Ragged() + Region.Circle(16.4f, 7.4f, 2).Ragged());
        site.Put(hymns, -7, 4.4f, 125);
        site.Put(musicStand, -2.4f, 3.9f, 150);
        site.Put(Stock.Piano, 1.2f, 8.4f, 185);
        // Stands on the piano by its lift of 1.2, so it has to move with it.
        site.Decorate(waxHeaps[0], new(1.2f, 8.5f), 0, 0.7f, lift: 1.2f);
        // Take(1) drops the second place of the second arc, which leaves three benches.
        foreach (var (x, z, turn) in Arrangements.Arc(default, 7.6f, 180, 205, 2).Concat(Arrangements.Arc(default, 7.6f, 112, 125, 2).Take(1)))
            site.Put(Stock.Bench, x, z, turn);
        // LesserCave puts the porch at (10, -18) with a radius of 4.5 in each cave. This spot is
        // 4.05 from its middle, just inside the wall.
        site.Put(hush, 6.6f, -15.8f, 120);
        site.Put(sheets, 11.6f, -14.2f, 185);
        site.Put(vat, 16.4f, 7.6f).Emits(ParticleStyle.Steam, 3, Vector3.UnitY, always: true);
        site.Put(Stock.Firewood, 24.6f, 2, 70);
        site.Put(Stock.Table, 21, -0.8f, 10);
        site.Decorate(Stock.Candles, new(21, -0.8f), 0, lift: 0.82f);
        site.Put(Stock.Bench, 3.6f, 6.4f, 210);
        site.Put(Stock.Bench, -6.4f, -3.6f, 60);
        site.Put(Stock.Candles, 20, 5);
        site.Note(20, -0.4f, 6.6f);
        site.Glade("Choir", default, 4.5f);
    }

    protected override void Staff(SpawnPlan plan, SpawnPoint hall, SpawnPoint back)
    {
        plan.Staff(Breed.Cultist, 3, 3, hall);
        plan.Staff(Breed.Preacher, 1, 1, back);
        plan.Staff(Breed.Rat, 1, 2, back);
    }
}
