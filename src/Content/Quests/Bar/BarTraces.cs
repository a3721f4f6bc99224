/*
 * Models of the small things that quests leave in the bar, and two shared heights to set them at.
 * A field holds one Model for good, so two quests that name Bowl share it, while Picture makes a
 * new Model at each call. Both go through Small, which wraps the builder in a lambda: shapes and
 * paints are worked out when the Model runs that lambda, not when the field is set. The quests
 * pass these models to Leaves, and some also to Takeable, Prop or Scenery.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>What the tasks leave in the bar.</summary>
internal static class BarTraces
{
    /// <summary>How high the judge's bench is, and the pallets on which Jim's machine stands.</summary>
    public const float Counter = 1.25f, Pallet = 0.34f;

    /// <summary>
    /// Lathe's pairs read as height, then radius: the bowl widens from 0.08 at its foot to 0.19 at
    /// a rim 0.1 high. The wooden disc fills it from 0.07 to 0.09 and so stays just under the rim.
    /// </summary>
    public static readonly Model Bowl = Small(kit =>
        kit.Paint(Linen).Lathe(9, (0, 0.08f), (0.1f, 0.19f)).Paint(Heartwood).Column(0, 0.07f, 0, 0.02f, 0.16f, 9)),
        Stockpot = Small(kit => kit.Paint(Iron).Column(0, 0, 0, 0.5f, 0.34f, 10).Paint(Humus).Column(0, 0.5f, 0, 0.02f, 0.31f, 10)
            .Paint(Linen).Rod(new(-0.1f, 0.45f, 0), new(0.12f, 0.95f, 0.05f), 0.04f, 5).Blob(new(0.12f, 0.97f, 0.05f), new(0.14f, 0.1f, 0.1f), 0, 0)),
        Licence = Small(kit => kit.Paint(Brass).Cuboid(0, 0, 0, 0.8f, 0.6f, 0.05f).Paint(Paper).Mark(new(0, 0.3f, 0.03f), 0.68f, 0.48f)
            .Paint(Teal).Mark(new(0, 0.1f, 0.035f), 0.68f, 0.12f)),
        Basket = Small(kit => kit.Paint(Sacking).Lathe(8, (0, 0.18f), (0.2f, 0.26f)).Paint(Heartwood * 1.2f)
            .Blob(new(-0.07f, 0.2f, 0), new(0.2f, 0.14f, 0.14f), 0.1f, 0).Blob(new(0.09f, 0.2f, 0.05f), new(0.2f, 0.14f, 0.14f), 0.1f, 0));

    /// <summary>
    /// A step of 0.16 with cards 0.14 wide leaves 0.02 between aces, and each pip starts at 0.012,
    /// the card's thickness, so it lies on top. Towel uses the offset as z instead, with stripes as
    /// deep as the step, 0.34, so that they meet without a gap.
    /// </summary>
    public static readonly Model Aces = Small(kit => kit.Repeat(4, 0.16f, (x, i) => kit.Paint(i % 2 == 0 ? Red : Charcoal)
            .Cuboid(x, 0.012f, 0, 0.05f, 0.008f, 0.07f).Paint(Paper).Cuboid(x, 0, 0, 0.14f, 0.012f, 0.2f))),
        AceUnderGlass = Small(kit => kit.Paint(Paper).Cuboid(0, 0, 0, 0.16f, 0.012f, 0.24f).Shine(Paints.Sky, 0.35f)
            .Lathe(8, (0, 0.16f), (0.26f, 0.13f))),
        Crutch = Small(kit => kit.Paint(Plank).Rod(default, new(0.25f, 1.3f, 0), 0.03f, 5).Rod(new(0.12f, 1.28f, 0), new(0.4f, 1.32f, 0), 0.045f, 5)),
        Towel = Small(kit => kit.Repeat(5, 0.34f, (z, i) => kit.Paint(i % 2 == 0 ? Teal : Paper).Cuboid(0, 0, z, 0.9f, 0.03f, 0.34f))),
        Handbag = Small(kit => kit.Paint(Pink).Cuboid(0, 0, 0, 0.5f, 0.34f, 0.2f, 0.05f).Rod(new(-0.16f, 0.34f, 0), new(0, 0.6f, 0), 0.025f, 4)
            .Rod(new(0.16f, 0.34f, 0), new(0, 0.6f, 0), 0.025f, 4).Paint(Brass).Cuboid(0, 0.2f, 0.11f, 0.1f, 0.06f, 0.02f));

    /// <summary>Jim's machine, as far as it has come.</summary>
    public static readonly Model Flywheel = Small(kit => kit.Paint(Iron).Cuboid(0, 0, 0, 0.7f, 0.08f, 0.4f)
            .Paint(Copper).Rod(new(0, 0.34f, -0.05f), new(0, 0.34f, 0.05f), 0.28f, 12).Paint(Brass)
            .Rod(new(0, 0.34f, -0.12f), new(0, 0.34f, 0.12f), 0.05f, 6)),
        Funnel = Small(kit => kit.Paint(Steel).Column(0, 0, 0, 0.3f, 0.12f, 8).Lathe(8, (0.3f, 0.06f), (0.55f, 0.2f))),
        Kettle = Small(kit => kit.Paint(Copper).Lathe(9, (0, 0.16f), (0.2f, 0.18f), (0.32f, 0.06f))
            .Rod(new(0.14f, 0.14f, 0), new(0.32f, 0.3f, 0), 0.03f, 5));

    /// <summary>A month of Jean's calendar: somebody who stands still, against a sky of its own.</summary>
    public static Model Picture(Vector3 sky) => Small(kit => kit.Paint(Charcoal).Cuboid(0, 0, 0, 0.66f, 0.86f, 0.05f)
        .Paint(sky).Mark(new(0, 0.47f, 0.03f), 0.54f, 0.6f).Paint(Navy).Mark(new(0.06f, 0.36f, 0.035f), 0.14f, 0.36f)
        .Blob(new(0.06f, 0.6f, 0.035f), new(0.11f, 0.11f, 0.01f), 0, 0).Paint(Paper).Mark(new(0, 0.1f, 0.035f), 0.54f, 0.1f));

    /// <summary>
    /// Each run of a builder gets a MeshKit of its own, so the shapes of one model can't end up in
    /// another.
    /// </summary>
    private static Model Small(Func<MeshKit, MeshKit> build) => new(() => build(new(2370)), loose: true);
}
