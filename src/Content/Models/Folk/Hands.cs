namespace Tavrel.Content.Models;

/// <summary>Hands that hang from the wrist: closed round what they hold, or open, with which people explain and point.</summary>
public static class Hands
{
    /// <summary>
    /// The right one, hanging from the <see cref="People.Wrist"/>: four fingers curl round whatever it holds, which runs through them
    /// from back to front.
    /// </summary>
    public static void Closed(MeshKit kit, Vector3 skin)
    {
        Palm(kit, skin);
        for (int finger = 0; finger < 4; finger++)
        {
            float z = -0.027f + finger * 0.028f, curl = (3 - finger) * 0.006f;
            Vector3 knuckle = new(0.312f, 0.728f, z), joint = new(0.298f, 0.664f + curl, z), tip = new(0.256f, 0.66f + curl * 2, z);
            kit.Paint(skin * (finger % 2 == 0 ? 0.96f : 1), 0).Tube(knuckle, joint, 0.017f, 0.016f, 5)
                .Tube(joint + new Vector3(0.008f, 0.004f, 0), tip, 0.016f, 0.012f, 5);
        }
        kit.Paint(skin, 0).Tube(new(0.282f, 0.79f, 0.035f), new(0.258f, 0.74f, 0.072f), 0.026f, 0.018f, 5)
            .Tube(new(0.26f, 0.746f, 0.07f), new(0.252f, 0.7f, 0.074f), 0.018f, 0.013f, 5);
    }

    /// <summary>The right one, at ease: the fingers lie side by side, half curled, and follow what is under them.</summary>
    public static void Open(MeshKit kit, Vector3 skin)
    {
        Palm(kit, skin);
        for (int finger = 0; finger < 4; finger++)
        {
            float z = -0.025f + finger * 0.026f, shorter = finger switch { 0 => 0.012f, 3 => 0.006f, _ => 0 };
            Vector3 knuckle = new(0.312f, 0.728f, z), joint = new(0.302f, 0.676f + shorter, z), tip = new(0.262f, 0.645f + shorter, z);
            kit.Paint(skin * (finger % 2 == 0 ? 0.98f : 1), 0).Tube(knuckle, joint, 0.0185f, 0.018f, 5).Tube(joint, tip, 0.018f, 0.015f, 5);
        }
        kit.Paint(skin, 0).Tube(new(0.285f, 0.79f, 0.04f), new(0.28f, 0.735f, 0.068f), 0.025f, 0.018f, 5)
            .Tube(new(0.28f, 0.738f, 0.067f), new(0.268f, 0.695f, 0.07f), 0.018f, 0.013f, 5);
    }

    private static void Palm(MeshKit kit, Vector3 skin) =>
        kit.Paint(skin, 0).Loft(8, new(0.83f, 0.06f, 0.066f, 0, 0.286f, 0.006f), new(0.775f, 0.062f, 0.1f, 0.2f, 0.296f, 0.012f),
            new(0.715f, 0.044f, 0.112f, 0.4f, 0.31f, 0.014f));

    /// <summary>One of the dead: three thick fingers round whatever it holds, which runs through them from back to front.</summary>
    public static void DeadClosed(MeshKit kit)
    {
        kit.Box(new(0.304f, 0.748f, 0.012f), new(0.06f, 0.125f, 0.122f), 0, 0.85f);
        for (int finger = 0; finger < 3; finger++)
        {
            float z = -0.03f + finger * 0.042f;
            kit.Tube(new(0.312f, 0.705f, z), new(0.27f, 0.652f, z), 0.027f, 0.026f, 4).Tube(new(0.276f, 0.656f, z), new(0.234f, 0.694f, z), 0.026f, 0.018f, 4);
        }
        kit.Tube(new(0.28f, 0.785f, 0.055f), new(0.238f, 0.722f, 0.088f), 0.029f, 0.02f, 4);
    }

    /// <summary>One of the dead, which reaches for something: three long fingers and a thumb, spread and hooked.</summary>
    public static void DeadOpen(MeshKit kit)
    {
        kit.Box(new(0.3f, 0.742f, 0.012f), new(0.06f, 0.145f, 0.122f));
        for (int finger = 0; finger < 3; finger++)
        {
            float z = -0.03f + finger * 0.043f;
            kit.Tube(new(0.306f, 0.69f, z), new(0.258f, 0.578f + MathF.Abs(finger - 1) * 0.012f, z * 1.75f - 0.012f), 0.027f, 0.008f, 3);
        }
        kit.Tube(new(0.282f, 0.79f, 0.05f), new(0.236f, 0.69f, 0.115f), 0.03f, 0.01f, 3);
    }
}
