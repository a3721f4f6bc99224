using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

/// <summary>The book: its pages, learning, and what is made by hand.</summary>
public sealed partial class CraftingWindowStandard
{
    /// <summary>The named event by which badges recount what can be learned.</summary>
    public const string LearnableChanged = "ChangeCountBlueprintsNotLearning";

    private const int MostAtOnce = 999;

    /// <summary>The pages, in their order.</summary>
    public CraftingCategory[] craftingCategories = [];

    public int craftAmount
    {
        get;
        set
        {
            field = Math.Clamp(value, 1, MostAtOnce);
            NotifyRepaint();
        }
    } = 1;

    /// <summary>What the task in hand asks for, and how many of it.</summary>
    public (CraftingBlueprint? Blueprint, int Count) wanted { get; set; }

    /// <summary>The task asks for more than he has chosen to make, and there are parts for more.</summary>
    public bool IsFewerThanWanted => craftAmount < StillWanted(shownBlueprint);

    private static CraftingCategory? FoundCategory => ItemManager.database.Crafting(BlueprintCategory.Found);

    public static bool IsLearned(CraftingBlueprint blueprint) => blueprint.accessPoints < 1 || Game.blueprintPoints.ContainsKey($"{blueprint._ID}");

    public static (CraftAction Action, string Term) BookOffer(CraftingBlueprint? blueprint)
    {
        if (blueprint?.resultItem is not { } result) return default;
        if (Game.LVL < blueprint.accessLevel) return (CraftAction.NeedLevel, "");
        if (!IsLearned(blueprint)) return (CraftAction.Learn, "");
        return ((ItemNameCategory?)result.category?.ID, result.rarity?.ID) switch
        {
            (ItemNameCategory.Clothes, >= 2 and <= 5) => (CraftAction.Notice, "Inventory/CraftingArmorNeeded_Name"),
            (ItemNameCategory.Weapons, >= 2) => (CraftAction.Notice, "Inventory/CraftingWeaponNeeded_Name"),
            _ when ItemManager.database.Crafting(BlueprintCategory.MedicalTable)?.Making(result.ID) is { playerLearnedBlueprint: true } =>
                (CraftAction.Notice, "Inventory/CraftingMedicalNeeded_Name"),
            _ => (CraftAction.Craft, ""),
        };
    }

    public CraftingBlueprint? PlanOf(uint itemID) => craftingCategories.Select(page => page.Making(itemID)).FirstOrDefault(static plan => plan != null);

    /// <summary>The book opens there next.</summary>
    public void TurnTo(uint itemID)
    {
        if (PlanOf(itemID) is { } plan) Game.selectCraftBlueprint = plan._ID;
    }

    /// <summary>What the book would do for whoever wants such a thing: nothing if he has too few points to learn it.</summary>
    public CraftAction OfferOf(uint itemID)
    {
        if (PlanOf(itemID) is not { } plan || !IsFound(plan) || !IsLearned(plan) && Game.points < plan.accessPoints) return default;
        return BookOffer(plan).Action;
    }

    /// <summary>What a page lists: no bases, no modifications, and nothing whose plan has yet to be found.</summary>
    public IEnumerable<CraftingBlueprint> Page(CraftingCategory category) => GetBlueprints(category).Where(blueprint =>
        blueprint.resultItem is { baseForCraft: false, category.ID: not (uint)ItemNameCategory.Modifiers } && IsFound(blueprint));

    /// <param name="plan">The id of the blueprint to choose. Without one, or where the page doesn't have it, the first one is chosen.</param>
    public void OnCategoryButtonClicked(CraftingCategory category, int? plan = null)
    {
        currentCategory = category;
        BlueprintEntry[] page = [.. Page(category).Select(static blueprint => new BlueprintEntry(blueprint))];
        List(page, select: Math.Max(0, Array.FindIndex(page, entry => entry.blueprint._ID == plan)));
    }

    /// <summary>For how many there are parts.</summary>
    public int MostPossible => shownBlueprint?.requiredItems.GroupBy(static part => part.item.ID)
        .Min(static kind => (int?)(HomeStock.Count(kind.Key) / kind.Sum(static part => part.amount))) ?? MostAtOnce;

    /// <summary>No further up than there are parts for.</summary>
    public void ChangeAmount(int by) => craftAmount = Math.Min(craftAmount + by, Math.Max(1, MostPossible));

    /// <summary>As many as the task lacks and the stock allows; one of what no task asks for.</summary>
    private int StillWanted(CraftingBlueprint? blueprint)
    {
        if (craftTable || blueprint?.resultItem is not { } result || blueprint != wanted.Blueprint) return 1;
        return Math.Min(wanted.Count - (int)HomeStock.Count(result.ID), MostPossible);
    }

    public void OnLearnButtonClicked()
    {
        if (offer.Action != CraftAction.Learn) return;
        var blueprint = currentBlueprint!;
        if (Game.points < blueprint.accessPoints)
        {
            InventoryManager.langDatabase.craftingDontLearnBlueprint.Show();
            return;
        }
        Game.AddBlueprintPoints(blueprint._ID, blueprint.accessPoints);
        Game.ChangePoints(-blueprint.accessPoints);
        ItemSounds.Play("reward");
        EventManager.TriggerEvent(LearnableChanged);
    }

    public override void OnCraftButtonClicked()
    {
        if (offer.Action != CraftAction.Craft) return;
        if (handiwork is null && !HasPartsFor(currentBlueprint!, craftAmount) && IsServed(currentBlueprint!))
            QuestItems.TakeOutOfPocket(currentBlueprint!.requiredItems.Select(part => new ItemSet((ItemName)part.item.ID, (int)part.amount * craftAmount)));
        if (handiwork is null && HasPartsFor(currentBlueprint!, craftAmount) && !HasRoomFor(currentBlueprint!) && MakesRoomFor(currentBlueprint!)) return;
        CraftCurrentlySelectedBlueprint(craftAmount);
    }

    /// <summary>Then he begins at once, unless the player has chosen something else meanwhile.</summary>
    private bool MakesRoomFor(CraftingBlueprint made) => made.resultItem is { } result && InventoryWindow.MakeRoom(places: 1, result.nameLocalize,
        kept: [result.ID, .. made.requiredItems.Select(static part => part.item.ID)], () =>
        {
            if (window.isVisible && currentBlueprint == made && handiwork is null) CraftCurrentlySelectedBlueprint(craftAmount);
        });

    private static bool IsFound(CraftingBlueprint blueprint) => blueprint.isFinding ? Game.WasLearnedFoundingBlueprint(blueprint._ID)
        : !blueprint.specialBlueprint || FoundCategory is not { blueprints.Length: > 0 } found
            || found.Making(blueprint.resultItem!.ID) is { } plan && Game.WasLearnedFoundingBlueprint(plan._ID);

    /// <summary>Turns to the page with that blueprint, and chooses it.</summary>
    public void Show(int plan) =>
        OnCategoryButtonClicked(Array.Find(craftingCategories, page => page.Offered.Any(blueprint => blueprint._ID == plan)) ?? craftingCategories[0], plan);
}
