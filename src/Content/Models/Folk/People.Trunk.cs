using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>The trunk, which clothes follow.</summary>
public static partial class People
{
    /// <summary>The heights between which a chest bends on its hips.</summary>
    private const float Waist = 1.04f, Ribs = 1.07f;

    /// <summary>Below it cloth hangs on the legs.</summary>
    private const float HipJoint = 0.86f;

    /// <summary>Its shoulders are as wide as the arms stand apart: a belly pushes those out, and they would hang beside a narrow chest.</summary>
    private static Ring[] Trunk(Figure f)
    {
        float b = f.Core, s = MathF.Max(f.Shoulders, 1 + ArmShift(f) / 0.24f), out_ = (f.Belly - 1) * 0.07f;
        float hip = MathF.Max((1 + (f.Belly - 1) * 0.5f) * (2 - f.Waist), f.Stance);
        float rib = float.Lerp(s, b, 0.65f - 0.35f * f.Paunch), yoke = s * MathF.Max(1, 1 + (s - 1) * 0.35f), round = MathF.Max(0, f.Belly - 1);
        Ring ribs = new(1.18f, 0.39f * rib, 0.26f * rib, 0.4f, 0, out_ * 0.8f),
            waist = new(1.02f, 0.33f * b * f.Waist, 0.23f * b * f.Waist * (1 - 0.08f * f.Paunch), 0.3f, 0, out_);
        float tucked = 1 - round * 0.08f, full = 1 + round * 0.04f, above = 0.5f - 0.3f * f.Paunch; // a belly is fullest above the belt
        return
        [
            new(0.80f, 0.27f * hip, 0.20f * hip, 0.4f), new(0.90f, 0.35f * hip, 0.25f * hip, 0.4f, 0, out_ * 0.5f),
            waist with { Width = waist.Width * tucked, Depth = waist.Depth * tucked },
            new(1.10f, float.Lerp(waist.Width, ribs.Width, above) * full, float.Lerp(waist.Depth, ribs.Depth, above) * full, 0.35f, 0, out_), ribs,
            new(1.34f, 0.46f * s, 0.28f * (1 + (s - 1) * 0.7f), 0.4f), new(1.415f, 0.37f * yoke, 0.22f * s, 0.3f), new(1.465f, 0.17f, 0.17f),
        ];
    }

    /// <summary>
    /// A layer of cloth around the trunk from one height to another, whatever the figure. What is on the chest hangs on to the hips below the waist, and
    /// stretches from there to the ribs: so it never gapes, however round he is and however he bends.
    /// </summary>
    public static void Shell(MeshKit kit, Outfit o, float low, float high, float loose = 0.02f)
    {
        float[] between = [.. Trunk(o.Figure).Select(ring => ring.Y).Append(Ribs).Order().Where(y => y > low + 0.02f && y < high - 0.02f)];
        int from = kit.Corners.Count;
        kit.Loft(8, [.. between.Prepend(low).Append(high).Select(At)]);
        HangOnHips(kit, from);

        Ring At(float y) => TrunkAt(o.Figure, y) is var ring ? ring with { Width = ring.Width + loose * 2, Depth = ring.Depth + loose * 2 } : ring;
    }

    /// <summary>Lets what is worn on the chest, added since that corner, go with the hips below the waist.</summary>
    public static void HangOnHips(MeshKit kit, int from)
    {
        for (int i = from; i < kit.Corners.Count; i++)
            if (kit.Corners[i] is { Bone: Bone.Chest } corner && corner.Place.Y < Waist) kit.Corners[i] = corner with { Bone = Bone.Hips };
    }

    /// <summary>Cloth that hangs from the waist, and the belt over it.</summary>
    /// <param name="usual">From the hem upwards, for a usual figure. Broader hips widen it.</param>
    public static void Skirt(MeshKit kit, Outfit o, params ReadOnlySpan<Ring> usual)
    {
        int from = kit.Corners.Count;
        float wide = MathF.Max(1, TrunkAt(o.Figure, 0.9f).Width / TrunkAt(new(), 0.9f).Width) / o.Figure.Stance; // it is set apart with the legs
        var rings = new Ring[usual.Length];
        for (int i = 0; i < usual.Length; i++)
            rings[i] = usual[i].Y > HipJoint ? OverHips(usual[i]) : usual[i] with { Width = usual[i].Width * wide, Depth = usual[i].Depth * wide };
        kit.On(Bone.Hips).Loft(8, rings);
        Drape(kit, from);

        Ring OverHips(Ring ring)
        {
            Ring own = TrunkAt(o.Figure, ring.Y), common = TrunkAt(new(), ring.Y);
            return ring with
            {
                Width = ring.Width + MathF.Max(0, own.Width - common.Width), Depth = ring.Depth + MathF.Max(0, own.Depth - common.Depth),
                Z = MathF.Max(0, own.Z),
            };
        }
    }

    /// <summary>Lets cloth below the hips, added since that corner, move with the legs: it swings in a walk, and lies in a lap.</summary>
    public static void Drape(MeshKit kit, int from)
    {
        const float Knee = 0.46f;
        for (int i = from; i < kit.Corners.Count; i++)
        {
            var corner = kit.Corners[i];
            if (corner.Place.Y > HipJoint) continue;
            var right = corner.Place.Y > Knee ? Bone.LegR : Bone.KneeR;
            kit.Corners[i] = corner with { Bone = corner.Place.X > 0 ? right : right.Mirrored() };
        }
    }

    /// <summary>The cross-section of the bare trunk at a height.</summary>
    public static Ring TrunkAt(Figure figure, float y) => Between(Trunk(figure), y);

    private static Ring Between(Ring[] rings, float y)
    {
        int i = Math.Clamp(Array.FindIndex(rings, ring => ring.Y >= y), 1, rings.Length - 1);
        Ring a = rings[i - 1], b = rings[i];
        float t = (y - a.Y) / (b.Y - a.Y);
        return new(y, float.Lerp(a.Width, b.Width, t), float.Lerp(a.Depth, b.Depth, t), float.Lerp(a.Square, b.Square, t), float.Lerp(a.X, b.X, t),
            float.Lerp(a.Z, b.Z, t));
    }

    /// <summary>How far ahead the bare trunk reaches at that width and height.</summary>
    public static float Front(Figure figure, float x, float y)
    {
        var ring = TrunkAt(figure, y);
        float aside = MathF.Min(0.98f, MathF.Abs(x) * 2 / ring.Width), power = 2 / (1 - ring.Square);
        return ring.Z + ring.Depth / 2 * MathF.Pow(1 - MathF.Pow(aside, power), 1 / power);
    }

    /// <summary>How far behind it reaches there.</summary>
    public static float Back(Figure figure, float x, float y) => 2 * TrunkAt(figure, y).Z - Front(figure, x, y);

    /// <summary>A shell that only covers the front.</summary>
    public static void FrontShell(MeshKit kit, Outfit o, float low, float high, float loose = 0.02f)
    {
        int from = kit.Corners.Count;
        Shell(kit, o, low, high, loose);
        for (int i = kit.Corners.Count - 3; i >= from; i -= 3)
            if (kit.Corners[i].Normal.Z < 0.3f) kit.Corners.RemoveRange(i, 3);
    }

    private static void Torso(MeshKit kit, Outfit o)
    {
        var trunk = Trunk(o.Figure);
        kit.On(Bone.Hips).Paint(o.Trousers, Mottle(o)).Loft(8, trunk[..3]);
        if (o.Boots is { } leather) Shell(kit.Paint(leather * 0.8f), o, 0.985f, 1.035f, 0.008f);
        Shell(kit.On(Bone.Chest).Paint(o.Shirt, Mottle(o)), o, trunk[2].Y, trunk[^1].Y, loose: 0);
        if (o is { Sleeves: 0, Dead: false }) BareShoulders(kit, o);
        Seams(kit, o);
        if (o is { Dead: true, Sleeves: > 0 }) Collar(kit, o);
    }

    /// <summary>Of a shirt that has been slept in: it stands off the neck, and is full above the belt.</summary>
    private static void Collar(MeshKit kit, Outfit o)
    {
        Shell(kit.On(Bone.Chest).Paint(o.Shirt * 0.94f, 0), o, 1.035f, 1.075f, 0.013f);
        kit.Paint(o.Shirt * 1.12f, 0).Loft(6, new(1.415f, 0.28f, 0.25f, 0, 0, -0.01f), new(1.48f, 0.215f, 0.2f, 0, 0, -0.015f));
        kit.Both(() => kit.Blade(Over(0.025f, 1.445f, 0.034f), Over(0.125f, 1.41f, 0.026f), Over(0.06f, 1.335f, 0.024f)));

        Vector3 Over(float x, float y, float lift) => new(x, y, Front(o.Figure, 0, y) + lift);
    }

    /// <summary>What makes a pair of trousers of a painted hip: a fly, the mouths of two pockets, two more behind, and a buckle where there is a belt.</summary>
    private static void Seams(MeshKit kit, Outfit o)
    {
        const float Lift = 0.006f;
        kit.On(Bone.Hips).Paint(o.Trousers * 0.68f, 0).Face(At(-0.005f, 0.86f), At(0.007f, 0.86f), At(0.007f, 0.98f), At(-0.005f, 0.98f));
        kit.Both(() => kit.Face(At(0.125f, 0.905f), At(0.134f, 0.912f), At(0.09f, 0.975f), At(0.078f, 0.975f)));
        kit.Paint(o.Trousers * 0.78f, 0).Both(() => kit.Face(Behind(0.125f, 0.875f), Behind(0.035f, 0.865f), Behind(0.03f, 0.955f), Behind(0.125f, 0.965f)));
        if (o.Boots != null) kit.Paint(Brass, 0).Box(new(0, 1.01f, Front(o.Figure, 0, 1.01f) + 0.01f), new(0.058f, 0.046f, 0.016f), 0.006f);

        Vector3 At(float x, float y) => new(x, y, Front(o.Figure, x, y) + Lift);
        Vector3 Behind(float x, float y) => new(x, y, Back(o.Figure, x, y) - Lift);
    }

    /// <summary>Joins bare arms to the trunk, and cuts out the neck of a vest.</summary>
    private static void BareShoulders(MeshKit kit, Outfit o)
    {
        float s = o.Figure.Shoulders, joint = 0.245f + ArmShift(o.Figure), thick = o.Figure.UpperArms;
        kit.Paint(o.Skin, 0).Both(() => kit.Tube(new(0.12f * s, 1.38f, 0), new(joint, 1.345f, 0), 0.05f, 0.048f * thick, 8)
            .Blob(new(joint, 1.335f, 0), new(0.124f * thick), 0));
        kit.Loft(8, new(1.33f, 0.1f, 0.1f, 0, 0, 0.082f * s), new(1.42f, 0.2f, 0.17f, 0.2f, 0, 0.036f * s), new(1.47f, 0.18f, 0.17f));
    }
}
