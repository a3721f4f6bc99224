/*
 * Holds two shared animation machines, both steered by a "Speed" value that a component sets each
 * frame, as Stroller and Follower do.
 */
namespace Tavrel.Content.Places.ProvingGround;

/// <summary>What the people of the proving ground can do.</summary>
internal static class Movements
{
    /// <summary>
    /// Stroller sends 0, 1.9 or 4.6, which fall on either side of 0.1 and 2.5. There is no way from
    /// Idle straight to Run, so a sprint passes through Walk. Swing is a layer of its own over
    /// these.
    /// </summary>
    public static readonly StateMachine Living = new()
    {
        States = [new("Idle", Postures.Idle), new("Walk", Gaits.Walk), new("Run", Gaits.Run)],
        Transitions =
        [
            new("Idle", "Walk", "Speed > 0.1"), new("Walk", "Idle", "Speed < 0.1"), new("Walk", "Run", "Speed > 2.5"), new("Run", "Walk", "Speed < 2.5"),
        ],
        Over = new()
        {
            States = [new("Nothing", null), new("Swing", Actions.Swing)],
            Transitions = [new("Nothing", "Swing", "Swing"), new("Swing", "Nothing")],
            Triggers = ["Swing"],
        },
    };

    public static readonly StateMachine LateShift = new()
    {
        States = [new("Idle", Postures.Idle), new("Shamble", Gaits.Shamble)],
        Transitions = [new("Idle", "Shamble", "Speed > 0.1", Fade: 0.3f), new("Shamble", "Idle", "Speed < 0.1", Fade: 0.3f)],
    };
}
