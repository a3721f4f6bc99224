using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>Picked by hand. What was picked goes, and the plant stays.</summary>
public abstract class PlantObject : ResourceInteractionObject
{
    public int Exp = 10;
    public InventoryItemBase pickupItem = null!;
    public uint itemCount = 3;

    /// <summary>What hangs on it.</summary>
    public SceneObject? BerryObject;

    /// <summary>The last of it has been taken.</summary>
    public event Action? PickedUp;

    public override bool Gives(uint item) => pickupItem.ID == item;

    public override bool CheckInventory() => InventoryManager.CanAddItemLight(pickupItem);

    protected override void Used()
    {
        if (!CanInteract || !CheckInventory() || !Pick()) return;
        GameManager.Instance?.AddExperience(Exp);
        UseUp();
        PickedUp?.Invoke();
        Vanishing.Begin(BerryObject);
    }

    /// <returns>Whether it is bare now.</returns>
    protected abstract bool Pick();

    protected override void Created()
    {
        base.Created();
        interactionType = InteractionType.PickUp;
    }
}
