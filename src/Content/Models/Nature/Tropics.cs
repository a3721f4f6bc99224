/*
 * Builds warm-climate plants, shells, driftwood and a leafy rock as meshes. A method makes a
 * MeshKit from its own seed offset, or hands one to Leaves, adds shapes to it and returns the same
 * kit. Paint, Sway and Soften are settings that hold for the shapes added after them, so the order
 * of the chained calls matters. Rosette and LeafyRock share their foliage through Leaves; Tone and
 * Occlude come after the shapes.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What grows in the wet valleys and along the warm shores.</summary>
public static class Tropics
{
    /// <summary>A crown of fronds on a bent stem: a palm, or a tree fern.</summary>
    public static MeshKit Palm(int seed, float height, Vector3 leaf, Vector3 bark)
    {
        var kit = new MeshKit(seed + 500);
        Vector3 bend = new(height * 0.13f, height * 0.5f, 0), top = new(height * kit.Dice(0.12f, 0.24f), height, 0);
        // The two tubes meet at bend with the same radius, 0.13, so the trunk has no step. Sway
        // follows them, so it is set for the crown and not for the trunk.
        kit.Paint(bark, 0.12f).Tube(default, bend, 0.2f, 0.13f, 5).Tube(bend, top, 0.13f, 0.1f, 5).Sway(0.1f);
        // Around turns within this frame, so the fronds fan out from the top of the trunk. With a
        // droop of 0.55, even fronds end 0.1 above the top and odd ones 0.35 below it, which gives
        // two layers.
        using (kit.At(top))
            kit.Around(12, i => kit.Paint(leaf * (i % 2 == 0 ? 1.12f : 0.85f), 0.08f)
                .Frond(default, (0.9f + height * 0.25f) * kit.Dice(0.85f, 1.1f), 0.55f, i % 2 == 0 ? 0.65f : 0.2f, 0.55f));
        return kit;
    }

    /// <summary>Buttress roots, flat crowns and hanging vines.</summary>
    public static MeshKit Giant(int seed)
    {
        var kit = new MeshKit(seed + 510);
        kit.Paint(Rgb(0x7E7460), 0.1f).Lathe(6, (0, 0.38f), (1.2f, 0.25f), (4.4f, 0.17f));
        kit.Around(4, _ => kit.Tube(new(0, 0, 0.9f), new(0, 1.2f, 0.1f), 0.13f, 0.16f, 3));
        kit.Around(3, i =>
        {
            Vector3 at = new(0, 3.4f + i * 0.7f, 1.1f - i * 0.4f);
            // Sway goes back to 0 for the branch because the pass before left it at 0.07; the vine
            // and the leaves then get it again.
            kit.Sway(0).Paint(Rgb(0x7E7460)).Tube(new(0, 2.4f, 0), at, 0.12f, 0.07f, 4).Sway(0.07f);
            kit.Paint(LeafDark).Rod(at + Vector3.UnitZ * 0.7f, at + new Vector3(0.1f, -2.2f, 0.7f), 0.03f, 3);
            var leaf = Vector3.Lerp(Rgb(0x2F7048), Rgb(0x5E9A44), kit.Dice(0, 1));
            using (kit.At(at))
            {
                // At(at) has moved the origin to the branch's end, so the point 2.5 up the trunk
                // must be given relative to it: (0, -0.9, -1.1) for the first branch.
                var crown = new Vector3(0, 2.5f, 0) - at;
                kit.Around(3, _ => Trees.Tuft(kit, new(0, kit.Dice(-0.15f, 0.1f), 0.62f), kit.Dice(0.72f, 0.9f), leaf * kit.Dice(0.92f, 1.06f), crown));
                Trees.Tuft(kit, Vector3.UnitY * 0.4f, 0.85f, leaf * 1.05f, crown);
            }
        });
        return kit.Tone(new(0.75f, 0.84f, 0.86f), new(1.1f)).Occlude(0.7f, 0.7f);
    }

    /// <summary>One walks through it.</summary>
    public static MeshKit Rosette(int seed, float size, Vector3 leaf, Vector3? heart = null)
    {
        var kit = Leaves(new(seed + 520), size, leaf, heart is null ? 0.55f : 0.25f);
        // The negative droop lets the tips go on rising past the bend: at size 0.55 they end at
        // 0.22 + 0.22 + 0.1 = 0.54.
        if (heart is { } colour) kit.Around(4, _ => kit.Paint(colour).Frond(new(0, size * 0.4f, 0), size * 0.4f, size * 0.22f, size * 0.4f, -0.1f));
        return kit.Tone(new(0.6f, 0.7f, 0.75f), new(1.12f));
    }

    /// <summary>The same leaves on a mossy rock as high as the hip, which is plainly in the way.</summary>
    public static MeshKit LeafyRock(int seed, Vector3 leaf)
    {
        var kit = new MeshKit(seed + 525);
        // The test on the normal keeps the green to faces that look well upwards, so the flanks
        // stay stone.
        kit.Paint(Stone * 0.8f, 0.1f).Blob(new(0, 0.3f, 0), new(1.5f, 1.25f, 1.4f), 0.22f).Stain(Rgb(0x5C7A3C), 0.8f, (_, normal) => normal.Y > 0.6f);
        using (kit.At(new(0, 0.7f, -0.1f))) Leaves(kit, 1, leaf, 0.5f);
        return kit.Tone(new(0.66f, 0.74f, 0.78f), new(1.12f)).Occlude(0.6f, 0.4f);
    }

    public static MeshKit Shells(int seed)
    {
        var kit = new MeshKit(seed + 530);
        kit.Around(3, i => kit.Paint(i == 0 ? Pink * 1.1f : Ivory)
            .Tube(new(0, 0.03f, 0.2f + i * 0.15f), new(0.16f, 0.02f, 0.25f + i * 0.15f), 0.07f, 0, 5));
        // Only seed 1 gets the five flat orange arms, so one variant in a set numbered from 1 has
        // them.
        return seed == 1 ? kit.Around(5, _ => kit.Paint(Orange).Frond(new(0, 0.04f, 0), 0.17f, 0.07f, 0, 0.02f)) : kit;
    }

    public static MeshKit Seaweed(int seed)
    {
        var kit = new MeshKit(seed + 540);
        // The roots lie 0.2 behind the axis, so the strips cross the middle instead of leaving a
        // hole there.
        return kit.Around(7, _ => kit.Paint(Vector3.Lerp(Olive, Bark, kit.Dice(0, 1)))
            .Frond(new(kit.Dice(-0.3f, 0.3f), 0.03f, -0.2f), kit.Dice(0.5f, 0.9f), 0.24f, 0.02f, 0.01f));
    }

    public static MeshKit BleachedLog() => new MeshKit(550).Rough(0.03f).Paint(Birch * 0.88f, 0.08f)
        .Tube(new(-1.2f, 0.18f, 0), new(0.3f, 0.16f, 0.1f), 0.24f, 0.16f).Tube(new(0.3f, 0.16f, 0.1f), new(1.3f, 0.35f, -0.2f), 0.16f, 0.06f)
        .Tube(new(-1, 0.2f, 0), new(-1.5f, 0.8f, 0.3f), 0.1f, 0.02f, 4).Occlude(0.6f, 0.4f);

    /// <summary>They lie calm and dark under whoever stands in them: all their faces take the light as a low mound would.</summary>
    private static MeshKit Leaves(MeshKit kit, float size, Vector3 leaf, float width)
    {
        // The rise steps through 0.4, 0.65 and 0.9 of size, which makes three tiers of three
        // leaves, each tier spread 120 degrees apart. Soften is set back to 0 below, so that
        // shapes a caller adds later are not affected; Sway stays on.
        kit.Sway(0.05f * size).Soften(0.75f, new(0, -size, 0)).Around(9, i => kit.Paint(leaf * kit.Dice(0.76f, 0.96f), 0.04f)
            .Frond(default, size * kit.Dice(0.8f, 1.1f), size * width, size * (0.4f + i % 3 * 0.25f), size * 0.2f));
        return kit.Soften(0);
    }
}
