using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Npcs;

/// <summary>How trousers are cut: each kind of people has its own, by what it wears above them.</summary>
internal static class Trousers
{
    private const float Knee = 0.49f, Lift = 0.007f;

    /// <summary>Degrees on the way round a right leg, from its outer side to the front.</summary>
    private const float Outside = 0, Front = 90;

    /// <summary>The leg at some heights, as the body has it.</summary>
    private static readonly Ring[] leg =
    [
        new(0.1f, 0.11f, 0.12f, 0, 0.12f), new(0.38f, 0.175f, 0.19f, 0, 0.117f, -0.01f), new(Knee, 0.168f, 0.178f, 0, 0.115f),
        new(0.82f, 0.215f, 0.235f, 0, 0.105f), new(0.93f, 0.17f, 0.18f, 0, 0.095f),
    ];

    public static void Add(MeshKit kit, Outfit o, string clothes)
    {
        if (o.Legs < 2) return;
        var cloth = o.Trousers;
        switch (clothes)
        {
            case "uniform" when cloth.Y > cloth.Z: // in the field: a full pocket on each thigh
                kit.Both(() => Pocket(kit, o, Outside, 0.66f, 0.15f, cloth * 0.9f));
                break;
            case "uniform": kit.Both(() => Strip(kit.Paint(Mustard, 0), o, Outside, 0.016f, 0.86f, 0.2f)); break;
            case "shirt" or "jacket" or "coat" or "scarf": // pressed
                kit.Both(() => Strip(kit.Paint(cloth * 1.3f, 0), o, Front, 0.005f, 0.82f, 0.14f));
                break;
            case "apron" or "quilted" or "vest": // for work: sewn twice, and somewhere to put a rule
                kit.Both(() => Strip(kit.Paint(cloth * 0.7f, 0), o, Outside, 0.007f, 0.86f, 0.14f));
                Pocket(kit, o, Outside + 14, 0.68f, 0.13f, cloth * 1.14f);
                break;
            case "workshirt": // worn through, and mended once
                Patch(kit, o, Front - 12, 0.6f, Vector3.Lerp(cloth, Rgb(0x8C5A3C), 0.55f));
                break;
            case "roll": // a sailor's, with a flap that is buttoned at both sides
                kit.On(Bone.Hips).Both(() =>
                {
                    foreach (float y in (ReadOnlySpan<float>)[0.965f, 0.915f])
                        kit.Paint(Paper, 0).Box(new(0.085f, y, People.Front(o.Figure, 0.085f, y) + 0.01f), new(0.022f, 0.022f, 0.012f));
                });
                break;
        }
    }

    private static void Strip(MeshKit kit, Outfit o, float side, float half, float high, float low)
    {
        Piece(Bone.LegR, high, 0.7f);
        Piece(Bone.LegR, 0.7f, Knee);
        Piece(Bone.KneeR, Knee, 0.38f);
        Piece(Bone.KneeR, 0.38f, low);

        void Piece(Bone bone, float from, float to) => Cloth(kit.On(bone), o, side, half, from, to);
    }

    private static void Patch(MeshKit kit, Outfit o, float side, float y, Vector3 cloth) =>
        Cloth(kit.On(Bone.LegR).Paint(cloth, 0), o, side, 0.045f, y + 0.05f, y - 0.06f);

    private static void Cloth(MeshKit kit, Outfit o, float side, float half, float high, float low) =>
        kit.Face(At(o, side, high, -half), At(o, side, high, half), At(o, side, low, half), At(o, side, low, -half));

    /// <summary>With a flap.</summary>
    private static void Pocket(MeshKit kit, Outfit o, float side, float y, float high, Vector3 cloth)
    {
        using var onLeg = kit.On(Bone.LegR).At(At(o, side, y, 0), new(0, 90 - side, 0));
        kit.Paint(cloth, 0).Box(default, new(0.115f, high, 0.035f), 0.008f).Paint(cloth * 0.78f, 0).Box(new(0, high * 0.36f, 0.004f), new(0.125f, high * 0.3f, 0.04f), 0.006f);
    }

    /// <summary>On the cloth, so far aside.</summary>
    private static Vector3 At(Outfit o, float side, float y, float aside)
    {
        int above = Math.Clamp(Array.FindIndex(leg, ring => ring.Y >= y), 1, leg.Length - 1);
        Ring a = leg[above - 1], b = leg[above];
        float t = (y - a.Y) / (b.Y - a.Y), thick = o.Figure.Legs / 2;
        var (ahead, outwards) = MathF.SinCos(side * Euler.Degree);
        // Six flat sides, the first of which faces outwards.
        float reach = MathF.Cos(30 * Euler.Degree) / MathF.Cos((side - 60 * MathF.Round(side / 60)) * Euler.Degree);
        return new(float.Lerp(a.X, b.X, t) + outwards * (float.Lerp(a.Width, b.Width, t) * thick * reach + Lift) - ahead * aside, y,
            float.Lerp(a.Z, b.Z, t) + ahead * (float.Lerp(a.Depth, b.Depth, t) * thick * reach + Lift) + outwards * aside);
    }
}
