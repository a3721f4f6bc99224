using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>
/// Houses that stand wall to wall along a street, with a shop or a door below, flats above, and the front at +Z. Made of few faces, so that
/// a street of them leaves room for its people. <c>site.Row(Stock.Townhouses, Townhouses.Width, east, west)</c> faces south.
/// </summary>
public static class Townhouses
{
    public const float Width = 6, Depth = 6;
    private const float GroundFloor = 3, Storey = 2.5f, Front = Depth / 2;

    /// <param name="shop">The colour of its sign and awning.</param>
    /// <param name="name">What the sign says.</param>
    public static MeshKit House(int seed, int storeys, Vector3 wall, Vector3 roof, Vector3? shop = null, string name = "")
    {
        var kit = new MeshKit(870 + seed);
        float height = GroundFloor + (storeys - 1) * Storey;
        kit.Paint(wall, 0.02f).Cuboid(0, 0, 0, Width, height, Depth).Paint(wall * 1.14f, 0.02f)
            .Cuboid(0, GroundFloor - 0.14f, 0.05f, Width, 0.16f, Depth + 0.1f).Cuboid(0, height, 0.1f, Width + 0.02f, 0.3f, Depth + 0.3f, 0.06f)
            .Paint(roof, 0.03f).Box(new(0, height + 1.05f, 0), new(Width - 0.1f, 1.5f, Depth - 0.2f), 0, 0.78f)
            .Paint(Brick * 0.9f).Cuboid(Width * 0.3f, height + 0.3f, -1.4f, 0.8f, 2.4f, 0.6f);
        for (int storey = 1; storey < storeys; storey++)
            kit.Repeat(3, 1.8f, (x, _) => Window(kit, new(x, GroundFloor + (storey - 0.5f) * Storey, Front + 0.02f)));
        if (shop is { } colour) Shop(kit, colour, name);
        else kit.Repeat(3, 1.8f, (x, i) =>
        {
            if (i != 1) Window(kit, new(x, 1.55f, Front + 0.02f));
            else kit.Paint(Stone).Cuboid(x, 0, Front + 0.2f, 1.5f, 0.16f, 0.6f).Paint(wall * 1.14f).Mark(new(x, 1.3f, Front + 0.02f), 1.3f, 2.6f)
                .Paint(roof * 0.7f).Mark(new(x, 1.15f, Front + 0.04f), 1, 2.2f);
        });
        return kit;
    }

    /// <summary>Two lit windows with a door between them, under a sign and an awning.</summary>
    private static void Shop(MeshKit kit, Vector3 colour, string name)
    {
        if (name.Length > 0) // below the sills of the first floor
            kit.Paint(colour * 0.8f, 0.02f).Cuboid(0, 2.84f, Front, 4.6f, 0.52f, 0.28f).Paint(Linen)
                .Letters(name, new(0, 3.1f, Front + 0.15f), 0.38f);
        kit.Paint(colour * 0.7f, 0.02f).Cuboid(0, 0, Front, 5.6f, 2.7f, 0.1f).Paint(colour * 0.5f).Mark(new(0, 1.1f, Front + 0.07f), 0.95f, 2.2f);
        kit.Repeat(2, 3.3f, (x, _) => kit.Shine(LampLight * 0.9f, 0.55f).Mark(new(x, 1.3f, Front + 0.07f), 1.9f, 1.5f)
            .Repeat(3, 0.6f, (goods, i) => kit.Paint(i == 1 ? colour : Linen, 0.1f)
                .Mark(new(x + goods, 0.75f + i % 2 * 0.1f, Front + 0.09f), 0.4f, 0.4f + i % 2 * 0.2f)));
        using (kit.At(new(0, 2.75f, Front), new(24, 0, 0)))
            kit.Repeat(8, 0.7f, (x, i) => kit.Paint(i % 2 == 0 ? colour : Linen).Cuboid(x, 0, 0.7f, 0.7f, 0.04f, 1.4f));
    }

    private static void Window(MeshKit kit, Vector3 at)
    {
        bool isLit = kit.Dice(0, 1) < 0.2f;
        kit.Paint(Linen).Mark(at, 1.05f, 1.6f).Cuboid(at.X, at.Y - 0.86f, at.Z, 1.2f, 0.08f, 0.22f);
        if (isLit) kit.Shine(LampLight * 0.8f, 0.4f);
        else kit.Paint(Rgb(0x3A4C58), 0.1f);
        foreach (float side in (ReadOnlySpan<float>)[-0.24f, 0.24f]) kit.Mark(at + new Vector3(side, 0, 0.02f), 0.42f, 1.4f);
    }
}
