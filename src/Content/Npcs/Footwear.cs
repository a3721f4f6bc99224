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
}
