using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Doors, and what is nailed across them. They stand along X; a leaf has its hinge at the origin.</summary>
public static class Joinery
{
    public const float LeafWidth = 0.92f, GrilleWidth = 2.2f;

    public static MeshKit Leaf(Vector3 paint)
    {
        var kit = new MeshKit(28);
        for (int i = 0; i < 4; i++) kit.Paint(paint, 0.07f).Box(new(0.115f + i * 0.23f, 1.0f, 0), new(0.222f, 1.9f, 0.05f));
        kit.Paint(paint * 0.75f).Box(new(0.46f, 0.45f, 0), new(0.86f, 0.13f, 0.10f)).Box(new(0.46f, 1.55f, 0), new(0.86f, 0.13f, 0.10f));
        return kit.Paint(Brass).Blob(new(0.82f, 1.0f, 0), new(0.09f, 0.09f, 0.2f), 0, 0);
    }

    /// <summary>Sheet steel, with a lock whose lamp tells whether it holds.</summary>
    public static MeshKit SteelLeaf(Vector3 lamp)
    {
        var kit = new MeshKit(29).Paint(Slate, 0.04f).Box(new(0.46f, 1.0f, 0), new(0.91f, 1.9f, 0.06f), 0.01f);
        kit.Paint(Steel, 0.03f).Box(new(0.46f, 0.22f, 0), new(0.86f, 0.3f, 0.08f)).Box(new(0.46f, 1.55f, 0), new(0.4f, 0.08f, 0.08f));
        return kit.Paint(Charcoal).Box(new(0.74f, 1.05f, 0), new(0.2f, 0.34f, 0.14f), 0.015f)
            .Shine(lamp).Box(new(0.74f, 1.12f, 0), new(0.12f, 0.1f, 0.16f));
    }

    /// <summary>A door brings its own, since the walls next to the viewer are cut low.</summary>
    public static MeshKit Frame()
    {
        var kit = new MeshKit(30).Paint(PlankDark * 0.9f);
        return kit.Both(() => kit.Box(new(0.52f, 1.0f, 0), new(0.11f, 2.0f, 0.24f))).Box(new(0, 2.02f, 0), new(1.2f, 0.1f, 0.26f), 0.02f);
    }

    public static MeshKit Grille()
    {
        var kit = new MeshKit(33);
        for (int i = -4; i <= 4; i++) kit.Paint(Steel * 0.8f, 0.1f).Tube(new(i * 0.23f, 0, 0), new(i * 0.23f, 2.1f, 0), 0.03f, 0.04f, 5);
        for (int i = 0; i < 3; i++) kit.Paint(Rust, 0.1f).Box(new(0, 0.35f + i * 0.8f, 0), new(GrilleWidth - 0.1f, 0.1f, 0.09f));
        return kit;
    }

    /// <summary>Two posts to slide between, and the wheel over which the bars are hauled up.</summary>
    public static MeshKit GrilleFrame()
    {
        var kit = new MeshKit(34).Paint(PlankDark, 0.08f);
        kit.Both(() => kit.Box(new(GrilleWidth / 2, 1.3f, 0), new(0.24f, 2.6f, 0.34f), 0.02f));
        kit.Box(new(0, 2.5f, 0.16f), new(GrilleWidth + 0.5f, 0.2f, 0.16f), 0.02f);
        return kit.Paint(Red).Tube(new(0, 2.5f, 0.24f), new(0, 2.5f, 0.32f), 0.26f, 0.26f, 10);
    }

    public static MeshKit LeverFoot() => new MeshKit(35).Paint(PlankDark, 0.08f).Box(new(0, 0.2f, 0), new(0.44f, 0.4f, 0.56f), 0.03f)
        .Paint(Iron).Tube(new(-0.13f, 0.46f, 0), new(0.13f, 0.46f, 0), 0.2f, 0.2f, 10);

    /// <summary>The arm of a lever, which turns about the origin.</summary>
    public static MeshKit LeverArm() => new MeshKit(36).Paint(Steel).Tube(default, new(0, 0.8f, 0), 0.045f, 0.035f)
        .Paint(Red * 1.2f).Tube(new(0, 0.62f, 0), new(0, 0.92f, 0), 0.07f, 0.07f, 7);

    /// <param name="count">How many of the five boards are still up.</param>
    public static MeshKit Boards(int count)
    {
        var kit = new MeshKit(31);
        ReadOnlySpan<float> heights = [0.3f, 1.7f, 0.65f, 1.35f, 1.0f];
        foreach (float height in heights[..count])
            using (kit.At(new(0, height, 0), new(0, 0, kit.Dice(-13, 13))))
            {
                kit.Paint(Heartwood * kit.Dice(0.85f, 1.05f), 0.06f).Box(default, new(1.35f, 0.22f, 0.27f + height * 0.02f), 0.01f);
                kit.Both(() => kit.Paint(Iron).Box(new(0.52f, 0, 0), new(0.04f, 0.04f, 0.33f)));
            }
        return kit;
    }

    public static MeshKit BrokenBoards()
    {
        var kit = new MeshKit(32);
        for (int i = 0; i < 5; i++)
            using (kit.At(new(kit.Dice(-0.5f, 0.5f), 0.09f + i * 0.012f, kit.Dice(-0.6f, 0.6f)), new(0, kit.Dice(0, 180), 0)))
                kit.Paint(Heartwood * 0.85f, 0.08f).Box(default, new(kit.Dice(0.35f, 0.7f), 0.035f, 0.16f));
        return kit;
    }
}
