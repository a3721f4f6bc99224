namespace Tavrel.Game.Interaction;

/// <summary>Stands beside a thing that can be used, and does something more when a use of it is complete.</summary>
public abstract class EventOnApplyInteraction : Component
{
    public abstract void OnApply();
}
