/*
 * Builds rocks, cave growths and bones, each on a kit of its own. Crag is the base for larger
 * forms: Tor and two of the lone rocks add scaled and tilted copies of it to an empty kit.
 * Crystals likewise goes on from the kit that Slab returns. The smaller clusters describe one
 * member in a lambda and let Around or Repeat place the copies.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Rock, above ground and below. All of it is plain stone; a place paints it in its own colour.</summary>
public static class Cliffs
{
    /// <summary>
    /// Crag's last bed always ends here, whatever the beds below it have drawn.
    /// </summary>
    public const float Height = 3;

    /// <summary>A piece of a cliff's face: beds of rock, each set back a little from the one below.</summary>
    public static MeshKit Crag(int seed, float width = 3, float taper = 0.08f)
    {
        var kit = new MeshKit(seed + 600).Rough(0.13f);
        // Starts below the ground, so that no gap shows under the foot.
        float y = -0.2f;
        for (int bed = 0; bed < 3; bed++)
        {
            // The first two beds end at 2.35 at most, which leaves the last one at least 0.7
            // thick. It needs more than 0.2, because the middle ring of the loft lies 0.2 under
            // the top. At the default width and taper the beds are 3, 2.76 and 2.52 wide before
            // jitter.
            float top = bed == 2 ? Height : y + kit.Dice(0.8f, 1.3f), wide = width * (1 - bed * taper) * kit.Dice(0.92f, 1.05f);
            // Each bed is turned and shifted by itself, so that corners do not line up.
            using (kit.At(new(kit.Dice(-0.15f, 0.15f), 0, kit.Dice(-0.15f, 0.15f)), new(0, kit.Dice(0, 90), 0)))
                kit.Paint(Stone * kit.Dice(0.92f, 1.1f), 0.06f).Loft(6,
                    new(y, wide * 0.92f, wide * 0.82f, 0.3f), new(top - 0.2f, wide, wide * 0.9f, 0.3f), new(top, wide * 0.82f, wide * 0.72f, 0.3f));
            // The next bed begins 0.05 inside this one, which closes the seam.
            y = top - 0.05f;
        }
        return kit.Tone(new(0.86f, 0.87f, 0.93f), new(1.08f, 1.06f, 1.02f)).Occlude(0.6f, 0.5f);
    }

    /// <summary>A stack of weathered rock that stands alone.</summary>
    public static MeshKit Tor(int seed) => new MeshKit().Add(Crag(seed + 5, 3.2f, 0.24f), default, new(0, 0, 4), 0.5f + seed * 0.08f);

    /// <summary>Other rocks of the same kind: a low bench, a stack that has split, and a boulder that has rolled there.</summary>
    public static MeshKit LoneRock(int seed) => seed switch
    {
        1 => new MeshKit().Add(Crag(11, 4.4f, 0.1f), default, new(0, 0, 5), 0.34f).Add(Crag(12, 2.4f, 0.2f), new(0.8f, 0, 0.35f), new(0, 40, -6), 0.27f),
        2 => new MeshKit().Add(Crag(13, 2.2f, 0.15f), new(-0.35f, 0, 0), new(0, 0, 9), 0.5f).Add(Crag(14, 2, 0.3f), new(0.5f, 0, 0.1f), new(0, 50, -12), 0.36f),
        _ => new MeshKit(630 + seed).Paint(Stone, 0.07f).Blob(new(0, 0.42f, 0), new(1.8f, 1.5f, 1.4f), 0.25f, 0)
            .Blob(new(-0.9f, 0.12f, 0.5f), new(0.7f, 0.5f, 0.6f), 0.25f, 0).Tone(new(0.86f, 0.87f, 0.93f), new(1.08f, 1.06f, 1.02f)).Occlude(0.6f, 0.5f),
    };

    public static MeshKit Slab(int seed)
    {
        var kit = new MeshKit(seed + 610);
        kit.Paint(Stone, 0.07f).Blob(new(0, 0.12f, 0), new(1.5f, kit.Dice(0.6f, 0.9f), 1.1f), 0.25f, 0);
        return kit.Blob(new(0.65f, 0.06f, 0.4f), new(0.7f, 0.45f, 0.6f), 0.25f, 0).Occlude(0.6f, 0.4f);
    }

    public static MeshKit Stalagmites(int seed, float height)
    {
        // Roughness grows with the height, so that small ones are not torn out of shape.
        var kit = new MeshKit(seed + 620).Rough(0.015f * height);
        return kit.Around(4, i =>
        {
            // The first is the full height and stands in the middle; the others reach 0.25 to 0.6
            // of it in a ring. The foot widens with height: 2 high gives a radius of 0.40.
            float tall = height * (i == 0 ? 1 : kit.Dice(0.25f, 0.6f)), foot = 0.08f + tall * 0.16f;
            using (kit.At(new(0, 0, i == 0 ? 0 : 0.25f + height * 0.1f)))
                kit.Paint(Stone * 1.1f, 0.07f).Lathe(5, (0, foot), (tall * 0.35f, foot * 0.55f), (tall, 0.02f));
        }).Tone(new(0.8f), new(1.2f, 1.16f, 1.08f));
    }

    public static MeshKit Crystals(int seed, Vector3 colour)
    {
        // The crystals go onto the slab's own kit, after its Occlude.
        var kit = Slab(seed);
        return kit.Around(6, i =>
        {
            float tall = kit.Dice(0.6f, 1.3f);
            // The first stands upright and the rest lean 18 to 45 degrees. Each is widest at 0.8
            // of its height, then closes to a point.
            using (kit.At(new(0, 0.1f, 0.1f), new(i == 0 ? 0 : kit.Dice(18, 45), 0, 0)))
                kit.Shine(colour * kit.Dice(0.6f, 0.85f), 0.45f).Lathe(5, (0, 0.1f), (tall * 0.8f, 0.15f), (tall, 0));
        });
    }

    /// <summary>Toadstools that give a little light of their own.</summary>
    public static MeshKit GlowCaps(int seed)
    {
        var kit = new MeshKit(seed + 630);
        return kit.Around(3, _ =>
        {
            // The cap is measured from the stem: 0.2 tall gives a cap 0.09 in radius that ends at
            // 0.26.
            float tall = kit.Dice(0.1f, 0.3f);
            using (kit.At(new(0, 0, kit.Dice(0.08f, 0.3f))))
                kit.Paint(Linen).Column(0, 0, 0, tall, 0.02f, 3).Shine(Rgb(0x58A8A0), 0.3f).Lathe(5, (tall, tall * 0.45f), (tall * 1.3f, 0));
        });
    }

    public static MeshKit Bones()
    {
        // Nothing here is drawn by Dice, and the kit's number is fixed.
        var kit = new MeshKit(640).Paint(Ivory * 0.9f);
        kit.Rod(new(-0.4f, 0.03f, 0), new(0.3f, 0.03f, 0), 0.025f).Blob(new(0.45f, 0.08f, 0.05f), new(0.28f, 0.16f, 0.17f), 0.1f, 0);
        // Four pairs of ribs, the two sides of unequal height so that they look disturbed.
        return kit.Repeat(4, 0.11f, (x, _) => kit.Rod(new(x, 0.03f, 0), new(x, 0.18f, 0.14f), 0.014f, 3)
            .Rod(new(x, 0.03f, 0), new(x, 0.15f, -0.16f), 0.014f, 3));
    }
}
