/*
 * Builds trees, shrubs, ground plants and forest litter, each in a MeshKit that the method makes
 * and returns. Larger foliage comes from Trees.Skirt, Leader and Tuft, while smaller plants are
 * put together from the fronds, blades and tubes of the kit. Shrub and Thicket share one layout,
 * three clumps in a ring and a fourth on top, and differ in the leaf shape. Settings such as
 * Paint, Sway and Soften hold for what is added after them, so they are set anew before a piece
 * that needs other values.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What a northern wood is made of. These stand in thousands, so each has few faces.</summary>
public static class Woodland
{
    /// <summary>Broader and darker than a spruce.</summary>
    public static MeshKit Fir(int seed, float height, int skirts)
    {
        var kit = new MeshKit(seed + 400);
        kit.Paint(BarkDark, 0.1f).Lathe(5, (0, height * 0.04f), (height * 0.3f, height * 0.025f));
        var needles = Vector3.Lerp(Rgb(0x2E5A4A), Rgb(0x4A7442), kit.Dice(0, 1));
        for (int i = 0; i < skirts; i++)
        {
            // The value t runs from 0 to just under 1. At height 5.1 with 5 skirts, the lowest
            // stands at 0.66 and the highest, at t = 0.8, at 3.76. The count must be at least 1,
            // because the heights below divide by it.
            float t = i / (float)skirts, y = height * (0.13f + t * 0.76f);
            kit.Paint(needles * (0.86f + t * 0.42f), 0.08f).Sway(0.02f + t * 0.07f).Soften(0.25f, new(0, y, 0));
            // A skirt is 1.35 / skirts of the height, but the next begins only 0.76 / skirts
            // further up, so they overlap and hide the trunk. The two widest get 8 sides instead
            // of 6.
            Trees.Skirt(kit, new(0, y, 0), (0.55f + height * 0.17f) * (1 - t * 0.85f), height * 1.35f / skirts, i < 2 ? 8 : 6, 0.66f, 0.13f);
        }
        // This is the t of the last skirt, 0.8 for five. The Leader repeats the skirts' formulas
        // for height and radius with it, so a change to one must be made to the other, or the tip
        // no longer fits the crown.
        float top = 1 - 1f / skirts;
        Trees.Leader(kit, height * (0.13f + top * 0.76f), (0.55f + height * 0.17f) * (1 - top * 0.85f), height * 1.35f / skirts);
        return kit.Soften(0).Occlude(0.8f, 0.7f);
    }

    /// <summary>A dead tree, silver with age.</summary>
    public static MeshKit Snag(int seed)
    {
        var kit = new MeshKit(seed + 410);
        Vector3 top = new(kit.Dice(-0.3f, 0.3f), kit.Dice(2.8f, 3.6f), 0.1f);
        kit.Paint(Weathered, 0.12f).Lathe(6, (0, 0.36f), (0.35f, 0.2f)).Tube(default, top, 0.22f, 0.08f);
        kit.Around(5, i =>
        {
            // For i from 0 to 4, i * 3 % 5 gives 0, 3, 1, 4, 2, so the branches start at 1.2,
            // 2.28, 1.56, 2.64 and 1.92. Neighbours around the trunk are at least two steps apart,
            // and the highest still starts below the lowest possible top, 2.8.
            Vector3 from = Vector3.UnitY * (1.2f + i * 3 % 5 * 0.36f), elbow = from + new Vector3(0, 0.25f, kit.Dice(0.5f, 0.8f));
            kit.Tube(from, elbow, 0.07f, 0.045f, 4).Tube(elbow, elbow + new Vector3(0.1f, 0.5f, 0.2f), 0.045f, 0.01f, 3);
        });
        kit.Paint(Autumn).Blob(new(0.2f, 0.8f, 0), new(0.34f, 0.08f, 0.3f), 0, 0).Blob(new(0.1f, 1, -0.16f), new(0.26f, 0.07f, 0.26f), 0, 0);
        return kit.Tone(new(0.7f, 0.76f, 0.7f), new(1.1f));
    }

    /// <summary>Chest high and closed, as a thicket is, and round in the leaf.</summary>
    public static MeshKit Shrub(int seed, Vector3 leaf)
    {
        var kit = new MeshKit(seed + 425).Sway(0.03f);
        for (int i = 0; i < 4; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.1f + seed);
            float size = kit.Dice(0.62f, 0.8f);
            // The fourth tuft sits on the axis and covers the gap between the other three, which
            // stand 0.56 out, about a third of a turn apart.
            var at = i == 3 ? new Vector3(0, 0.78f, 0) : new(c * 0.56f, kit.Dice(0.3f, 0.46f), s * 0.56f);
            Trees.Tuft(kit, at, size, leaf * kit.Dice(0.92f, 1.16f), new(0, -0.2f, 0));
        }
        return kit.Tone(new(0.66f, 0.74f, 0.84f), new(1.1f, 1.08f, 1)).Occlude(0.6f, 0.5f);
    }

    /// <summary>Chest high and closed: there is plainly no way through.</summary>
    public static MeshKit Thicket(int seed, Vector3 leaf, Vector3? blossom = null)
    {
        var kit = new MeshKit(seed + 420).Sway(0.03f);
        for (int i = 0; i < 4; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.1f + seed);
            float size = kit.Dice(0.66f, 0.86f);
            var at = i == 3 ? new Vector3(0, 0.72f, 0) : new(c * 0.55f, kit.Dice(0.22f, 0.42f), s * 0.55f);
            // Paint and Soften are set again on each pass, because the upper skirt below leaves a
            // lighter paint behind.
            kit.Paint(leaf * kit.Dice(0.85f, 1.1f), 0.1f).Soften(0.4f, new(0, -0.2f, 0));
            Trees.Skirt(kit, at, size, size * 0.95f, 6, 0.8f, 0.16f);
            kit.Paint(leaf * 1.16f, 0.1f);
            // The upper skirt starts at 0.62 of size, inside the lower one, which is 0.95 high, so
            // no gap shows between them.
            Trees.Skirt(kit, at + new Vector3(0.05f, size * 0.62f, 0), size * 0.68f, size * 0.52f, 5, 0.78f, 0.1f);
            // Without a blossom colour the loop does not run at all, and takes no Dice either.
            for (int k = 0; blossom != null && k < 4; k++)
            {
                // On the upper leaves: they fall away from their top as steeply as they are high.
                float away = kit.Dice(0.15f, 0.6f);
                var (side, ahead) = MathF.SinCos(kit.Dice(0, MathF.Tau));
                // The further out a blossom is, the lower it sits, as on a cone. With size 0.8 and
                // away 0.5 it is 0.27 from the cone's axis and 0.8 * (0.62 + 0.26 - 0.05) = 0.66
                // above the foot; the 0.05 sinks it a little into the leaves.
                using (kit.At(at + new Vector3(0.05f + side * away * size * 0.68f, size * (0.62f + 0.52f * (1 - away) - 0.05f), ahead * away * size * 0.68f)))
                    kit.Paint(blossom.Value, 0.1f).Lathe(3, (0, 0.13f), (0.2f, 0));
            }
        }
        return kit.Tone(new(0.66f, 0.74f, 0.84f), new(1.1f, 1.08f, 1)).Occlude(0.6f, 0.5f);
    }

    public static MeshKit Bracken(int seed, Vector3 leaf)
    {
        var kit = new MeshKit(seed + 430).Sway(0.04f);
        // Higher and lower fronds take turns. The droop is less than either rise, so the tips end
        // at 0.45 and 0.25, clear of the ground.
        return kit.Around(6, i => kit.Paint(leaf * kit.Dice(0.8f, 1.15f), 0.08f)
            .Frond(new(0, 0.05f, 0), kit.Dice(0.55f, 0.85f), 0.28f, i % 2 == 0 ? 0.52f : 0.32f, 0.12f)).Tone(new(0.7f), new(1.12f));
    }

    /// <summary>A tuft, knee high.</summary>
    public static MeshKit Tussock(int seed, Vector3 root, Vector3 tip)
    {
        // White paint leaves the colour to Tone at the end, which runs from root to tip; a green
        // here would be multiplied into both.
        var kit = new MeshKit(seed + 440).Sway(0.05f).Soften(0.8f, new(0, -3, 0)).Paint(Vector3.One, 0.1f);
        kit.Around(11, _ =>
        {
            float away = kit.Dice(0.05f, 0.25f);
            // The tip is 0.24 further out than the foot, so the blades lean away from the middle.
            kit.Blade(new(-0.06f, 0, away), new(0.06f, 0, away), new(kit.Dice(-0.1f, 0.1f), kit.Dice(0.35f, 0.65f), away + 0.24f));
        });
        return kit.Tone(root, tip);
    }

    /// <summary>Leaves on the ground, and spikes of flowers above them.</summary>
    public static MeshKit Spikes(int seed, Vector3 petals, float height, int count)
    {
        var kit = new MeshKit(seed + 450).Sway(0.04f);
        return kit.Around(count, _ =>
        {
            // Each spike leans out a little, its top 1.4 times as far from the middle as its foot.
            // The petals below start halfway up and narrow to a point at the same top.
            Vector3 foot = new(0, 0, kit.Dice(0.08f, 0.32f)), top = foot * 1.4f + Vector3.UnitY * height * kit.Dice(0.7f, 1.1f);
            kit.Paint(LeafDark, 0.12f).Frond(default, 0.5f, 0.24f, 0.2f, 0.1f).Blade(foot - Vector3.UnitX * 0.03f, foot + Vector3.UnitX * 0.03f, top);
            kit.Paint(petals, 0.14f).Tube(Vector3.Lerp(foot, top, 0.5f), top, 0.075f, 0, 3);
        });
    }

    public static MeshKit Twigs(int seed)
    {
        var kit = new MeshKit(seed + 460);
        kit.Paint(BarkDark * 1.2f, 0.1f).Tube(new(-0.6f, 0.02f, 0), new(0.5f, 0.04f, 0.1f), 0.035f, 0.015f, 3)
            .Tube(new(-0.1f, 0.02f, 0.04f), new(0.3f, 0.05f, -0.3f), 0.022f, 0.01f, 3);
        return kit.Around(4, _ => kit.Paint(Vector3.Lerp(Autumn, Litter, kit.Dice(0.2f, 0.8f)))
            .Frond(new(0.2f, 0.02f, kit.Dice(0.2f, 0.6f)), 0.2f, 0.13f, 0.03f, 0.02f));
    }

    /// <summary>A tree that the wind threw, with the earth still in its roots.</summary>
    public static MeshKit RootPlate()
    {
        var kit = new MeshKit(470);
        kit.Paint(Bark, 0.12f).Tube(new(-1, 0.6f, 0), new(1.4f, 0.2f, 0), 0.33f, 0.22f, 7).Paint(Moss)
            .Blob(new(0, 0.68f, 0), new(1.1f, 0.2f, 0.4f), 0.2f, 0);
        // The earth is thin along X and 1.6 in the other two directions: a disc that stands across
        // the root end of the trunk.
        kit.Paint(Humus, 0.12f).Blob(new(-1.1f, 0.7f, 0), new(0.55f, 1.6f, 1.6f), 0.25f, 0);
        // The quarter turn about Z lays the axis that Around turns on along the trunk, so the
        // roots spread over the upright disc instead of lying flat.
        using (kit.At(new(-1.1f, 0.7f, 0), new(0, 0, 90)))
            kit.Around(9, _ => kit.Paint(Weathered, 0.1f).Tube(default, new(0, kit.Dice(0, 0.5f), kit.Dice(0.9f, 1.25f)), 0.11f, 0.015f, 4));
        return kit.Occlude(0.7f, 0.5f);
    }

    public static MeshKit Anthill() => new MeshKit(480).Rough(0.05f).Paint(Rgb(0x96683E), 0.12f)
        .Lathe(8, (0, 0.65f), (0.3f, 0.5f), (0.6f, 0.27f), (0.72f, 0.05f)).Occlude(0.6f, 0.4f);
}
