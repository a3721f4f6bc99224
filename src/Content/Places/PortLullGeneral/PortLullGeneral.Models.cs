/*
 * Draws the hospital's lift, slipper shelf, pictures, cots and kittens as static models that the
 * room methods place by reference. A model wraps a lambda that draws through one MeshKit, whose
 * chained calls keep the last paint until the next Paint or Shine. Picture lends one frame to
 * three small pictures, and furs decides how many cots and kittens exist.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

internal sealed partial class PortLullGeneral
{
    /// <summary>The lift says "going up". It isn't.</summary>
    private static readonly Model lift = Stock.Tall(() => new MeshKit(2320).Paint(Mint * 0.8f).Cuboid(0, 0, 0, 3.4f, 2.9f, 0.4f)
        .Paint(Charcoal * 0.6f)
        .Mark(new(0, 1.05f, 0.21f), 2.2f, 2.1f).Paint(Steel).Cuboid(-0.54f, 0, 0.2f, 1.02f, 2.05f, 0.06f).Cuboid(0.54f, 0, 0.2f, 1.02f, 2.05f, 0.06f)
        .Paint(Charcoal).Cuboid(0, 2.2f, 0.2f, 2.8f, 0.5f, 0.08f).Shine(Flame).Letters("GOING UP", new(0, 2.45f, 0.26f), 0.28f)
        .Paint(Brass).Mark(new(-1.4f, 1.2f, 0.21f), 0.16f, 0.34f), 3.4f, 2, 0.5f);

    /// <summary>Before its shut doors: the lit cabin, with a rail, and the doors at its sides.</summary>
    private static readonly Model openLift = new(() => new MeshKit(2329).Paint(Red * 0.55f).Cuboid(0, 0.02f, 0.24f, 2, 2.02f, 0.04f)
        .Shine(LampLight, 0.9f).Cuboid(0, 1.84f, 0.27f, 1.5f, 0.12f, 0.03f)
        .Paint(Steel).Cuboid(-1.08f, 0, 0.25f, 0.16f, 2.05f, 0.08f).Cuboid(1.08f, 0, 0.25f, 0.16f, 2.05f, 0.08f)
        .Paint(Brass).Cuboid(0, 0.95f, 0.28f, 1.7f, 0.05f, 0.03f).Paint(Red).Cuboid(0, 0.04f, 0.8f, 1.8f, 0.04f, 1), loose: true);

    /// <summary>
    /// The small buttons sit at negative z, whereas the lift has its doors and letters at positive
    /// z. A turn that makes one face the room therefore leaves the other facing away.
    /// </summary>
    private static readonly Model liftButton = new(() => new MeshKit(2327).Paint(Brass).Cuboid(0, 0, 0, 0.1f, 1, 0.1f)
        .Cuboid(0, 0.9f, -0.02f, 0.26f, 0.4f, 0.12f, 0.02f)
        .Shine(Flame, 0.8f).Cuboid(0, 1.15f, -0.09f, 0.1f, 0.08f, 0.03f).Paint(Charcoal).Cuboid(0, 0.98f, -0.09f, 0.1f, 0.08f, 0.03f), loose: true);

    /// <summary>Each pair with its number, in order of departure.</summary>
    private static readonly Model slippers = Stock.Low(() =>
    {
        var kit = new MeshKit(2328).Paint(Steel).Legs(1.6f, 0.3f, 1.7f, radius: 0.03f);
        Vector3[] felt = [Teal, Red, Mustard, Navy, Pink];
        kit.Repeat(4, 0.44f, (y, shelf) => kit.Paint(Steel * 0.9f).Cuboid(0, 0.72f + y, 0, 3.3f, 0.03f, 0.5f)
            .Repeat(9, 0.35f, (x, i) =>
            {
                // Leaves gaps in the rows: pair 5 on shelf 1 gives 25 + 3 = 28, which 7 divides,
                // so neither slippers nor label are drawn there.
                if ((i * 5 + shelf * 3) % 7 == 0) return;
                // The divisor 5 is the length of felt and has to change with it. Pair 3 on shelf 1
                // gives 5 % 5 = 0, which is Teal.
                foreach (float foot in (float[])[-0.06f, 0.06f]) kit.Paint(felt[(i + shelf * 2) % 5], 0.05f)
                    .Cuboid(x + foot, 0.75f + y, 0.04f, 0.09f, 0.06f, 0.26f, 0.02f);
                kit.Paint(Paper).Cuboid(x, 0.7f + y, 0.26f, 0.12f, 0.06f, 0.01f);
            }));
        return kit;
    }, 3.4f, 1.8f, 0.5f);

    /// <summary>What the number beside the keys is read from.</summary>
    private static readonly Model thermometer = Picture(kit => kit.Paint(Steel).Cuboid(0, 0.12f, 0.03f, 0.05f, 0.3f, 0.01f).Paint(Red)
            .Cuboid(0, 0.12f, 0.04f, 0.03f, 0.18f, 0.01f).Blob(new(0, 0.1f, 0.04f), new(0.08f, 0.08f, 0.02f), 0, 0)),
        weight = Picture(kit => kit.Paint(Charcoal).Rod(new(0, 0.4f, 0.03f), new(0, 0.4f, 0.04f), 0.09f, 12)
            .Shine(Paper, 0.3f).Rod(new(0, 0.4f, 0.035f), new(0, 0.4f, 0.046f), 0.05f, 12)
            .Paint(Charcoal).Box(new(0, 0.21f, 0.045f), new(0.34f, 0.26f, 0.02f), taper: 0.66f)
            .Shine(Paper).Letters("KG", new(0, 0.19f, 0.058f), 0.13f)),
        calendar = Picture(kit => kit.Paint(Red).Cuboid(0, 0.38f, 0.03f, 0.32f, 0.07f, 0.01f).Paint(Charcoal).Repeat(4, 0.08f,
            (x, _) => kit.Repeat(3, 0.08f, (y, _) => kit.Cuboid(x, 0.18f + y, 0.03f, 0.04f, 0.04f, 0.01f))));

    /// <summary>
    /// Draws board and glowing paper first, then lets the caller draw over them. The callback has
    /// to choose its own paint, or it would go on in the paper's glow, and keep z at 0.03 or more
    /// to stand in front of the paper.
    /// </summary>
    private static Model Picture(Action<MeshKit> draw) => new(() =>
    {
        var kit = new MeshKit(2329).Paint(PlankDark).Cuboid(0, 0, 0, 0.5f, 0.56f, 0.03f).Shine(Paper, 0.3f)
            .Cuboid(0, 0.03f, 0.015f, 0.44f, 0.5f, 0.02f);
        draw(kit);
        return kit;
    }, loose: true);

    /// <summary>
    /// Has to stay above cots and kittens, which read it while static fields initialise from top to
    /// bottom. Maternity indexes both arrays from 0 to 3, so fewer than four furs would make it
    /// fail.
    /// </summary>
    private static readonly Vector3[] furs = [Orange * 0.9f, Charcoal, Linen, Weathered];

    /// <summary>
    /// Only the count and index of furs matter here; the colour is dropped. The index gives the
    /// cots the MeshKit numbers 2321 to 2324.
    /// </summary>
    private static readonly Model[] cots = [.. furs.Select((_, i) => Stock.Low(() => new MeshKit(2321 + i).Paint(Steel)
        .Legs(0.4f, 0.3f, 0.7f, radius: 0.02f).Paint(Linen).Cuboid(0, 0.6f, 0, 0.95f, 0.16f, 0.7f, 0.04f).Paint(Paper)
        .Cuboid(0, 0.7f, 0.36f, 0.26f, 0.3f, 0.02f), 1, 0.8f, 0.8f))];

    private static readonly Model[] kittens = [.. furs.Select((fur, i) => new Model(() =>
    {
        var kit = new MeshKit(2327 + i).Paint(fur, 0.03f).Blob(new(0, 0.1f, 0), new(0.42f, 0.24f, 0.3f), 0.08f)
            .Blob(new(0.2f, 0.18f, 0.06f), new(0.2f), 0.05f, 0);
        return kit.Both(() => kit.Blade(new(0.2f, 0.24f, 0.06f), new(0.28f, 0.24f, 0.06f), new(0.25f, 0.34f, 0.06f)));
    }))];
}
