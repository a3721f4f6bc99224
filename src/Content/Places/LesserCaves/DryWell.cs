/*
 * Describes a small cave built round a bucket that hangs in a beam of light, with a stranded
 * lifeboat in the back room. The fields hold the models made for it, and the overrides give
 * LesserCave the sizes and colours from which it carves the rooms. Furnish then sets everything in
 * place, and Staff adds finds and enemies to the common plan. The bucket, its light, the moss and
 * the ring of coins all share the point (0, 1), so they have to move together.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Dry Well: one coin of daylight, a bucket on a rope, and those who went down for water.</summary>
internal sealed class DryWell() : LesserCave("Dry Well", SceneName.Small_Cave_4_T1, SceneName.LevelRocksEasy, DifficultyLevels.D1)
{
    /// <summary>
    /// The bucket is modelled in the air, from 0.7 to 1.2, so it is put down at floor height and
    /// still hangs. Its handle meets at 1.6, where the rope begins and runs 12 further up, out of
    /// sight of the lamps.
    /// </summary>
    private static readonly Model bucket = new(() => new MeshKit(2141).Paint(Tin).Lathe(9, (0.7f, 0.24f), (1.2f, 0.34f))
        .Paint(Charcoal).Column(0, 1.2f, 0, 0.01f, 0.3f, 9).Paint(Iron).Rod(new(-0.33f, 1.2f, 0), new(0, 1.6f, 0), 0.02f)
        .Rod(new(0.33f, 1.2f, 0), new(0, 1.6f, 0), 0.02f).Paint(Sacking).Column(0, 1.6f, 0, 12, 0.035f, 4), loose: true);

    private static readonly Model gauge = Stock.Tall(() =>
    {
        var kit = new MeshKit(2145).Paint(Paper).Cuboid(0, 0, 0, 0.6f, 3.3f, 0.1f);
        // Marks 0 to 5 stand at heights from 0.3 to 3.0 on a board 3.3 high; one more would come
        // at 3.54, above its top. The depth of 0.06 keeps the figures just clear of the board's
        // face at 0.05.
        for (int mark = 0; mark < 6; mark++) kit.Paint(mark == 0 ? Red : Charcoal, 0).Letters($"{mark}", new(0, 0.3f + mark * 0.54f, 0.06f), 0.32f);
        return kit;
    }, 0.6f, 2, 0.2f);

    /// <summary>
    /// The trough is a solid block with a thin ash-coloured slab on top for its dry bottom. The
    /// slab reaches from z 0.2 to 1.3, and the spout ends over it at 0.6.
    /// </summary>
    private static readonly Model pump = Stock.Low(() => new MeshKit(2146).Paint(Stone).Cuboid(0, 0, 0.5f, 1.1f, 0.45f, 1.9f, 0.06f)
        .Paint(Ash).Cuboid(0, 0.45f, 0.75f, 0.8f, 0.01f, 1.1f).Paint(Teal).Lathe(8, (0.4f, 0.22f), (1.4f, 0.16f), (1.45f, 0.24f), (1.75f, 0.05f))
        .Rod(new(0, 1.2f, 0), new(0, 1.05f, 0.6f), 0.07f, 6).Paint(Rust).Rod(new(0, 1.6f, 0), new(0.9f, 2, -0.2f), 0.04f), 1.1f, 1, 1.4f);

    private static readonly Model soldOut = Lettering.Board("NO WATER/TODAY", Paper, Navy), coin = new(() =>
    {
        var kit = new MeshKit(2147).Shine(Brass, 0.25f);
        // Dice is rolled anew at each of the seven turns, so the coins keep even angles but lie at
        // uneven distances from the middle.
        return kit.Around(7, _ => kit.Column(0, 0.02f, kit.Dice(0.2f, 1), 0.015f, 0.07f, 5)).Stand();
    });

    private static readonly Model lifeboat = Stock.Low(() =>
    {
        var kit = new MeshKit(2148).Paint(Weathered, 0.08f);
        foreach (float z in (float[])[-1.1f, 1.1f])
            kit.Cuboid(0, 0, z, 1.9f, 0.14f, 0.2f).Both(() => kit.Rod(new(0.85f, 0.1f, z), new(0.3f, 0.75f, z), 0.07f, 4));
        // Each loft section is height, width, length: the hull widens from 0.5 at height 0.45 to
        // 1.8 at 1.35. The boat is not hollow; the dark sheet at 1.48, narrower than the rim,
        // passes for its inside, and the seats lie just above it.
        kit.Paint(Orange, 0.03f).Loft(8, new(0.45f, 0.5f, 2.6f), new(0.9f, 1.5f, 4), new(1.35f, 1.8f, 4.7f)).Paint(Linen)
            .Loft(8, new(1.35f, 1.95f, 4.9f), new(1.47f, 1.95f, 4.9f)).Paint(Orange * 0.45f).Loft(8, new(1.48f, 1.6f, 4.4f), new(1.49f, 1.6f, 4.4f))
            .Paint(Plank).Cuboid(0, 1.5f, 0.8f, 1.6f, 0.06f, 0.4f).Cuboid(0, 1.5f, -0.8f, 1.6f, 0.06f, 0.4f)
            .Rod(new(0.7f, 1.6f, -1.7f), new(0.5f, 1.65f, 1.6f), 0.04f, 4).Column(0, 1.4f, 0, 1.9f, 0.05f, 5);
        return kit.Paint(Red).Blade(new(0, 3.25f, 0), new(0, 2.7f, 0), new(0, 2.95f, -0.9f)).Occlude(0.5f, 0.5f);
    }, 1.9f, 1.5f, 4.4f), launch = Lettering.Board("LAUNCH/WHEN WET", Orange, Paper);

    /// <summary>
    /// Whoever climbs out again stands at (3.2, -33), which is this point plus a fixed step. As
    /// IsAlwaysOpen is left alone, the way in is drawn at even odds for each layout, unless a quest
    /// leads down here.
    /// </summary>
    protected override Vector2 Mouth => new(1.6f, -31);
    protected override TerrainPalette Soil { get; } = TerrainPalette.Bedrock(Rgb(0x7C7464), Rgb(0x948468)) with
        { Paving = Rgb(0x848478), PavingStyle = PavingStyle.Cobbles, Moss = Rgb(0x5C7844) };

    protected override Flora Flora { get; } = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, _) => CaveWalls.Coursed(kit, Rgb(0x948E80), Rgb(0x5C7058))), High = [],
        Hedge = [new(() => Grotto.Roots(3)), .. Stock.Pails, .. Stock.Rubble], Low = [Stock.DryGrass, Stock.Pails],
        Litter = [Stock.Bones, .. Stock.Pebbles],
    };

    protected override Vector3 Gloom => new(0.09f, 0.11f, 0.14f);
    protected override float Hall => 9;
    /// <summary>
    /// This is 19.8 from the origin. With 9 for the hall and 6.5 for the back room, some 4.3 of
    /// passage remain between them, which the duckboards cross.
    /// </summary>
    protected override Vector2 BackRoom => new(14, 14);

    protected override void Furnish(Site site)
    {
        // The cobbles leave a hole of radius 3 round the bucket, and the moss below fills it to
        // 2.8.
        site.Paint(GroundCover.Paving, Region.Circle(0, 0, 8.4f) - Region.Circle(0, 1, 3).Ragged() - Region.Patches(4, 0.2f));
        site.Paint(GroundCover.Moss, Region.Circle(0, 1, 2.8f).Ragged());
        var hanging = site.Put(bucket, 0, 1);
        hanging.WithRemarks("Verb/LookInto", "Bucket");
        hanging.Sways(new(0.16f, 0, 0.1f), seconds: 5);
        site.Sunbeam(0, 1, new(6.4f, 6, 4), reach: 5.4f, width: 1.4f);
        site.Lamp(-2, 3.4f, 3, new(0.6f, 0.9f, 1.3f), 10);
        // Places 0, 2 and 4 get coins, 3 a flower, 1 and 5 ferns. The arc stops at 300 degrees,
        // short of a full round, so that the last does not fall on the first.
        foreach (var (i, (x, z, _)) in Arrangements.Arc(new(0, 1), 1.7f, 0, 300, 6).Index())
            site.Mark(i switch { 0 or 2 or 4 => coin, 3 => Stock.Flowers[0], _ => Stock.Ferns[1] }, x, z, i * 70);

        // The queue for the bucket.
        for (int i = 0; i < 9; i++) site.Mark(Stock.Pails[i % 4 % 3], 1.6f + i * 0.5f + MathF.Sin(i) * 0.3f, -1.4f - i * 0.85f, i * 80);
        site.Lay(Stock.Duckboards, 2, new(6, 6), new(12, 12));
        site.Put(gauge, -5.6f, 6, 135);
        site.Put(Stock.Ladder, -2.4f, 8, 165);
        site.Put(soldOut, 6.6f, -15.8f, 120);
        site.Put(pump, 10.6f, 17, 130);
        site.Row([Stock.Pipeline], 2, new(9, 15.4f), new(8.6f, 13.4f));

        // There are seats for all who are still down here.
        site.Paint(GroundCover.Paving, Region.Circle(15, 12.4f, 3.4f) - Region.Patches(2, 0.15f));
        site.Put(lifeboat, 15.2f, 12, 45);
        site.Put(launch, 18.4f, 14.4f, 150).WithRemarks("Verb/Read", "Lifeboat");
        site.Lamp(15.6f, 3, 10.4f, new(4, 3.4f, 2.6f), 8);
        // The tint goes on this one prop and not on the stock model, which other places put down
        // too.
        site.Put(Stock.Bathtub, 10, 13.2f, 20).Need<Prop>().Paint = new(0.7f, 0.55f, 0.4f);
        site.Lantern(13, 15, reach: 6);
        // A turn of 2.4 radians from one to the next keeps the bones from lining up in spokes,
        // while they move out from 2.6 to 5.9.
        for (int i = 0; i < 12; i++) site.Decorate(Stock.Bones, new Vector2(MathF.Sin(i * 2.4f), MathF.Cos(i * 2.4f)) * (2.6f + i * 0.3f), i * 70);
    }

    protected override void Staff(SpawnPlan plan, SpawnPoint hall, SpawnPoint back)
    {
        plan.Grow(Gatherables.Bottle, 3, 5, hall);
        plan.Staff(Breed.Crawler, 3, 4, hall);
        plan.Staff(Breed.Rat, 1, 2, back);
        // The spitter has an area of its own at (8, 8), in the passage, between the edge of the
        // hall and the back room.
        plan.Staff(Breed.Spitter, 1, 1, plan.Area(8, 8, 1));
    }
}
