using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;

namespace Tavrel.Inventory;

/// <summary>What the player can do with the chosen blueprint; with <see cref="Notice"/>, he is told why he can do nothing.</summary>
public enum CraftAction { None, Notice, NeedLevel, Learn, Craft, Assemble, SpeedUp, PickUp, Disassemble }

/// <summary>A cell of the window.</summary>
/// <param name="item">At the dismantling desk, the stack in the bag that it stands for.</param>
public readonly record struct BlueprintEntry(CraftingBlueprint blueprint, InventoryItemBase? item = null);

/// <summary>The book of blueprints and, when a desk has opened it, that desk's table. Each face has a file of its own.</summary>
public sealed partial class CraftingWindowStandard : CraftingWindowBase
{
    private static readonly BlueprintComparer bComparer = new();

    /// <summary>The desk that has opened it; none while it is the book.</summary>
    public CraftingTableTrigger? table { get; private set; }
    public bool craftTable => table is not null;

    /// <summary>The cells of the open page or table.</summary>
    public List<BlueprintEntry> entries { get; } = [];

    /// <summary>The chosen cell; -1 for none.</summary>
    public int selected { get; private set; } = -1;

    /// <summary>What the details are about: the work of the chosen line, or else the chosen cell.</summary>
    public CraftingBlueprint? shownBlueprint => currentLine?.blueprint ?? currentBlueprint;

    /// <summary>What the hero means to make: the blueprint that was last chosen, until he has made it.</summary>
    public CraftingBlueprint? Plan => currentBlueprint == lastMade ? null : currentBlueprint;

    /// <summary>What is being made by hand. It goes on behind another page and a closed book.</summary>
    public CraftingProgressContainer.CraftInfo? handiwork => craftTable ? null : progressContainer.activeCraft;

    /// <summary>The action, and the term of a notice.</summary>
    public (CraftAction Action, string Term) offer => table?.tableType switch
    {
        null => BookOffer(currentBlueprint),
        _ when table.IsDestroyed => default, // it has just been replaced by a better one
        TableType.Craft => LineOffer(),
        TableType.Disassemble => DisassemblyOffer(),
        TableType.UniversalAssembly => UniversalOffer(currentBlueprint),
        _ => default,
    };

    private CraftingBlueprint? lastMade;

    private static GameManager Game => GameManager.Instance!;

    public override CraftingBlueprint[] GetBlueprints(CraftingCategory category) => [.. category.Offered.Order(bComparer)];

    public void ShowTable(CraftingTableTrigger desk)
    {
        window.Hide();
        table = desk;
        window.Show();
    }

    public void Select(int cell)
    {
        if (cell != selected) craftAmount = 1;
        if (selected >= 0 && cell != selected) LeaveBusyLine();
        selected = cell < entries.Count ? cell : -1;
        currentTierLine = 0;
        partsReceived = null;
        var blueprint = selected < 0 ? null : entries[selected].blueprint;
        if (!craftTable && blueprint != null) Game.selectCraftBlueprint = blueprint._ID;
        SetCraftingBlueprint(blueprint);
    }

    /// <summary>Does what is on offer, unless that costs gold.</summary>
    public void OnMainButtonClicked()
    {
        switch (offer.Action)
        {
            case CraftAction.Learn: OnLearnButtonClicked(); break;
            case CraftAction.Craft: OnCraftButtonClicked(); break;
            case CraftAction.Assemble: OnAssemblyButtonClicked(); break;
            case CraftAction.PickUp: OnPickUpButtonClicked(); break;
            case CraftAction.Disassemble: OnDisassembleButtonClicked(); break;
        }
    }

    public void OnUpgradeButtonClicked()
    {
        if (table != null) UpgradeDialog.Open(window, table.uniqueName, table.itemID);
    }

    public void OnTipsPartsFindButtonClicked()
    {
        if (shownBlueprint is not { resultItem: { } result } blueprint) return;
        TipsPartsController.ShowTipsPopup("Item_" + result.ID,
            [.. blueprint.requiredItems.Select(row => new CurrentFindPart(row.item.ID, row.amount, HomeStock.Count(row.item.ID)))]);
    }

    public override void SetCraftingBlueprint(CraftingBlueprint? blueprint)
    {
        if (blueprint != lastMade) lastMade = null;
        base.SetCraftingBlueprint(blueprint);
    }

    protected override void NotifyOnCraftSuccess(CraftingProgressContainer.CraftInfo craftInfo)
    {
        lastMade = craftInfo.blueprint;
        if (craftInfo.craftAmount == 0) Status.Instance?.ItemFeed?.TakeBack(GoesOn(craftInfo.blueprint));
        ChangeAmount(0); // it has taken some of the parts
        base.NotifyOnCraftSuccess(craftInfo);
    }

    protected override void OnWindowShown()
    {
        InventoryWindow.Instance?.Hide();
        if (table is null) Show(Game.selectCraftBlueprint);
        else
        {
            currentCategory = table.category;
            if (table.tableType == TableType.Craft) InitAssemblyLines(table);
            List(table.tableType switch
            {
                TableType.Craft => TableEntries(table),
                TableType.Disassemble => DisassemblyEntries(),
                TableType.UniversalAssembly => UniversalEntries(),
                _ => [],
            }, select: 0);
        }
        EventManager.StartListening(LearnableChanged, NotifyRepaint);
        Game.HeroValueChange += HeroValueChanged;
        base.OnWindowShown();
    }

    protected override void OnWindowHidden()
    {
        base.OnWindowHidden();
        if (handiwork is { blueprint: var made }) Status.Instance?.ItemFeed?.Add(GoesOn(made));
        EventManager.StopListening(LearnableChanged, NotifyRepaint);
        Game.HeroValueChange -= HeroValueChanged;
        ClearAssemblyLines();
        if (table is null)
        {
            Game.RememberBook();
            EventManager.TriggerEvent(LearnableChanged);
        }
        table = null;
        Game.SaveInventory();
    }

    private static News GoesOn(CraftingBlueprint made) =>
        new(Translations.Fill(Translations.Format("Crafting/GoesOn"), ("item", made.nameLocalize)), Icon: made.resultItem?.icon);

    private void List(IEnumerable<BlueprintEntry> cells, int select)
    {
        entries.Clear();
        entries.AddRange(cells);
        selected = -1;
        Select(select);
    }

    private void HeroValueChanged(HeroValue kind, float value, bool fireEvents)
    {
        if (kind is HeroValue.LVL or HeroValue.Points) NotifyRepaint();
    }
}
