using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>The window of every mechanism: a ring of slots that each take so many of one part. What is laid in stays in.</summary>
public sealed class MechanismUI : CraftingWindowLayoutUI
{
    private const string BracketsQuest = "Main_adv_OperationSteelBrackets_v2";
    private const int BracketsBlueprint = 12001;

    /// <summary>The mechanism that opened the window last.</summary>
    public MechanismTrigger? mechanism;

    /// <summary>What each slot takes.</summary>
    public IReadOnlyList<ItemAmountRow> currentBlueprintItems { get; private set; } = [];

    /// <summary>The stage of the pier that has to be finished first; 0 when none has.</summary>
    public int NeededPier => mechanism is { } boat && boat.Is(MechanismTrigger.Boat) && MechanismTrigger.PierRepaired < boat.Stage ? boat.Stage : 0;

    public string TitleTerm => mechanism switch
    {
        { uniqueName: MechanismTrigger.Bridge } => "Inventory/BridgeRepair_Name",
        { uniqueName: MechanismTrigger.FishingSpider } => "Inventory/FishingSpiderRepair_Name",
        { uniqueName: MechanismTrigger.Watermill } => "Inventory/WatermillRepair_Name",
        { } pier when pier.Is(MechanismTrigger.Pier) => $"Inventory/Pier{pier.Stage}Repair_Name",
        { } boat when boat.Is(MechanismTrigger.Boat) => $"Inventory/Boat{boat.Stage}Repair_Name",
        { } bike when bike.Is(MechanismTrigger.AtvUpgrade) => $"Inventory/ATV{bike.Stage}Upgrade_Name",
        _ => mechanism?.mechanismBlueprint.resultItems[0].item.nameKeyLocalize ?? "",
    };

    /// <summary>The name under which the tips know it. It changes once the part that has to be bought or found is in.</summary>
    public string TipsName
    {
        get
        {
            string name = mechanism?.uniqueName ?? "";
            var special = currentBlueprintItems.Where((_, slot) => Lacking(slot) == 0).Select(part => (ItemName)part.item.ID)
                .LastOrDefault(part => part is ItemName.Resources_SteelDogAnchor or ItemName.Resources_BoatEngine);
            return (name.StartsWith("ATV") && !name.Contains(MechanismTrigger.AtvUpgrade) ? "ATV" : name)
                + special switch { ItemName.Resources_SteelDogAnchor => " WithoutBrackets", ItemName.Resources_BoatEngine => " WithoutMotor", _ =>
                    "" };
        }
    }

    /// <summary>Puts a quest into the journal and starts it, unless it is there already.</summary>
    internal static bool StartQuest(string id) =>
        QuestJournal.Instance is { } journal && journal.FindQuest(id) == null && journal.StartQuest(QuestDatabase.FindAnywhere(id)) != null;

    public void ShowTips() => TipsPartsController.ShowTipsPopup(TipsName, [.. currentBlueprintItems.GroupBy(part => part.item.ID).Select(kind =>
        new CurrentFindPart(kind.Key, (uint)kind.Sum(part => part.amount), mainItemsCollection.GetItemCount(kind.Key) + HomeStock.Count(kind.Key)))]);

    /// <summary>How many more of its part the slot takes.</summary>
    public uint Lacking(int slot) => slot >= currentBlueprintItems.Count ? 0
        : (uint)Math.Max(0, (long)currentBlueprintItems[slot].amount - (mainItemsCollection[(uint)slot].item?.currentStackSize ?? 0));

    public bool CanCraft() => NeededPier == 0 && mechanism?.mechanismBlueprint.requiredItems.GroupBy(row => row.item.ID)
        .All(kind => mainItemsCollection.GetItemCount(kind.Key) >= kind.Sum(row => row.amount)) == true;

    /// <summary>The bag has nothing more for it, and a box at home has.</summary>
    public bool CanFetch()
    {
        bool isInBox = false;
        foreach (var (slot, part) in currentBlueprintItems.Index())
        {
            if (Lacking(slot) == 0) continue;
            if (InventoryManager.GetItemCount(part.item.ID) > 0) return false;
            isInBox |= HomeStock.Count(part.item.ID) > 0;
        }
        return isInBox;
    }

    public void OnFillButtonClicked() => ItemSounds.Play(LayInAll() ? ItemSounds.PutDown : ItemSounds.Refused);

    /// <summary>Only what is in the bag can be laid in, so each part is brought there first.</summary>
    public void FetchAndFill()
    {
        bool hasMoved = false;
        foreach (var (slot, part) in currentBlueprintItems.Index())
        {
            if (Lacking(slot) is not (> 0 and var lacking)) continue;
            HomeStock.Fetch(part.item, lacking);
            hasMoved |= LayInAll();
        }
        ItemSounds.Play(hasMoved ? ItemSounds.PutDown : ItemSounds.Refused);
    }

    private bool LayInAll()
    {
        bool hasMoved = false;
        foreach (var item in InventoryManager.GetLootToCollections().SelectMany(bag => bag.Held).ToArray()) hasMoved |= LayIn(item);
        return hasMoved;
    }

    /// <summary>Moves as many of the stack as are lacking into the slots that take them.</summary>
    public bool LayIn(InventoryItemBase item)
    {
        var from = item.itemCollection!;
        uint index = item.index, moved = 0;
        foreach (var (slot, part) in currentBlueprintItems.Index())
            if (part.item.ID == from[index].item?.ID) moved += LayoutRules.Pour(new(from, index, mainItemsCollection, (uint)slot), Lacking(slot));
        return moved > 0;
    }

    public override void OnCraftButtonClicked()
    {
        if (!window.isVisible || !CanCraft()) return;
        foreach (var (item, amount) in mechanism!.mechanismBlueprint.requiredItems) mainItemsCollection.RemoveItem(item.ID, amount);
        AudioManager.AudioPlayOneShot(Audio.Info("build-placed"));
        mechanism.MechanismFinished();
        EventManager.TriggerEvent("MechanismFinished");
        window.Hide();
    }

    public override void SetCraftingCategory(CraftingCategory category)
    {
        var layout = mechanism?.mechanismBlueprint.blueprintLayouts.FirstOrDefault(layout => layout.enabled);
        currentBlueprintItems = [.. layout?.Required.Select(cell => new ItemAmountRow(cell.Item, cell.Amount)) ?? []];
        base.SetCraftingCategory(category);
        foreach (var (slot, part) in currentBlueprintItems.Index()) mainItemsCollection[(uint)slot].wanted = part;
    }

    public override CraftingBlueprint? GetBlueprintFromCurrentLayout(ItemCollectionBase grid, CraftingCategory category) =>
        mechanism?.mechanismBlueprint;

    protected override void OnWindowHidden()
    {
        base.OnWindowHidden();
        if (mechanism?.uniqueName != MechanismTrigger.Bridge || GameManager.Instance?.WasLearnedFoundingBlueprint(BracketsBlueprint) != false) return;
        if (StartQuest(BracketsQuest)) PlayerPrefsX.SetBool("QuestSteelBrackets_v2", true);
    }
}

/// <summary>A slot of the ring takes its own part, up to the amount, and gives nothing back.</summary>
public sealed class MechanismRules(MechanismUI mechanism) : LayoutRules(mechanism)
{
    public override bool Allows(UIDragModel drag) => drag.startItemCollection != collection && (drag.endItemCollection != collection
        ? base.Allows(drag) : mechanism.Lacking((int)drag.endIndex) > 0 && collection[drag.endIndex].wanted?.item.ID == drag.startItem?.ID);

    public override bool Move(UIDragModel drag) =>
        Allows(drag) && (drag.endItemCollection == collection ? Pour(drag, mechanism.Lacking((int)drag.endIndex)) > 0 : base.Move(drag));

    public override bool Receive(InventoryItemBase item) => mechanism.LayIn(item);

    public override bool Release(InventoryItemBase item) => false;
}
