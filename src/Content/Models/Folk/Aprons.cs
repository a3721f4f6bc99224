namespace Tavrel.Content.Models;

/// <summary>An apron is one sheet: it lies on the chest, bends at the waist, and hangs from the belly before the legs.</summary>
public static class Aprons
{
    /// <summary>From the hem upwards. Where the trunk bends, the sheet does too: so the shirt never comes through.</summary>
    private static readonly float[] rows = [0.68f, 0.77f, 0.87f, 0.995f, 1.035f, 1.07f, 1.1f, 1.18f, 1.25f, Top];

    /// <summary>From one edge to the other, in parts of half the width.</summary>
    private static readonly float[] columns = [-1, -0.75f, -0.36f, 0.36f, 0.75f, 1];

    public const float Top = 1.32f;

    private const float Hips = 0.9f, Waist = 1.05f, Belly = 1.1f, Lift = 0.018f;

    /// <summary>Rows and columns between which a pocket is sewn on.</summary>
    private const int PocketRow = 2, PocketColumn = 2;

    public static void Add(MeshKit kit, Outfit o, Vector3 cloth, Vector3 pocket)
    {
        var places = Places(o);
        People.Shell(kit.On(Bone.Hips).Paint(cloth * 0.82f, 0), o, 0.98f, 1.035f, 0.013f); // its strings
        kit.On(Bone.Chest);
        int sheet = kit.Corners.Count;
        using (kit.Whole())
            for (int row = 1; row < rows.Length; row++)
                for (int column = 1; column < columns.Length; column++)
                {
                    bool isPocket = row - 1 == PocketRow && column - 1 == PocketColumn;
                    Vector3 a = places[row - 1, column - 1], b = places[row - 1, column], c = places[row, column], d = places[row, column - 1];
                    kit.Paint(isPocket ? pocket : cloth, 0).Face(a, b, c, d);
                    if (b.Y < Waist) kit.Paint(cloth * 0.6f, 0).Face(d, c, b, a); // its back, which is seen from behind the legs
                }
        People.HangOnHips(kit, sheet);
    }

    /// <summary>Where the top of the bib ends on that side, and what its straps are sewn to.</summary>
    public static float HalfTop(Outfit o) => People.TrunkAt(o.Figure, 1.2f).Width * 0.27f;

    private static Vector3[,] Places(Outfit o)
    {
        var places = new Vector3[rows.Length, columns.Length];
        for (int column = 0; column < columns.Length; column++)
        {
            float ahead = 0;
            for (int row = rows.Length - 1; row >= 0; row--)
            {
                float side = columns[column], round = row == 0 ? 0.06f * side * side * side * side : 0; // the corners of the hem
                float y = rows[row] + round, x = side * HalfWidth(o, y), on = People.Front(o.Figure, x, MathF.Max(y, Hips)) + Lift;
                ahead = y > Belly ? on : MathF.Max(ahead, on); // from there on it falls straight down
                // Away from the thighs, which come forward in a step.
                if (y < Hips) ahead = MathF.Max(ahead, (0.14f + 0.35f * (Hips - y)) * o.Figure.Stance - 0.04f * side * side);
                places[row, column] = new(x, y, ahead);
            }
        }
        return places;
    }

    private static float HalfWidth(Outfit o, float y)
    {
        float waist = People.TrunkAt(o.Figure, Waist).Width * 0.4f;
        return y > Waist ? float.Lerp(waist, HalfTop(o), (y - Waist) / (Top - Waist)) : waist * (1 + 0.25f * (Waist - y));
    }
}
