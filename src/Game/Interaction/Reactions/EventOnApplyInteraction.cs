namespace Tavrel.Game.Interaction;

/// <summary>Stands beside a thing that can be used, and does something more when a use of it is complete.</summary>
public abstract class EventOnApplyInteraction : Component
{
    /// <summary>Whether all that comes of it is words. Whoever has heard them next wants something else.</summary>
    public virtual bool IsOnlyWords => false;

    public abstract void OnApply();
}
