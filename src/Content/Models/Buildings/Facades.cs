using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Houses that are only seen from outside. The door is at +Z.</summary>
public static class Facades
{
    /// <summary>A house with a pitched roof, as a model that is in the way. Keep it in a static field.</summary>
    /// <param name="awning">Makes it a shop.</param>
    public static Model Building(float width, float depth, Vector3 wall, Vector3 roof, int storeys = 1, Vector3? awning = null) =>
        new(() => Build(width, depth, wall, roof, storeys, awning), tall: true,
            shade: MathF.Max(width, depth) * 0.72f) { Solid = new(width, 3, depth) };

    /// <summary>Only the panes of such a house, as they shine while somebody is in. They lie over its own.</summary>
    public static Model LitPanes(float width, float depth, int storeys = 1) => new(() =>
    {
        var kit = new MeshKit().Shine(LitPane);
        Bays(kit, width, depth, storeys, (at, isDoor) => { if (!isDoor) Panes(kit, at + new Vector3(0, 0, 0.012f)); });
        return kit;
    });

    /// <summary>Two slopes, with the ridge along X, over gables.</summary>
    /// <param name="isSheet">Of corrugated sheets; otherwise of tiles.</param>
    public static MeshKit Roof(MeshKit kit, float width, float depth, float eaves, Vector3 gable, Vector3 cover, bool isSheet = false)
    {
        float rise = depth * 0.32f, slope = MathF.Sqrt(rise * rise + depth * depth / 4) + 0.3f;
        using (kit.At(new(0, eaves, 0), new(0, 90, 0))) kit.Paint(gable, 0.02f).Slab(width, new(-depth / 2, 0), new(depth / 2, 0), new(0, rise));
        kit.Around(2, _ =>
        {
            using (kit.At(new(0, eaves + rise, 0), new(MathF.Atan2(rise, depth / 2) / Euler.Degree, 0, 0)))
                if (isSheet) RoofCovers.Sheets(kit, width, slope, cover);
                else RoofCovers.Tiles(kit, width, slope, cover);
        });
        return kit.Paint(cover * 0.7f).Rod(new(-width / 2 - 0.28f, eaves + rise + 0.12f, 0), new(width / 2 + 0.28f, eaves + rise + 0.12f, 0), 0.12f);
    }

    /// <summary>Through the roof of a house with these walls.</summary>
    public static MeshKit Chimney(MeshKit kit, float width, float depth, float eaves) =>
        kit.Paint(Brick).Cuboid(width * 0.3f, eaves, -0.3f, 0.55f, depth * 0.32f + 0.7f, 0.55f).Paint(Charcoal)
            .Column(width * 0.3f, eaves + depth * 0.32f + 0.7f, -0.3f, 0.2f, 0.14f);

    private static MeshKit Build(float width, float depth, Vector3 wall, Vector3 roof, int storeys, Vector3? awning)
    {
        var kit = new MeshKit((int)(width * 7 + depth * 13));
        float height = storeys * 2.4f;
        kit.Paint(StoneDark).Cuboid(0, 0, 0, width + 0.1f, 0.35f, depth + 0.1f).Paint(wall, 0.02f).Cuboid(0, 0.35f, 0, width, height - 0.35f, depth);
        Bays(kit, width, depth, storeys, (at, isDoor) =>
        {
            if (isDoor) Door(kit, at.X, at.Z - 0.02f, awning ?? Teal);
            else Window(kit, at);
        });
        if (awning is { } cloth)
            using (kit.At(new(0, 2.35f, depth / 2), new(22, 0, 0)))
                kit.Repeat(8, width / 8, (x, i) => kit.Paint(i % 2 == 0 ? cloth : Linen).Cuboid(x, 0, 0.55f, width / 8, 0.04f, 1.1f));
        return Roof(Chimney(kit, width, depth, height), width, depth, height, wall, roof);
    }

    /// <summary>The middle of each window, and that of the door, on all four sides.</summary>
    private static void Bays(MeshKit kit, float width, float depth, int storeys, Action<Vector3, bool> put) => kit.Around(4, side =>
    {
        float length = side % 2 == 0 ? width : depth, face = (side % 2 == 0 ? depth : width) / 2;
        int bays = Math.Max(1, (int)(length / 1.7f));
        for (int storey = 0; storey < storeys; storey++)
            kit.Repeat(bays, length / bays, (x, bay) =>
                put(new(x, storey * 2.4f + 1.45f, face + 0.02f), side == 0 && storey == 0 && bay == bays / 2));
    });

    private static void Door(MeshKit kit, float x, float face, Vector3 colour) => kit.Paint(Linen).Cuboid(x, 0, face, 1.1f, 2.05f, 0.12f)
        .Paint(colour * 0.8f).Cuboid(x, 0.1f, face + 0.03f, 0.9f, 1.85f, 0.12f).Paint(Stone).Cuboid(x, 0, face + 0.25f, 1.3f, 0.12f, 0.5f);

    private static void Window(MeshKit kit, Vector3 at)
    {
        float dice = kit.Dice(0, 1);
        kit.Paint(Linen).Mark(at, 0.95f, 1.05f).Cuboid(at.X, at.Y - 0.58f, at.Z, 1.05f, 0.07f, 0.2f);
        if (dice < 0.25f) kit.Shine(LampLight * 0.8f, 0.4f);
        else kit.Paint(Rgb(0x33434C));
        Panes(kit, at);
        if (dice > 0.8f) kit.Paint(Plank).Rod(at + new Vector3(-0.55f, -0.3f, 0.03f), at + new Vector3(0.55f, 0.25f, 0.03f), 0.08f);
    }

    private static void Panes(MeshKit kit, Vector3 at)
    {
        for (int i = 0; i < 4; i++) kit.Mark(at + new Vector3(i % 2 * 0.42f - 0.21f, i / 2 * 0.47f - 0.235f, 0.015f), 0.37f, 0.42f);
    }
}
