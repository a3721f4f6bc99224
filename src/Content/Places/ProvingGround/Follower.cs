/*
 * Every 0.6 s the follower aims its NavAgent at the stroller's current position, and each frame it
 * hands the agent's speed to the animator. Stroller.Hit ends that through Fall, which hands the
 * body over to the ragdoll.
 */
namespace Tavrel.Content.Places.ProvingGround;

/// <summary>Finds its way to the stroller, wherever he goes.</summary>
internal sealed class Follower : Component
{
    private NavAgent agent = null!;
    private Animator animator = null!;
    private Stroller? leader;

    protected override void Created() => (agent, animator) = (Object.Need<NavAgent>(), Object.Need<Animator>());

    protected override void Started()
    {
        leader = World.Find<Stroller>();
        Every(0.6f, Look, first: Chance.Range(0f, 0.6f)); // not all in the same frame
    }

    protected override void Frame() => animator.SetFloat("Speed", agent.Velocity.Length());

    private void Look()
    {
        if (leader != null && agent.IsActive) agent.Destination = leader.Position;
    }

    /// <summary>
    /// The way must not be zero, because Normalize would turn it into NaN. Stroller.Hit passes only
    /// ways with a positive dot product with its forward.
    /// </summary>
    public void Fall(Vector3 way)
    {
        Enabled = agent.Enabled = false;
        Object.Get<Noises>()?.Say("death");
        Air.Emit(Puff.Blood, Position + Vector3.UnitY * 1.3f, 14, way);
        Object.Need<Ragdoll>().Drop(Vector3.Normalize(way) * 2.5f);
        Object.Destroy(after: 20);
    }
}
