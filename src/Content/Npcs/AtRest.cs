namespace Tavrel.Content.Npcs;

/// <summary>
/// What somebody does with the hands that hold nothing, by the word in the column "hands" of cast.tsv, while he stands or sits. Whoever folds his arms has
/// a <see cref="Bearing"/> for it.
/// </summary>
public enum FreeHands { Loose, Pockets, Pocket, Hip, Braces, Strap, Clasped, Belly, Elbow, Chin, Steeple, Hugging }

/// <summary>Where an arm should be, as seen from its own side, on the body at rest.</summary>
/// <param name="Turn">Of the hand.</param>
/// <param name="Tips">Where the tips of its fingers lie, if the palm is on the body. The hand turns by itself then.</param>
internal sealed record ArmAt(Vector3 Elbow, Vector3 Wrist, Bend Turn = default, Vector3? Tips = null);

internal static class AtRest
{
    /// <summary>The arms that are needed, and how the rest of the body goes with them.</summary>
    /// <param name="isSeated">What would be in a pocket, on a hip lies on the legs then.</param>
    public static (ArmAt? Right, ArmAt? Left, Pose Body) Of(FreeHands hands, Outfit outfit, bool isSeated)
    {
        float side = Fitting.Side(outfit), hip = People.TrunkAt(outfit.Figure, 0.94f).Width / 2, thick = 0.05f * outfit.Figure.Limbs;
        ArmAt pocket = new(new(side + 0.06f, 1.1f, -0.13f), new(hip + 0.01f, 0.9f, 0), (-34, -8)),
            onHip = OnHip(outfit),
            braces = new(new(side + 0.07f, 1.12f, 0.04f), On(0.17f * outfit.Figure.Shoulders, 1.2f), Tips: On(0.08f, 1.33f)),
            strap = new(new(side + 0.09f, 1.1f, 0.02f), On(0.16f * outfit.Figure.Shoulders, 1.2f), Tips: On(0.125f * outfit.Figure.Shoulders, 1.36f)),
            clasped = Clasped(0), over = Clasped(0.06f * outfit.Figure.Forearms),
            belly = new(new(side + 0.06f, 1.12f, 0.02f), On(0.17f, 1.09f), Tips: On(0.01f, 1.05f)),
            across = new(new(side - 0.02f, 1.11f, 0.1f), On(-0.02f, 1.1f), Tips: On(-0.19f, 1.1f)),
            chin = new(new(0.17f, 1.14f, Front(1.14f) + 2 * thick), new(0.07f, 1.34f, Front(1.3f) + 0.08f), (20, 10)),
            steeple = new(new(side, 1.14f, 0.1f), new(0.045f, 1.2f, Front(1.2f) + 0.12f), (-30, 12)),
            hugging = Fitting.Over(outfit);
        if (isSeated)
        {
            pocket = new(new(side + 0.06f, 1.1f, 0.06f), new(0.15f, 1.05f, Front(1.05f) + 0.12f), (0, 10));
            onHip = new(new(side + 0.15f, 1.14f, 0.04f), new(0.17f, 1.05f, Front(1.05f) + 0.04f), (0, 30));
            clasped = over = new(new(side + 0.01f, 1.1f, 0.06f), new(0.08f, 1.04f, Front(1.04f) + 0.04f), (0, 30));
        }
        return hands switch
        {
            FreeHands.Pockets => (pocket, pocket, new() { Chest = 4, Head = -3 }),
            FreeHands.Pocket => (null, pocket, new()),
            FreeHands.Hip => (null, onHip, new()),
            FreeHands.Braces => (braces, braces, new() { Chest = -5, Head = 3 }),
            FreeHands.Strap => (pocket, strap, new()),
            FreeHands.Clasped => (clasped, over, new() { Head = 3 }),
            FreeHands.Belly => (belly, belly, new() { Chest = -3 }),
            FreeHands.Elbow => (null, across, new() { Chest = 3 }),
            FreeHands.Chin => (chin, across, new() { Head = 4 }),
            FreeHands.Steeple => (steeple, steeple, new() { Chest = 3 }),
            FreeHands.Hugging => (hugging, Fitting.Under(outfit), new() { Chest = 8, Head = 3 }),
            _ => (null, null, new()),
        };

        // One hand before the lap, and the other round it.
        ArmAt Clasped(float above) => new(new(side + 0.01f, 1.1f, 0.04f), new(0.11f, 0.97f, Front(0.98f) + above), Tips: new(-0.05f, 0.9f, Front(0.98f) + above));
        float Front(float y) => Attire.Depth(outfit, y) + 0.05f;
        Vector3 On(float x, float y) => Fitting.OnTrunk(outfit, x, y);
    }

    /// <summary>The hand lies on it, the fingers ahead.</summary>
    public static ArmAt OnHip(Outfit outfit)
    {
        var hip = People.TrunkAt(outfit.Figure, 1);
        return new(new(Fitting.Side(outfit) + 0.17f, 1.14f, -0.1f), new(hip.Width / 2 + 0.055f, 1.03f, hip.Z - 0.02f), Tips: new(hip.Width / 2 - 0.01f, 0.97f, hip.Z + 0.14f));
    }
}
