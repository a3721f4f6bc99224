using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>
/// A portal out of the place. Using it takes the hero through the exit on the same object, and so does walking into its volume.
/// Add it before the exit.
/// </summary>
public sealed class PortalEnter : DoorObject
{
    /// <summary>Whether the hero arrives at the portal of the next place.</summary>
    public bool LeadsToPortal;

    public override string GetInteractionIcon => "icon_opendoor";

    public override void OpenDoor()
    {
        if (Object.Need<LocationExit>().ExitFromLocation() && LeadsToPortal) SpawnNearPortalFX.IsAwaited = true;
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag && LocationExit.IsWork && !Traveller.IsArriving) OpenDoor();
    }

    /// <summary>A portal has nothing of a door that opens and shuts.</summary>
    protected override void Created() { }
}
