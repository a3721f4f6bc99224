/*
 * Describes people as data: each Outfit names a face, a build, colours, things worn, a tool and a
 * posture, and nothing is built here. The living start from a new Outfit, the dead from cadaver,
 * whose values they keep unless they name their own. Static fields are set from top to bottom, so
 * cadaver has to stand above those that copy it. A change to cadaver reaches every copy that does
 * not override that value.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>All kinds of people. Each has one large shape or colour that tells them apart from above.</summary>
public static class Cast
{
    // ---- The living ----

    public static readonly Outfit Hero = new() { Shirt = Red, Wear = [Clothes.Dungarees, Clothes.Pack, Hats.Cap], Tool = Tools.Axe };
    /// <summary>
    /// Not copied from cadaver, so whatever is left out here falls back to Outfit's own defaults.
    /// </summary>
    public static readonly Outfit Smuggler = new()
    {
        Face = new(Mood: Mood.Grim) { Head = HeadShape.Heavy, Nose = Nose.Broad, IsUnderHat = true },
        Skin = SkinDark, Shirt = Navy, Trousers = Rgb(0x6B6250), Boots = Charcoal, Sleeves = 0,
        Wear = [Clothes.LifeVest, Hats.Headscarf], Tool = Tools.Club, Habit = Postures.Braced,
    };
    /// <summary>
    /// The trousers are the shirt's Slate at 80%, so a new shirt colour has to be changed in both
    /// places.
    /// </summary>
    public static readonly Outfit Guard = new()
    {
        Face = new(Mood: Mood.Grim) { Head = HeadShape.Square, Nose = Nose.Long, IsUnderHat = true },
        Shirt = Slate, Trousers = Slate * 0.8f, Boots = Charcoal, Wear = [Clothes.Coat, Clothes.Armband, Hats.FlatCap], Habit = Postures.Braced,
    };

    // ---- The late shift, each in the clothes of a trade ----

    private static readonly Outfit cadaver = new() { Skin = DeadSkin, Hair = Rgb(0x6F6656), Boots = Charcoal, Dead = true, Habit = Postures.Stooped };

    /// <summary>
    /// Trousers a fifth brighter than Charcoal stay distinct from the Charcoal boots that come from
    /// cadaver.
    /// </summary>
    public static readonly Outfit Clerk = cadaver with { Face = new() { Head = HeadShape.Long }, Shirt = Paper, Trousers = Charcoal * 1.2f,
        Wear = [Clothes.Waistcoat, Clothes.Tie, Clothes.InTray, Hats.Eyeshade] };
    public static readonly Outfit Miner = cadaver with
    {
        Face = new() { Head = HeadShape.Square },
        Shirt = Rgb(0x7A7468), Trousers = Rgb(0x8A5A34), Sleeves = 0,
        Wear = [Clothes.Braces, Hats.Helmet], Tool = Tools.Pickaxe,
    };
    /// <summary>
    /// Carries the same Tools.Axe as Hero, so a change to that tool shows on both.
    /// </summary>
    public static readonly Outfit Woodcutter = cadaver with
    {
        Face = new() { Head = HeadShape.Heavy },
        Shirt = Rgb(0x2F7F86), Trousers = Rgb(0x5A4636), Boots = Leather * 0.7f,
        Wear = [Clothes.Checks, Clothes.Braces, Hats.Bobble], Tool = Tools.Axe,
    };
    /// <summary>
    /// The parcel is worn, not held: it belongs to Wear, and no Tool is set.
    /// </summary>
    public static readonly Outfit Storeman = cadaver with
    {
        Face = new() { Head = HeadShape.Round },
        Shirt = Rgb(0xB07A3E), Trousers = Charcoal * 1.2f, Wear = [Clothes.Coat, Clothes.Parcel, Hats.Bowler],
    };
    /// <summary>
    /// Boots must be set to null, or the Charcoal pair of cadaver would remain. The same holds for
    /// Bather and Drowned.
    /// </summary>
    public static readonly Outfit Patient = cadaver with
    {
        Face = new() { Head = HeadShape.Pointed },
        Shirt = Mint, Trousers = Mint, Boots = null, Sleeves = 1, Legs = 0,
        Wear = [Clothes.Gown, Hats.Bandage],
    };
    public static readonly Outfit Bather = cadaver with
    {
        Face = new() { Head = HeadShape.Round },
        Shirt = Red, Trousers = Red, Boots = null, Sleeves = 0, Legs = 1,
        Wear = [Clothes.Stripes, Clothes.RubberRing, Hats.BathingCap],
    };

    // ---- The late shift, in a worse mood ----

    public static readonly Outfit Runner = cadaver with
    {
        Face = new() { Head = HeadShape.Long },
        Figure = new(Shoulders: 0.94f, Belly: 0.88f, Limbs: 0.92f), Shirt = Rgb(0xA9C4D6), Trousers = Navy, Sleeves = 1,
        Wear = [Clothes.FlyingTie], Tool = Tools.Briefcase, Habit = Postures.Late,
    };
    /// <summary>
    /// Aprons measures its sheet along the Figure, so a change to Belly also moves the cloth that
    /// hangs from it.
    /// </summary>
    public static readonly Outfit Cook = cadaver with
    {
        Face = new() { Head = HeadShape.Round },
        Figure = new(Shoulders: 1.25f, Belly: 2.5f, Limbs: 1.25f, Height: 1.08f), Shirt = Rgb(0x7F99A8), Trousers = Rgb(0x59636E), Sleeves = 1,
        Wear = [Clothes.Apron, Hats.Toque], Tool = Tools.Ladle, Habit = Postures.Heavy,
    };
    /// <summary>
    /// Replaces the skin and hair of cadaver too, but names no Face and so keeps the one cadaver
    /// has.
    /// </summary>
    public static readonly Outfit Drowned = cadaver with
    {
        Skin = DrownedSkin, Hair = Rgb(0x5E8F45), Shirt = Rgb(0x4C5F66), Trousers = Rgb(0x2E3A44), Boots = null, Sleeves = 1, Legs = 1,
            Wear = [Clothes.Slime], Habit = Postures.Stooped,
    };
    /// <summary>
    /// Has the largest Shoulders, Limbs and Height of the figures given here, while its Belly stays
    /// well below Cook's 2.5.
    /// </summary>
    public static readonly Outfit Docker = cadaver with
    {
        Figure = new(Shoulders: 1.75f, Belly: 1.45f, Limbs: 1.65f, Height: 1.28f), Shirt = Sacking, Trousers = Rgb(0x4E4A44), Sleeves = 0,
            Wear = [Hats.DockersCap, Clothes.Strap], Habit = Postures.Heavy,
    };
}
