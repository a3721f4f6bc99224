/*
 * Replaces what the box holds with the collection saved under lootCollectionKey, restoring each
 * piece with its amount, wear, repair and weapon mods.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>Fills the box beside it with what was stolen from the hero.</summary>
public sealed class InventoryItemLootCollectionGenerator : Component, IInventoryItemContainerGenerator
{
    public string lootCollectionKey = "EventStolenLootCollection";

    public IInventoryItemContainer? container => Object.Get<IInventoryItemContainer>();
    public bool isGenerated { get; private set; }

    public void GenerateLoot()
    {
        if (container is not { } box) return;
        box.items = [.. LootCollection.Load(lootCollectionKey).stolenItems
            .Select(stolen => ItemPieces.Restore(stolen.ID, stolen.amount, stolen.durability, stolen.repair, stolen.weaponModsList))];
        // Stays false when there is no box. The collection isn't emptied here, so another call
        // lays out the same things again.
        isGenerated = true;
    }
}
