using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>People: 1.85 tall, a head of a quarter of that, big hands and boots, so that they read from above.</summary>
public static class People
{
    public const float HeadSize = 1.14f;

    public static readonly Vector3 Wrist = new(0.285f, 0.81f, 0.01f);

    /// <summary>The heights between which a chest bends on its hips.</summary>
    private const float Waist = 1.04f, Ribs = 1.07f;

    /// <summary>Below it cloth hangs on the legs.</summary>
    private const float HipJoint = 0.86f;

    /// <summary>Below it are the feet, which grow less in length than in breadth.</summary>
    private const float Ankle = 0.17f;

    private const float GripHeight = 0.693f, GripScale = 1.2f, HeadFoot = 1.25f, LidsY = 1.7f, LidsZ = 0.06f;

    /// <summary>Somebody in these clothes.</summary>
    /// <param name="others">Of the same kind.</param>
    public static CreatureModel Model(Outfit o, int seed = 1, CreatureModel[]? others = null) => new(Bones(o.Figure), () => Build(o, seed))
    {
        Habit = o.Habit, Size = o.Figure.Height, Others = others ?? [],
        Grip = MeshKit.Place(Shoulders.Settled(o.Figure, Bone.HandR, new(0.278f + ArmShift(o.Figure), GripHeight, 0.02f)), new(90, 0, 0), GripScale),
    };

    private static MeshKit Build(Outfit o, int seed)
    {
        var kit = new MeshKit(seed);
        Torso(kit, o);
        kit.Both(() => { Leg(kit, o); Arm(kit, o); });
        Hand(kit, o, isOpen: o.OpenHands > 1 || o is { Dead: true, Tool: null });
        OnLeft(kit, () => Hand(kit, o, isOpen: o.OpenHands > 0 && !o.FoldsArms));
        Neck(kit, o);
        if (!o.Dead) kit.Smooth(0, 0.8f);
        using (OnHead(kit))
            if (o.Dead) DeadFaces.Add(kit, o);
            else Faces.Living(kit, o);
        int clothes = kit.Corners.Count;
        foreach (var garment in o.Wear) garment(kit, o);
        SetApart(kit, o.Figure.Stance);
        Shoulders.Settle(kit, o.Figure);
        if (!o.Dead) kit.Smooth(clothes, 0.5f);
        Heads.Mould(kit, o.Face.Head).Occlude(0.6f, 0.16f, ground: false);
        if (o.Dead) return kit;
        kit.On(Bone.Head).Add(OnFace(Faces.Mien, o), default);

        // Eyelids wait upside down inside the skull. Half a turn brings them over the eyes: see Postures.Shut.
        return kit.On(Bone.Lids).Add(OnFace(Faces.Lids, o), new(0, LidsY * 2, LidsZ * 2), new(180, 0, 0));
    }

    /// <summary>Some feature of a face by itself, which follows the shape of its head.</summary>
    public static MeshKit OnFace(Garment feature, Outfit o)
    {
        var kit = new MeshKit();
        using (OnHead(kit)) feature(kit, o);
        return Heads.Mould(kit, o.Face.Head);
    }

    private static Skeleton Bones(Figure f)
    {
        float arm = ArmShift(f), apart = f.Stance;
        Vector3 shoulder = Shoulders.Settled(f, Bone.ArmR, new(0.245f + arm, 1.34f, 0)), elbow = Shoulders.Settled(f, Bone.ElbowR, new(0.275f + arm, 1.06f, 0)),
            hand = Shoulders.Settled(f, Bone.HandR, new(0.285f + arm, 0.80f, 0.01f));
        return new Skeleton()
            .Joint(Bone.Hips, 0, 0.92f, 0).Joint(Bone.Chest, 0, 1.02f, 0).Joint(Bone.Neck, 0, 1.40f, 0).Joint(Bone.Head, 0, 1.48f, 0.01f)
            .Joint(Bone.Lids, 0, LidsY, LidsZ)
            .Joint(Bone.ArmR, shoulder.X, shoulder.Y, 0).Joint(Bone.ElbowR, elbow.X, elbow.Y, 0).Joint(Bone.HandR, hand.X, hand.Y, hand.Z)
            .Joint(Bone.LegR, 0.105f * apart, 0.88f, 0).Joint(Bone.KneeR, 0.115f * apart, 0.49f, 0.01f).Joint(Bone.FootR, 0.12f * apart, 0.10f, 0)
            .Touch(Bone.FootR, 0.12f * apart, 0, -0.09f).Touch(Bone.FootR, 0.12f * apart, 0, 0.19f).Touch(Bone.KneeR, 0.115f * apart, 0.48f, 0.07f)
            .Touch(Bone.HandR, 0.29f, 0.68f, 0).Touch(Bone.ElbowR, 0.28f, 1.04f, -0.05f)
            .Touch(Bone.Hips, 0, 0.9f, -0.14f).Touch(Bone.Chest, 0, 1.32f, -0.15f).Touch(Bone.Chest, 0, 1.3f, 0.15f)
                .Touch(Bone.Head, 0, 1.7f, -0.17f);
    }

    /// <summary>How far broad shoulders and a belly push the arms out.</summary>
    public static float ArmShift(Figure f) => 0.17f * (f.Shoulders - 1) + 0.05f * (f.Belly - 1) * (1 - 0.6f * f.Paunch);

    /// <summary>How far the elbows stand off beside a paunch, which the shoulders above it don't make room for.</summary>
    public static float PastTheBelly(Figure f) => f.Paunch > 0 ? MathF.Max(0, TrunkAt(f, 1.05f).Width / 2 - 0.235f - ArmShift(f)) : 0;

    // ---- The trunk, which clothes follow ----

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

    /// <summary>The dead are angular and blotched; they are many, and seen from afar.</summary>
    private static float Mottle(Outfit o) => o.Dead ? 0.05f : 0.01f;

    // ---- Limbs: the right ones; the left ones are their mirror image ----

    private static void Leg(MeshKit kit, Outfit o)
    {
        float l = o.Figure.Legs;
        Vector3 thigh = o.Legs > 0 ? o.Trousers : o.Skin, calf = o.Legs > 1 ? o.Trousers : o.Skin;
        kit.On(Bone.LegR).Paint(thigh, Mottle(o)).Loft(6, new(0.93f, 0.17f * l, 0.18f * l, 0, 0.095f), new(0.82f, 0.215f * l, 0.235f * l, 0, 0.105f),
            new(0.47f, 0.165f * l, 0.175f * l, 0, 0.115f));
        if (!o.Dead) kit.On(Bone.KneeR).Paint(calf, 0).Blob(new(0.115f, 0.485f, 0.008f), new Vector3(0.135f, 0.17f, 0.145f) * l, 0, 0);
        kit.On(Bone.KneeR).Paint(calf, Mottle(o)).Loft(6, new(0.54f, 0.14f * l, 0.14f * l, 0, 0.115f, 0.006f),
            new(0.38f, 0.175f * l, 0.19f * l, 0, 0.117f, -0.01f), new(0.10f, 0.11f * l, 0.12f * l, 0, 0.12f));
        if (!o.Dead) TurnUp(kit, o, l);
        if (o.Boots is not { } boots)
        {
            // A little off the ground, or it would be seen through the sole of a low shoe.
            kit.On(Bone.FootR).Paint(o.Skin, Mottle(o)).Loft(8, new(0.014f, 0.135f, 0.28f, 0.4f, 0.125f, 0.055f), new(0.04f, 0.145f, 0.29f, 0.3f, 0.125f, 0.055f),
                new(0.09f, 0.12f, 0.19f, 0.1f, 0.122f, 0.02f), new(0.15f, 0.1f, 0.11f, 0, 0.12f));
            return;
        }
        kit.On(Bone.KneeR).Paint(boots).Loft(6, new(0.30f, 0.14f * l, 0.15f * l, 0, 0.12f), new(0.27f, 0.195f * l, 0.205f * l, 0, 0.12f),
            new(0.06f, 0.16f * l, 0.175f * l, 0, 0.12f));
        Feet.Shoe(kit.On(Bone.FootR), boots, l, sides: o.Dead ? 6 : 8);
    }

    /// <summary>Legs of a strong man, with boots, turn-ups and skirts: as much broader as they are farther apart.</summary>
    private static void SetApart(MeshKit kit, float apart)
    {
        if (apart == 1) return;
        for (int i = 0; i < kit.Corners.Count; i++)
            if (kit.Corners[i] is { Bone: >= Bone.LegL and <= Bone.FootR } corner)
                kit.Corners[i] = corner with { Place = corner.Place * new Vector3(apart, 1, corner.Place.Y < Ankle ? MathF.Sqrt(apart) : apart) };
    }

    /// <summary>The hem of a leg, which stands away from it: above the knee, or above bare ankles and low shoes.</summary>
    private static void TurnUp(MeshKit kit, Outfit o, float l)
    {
        if (o.Legs == 1)
            kit.On(Bone.LegR).Paint(o.Trousers * 1.12f, 0).Loft(8, new(0.485f, 0.185f * l, 0.2f * l, 0, 0.115f), new(0.5f, 0.205f * l, 0.22f * l, 0, 0.114f),
                new(0.545f, 0.205f * l, 0.22f * l, 0, 0.113f), new(0.55f, 0.17f * l, 0.18f * l, 0, 0.113f));
        else if (o is { Legs: > 1, Boots: null })
            kit.On(Bone.KneeR).Paint(o.Trousers * 1.12f, 0).Loft(8, new(0.125f, 0.13f * l, 0.14f * l, 0, 0.12f), new(0.135f, 0.155f * l, 0.165f * l, 0, 0.12f),
                new(0.185f, 0.16f * l, 0.17f * l, 0, 0.12f), new(0.19f, 0.13f * l, 0.14f * l, 0, 0.12f));
    }

    private static void Arm(MeshKit kit, Outfit o)
    {
        using var side = kit.At(new(ArmShift(o.Figure), 0, 0));
        if (o.Dead) DeadArm(kit, o, o.Figure.UpperArms, o.Figure.Forearms);
        else LivingArm(kit, o, o.Figure.UpperArms, o.Figure.Forearms);
    }

    /// <summary>Shoulder, elbow and wrist are round, so that no gap opens however they bend.</summary>
    private static void LivingArm(MeshKit kit, Outfit o, float u, float l)
    {
        Vector3 upper = o.Sleeves > 0 ? o.Shirt : o.Skin, lower = o.Sleeves > 1 ? o.Shirt : o.Skin;
        float loose = o.Sleeves > 0 ? u : u * 0.92f, elbow = o.Sleeves > 0 ? l : l * 0.92f;
        kit.On(Bone.ArmR).Paint(upper, 0).Loft(8, [Round(1.01f, 0.07f, 0.275f), .. upperArm.Select(ring => Thick(ring, loose))]);
        kit.On(Bone.ElbowR).Paint(lower, 0).Loft(8, Round(1.11f, 0.05f, 0.275f), Round(1.07f, 0.112f * elbow, 0.275f),
            Round(1f, 0.124f * elbow, 0.278f), o.Sleeves > 1 ? Round(0.89f, 0.096f * l, 0.282f) : Round(0.8f, 0.074f * l, 0.286f));
        if (o.Sleeves > 1)
            kit.Paint(o.Shirt * 0.8f, 0).Loft(8, Round(0.85f, 0.08f * l, 0.283f), Round(0.855f, 0.106f * l, 0.283f), Round(0.9f, 0.112f * l, 0.281f),
                Round(0.905f, 0.09f * l, 0.281f));
        else if (o.Sleeves == 1)
            kit.On(Bone.ArmR).Paint(o.Shirt * 0.8f, 0).Loft(8, Round(1.035f, 0.1f * loose, 0.275f), Round(1.04f, 0.138f * loose, 0.275f),
                Round(1.09f, 0.143f * loose, 0.273f), Round(1.095f, 0.11f * loose, 0.273f));
        if (o.Sleeves > 1) kit.On(Bone.ElbowR).Paint(o.Skin, 0).Loft(6, Round(0.88f, 0.085f * l, 0.283f), Round(0.8f, 0.078f * l, 0.286f));
        kit.On(Bone.HandR).Paint(o.Skin, 0).Blob(new(0.286f, 0.803f, 0.004f), new(0.076f * l), 0, 0);
    }

    /// <summary>
    /// From the elbow to a shoulder that slopes on from the neck. It is broadest below the joint, and from there on it tapers: with its weight at the top it
    /// would be a ball on a tube.
    /// </summary>
    private static readonly Ring[] upperArm =
        [Round(1.07f, 0.116f, 0.274f), Round(1.18f, 0.132f, 0.266f), Round(1.29f, 0.15f, 0.25f), Round(1.378f, 0.13f, 0.229f), Round(1.408f, 0.08f, 0.215f)];

    private static Ring Round(float y, float width, float x) => new(y, width, width * 1.06f, 0, x);

    private static Ring Thick(Ring ring, float times) => ring with { Width = ring.Width * times, Depth = ring.Depth * times };

    /// <summary>What is worn round the right upper arm from one height to another, so far above the sleeve.</summary>
    public static void Band(MeshKit kit, Figure figure, float low, float high, float above)
    {
        using var side = kit.On(Bone.ArmR).At(new(ArmShift(figure), 0, 0));
        kit.Loft(8, [At(low), .. upperArm.Where(ring => ring.Y > low && ring.Y < high).Select(ring => At(ring.Y)), At(high)]);

        Ring At(float y)
        {
            var ring = Thick(Between(upperArm, y), figure.UpperArms);
            return ring with { Width = ring.Width + above * 2, Depth = ring.Depth + above * 2 };
        }
    }

    /// <summary>On top of the right shoulder, along its slope.</summary>
    public static MeshKit.Placing OnShoulder(MeshKit kit, Figure figure) => kit.On(Bone.Chest).At(new(0.185f * figure.Shoulders, 1.432f, 0), new(0, 0, -20));

    private static void DeadArm(MeshKit kit, Outfit o, float u, float l)
    {
        kit.On(Bone.ArmR).Paint(o.Sleeves > 0 ? o.Shirt : o.Skin)
            .Loft(6, new(1.41f, 0.08f * u, 0.10f * u, 0, 0.22f), new(1.35f, 0.165f * u, 0.18f * u, 0, 0.242f),
            new(1.23f, 0.16f * u, 0.17f * u, 0, 0.262f), new(1.04f, 0.115f * u, 0.12f * u, 0, 0.275f));
        kit.On(Bone.ElbowR).Paint(o.Sleeves > 1 ? o.Shirt : o.Skin)
            .Loft(6, new(1.10f, 0.115f * l, 0.12f * l, 0, 0.275f), new(1.00f, 0.14f * l, 0.145f * l, 0, 0.278f),
            new(0.90f, 0.125f * l, 0.13f * l, 0, 0.28f));
        if (o.Sleeves > 1)
            kit.Paint(o.Shirt * 0.8f, 0).Loft(6, new(0.885f, 0.15f * l, 0.155f * l, 0, 0.281f), new(0.94f, 0.155f * l, 0.16f * l, 0, 0.279f));
        else if (o.Sleeves == 1)
            kit.On(Bone.ArmR).Paint(o.Shirt * 0.8f, 0).Loft(6, new(1.03f, 0.14f * u, 0.145f * u, 0, 0.275f), new(1.085f, 0.15f * u, 0.155f * u, 0, 0.273f)).On(Bone.ElbowR);
        kit.Paint(o.Skin).Loft(6, new(0.93f, 0.105f * l, 0.115f * l, 0, 0.28f), new(0.79f, 0.085f * l, 0.095f * l, 0, 0.285f, 0.01f));
    }

    /// <summary>Larger than life, as they say much of what people do.</summary>
    private static void Hand(MeshKit kit, Outfit o, bool isOpen)
    {
        using var side = kit.At(new(ArmShift(o.Figure), 0, 0));
        using var hand = Grown(kit, Wrist, (o.Dead ? 1.2f : 1.12f) * MathF.Sqrt(o.Figure.Limbs));
        kit.On(Bone.HandR).Paint(o.Skin, Mottle(o));
        switch (o is { Dead: true, IsSeenClose: false }, isOpen)
        {
            case (true, true): Hands.DeadOpen(kit); break;
            case (true, false): Hands.DeadClosed(kit); break;
            case (false, true): Hands.Open(kit, o.Skin); break;
            default: Hands.Closed(kit, o.Skin); break;
        }
    }

    /// <summary>Builds the mirror image of what is described for the right side, and not that itself.</summary>
    public static void OnLeft(MeshKit kit, Action right)
    {
        int from = kit.Corners.Count;
        kit.Both(right);
        kit.Corners.RemoveRange(from, (kit.Corners.Count - from) / 2);
    }

    // ---- The head ----

    /// <summary>Everything built inside is larger, seen from a joint that stays where it is.</summary>
    private static MeshKit.Placing Grown(MeshKit kit, Vector3 joint, float size) => kit.At(joint * (1 - size), scale: size);

    /// <summary>For all that is built on a head: hats too.</summary>
    public static MeshKit.Placing OnHead(MeshKit kit) => Grown(kit.On(Bone.Head), new(0, HeadFoot, 0), HeadSize);

    /// <summary>A height of the body in the measures of <see cref="OnHead"/>.</summary>
    public static float WithinHead(float y) => HeadFoot + (y - HeadFoot) / HeadSize;

    private static void Neck(MeshKit kit, Outfit o)
    {
        float width = (o.Face.IsFine ? 0.125f : 0.145f) * MathF.Max(1, (1 + o.Figure.Shoulders) / 2);
        kit.On(Bone.Neck).Paint(o.Skin * new Vector3(0.86f, 0.79f, 0.78f), Mottle(o)) // in the shade of the chin
            .Loft(o.Dead ? 6 : 8, new(1.42f, width + 0.04f, width + 0.02f), new(1.48f, width, width), new(1.58f, width, width, 0, 0, 0.01f));
    }
}
