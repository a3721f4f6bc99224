/*
 * Turns the stored steps into advice for the crafting book and the building plan, and moves those
 * steps on when something is made or placed. Next picks the first case that fits: placing the
 * bonfire, crafting the axe, then mending walls. Heard calls ItemMade and BonfirePlaced, and sets
 * bonFire and buildWalls to 1, which opens their advice here.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

/// <summary>Making and building, at home.</summary>
public sealed partial class LevelStartingTutorial
{
    private const string bonfireQuest = "New_Main_CraftBonfire";

    /// <summary>Leads through the book and the building plan, by what is open in them.</summary>
    public TutorialHint? hint;

    private static readonly Advice[] mending =
    [
        new("Mend", "Tutorial/Hint_Mend"), new("Fetch", "Tutorial/Hint_MendWith"), new("ForResources", "Tutorial/Hint_MendWith"),
        new(GameKeys.Repair + "Button", "Tutorial/Hint_Mend"),
    ];

    private static bool HasPartsForAxe => Has(ItemName.Resources_Bamboo, 3) && Has(ItemName.Resources_AnimalBones, 3)
        && Has(ItemName.Resources_Rope, 1);

    /// <summary>What the active quest wants, step by step.</summary>
    public IEnumerable<Advice> Next()
    {
        // Done is -1, so "> 0" shuts out both an untouched step (0) and a finished one.
        if (QuestUtilities.IsQuestActive(bonfireQuest) && GetValueStep(bonFire) > 0) return CraftingAdvice.Placing(ItemName.Furniture_Bonfire);
        if (QuestUtilities.IsQuestActive(axeQuest) && HasPartsForAxe && GetValueStep(craftAxe) != Done)
            return CraftingAdvice.Crafting(ItemName.Weapons_BoneAx);
        return GetValueStep(buildWalls) > 0 ? mending : [];
    }

    private static bool Has(ItemName item, uint count) => InventoryManager.GetItemCount((uint)item) >= count;

    private void ItemMade(ItemName item)
    {
        SetValueToStep(firstCraft, Done);
        if (item == ItemName.Furniture_Bonfire)
        {
            SetValueToStep(craftAxe, 2);
            Report("Tutorial_CraftBonFire");
        }
        else if (item == ItemName.Weapons_BoneAx)
        {
            SetValueToStep(craftAxe, Done);
            Report("Tutorial_CraftAx");
        }
        AllCanvasArrowOff();
    }

    private void BonfirePlaced()
    {
        // A second bonfire is not reported again.
        if (GetValueStep(bonFire) == Done) return;
        SetValueToStep(bonFire, Done);
        Report("Tutorial_BonFireDone");
    }
}
