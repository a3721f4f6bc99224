namespace Tavrel.Content.Places.ProvingGround;

/// <summary>Walks as the player says, runs with Shift, and swings what is in the hand.</summary>
internal sealed class Stroller : Component
{
    private const float Reach = 2.2f;

    private readonly List<Follower> followers = [];
    private NavAgent agent = null!;
    private Animator animator = null!;

    protected override void Created() => (agent, animator) = (Object.Need<NavAgent>(), Object.Need<Animator>());

    protected override void Frame()
    {
        // "Up" on the keys is away from the viewer.
        var view = Turn.Of(Camera.Main?.Object.Yaw ?? 0);
        var way = Vector3.Transform(new(Controls.Axis("Horizontal"), 0, Controls.Axis("Vertical")), view);
        if (way.LengthSquared() > 1) way = Vector3.Normalize(way);
        float speed = way == default ? 0 : Controls.IsHeld(Key.Shift) ? 4.6f : 1.9f;
        if (speed > 0)
        {
            agent.Move(way * speed * GameTime.Delta);
            Object.Yaw += Turn.Between(Object.Yaw, Turn.Yaw(way)) * MathF.Min(1, GameTime.Delta * 12);
        }
        animator.SetFloat("Speed", speed);
        if (Controls.WasPressed(Key.Space) || Controls.WasPressed(Key.MouseLeft)) animator.SetTrigger("Swing");
    }

    /// <summary>The moment of the swing that counts.</summary>
    private void Hit()
    {
        Object.Get<Noises>()?.Play("swing-heavy");
        World.FindAll(followers);
        foreach (var follower in followers)
        {
            var way = follower.Position - Position;
            if (way.Length() > Reach || Vector3.Dot(way, Object.Forward) <= 0) continue;
            follower.Fall(way);
            Object.Get<Noises>()?.Play("hit-blade");
        }
    }
}
