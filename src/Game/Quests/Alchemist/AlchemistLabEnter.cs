using Kestrin.General;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>The wall before the alchemist's lab. It slides aside while the hero is in the volume on its object.</summary>
public sealed class AlchemistLabEnter : Component
{
    /// <summary>Before the door: its volume sends <see cref="AlchimistQuestController.CaveEntranceMessage"/>.</summary>
    public SceneObject? caveEntranceTrigger;
    public Animator wallDoorAnim = null!;

    /// <summary>The way into the lab, on only while the door is open. Below it stand "PointExit" and "LookAt".</summary>
    public LocationTransition intoAlchemistSceneExit = null!;

    public bool isDoorOpen { get; private set; }

    public void ToggleDoorState()
    {
        wallDoorAnim.SetTrigger(isDoorOpen ? "Close" : "Open");
        isDoorOpen = !isDoorOpen;
    }

    protected override void Created() => intoAlchemistSceneExit.isTransitionActive = false;

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Get<Player>() != null && !isDoorOpen) AlchimistQuestController.Instance?.AtAlchemistDoor(this);
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Get<Player>() != null && isDoorOpen) ToggleDoorState();
    }
}

/// <summary>Stands beside the wall's animator, whose clips call it: the lab's light and the way in are there while the wall is open.</summary>
public sealed class LightSwitcher : Component
{
    public PointLight lightPoint = null!;
    public AlchemistLabEnter lab = null!;

    public void SwitchLight() => lightPoint.Enabled = lab.intoAlchemistSceneExit.isTransitionActive = lab.isDoorOpen;

    public void Sound() => Object.Get<SoundSource>()?.Play();
}
