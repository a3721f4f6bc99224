using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>
/// Capitals and figures of three squares by five, for signs and for paint on the ground. Letters with a slant need five narrow ones in a row.
/// </summary>
public static class Lettering
{
    private const string Known = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ-";

    private const float Narrow = 0.7f;

    /// <summary>A row of squares for each line of those letters, from the top.</summary>
    private static readonly Dictionary<char, string[]> slanted = new()
    {
        ['M'] = ["#...#", "##.##", "#.#.#", "#...#", "#...#"], ['N'] = ["#...#", "##..#", "#.#.#", "#..##", "#...#"],
        ['W'] = ["#...#", "#...#", "#.#.#", "##.##", "#...#"],
    };

    /// <summary>An octal digit for each row, from the top.</summary>
    private static readonly string[] glyphs =
        ("75557 26227 71747 71317 55711 74717 74757 71122 75757 75717 25755 65656 34443 65556 74647 74644 34553 55755 72227 "
        + "11152 55655 44447 57755 75555 25552 75744 25573 65655 34216 72222 55557 55552 55775 55255 55222 71247 00700").Split(' ');

    /// <summary>Lines of text around that point, facing +Z. A '/' begins a new line, and any other sign is a space.</summary>
    public static MeshKit Letters(this MeshKit kit, string text, Vector3 centre, float height)
    {
        float dot = height / 5;
        string[] lines = text.Split('/');
        foreach (var (number, line) in lines.Index())
        foreach (var (place, letter) in line.Index().Where(one => Known.Contains(one.Item)))
        {
            float x = (place - (line.Length - 1) / 2f) * 4, top = ((lines.Length - 1) / 2f - number) * 7 + 2;
            if (slanted.TryGetValue(letter, out var rows)) Slanted(rows, x, top);
            else Upright(glyphs[Known.IndexOf(letter)], x, top);
        }
        return kit;

        void Upright(string glyph, float x, float top)
        {
            foreach (var (row, digit) in glyph.Index())
            {
                (float Middle, int Width)[] strokes = digit switch
                {
                    '1' => [(1, 1)], '2' => [(0, 1)], '3' => [(0.5f, 2)], '4' => [(-1, 1)], '5' => [(-1, 1), (1, 1)], '6' => [(-0.5f, 2)],
                    '7' => [(0, 3)], _ => [],
                };
                foreach (var (middle, width) in strokes) kit.Mark(centre + new Vector3(-(x + middle), top - row, 0) * dot, width * dot, dot);
            }
        }

        void Slanted(string[] rows, float x, float top)
        {
            foreach (var (row, squares) in rows.Index())
            foreach (var (column, _) in squares.Index().Where(one => one.Item == '#'))
                kit.Mark(centre + new Vector3(-(x + (column - 2) * Narrow), top - row, 0) * dot, Narrow * dot, dot);
        }
    }

    /// <summary>Lays what is built onto the ground, with its top towards -Z.</summary>
    public static MeshKit OnGround(this MeshKit kit, Action build, float height = 0.02f)
    {
        using (kit.At(new(0, height, 0), new(-90, 0, 0))) build();
        return kit;
    }

    /// <summary>Painted on the ground; it is read from the side that the model faces.</summary>
    public static Model Stencil(string text, float height, Vector3 colour) => new(() =>
    {
        var kit = new MeshKit(900).Paint(colour, 0.04f);
        return kit.OnGround(() => kit.Letters(text, default, height), 0.075f);
    });

    /// <summary>A board on two legs, as large as its words.</summary>
    public static Model Board(string text, Vector3 board, Vector3 ink, float letters = 0.26f)
    {
        string[] lines = text.Split('/');
        float width = lines.Max(line => line.Length) * letters * 0.8f + 0.25f, height = lines.Length * letters * 1.4f + 0.15f;
        return Stock.Low(() =>
        {
            var kit = new MeshKit(901);
            using (kit.At(default, new(-14, 0, 0)))
                return kit.Both(() => kit.Paint(PlankDark).Cuboid(width / 2 - 0.1f, 0, -0.07f, 0.08f, 0.9f + height, 0.08f))
                    .Paint(board, 0.02f).Cuboid(0, 0.8f, 0, width, height, 0.06f)
                    .Paint(ink, 0).Letters(text, new(0, 0.8f + height / 2, 0.04f), letters);
        }, width, 1, 0.3f);
    }
}
