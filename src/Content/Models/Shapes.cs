namespace Tavrel.Content.Models;

/// <summary>Short forms for shapes that most made things consist of.</summary>
public static class Shapes
{
    /// <summary>How wide a joint is at least: from where the player looks, a narrower one is thinner than a pixel, and breaks into dashes.</summary>
    public const float Joint = 0.036f;

    /// <summary>A wall's joint is a shade of the wall. Colours of its own would draw a net over the room.</summary>
    public static Vector3 InTheJoints(Vector3 wall) => wall * 0.84f;

    /// <summary>Tiles, bricks or plates on that side of a wall, flat: the edges of thick ones would be thinner than a pixel.</summary>
    /// <param name="side">1 for +Z, -1 for the other.</param>
    public static MeshKit Tile(this MeshKit kit, float x, float y, float away, float width, float height, int side = 1)
    {
        using (kit.At(new(x, y, away * side), new(0, 90 - 90 * side, 0))) return kit.Mark(default, width - Joint, height - Joint);
    }

    /// <summary>A box whose underside is at <paramref name="y"/>.</summary>
    public static MeshKit Cuboid(this MeshKit kit, float x, float y, float z, float width, float height, float depth, float bevel = 0) =>
        kit.Box(new(x, y + height / 2, z), new(width, height, depth), bevel);

    /// <summary>An upright cylinder.</summary>
    public static MeshKit Column(this MeshKit kit, float x, float y, float z, float height, float radius, int sides = 6) =>
        kit.Tube(new(x, y, z), new(x, y + height, z), radius, radius, sides);

    public static MeshKit Rod(this MeshKit kit, Vector3 from, Vector3 to, float radius, int sides = 4) => kit.Tube(from, to, radius, radius, sides);

    /// <summary>Four legs, so far from the middle.</summary>
    public static MeshKit Legs(this MeshKit kit, float x, float z, float height, float radius = 0.035f)
    {
        for (int i = 0; i < 4; i++) kit.Column(i % 2 == 0 ? x : -x, 0, i < 2 ? z : -z, height, radius, 4);
        return kit;
    }

    /// <summary>Does it so many times, turned evenly around the upright axis.</summary>
    public static MeshKit Around(this MeshKit kit, int count, Action<int> build)
    {
        for (int i = 0; i < count; i++)
            using (kit.At(default, new(0, i * 360f / count, 0))) build(i);
        return kit;
    }

    /// <summary>Does it so many times, each with its offset from the middle of the row.</summary>
    public static MeshKit Repeat(this MeshKit kit, int count, float apart, Action<float, int> build)
    {
        for (int i = 0; i < count; i++) build((i - (count - 1) / 2f) * apart, i);
        return kit;
    }

    /// <summary>A leaf that arches from a point towards +Z, folded along its rib.</summary>
    public static MeshKit Frond(this MeshKit kit, Vector3 root, float length, float width, float rise, float droop)
    {
        Vector3 bend = root + new Vector3(0, rise, length * 0.55f), tip = root + new Vector3(0, rise - droop, length);
        Vector3 side = new(width / 2, 0, 0), fold = new(0, width * 0.22f, 0);
        return kit.Face(root, bend, bend + side - fold).Face(root, bend - side - fold, bend)
            .Face(bend, tip, bend + side - fold).Face(bend, bend - side - fold, tip);
    }
}
