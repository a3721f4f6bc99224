namespace Tavrel.Game.Interaction;

/// <summary>Stands beside a thing whose use takes time, and follows how far it has come.</summary>
public abstract class EventOnDuringInteraction : Component
{
    /// <param name="progress">From 0 to 1.</param>
    /// <param name="passedTime">Seconds since the use began.</param>
    public abstract void ChangedState(float progress, float passedTime);

    /// <summary>The hero gave up.</summary>
    public virtual void Break() { }
}
