/*
 * Builds two creatures, each a skeleton with a mesh drawn on its bones, which Model hands over
 * together. The pig takes its frame, trunk and legs from BeastParts, whereas the gull has joints
 * of its own, as it stands on two feet and keeps its fore limbs folded along its sides. The calls
 * are chained, and a bone or a paint holds until the next one replaces it.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Pink with one black end.</summary>
public static class Pig
{
    private static readonly Skeleton bones =
        BeastParts.Frame(0.46f, new(0.16f, 0.3f), new(0.16f, 0.2f, 0.3f), new(0, 0.48f, 0.34f), new(0, 0.5f, 0.48f), -0.55f, 0.16f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        var hide = Rgb(0xE8A9A0);
        // The pink trunk starts at -0.14, over the black one that ends at -0.05, and is slightly
        // wider, so it hides the seam. Head and legs set no paint and stay pink. Legs reads the
        // joints from the bones, so it follows any change to them.
        var kit = new MeshKit(57).Paint(Pitch).Trunk(Bone.Hips, 0.48f, new(-0.58f, 0.28f, 0.28f), new(-0.4f, 0.56f, 0.52f), new(-0.05f, 0.6f, 0.56f))
            .Paint(hide).Trunk(Bone.Chest, 0.48f, new(-0.14f, 0.62f, 0.58f), new(0.28f, 0.56f, 0.52f), new(0.48f, 0.4f, 0.4f))
            .Trunk(Bone.Head, 0.48f, new(0.42f, 0.42f, 0.42f), new(0.64f, 0.3f, 0.3f), new(0.72f, 0.18f, 0.17f), new(0.82f, 0.2f, 0.18f))
            .Legs(bones, 0.11f, 0.06f, 0.05f);
        // Drawn outside Both, since its curl leans to one side and would otherwise be doubled.
        kit.On(Bone.Tail).Tube(new(0, 0.55f, -0.55f), new(0.05f, 0.68f, -0.66f), 0.025f, 0.012f, 4);
        return kit.Both(() => kit.On(Bone.Head).Paint(Pink).Blade(new(0.06f, 0.69f, 0.5f), new(0.2f, 0.62f, 0.46f), new(0.25f, 0.74f, 0.68f))
            .Paint(Charcoal, 0).Box(new(0.12f, 0.57f, 0.63f), new(0.035f)).Box(new(0.04f, 0.48f, 0.82f), new(0.03f))).Finish();
    }
}

/// <summary>Walks, since nobody drops chips any more. Its fore limbs are the wings.</summary>
public static class Gull
{
    /// <summary>
    /// Only the foot has a touch on the ground. The arm's joints run backwards at nearly one
    /// height, which is the folded wing.
    /// </summary>
    private static readonly Skeleton bones = new Skeleton()
        .Joint(Bone.Hips, 0, 0.32f, -0.06f).Joint(Bone.Chest, 0, 0.33f, 0.04f).Joint(Bone.Neck, 0, 0.38f, 0.16f).Joint(Bone.Head, 0, 0.54f, 0.22f)
        .Joint(Bone.Tail, 0, 0.34f, -0.22f)
        .Joint(Bone.ArmR, 0.1f, 0.4f, 0.1f).Joint(Bone.ElbowR, 0.14f, 0.39f, -0.1f).Joint(Bone.HandR, 0.1f, 0.39f, -0.3f)
        .Joint(Bone.LegR, 0.06f, 0.26f, 0).Joint(Bone.KneeR, 0.06f, 0.14f, -0.02f).Joint(Bone.FootR, 0.06f, 0.02f, 0).Touch(Bone.FootR, 0.06f, 0, 0);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        var kit = new MeshKit(58).Paint(Paper * 1.05f, 0.02f)
            .Trunk(Bone.Chest, 0.33f, new(-0.36f, 0.12f, 0.03f), new(-0.12f, 0.24f, 0.2f), new(0.1f, 0.26f, 0.25f), new(0.24f, 0.1f, 0.1f));
        kit.On(Bone.Neck).Tube(new(0, 0.36f, 0.14f), new(0, 0.55f, 0.22f), 0.09f, 0.06f).On(Bone.Head).Blob(new(0, 0.58f, 0.24f), new(0.17f), 0, 0)
            .Paint(Mustard).Tube(new(0, 0.57f, 0.3f), new(0, 0.54f, 0.46f), 0.03f, 0.01f, 4);
        // The whole wing hangs on the upper arm and the whole leg, foot included, on the thigh.
        // Bending an elbow or a knee therefore shows nothing: both limbs swing stiffly.
        return kit.Both(() => kit.On(Bone.Head).Paint(Charcoal, 0).Box(new(0.068f, 0.6f, 0.28f), new(0.025f))
            .On(Bone.ArmR).Paint(Steel).Blob(new(0.1f, 0.39f, -0.06f), new(0.13f, 0.15f, 0.46f), 0, 0)
            .Paint(Charcoal).Tube(new(0.09f, 0.4f, -0.22f), new(0.04f, 0.42f, -0.48f), 0.04f, 0, 4)
            .On(Bone.LegR).Paint(Orange).Tube(new(0.06f, 0.26f, 0), new(0.06f, 0.01f, 0), 0.015f, 0.012f, 4)
            .Box(new(0.06f, 0.01f, 0.04f), new(0.08f, 0.02f, 0.11f))).Finish();
    }
}
