using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>What some put on for the way to work. A few strong colours make a crowd of people out of a grey one.</summary>
internal static class Overcoats
{
    private static readonly Vector3 oilskin = Rgb(0xF4B41E), scarf = Rgb(0xD8332A);

    private static readonly Outfit[] worn =
    [
        Of(HeadShape.Square, oilskin, Rgb(0x38404C), Souwester) with { Boots = oilskin * 0.85f },
        Of(HeadShape.Pointed, Rgb(0x2C3A5C), Rgb(0x2A2C36), Scarf, Hats.Bowler) with { Figure = new(Shoulders: 0.9f, Height: 1.06f) },
        Of(HeadShape.Round, Rgb(0x1E8088), Rgb(0x3C2E38), Scarf),
        Of(HeadShape.Heavy, scarf, Rgb(0x34323C), Hats.FlatCap) with { Figure = new(Shoulders: 1.12f, Height: 0.96f) },
    ];

    /// <summary>One of each.</summary>
    public static readonly CreatureModel[] Models = Array.ConvertAll(worn, outfit => People.Model(outfit));

    /// <summary>The same on somebody who fights, with the signs of his tier.</summary>
    public static CreatureModel On(Species species, int which) =>
        Seniority.Model(species.Nature with { Outfit = worn[which] }, species.Tier, species.Factor("size"));

    private static Outfit Of(HeadShape head, Vector3 cloth, Vector3 trousers, params Garment[] more) => Cast.Clerk with
    {
        Face = new() { Head = head }, Shirt = cloth, Trousers = trousers, Wear = [Clothes.Coat, .. more],
    };

    /// <summary>Longer at the back, so that the rain runs off.</summary>
    private static void Souwester(MeshKit kit, Outfit o)
    {
        using var head = People.OnHead(kit);
        kit.Paint(o.Shirt * 0.9f).Loft(10, new(1.745f, 0.44f, 0.6f, 0.2f, 0, -0.07f), new(1.785f, 0.36f, 0.4f, 0.2f, 0, -0.01f))
            .Paint(o.Shirt).Loft(10, new(1.78f, 0.35f, 0.37f, 0.2f), new(1.88f, 0.31f, 0.33f, 0.2f), new(1.95f, 0.15f, 0.16f));
    }

    /// <summary>With one end on the back, where the camera sees it.</summary>
    private static void Scarf(MeshKit kit, Outfit o)
    {
        kit.On(Bone.Chest).Paint(scarf).Loft(8, new(1.385f, 0.42f, 0.33f, 0.2f), new(1.45f, 0.37f, 0.31f), new(1.5f, 0.24f, 0.24f));
        using (kit.At(new(0.07f, 1.26f, 0.19f), new(0, 0, 8))) kit.Box(default, new(0.1f, 0.28f, 0.03f), 0, 0.8f);
        using (kit.At(new(-0.08f, 1.24f, -0.2f), new(10, 0, -10))) kit.Box(default, new(0.13f, 0.38f, 0.03f), 0, 0.7f);
    }
}
