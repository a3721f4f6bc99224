using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;
using static Kestrin.Holdfast.CraftingProgressContainer;

namespace Tavrel.Inventory;

/// <summary>In every face, parts come from the home's stock, and gear is put on if its place is free.</summary>
public sealed partial class CraftingWindowStandard
{
    /// <summary>The parts that come out of the bag leave room in it, and at home something cheap can go into a box.</summary>
    public override bool CanAddItemsRewardItems(CraftInfo craftInfo)
    {
        var (parts, results) = (craftInfo.blueprint.requiredItems, craftInfo.blueprint.resultItems);
        return HasRoomFor(results, parts) || InTheWay(results, parts) != null;
    }

    /// <summary>Whether the bag could take what this page of the book makes of such an item's parts.</summary>
    public bool HasRoomToMake(ItemName item) => InventoryManager.GetCountEmptySlotsInventory() > 0
        || Array.Find(craftingCategories, page => page.Making((uint)item) != null) is { } page
        && CanAddItemsRewardItems(new(page, page.Making((uint)item)!));

    /// <summary>Whoever begins at home and leaves has left them in his boxes.</summary>
    public override bool WaitsForParts(CraftInfo craftInfo) => !CanRemoveRequiredItems(craftInfo)
        && craftInfo.blueprint.requiredItems.GroupBy(static row => row.item.ID)
            .All(kind => HomeStock.Count(kind.Key) + HomeStock.OutOfReach(kind.Key) >= kind.Sum(static row => row.amount) * craftInfo.craftAmount);

    public override void RemoveRequiredCraftItemsAndCurrency(CraftInfo craftInfo)
    {
        HomeStock.Take(craftInfo.blueprint.requiredItems);
        ItemWindows.Existing<CraftingWindowLayout>()?.StockTaken();
        Pay(craftInfo.blueprint);
    }

    public override void GiveCraftReward(CraftInfo craftInfo)
    {
        if (craftInfo.blueprint.resultItem is not { } result) return;
        Give(craftInfo.blueprint.resultItems);
        Announce(result);
        GameAnaliticsManager.Instance?.CraftButtonTap(craftInfo.category.name, $"{(ItemName)result.ID}", "Ok");
        if (craftInfo.blueprint._ID == 20) HintOnce("Inventory_HintCraft_20", "EventShowMessage/AcquireStone_Tutorial");
        if (craftInfo.blueprint._ID == 3) HintOnce("Inventory_HintCraft_3", "EventShowMessage/CutDownTree_Tutorial");
    }

    public bool HasRoomFor(CraftingBlueprint blueprint) => CanAddItemsRewardItems(new(currentCategory!, blueprint));

    public bool HasPartsFor(CraftingBlueprint blueprint, int times) => CanRemoveRequiredItems(new(currentCategory!, blueprint, times));

    /// <summary>Whether all parts for one are there, counting those in his pocket. They come out of it when he begins.</summary>
    public static bool IsServed(CraftingBlueprint blueprint) => blueprint.requiredItems.GroupBy(static row => row.item.ID)
        .All(static kind => HomeStock.Count(kind.Key) + QuestItems.CountToTakeOut((ItemName)kind.Key) >= kind.Sum(static row => row.amount));

    protected override uint Available(CraftInfo craftInfo, uint itemID) => HomeStock.Count(itemID, craftInfo.category.alsoScanBankForRequiredItems);

    private static bool HasRoomFor(ItemAmountRow[] made, params ItemAmountRow[] parts) => InventoryManager.HasRoomFor(made, parts) || JoinsPocket(made)
        || made is [{ amount: 1, item: EquippableInventoryItem gear }] && gear.GetBestEquipToCollection() is { } hero
        && gear.GetBestEquipSlot(hero) is { item: null };

    /// <summary>More of the medicine in his pocket needs no room in the bag.</summary>
    private static bool JoinsPocket(ItemAmountRow[] made) => made is [{ item.Healing: > 0 } medicine]
        && InventoryManager.GetCurrentSkillbarItem() is { } own && own.ID == medicine.item.ID && own.currentStackSize + medicine.amount <= own.maxStackSize;

    /// <summary>What he would miss least of all whose slot would do.</summary>
    private static InventoryItemBase? InTheWay(ItemAmountRow[] made, params ItemAmountRow[] parts) => !HomeStock.HasFreeSlot(except: null) ? null
        : InventoryManager.instance?.box?.Surplus.FirstOrDefault(own => own.isStorable && InventoryManager.HasRoomFor(made, [.. parts, ItemAmountRow.Whole(own)]));

    /// <summary>At home, something of no use on the way goes into a box if there is no room otherwise.</summary>
    private static void MakeRoom(ItemAmountRow[] made, params ItemAmountRow[] parts)
    {
        if (HasRoomFor(made, parts) || InTheWay(made, parts) is not { } cheap) return;
        HomeStock.PutAway(cheap);
        InventoryManager.langDatabase.collectionFull.Show(cheap.nameLocalize, cheap.description, Translations.Format("Inventory/Boxed"));
    }

    /// <summary>For the desks. Nothing changes hands, but at home there is room for the next try.</summary>
    private static void Refuse(InventoryItemBase item, ItemAmountRow[] made, params ItemAmountRow[] parts)
    {
        InventoryManager.SayFull(item);
        MakeRoom(made, parts);
    }

    /// <summary>There must be room for them.</summary>
    private static void Give(ItemAmountRow[] rows)
    {
        MakeRoom(rows);
        var made = InventoryItemUtility.RowsToItems(rows, abideMaxStackSize: true);
        bool isWanted = InventoryManager.instance?.box is { } finds && rows is [var only] && finds.IsWanted((ItemName)only.item.ID); // tasks count what is in the bag
        if (JoinsPocket(rows) && (!isWanted || !InventoryManager.CanAddItems(rows))) InventoryManager.PutIntoPocket(made[0]);
        else InventoryManager.AddItems(made.Length > 0 && BoxUI.PutOn(made[0]) ? made[1..] : made);
        PlayerMainCharacterController.Instance?.NewGear.Add(made);
    }

    private void Announce(InventoryItemBase made) => QuestBus.Send(this, $"Craft:{(ItemName)made.ID}:1");

    /// <summary>For the desks: whether the parts of the chosen blueprint are there. If not, he is told what is lacking.</summary>
    private bool CanAssembly()
    {
        var craft = new CraftInfo(currentCategory!, currentBlueprint!);
        if (CanRemoveRequiredItems(craft)) return true;
        SayMissing(craft);
        return false;
    }

    private static void HintOnce(string key, string term)
    {
        if (PlayerPrefsExtend.GetInt(key) != 0) return;
        PlayerPrefsExtend.SetInt(key, 1);
        Status.Instance?.AddQuestMessage(term);
    }
}
