namespace Tavrel.Game.Interaction;

/// <summary>Works once and stays where it is, as a lever does.</summary>
public sealed class UseInteractionObject : ResourceInteractionObject
{
    /// <summary>Seconds from the touch to the effect.</summary>
    public float timeInteracting;

    protected override void Used()
    {
        if (!CanInteract) return;
        CanInteract = false;
        if (timeInteracting > 0) After(timeInteracting, DoInteraction);
        else DoInteraction();
    }

    public void DoInteraction()
    {
        CanInteract = false;
        DoActionsOnApplyInteraction();
        Save();
    }
}
