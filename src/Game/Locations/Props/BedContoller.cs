using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>Nobody uses the bed above it while the wounded marine lies there.</summary>
public sealed class BedContoller : Component
{
    private const string Wounded = "Mariner_Wounded";

    protected override void VolumeEntered(Collider other) => Occupied(other, true);

    protected override void VolumeLeft(Collider other) => Occupied(other, false);

    private void Occupied(Collider other, bool isOccupied)
    {
        if (other.Name == Wounded) Object.GetInParent<InteractionObject>()?.CanInteract = !isOccupied;
    }
}
