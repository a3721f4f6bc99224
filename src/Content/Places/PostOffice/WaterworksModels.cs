/*
 * Shapes for the pier, the mill's saw bench and the fishing spider, each made by a function that
 * returns a mesh kit and is wrapped in a static model. Coordinates count from the object the model
 * is hung on, so the pier's pieces carry their own distance along X and need no further placing.
 * Some numbers have to agree with where Waterworks puts the parts, above all BoomTip, which both
 * the boom's mesh and the net's position use.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>What the pier gains with each stage runs along X from its start.</summary>
internal static class WaterworksModels
{
    /// <summary>
    /// Static fields are set from top to bottom, so standing first it has its value whenever the
    /// Boom function runs.
    /// </summary>
    public static readonly Vector3 BoomTip = new(0, 1.5f, 2.8f);

    /// <summary>
    /// Waterworks picks these by stage index, so their order is the order of repair, and there must
    /// be one for each stage.
    /// </summary>
    public static readonly Model[] PierStages = [new(Railing), new(Crane, tall: true), new(Shelter, tall: true)];

    public static readonly Model PierWreckage = new(Wreckage, loose: true), Timber = new(Planks, loose: true), SawBench = new(Saw, loose: true),
        SpiderPost = new(Post, loose: true), SpiderBoom = new(Boom, loose: true), SpiderNet = new(Net, loose: true);

    private static MeshKit Wreckage()
    {
        var kit = new MeshKit(31);
        for (int i = 0; i < 9; i++)
        {
            // Gives -1 for even and 1 for odd i, so the broken boards change sides, with the moss
            // on the side opposite each.
            float side = i % 2 * 2 - 1;
            using (kit.At(new(3 + i * 2.1f, -0.2f, side * 1.15f), new(side * kit.Dice(20, 50), kit.Dice(-35, 35), 0)))
                kit.Paint(BarkDark, 0.1f).Box(default, new(0.26f, 0.06f, kit.Dice(0.9f, 1.5f)));
            kit.Paint(Moss, 0.1f).Blob(new(3.6f + i * 2.1f, 0.01f, -side * 0.5f), new(0.9f, 0.06f, 0.6f), 0.3f);
        }
        return kit;
    }

    private static MeshKit Planks()
    {
        var kit = new MeshKit(32);
        // i / 2 is a whole-number division and gives the layer, i % 2 the side: plank 5 lies in
        // layer 2, at height 0.21 and Z 0.13.
        for (int i = 0; i < 6; i++)
            using (kit.At(new(0, 0.05f + i / 2 * 0.08f, (i % 2 - 0.5f) * 0.26f), new(0, kit.Dice(-7, 7), 0)))
                kit.Paint(Plank, 0.1f).Box(default, new(1.5f, 0.07f, 0.22f));
        return kit.Paint(Red).Box(new(0.3f, 0.34f, 0), new(0.42f, 0.18f, 0.2f), 0.02f).Occlude();
    }

    private static MeshKit Railing()
    {
        var kit = new MeshKit(33);
        for (int i = 0; i < 4; i++) kit.Paint(Plank, 0.08f).Box(new(1 + i * 2, 0.4f, -0.9f), new(0.12f, 0.9f, 0.12f), 0.015f);
        // Centred on X 4 and 6.3 long, the rail reaches from 0.85 to 7.15 and so covers the posts
        // at 1, 3, 5 and 7.
        kit.Box(new(4, 0.85f, -0.9f), new(6.3f, 0.08f, 0.16f), 0.015f);
        for (int i = 0; i < 9; i++) kit.Paint(Plank, 0.1f).Box(new(2.2f + i * 2.33f, 0, 0), new(0.3f, 0.06f, 1.9f), 0.012f);
        return kit;
    }

    private static MeshKit Crane()
    {
        var kit = new MeshKit(34);
        using (kit.At(new(13.6f, 0, -0.85f)))
        {
            kit.Paint(PlankDark, 0.08f).Tube(new(0, -1, 0), new(0, 2.4f, 0), 0.1f, 0.08f).Tube(new(0, 2.3f, 0.2f), new(0, 2.5f, -1.4f), 0.07f, 0.06f)
                .Tube(new(0, 1.5f, 0), new(0, 2.4f, -0.8f), 0.05f, 0.05f);
            kit.Paint(Linen).Tube(new(0, 2.45f, -1.3f), new(0, 1.4f, -1.3f), 0.015f, 0.015f, 4).Paint(Iron).Blob(new(0, 1.35f, -1.3f), new(0.16f), 0);
        }
        // Outside the using block, so these X values count from the pier's start again and not
        // from the crane's foot.
        for (int i = 0; i < 4; i++) kit.Paint(i % 2 == 0 ? Red : Linen).Blob(new(10.5f + i * 2.8f, -0.12f, -1.08f), new(0.3f, 0.42f, 0.3f), 0);
        return kit;
    }

    private static MeshKit Shelter()
    {
        var kit = new MeshKit(35);
        using (kit.At(new(16.5f, 0, 0)))
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.92f, 0.92f])
                kit.Both(() => kit.Paint(Plank, 0.08f).Box(new(1.2f, 1.15f, z), new(0.12f, 2.3f, 0.12f), 0.015f));
            // The underside is at 2.55 - 0.25 = 2.3, just where the posts end.
            kit.Paint(Teal, 0.06f).Box(new(0, 2.55f, 0), new(3, 0.5f, 2.4f), 0.02f, 0.35f);
            kit.Shine(LampLight, 0.8f).Box(new(1.2f, 1.9f, -1.06f), new(0.14f, 0.2f, 0.14f), 0.02f);
        }
        return kit;
    }

    private static MeshKit Saw()
    {
        var kit = new MeshKit(36);
        kit.Paint(Plank, 0.08f).Box(new(0, 0.8f, 0), new(0.7f, 0.1f, 1.6f), 0.02f);
        foreach (float z in (ReadOnlySpan<float>)[-0.65f, 0.65f]) kit.Paint(PlankDark).Box(new(0, 0.2f, z), new(0.6f, 1.1f, 0.1f));
        kit.Paint(Steel).Tube(new(-0.02f, 0.9f, 0), new(0.02f, 0.9f, 0), 0.34f, 0.34f, 12);
        // The shaft ends at height 1.3; with the 0.1 at which Mill places the bench that makes
        // 1.4, the height of the mill wheel.
        return kit.Paint(Iron).Tube(new(0, 0.9f, 0), new(-0.8f, 1.3f, 0), 0.05f, 0.05f).Occlude();
    }

    private static MeshKit Post() => new MeshKit(37).Paint(Bark, 0.1f).Tube(new(0, -1.4f, 0), new(0, 1.45f, 0), 0.13f, 0.1f)
        .Paint(Rust).Tube(new(-0.22f, 0.7f, 0), new(0.22f, 0.7f, 0), 0.16f, 0.16f, 8);

    /// <summary>
    /// The origin is the pivot. A fifth of the length sticks out behind it, down to (0, -0.3,
    /// -0.56).
    /// </summary>
    private static MeshKit Boom() => new MeshKit(38).Paint(Weathered, 0.08f).Tube(BoomTip * -0.2f, BoomTip, 0.07f, 0.04f);

    private static MeshKit Net()
    {
        var kit = new MeshKit(39);
        Vector3 hub = new(0, -0.5f, 0), belly = new(0, -2, 0);
        kit.Paint(Linen).Tube(default, hub, 0.015f, 0.015f, 4);
        for (int i = 0; i < 4; i++)
            using (kit.At(default, new(0, i * 90, 0)))
            {
                Vector3 knee = new(0.6f, -0.8f, 0.6f), foot = new(0.85f, -1.6f, 0.85f);
                kit.Paint(PlankDark).Tube(hub, knee, 0.03f, 0.025f, 4).Tube(knee, foot, 0.025f, 0.02f, 4);
                // Negating X gives the foot of a neighbouring quarter, so the four panels join at
                // the corners and close over the belly.
                kit.Paint(Sacking, 0.1f).Blade(foot, foot with { X = -foot.X }, belly);
            }
        return kit;
    }
}
