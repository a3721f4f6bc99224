/*
 * Builds the models that quests set out as props. Each field hands its Model a lambda, which makes
 * a MeshKit and chains calls on it: Paint or Shine sets the colour, and the shapes that follow
 * take it until the next one. The height given to a Cuboid is that of its underside, and the pairs
 * of a Lathe read height first, then radius, so a part that rests on another has to start where
 * that one ends. EmptyPlace and Plate get their crate and cutlery from the same helper, Laid.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The things of the siege, the bunker and the canteen.</summary>
internal static partial class QuestProps
{
    /// <summary>Its neck looks out of a coat.</summary>
    public static readonly Model BottleInPocket = new(() => new MeshKit(2620).Shine(Slime, 0.5f)
        .Lathe(7, (0.85f, 0.07f), (1.02f, 0.07f), (1.1f, 0.03f), (1.2f, 0.03f)),
        loose: true);

    /// <summary>Brass, on a post, with a wooden handle that somebody has worn thin.</summary>
    public static readonly Model BellOnHook = new(() => new MeshKit(2621).Paint(PlankDark).Cuboid(0, 0, 0, 0.1f, 1.5f, 0.1f)
        .Cuboid(0.14f, 1.42f, 0, 0.34f, 0.07f, 0.07f)
        .Shine(Brass, 0.3f).Rod(new(0.26f, 1.22f, 0), new(0.26f, 1.04f, 0), 0.09f, 9)
        .Paint(Leather).Rod(new(0.26f, 1.4f, 0), new(0.26f, 1.24f, 0), 0.03f, 6), loose: true);

    /// <summary>
    /// The brim keeps a radius of 0.21 up to 0.03, then the shell steps in to 0.16 and closes at
    /// 0.16 high. At the lamp's height of 0.09 the shell is about 0.13 wide from the middle, so a
    /// lamp centred 0.15 forward sits on its front.
    /// </summary>
    public static readonly Model MinersHelmet = new(() => new MeshKit(2622).Paint(Mustard * 0.9f)
        .Lathe(9, (0, 0.21f), (0.03f, 0.21f), (0.04f, 0.16f), (0.13f, 0.11f), (0.16f, 0))
        .Shine(LampLight, 0.5f).Blob(new(0, 0.09f, 0.15f), new(0.08f), 0, 0), loose: true);

    /// <summary>AGR, in dozens, with a form on top.</summary>
    public static readonly Model CartridgeBoxes = new(() =>
    {
        var kit = new MeshKit(2623);
        // Boxes 0 and 1 stand side by side at x -0.31 and 0.31, which leaves 0.04 between them at
        // a width of 0.58. Box 2 lies across both at 0.42, just over their tops at 0.4. The label
        // sits at z 0.21, half the depth of a box, so it shows on the front. The grey brightens
        // with i: 0.9, 0.98, 1.06.
        for (int i = 0; i < 3; i++) kit.Paint(Slate * (0.9f + i * 0.08f))
            .Cuboid(i == 2 ? 0 : i * 0.62f - 0.31f, i == 2 ? 0.42f : 0, 0, 0.58f, 0.4f, 0.42f, 0.02f)
            .Paint(Mustard).Cuboid(i == 2 ? 0 : i * 0.62f - 0.31f, i == 2 ? 0.56f : 0.14f, 0.21f, 0.4f, 0.1f, 0.012f);
        // The upper box ends at 0.42 + 0.4 = 0.82, so the form lies 0.01 above it.
        return kit.Paint(Paper).Cuboid(0.04f, 0.83f, 0, 0.3f, 0.01f, 0.22f);
    }, loose: true);

    /// <summary>Two barrels and an open box.</summary>
    public static readonly Model EmptyGun = new(() =>
    {
        // The foot tapers from 0.62 to 0.2 and ends at 0.95, while the breech starts at 0.9, so
        // the two overlap and no gap shows.
        var kit = new MeshKit(2624).Paint(Iron).Lathe(8, (0, 0.62f), (0.12f, 0.6f), (0.3f, 0.24f), (0.95f, 0.2f)).Paint(Slate)
            .Cuboid(0, 0.9f, 0, 0.7f, 0.42f, 0.8f, 0.06f);
        // The lambda draws one barrel, at x 0.16, and Both makes the pair of it. The barrel leaves
        // the front of the breech at z 0.4 and dips by 0.1 towards the muzzle. The open box starts
        // at x 0.36, just clear of the breech, which ends at 0.35.
        return kit.Both(() => kit.Paint(Charcoal).Rod(new(0.16f, 1.05f, 0.4f), new(0.16f, 0.95f, 1.25f), 0.06f, 7)).Paint(Mustard)
            .Cuboid(0.48f, 0.8f, -0.1f, 0.24f, 0.32f, 0.46f);
    }, loose: true);

    /// <summary>4,113 names in one hand. It has been slept on.</summary>
    public static readonly Model Register = new(() => new MeshKit(2625).Paint(Rgb(0x5C2A2A), 0.03f).Cuboid(0, 0.02f, 0, 0.74f, 0.2f, 0.96f, 0.02f)
        .Shine(Paper, 0.3f)
        .Cuboid(0.03f, 0.05f, 0, 0.72f, 0.13f, 0.9f).Paint(Brass).Cuboid(0, 0.225f, 0.14f, 0.36f, 0.008f, 0.16f), loose: true);

    /// <summary>A crate, a knife, a fork, and room between them.</summary>
    public static readonly Model EmptyPlace = new(() => Laid(new MeshKit(2626)), loose: true);

    /// <summary>A laid place with fish from a tin, and a leaf on it.</summary>
    public static readonly Model Plate = new(() => Laid(new MeshKit(2627)).Shine(Paper, 0.25f).Lathe(10, (0.6f, 0.1f), (0.63f, 0.17f), (0.632f, 0))
        .Paint(Rgb(0xC88A5A)).Blob(new(0, 0.65f, 0), new(0.18f, 0.06f, 0.1f), 0, 0).Paint(Slime * 0.6f)
            .Blob(new(0.04f, 0.69f, 0.02f), new(0.05f), 0, 0), loose: true);

    /// <summary>From an ankle to a ring in the counter.</summary>
    public static readonly Model KitchenChain = new(() =>
    {
        var kit = new MeshKit(2628).Paint(Iron);
        // Links are 0.11 long and come every 0.13, so 0.02 stays open between them; link % 2 moves
        // every second one 0.05 aside, which keeps the row from looking like a single rod.
        for (int link = 0; link < 9; link++) kit.Rod(new(link * 0.13f - 0.5f, 0.05f, link % 2 * 0.05f),
            new(link * 0.13f - 0.39f, 0.05f, link % 2 * 0.05f), 0.035f, 5);
        // The last link ends at 8 * 0.13 - 0.39 = 0.65 and the post begins at 0.64, so the chain
        // runs into it. Another count or spacing of links needs another place for the post.
        return kit.Cuboid(0.7f, 0, 0, 0.12f, 0.5f, 0.12f);
    }, loose: true);

    /// <summary>Taped to the floor, a step at a time.</summary>
    public static readonly Model Cable = new(() => new MeshKit(2630).Paint(Charcoal).Cuboid(0, 0.03f, 0.75f, 0.09f, 0.05f, 1.62f).Paint(Mustard)
        .Cuboid(0, 0.085f, 0.75f, 0.3f, 0.008f, 0.1f), loose: true);

    /// <summary>
    /// The plate is 0.08 deep, so its face lies at z 0.04; the dark socket reaches to 0.1 and
    /// stands out from it. The red sign starts at 0.72, above the plate's top edge at 0.66.
    /// </summary>
    public static readonly Model WallSocket = new(() => new MeshKit(2631).Paint(Paper).Cuboid(0, 0.3f, 0, 0.3f, 0.36f, 0.08f, 0.02f).Paint(Charcoal)
        .Cuboid(0, 0.42f, 0.06f, 0.12f, 0.12f, 0.08f).Paint(Red).Cuboid(0, 0.72f, 0, 0.5f, 0.16f, 0.02f), loose: true);

    /// <summary>For eleven cups.</summary>
    public static readonly Model OfficeKettle = new(() => new MeshKit(2632).Paint(Plank).Cuboid(0, 0, 0, 1.3f, 0.7f, 0.6f, 0.02f).Paint(Steel * 1.1f)
        .Lathe(10, (0.7f, 0.2f), (0.95f, 0.24f), (1.05f, 0.1f), (1.1f, 0.03f)).Rod(new(0.2f, 0.85f, 0), new(0.38f, 1, 0), 0.035f, 6)
        .Paint(Paper).Column(-0.45f, 0.7f, 0.1f, 0.12f, 0.06f, 8).Column(-0.45f, 0.7f, -0.1f, 0.12f, 0.06f, 8)
            .Column(0.52f, 0.7f, -0.14f, 0.12f, 0.06f, 8),
        loose: true);

    /// <summary>
    /// The layers are stacked towards the reader: the post ends at z 0.045, the sheet has its face
    /// at 0.07, and the letters and the dark picture lie in front of that. Brought level with the
    /// sheet, they would sink into it.
    /// </summary>
    public static readonly Model RewardPoster = new(() => new MeshKit(2633).Paint(PlankDark).Cuboid(0, 0, 0, 0.09f, 1.3f, 0.09f).Paint(Paper)
        .Cuboid(0, 0.8f, 0.06f, 0.6f, 0.7f, 0.02f).Paint(Charcoal).Letters("LOST", new(0, 1.3f, 0.08f), 0.16f)
            .Cuboid(0, 1.05f, 0.075f, 0.3f, 0.2f, 0.01f), loose: true);

    /// <summary>"Do not open."</summary>
    public static readonly Model LabelledBox = new(() => new MeshKit(2634).Paint(Steel).Cuboid(0, 0, 0, 0.8f, 0.5f, 0.55f, 0.04f).Paint(Mustard)
        .Cuboid(0, 0.15f, 0.28f, 0.5f, 0.2f, 0.012f).Paint(Charcoal).Cuboid(0, 0.5f, 0, 0.3f, 0.06f, 0.08f), loose: true);

    /// <summary>Empty, by date.</summary>
    public static readonly Model RowOfTins = new(() =>
    {
        var kit = new MeshKit(2635);
        // The label's radius of 0.078 is a little more than the tin's 0.075, so it wraps the tin
        // and isn't hidden in it. Odd tins are darker, and the last, i == 6, has the red label.
        return kit.Repeat(7, 0.2f, (x, i) => kit.Paint(i % 2 == 0 ? Tin : Tin * 0.85f).Column(x, 0, 0, 0.18f, 0.075f, 8).Paint(i == 6 ? Red : Paper)
            .Column(x, 0.05f, 0, 0.08f, 0.078f, 8));
    }, loose: true);

    /// <summary>
    /// The second bar is the first with width and depth swapped, 0.6 by 0.09 and 0.09 by 0.6, which
    /// gives a cross with equal arms.
    /// </summary>
    public static readonly Model ChalkCross = new(() => new MeshKit(2638).Paint(Rgb(0x8A7858), 0.08f)
        .Blob(new(0, 0.02f, 0), new(1.1f, 0.14f, 0.9f), 0.12f, 0)
        .Shine(Paper, 0.3f).Cuboid(0, 0.09f, 0, 0.6f, 0.02f, 0.09f).Cuboid(0, 0.09f, 0, 0.09f, 0.02f, 0.6f), loose: true);

    /// <summary>
    /// The halves meet at x 0, and the right one lies 0.02 higher, which is the thickness of the
    /// paper, so the fold shows as a step.
    /// </summary>
    public static readonly Model FoldedMap = new(() => new MeshKit(2636).Shine(Paper, 0.3f).Cuboid(-0.12f, 0.03f, 0, 0.24f, 0.02f, 0.34f)
        .Cuboid(0.12f, 0.05f, 0, 0.24f, 0.02f, 0.34f).Paint(Red).Cuboid(0.1f, 0.065f, 0.05f, 0.12f, 0.004f, 0.02f), loose: true);

    /// <summary>Ten minutes fast.</summary>
    public static readonly Model MantelClock = new(() => new MeshKit(2637).Paint(Plank).Cuboid(0, 0, 0, 0.9f, 0.7f, 0.6f, 0.02f).Paint(PlankDark)
        .Cuboid(0, 0.7f, 0, 0.5f, 0.5f, 0.22f, 0.03f).Shine(Paper, 0.3f).Rod(new(0, 0.96f, 0.1f), new(0, 0.96f, 0.125f), 0.18f, 14).Paint(Charcoal)
        .Cuboid(0, 0.96f, 0.13f, 0.02f, 0.14f, 0.01f).Cuboid(0.05f, 0.96f, 0.13f, 0.1f, 0.02f, 0.01f), loose: true);

    /// <summary>
    /// Shared base of both places; it returns the kit it was given, so that Plate can go on
    /// building. The cloth ends at 0.59, the cutlery lies at 0.592 and Plate starts its dish at
    /// 0.6: a new crate height has to be carried through all of them. Knife and fork leave 0.45
    /// free, enough for a dish 0.34 across.
    /// </summary>
    private static MeshKit Laid(MeshKit kit) => kit.Paint(Plank, 0.05f).Cuboid(0, 0, 0, 0.72f, 0.58f, 0.56f, 0.02f).Paint(Linen)
        .Cuboid(0, 0.58f, 0, 0.64f, 0.01f, 0.44f)
        .Paint(Steel).Cuboid(-0.24f, 0.592f, 0, 0.03f, 0.012f, 0.26f).Cuboid(0.24f, 0.592f, 0, 0.03f, 0.012f, 0.26f);
}
