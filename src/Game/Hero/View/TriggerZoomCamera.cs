using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>The camera stoops while the hero is in the volume of this object.</summary>
public sealed class TriggerZoomCamera : Component
{
    public void PlayerIsInRange() => CameraController.Instance?.ZoomCamera(true);

    public void PlayerIsOutRange() => CameraController.Instance?.ZoomCamera(false);

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) PlayerIsInRange();
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) PlayerIsOutRange();
    }
}
