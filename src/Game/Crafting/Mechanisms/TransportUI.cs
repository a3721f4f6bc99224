using GlobalMap;
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>An item, and how much fuel one of it gives or takes.</summary>
public sealed record ItemCountRow(ItemName item, float count);

/// <summary>The window of a vehicle: baggage, the tank with its slot for cans and bottles, the next upgrade, and the way out to the map.</summary>
public sealed class TransportUI : CraftingWindowLayoutUI
{
    private const float SecondsToUpgrade = .3f, SecondsToLeave = .5f;

    public ItemCountRow[] fuelItems = [], tareItems = [];
    public string ATVQuest = "Optional_ATVUpgrade";

    /// <summary>The vehicle that opened the window last.</summary>
    public TransportTrigger? vehicle;

    public Transport transport => vehicle?.transport ?? Transport.None;
    public float Fuel => Game.GetFuel(transport);
    public float Tank => Game.GetTank(transport);
    public bool CanFillUp => Fuel < Tank && RowOf(fuelItems) != null;

    /// <summary>With nothing in the slot, he carries fuel that can go there.</summary>
    public bool CanFillUpFromBag => InFuelSlot == null && Carried != null;

    /// <summary>How much of the tank one piece of what lies in the slot fills.</summary>
    public float? ShareOfOne => RowOf(fuelItems)?.count / Tank;
    public bool HoldsTare => RowOf(tareItems) != null;
    public bool CanPourOut => Fuel >= RowOf(tareItems)?.count;

    public bool CanUpgrade =>
        vehicle is { Upgrades: < 2 } && (transport == Transport.Boat || QuestJournal.Instance?.FindQuest(ATVQuest) != null);

    private static GameManager Game => GameManager.Instance!;

    /// <summary>Fuel of which at least one piece fits into the tank: nothing to drink, nor what tasks will take.</summary>
    private ItemCountRow? Carried => Array.Find(fuelItems, row => row.item != ItemName.Food_WaterBottle && row.count <= Tank - Fuel && Spare(row.item) > 0);

    private InventoryItemBase? InFuelSlot => storeRewardUIItemsInCollection.Held.FirstOrDefault();

    public bool IsForTheTank(InventoryItemBase item) => fuelItems.Concat(tareItems).Any(row => (uint)row.item == item.ID);

    public void OnFillUpButtonClicked()
    {
        while (CanFillUp && RowOf(fuelItems) is { } row)
        {
            Game.ChangeFuel(transport, row.count);
            if (row.item == ItemName.Food_WaterBottle && CanInventory(ItemName.Trash_EmptyBottle))
                InventoryManager.AddItem(ItemName.Trash_EmptyBottle);
            storeRewardUIItemsInCollection.RemoveItem((uint)row.item, 1);
        }
        Poured();
    }

    /// <summary>Lays as many pieces into the slot as the tank takes whole, and pours them.</summary>
    public void FillUpFromBag()
    {
        while (CanFillUpFromBag && Carried is { } row && InventoryManager.FindItemInventory(row.item) is { } item)
        {
            uint pieces = Math.Min(Spare(row.item), (uint)((Tank - Fuel) / row.count));
            if (LayoutRules.Pour(new(item.itemCollection!, item.index, storeRewardUIItemsInCollection, 0), pieces) == 0) return;
            OnFillUpButtonClicked();
        }
    }

    public void OnPourOutButtonClicked()
    {
        while (CanPourOut && RowOf(tareItems) is { } row && CanInventory(ItemName.Food_WaterBottle))
        {
            Game.ChangeFuel(transport, -row.count);
            InventoryManager.AddItem(ItemName.Food_WaterBottle);
            storeRewardUIItemsInCollection.RemoveItem((uint)row.item, 1);
        }
        Poured();
    }

    public void OnUpgradeButtonClicked()
    {
        if (!CanUpgrade || (vehicle!.Upgrades == 0 ? vehicle.upgradeTrigger1 : vehicle.upgradeTrigger2) is not { } target) return;
        var own = vehicle.Object;
        window.Hide();
        own.SetActive(false);
        target.SetActive(true);
        After(SecondsToUpgrade, () =>
        {
            if (target == null || target.Need<TriggerBase>().Use()) return;
            target.SetActive(false); // the hero has walked off meanwhile
            own.SetActive(true);
        });
    }

    public override void OnCraftButtonClicked()
    {
        if (!window.isVisible || Fuel <= 0) return;
        Game.SaveTravelTransport(transport, vehicle!.uniqueName);
        window.Hide();
        After(SecondsToLeave, () => LocationExit.LeaveBy(vehicle.Object, OpenMap.WayBack));
    }

    public override CraftingBlueprint? GetBlueprintFromCurrentLayout(ItemCollectionBase grid, CraftingCategory category) => null;

    private static bool CanInventory(ItemName name)
    {
        var item = ItemManager.database[name];
        if (InventoryManager.CanAddItem(item)) return true;
        InventoryManager.SayFull(item);
        return false;
    }

    /// <summary>How many he carries that no task will take.</summary>
    private static uint Spare(ItemName fuel) =>
        (uint)Math.Max(0, (int)InventoryManager.GetItemCount(fuel) - InventoryManager.instance!.box!.Provisions().GetValueOrDefault(fuel));

    private ItemCountRow? RowOf(ItemCountRow[] rows) => Array.Find(rows, row => (uint)row.item == InFuelSlot?.ID);

    private void Poured()
    {
        AudioManager.AudioPlayOneShot(Audio.Info("drain-gurgle"));
        NotifyRepaint();
    }
}

/// <summary>What is sent over goes to the tank's slot if it is for the tank, and else into the baggage that the vehicle has by now.</summary>
public sealed class TransportRules(TransportUI transport) : LayoutRules(transport)
{
    public override bool Receive(InventoryItemBase item)
    {
        var from = item.itemCollection!;
        uint index = item.index;
        if (transport.IsForTheTank(item) && Pour(new(from, index, transport.storeRewardUIItemsInCollection, 0)) > 0) return true;
        uint moved = 0;
        foreach (uint slot in Enumerable.Range(0, (int)transport.vehicle!.baggageSize).OrderBy(slot => collection[(uint)slot].item == null))
            moved += Pour(new(from, index, collection, slot));
        if (moved == 0) ItemSounds.Refuse(item, "Inventory/NoRoomThere_Label");
        return moved > 0;
    }
}
