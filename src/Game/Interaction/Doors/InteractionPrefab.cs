namespace Tavrel.Game.Interaction;

/// <summary>A device that can be repaired and break again. It counts as open while it works, and can be used either way.</summary>
public sealed class InteractionPrefab : DoorObject
{
    public InteractionPrefab()
    {
        ObjectVerb = "Verb/Repair";
        ObjectName = "";
    }

    public override string GetInteractionIcon => "icon_craft";

    public override void OpenDoor() => OpenDoorNoSound();

    public override void OpenDoorNoSound()
    {
        if (!IsOpen) Note(isOpen: true);
    }

    public void BrakeAgain()
    {
        if (!IsOpen) return;
        CanInteract = true;
        Note(isOpen: false);
    }

    protected override void Created()
    {
        NameItself("InteractionObject_");
        base.Created();
    }
}
