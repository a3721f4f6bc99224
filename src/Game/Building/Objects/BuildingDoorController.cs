using Tavrel.Game.Locations;

namespace Tavrel.Game.Building;

/// <summary>A built door swings away from the hero when he comes near, and shuts when he has left the volume on this object.</summary>
public sealed class BuildingDoorController : Component
{
    private const float OpenAngle = 100, DegreesPerSecond = 480;

    private Routine? swing;
    private float angle;

    /// <summary>The leaf, with its hinge at the origin.</summary>
    public SceneObject door = null!;

    /// <summary>What bars the way while the door is shut.</summary>
    public SceneObject passageWay = null!;

    public SoundClip? doorSoundOpen, doorSoundClose;

    public bool IsOpenForward { get; private set; }
    public bool IsOpenBackward { get; private set; }

    /// <summary>An open door stays as it is.</summary>
    public void Open(bool forward)
    {
        if (IsOpenForward || IsOpenBackward) return;
        IsOpenForward = forward;
        IsOpenBackward = !forward;
        Move(forward ? OpenAngle : -OpenAngle, doorSoundOpen);
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag || !IsOpenForward && !IsOpenBackward) return;
        IsOpenForward = IsOpenBackward = false;
        Move(0, doorSoundClose);
    }

    private void Move(float wanted, SoundClip? sound)
    {
        passageWay.SetActive(wanted == 0);
        SoundSource.PlayAt(sound, Position);
        swing?.Stop();
        swing = StartRoutine(Swing(wanted));
    }

    private IEnumerator<Wait> Swing(float wanted)
    {
        while (angle != wanted)
        {
            yield return Wait.Frame;
            angle = Math.Clamp(wanted, angle - DegreesPerSecond * GameTime.Delta, angle + DegreesPerSecond * GameTime.Delta);
            door.LocalRotation = Euler.Of(angle);
        }
    }
}

/// <summary>The volume before one face of a built door.</summary>
public sealed class BuildingDoorWayController : Component
{
    public BuildingDoorController door = null!;
    public bool isForward;

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag == Traveller.Tag) door.Open(isForward);
    }
}
