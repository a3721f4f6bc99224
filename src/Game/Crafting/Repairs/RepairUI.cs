/*
 * Shows what a repair costs, takes the parts from the bag and tells the repaired thing.
 * RepairTrigger fills in the fields before it shows the window, and OnShow then runs
 * OnWindowShown, which finds the blueprint and rebuilds cells, texts and button. The button runs
 * FetchAndRepair, which first brings missing parts from home when home has them, then calls
 * Repair. Fields set after the window is shown have no effect on what it displays until
 * OnWindowShown runs again.
 */
using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>The window in which the hero pays for the repair of something in the world.</summary>
public sealed class RepairUI : Component
{
    private const string FirstAid = "Quest_Popup/NewMainQuest/CraftFirstAidNew/";
    private const float QuestIconScale = 1.2f;
    private const int GoodsNamed = 3;

    /// <summary>
    /// Looked up by uniqueName, not by questID. A match replaces the title, description and button
    /// words, enlarges the icon and centres the cells.
    /// </summary>
    private static readonly Dictionary<string, (string Title, string Description)> questTerms = new()
    {
        ["Event"] = ("Event_Popup/RecklessExperiments3/popup_message", "Event_Popup/RecklessExperiments3/journal_04"),
        ["Side_StrayedOut"] = ("Quest_Popup/Side/StrayedOut/Assistant_title", "Quest_Popup/Side/StrayedOut/journal_02"),
        ["Main_adv_SkeletonsInTheCloset"] =
            ("Quest_Popup/MainQuests/SkeletonsInTheCloset/Agata_title", "Quest_Popup/MainQuests/SkeletonsInTheCloset/journal_02"),
        ["Side_Troglodyte"] = ("Quest_Popup/Side/Troglodyte/RebelTitle", "Quest_Popup/Side/Troglodyte/journal_01"),
        ["NewMain_CraftFirstAid"] = (FirstAid + "journal", FirstAid + "words"),
    };

    public CraftingCategory? category;
    public Panel title = null!;
    public Label description = null!;
    public Picture repairIcon = null!;
    public LinearLayout container = null!;
    public Button repairButton = null!;

    // Handed over before each showing.
    public int blueprintID;
    public string? icon;
    public string questID = "", uniqueName = "";

    public UIWindow window => field ??= Object.Need<UIWindow>();
    public CraftingBlueprint? currentBlueprint { get; private set; }

    /// <summary>The thing under repair, which is told when that is done.</summary>
    public InteractionObject? interactable { get; set; }

    public void SetInteract(InteractionObject? obj) => interactable = obj;

    /// <summary>
    /// The comparison with true makes a missing blueprint count as not repairable, while one with
    /// no required items can be repaired at once.
    /// </summary>
    public bool CanRepair() => currentBlueprint?.requiredItems.All(row => InventoryManager.GetItemCount(row.item.ID) >= row.amount) == true;

    /// <summary>
    /// Worked out anew at each access, so it follows the bag as parts are fetched or spent.
    /// </summary>
    private ItemAmountRow[] Lacking => Array.FindAll(currentBlueprint?.requiredItems ?? [], static row => InventoryManager.GetItemCount(row.item.ID) < row.amount);

    /// <summary>His boxes at home hold what the bag lacks.</summary>
    private bool CanFetch() => !CanRepair() && currentBlueprint is { } plan && HomeStock.Has(plan.requiredItems);

    /// <summary>Only the bag pays, so what it lacks is brought there first.</summary>
    private void FetchAndRepair()
    {
        if (CanFetch())
        {
            // Brings only the difference: with 5 needed and 2 in the bag, 3 are fetched. Lacking
            // holds only rows short of their amount, so the subtraction stays above zero.
            foreach (var row in Lacking) HomeStock.Fetch(row.item, row.amount - InventoryManager.GetItemCount(row.item.ID));
            // The bag has changed, so the button and its reason are worked out again.
            OnWindowShown();
            // Whatever is still short didn't reach the bag; the hero is told which items, and
            // Repair below then returns without taking anything.
            if (!CanRepair()) InventoryManager.SayFull([.. Lacking.Select(static row => row.item)]);
        }
        Repair();
    }

    public void Repair()
    {
        // All rows are checked before any is removed, so a repair is never half paid, and a hidden
        // window can't charge again.
        if (!window.isVisible || !CanRepair()) return;
        foreach (var row in currentBlueprint!.requiredItems) InventoryManager.RemoveItem(row.item.ID, row.amount);
        ItemSounds.Play("hammer-nail");
        // A questID of "Gate" sends "Gate:Repaired"; an empty one sends plain "Repaired".
        QuestBus.Send(this, questID == "" ? "Repaired" : questID + ":Repaired");
        FoundBroken.Forget(interactable.OrNone());
        interactable.OrNone()?.Repaired();
        window.Hide();
    }

    protected override void Created()
    {
        window.OnShow += OnWindowShown;
        repairButton.Clicked = FetchAndRepair;
    }

    private void OnWindowShown()
    {
        repairIcon.Image = icon ?? "wrench";
        // Stays null when there is no category, no matching ID or the blueprint isn't learned; the
        // window then shows no cells and the button can't be used.
        currentBlueprint = category?.blueprints.FirstOrDefault(blueprint => blueprint.playerLearnedBlueprint && blueprint._ID == blueprintID);
        // Copied to an array first, so that destroying a cell can't disturb the loop over the
        // children.
        foreach (var old in container.Object.Children.ToArray()) old.Destroy();
        foreach (var row in currentBlueprint?.requiredItems ?? [])
            QuestItemsJournalController.AddCell(container.Object, row.item, row.amount).Area.Size = new(Sizes.Slot);
        // Parts at home are enough to enable the button, because its click fetches them before
        // paying.
        repairButton.IsUsable = CanRepair() || CanFetch();
        repairButton.WhyNot = WhatIsMissing();

        bool isOfQuest = questTerms.TryGetValue(uniqueName, out var terms);
        title.Term = isOfQuest ? terms.Title : "Inventory/Repair_Title";
        if (isOfQuest) description.Term = terms.Description;
        else description.Text = Describe(interactable.OrNone(), currentBlueprint?.requiredItems ?? []);
        repairButton.Term = (isOfQuest, CanFetch()) switch
        {
            (true, true) => "Inventory/FetchToHand",
            (true, false) => "Inventory/Choose_Button",
            (false, true) => "Building_Popup/Fetch",
            (false, false) => "Inventory/Repair_Button",
        };
        repairIcon.Object.LocalScale = new(isOfQuest ? QuestIconScale : 1);
        container.Alignment = isOfQuest ? Side.Center : Side.TopLeft;
    }

    /// <summary>The first of it, and where the hero gets it.</summary>
    private string WhatIsMissing() =>
        Lacking is [{ item: { } part }, ..]
            ? $"{part.nameLocalize}. {TipsPartsController.BestWay(part.ID)}" : "";

    /// <summary>What it is, what it takes, and what a bench makes once it works again.</summary>
    private static string Describe(InteractionObject? thing, ItemAmountRow[] parts)
    {
        string words = Translations.Fill(Translations.Format("Inventory/Repair_Message"),
            ("parts", string.Join(", ", parts.Select(static row => Translations.InSentence(row.item.nameLocalize)))));
        if (thing?.Title is { } name) words = $"{name}. {words}";
        // A thing without a CraftingLayout yields no goods, and the text ends after the parts.
        // Distinct runs before Take, so two plans with the same result use up only one of the
        // three places.
        string[] goods = [.. (thing?.Object.Get<CraftingLayout>()?.craftingCategory?.blueprints ?? [])
            .Select(static plan => plan.resultItem.OrNone()?.nameLocalize).OfType<string>().Distinct().Take(GoodsNamed).Select(Translations.InSentence)];
        return goods.Length == 0 ? words
            : $"{words}\n{Translations.Fill(Translations.Format("Inventory/Repair_Makes"), ("goods", string.Join(", ", goods)))}";
    }
}
