/*
 * Gives the plateau its ground colours, its plants and the smoke of the cook's fire. The grasses,
 * broom and thorns are meshes built to lean towards +Z, and a turn of East points that lean down
 * the wind. All the plants but the great tuft are gathered in heath, which Build hands to Forest
 * and Dress after it has set up the Site with soil.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Silver heath, and all of it leans east.</summary>
internal sealed partial class Tollside
{
    /// <summary>
    /// Whatever is not named here keeps its value from Country.
    /// </summary>
    private static readonly TerrainPalette soil = TerrainPalette.Country with
    {
        Grass = Rgb(0x728C60), GrassLush = Rgb(0x5A805C), GrassDry = Rgb(0x9C9C60), Litter = Rgb(0x6C624E), Earth = Rgb(0x75604A),
        Trodden = Rgb(0x8C7E66), Rock = Rgb(0x6E7682), Moss = Rgb(0x4C6C58), Paving = Rgb(0x646C78), PavingStyle = PavingStyle.Asphalt,
    };

    /// <summary>Long grass that has never known another wind.</summary>
    private static readonly Model[] combed = Stock.Variants(3, i => new(() => Swept(i, 12, 1.45f, blade: 0.68f)));

    /// <summary>
    /// Five times the blades of a combed clump on about the same ground, each twice as long, and
    /// its own two greens replace the defaults in Swept.
    /// </summary>
    private static readonly Model greatTuft = new(() => Swept(7, 60, 1.4f, blade: 1.4f, Rgb(0x34481F), Rgb(0x5C7434)));

    private static readonly Model[] cottonGrass = Stock.Variants(2, i => new(() =>
    {
        var kit = new MeshKit(2320 + i).Sway(0.06f);
        for (int stalk = 0; stalk < 6; stalk++)
        {
            // A stalk leans 0.3 along +Z, and its white head carries on from the tip for another
            // 0.24.
            Vector3 foot = new(kit.Dice(-0.4f, 0.4f), 0, kit.Dice(-0.4f, 0.2f)), top = foot + new Vector3(0, kit.Dice(0.4f, 0.7f), 0.3f);
            kit.Paint(Rgb(0x748070)).Blade(foot - Vector3.UnitX * 0.03f, foot + Vector3.UnitX * 0.03f, top)
                .Paint(white).Tube(top, top + new Vector3(0, 0.02f, 0.24f), 0.08f, 0.02f, 4);
        }
        return kit;
    }));

    /// <summary>
    /// Furze and broom share this yellow, so a change shows in both.
    /// </summary>
    private static readonly Vector3 gorse = Rgb(0xE4BC42);

    /// <summary>
    /// The planting below asks for furze[0] and furze[1] by index, so there must be at least two.
    /// </summary>
    private static readonly Model[] furze = Stock.Variants(2, i =>
        Stock.Low(() => Woodland.Thicket(i + 11, i == 1 ? Rgb(0x527850) : Rgb(0x688A50), i == 2 ? gorse : null), 1.5f, 1, 1.5f));

    /// <summary>Round, grey as sage, or brown from last winter.</summary>
    private static readonly Model[] sage = Stock.Variants(2, i =>
        Stock.Low(() => Woodland.Shrub(i + 11, i == 1 ? Rgb(0x84987C) : Rgb(0x8C8458)), 1.5f, 1, 1.5f));

    /// <summary>Green rods as high as a chest, which the wind has laid over, with flowers along them.</summary>
    private static readonly Model[] broom = Stock.Variants(2, i => Stock.Low(() =>
    {
        var kit = new MeshKit(2340 + i).Sway(0.06f);
        for (int rod = 0; rod < 26; rod++)
        {
            Vector3 foot = new(kit.Dice(-0.62f, 0.62f), 0, kit.Dice(-0.7f, 0.35f)), half = new(0.13f, 0, 0);
            var top = foot + new Vector3(kit.Dice(-0.2f, 0.2f), kit.Dice(0.8f, 1.25f), kit.Dice(0.25f, 0.6f));
            kit.Paint(Rgb(0x58804C) * kit.Dice(0.8f, 1.2f), 0.08f).Soften(0.5f, new(0, -0.6f, 0)).Blade(foot - half, foot + half, top);
            // Every third rod flowers, which makes 9 of the 26, from 62 to 95 per cent of the way
            // up its length.
            if (rod % 3 == 0) kit.Paint(i == 1 ? gorse : white, 0.1f).Tube(Vector3.Lerp(foot, top, 0.62f), Vector3.Lerp(foot, top, 0.95f), 0.09f, 0.02f, 3);
        }
        return kit.Soften(0).Tone(new(0.62f, 0.7f, 0.8f), new(1.12f, 1.08f, 1));
    }, 1.5f, 1, 1.5f));

    /// <summary>Thorn trees, which have grown a metre up and two metres along.</summary>
    private static readonly Model[] thorns = Stock.Variants(2, i => Stock.Tall(() =>
    {
        var kit = new MeshKit(2330 + i);
        // The tree bends at the knee: 1.1 up and 0.3 along, then on to 1.6 along at the top.
        Vector3 knee = new(0, 1.1f, 0.3f), top = new(0.1f, 1.7f + i * 0.2f, 1.6f);
        kit.Paint(Rgb(0x5C5C60), 0.1f).Tube(default, knee, 0.2f, 0.14f, 5).Tube(knee, top, 0.14f, 0.06f, 5)
            .Tube(knee, new(0.5f, 1.8f, 1), 0.08f, 0.03f, 4);
        // The last crown sits on the end of the side branch above, so the two points must move
        // together.
        foreach (var (at, size) in new[] { (top, 1), (top + new Vector3(0.2f, 0.1f, 0.8f), 0.7f), (new(0.5f, 1.8f, 1), 0.6f) })
            kit.Sway(0.07f).Paint(Rgb(0x5C7C64), 0.1f).Soften(0.3f, at).Blob(at, new Vector3(1.1f, 0.6f, 1.7f) * size, 0.2f);
        return kit.Soften(0).Tone(new(0.7f), new(1.15f));
    }, 0.45f, 2, 0.45f, shade: 1.2f));

    /// <summary>
    /// Static fields are set in the order they are written, and the spreads read their arrays at
    /// once, so this must stay below the plants.
    /// </summary>
    private static readonly Flora heath = new()
    {
        Combed = East, Trees = [.. combed, .. combed, .. Stock.Slabs, furze[0], thorns[0]], Hedge = [.. furze, .. sage, .. broom, .. Stock.Slabs],
        High = [.. thorns, Stock.Tors[1]],
        Middle = [.. Stock.Slabs, furze[0], furze[1]], Low = [combed, Stock.Heather, cottonGrass, combed], Litter = Stock.Pebbles,
        Patches = [GroundCover.Moss],
    };

    /// <summary>
    /// Rise is zero because CooksFire supplies the push, which carries the smoke up and east.
    /// </summary>
    private static readonly ParticleStyle threadOfSmoke = ParticleStyle.Smoke with { From = Weathered, To = white, SizeTo = 0.32f, Life = 4.5f, Rise = 0 };

    /// <summary>Blades that rise around the origin and all lie down towards +Z.</summary>
    /// <param name="size">Of the ground that they grow on.</param>
    /// <param name="blade">Of each of them.</param>
    private static MeshKit Swept(int seed, int blades, float size, float blade, Vector3? root = null, Vector3? tip = null)
    {
        var kit = new MeshKit(2310 + seed).Sway(0.09f).Soften(0.7f, new(0, -3, 0)).Paint(Vector3.One, 0.1f);
        for (int i = 0; i < blades; i++)
        {
            // Feet reach further back than forward, to make room for the lean. With size 1.45 and
            // blade 0.68 they stand from about -1.02 to 0.58 in Z, and the furthest tip comes to
            // 1.26.
            Vector3 foot = new Vector3(kit.Dice(-0.6f, 0.6f), 0, kit.Dice(-0.7f, 0.4f)) * size, half = new(0.055f * blade, 0, 0);
            kit.Blade(foot - half, foot + half, foot + new Vector3(kit.Dice(-0.1f, 0.1f), kit.Dice(0.22f, 0.42f), kit.Dice(0.5f, 1)) * blade);
        }
        // The blades are painted plain white, so their green comes from these two tones.
        return kit.Tone(root ?? Rgb(0x4C6C54), tip ?? Rgb(0x86986C));
    }
}
