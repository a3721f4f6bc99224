namespace Tavrel.Engine.Objects;

/// <summary>Work done for many components at once: bodies, crowds, clips, the interface. Get it by <see cref="World.System{T}"/>.</summary>
public abstract class WorldSystem
{
    protected internal virtual void Begin() { }
    protected internal virtual void PhysicsStep(float seconds) { }
    protected internal virtual void BeforeFrames() { }

    /// <summary>After frame steps and routines: movements go on, and their events are called.</summary>
    protected internal virtual void Clips() { }
    protected internal virtual void EndOfFrame() { }
    protected internal virtual void End() { }
}
