using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>The head of somebody who is back at work after his funeral, in the measures of <see cref="People.OnHead"/>: few faces, since they are many.</summary>
internal static class DeadFaces
{
    private const float Front = 0.161f, EyeX = 0.07f, EyeY = 1.668f;

    /// <summary>How much lighter a face is than the hands, so that it is found from afar.</summary>
    private const float Pallor = 1.2f;

    public static void Add(MeshKit kit, Outfit o)
    {
        var pale = o.Skin * Pallor;
        kit.Paint(pale, 0.03f).Loft(8, new(1.470f, 0.13f, 0.12f, 0.3f, 0, 0.075f), new(1.525f, 0.235f, 0.24f, 0.3f, 0, 0.045f),
            new(1.62f, 0.30f, 0.31f, 0.3f, 0, 0.015f),
            new(1.70f, 0.295f, 0.31f, 0.3f, 0, 0.005f), new(1.80f, 0.285f, 0.31f, 0.2f), new(1.875f, 0.17f, 0.19f));
        using (kit.At(default, new(0, -90, 0)))
            kit.Paint(pale * 1.05f, 0).Slab(0.052f, new(0.14f, 1.585f), new(0.222f, 1.605f), new(0.165f, 1.72f), new(0.14f, 1.72f));
        kit.Both(() =>
        {
            kit.Paint(pale * 0.94f, 0).Blob(new(0.158f, 1.648f, -0.01f), new(0.05f, 0.105f, 0.08f), 0, 0);
            using (kit.At(new(0.068f, 1.724f, 0.16f), new(0, 0, 11))) kit.Paint(pale * 1.04f, 0).Box(default, new(0.12f, 0.038f, 0.05f), 0, 0.85f);
        });
        Eye(kit, o, -EyeX, 1.1f);
        Eye(kit, o, EyeX, 1.3f); // one always is the larger
        Mouth(kit, o);
        kit.Paint(o.Hair, 0.12f).Rough(0.014f).Loft(8, new(1.55f, 0.22f, 0.14f, 0.1f, 0, -0.08f), new(1.63f, 0.32f, 0.21f, 0.1f, 0, -0.07f),
            new(1.71f, 0.325f, 0.23f, 0.1f, 0, -0.066f), new(1.75f, 0.26f, 0.19f, 0.1f, 0, -0.066f)).Rough(0);
        // From above, hair is what tells one bare head from the next. It lies close enough for any hat.
        bool isBald = o.Face.Head == HeadShape.Round;
        if (!isBald) kit.Loft(8, new(1.745f, 0.305f, 0.325f, 0.2f, 0, -0.01f), new(1.815f, 0.296f, 0.32f, 0.2f, 0, -0.006f), new(1.89f, 0.175f, 0.195f));
        Cut(kit, o);
    }

    /// <summary>What has been left of a haircut. All of it stays below a hat.</summary>
    private static void Cut(MeshKit kit, Outfit o)
    {
        kit.Paint(o.Hair, 0.12f);
        switch (o.Face.Cut)
        {
            case Haircut.Bun: kit.Blob(new(0, 1.74f, -0.2f), new(0.17f, 0.16f, 0.15f), 0.15f, 0); break;
            case Haircut.Long:
                kit.Loft(8, new(1.42f, 0.12f, 0.05f, 0.1f, 0.03f, -0.15f), new(1.5f, 0.27f, 0.1f, 0.1f, 0, -0.145f), new(1.6f, 0.34f, 0.17f, 0.1f, 0, -0.11f), new(1.72f, 0.335f, 0.22f, 0.2f, 0, -0.075f));
                break;
            case Haircut.Curly:
                for (int i = 0; i < 7; i++)
                {
                    var (sine, cosine) = MathF.SinCos(i * MathF.PI / 6);
                    kit.Blob(new(cosine * 0.155f, 1.72f + 0.02f * (i % 2), -sine * 0.16f), new(0.13f), 0.2f, 0);
                }
                break;
        }
    }

    /// <summary>Deep in its socket, dull, and with a pupil that looks ahead.</summary>
    private static void Eye(MeshKit kit, Outfit o, float x, float size)
    {
        Patch(kit.Paint(o.Skin * 0.42f, 0), x, EyeY, 0.043f * size, 0.036f * size, Front);
        Patch(kit.Shine(EyeShine, 0.8f), x, EyeY - 0.002f, 0.03f * size, 0.023f * size, Front + 0.0025f);
        kit.Paint(Charcoal * 0.4f, 0).Mark(new(x * 0.94f, EyeY - 0.002f, Front + 0.005f), 0.017f, 0.024f);
    }

    /// <summary>Open and crooked, with the teeth that are left.</summary>
    private static void Mouth(MeshKit kit, Outfit o)
    {
        const float Lips = 0.172f, Teeth = 0.1745f;
        if (o.Face.HasLipstick) Patch(kit.Paint(Faces.Lipstick, 0), 0, 1.55f, 0.078f, 0.048f, Lips - 0.002f);
        kit.Paint(Charcoal * 0.5f, 0).Face(new(-0.036f, 1.524f, Lips), new(0.034f, 1.528f, Lips), new(0.064f, 1.548f, Lips), new(0.05f, 1.58f, Lips),
            new(-0.05f, 1.574f, Lips), new(-0.062f, 1.546f, Lips));
        kit.Paint(Paper * 0.9f, 0).Mark(new(-0.026f, 1.566f, Teeth), 0.026f, 0.018f).Mark(new(0.008f, 1.569f, Teeth), 0.024f, 0.018f)
            .Mark(new(0.022f, 1.537f, Teeth), 0.02f, 0.016f);
    }

    /// <summary>Rounded below, and straight above, where the lid is.</summary>
    private static void Patch(MeshKit kit, float x, float y, float wide, float high, float z)
    {
        kit.Face(At(-0.55f, -1), At(0.55f, -1), At(1, -0.25f), At(0.8f, 0.9f), At(-0.8f, 0.9f), At(-1, -0.25f));

        Vector3 At(float aside, float up) => new(x + aside * wide, y + up * high, z);
    }
}
