/*
 * Builds a trolley that walks like a beast: BeastParts.Frame gives it four legs, a neck and a
 * head, and Build hangs furniture on those bones. Trays, motor block, coil and posts ride on the
 * chest, the stalk on the neck and the lens on the head. Finish comes last, when all the shapes
 * are there to be shaded.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>A lab trolley with opinions: two white trays, a coil, and one red lens on a stalk.</summary>
public static class LabTrolley
{
    private static readonly Skeleton bones =
        BeastParts.Frame(0.5f, new(0.3f, 0.42f), new(0.3f, 0.24f, 0.42f), new(0, 0.85f, 0.3f), new(0, 1.3f, 0.34f), -0.5f, 0.3f);

    public static CreatureModel Model => new(bones, Build);

    public static MeshKit Build()
    {
        var kit = new MeshKit(56).On(Bone.Chest);
        kit.Paint(Paper).Box(new(0, 0.8f, 0), new(0.72f, 0.08f, 1.05f), 0.02f).Box(new(0, 0.3f, 0), new(0.72f, 0.08f, 1.05f), 0.02f)
            .Paint(Iron).Box(new(0, 0.5f, -0.05f), new(0.5f, 0.32f, 0.6f), 0.03f)
            .Paint(Mustard).Box(new(0, 0.3f, 0.57f), new(0.8f, 0.14f, 0.1f), 0.02f);
        // The coil stands on the upper tray, whose top is at 0.8 + 0.08 / 2 = 0.84.
        using (kit.At(new(0, 0.84f, -0.22f)))
            kit.Paint(Copper).Lathe(8, (0, 0.14f), (0.3f, 0.12f)).Shine(Paints.Sky * 1.3f, 0.7f).Blob(new(0, 0.4f, 0), new(0.28f), 0, 0);
        kit.Both(() =>
        {
            // The wheels hang on the hands and feet and move with the steps, while the posts stay
            // with the chest. Their 0.42 repeats the feet given to Frame, and a radius of 0.11 at
            // a height of 0.11 sets them on the ground.
            foreach (var (bone, z) in ((Bone, float)[])[(Bone.HandR, 0.42f), (Bone.FootR, -0.42f)])
                kit.On(Bone.Chest).Paint(Steel).Tube(new(0.3f, 0.12f, z), new(0.3f, 0.84f, z), 0.025f, 0.025f, 4)
                    .On(bone).Paint(Tyre).Tube(new(0.27f, 0.11f, z), new(0.36f, 0.11f, z), 0.11f, 0.11f, 8);
            kit.On(Bone.Chest).Paint(Mint).Tube(new(0.22f, 0.84f, 0.1f), new(0.22f, 1, 0.1f), 0.07f, 0.03f);
        });
        kit.On(Bone.Neck).Paint(Steel).Tube(new(0, 0.82f, 0.3f), new(0, 1.3f, 0.34f), 0.04f, 0.03f, 5)
            .On(Bone.Head).Paint(Paper).Box(new(0, 1.38f, 0.38f), new(0.3f, 0.22f, 0.36f), 0.04f)
            .Shine(Red * 1.3f).Tube(new(0, 1.38f, 0.54f), new(0, 1.38f, 0.6f), 0.09f, 0.08f, 8);
        return kit.Finish();
    }
}
