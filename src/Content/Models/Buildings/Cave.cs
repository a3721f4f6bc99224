/*
 * Turns a text plan into a cave. The constructor walks the cells, covers the land under rock, and
 * puts a high or low model with its own collider where rock is near open ground. It then lays a
 * floor and bars each stretch of rock, out to a margin around the plan. High and Low hold three
 * shapes each, which Wall and Rubble build from a seed.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>
/// Rooms in rock, drawn as a plan of two-metre cells, north at the top: '#' is rock, all else is open ground. Rock beside a room rises into
/// the dark behind it, and stays low in front of it, so that the room can be seen.
/// </summary>
public sealed class Cave
{
    private const float Cell = 2;

    public static readonly Model[] High = [.. Enumerable.Range(1, 3).Select(i => new Model(() => Wall(i), tall: true, shade: 1.6f))];
    public static readonly Model[] Low = [.. Enumerable.Range(1, 3).Select(i => new Model(() => Rubble(i), shade: 1.4f))];

    /// <param name="x">The north-west corner.</param>
    public Cave(Site site, float x, float z, params string[] plan)
    {
        for (int row = 0; row < plan.Length; row++)
            for (int column = 0; column < plan[row].Length; column++)
            {
                if (Open(row, column)) continue;
                Vector2 at = new(x + column * Cell, z - row * Cell);
                site.Land.Cover(at, new(Cell));
                bool rises = !OpenBehind(row, column) && (Open(row + 1, column) || Open(row, column + 1) || Open(row + 1, column + 1));
                // Low rock reaches two cells deep in front of a room; deeper rock gets no model,
                // just the bars below. Where both tests hold, rises wins.
                bool near = OpenBehind(row, column) || OpenBehind(row - 1, column) || OpenBehind(row, column - 1);
                // Shape, turn and tint follow from the cell alone, so a plan looks the same each
                // time. Row 1, column 2 gives 33: shape 0, a net quarter turn and a tint of 0.03.
                int dice = row * 7 + column * 13;
                if (!rises && !near) continue;
                site.Put((rises ? High : Low)[dice % 3], at.X, at.Y, dice * 90, tint: dice % 5 * 0.03f - 0.06f)
                    .Add<Collider>(rock => { rock.Size = new(Cell, 2.4f, Cell); rock.Centre = new(0, 1.2f, 0); });
            }
        // Distance from the origin to the farthest edge of the plan: x = -10, z = 8 and a plan 10
        // cells wide and 8 deep give 10. An empty plan makes Max throw.
        float reach = new[] { -x, x + plan.Max(row => row.Length) * Cell, z, plan.Length * Cell - z }.Max();
        site.Floor(reach * 2);
        int columns = plan.Max(row => row.Length), margin = (int)reach;
        for (int row = -margin; row < plan.Length + margin; row++)
        {
            int from = -margin;
            // The loop goes one column past the margin so that the last stretch of rock is closed
            // too.
            for (int column = from; column <= columns + margin; column++)
            {
                if (column < columns + margin && !Open(row, column)) continue;
                // Cells 2 to 4 (from 2, column 5) become one bar, 6 long and centred on x + 6. Two
                // open cells side by side leave nothing between them to bar.
                if (column > from) site.Bar(new(x + (from + column - 1) * Cell / 2, z - row * Cell), new((column - from) * Cell, Cell));
                from = column + 1;
            }
        }

        bool OpenBehind(int r, int c) => Open(r - 1, c) || Open(r, c - 1) || Open(r - 1, c - 1);
        // Whatever lies outside the plan counts as rock, as does the space past the end of a short
        // row.
        bool Open(int r, int c) => r >= 0 && c >= 0 && r < plan.Length && c < plan[r].Length && plan[r][c] != '#';
    }

    /// <summary>Piled blocks that lose their light towards the top: what is up there is nobody's business.</summary>
    private static MeshKit Wall(int seed)
    {
        var kit = new MeshKit(seed + 70);
        kit.Paint(CaveRock, 0.09f).Blob(new(0, 1.3f, 0), new(3.1f, 3.6f, 3.1f), 0.20f);
        for (int i = 0; i < 5; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 5 + kit.Dice(-0.3f, 0.3f));
            float size = kit.Dice(0.9f, 1.5f);
            kit.Paint(CaveRock * kit.Dice(0.92f, 1.1f), 0.08f)
                .Blob(new(c * 1.1f, kit.Dice(0.1f, 1.0f), s * 1.1f), new(size, size * 1.2f, size), 0.25f, i % 2);
        }
        return kit.Tone(new(1.05f, 1.02f, 1.0f), new(0.12f, 0.12f, 0.16f)).Occlude(0.7f, 0.6f);
    }

    private static MeshKit Rubble(int seed)
    {
        var kit = new MeshKit(seed + 75);
        for (int i = 0; i < 6; i++)
            kit.Paint(CaveRock * kit.Dice(0.42f, 0.6f), 0.08f)
                .Blob(new(kit.Dice(-0.8f, 0.8f), 0.1f, kit.Dice(-0.8f, 0.8f)), new Vector3(1.5f, kit.Dice(0.6f, 1.1f), 1.4f) * kit.Dice(0.9f, 1.2f),
                0.22f, 0);
        return kit.Occlude(0.7f, 0.5f);
    }
}
