/*
 * Draws the contents once on creation, then moves them piece by piece into the bag. A use ends
 * either with the remainder kept and saved, or with experience given, the saved state removed and
 * the thing vanishing. Load has to follow Created, whose draw would otherwise overwrite a restored
 * remainder.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>Something that lies about. What it holds is drawn once; what doesn't fit into the bag stays lying.</summary>
public class PickUpObject : ResourceInteractionObject
{
    /// <param name="Chance">In a hundred.</param>
    public sealed record PickUpItemData(InventoryItemBase pickupItem, int Chance = 100);

    /// <summary>What it gives.</summary>
    private List<InventoryItemBase> pickUpReward = [];

    /// <summary>The part of that for which there must be room before the hero stoops.</summary>
    private List<InventoryItemBase> checkReward = [];

    private bool isBegun;

    public int Exp = 10;
    public List<PickUpItemData> PickUpItems = [];

    public override bool Gives(uint item) => PickUpItems.Exists(entry => entry.pickupItem.ID == item);

    public override bool CheckInventory() => checkReward.TrueForAll(InventoryManager.CanAddItemLight);

    protected override void Used()
    {
        if (!CanInteract) return;
        if (CheckInventory()) PickupItem();
        DoActionsOnApplyInteraction();
    }

    public virtual void PickupItem()
    {
        // A piece that finds no room stays in the list, and the ones after it are still tried.
        pickUpReward.RemoveAll(item => Give(item, 1) == 1);
        if (pickUpReward.Count > 0)
        {
            Keep(pickUpReward);
            Save();
            return;
        }

        GameManager.Instance?.AddExperience(Exp);
        UseUp();
        Vanishing.Begin(Object);
    }

    public override string CreateSaveState() =>
        isBegun ? JsonHelper.WriteRecord(Describe(new Leftovers_DataSO { left = pickUpReward.ConvertAll(item => item.ID) })) : base.CreateSaveState();

    public override void Load(string? dataJson)
    {
        base.Load(dataJson);
        if (Leftovers_DataSO.In(dataJson) is { } left) Keep(left);
    }

    protected override void Created()
    {
        base.Created();
        // Each entry draws for itself: a Chance of 30 passes on a draw of 30 and fails on 31.
        pickUpReward = [.. PickUpItems.Where(entry => entry.Chance >= Chance.Range(1, 101)).Select(entry => entry.pickupItem)];
        checkReward = [.. PickUpItems.Where(entry => entry.Chance == 100).Select(entry => entry.pickupItem)];
    }

    private void Keep(List<InventoryItemBase> left)
    {
        pickUpReward = left;
        // Room for the first piece is enough now, so that a remainder can be fetched bit by bit.
        checkReward = [.. left.Take(1)];
        isBegun = true;
    }
}
