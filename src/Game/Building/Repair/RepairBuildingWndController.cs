/*
 * Offers a repair of all walls of one level, or of one piece of furniture, paid from the bag or in
 * gold. Choosing a tab rebuilds the rows, and turning a row's toggle on makes it the chosen one
 * and runs the refresh, which works out the cost and repaints every label and button from it.
 * Paying is left to the confirmation window, which gets the chosen items and costs and afterwards
 * sends an event that refreshes this window again. While it is open the builder is in repair mode
 * and the player's input is limited to it.
 */
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interface;
using static Tavrel.Game.Building.BuildingInventoryType;
using static Tavrel.Game.Building.ConfirmRepairBuildingWndController;

namespace Tavrel.Game.Building;

/// <summary>The walls of one level, which are repaired together.</summary>
public sealed record ConstructionLevel(int level, string _title, string icon)
{
    public string title => Translations.Find("Building_Popup/" + _title) ?? _title;
}

/// <summary>A row of the repair window: a level of walls, or a piece of furniture.</summary>
public sealed class RepairRow : Component
{
    public Toggle toggle = null!;
    public Picture icon = null!;
    public Label title = null!, countItems = null!;
    public Gauge durability = null!;
    public List<BuildingItem> items = [];

    public void Repaint()
    {
        int percent = BuildingAssistant.GetDurabilityPercent(items);
        durability.Max = 100;
        durability.Value = percent;
        durability.Color = UIArmorDurabilityController.ColorOf(percent / 100f);
    }
}

/// <summary>Repairs all walls of a level, or one piece of furniture, for resources from the bag or for gold.</summary>
public sealed class RepairBuildingWndController : Component
{
    /// <summary>What a resource without a price of its own counts for.</summary>
    private const float LeastCoins = 0.5f;

    /// <summary>
    /// None while the tab has no rows; then the refresh does nothing and the list of items to
    /// repair is empty.
    /// </summary>
    private RepairRow? chosen;

    public ConstructionLevel[] constructionLevelList = [];

    /// <summary>In the order of the builder's types.</summary>
    public Toggle[] tabs = [];
    public ToggleGroup rows = null!;
    public Func<SceneObject, RepairRow> rowPrefab = null!;
    public SceneObject emptyFurnitureText = null!, details = null!, resourcesContainer = null!, repairNotNessText = null!, repairInfContBtns = null!;
    public Label title = null!, durabilityText = null!, repairPriceText = null!;
    public Picture mainIcon = null!;
    public Button repairForResouresBtn = null!, repairForGoldBtn = null!, addGoldBtn = null!, fetchBtn = null!;
    public ConfirmRepairBuildingWndController repairConfirmWnd = null!;

    /// <summary>What a full repair of the chosen row takes.</summary>
    public readonly Dictionary<InventoryItemBase, float> requiredResources = [];
    public int requiredGold, currentDurability;
    public BuildingItem? currBuildingItem;
    public BuildingInventoryTypes? currBuildingType;

    /// <summary>A ruin may have been cleared away since they were listed.</summary>
    public List<BuildingItem> repairBuildingItems => chosen?.items.FindAll(Builder.BuildingDataModel.GetAllBuildingItems().Contains) ?? [];

    private static BuildingAssistant Builder => BuildingAssistant.Instance!;
    private static GameManager Game => GameManager.Instance!;

    /// <summary>
    /// The item and its type are set before the window is switched on, because switching on reads
    /// them to pick the tab and the row.
    /// </summary>
    public void RepairSomeFurniture(BuildingItem item)
    {
        currBuildingItem = item;
        currBuildingType = BuildingInventoryTypes.Furniture;
        Object.SetActive(true);
    }

    public void Close()
    {
        Object.SetActive(false);
        Game.SaveInventory();
    }

    /// <summary>
    /// Wraps round from the last tab to the first. With no tab on, the index is -1, so the first
    /// one is chosen.
    /// </summary>
    public void NextTab() => tabs[(Array.FindIndex(tabs, tab => tab.IsOn) + 1) % tabs.Length].IsOn = true;

    /// <summary>
    /// Sets the type before it makes rows, since a row shows its count for walls only. Every level
    /// gets a row, even one without walls, while furniture is listed only if it can be ruined and
    /// has durability left. Turning on the toggle of the wanted item's row, or else of the first,
    /// is what chooses it and fills the details.
    /// </summary>
    public void ChooseTab(BuildingInventoryTypes type)
    {
        currBuildingType = type;
        chosen = null;
        BuildingAssistant.DestroyChildren(rows.Object);
        var model = Builder.BuildingDataModel;
        RepairRow[] made = type == BuildingInventoryTypes.Building
            ? [.. constructionLevelList.Select(level => AddRow(level._title, level.title, level.icon,
                model.GetAllConstructions().FindAll(wall => wall.BuildingInventoryItem.level == level.level)))]
            : [.. from item in model.GetBuiltFurniture()
                  where item.BuildingInventoryItem.isCanBeRuined && item.Durability > 0
                  let kind = item.BuildingInventoryItem.resultItem!
                  select AddRow($"{item.uniqueName}_{item.CellItem.Key}", kind.nameLocalize, kind.icon, [item])];
        emptyFurnitureText.SetActive(made.Length == 0);
        details.SetActive(made.Length > 0);
        (Array.Find(made, row => currBuildingItem != null && row.items.Contains(currBuildingItem)) ?? made.FirstOrDefault())?.toggle.IsOn = true;
    }

    protected override void Created()
    {
        addGoldBtn.Clicked = OpenStore;
        repairForResouresBtn.Clicked = () => Ask(PriceType.Resources);
        fetchBtn.Clicked = FetchAndAsk;
        repairForGoldBtn.Clicked = () =>
        {
            if (Game.gold <= 0) OpenStore();
            else Ask(PriceType.Gold);
        };
    }

    protected override void SwitchedOn()
    {
        Builder.isRepairMode = true;
        InputManager.LimitPlayerInputTo(Object);
        Builder.ResetCurrentBuildingItem();
        Builder.HideSelectedIndicator();
        // Without a wanted type the search gives -1, which is raised to 0, the first tab.
        int wanted = Math.Max(0, Builder.buildingInventoryTypes.FindIndex(tab => tab.type == currBuildingType));
        // A toggle that is already on would not change when set, so its rows are made directly
        // here.
        if (tabs[wanted].IsOn) ChooseTab(Builder.buildingInventoryTypes[wanted].type);
        else tabs[wanted].IsOn = true;
        TypedBus.Listen(BuildingEvent.UPDATE_REPAIR_BUILDING_WND, Refresh);
    }

    /// <summary>
    /// Forgets the wanted item and type, so that the next plain opening starts at the first tab.
    /// The builder may already be gone by now.
    /// </summary>
    protected override void SwitchedOff()
    {
        currBuildingItem = null;
        currBuildingType = null;
        BuildingAssistant.Instance?.isRepairMode = false;
        InputManager.RemovePlayerLimitInput(Object);
        TypedBus.Leave(BuildingEvent.UPDATE_REPAIR_BUILDING_WND, Refresh);
    }

    private RepairRow AddRow(string name, string words, string icon, List<BuildingItem> items)
    {
        var row = rowPrefab(rows.Object);
        row.Object.Name = name;
        row.title.Text = words;
        row.icon.Image = icon;
        row.items = items;
        row.countItems.Text = currBuildingType == BuildingInventoryTypes.Building ? items.Count.ToString() : "";
        row.Repaint();
        row.toggle.Group = rows;
        // Runs for the row that is turned off too, which must not become the chosen one.
        row.toggle.Changed = isOn =>
        {
            if (!isOn) return;
            chosen = row;
            Refresh();
        };
        return row;
    }

    /// <summary>
    /// Safe to repeat: it recomputes everything from the chosen row, the bag, the gold and the
    /// stock at home. The cost comes first, because the texts, buttons and resource list below read
    /// it.
    /// </summary>
    private void Refresh()
    {
        if (chosen is null) return;
        chosen.Repaint();
        WorkOutCost();
        title.Text = chosen.title.Text.ToUpperInvariant();
        mainIcon.Image = chosen.icon.Image;
        int ruins = repairBuildingItems.Count(static item => item.IsRuin);
        durabilityText.Term = ruins > 0 ? "Building_Popup/DurabilityAndRuins" : "Building_Popup/Durability";
        durabilityText.SetValue("durability", currentDurability);
        durabilityText.SetValue("ruins", ruins);
        durabilityText.Color = UIArmorDurabilityController.ColorOf(currentDurability / 100f);
        addGoldBtn.Text = $"{MathF.Round(Game.gold)}";
        repairPriceText.Text = $"{Math.Min((int)Game.gold, requiredGold)}/{requiredGold}";
        // With less than one coin the full price is shown instead of 0. With 12 coins and a price
        // of 30 it says 12.
        repairForGoldBtn.Text = Translations.Fill(Translations.Format("Building_Popup/ForGold"),
            ("gold", Game.gold >= 1 ? Math.Min((int)Game.gold, requiredGold) : requiredGold));
        repairNotNessText.SetActive(currentDurability == 100);
        repairInfContBtns.SetActive(currentDurability < 100 && repairBuildingItems.Count > 0);
        BuildingAssistant.DestroyChildren(resourcesContainer);
        // One of each resource is enough for a repair in part. For 8 wood and 3 nails, a bag with
        // 5 and 1 will do, but one with 8 and 0 won't.
        repairForResouresBtn.IsUsable = requiredResources.Keys.All(static item => InventoryManager.GetItemCount(item.ID) > 0);
        repairForResouresBtn.WhyNot = Shortage.InBag(requiredResources.Select(static need => new ItemAmountRow(need.Key, (uint)MathF.Ceiling(need.Value))));
        repairForResouresBtn.Kind = Lacks().Any() ? ButtonKind.Plain : ButtonKind.Main;
        repairForResouresBtn.Term = repairForResouresBtn.IsUsable && Lacks().Any() ? "Building_Popup/InPart" : "Building_Popup/ForResources";
        fetchBtn.Term = HomeStock.Has(requiredResources.Select(static need => new ItemAmountRow(need.Key, (uint)MathF.Ceiling(need.Value))))
            ? "Building_Popup/Fetch" : "Building_Popup/FetchInPart";
        // Shown only if there is at least one of every resource at home and fetching would add to
        // one that is short. The count at home includes the bag, which is why the bag's share is
        // subtracted for the boxes below: with 7 at home and 5 carried, 2 are in boxes.
        fetchBtn.Object.SetActive(requiredResources.Keys.All(static item => HomeStock.Count(item.ID) > 0)
            && Lacks().Any(static lack => HomeStock.Count(lack.Item.ID) > InventoryManager.GetItemCount(lack.Item.ID)));

        // With nothing in the bag, the main key does what can be done.
        bool fetches = fetchBtn.Object.IsActiveSelf && !repairForResouresBtn.IsUsable;
        (fetchBtn.Kind, fetchBtn.Action) = fetches ? (ButtonKind.Main, GameKeys.TakeAll) : (ButtonKind.Plain, "");
        // The key goes to one of the two buttons at a time, never to both.
        repairForResouresBtn.Action = fetches ? "" : GameKeys.TakeAll;
        foreach (var (item, amount) in requiredResources)
        {
            int needed = (int)MathF.Ceiling(amount), carried = (int)InventoryManager.GetItemCount(item.ID);
            BuildingResourceController.Make(resourcesContainer)
                .FillItemInfo(item, needed, Math.Min(needed, carried), inBoxes: (int)HomeStock.Count(item.ID) - carried);
        }
    }

    /// <summary>
    /// Whole units still missing from the bag: a need of 7.2 counts as 8, so with 5 carried the
    /// lack is 3. The query runs anew each time it is read, so it follows the bag.
    /// </summary>
    private IEnumerable<(InventoryItemBase Item, uint Amount)> Lacks() => from need in requiredResources
        let lack = (int)MathF.Ceiling(need.Value) - (int)InventoryManager.GetItemCount(need.Key.ID)
        where lack > 0
        select (need.Key, (uint)lack);

    /// <summary>Only what is in the bag pays for a repair, so what it lacks is brought there first.</summary>
    private void FetchAndAsk()
    {
        // The lacks are fixed in an array first, since each fetch changes the bag that the query
        // reads.
        foreach (var (item, amount) in Lacks().ToArray()) HomeStock.Fetch(item, amount);
        Refresh();
        // The refresh has just updated this. If some resource is still wholly absent from the bag,
        // nothing is asked and the player is told which.
        if (repairForResouresBtn.IsUsable) Ask(PriceType.Resources);
        else InventoryManager.SayFull(requiredResources.Keys.Where(static item => InventoryManager.GetItemCount(item.ID) == 0).ToArray());
    }

    /// <summary>The missing share of what they were made of. A single part of a piece of furniture costs nothing.</summary>
    private void WorkOutCost()
    {
        currentDurability = BuildingAssistant.GetDurabilityPercent(repairBuildingItems);
        float missing = 100 - BuildingAssistant.GetRealDurabilityPercent(repairBuildingItems);
        // The same dictionary is emptied and refilled at each refresh, so whoever keeps the costs
        // for longer needs a copy, as the confirmation window makes.
        requiredResources.Clear();
        // Amounts stay fractional and are summed over all the items: with 30 points missing, two
        // walls of 12 wood each need 30 * 24 / 100 = 7.2. At full durability nothing is needed.
        foreach (var kind in repairBuildingItems.SelectMany(item => item.BuildingInventoryItem.requiredItems)
            .Where(row => missing > 0 && (currBuildingType == BuildingInventoryTypes.Building || row.amount > 1)).GroupBy(row => row.item))
            requiredResources[kind.Key] = missing * kind.Sum(row => row.amount) / 100;
        // Rounded up once, after summing the unrounded amounts: 7.2 of a resource without a price
        // gives 3.6, so 4 gold.
        requiredGold = (int)MathF.Ceiling(requiredResources.Sum(need => need.Value * (need.Key.Coins != 0 ? need.Key.Coins : LeastCoins)));
    }

    /// <summary>
    /// Refreshes first, so that the confirmation window is filled with the current cost, and fills
    /// it before it is shown.
    /// </summary>
    private void Ask(PriceType priceType)
    {
        Refresh();
        repairConfirmWnd.FillInf(repairBuildingItems, priceType, requiredResources, requiredGold);
        repairConfirmWnd.Object.SetActive(true);
    }

    private static void OpenStore() => Game.OpenStore("Bagpack", "coins");
}
