using Kestrin.General;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>Opens once, and clears the way. With a trigger beside it, it is broken: using it asks for a repair, and the repair opens it.</summary>
public class DoorObject : InteractionObject
{
    private const string ShutTag = "Resource", OpenTag = "DoorOpen";
    private const float SecondsToOpen = 1;

    private TriggerBase? repairTrigger;
    private bool _isOpen;

    /// <summary>Shows another model when the door is open: a lamp that has turned green.</summary>
    public Prop? DoorRenderer;
    public Model? OpenDoorMaterial, CloseDoorMaterial;

    /// <summary>In the way while it is shut.</summary>
    public NavGate? MeshObstracle;

    /// <summary>What hides the rooms behind it; switched off when it opens.</summary>
    public SceneObject?[] hiddenRoomObjects = [];

    /// <summary>The door has opened or shut.</summary>
    public event Action? Moved;

    public DoorObject()
    {
        interactionType = InteractionType.Interacting;
        ObjectVerb = "Verb/Open";
        ObjectName = "Thing/Door";
    }

    /// <summary>The door's name in the place.</summary>
    public string uniqueName { get; set; } = "";

    /// <summary>A repair opens it, but leaves this as it is.</summary>
    public bool IsBroken { get; set; }

    /// <summary>True opens it without a sound. False is only noted: <see cref="CloseDoor"/> shuts it.</summary>
    public bool IsOpen
    {
        get => _isOpen;
        set
        {
            if (value) OpenDoorNoSound();
            _isOpen = value;
        }
    }

    protected override void Used()
    {
        if (!IsBroken) After(SecondsToOpen, OpenDoor);
        else repairTrigger?.Use();
    }

    public override void Repaired() => OpenDoor();

    public virtual void OpenDoor()
    {
        if (_isOpen) return;
        Creak();
        OpenDoorNoSound();
        Object.Get<BossFight>()?.StartFight();
    }

    public virtual void OpenDoorNoSound()
    {
        if (_isOpen) return;
        if (Object.Get<Animator>() is { } animator) animator.SetTrigger("Open");
        else Object.Get<ClipPlayer>()?.Play();
        foreach (var cover in hiddenRoomObjects) cover.OrNone()?.SetActive(false);
        Become(isOpen: true);
    }

    public void CloseDoor() => Shut("Close12");

    protected override void Created()
    {
        if (LocationManager.Instance != null && uniqueName.Length == 0) Log.Error($"{Name}  UniqueName is empty. Please fill the field.");
        Object.Tag = ShutTag;
        if (DoorRenderer != null) DoorRenderer.Model = CloseDoorMaterial;
        repairTrigger = Object.Get<TriggerBase>();
        IsBroken |= repairTrigger != null;
    }

    protected void Creak() => Object.Get<SoundSource>()?.Play();

    protected void Shut(string clip)
    {
        if (!_isOpen) return;
        Object.Get<ClipPlayer>()?.Play(clip);
        Become(isOpen: false);
    }

    /// <summary>Only what others see of it: nothing moves.</summary>
    protected void Note(bool isOpen)
    {
        _isOpen = isOpen;
        Object.Tag = isOpen ? OpenTag : ShutTag;
        Moved?.Invoke();
    }

    /// <summary>For the kinds that are made at run time and have no name in the scene.</summary>
    protected void NameItself(string kind)
    {
        if (LocationManager.Instance != null && uniqueName.Length == 0) uniqueName = kind + LocationManager.GetNewId();
    }

    private void Become(bool isOpen)
    {
        CanInteract = !isOpen;
        if (MeshObstracle != null) MeshObstracle.Enabled = !isOpen;
        if (DoorRenderer != null) DoorRenderer.Model = isOpen ? OpenDoorMaterial : CloseDoorMaterial;
        Note(isOpen);
    }
}
