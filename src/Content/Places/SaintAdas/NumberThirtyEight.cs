/*
 * Puts a covered body with two bare feet on a trolley and makes it stir. Lie builds the object and
 * gives it an animator, whose state machine runs Stir in a loop while "Moving" is set. Stir finds
 * the shroud and the feet by their place among the children, so the order in which Lie adds them
 * must not change.
 */
namespace Tavrel.Content.Places;

/// <summary>Number 38 lies on a trolley in the morgue, and has heard that somebody is coming.</summary>
internal static class NumberThirtyEight
{
    private static readonly Model foot = new(() => Sole(new(2343)), loose: true), taggedFoot = new(() =>
    {
        var kit = Sole(new(2344));
        // Turned half round, so that the number can be read from beyond the feet.
        using (kit.At(new(0.02f, 0.02f, -0.14f), new(0, 180, 0)))
            kit.Paint(Paints.Paper, 0).Cuboid(0, -0.08f, 0, 0.26f, 0.18f, 0.01f).Paint(Paints.Charcoal, 0).Letters("38", new(0, 0.01f, 0.02f), 0.1f);
        return kit;
    }, loose: true);

    /// <summary>The feet twitch, and what is under the sheet breathes.</summary>
    private static readonly StateMachine stirring = new()
    {
        States = [new("Still", null), new("Moving", new() { Name = "stir", Seconds = 1.4f, Loops = true, Moves = Stir })],
        Transitions = [new("Still", "Moving", "Moving", 0), new("Moving", "Still", "!Moving", 0)],
    };

    /// <param name="turn">The way his head lies.</param>
    public static void Lie(Site site, float x, float z, float turn)
    {
        site.Put(Stock.Trolley, x, z, turn + 180);
        // Shroud and feet hang on this object, so their positions count from the top of the
        // trolley and turn with the body.
        var bed = new SceneObject("Number 38", site.Ground) { LocalPosition = new(x, 0.8f, z), LocalRotation = Euler.Of(turn) }.WithRoundVolume(2.4f);
        // Has to come before the feet: Stir takes child 0 for the sheet, child 1 for the plain
        // foot and child 2 for the one with the tag.
        bed.Shows(PropModels.Shroud);
        foreach (float side in (float[])[-0.13f, 0.13f])
            new SceneObject("Foot", bed) { LocalPosition = new(side, 0.14f, -0.86f) }.Add<Prop>(prop => prop.Model = side < 0 ? foot : taggedFoot);
        HazardParts.Sounds(bed, "rack-creak").Volume = 1;
        bed.Add<Animator>(animator => animator.Controller = stirring);
        bed.Add<Moving_Corpse>();
    }

    private static MeshKit Sole(MeshKit kit) => kit.Paint(Paints.DeadSkin, 0.03f).Box(new(0, 0.06f, 0), new(0.1f, 0.24f, 0.1f), 0.03f)
        .Box(new(0, 0.17f, -0.03f), new(0.12f, 0.06f, 0.07f), 0.02f);

    private static void Stir(SceneObject body, float share)
    {
        // One full wave per loop, so the end meets the beginning without a jerk.
        float turn = MathF.Sin(share * MathF.Tau);
        // Max cuts off the lower half of the wave: the sheet rises to 1.07 at a quarter of the
        // loop, is down at half, and rests until the end.
        body.Children[0].LocalScale = new(1, 1 + 0.07f * MathF.Max(0, turn), 1);
        body.Children[1].LocalAngles = new(16 * turn, 0, 0);
        // Three whole waves per loop, so this foot trembles faster than the other and still ends
        // where it began.
        body.Children[2].LocalAngles = new(-10 * MathF.Sin(share * MathF.Tau * 3), 0, 12 * turn);
    }
}
