using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Raids;

/// <summary>
/// Makes the box beside it show what the marauders took. The record of the theft is all that the box has, so that each thing can be
/// taken back once, in whichever place and after however many visits.
/// </summary>
public sealed class StolenGoods : Component, ISaveable
{
    private const string Key = EventsReturnStolenController.LootKey;

    private BoxTrigger Box => Object.Need<BoxTrigger>();

    public void Save()
    {
        if (Box.IsEmpty) PlayerPrefsExtend.DeleteKey(Key);
        else new LootCollection
        {
            stolenItems = [.. Box.items.OfType<InventoryItemBase>().Select(item => new ItemsLooting
            {
                ID = (int)item.ID, amount = item.currentStackSize, durability = item.durability, repair = item.repair,
                weaponModsList = item.InstalledWeaponModifications?.ToList(),
            })],
        }.Save(Key);
    }

    public void Load(string? dataJson) { }
    public void Remove() { }

    protected override void Started()
    {
        Object.Need<ContainerObject>().Remove();
        var stolen = StoredRecord.Read(Key, LootCollection.Parse)?.stolenItems ?? [];
        Box.items = [.. stolen.Select(item => ItemPieces.Restore(item.ID, item.amount, item.durability, item.repair, item.weaponModsList))];
        Box.saveableObject = this;
    }
}
