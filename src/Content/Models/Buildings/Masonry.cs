/*
 * Each material is a set of colours and a number of courses, which Of turns into the builders that
 * HouseParts wants. Panel does the main work: walls are one panel, while windows, doors and sills
 * are several, set round an opening. Capped then closes the top edge. Parts reach from -1 to 1
 * along X, so that neighbours on the house's grid meet.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Rooms for a <see cref="House"/> in other materials than timber and tiles.</summary>
public static class Masonry
{
    /// <summary>
    /// The fields Brick and Steel hide the paints of the same names in here, hence Paints.Brick and
    /// Paints.Steel.
    /// </summary>
    public static readonly HouseParts Brick = Of(Paints.Brick, Paints.Brick * 0.75f, Stone, Rgb(0x8C8578), Plank, courses: 7),
        Concrete = Of(Rgb(0xA5A39A), Olive, Iron, Rgb(0x85857F), Rgb(0x7A4A40), courses: 2),
        Steel = Of(Rgb(0x7F949C), Rust, Iron * 0.8f, Rgb(0x5F6B6E), Rgb(0x4E7062), courses: 1),
        Laboratory = Of(Rgb(0xE6EAE6), Teal * 1.15f, Paints.Steel, Rgb(0xCDD6D2), Mint, courses: 2),
        ShipsLaboratory = Of(Rgb(0xE6EAE6), Teal * 1.15f, Paints.Steel, Rgb(0x8C9E9E), Rgb(0x6C9C90), courses: 1),
        Parlour = Of(Rgb(0xCDAE7C), PlankDark, BarkDark, PlankDark, Rgb(0x8A3A36), courses: 1);

    private static HouseParts Of(Vector3 wall, Vector3 dado, Vector3 trim, Vector3 floor, Vector3 tiles, int courses)
    {
        const float top = House.Height;
        // Door ignores its flag, so both kinds of doorway look alike. The low post's 0.36 gives a
        // top at 0.43, level with the cap of the low wall.
        return HouseParts.Of(() => Floor(floor, 2), () => Floor(tiles, 4), () => Capped(Panel(new(740), -1, 1, 0, top), top, trim),
            Window, _ => Door(), () => Capped(Panel(new(741), -1, 1, 0, 0.38f), 0.38f, House.CutFace(wall), 0.2f),
            () => Panel(Panel(new(742), -1, -0.6f, 0, 0.38f), 0.6f, 1, 0, 0.38f), () => Post(top, trim), () => Post(0.36f, House.CutFace(wall)));

        MeshKit Panel(MeshKit kit, float from, float to, float low, float high)
        {
            // Rows keep the scale of a full wall: seven courses give 7 rows over 2.3 m, but 3 over
            // the metre below a window. Fewer than three courses count as three, and the strip
            // above a door still gets one row.
            int rows = Math.Max(1, (int)MathF.Round((high - low) / top * Math.Max(courses, 3))), count = Math.Max(1, (int)((to - from) * 1.5f));
            float height = (high - low) / rows, width = (to - from) / count;
            for (int row = 0; row < rows; row++)
            {
                float middle = low + (row + 0.5f) * height;
                // The row's middle decides, so no row is split: of seven, the first two are dado,
                // up to about 0.66 m.
                var colour = middle < 0.8f ? dado : wall;
                kit.Paint(Shapes.InTheJoints(colour), 0).Cuboid((from + to) / 2, low + row * height, 0, to - from, height, 0.172f);
                // Two tiles for each column: i / 2 is the column, and i % 2 * 2 - 1 gives -1 or 1
                // for the side.
                for (int i = 0; i < count * 2; i++)
                    kit.Paint(colour * (1 + kit.Dice(-0.012f, 0.012f) * courses), 0.01f)
                        .Tile(from + (i / 2 + 0.5f) * width, middle, 0.092f, width, courses > 1 ? height : height + Shapes.Joint, i % 2 * 2 - 1);
            }
            return kit;
        }

        MeshKit Capped(MeshKit kit, float height, Vector3 cap, float width = 0.22f) =>
            kit.Paint(cap).Cuboid(0, height - 0.03f, 0, 2, 0.08f, width, 0.015f).Occlude(0.6f, 0.5f);

        // Four panels leave a hole 1.1 wide, from 1 to 1.9 high. Panel changes the paint, so trim
        // is set again after the last one.
        MeshKit Window() => Capped(Panel(Panel(Panel(Panel(new(743), -1, 1, 0, 1), -1, -0.55f, 1, 1.9f), 0.55f, 1, 1, 1.9f), -1, 1, 1.9f, top)
            .Paint(trim).Cuboid(0, 0.98f, 0, 1.2f, 0.07f, 0.28f).Cuboid(0, 1, 0, 0.05f, 0.9f, 0.08f)
            .Shine(Glass * 0.8f, 0.15f).Cuboid(0, 1, 0, 1.1f, 0.9f, 0.03f), top, trim);

        MeshKit Door() => Capped(Panel(Panel(Panel(new(744), -1, -0.55f, 0, 2), 0.55f, 1, 0, 2), -1, 1, 2, top)
            .Paint(trim).Cuboid(-0.53f, 0, 0, 0.09f, 2, 0.24f).Cuboid(0.53f, 0, 0, 0.09f, 2, 0.24f), top, trim);

        MeshKit Post(float height, Vector3 colour) => new MeshKit(745).Paint(colour).Cuboid(0, 0, 0, 0.26f, height + 0.07f, 0.26f, 0.02f);
    }

    private static MeshKit Floor(Vector3 colour, int across)
    {
        var kit = new MeshKit(746).Paint(colour * 0.6f, 0).Cuboid(0, 0, 0, 2, 0.045f, 2);
        float size = 2f / across;
        // Marks are drawn upright; the turn lays them flat, just above the slab's top at 0.045.
        using (kit.At(new(0, 0.06f, 0), new(-90, 0, 0)))
            for (int i = 0; i < across * across; i++)
                kit.Paint(colour, 0.045f).Mark(new((i % across + 0.5f) * size - 1, (i / across + 0.5f) * size - 1, 0), size - 0.036f, size - 0.036f);
        return kit;
    }
}
