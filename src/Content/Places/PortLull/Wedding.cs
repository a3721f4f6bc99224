/*
 * Shapes the bride and groom whom Tram stands at its stops: one shared outfit, varied for each,
 * with the dress and veil drawn here and passed as callbacks.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Two people who have been on time for three years, at different stops.</summary>
internal static class Wedding
{
    /// <summary>
    /// Must stay above Bride and Groom, since static fields are initialised in the order of the
    /// text and both copy this one.
    /// </summary>
    private static readonly Outfit guest = new() { Skin = DeadSkin, Hair = Rgb(0x6F6656), Boots = Charcoal, Dead = true, Habit = Postures.Stooped };

    public static readonly CreatureModel Bride = People.Model(guest with { Shirt = Paper, Trousers = Paper, Wear = [Dress, Veil] }, seed: 3),
        Groom = People.Model(guest with { Shirt = Paper, Trousers = Charcoal, Wear = [Clothes.Waistcoat, Clothes.Tie, Hats.Bowler] }, seed: 4);

    private static void Dress(MeshKit kit, Outfit o) => kit.On(Bone.Hips).Paint(Paper, 0.02f)
        .Loft(10, new(0.1f, 0.95f, 0.85f), new(0.55f, 0.68f, 0.58f), new(1.02f, 0.38f, 0.29f, 0.3f));

    private static void Veil(MeshKit kit, Outfit o)
    {
        // Held until the method returns, so the whole veil is built within it.
        using var head = People.OnHead(kit);
        kit.Paint(Paper, 0.02f).Loft(8, new(1.74f, 0.35f, 0.37f, 0.2f), new(1.86f, 0.33f, 0.35f, 0.2f), new(1.94f, 0.15f, 0.16f))
            .Blade(new(-0.2f, 1.86f, -0.17f), new(0.2f, 1.86f, -0.17f), new(0, 1, -0.42f)).Paint(Pink)
            .Blob(new(0.1f, 1.92f, 0.1f), new(0.12f), 0.1f, 0);
    }
}
