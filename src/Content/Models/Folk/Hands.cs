namespace Tavrel.Content.Models;

/// <summary>Hands that hang from the wrist: closed round what they hold, or open, with which people explain and point.</summary>
public static class Hands
{
    /// <summary>One of the four, from the little finger to the forefinger.</summary>
    /// <param name="Z">Where its knuckle is, from back to front.</param>
    /// <param name="Length">In parts of the middle finger.</param>
    private readonly record struct Finger(float Z, float Knuckle, float Length, float Radius);

    private static readonly Finger[] fingers =
        [new(-0.029f, 0.722f, 0.76f, 0.0145f), new(-0.002f, 0.729f, 0.93f, 0.0165f), new(0.026f, 0.732f, 1, 0.0175f), new(0.054f, 0.729f, 0.91f, 0.017f)];

    /// <summary>
    /// The right one, hanging from the <see cref="People.Wrist"/>: four fingers curl round whatever it holds, which runs through them
    /// from back to front.
    /// </summary>
    public static void Closed(MeshKit kit, Vector3 skin)
    {
        Palm(kit, skin);
        foreach (var (z, knuckle, length, r) in fingers)
        {
            float shorter = (1 - length) * 0.03f;
            kit.Paint(skin, 0).Jointed(6, (new(0.304f, knuckle + 0.008f, z), r), (new(0.308f, 0.69f + shorter, z), r), (new(0.29f, 0.655f + shorter, z), r),
                (new(0.26f, 0.653f + shorter, z), r * 0.94f), (new(0.244f, 0.676f, z), r * 0.6f));
        }
        kit.Paint(skin, 0).Jointed(6, (new(0.284f, 0.79f, 0.034f), 0.024f), (new(0.262f, 0.742f, 0.07f), 0.021f), (new(0.249f, 0.706f, 0.072f), 0.019f),
            (new(0.244f, 0.686f, 0.068f), 0.011f));
    }

    /// <summary>The right one, at ease: the fingers lie side by side, a little bent in both joints, and follow what is under them.</summary>
    public static void Open(MeshKit kit, Vector3 skin)
    {
        Palm(kit, skin);
        foreach (var (z, knuckle, length, r) in fingers)
        {
            Vector3 root = new(0.303f, knuckle, z), fan = new(0, 0, (z - 0.012f) * 0.1f);
            kit.Paint(skin, 0).Jointed(6, (root + new Vector3(0.001f, 0.008f, 0), r), (root + new Vector3(-0.004f, -0.04f, 0) * length + fan, r),
                (root + new Vector3(-0.018f, -0.07f, 0) * length + fan, r * 0.95f), (root + new Vector3(-0.034f, -0.09f, 0) * length + fan, r * 0.8f),
                (root + new Vector3(-0.04f, -0.095f, 0) * length + fan, r * 0.45f));
        }
        kit.Paint(skin, 0).Jointed(6, (new(0.287f, 0.79f, 0.036f), 0.024f), (new(0.281f, 0.745f, 0.074f), 0.0205f), (new(0.273f, 0.708f, 0.086f), 0.0185f),
            (new(0.268f, 0.69f, 0.088f), 0.01f));
    }

    /// <summary>Narrow at the wrist, broadest at the knuckles, with the ball of the thumb on its inner side.</summary>
    private static void Palm(MeshKit kit, Vector3 skin) =>
        kit.Paint(skin, 0).Loft(8, new(0.832f, 0.06f, 0.064f, 0, 0.286f, 0.005f), new(0.79f, 0.062f, 0.09f, 0.1f, 0.292f, 0.01f),
            new(0.75f, 0.056f, 0.114f, 0.2f, 0.298f, 0.013f), new(0.722f, 0.042f, 0.113f, 0.3f, 0.303f, 0.013f))
            .Blob(new(0.276f, 0.764f, 0.042f), new(0.05f, 0.075f, 0.052f), 0, 0);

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
