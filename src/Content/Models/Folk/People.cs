namespace Tavrel.Content.Models;

/// <summary>People: 1.85 tall, a head of a quarter of that, big hands and boots, so that they read from above.</summary>
public static partial class People
{
    public const float HeadSize = 1.14f;

    public static readonly Vector3 Wrist = new(0.285f, 0.81f, 0.01f);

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

    /// <summary>The dead are angular and blotched; they are many, and seen from afar.</summary>
    private static float Mottle(Outfit o) => o.Dead ? 0.05f : 0.01f;

    /// <summary>Builds the mirror image of what is described for the right side, and not that itself.</summary>
    public static void OnLeft(MeshKit kit, Action right)
    {
        int from = kit.Corners.Count;
        kit.Both(right);
        kit.Corners.RemoveRange(from, (kit.Corners.Count - from) / 2);
    }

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
