using Tavrel.Game.Building;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>A heavy door that others open: a button, a clip, a script. The rooms behind it are dark until then.</summary>
public sealed class BunkerDoor : Component
{
    public bool isOpen;

    /// <summary>Bars the way while the door is shut.</summary>
    public NavGate? MeshObstracle;

    /// <summary>Each with a <see cref="HiddenRoom"/>.</summary>
    public SceneObject?[] hiddenRoomObjects = [];

    public void OpenDoor()
    {
        if (isOpen) return;
        Object.Get<ClipPlayer>()?.Play();
        Log.Info("isOpen");
        isOpen = true;
        foreach (var room in hiddenRoomObjects) room.OrNone()?.Get<HiddenRoom>()?.OpenRoom();
        MeshObstracle?.Enabled = false;
    }
}

/// <summary>Wakes those who wait behind a door when the hero comes near.</summary>
public sealed class BunkerEnemyTrigger : HeroTrigger
{
    /// <summary>Switched off until then.</summary>
    public SceneObject?[] enemies = [];

    protected override void HeroEntered()
    {
        foreach (var enemy in enemies) enemy.OrNone()?.SetActive(true);
    }
}
