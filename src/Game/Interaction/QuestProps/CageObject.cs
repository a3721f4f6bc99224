using Kestrin.Holdfast;

namespace Tavrel.Game.Interaction;

/// <summary>A cage that is unlocked with its required item, which is used up. One without a key just opens.</summary>
public sealed class CageObject : TimedInteractionObject
{
    public const string Opened = "QuestCageOpened";

    public SceneObject? doorObstacle;
    public string questID = "";

    public void OpenDoor()
    {
        if (requiredInstrument is { } key) InventoryManager.RemoveItem(key.ID, 1);
        Swing(Object, doorObstacle);
    }

    /// <summary>The end of the door's clip.</summary>
    public void DoorHasBeenOpened() => QuestBus.Send(this, $"{Opened}:{questID}:{ObjectName}");

    internal static void Swing(SceneObject cage, SceneObject? doorObstacle)
    {
        doorObstacle.OrNone()?.SetActive(false);
        cage.Get<Animator>()?.SetTrigger("open");
    }

    protected override void FinishInteraction() => OpenDoor();
}
