namespace Tavrel.Game.Interaction;

/// <summary>Falls shut as soon as the hero has left its volume.</summary>
public sealed class DoorObjectUnableToFixAfterPassing : DoorObject
{
    public override string GetInteractionIcon => "icon_opendoor";

    protected override void Created()
    {
        NameItself("BunkerDoor_");
        base.Created();
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag != "Player" || !IsOpen) return;
        Creak();
        Shut("Close");
    }
}
