using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Locations;

/// <summary>A door that is worked through the flag "OpenDoor" of its animator.</summary>
public abstract class AutomaticDoor : Component
{
    protected void Move(bool isOpen, bool isHeard = true)
    {
        Object.Need<Animator>().SetBool("OpenDoor", isOpen);
        if (isHeard) Object.Get<SoundSource>()?.Play();
    }
}

/// <summary>A door that opens and closes without end, and stays open while the hero stands in it.</summary>
public sealed class Broken_Open_Door : AutomaticDoor
{
    private Routine? cycle;

    /// <summary>Seconds that the door stays open, until the hero has first passed it.</summary>
    public float tTrapEnabled = 1;

    /// <summary>Seconds that it stays shut, until then.</summary>
    public float tTrapDisabled = 1;

    protected override void Started() => cycle = StartRoutine(Cycle(tTrapEnabled, tTrapDisabled));

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag) return;
        cycle?.Stop();
        Move(isOpen: true, isHeard: false);
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag) return;
        cycle?.Stop();
        cycle = StartRoutine(Cycle(1.5f, 3));
    }

    private IEnumerator<Wait> Cycle(float open, float closed)
    {
        while (true)
        {
            Move(isOpen: true);
            yield return Wait.Seconds(open);
            Move(isOpen: false);
            yield return Wait.Seconds(closed);
        }
    }
}

/// <summary>Open while the hero or a companion is near.</summary>
public sealed class SimpleColliderDoorOpen : AutomaticDoor
{
    private int count;

    protected override void VolumeEntered(Collider other)
    {
        if (Opens(other)) Move(isOpen: true, isHeard: count++ == 0);
    }

    protected override void VolumeLeft(Collider other)
    {
        if (Opens(other) && --count == 0) Move(isOpen: false);
    }

    private static bool Opens(Collider other) => other.Object.Tag is Traveller.Tag or "NPC_Assistant";
}

/// <summary>A button in the floor that opens a door until the place is left.</summary>
public sealed class TrapsDoorController : HeroTrigger
{
    public SceneObject door = null!, btnObj = null!;

    public bool AllreadyOpened { get; private set; }

    protected override void HeroEntered()
    {
        if (AllreadyOpened) return;
        AllreadyOpened = true;
        btnObj.Need<Animator>().SetBool("BtnPressed", true);
        btnObj.Get<SoundSource>()?.Play();
        door.Need<Animator>().SetBool("DoorOpen", true);
        door.Get<SoundSource>()?.Play();
        Status.Instance?.AddQuestMessage("Notification_Messages/Sicret_Room_is_Opened");
    }
}
