using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>
/// Nobody is the twin of whoever stands beside him: people of one kind come in several builds, with other skin, hair and heads. The dead also wear
/// other colours under what tells their trade; the living keep their uniform.
/// </summary>
internal static class Variants
{
    /// <summary>Whoever is larger than that is known by it, and has no equal.</summary>
    private const float Giant = 1.2f;

    /// <param name="Face">Of one who lives. The dead have but its head.</param>
    /// <param name="Left">Of the hair of the dead.</param>
    private sealed record Likeness(Figure Figure, Features Face, Haircut Left, Vector3 Hair, Vector3 Cloth, Vector3 Legs, Vector3 Complexion);

    private static readonly Likeness[] others =
    [
        new(new(0.86f, 0.78f, 0.84f, 1.07f), new(Haircut.Side, Whiskers.Handlebar) { Head = HeadShape.Long, Nose = Nose.Hooked }, Haircut.Long,
            Rgb(0x4A3A2C), Rgb(0x4F8FC4), Rgb(0x4E5A6E), Rgb(0xC9B79A)),
        new(new(0.88f, 1.6f, 0.95f, 0.94f, Slope: 0.9f, Paunch: 1),
            new(Haircut.Crop, Whiskers.Stubble) { Head = HeadShape.Pear, Nose = Nose.Bulb, HasBigEars = true }, Haircut.Crop,
            Rgb(0xB9B2A2), Rgb(0xDE7F6C), Rgb(0x6A4E3A), Rgb(0x8C6A4E)),
        new(new(0.8f, 0.9f, 0.82f, 0.9f, Waist: 0.88f, Slope: 0.8f), new(Haircut.Curly) { Head = HeadShape.Pointed, Nose = Nose.Long }, Haircut.Bun,
            Rgb(0x8A4A2A), Rgb(0xE6C04A), Rgb(0x5A6A48), Rgb(0xE0C4A8)),
        new(new(1.3f, 1.1f, 1.25f, 1.02f), new(Haircut.Short, Whiskers.Chops) { Head = HeadShape.Lantern, Nose = Nose.Broad, IsOld = true }, Haircut.Curly,
            Rgb(0x2E2A2C), Rgb(0x9A6AAE), Rgb(0x7A7468), Rgb(0x6A4C38)),
    ];

    /// <summary>
    /// What each of the others wears instead, or nothing. From above a hat tells the trade, so most keep its shape; a patient is known by the gown and by
    /// whatever has been bandaged.
    /// </summary>
    private static readonly Dictionary<Garment, Garment?[]> instead = new()
    {
        [Hats.Bandage] = [Hats.ChinBandage, Hats.Turban, Hats.Plaster, Hats.Bandage],
        [Clothes.Gown] = [GownAnd(Clothes.Casts), GownAnd(Clothes.Cardigan), Clothes.Gown, GownAnd(Clothes.Blanket)],
        [Hats.Eyeshade] = [Hats.Eyeshade, Hats.FlatCap, null, null],
        [Hats.Bobble] = [Knitted(Mustard), Knitted(Rgb(0x4E7A9C)), Hats.Bobble, Knitted(Rgb(0x8C3A34))],
        [Hats.Bowler] = [(kit, _) => Hats.Bowler(kit, Rgb(0x7A5A3C)), Hats.FlatCap, Hats.Bowler, null],
        [Hats.Helmet] = [(kit, _) => Hats.Helmet(kit, Mustard), Hats.Helmet, (kit, _) => Hats.Helmet(kit, Rgb(0x5E7A8C)), Hats.Helmet],
    };

    /// <summary>All of a kind that is known by its build have it.</summary>
    public static IEnumerable<Outfit> Of(Outfit usual)
    {
        if (usual.IsSeenClose || usual.Figure.Height > Giant) return [];
        return others.Select((other, which) => usual with
        {
            Figure = Build(usual, other.Figure),
            Face = usual.Dead ? usual.Face with { Head = other.Face.Head, Cut = other.Left }
                : other.Face with { Mood = usual.Face.Mood, IsUnderHat = usual.Face.IsUnderHat },
            Beard = false,
            Hair = Vector3.Lerp(usual.Hair, other.Hair, 0.7f),
            Skin = Vector3.Lerp(usual.Skin, other.Complexion, usual.Dead ? 0.15f : 0.6f),
            Shirt = usual.Dead ? Vector3.Lerp(usual.Shirt, other.Cloth, 0.55f) : usual.Shirt,
            Wear = [.. usual.Wear.Select(worn => usual.Dead && instead.TryGetValue(worn, out var own) ? own[which] : worn).OfType<Garment>()],
            Trousers = usual.Dead ? Vector3.Lerp(usual.Trousers, other.Legs, 0.6f) : usual.Trousers,
        });
    }

    private static Figure Build(Outfit usual, Figure own)
    {
        if (usual.Figure != new Figure()) return usual.Figure;
        bool isCut = usual.Wear.Contains(Clothes.Coat) || !usual.Dead; // a coat is made for a middling waist
        return isCut ? own with { Belly = MathF.Min(own.Belly, 1.04f) } : own;
    }

    private static Garment GownAnd(Garment more) => Clothes.Gown + more;

    private static Garment Knitted(Vector3 wool) => (kit, _) => Hats.Knitted(kit, wool);
}
