using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Npcs;

/// <summary>What the cast wears on its feet, by the word in the column "shoes". All others wear boots of a colour.</summary>
internal static class Footwear
{
    public static void Barefoot(MeshKit kit, Outfit o, Look l) { }

    public static void Sandals(MeshKit kit, Outfit o, Look l) => Bodywear.Straps(kit, l with { First = Leather, Trim = PlankDark });

    public static void Clogs(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = Heartwood });
        Bodywear.Toe(kit, l with { Second = Plank });
    }

    public static void Slippers(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = Red * 0.9f });
        Bodywear.Bobble(kit, l with { Trim = Linen });
    }

    /// <summary>White cloth from the shin to the laces of a black shoe.</summary>
    public static void Spats(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = Charcoal * 0.6f });
        kit.Both(() => kit.On(Bone.FootR).Paint(Linen * 1.05f, 0)
            .Loft(6, new(0.05f, 0.2f, 0.24f, 0, 0.122f, 0.02f), new(0.13f, 0.185f, 0.2f, 0, 0.12f, 0.01f), new(0.24f, 0.17f, 0.18f, 0, 0.12f)));
    }

    public static void Wellies(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = Teal * 0.9f });
        kit.Both(() => kit.On(Bone.KneeR).Paint(Teal * 0.9f)
            .Loft(6, new(0.08f, 0.18f, 0.19f, 0, 0.12f), new(0.4f, 0.235f, 0.245f, 0, 0.118f)).Paint(Linen)
            .Loft(6, new(0.37f, 0.245f, 0.255f, 0, 0.118f), new(0.42f, 0.25f, 0.26f, 0, 0.118f)));
    }

    /// <summary>Low at the ankle, over a sock in the second colour of the clothes.</summary>
    public static void Loafers(MeshKit kit, Outfit o, Look l)
    {
        Sock(kit, l.Trim);
        LowShoe(kit, Leather * 0.8f);
        kit.Both(() => kit.On(Bone.FootR).Paint(Leather * 0.5f, 0).Box(new(0.125f, 0.105f, 0.105f), new(0.13f, 0.02f, 0.05f), 0.004f));
    }

    /// <summary>Cut low, without a sock.</summary>
    public static void Pumps(MeshKit kit, Outfit o, Look l)
    {
        LowShoe(kit, l.First * 0.7f);
        kit.Both(() => kit.On(Bone.FootR).Paint(l.Trim, 0).Box(new(0.125f, 0.092f, 0.135f), new(0.06f, 0.03f, 0.025f), 0.004f));
    }

    /// <summary>Canvas in the second colour of the clothes, with a white sole, cap and laces.</summary>
    public static void Plimsolls(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = l.Trim * 0.85f });
        kit.Both(() =>
        {
            kit.On(Bone.FootR).Paint(Linen * 1.05f, 0)
                .Loft(8, new(0, 0.21f, 0.385f, 0.3f, 0.125f, 0.057f), new(0.04f, 0.207f, 0.385f, 0.3f, 0.125f, 0.057f), new(0.042f, 0.17f, 0.32f, 0.3f, 0.125f, 0.055f))
                .Loft(8, new(0.034f, 0.188f, 0.13f, 0.3f, 0.125f, 0.168f), new(0.08f, 0.18f, 0.12f, 0.25f, 0.125f, 0.165f), new(0.1f, 0.12f, 0.07f, 0.2f, 0.124f, 0.15f));
            for (int lace = 0; lace < 3; lace++)
                kit.Box(new(0.125f, 0.122f + lace * 0.02f, 0.11f - lace * 0.03f), new(0.1f, 0.014f, 0.016f), 0.003f);
        });
    }

    /// <summary>Grey felt to below the knee, as thick as it is warm.</summary>
    public static void Felt(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = Rgb(0x7A7266) });
        kit.Both(() => kit.On(Bone.KneeR).Paint(Rgb(0x7A7266), 0.03f)
            .Loft(8, new(0.07f, 0.2f, 0.22f, 0, 0.12f), new(0.34f, 0.225f, 0.235f, 0, 0.118f), new(0.35f, 0.19f, 0.2f, 0, 0.118f)));
    }

    /// <summary>What was left of two pairs.</summary>
    public static void Odd(MeshKit kit, Outfit o, Look l)
    {
        People.OnLeft(kit, () => Feet.Shoe(kit.On(Bone.FootR), Charcoal, 1.06f));
        kit.On(Bone.FootR).Paint(l.Trim, 0).Box(new(0.125f, 0.018f, 0.045f), new(0.16f, 0.036f, 0.3f), 0.01f)
            .Blob(new(0.125f, 0.052f, 0.115f), new(0.18f, 0.11f, 0.19f), 0.02f, 1);
    }

    /// <summary>His boots were worth taking.</summary>
    public static void Socks(MeshKit kit, Outfit o, Look l)
    {
        Sock(kit, Linen * 0.85f);
        kit.Both(() => kit.On(Bone.FootR).Paint(Linen * 0.85f, 0)
            .Loft(8, new(0, 0.15f, 0.3f, 0.4f, 0.125f, 0.055f), new(0.04f, 0.16f, 0.31f, 0.3f, 0.125f, 0.055f), new(0.095f, 0.135f, 0.21f, 0.1f, 0.122f, 0.02f),
                new(0.16f, 0.12f, 0.13f, 0, 0.12f))
            .Paint(Red * 0.9f, 0).Loft(8, new(0.02f, 0.155f, 0.09f, 0.3f, 0.125f, 0.18f), new(0.07f, 0.14f, 0.08f, 0.2f, 0.125f, 0.172f)));
    }

    /// <summary>Rubber over the shoes, lined with orange.</summary>
    public static void Galoshes(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = Charcoal * 0.75f });
        kit.Both(() => kit.On(Bone.FootR).Paint(Charcoal * 0.75f, 0).Loft(8, new(0.1f, 0.17f, 0.2f, 0.1f, 0.122f), new(0.2f, 0.19f, 0.2f, 0, 0.12f))
            .Paint(Rgb(0xE2762B), 0).Loft(8, new(0.195f, 0.19f, 0.2f, 0, 0.12f), new(0.225f, 0.2f, 0.21f, 0, 0.12f)));
    }

    /// <summary>Brown boots that show the steel over the toes.</summary>
    public static void Steelcaps(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = Leather * 0.7f });
        Bodywear.Toe(kit, l with { Second = Iron * 0.8f });
        Shaft(kit, Leather * 0.7f, 0.26f, 0.19f);
    }

    /// <summary>A soldier's boots, with a bandage wound round the leg from there to the knee.</summary>
    public static void Puttees(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = Leather * 0.55f });
        kit.Both(() =>
        {
            for (int turn = 0; turn < 4; turn++)
                kit.On(Bone.KneeR).Paint(Sacking * (turn % 2 == 0 ? 0.95f : 0.8f), 0)
                    .Loft(8, new(0.12f + turn * 0.06f, 0.175f + turn * 0.012f, 0.185f + turn * 0.012f, 0, 0.12f),
                        new(0.19f + turn * 0.06f, 0.165f + turn * 0.012f, 0.175f + turn * 0.012f, 0, 0.12f));
        });
    }

    /// <summary>Black and polished, up to the knee.</summary>
    public static void Jackboots(MeshKit kit, Outfit o, Look l)
    {
        Bodywear.Shoe(kit, l with { First = Charcoal * 0.55f });
        Shaft(kit, Charcoal * 0.55f, 0.43f, 0.215f);
    }

    private static void Shaft(MeshKit kit, Vector3 colour, float top, float width) => kit.Both(() => kit.On(Bone.KneeR).Paint(colour, 0)
        .Loft(8, new(0.1f, 0.17f, 0.185f, 0, 0.12f), new(top, width, width + 0.01f, 0, 0.118f), new(top + 0.01f, width * 0.8f, width * 0.82f, 0, 0.118f)));

    private static void Sock(MeshKit kit, Vector3 colour) =>
        kit.Both(() => kit.On(Bone.FootR).Paint(colour, 0).Loft(8, new(0.08f, 0.13f, 0.16f, 0, 0.121f), new(0.2f, 0.125f, 0.135f, 0, 0.12f)));

    /// <summary>Ends below the ankle.</summary>
    private static void LowShoe(MeshKit kit, Vector3 colour) => kit.Both(() => kit.On(Bone.FootR).Paint(colour * 0.5f, 0)
        .Loft(8, new(0, 0.175f, 0.34f, 0.3f, 0.125f, 0.057f), new(0.026f, 0.175f, 0.34f, 0.3f, 0.125f, 0.057f)).Paint(colour, 0)
        .Loft(8, new(0.026f, 0.172f, 0.335f, 0.3f, 0.125f, 0.057f), new(0.075f, 0.168f, 0.315f, 0.25f, 0.125f, 0.052f), new(0.115f, 0.13f, 0.2f, 0.2f, 0.122f, 0.01f)));
}
