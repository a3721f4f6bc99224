/*
 * Builds sections of cave wall in several styles and wraps them as models. Of supplies a seeded
 * kit to a builder, then darkens the finished piece through Fade. The builders add to the kit they
 * are given and return it; many lay down Mass first as the rock behind, then set their details
 * around z = 1, in front of it. Those that turn Rough on set it back to 0 before they return, so
 * that it does not carry over to whatever is added next.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Pieces of a cavern's back wall, two metres wide, with the room at +Z. Each loses its light towards the top.</summary>
public static class CaveWalls
{
    /// <summary>
    /// Seeds run from 1 to count, so three pieces use kits 911, 912 and 913. The builder also gets
    /// the bare number and can vary a piece by it. The work sits in a lambda and runs only when the
    /// model calls it. Recolour comes after build because Fade has to see the finished corners.
    /// </summary>
    public static Model[] Of(Func<MeshKit, int, MeshKit> build, int count = 3) => [.. Enumerable.Range(1, count).Select(seed =>
        new Model(() => build(new(seed + 910), seed).Recolour(Fade).Stand(), tall: true, shade: 1.6f))];

    /// <summary>Thin beds of slate that all dip one way.</summary>
    public static MeshKit Beds(MeshKit kit, Vector3 rock)
    {
        // One tilt of 9 degrees spans the whole loop, which is why all the beds dip alike; it ends
        // with the using.
        using (kit.Rough(0.1f).At(default, new(0, 0, 9)))
            for (int bed = 0; bed < 7; bed++)
            {
                // Beds are 0.5 thick at steps of 0.52, from -0.3 below the floor up to 3.32. Each
                // lies 0.13 further back than the last, though the jitter of 0.15 either way can
                // let one jut out over its neighbour.
                float wide = kit.Dice(2.6f, 3.1f), y = bed * 0.52f - 0.3f, back = -bed * 0.13f + kit.Dice(-0.15f, 0.15f);
                kit.Paint(rock * (bed % 3 == 1 ? new(1.25f, 1.15f, 1) : new Vector3(kit.Dice(0.85f, 1.05f))), 0.06f)
                    .Loft(6, new(y, wide, 2.3f, 0.4f, Z: back), new(y + 0.5f, wide * 0.96f, 2.2f, 0.4f, Z: back));
            }
        return kit.Rough(0);
    }

    /// <summary>Stone that has run down like wax.</summary>
    public static MeshKit Flowstone(MeshKit kit, Vector3 rock)
    {
        Mass(kit, rock * 0.8f).Rough(0.03f);
        for (int i = 0; i < 7; i++)
        {
            // The first four are tall runs close to the rock, the last three low stumps further
            // out.
            float high = i < 4 ? kit.Dice(2.4f, 3.7f) : kit.Dice(0.7f, 1.6f), wide = kit.Dice(0.3f, 0.42f);
            // Both formulas centre their row: x goes from -0.84 to 0.84 for the tall ones and from
            // -0.7 to 0.7 for the stumps. The profile widens again just above 0.45 of the height,
            // which makes a lip.
            using (kit.At(i < 4 ? new(i * 0.56f - 0.84f, 0, 0.4f) : new(i * 0.7f - 3.5f, 0, 0.85f)))
                kit.Paint(rock * new Vector3(1, 1, kit.Dice(0.85f, 1)), 0.05f)
                    .Lathe(6, (0, wide * 1.2f), (high * 0.45f, wide * 0.7f), (high * 0.5f, wide * 0.85f), (high, 0.1f));
        }
        return kit.Rough(0);
    }

    /// <summary>Six-sided columns in steps. The wind has hollowed some of them.</summary>
    public static MeshKit Columns(MeshKit kit, Vector3 rock, Vector3 glow)
    {
        for (int i = 0; i < 10; i++)
        {
            // Four columns in front, then two ranks of three.
            int rank = i switch { < 4 => 0, < 7 => 1, _ => 2 };
            // The ranks of three stand at -0.66, 0 and 0.66, in the gaps of the front four.
            // Heights are 0.3 to 1.4, 1.45 to 2.55 and 2.6 to 3.7, so a rank behind is always
            // taller than the one before it.
            float x = (rank == 0 ? i - 1.5f : (i - 4) % 3 - 1) * 0.66f, z = 0.75f - rank * 0.62f, high = 0.3f + rank * 1.15f + kit.Dice(0, 1.1f);
            kit.Paint(rock * kit.Dice(0.85f, 1.15f), 0.05f).Column(x, 0, z, high, 0.38f);
            if (kit.Dice(0, 1) < 0.22f) kit.Shine(glow, 0.6f).Column(x, high, z, 0.01f, 0.2f);
        }
        return kit;
    }

    /// <summary>Posts and lagging before the rock.</summary>
    public static MeshKit Timbered(MeshKit kit, Vector3 rock)
    {
        // The beam is 2.2 wide on a piece of 2, so it reaches 0.1 past either edge.
        Mass(kit, rock).Paint(PlankDark, 0.1f).Column(-0.85f, 0, 1, 2.7f, 0.15f).Cuboid(0, 2.45f, 1, 2.2f, 0.24f, 0.26f);
        // About one board in four is left out, and the rock shows there.
        for (int board = 0; board < 5; board++)
            if (kit.Dice(0, 1) < 0.75f)
                using (kit.At(new(0, 0.25f + board * 0.44f, 0.86f), new(0, 0, kit.Dice(-4, 4))))
                    kit.Paint(Vector3.Lerp(Plank, Weathered, kit.Dice(0, 0.8f))).Box(default, new(2.1f, 0.3f, 0.06f));
        return kit;
    }

    /// <summary>Courses of cut stone, green as far up as the water used to stand. They go right through: where the wall turns, its ends are seen.</summary>
    public static MeshKit Coursed(MeshKit kit, Vector3 stone, Vector3 stain)
    {
        // A dark core, shallower than the blocks, that shows as shadow in their joints.
        kit.Paint(stone * 0.5f).Cuboid(0, 0, 0.3f, 1.9f, 3, 1.1f).Rough(0.025f);
        // Courses alternate between two blocks of 1 and three of 0.65, so upright joints do not
        // run on from one course to the next. Spacings of 1.05 and 0.7 both leave a joint of 0.05.
        for (int course = 0; course < 6; course++)
            kit.Repeat(2 + course % 2, course % 2 == 0 ? 1.05f : 0.7f, (x, _) => kit
                .Paint((course switch { < 2 => stain, 2 => stone * 1.3f, _ => stone }) * kit.Dice(0.85f, 1.1f), 0.03f)
                .Cuboid(x, course * 0.52f, 0.3f + kit.Dice(0, 0.08f), course % 2 == 0 ? 1 : 0.65f, 0.47f, 1.3f));
        return kit.Rough(0);
    }

    /// <summary>The tiles of an underpass, with the rock coming through.</summary>
    public static MeshKit Tiled(MeshKit kit, Vector3 rock, Vector3 tile, Vector3 band, Vector3? poster)
    {
        Mass(kit, rock).Paint(tile * 0.55f).Cuboid(0, 0, 0.85f, 2.1f, 2.15f, 0.3f);
        // Four columns by five rows: i % 4 is the column, i / 4 the row, with the band in the
        // lowest and highest. Tile 13 is column 1, row 3, at x -0.26 and y 1.48. One in ten is
        // missing and bares the dark backing.
        for (int i = 0; i < 20; i++)
            if (kit.Dice(0, 1) > 0.1f)
                kit.Paint(i / 4 is 0 or 4 ? band : tile, 0.06f).Mark(new(i % 4 * 0.52f - 0.78f, 0.22f + i / 4 * 0.42f, 1.01f), 0.48f, 0.38f);
        // Tiles, paper and print lie at z 1.01, 1.03 and 1.04, since layers at one depth would
        // fight for the same pixels.
        return poster is not { } ink ? kit : kit.Paint(Paper).Mark(new(0, 1.15f, 1.03f), 1.1f, 1.2f)
            .Paint(ink).Mark(new(0, 1.3f, 1.04f), 0.94f, 0.72f)
            .Letters("LATE", new(0, 0.75f, 1.04f), 0.25f);
    }

    /// <summary>Ledges full of candles, and what has dripped from them.</summary>
    public static MeshKit Waxed(MeshKit kit, Vector3 rock)
    {
        Mass(kit, rock);
        for (int ledge = 0; ledge < 2; ledge++)
            using (kit.At(new(kit.Dice(-0.6f, 0.6f), kit.Dice(0.5f, 1) + ledge, 1 - ledge * 0.2f)))
                kit.Paint(Ivory * 0.9f).Blob(default, new(1, 0.22f, 0.6f), 0.2f, 0).Repeat(3, 0.27f, (x, _) => kit
                    .Paint(Ivory * 0.9f).Tube(new(x, 0, 0.2f), new(x, -kit.Dice(0.3f, 0.7f), 0.22f), 0.09f, 0.01f, 3).Candle(x, 0.08f, 0.05f));
        return kit;
    }

    /// <summary>A copper pipe along the rock, and below it a shelf of what has been tried.</summary>
    public static MeshKit Shelved(MeshKit kit, Vector3 rock, bool hasShelf)
    {
        Mass(kit, rock).Paint(Copper * 1.2f).Rod(new(-1.1f, 2.1f, 1), new(1.1f, 2.1f, 1), 0.09f, 6)
            .Paint(Brass).Rod(new(0.7f, 2.1f, 1), new(0.86f, 2.1f, 1), 0.13f, 6);
        if (!hasShelf) return kit.Paint(Copper * 1.2f).Column(-0.3f, 0, 1.05f, 2.1f, 0.07f)
            .Paint(Paper).Rod(new(-0.3f, 1.3f, 1), new(-0.3f, 1.3f, 1.2f), 0.17f, 8);
        Vector3[] brews = [Slime, Violet, Flame, Titanium, Berry];
        // The shelf stands at 1.2, under the pipe at 2.1.
        return kit.Paint(PlankDark).Cuboid(0, 1.2f, 1, 1.7f, 0.07f, 0.45f).Repeat(5, 0.31f, (x, _) =>
        {
            // The cast drops the fraction, so a draw up to 4.99 gives 0 to 4. The bound has to
            // follow the length of brews. Colours may repeat.
            using (kit.At(new(x, 1.27f, 1.08f), default, kit.Dice(0.8f, 1.3f)))
                kit.Shine(brews[(int)kit.Dice(0, 4.99f)] * 0.75f, 0.35f).Lathe(5, (0, 0.11f), (0.16f, 0.1f), (0.34f, 0.03f));
        });
    }

    /// <summary>
    /// The flame starts where the drawn height of the wax ends. The kit is left with the flame's
    /// shine, so paint again before the next shape, as Waxed does.
    /// </summary>
    public static MeshKit Candle(this MeshKit kit, float x, float y, float z)
    {
        float high = kit.Dice(0.14f, 0.36f);
        return kit.Shine(Ivory, 0.15f).Column(x, y, z, high, 0.05f, 3)
            .Shine(Vector3.Lerp(Flame, Ember, 0.5f)).Tube(new(x, y + high, z), new(x, y + high + 0.22f, z), 0.08f, 0, 3);
    }

    /// <summary>
    /// The factor falls from 1.05 at the floor to about 0.45 at 3.6, with blue falling less;
    /// halfway, at 1.8, red and green are at 0.75. Lerp does not clamp, so higher corners go darker
    /// still. Corners with a glow above 0.9 keep their colour.
    /// </summary>
    private static Vector3 Fade(MeshKit.Corner corner) =>
        corner.Glow > 0.9f ? corner.Colour : corner.Colour * Vector3.Lerp(new(1.05f), new(0.45f, 0.45f, 0.52f), corner.Place.Y / 3.6f);

    /// <summary>
    /// At 3.1 wide the blob overlaps the next pieces. Its front comes to about z = 0.85, which is
    /// what the details of the other methods are placed against.
    /// </summary>
    private static MeshKit Mass(MeshKit kit, Vector3 rock) =>
        kit.Paint(rock, 0.1f).Blob(new(0, 1.4f, -0.35f), new(3.1f, kit.Dice(3.8f, 4.6f), 2.4f), 0.14f);
}
