/*
 * Makes a small cave into a mine gallery that runs due west from the hall to the back room, and
 * holds the way down to a further cave. LesserCave carves the rooms from the sizes given here and
 * calls Furnish, which passes the corner with the safe on to PayOffice; Staff is called when the
 * spawns are planned. Track, cart and pit props all rely on the back room lying at z 0, so moving
 * it means moving them.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Old Drift: the first tin gallery, which the miners still prop up. The canary has left.</summary>
internal sealed class OldDrift() : LesserCave("Old Drift", SceneName.Cave1, SceneName.LevelRocksEasy, DifficultyLevels.D1)
{
    private static readonly Model canaryCage = Stock.Tall(() =>
    {
        var kit = new MeshKit(2140).Paint(PlankDark).Column(0, 0, 0, 0.9f, 0.3f).Paint(Brass).Column(0, 0.9f, 0, 0.06f, 0.45f, 10);
        return kit.Around(10, i =>
        {
            // The first upright is left out, though its roof rod is still drawn, which leaves a
            // gap in the bars. The flame-coloured blade on the cage floor runs from z 0.3 to 0.7
            // and so sticks out past the bars at 0.42.
            if (i > 0) kit.Column(0, 0.9f, 0.42f, 0.7f, 0.018f, 4);
            kit.Rod(new(0, 1.6f, 0.42f), new(0, 1.95f, 0), 0.018f);
        }).Shine(Flame, 0.4f).Blade(new(0, 0.98f, 0.3f), new(0.1f, 0.98f, 0.3f), new(0.1f, 1, 0.7f));
    }, 0.7f, 1.9f, 0.7f);

    /// <summary>Carved from pit props, larger than in life.</summary>
    private static readonly Model canary = Stock.Tall(() =>
    {
        var kit = new MeshKit(2149);
        // Each layer is turned a quarter against the one below. The props are 0.26 thick but rise
        // by only 0.24, so they sink into each other a little; the pile ends at 0.98, and the
        // bird's feet, at 0.96, rest in it.
        for (int layer = 0; layer < 4; layer++)
            using (kit.At(new(0, layer * 0.24f, 0), new(0, layer * 90, 0)))
                kit.Paint(Plank, 0.1f).Both(() => kit.Rod(new(0.6f, 0.13f, -0.95f), new(0.6f, 0.13f, 0.95f), 0.13f, 6));
        kit.Paint(Flame, 0.04f).Blob(new(0, 1.85f, 0), new(1.3f, 1.6f, 1.5f), 0.04f, 2).Blob(new(0, 2.85f, 0.3f), new(0.95f), 0.03f, 2)
            .Tube(new(0, 1.6f, -0.5f), new(0, 0.95f, -1.6f), 0.3f, 0.16f, 4);
        // Wings, eyes and legs are given for one side and mirrored by Both. The beak lies on the
        // middle line and is therefore added after it, once.
        return kit.Both(() => kit.Paint(Mustard).Blob(new(0.62f, 1.85f, -0.15f), new(0.3f, 1.05f, 1.15f), 0.05f)
                .Paint(Charcoal).Blob(new(0.36f, 2.98f, 0.6f), new(0.17f), 0, 0)
                .Paint(Orange).Rod(new(0.25f, 1.3f, 0.2f), new(0.25f, 0.96f, 0.35f), 0.06f, 4))
            .Tube(new(0, 2.82f, 0.7f), new(0, 2.74f, 1.1f), 0.17f, 0.01f, 4).Occlude(0.4f, 0.4f);
    }, 1.6f, 2.4f, 1.6f, shade: 1.6f), whoLeft = Lettering.Board("THE ONE/WHO LEFT", Charcoal, Flame);

    private static readonly Model helmets = new(() => Traces.Pegs(Olive * 0.8f, Orange), shade: 1),
        ropesOnly = Lettering.Board("ROPES/1 TO 3", PlankDark, Paper, 0.2f), record = Lettering.Board("DAYS SAFE/1096", Charcoal, Paper),
            payday = Lettering.Board("PAY OFFICE/FRIDAYS", Rgb(0x2F6048), Paper);

    protected override Vector2 Mouth => new(-19, 28.4f);
    /// <summary>
    /// No chance is drawn for this mouth. The descent to Cave2 lies in the back room, and a shut
    /// mouth would close that way as well.
    /// </summary>
    protected override bool IsAlwaysOpen => true;
    protected override TerrainPalette Soil { get; } = TerrainPalette.Bedrock(Rgb(0x6C6460), Rgb(0x8C7860));

    protected override Flora Flora { get; } = Flora.Underground with
    {
        Walls = CaveWalls.Of((kit, _) => CaveWalls.Timbered(kit, Rgb(0x746C6C))), Hedge = [.. Stock.Rubble, Stock.DownedTools, Stock.Pails[0]],
        High = [],
        Low = [Stock.Pebbles],
    };

    protected override Vector3 Gloom => new(0.095f, 0.1f, 0.14f);
    /// <summary>
    /// From this follow a free middle of radius 5.6, the hall's spawn area of the same size, and
    /// shelves at x -6 and 6.
    /// </summary>
    protected override float Hall => 8;
    protected override Vector2 BackRoom => new(-24, 0);

    protected override void Furnish(Site site)
    {
        site.Put(canaryCage, 0, 3.4f, 150).WithRemarks("Verb/Look", "CanaryCage");
        site.Track(new(5, 0), new(-26, 0));
        site.Put(Stock.Cart, -24, 0, 90);
        PayOffice(site);
        site.Put(Stock.PropStack, 4, 5, 120);
        site.Put(Stock.TinOre, -20.2f, 3.4f);
        site.Put(canary, -28, 2, 140);
        site.Put(whoLeft, -28.4f, -2.2f, 140);
        site.Mark(Stock.Candles, -26.4f, 1.4f);
        site.Mark(Stock.Candles, -27.4f, -0.2f);
        site.Lamp(-26.4f, 1.2f, 0.2f, new(5, 3, 0.8f), 6, 0.1f);
        // The passage runs from the hall's edge at -8 to the back room's at -17.5, and the three
        // frames stand in it 4 apart, across the track.
        foreach (float x in (float[])[-9, -13, -17]) site.Put(Stock.MineProps[0], x, 0, 90);
        foreach (var (x, z) in new[] { (1.2f, 3f), (-11, 1.3f), (-22, 2), (4.6f, -7) }) site.Lantern(x, z, reach: 6);
        site.Put(helmets, 6.6f, -15.8f, 120);
        site.Put(record, 11.4f, -15.2f, 180);
        site.Lay(Stock.Duckboards, 2, new(10, -20), new(8.6f, -15), new(4.6f, -9));
        site.Lay(Stock.Bulbs, 4, new(-6.6f, 2.6f), new(-4.6f, 6));
        site.Lay(Stock.Bulbs, 4, new(-20, 3.6f), new(-24, 5.4f), new(-28, 3.6f));
        // This lamp and the next hang by the two strings of bulbs laid above, and belong with them
        // if those are moved.
        site.Lamp(-25, 2.2f, 3.4f, new(3, 2.2f, 1), 6.5f);
        site.Lamp(-4.6f, 2.2f, 3.4f, new(3, 2.2f, 1), 6);
        site.Put(Stock.MineProps[1], 5.6f, -11, 150);
        site.Put(Stock.SawHorse, -4.6f, -5.4f, 40);
        site.Put(Stock.DownedTools, -25.6f, 4.4f, 150);
        site.Paint(GroundCover.Mud, Region.Circle(-1, -3.4f, 2.2f).Ragged());
        site.NowAndThen("pick-stone", -24, 2, seconds: 3, far: 36);
        // The descent lies 5.3 from the middle of the back room, outside the 4 that LesserCave
        // keeps free but within the wall at 6.5. Whoever comes back up stands nearer the middle,
        // at (-22.4, -1.8). It looks like the mouths outside, but no chance is attached to it.
        site.Descend(SceneName.Cave2, new(-20.4f, -3.9f), new(1.2f), back: new(-22.4f, -1.8f)).Object.Shows(Hole);
        site.Put(ropesOnly, -19, -2.4f, 150);
        site.Glade("SurvivorCache", new(-24, -3), 1.5f);
    }

    /// <summary>Wages were paid out on Fridays, until a Friday on which nobody had brought the number.</summary>
    private static void PayOffice(Site site)
    {
        // The safe is 6.7 from the middle of the hall: beyond the 5.6 that is kept free, and short
        // of the wall at 8.
        site.Safe(-4.4f, 5, "Company pay safe", turn: 160);
        site.Put(payday, -6.2f, 3.2f, 140).WithRemarks("Verb/Read", "PayNotice", reach: 2.2f);
        site.Put(Stock.Stool, -3.2f, 4, 30);
        site.Decorate(Stock.Papers[0], new(-5.4f, 3.2f), 70);
    }

    protected override void Staff(SpawnPlan plan, SpawnPoint hall, SpawnPoint back)
    {
        plan.Grow(Gatherables.IronOre, 3, 4, back);
        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Walker, 1, 1, back);
        // One walker gets a small area on the track, from x -6.5 to -3.5, just before the passage
        // to the back room, where the other one is.
        plan.Staff(Breed.Walker, 1, 1, plan.Area(-5, 0, 1.5f));
        plan.Staff(Breed.Rat, 1, 3, hall);
        plan.Staff(Breed.Headcrab, 1, 2, hall);
    }
}
