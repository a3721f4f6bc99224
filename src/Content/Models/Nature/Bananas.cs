/*
 * Builds two small plants as meshes, a fruiting banana plant and a sapling of stacked cones. Paint
 * and Sway hold for the shapes that follow them, so the order of calls matters: in Plant the trunk
 * comes before Sway is set, and the fruit after it is back at 0.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

public static class Bananas
{
    /// <summary>Long torn leaves around a soft trunk, and a bunch that hangs out on one side.</summary>
    public static MeshKit Plant(int seed)
    {
        var kit = new MeshKit(seed + 150);
        float height = kit.Dice(1.5f, 2.1f), lean = kit.Dice(-0.15f, 0.15f);
        var top = new Vector3(lean, height, 0);
        kit.Paint(LeafLight * 0.85f, 0.1f).Tube(default, top, 0.17f, 0.10f, 7);
        int leaves = 8;
        for (int i = 0; i < leaves; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / leaves + kit.Dice(-0.2f, 0.2f));
            float length = kit.Dice(1.3f, 1.75f), rise = i % 2 == 0 ? 0.75f : 0.45f;
            Vector3 way = new(c, 0, s), side = new Vector3(-s, 0, c) * 0.27f;
            // The midrib runs a, b, d, tip: up by rise, then 0.55 down, then 0.32 more. With a
            // rise of 0.75, d is still 0.20 above the trunk's top; with 0.45 it is 0.10 below.
            Vector3 a = top + way * 0.12f + new Vector3(0, 0.1f, 0), b = top + way * length * 0.45f + new Vector3(0, rise, 0),
                d = top + way * length + new Vector3(0, rise - 0.55f, 0), tip = d + way * 0.25f - new Vector3(0, 0.32f, 0);
            kit.Paint(Vector3.Lerp(Leaf, LeafLight, kit.Dice(0, 0.8f)), 0.06f).Sway(0.10f);
            foreach (int hand in (ReadOnlySpan<int>)[-1, 1])
            {
                var droop = side * hand - new Vector3(0, 0.10f, 0);
                Leafy(a, b, b + droop, a + droop * 0.3f, hand);
                Leafy(b, d, d + droop * 0.8f, b + droop, hand);
                // Passing tip twice closes the quad to a point.
                Leafy(d, tip, tip, d + droop * 0.8f, hand);
            }
        }
        kit.Sway(0);
        for (int i = 0; i < 9; i++)
        {
            // Steps of 2.4 radians, about 137 degrees, keep the fruits from lining up as they
            // descend.
            var (s, c) = MathF.SinCos(i * 2.4f);
            var at = top + new Vector3(0.3f + c * 0.09f, -0.15f - i * 0.045f, s * 0.09f + 0.1f);
            kit.Paint(i < 6 ? Mustard : LeafLight, 0.08f).Tube(at, at + new Vector3(c * 0.10f, 0.14f, s * 0.10f), 0.035f, 0.02f, 4);
        }
        return kit.Tone(new(0.8f, 0.86f, 0.92f), new(1.08f, 1.06f, 0.98f)).Occlude(0.5f, 0.4f);

        // Lays each quad in both windings, so that it has a face on either side. Mirroring by hand
        // reverses the winding, hence the swapped order: the first face of both halves points the
        // same way.
        void Leafy(Vector3 p, Vector3 q, Vector3 r, Vector3 t, int hand)
        {
            if (hand > 0) kit.Face(p, q, r, t).Face(t, r, q, p);
            else kit.Face(t, r, q, p).Face(p, q, r, t);
        }
    }

    /// <summary>A young pine, as straight as the row that it stands in.</summary>
    public static MeshKit Sapling(int seed)
    {
        var kit = new MeshKit(seed + 160);
        kit.Paint(Bark).Tube(default, new(0, 0.5f, 0), 0.05f, 0.03f, 5).Sway(0.04f);
        // Each cone starts below the tip of the last: the second at 0.60, the first ending at
        // 0.78.
        for (int i = 0; i < 3; i++)
            kit.Paint(Vector3.Lerp(Pine, PineLight, 0.3f + i * 0.3f), 0.08f)
                .Lathe(7, (0.28f + i * 0.32f, 0.40f - i * 0.09f), (0.78f + i * 0.34f, 0.02f));
        return kit.Occlude(0.6f, 0.4f);
    }
}
