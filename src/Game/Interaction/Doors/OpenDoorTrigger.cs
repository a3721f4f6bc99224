namespace Tavrel.Game.Interaction;

/// <summary>A volume below a door. The door can't be used until the hero has been in it; then its lamp turns green.</summary>
public sealed class OpenDoorTrigger : Component
{
    private DoorObject? door;

    public PointLight? lightLamp;

    protected override void Started()
    {
        door = Object.GetInParent<DoorObject>();
        if (door != null) door.Enabled = false;
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != "Player" || door == null) return;
        door.Enabled = true;
        if (lightLamp != null) lightLamp.Light = Vector3.UnitY * lightLamp.Light.Length();
    }
}
