/*
 * Holds the lab's own models and colours, the still's breathing and the smaller furnishings. Build
 * gives rock and flora to the site, Works places the still and the kettles and calls Snore on the
 * still, and Furnish sets out the rest at the end. The models are static fields built by
 * delegates, each starting a MeshKit with its own number, and the vapour style is shared by the
 * still, the kettles and the breath.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Three years of attempts, on shelves along the rock and in stains on the floor.</summary>
internal sealed partial class AlchemistsLab
{
    private static readonly TerrainPalette rock = TerrainPalette.Bedrock(Rgb(0x6C5C50), Rgb(0x84705C)) with
        { Paving = Rgb(0x806858), Moss = Rgb(0x446C3C), PavingStyle = PavingStyle.Cobbles };

    /// <summary>
    /// Walls with seed 0 or 1 stay bare; those with a higher seed carry a shelf.
    /// </summary>
    private static readonly Flora flora = new() { Walls = CaveWalls.Of((kit, seed) => CaveWalls.Shelved(kit, Rgb(0x7C6454), hasShelf: seed > 1)) };

    private static readonly Model still = Stock.Tall(() =>
    {
        // The pairs given to Lathe are height and radius: the copper body is widest, 1.2, at a
        // height of 1.1 and narrows to 0.18 at 2.9, where Works lets the vapour out.
        var kit = new MeshKit(2030).Paint(Brick * 0.8f, 0.08f).Lathe(10, (0, 1.15f), (0.6f, 1.1f)).Shine(Slime).Mark(new(0, 0.3f, 1.12f), 0.6f, 0.34f)
            .Paint(Copper, 0.04f).Lathe(12, (0.6f, 0.85f), (1.1f, 1.2f), (1.7f, 1.05f), (2.1f, 0.4f), (2.5f, 0.55f), (2.9f, 0.18f))
            .Rod(new(0, 2.85f, 0), new(-1.9f, 2.3f, 0), 0.09f, 6).Paint(Brass).Lathe(12, (1.08f, 1.22f), (1.2f, 1.22f));
        // Forty short rods join neighbouring points into the cooling coil. At eight points a turn
        // that makes five turns, sinking from 2.3 to 0.7.
        for (int i = 0; i < 40; i++) kit.Paint(Copper * 1.1f).Rod(Coil(i), Coil(i + 1), 0.07f);
        return kit.Shine(Slime, 0.6f).Blob(new(-1.9f, 0.3f, 0.4f), new(0.6f), 0);

        // A point of the spiral around the upright line at x = -1.9, where the pipe from the still
        // ends. The angle of 0.785 is about an eighth of a turn, and each step sinks by 0.04.
        static Vector3 Coil(int i) => new(-1.9f + 0.42f * MathF.Sin(i * 0.785f), 2.3f - i * 0.04f, 0.42f * MathF.Cos(i * 0.785f));
    }, 2.3f, 2.4f, 2.3f);

    private static readonly Model kettle = Stock.Low(() => new MeshKit(2031).Paint(Iron).Legs(0.3f, 0.3f, 0.4f)
        .Paint(Copper).Lathe(9, (0.3f, 0.3f), (0.6f, 0.52f), (0.95f, 0.44f)).Shine(Slime, 0.8f).Column(0, 0.95f, 0, 0.01f, 0.38f, 9), 1, 1, 1);

    private static readonly ParticleStyle vapour = ParticleStyle.Poison with { SizeFrom = 0.05f, SizeTo = 0.18f, Glows = true };

    private static readonly Model herbRack = Stock.Low(() =>
    {
        var kit = new MeshKit(2032).Paint(PlankDark).Column(-1.3f, 0, 0, 2, 0.05f, 4).Column(1.3f, 0, 0, 2, 0.05f, 4);
        Vector3[] herbs = [Leaf, Olive, Rgb(0x9878B0), LeafDark, Khaki];
        // Two rails carry six bunches each. Cutting the draw of up to 4.99 down to a whole number
        // gives an index from 0 to 4; the limit has to stay below the number of herbs, and a sixth
        // herb would need a higher one to be picked.
        foreach (float y in (float[])[1.9f, 1.15f])
            kit.Paint(PlankDark).Rod(new(-1.4f, y, 0), new(1.4f, y, 0), 0.035f).Repeat(6, 0.4f, (x, _) =>
                kit.Paint(herbs[(int)kit.Dice(0, 4.99f)], 0.12f).Tube(new(x, y, 0.03f), new(x, y - kit.Dice(0.4f, 0.6f), 0.05f), 0.03f, 0.16f, 5));
        return kit;
    }, 2.6f, 1.8f, 0.3f);

    /// <summary>Three great flasks in baskets.</summary>
    private static readonly Model[] carboys = Stock.Variants(2, seed => Stock.Low(() =>
    {
        var kit = new MeshKit(2033 + seed);
        Vector3[] brews = [Slime, Violet, Titanium, Ember];
        return kit.Around(3, i =>
        {
            // The flasks shrink from one to the next, with scales of 1.15, 0.93 and 0.71. The
            // remainder keeps the colour within the four brews: seed 0 takes 0, 1 and 2, seed 1
            // takes 2, 3 and 0.
            using (kit.At(new(0, 0, 0.45f), default, 1.15f - i * 0.22f))
                kit.Paint(Sacking).Lathe(8, (0, 0.3f), (0.36f, 0.4f)).Shine(brews[(i + seed * 2) % 4] * 0.7f, 0.3f)
                    .Lathe(8, (0.36f, 0.37f), (0.6f, 0.32f), (0.78f, 0.08f), (0.98f, 0.07f)).Paint(Heartwood).Column(0, 0.98f, 0, 0.09f, 0.06f, 4);
        }).Stand();
    }, 1.3f, 1, 1.3f));

    private static readonly Model tally = Lettering.Board("TRY 811/SORRY", Rgb(0x2C4038), Paper, letters: 0.3f),
        wipeFeet = Lettering.Stencil("MIND/THE/BANG", 0.36f, Paper),
        pipe = new(() => new MeshKit(2036).Paint(Copper * 1.15f).Rod(new(-1.05f, 0.09f, 0), new(1.05f, 0.09f, 0), 0.08f, 5)
            .Paint(Brass).Rod(new(0.85f, 0.09f, 0), new(1.05f, 0.09f, 0), 0.12f, 5));

    /// <summary>Every seven seconds the still breathes out, and its fire flares.</summary>
    private static void Snore(SceneObject apparatus)
    {
        // The object starts switched off and sits low in front of the still, where its light
        // belongs to the fire. The vapour's offset cancels that: (0, 1, 1.8) plus (0, 1.9, -1.8)
        // is (0, 2.9, 0), the top of the still.
        var breath = new SceneObject("Breath", apparatus) { LocalPosition = new(0, 1, 1.8f) }.Off();
        breath.Add<PointLight>(flare => { flare.Light = new(1.2f, 4.4f, 1.2f); flare.Reach = 6; flare.Flicker = 0.3f; });
        breath.Emits(vapour, 9, new(0, 1.9f, -1.8f), always: true, push: Vector3.UnitY);
        var timer = apparatus.Add<EffectTime>(effect => effect.disableGo = breath);
        // The timer is started for 1.4 seconds, less than the seven between two calls, so one
        // breath is over before the next begins.
        apparatus.Add<Repeater>(repeat => repeat.Act = () => timer.StartTimer(1.4f));
    }

    /// <summary>
    /// Act has to be set before Started runs, as Snore does while adding the component. Started
    /// hands over the delegate held at that moment, so a later change of Act has no effect.
    /// </summary>
    private sealed class Repeater : Component
    {
        public Action Act = null!;

        protected override void Started() => Every(7, Act);
    }

    private static void Furnish(Site site)
    {
        site.Lay(pipe, 2, new(-3, 6.4f), new(-5.6f, 4.4f), new(-5.2f, -2.6f));
        site.Put(carboys[0], -4.8f, 7.4f);
        site.Put(carboys[1], -2, -4.4f, 70);
        site.Put(carboys[1], 6, 7, 200, 0.8f);
        site.Put(tally, 1, 8.8f, 170);
        site.Put(Stock.LabBench, -3, 0.6f, 100);
        site.Put(Stock.Stool, -1.9f, 0.2f);
        site.Put(Stock.Books[1], 6.2f, -0.2f);
        site.Mark(wipeFeet, 2, -4.6f);
        // The turn is derived from x, so the two marks lie differently: 42 for the first and -308
        // for the second.
        foreach (var (x, z, size) in new[] { (0.6f, 0.8f, 2.2f), (-4.4f, 3, 1.2f) }) site.Mark(Stock.Scorch, x, z, x * 70, size);
        site.Mark(Stock.Spill, -3.6f, -2, 40);
        site.Mark(Stock.Papers[0], 2, 6.6f);

        site.Put(herbRack, -10.6f, 2.4f, 170);
        // Twelve plants stand on an arc about the garden's centre, at 4.7 within its radius of
        // 5.5. Foxglove, fern and plain plant take turns; i % 2 alternates the two variants, as
        // foxgloves fall on 0, 3, 6 and 9.
        foreach (var (i, (x, z, _)) in Arrangements.Arc(new(-11, -2), 4.7f, 160, 330, 12).Index())
            site.Decorate((i % 3) switch { 0 => Stock.Foxgloves[i % 2], 1 => Stock.Ferns[i % 2], _ => Stock.Plant }, new(x, z), i * 50);
        site.Decorate(Stock.Pails[0], new(-10.4f, -5), 0);
        site.Decorate(Stock.Flowers[2], new(-10, -3.4f), 0);

        site.Put(Stock.Stove, 13, 7.6f, 220);
        site.Put(Stock.Books[0], 7.8f, 7.6f);
        site.Put(Stock.Books[1], 12.6f, 2.4f, 60);
        site.Put(Stock.Plant, 9.6f, 9);
    }
}
