/*
 * Builds boulders, with moss or with lumps of ore, and scatters of pebbles. Both sink their blobs
 * a little into the ground, so that they do not seem to balance on it.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

public static class Rocks
{
    /// <summary>A boulder with broad planes, and moss where rain stays. With ore, it is worth mining.</summary>
    public static MeshKit Boulder(int seed, Vector3? ore = null)
    {
        var kit = new MeshKit(seed);
        var size = new Vector3(kit.Dice(1.3f, 1.7f), kit.Dice(1.1f, 1.5f), kit.Dice(1.1f, 1.4f));
        // The centre is at 0.28 of the height, so 0.22 of it is buried.
        kit.Paint(Stone, 0.07f).Blob(new(0, size.Y * 0.28f, 0), size, 0.24f);
        if (kit.Dice(0, 1) < 0.7f) kit.Blob(new(size.X * 0.48f, 0.16f, size.Z * 0.25f), size * 0.5f, 0.28f, 0);
        kit.Tone(new(0.86f, 0.88f, 0.96f), new(1.06f, 1.05f, 1.02f));
        // Only faces within about 37 degrees of straight up take moss.
        if (ore == null) kit.Stain(Moss, 0.75f, (_, normal) => normal.Y > 0.80f);
        for (int i = 0; ore != null && i < 9; i++)
        {
            var (s, c) = MathF.SinCos(i * 2.4f);
            // Up and flat make a point on a unit sphere. Scaled by 0.47 of the size, just under
            // half, it leaves each lump partly sunk in the stone.
            float up = 0.15f + i * 0.085f, flat = MathF.Sqrt(1 - up * up);
            using (kit.At(new Vector3(c * flat, up, s * flat) * size * 0.47f + new Vector3(0, size.Y * 0.28f, 0), new(i * 50, i * 70, 0)))
                kit.Paint(ore.Value, 0.15f).Blob(default, new(0.24f, 0.18f, 0.2f), 0.3f, 0);
        }
        return kit.Occlude(0.75f, 0.6f);
    }

    public static MeshKit Pebbles(int seed)
    {
        var kit = new MeshKit(seed);
        for (int i = 0; i < 5; i++)
        {
            float size = kit.Dice(0.10f, 0.30f);
            kit.Paint(Vector3.Lerp(Stone, StoneDark, kit.Dice(0, 0.6f)), 0.08f)
                .Blob(new(kit.Dice(-0.45f, 0.45f), size * 0.25f, kit.Dice(-0.45f, 0.45f)), new(size, size * 0.75f, size * 0.85f), 0.2f, 0);
        }
        return kit.Occlude(0.6f, 0.3f);
    }
}
