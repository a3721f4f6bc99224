/*
 * Builds the town clock and turns its hands. Stand puts up one pillar model with four dials, hangs
 * a "Face" object on each side with two hands under it, and sets them by SetTo. SetTo finds the
 * faces by that name and the hands by their order, so both methods must agree on the two.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>The clock of Port Lull, with a face to each side.</summary>
internal static class Clock
{
    /// <summary>
    /// Hours as a fraction: 8 + 55 / 60f is about 8.917. The f matters, as 55 / 60 in whole numbers
    /// would be 0.
    /// </summary>
    public const float FiveToNine = 8 + 55 / 60f, Nine = 9;

    /// <summary>Of the middle of its faces.</summary>
    public const float Height = 5.6f;

    private const float Face = 1.05f;

    private static readonly Model pillar = Stock.Tall(() =>
    {
        var kit = new MeshKit(2315).Paint(Stone)
            .Lathe(8, (0, 1.7f), (0.3f, 1.7f), (0.32f, 1.3f), (0.7f, 1.25f), (0.75f, 0.7f), (4, 0.5f), (4.2f, 0.9f), (4.4f, 0.9f))
            .Paint(Teal * 0.7f).Cuboid(0, 4.4f, 0, 2.3f, 2.4f, 2.3f, 0.12f).Paint(Slate).Lathe(4, (6.8f, 1.9f), (8, 0.1f)).Paint(Brass)
            .Column(0, 7.9f, 0, 0.9f, 0.05f);
        return kit.Around(4, _ =>
        {
            kit.Shine(Rgb(0xFFF4D8), 0.5f).Rod(new(0, Height, 1.1f), new(0, Height, 1.18f), Face, 16).Paint(Charcoal);
            // Twelve marks, 30 degrees apart; those at 0, 3, 6 and 9 are twice as wide.
            for (int hour = 0; hour < 12; hour++)
                using (kit.At(new(0, Height, 1.2f), new(0, 0, hour * 30))) kit.Mark(new(0, Face * 0.82f, 0), hour % 3 == 0 ? 0.12f : 0.06f, 0.2f);
        });
    }, 2.8f, 2, 2.8f);

    private static readonly Model minuteHand = Hand(0.85f, 0.07f), hourHand = Hand(0.55f, 0.11f);

    public static SceneObject Stand(Site site, Vector2 at)
    {
        var clock = site.Put(pillar, at.X, at.Y);
        clock.Name = "Clock";
        for (int side = 0; side < 4; side++)
        {
            var face = new SceneObject("Face", clock) { LocalRotation = Euler.Of(side * 90) };
            // The hour hand has to come first, because SetTo takes child 0 for it and child 1 for
            // the minute hand.
            foreach (var hand in (Model[])[hourHand, minuteHand])
                new SceneObject("Hand", face) { LocalPosition = new(0, Height, 1.22f) }.Add<Prop>(prop => prop.Model = hand);
        }
        SetTo(clock, FiveToNine);
        return clock;
    }

    /// <summary>Turns all its hands to that hour.</summary>
    public static void SetTo(SceneObject clock, float hour)
    {
        foreach (var face in clock.Children.Where(child => child.Name == "Face"))
        {
            // At 8.917 the hour hand stands at 267.5 degrees and the minute hand, from the
            // fraction alone, at 330; at 9 they stand at 270 and 0.
            face.Children[0].LocalAngles = new(0, 0, 360 * hour / 12);
            face.Children[1].LocalAngles = new(0, 0, 360 * (hour % 1));
        }
    }

    /// <summary>
    /// Shifted so that 0.08 of the hand reaches behind its pivot: the minute hand runs from -0.08
    /// to 0.77.
    /// </summary>
    private static Model Hand(float length, float width) =>
        new(() => new MeshKit(2316).Paint(Charcoal, 0).Mark(new(0, length / 2 - 0.08f, 0), width, length), loose: true);
}
