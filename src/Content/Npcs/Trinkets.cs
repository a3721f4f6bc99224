using static Tavrel.Content.Models.Faces;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Npcs;

/// <summary>The small things by which somebody is known: the words of the columns "extras" and "carries".</summary>
internal static class Trinkets
{
    // ---- On the face ----

    public static void Glasses(MeshKit kit, Outfit o, Look l) => OnHead(kit, () => kit.Paint(Charcoal * 0.8f, 0).Both(() =>
    {
        for (int i = 0; i < 8; i++) kit.Tube(Rim(i), Rim(i + 1), 0.005f, 0.005f, 3);
        kit.Tube(new(0, EyeY + 0.012f, 0.182f), Rim(4), 0.005f, 0.005f, 3).Tube(Rim(0), new(0.15f, EyeY + 0.012f, 0.02f), 0.005f, 0.005f, 3);

        static Vector3 Rim(int i) => MathF.SinCos(i * MathF.Tau / 8) is var (up, aside)
            ? new(EyeX + aside * 0.045f, EyeY + up * 0.036f, 0.175f - aside * 0.012f) : default;
    }));

    public static void Shades(MeshKit kit, Outfit o, Look l)
    {
        Glasses(kit, o, l);
        OnHead(kit, () => kit.Both(() => Spot(kit.Paint(Charcoal * 0.5f, 0), EyeX, EyeY, 0.09f, 0.07f, layer: 10)));
    }

    public static void Visor(MeshKit kit, Outfit o, Look l) =>
        OnHead(kit, () => kit.Shine(Tin, 0.35f).Loft(10, new(1.6f, 0.29f, 0.25f, 0.3f, 0, 0.085f), new(1.76f, 0.32f, 0.26f, 0.3f, 0, 0.07f)));

    public static void Patch(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        Spot(kit.Paint(Charcoal * 0.5f, 0), EyeX, EyeY, 0.08f, 0.062f, layer: 7);
        Faces.Patch(kit, -0.1f, 0.135f, t => 1.715f - t * 0.06f, t => 1.725f - t * 0.06f, layer: 9, steps: 6);
    });

    public static void Scar(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
        Faces.Patch(kit.Paint(Vector3.Lerp(o.Skin, Red, 0.4f), 0), -0.108f, -0.078f, t => 1.615f - t * 0.03f, t => 1.632f - t * 0.03f, steps: 2));

    public static void Freckles(MeshKit kit, Outfit o, Look l) => OnHead(kit, () => kit.Paint(o.Skin * 0.74f, 0).Both(() =>
    {
        for (int i = 0; i < 4; i++) Spot(kit, 0.048f + i * 0.016f, 1.632f - i % 2 * 0.013f, 0.009f, 0.009f, steps: 2);
    }));

    public static void Dirt(MeshKit kit, Outfit o, Look l) => OnHead(kit, () => Spot(kit.Paint(o.Skin * 0.76f, 0), 0.088f, 1.605f, 0.05f, 0.026f));

    public static void Blood(MeshKit kit, Outfit o, Look l)
    {
        OnHead(kit, () => Spot(kit.Paint(Paints.Blood, 0), 0.112f, 1.7f, 0.018f, 0.12f, layer: 6));
        kit.On(Bone.Chest).Blob(new(-0.09f, 1.14f, Attire.Depth(o, 1.14f) + 0.015f), new(0.15f, 0.17f, 0.04f), 0.25f, 0);
    }

    public static void Earring(MeshKit kit, Outfit o, Look l) =>
        OnHead(kit, () => kit.Paint(Brass, 0).Tube(new(0.152f, 1.595f, 0.004f), new(0.162f, 1.595f, 0.004f), 0.024f, 0.024f, 6));

    public static void Tooth(MeshKit kit, Outfit o, Look l) =>
        OnHead(kit, () => Spot(kit.Shine(Steel, 0.6f), 0.016f, MouthY - 0.008f, 0.016f, 0.018f, 4));

    public static void Pipe(MeshKit kit, Outfit o, Look l) => OnHead(kit, () => kit.Paint(Leather)
        .Tube(new(0.025f, MouthY, 0.16f), new(0.07f, 1.52f, 0.27f), 0.009f, 0.009f, 4)
            .Tube(new(0.072f, 1.505f, 0.28f), new(0.072f, 1.57f, 0.28f), 0.022f, 0.028f));

    public static void Pencil(MeshKit kit, Outfit o, Look l) =>
        OnHead(kit, () => kit.Paint(Mustard, 0).Tube(new(0.165f, 1.68f, -0.06f), new(0.16f, 1.73f, 0.11f), 0.01f, 0.008f, 4));

    public static void Feather(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
        kit.Paint(Paper).Tube(new(0.15f, 1.82f, 0), new(0.24f, 2.05f, -0.16f), 0.02f, 0.055f, 4)
            .Paint(Navy).Tube(new(0.24f, 2.05f, -0.16f), new(0.28f, 2.12f, -0.32f), 0.055f, 0.005f, 4));

    public static void Wreath(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        for (int i = 0; i < 10; i++)
        {
            var (ahead, aside) = MathF.SinCos(i * MathF.Tau / 10);
            kit.Paint(i % 2 == 0 ? Flower : Violet, 0.05f).Blob(new(aside * 0.155f, 1.835f, ahead * 0.16f), new(0.085f), 0.1f, 0);
        }
    });

    /// <summary>Over the left shoulder, tied off with a band.</summary>
    public static void Braid(MeshKit kit, Outfit o, Look l) => OnHead(kit, () =>
    {
        Vector3 from = new(-0.13f, 1.6f, -0.03f), to = new(-0.13f, 1.2f, 0.17f);
        for (int i = 0; i < 8; i++)
        {
            float share = i / 7f;
            var at = Vector3.Lerp(from, to, share) + new Vector3(i % 2 == 0 ? 0.012f : -0.012f, 0, 0.06f * MathF.Sin(share * MathF.PI));
            kit.Paint(o.Hair * (i % 2 == 0 ? 1 : 0.9f), 0.03f).Blob(at, new Vector3(0.125f, 0.115f, 0.1f) * (1 - 0.35f * share), 0.03f, 1);
        }
        kit.Paint(l.Trim, 0).Tube(to - new Vector3(0, 0.035f, 0), to - new Vector3(0, 0.06f, 0), 0.03f, 0.03f, 6)
            .Paint(o.Hair, 0.03f).Tube(to - new Vector3(0, 0.05f, 0), to - new Vector3(0, 0.14f, -0.01f), 0.028f, 0.006f, 5);
    });

    // ---- On the body ----

    public static void Strap(MeshKit kit, Outfit o, Look l)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 chest = new(0.08f, 1.35f, side * (Attire.Depth(o, 1.35f) + 0.028f)),
                hip = new(-0.15f, 1.04f, side * (Attire.Depth(o, 1.04f) + 0.02f));
            kit.On(Bone.Chest).Paint(Leather * 0.85f).Tube(new(0.15f, 1.47f, 0), chest, 0.022f, 0.022f, 4).Tube(chest, hip, 0.022f, 0.022f, 4);
        }
    }

    /// <summary>A sailor's, round the chest and the sleeves.</summary>
    public static void Stripes(MeshKit kit, Outfit o, Look l)
    {
        float limbs = o.Figure.Limbs * 1.05f, aside = People.ArmShift(o.Figure);
        for (float y = 1.13f; y < 1.42f; y += 0.075f)
        {
            People.Shell(kit.On(Bone.Chest).Paint(Navy, 0), o, y, y + 0.03f, 0.007f);
            if (y > 1.36f) continue;
            float up = (y - 1.08f) / 0.26f, x = 0.275f - 0.035f * up + aside, width = (0.122f + 0.05f * up) * limbs;
            Ring lower = new(y, width, width * 1.06f, 0, x), upper = new(y + 0.03f, width * 1.03f, width * 1.09f, 0, x - 0.004f);
            kit.Both(() => kit.On(Bone.ArmR).Loft(8, lower, upper));
        }
    }

    public static void Card(MeshKit kit, Outfit o, Look l) =>
        kit.On(Bone.Chest).Paint(Paper).Box(new(0, 1.2f, Attire.Depth(o, 1.2f) + 0.05f), new(0.11f, 0.17f, 0.015f));

    public static void Pack(MeshKit kit, Outfit o, Look l)
    {
        var pack = l with { Size = 1, First = Olive, Second = Khaki, Trim = Leather };
        Bodywear.Sack(kit, pack);
        Bodywear.Roll(kit, pack);
    }

    /// <summary>A whole shop on one back.</summary>
    public static void Wares(MeshKit kit, Outfit o, Look l)
    {
        var pack = l with { Size = 1.6f, First = Sacking, Second = Red, Trim = Brass };
        Bodywear.Sack(kit, pack);
        Bodywear.Roll(kit, pack);
        Bodywear.Flasks(kit, pack with { Second = Steel });
    }

    public static void Tanks(MeshKit kit, Outfit o, Look l) => kit.On(Bone.Chest).Both(() =>
        kit.Paint(Copper).Tube(new(0.1f, 1.05f, -0.23f), new(0.1f, 1.42f, -0.23f), 0.09f, 0.09f, 8)
            .Shine(Slime, 0.7f).Blob(new(0.1f, 1.48f, -0.23f), new(0.15f), 0, 0));

    public static void Satchel(MeshKit kit, Outfit o, Look l) => Bodywear.Satchel(kit, l with { First = Red, Second = Leather, Trim = Brass });

    /// <summary>In the colour of the trim: from above it is most of the person.</summary>
    public static void Cape(MeshKit kit, Outfit o, Look l) => kit.On(Bone.Chest).Paint(l.Trim)
        .Loft(8, new(0.86f, 0.56f, 0.12f, 0.3f, 0, -0.26f), new(1.3f, 0.56f, 0.16f, 0.3f, 0, -0.13f), new(1.44f, 0.56f, 0.27f, 0.3f, 0, -0.03f),
            new(1.49f, 0.22f, 0.2f));

    public static void Rifle(MeshKit kit, Outfit o, Look l) => kit.On(Bone.Chest)
        .Paint(PlankDark).Tube(new(-0.2f, 0.9f, -0.2f), new(0.06f, 1.36f, -0.2f), 0.055f, 0.03f, 4)
        .Paint(Iron).Tube(new(0.06f, 1.36f, -0.2f), new(0.3f, 1.8f, -0.2f), 0.02f, 0.016f, 5);

    public static void Camera(MeshKit kit, Outfit o, Look l)
    {
        float front = Attire.Depth(o, 1.2f);
        kit.On(Bone.Chest).Paint(Steel).Box(new(0, 1.2f, front + 0.04f), new(0.2f, 0.12f, 0.07f), 0.01f)
            .Paint(Charcoal).Tube(new(0, 1.2f, front + 0.06f), new(0, 1.2f, front + 0.16f), 0.045f, 0.05f, 8);
    }

    public static void Epaulettes(MeshKit kit, Outfit o, Look l) => Bodywear.Epaulettes(kit, l with { Trim = Brass });

    private static void OnHead(MeshKit kit, Action build)
    {
        using (People.OnHead(kit)) build();
    }
}
