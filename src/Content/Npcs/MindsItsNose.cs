/*
 * Looks for a free direction every 0.3 seconds while the animal rests, and eases it round in
 * between. Look casts rays ahead and behind and leaves its choice in wanted; LateFrame turns
 * towards that.
 */
namespace Tavrel.Content.Npcs;

/// <summary>A long animal that stands turns until neither its head nor its tail is in a wall or a chest.</summary>
internal sealed class MindsItsNose : Component
{
    private const float SecondsBetweenLooks = 0.3f, Nose = 0.95f, Rump = 0.65f, Height = 0.35f, Quickness = 5;

    /// <summary>
    /// Smallest turns first, since the first that fits is taken.
    /// </summary>
    private static readonly int[] turns = [0, 25, -25, 50, -50, 75, -75, 100, -100, 130, -130, 160, -160, 180];

    private BaseMovementController? legs;
    private float? wanted;

    protected override void Started()
    {
        legs = Object.Get<BaseMovementController>();
        Every(SecondsBetweenLooks, Look);
    }

    protected override void LateFrame()
    {
        // The cap of 1 prevents overshooting in frames longer than 0.2 seconds.
        if (wanted is { } yaw) Object.Yaw += Euler.Between(Object.Yaw, yaw) * MathF.Min(1, Quickness * GameTime.Delta);
    }

    private void Look()
    {
        // Stays null when he walks, already fits, or fits nowhere.
        wanted = null;
        if (legs is { State: not (BaseMovementController.CharacterState.Idle or BaseMovementController.CharacterState.Interacting) }) return;
        foreach (int turn in turns)
        {
            var ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(Object.Yaw + turn));
            if (IsBarred(ahead, Nose) || IsBarred(-ahead, Rump)) continue;
            if (turn != 0) wanted = Object.Yaw + turn;
            return;
        }
    }

    private bool IsBarred(Vector3 way, float length) => PhysicsQuery.Ray(Position + Vector3.UnitY * Height, way, length, out _);
}
