using Kestrin.Holdfast;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>The assembly table: found designs, tier by tier, made at once.</summary>
public sealed partial class CraftingWindowStandard
{
    public const int TierLines = 5;

    /// <summary>From 0, which is tier I.</summary>
    public int currentTierLine { get; private set; }

    private IEnumerable<CraftingBlueprint> Universal => FoundCategory is not { } found ? []
        : GetBlueprints(found).Where(blueprint => blueprint.resultItem?.category?.ID == (uint)ItemNameCategory.WeaponUnique);

    /// <summary>That tier of the chosen design, if it has one.</summary>
    public CraftingBlueprint? Tier(int num) =>
        Universal.FirstOrDefault(blueprint => blueprint._ID_group == currentBlueprint?._ID_group && blueprint.resultItem!.rarity?.ID == num + 1);

    public static (CraftAction Action, string Term) UniversalOffer(CraftingBlueprint? blueprint)
    {
        if (blueprint is null) return default;
        if (Game.LVL < blueprint.accessLevel) return (CraftAction.NeedLevel, "");
        if (IsFound(blueprint)) return (CraftAction.Assemble, "");
        return (CraftAction.Notice, "Inventory/BlueprintNoLearned_Label");
    }

    public void SelectTierLines(int num)
    {
        currentTierLine = num;
        SetCraftingBlueprint(Tier(num) ?? currentBlueprint);
    }

    private IEnumerable<BlueprintEntry> UniversalEntries() =>
        Universal.Where(blueprint => blueprint.resultItem!.rarity?.ID == 1).Select(blueprint => new BlueprintEntry(blueprint));

    /// <returns>False when the bag has no room for it; he is told so.</returns>
    private static bool AssembleAtOnce(CraftingBlueprint blueprint)
    {
        if (!HasRoomFor(blueprint.resultItems, blueprint.requiredItems))
        {
            Refuse(blueprint.resultItem!, blueprint.resultItems, blueprint.requiredItems);
            return false;
        }
        HomeStock.Take(blueprint.requiredItems);
        Give(blueprint.resultItems);
        ItemSounds.Play("item-crafted");
        return true;
    }
}
