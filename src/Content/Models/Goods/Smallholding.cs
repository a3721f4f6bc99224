/*
 * Builds three yard props, a dovecote, a beehive and a drying net, each in a fresh MeshKit with a
 * fixed number. They share no state, and within each one the fixed parts come first and the
 * repeated ones are placed by loops.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>What a postmaster keeps when there is little post: pigeons, bees and a net.</summary>
public static class Smallholding
{
    /// <summary>The air mail.</summary>
    public static MeshKit Dovecote()
    {
        var kit = new MeshKit(41);
        kit.Paint(Weathered).Box(new(0, 0.8f, 0), new(0.16f, 1.6f, 0.16f)).Paint(PlankDark).Lathe(6, (1.3f, 0.1f), (1.58f, 0.78f), (1.64f, 0.78f));
        kit.Paint(Plaster).Box(new(0, 2.02f, 0), new(0.86f, 0.76f, 0.86f), 0.03f).Paint(Red).Lathe(8, (2.38f, 0.8f), (3, 0.03f));
        for (int side = 0; side < 4; side++)
            using (kit.At(default, new(0, side * 90, 0)))
            {
                // The entrances lie 0.006 in front of the plaster, whose face is at 0.43.
                kit.Paint(BarkDark).Mark(new(-0.19f, 1.86f, 0.436f), 0.2f, 0.28f).Mark(new(0.19f, 1.86f, 0.436f), 0.2f, 0.28f);
                // The fourth side has no bird. Of the other three, side 1 has the pale one.
                if (side == 3) continue;
                kit.Paint(side == 1 ? Linen : Slate * 1.3f).Blob(new(0.1f, 1.73f, 0.6f), new(0.3f, 0.17f, 0.16f), 0, 0)
                    .Blob(new(0.22f, 1.85f, 0.6f), new(0.11f), 0, 0);
            }
        return kit.Occlude(0.6f, 0.4f);
    }

    public static MeshKit Beehive()
    {
        var kit = new MeshKit(42);
        kit.Paint(PlankDark).Box(new(0, 0.14f, 0), new(0.16f, 0.28f, 0.6f)).Paint(Plank).Box(new(0, 0.31f, 0.04f), new(0.76f, 0.06f, 0.84f), 0.02f);
        for (int i = 0; i < 5; i++)
        {
            // The dome narrows from 0.35 to about 0.157 at i = 4. A sixth ring would put 1 - 25 *
            // 0.05 under the root, which is negative and gives NaN, so change the factor along
            // with the count. Rings are 0.13 high at steps of 0.12 and overlap slightly.
            float y = 0.34f + i * 0.12f, radius = 0.35f * MathF.Sqrt(1 - i * i * 0.05f);
            kit.Paint(Heartwood * (1 + i % 2 * 0.1f)).Lathe(9, (y, radius * 0.93f), (y + 0.06f, radius), (y + 0.13f, radius * 0.82f));
        }
        return kit.Paint(BarkDark).Box(new(0, 0.4f, 0.32f), new(0.14f, 0.1f, 0.08f)).Occlude(0.6f, 0.3f);
    }

    /// <summary>Hung up to dry, with its floats.</summary>
    public static MeshKit Net()
    {
        var kit = new MeshKit(43);
        kit.Both(() => kit.Paint(Weathered).Tube(new(1.4f, -0.3f, 0), new(1.35f, 1.7f, 0), 0.06f, 0.05f, 5));
        // Sway follows the poles and the bar, so it is set when the net begins.
        kit.Tube(new(-1.55f, 1.6f, 0), new(1.55f, 1.6f, 0), 0.04f, 0.04f, 5).Sway(0.05f);
        for (int i = 0; i < 8; i++)
        {
            // Two cords cross between x and x + 0.3, so eight steps cover -1.2 to 1.2. The sine
            // lets the hem hang unevenly.
            float x = -1.2f + i * 0.3f, hem = 0.45f + 0.12f * MathF.Sin(i * 1.3f);
            kit.Paint(Teal * 0.8f).Tube(new(x, 1.6f, 0), new(x + 0.3f, hem, 0.1f), 0.02f, 0.02f, 3)
                .Tube(new(x + 0.3f, 1.6f, 0), new(x, hem, 0.1f), 0.02f, 0.02f, 3);
            if (i % 2 == 0) kit.Paint(Orange).Blob(new(x + 0.3f, hem, 0.1f), new(0.15f), 0, 0);
        }
        // Four cords, at 0.6, 0.84, 1.08 and 1.32. The limit is well clear of the next value,
        // 1.56, so rounding can't change the count.
        for (float y = 0.6f; y < 1.5f; y += 0.24f) kit.Paint(Teal * 0.8f).Tube(new(-1.2f, y, 0.05f), new(1.2f, y, 0.05f), 0.014f, 0.014f, 3);
        return kit;
    }
}
