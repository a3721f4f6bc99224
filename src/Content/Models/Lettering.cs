using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Capitals and figures as a hand paints them with a flat brush, for signs and for paint on the ground.</summary>
public static class Lettering
{
    /// <summary>In fifths of the letters' height: half the brush, the room between two letters, a space, and what a letter has at most.</summary>
    private const float Brush = 0.53f, Gap = 0.55f, Space = 2.2f, Room = 4;

    /// <summary>The corner of a narrow angle is cut off at so many times half the brush.</summary>
    private const float LongestCorner = 2;

    /// <summary>
    /// The strokes of each letter. A point is two digits: how far to the right, of 6 for most letters, and how far up, of 8. A stroke that ends
    /// where it began is a ring.
    /// </summary>
    private static readonly Dictionary<char, string> letters = new()
    {
        ['A'] = "003760 1252", ['B'] = "00084857554404 045463615000", ['C'] = "6758280602205061", ['D'] = "00084866624000",
        ['E'] = "60000868 0454", ['F'] = "000868 0454", ['G'] = "67582806022040616434", ['H'] = "0008 6068 0464", ['I'] = "0008",
        ['J'] = "5852401002", ['K'] = "0008 5803 2560", ['L'] = "080050", ['M'] = "0008 8088 074287", ['N'] = "0008 6068 0761",
        ['O'] = "280602204062664828", ['P'] = "00084867644303", ['Q'] = "280602204062664828 4260", ['R'] = "00084867644303 3360",
        ['S'] = "675818070514546361501001", ['T'] = "0868 3038", ['U'] = "080220406268", ['V'] = "083168", ['W'] = "0821466188",
        ['X'] = "0068 0860", ['Y'] = "083468 3430", ['Z'] = "08680060", ['0'] = "180701104051574818", ['1'] = "2820 0627",
        ['2'] = "07184857550050", ['3'] = "07184857554424 445351401001", ['4'] = "4048 470262", ['5'] = "580805455451401001",
        ['6'] = "5748180701104051534404", ['7'] = "085820", ['8'] = "180705144455574818 140301104051534414", ['9'] = "0110405157481807051454",
        ['-'] = "0444", ['.'] = "0001", ['\''] = "0807",
    };

    /// <summary>Lines of text around that point, facing +Z. A '/' begins a new line, and any other sign is a space.</summary>
    public static MeshKit Letters(this MeshKit kit, string text, Vector3 centre, float height)
    {
        string[] lines = text.Split('/');
        foreach (var (number, line) in lines.Index())
        {
            float width = line.Sum(Width) - Gap, squeeze = MathF.Min(1, (line.Length * Room - Gap) / width), at = -width / 2;
            foreach (var (place, letter) in line.Index())
            {
                // No two letters of a hand are quite alike.
                var (tilt, lift) = MathF.SinCos(place * 2.4f + letter + number);
                var corner = new Vector2(at + Brush, ((lines.Length - 1) / 2f - number) * 7 - 2 + lift * 0.12f);
                foreach (string stroke in letters.GetValueOrDefault(letter, "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
                    Stroke(Points(stroke), point => Place(corner + point + new Vector2(point.Y * tilt * 0.04f, 0), squeeze));
                at += Width(letter);
            }
        }
        return kit;

        Vector3 Place(Vector2 point, float squeeze) => centre + new Vector3(-point.X * squeeze, point.Y, 0) * (height / 5);

        void Stroke(Vector2[] points, Func<Vector2, Vector3> place)
        {
            var sides = Sides(points);
            for (int i = 1; i < points.Length; i++)
                kit.Face(place(points[i - 1] + sides[i - 1]), place(points[i] + sides[i]), place(points[i] - sides[i]), place(points[i - 1] - sides[i - 1]));
        }
    }

    private static float Width(char letter) => letters.TryGetValue(letter, out string? strokes)
        ? strokes.Split(' ').SelectMany(Points).Max(point => point.X) + 2 * Brush + Gap : Space;

    private static Vector2[] Points(string stroke)
    {
        var points = stroke.Chunk(2).Select(pair => new Vector2((pair[0] - '0') * 0.4f, (pair[1] - '0') * 0.5f)).ToArray();
        if (points[0] == points[^1]) return points;
        // The brush is as wide as it is long: it reaches beyond both ends.
        var (first, last) = (Vector2.Normalize(points[0] - points[1]), Vector2.Normalize(points[^1] - points[^2]));
        points[0] += first * Brush;
        points[^1] += last * Brush;
        return points;
    }

    /// <summary>From each point to the left edge of the stroke.</summary>
    private static Vector2[] Sides(Vector2[] points)
    {
        bool isRing = points[0] == points[^1];
        var sides = new Vector2[points.Length];
        Vector2 first = Left(points[0], points[1]), last = Left(points[^2], points[^1]);
        for (int i = 0; i < points.Length; i++)
        {
            bool isFirst = i == 0, isLast = i == points.Length - 1;
            var before = isFirst ? first : Left(points[i - 1], points[i]);
            var after = isLast ? last : Left(points[i], points[i + 1]);
            if (isRing && isFirst) before = last;
            if (isRing && isLast) after = first;
            var middle = Vector2.Normalize(before + after);
            sides[i] = middle * (Brush * MathF.Min(LongestCorner, 1 / Vector2.Dot(middle, before)));
        }
        return sides;

        static Vector2 Left(Vector2 from, Vector2 to)
        {
            var way = Vector2.Normalize(to - from);
            return new(-way.Y, way.X);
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

    /// <summary>A post with two arms, each as long as its words and pointed at its end.</summary>
    /// <param name="side">To which the upper one points: 1 right, -1 left. The lower one points to the other.</param>
    public static Model Signpost(string text, float side = 1) => Stock.Low(() =>
    {
        const float Letter = 0.21f, Half = 0.17f, Beyond = 0.17f;
        string[] arms = text.Split('/');
        var kit = new MeshKit(11);
        kit.Paint(Weathered).Box(new(0, 0.95f, 0), new(0.11f, 1.9f, 0.11f), 0.02f);
        using (kit.At(new(0, 1.62f, 0.08f), new(0, 0, 3 * side))) Arm(arms[0], side);
        using (kit.At(new(0, 1.22f, 0.08f), new(0, 0, -3 * side))) Arm(arms[1], -side);
        return kit.Occlude(0.6f, 0.4f);

        void Arm(string words, float side)
        {
            float end = words.Length * Letter * 0.4f + 0.08f;
            kit.Paint(Plank * 1.1f, 0.04f);
            if (side > 0) kit.Slab(0.05f, new(-end, -Half), new(end, -Half), new(end + Beyond, 0), new(end, Half), new(-end, Half));
            else kit.Slab(0.05f, new(-end, -Half), new(end, -Half), new(end, Half), new(-end, Half), new(-end - Beyond, 0));
            kit.Paint(Charcoal * 0.6f, 0).Letters(words, new(0, 0, 0.035f), Letter);
        }
    }, 0.2f, 1.5f, 0.2f);

    /// <summary>A board on two legs, as large as its words. A line round them keeps it a board where it makes way, and its colour is that of the ground.</summary>
    public static Model Board(string text, Vector3 board, Vector3 ink, float letters = 0.26f)
    {
        const float Edge = 0.04f;
        string[] lines = text.Split('/');
        float width = lines.Max(line => line.Length) * letters * 0.8f + 0.25f, height = lines.Length * letters * 1.4f + 0.15f;
        return Stock.Low(() =>
        {
            var kit = new MeshKit(901);
            using (kit.At(default, new(-14, 0, 0)))
            {
                kit.Both(() => kit.Paint(PlankDark).Cuboid(width / 2 - 0.1f, 0, -0.07f, 0.08f, 0.9f + height, 0.08f)).Paint(board, 0.02f)
                    .Cuboid(0, 0.8f, 0, width, height, 0.06f).Paint(ink, 0);
                Vector3 middle = new(0, 0.8f + height / 2, 0.036f), up = new(0, height / 2 - Edge, 0);
                kit.Mark(middle + up, width - Edge, Edge).Mark(middle - up, width - Edge, Edge)
                    .Both(() => kit.Mark(middle + new Vector3(width / 2 - Edge, 0, 0), Edge, height - Edge * 2));
                return kit.Letters(text, middle with { Z = 0.05f }, letters);
            }
        }, width, 1, 0.3f);
    }
}
