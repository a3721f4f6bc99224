using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

/// <summary>
/// Leads through the book to the first axe and the first stakes, and through building mode to setting them. The hint follows from what is
/// open and chosen, so no order of clicks and no restart can put it out of step.
/// </summary>
public sealed class TutorialArrowController : QuestScript
{
    private const string craftBonFireQuestID = "Main_OperationStakes", craftAxQuestID = "Main_CraftNewAxe";

    public TutorialHint hint = null!;

    private static CraftingWindowStandard? OpenBook => InventoryManager.instance?.craftingStandard is { window.isVisible: true } book ? book : null;

    protected override void Describe()
    {
        AtStart.Do(() => hint.Choices = Next).Do(Switch);
        On(QuestMessages.StateChanged).Do(Switch);
    }

    private static IEnumerable<Advice> Next() =>
        Journal(craftAxQuestID).At("CraftAxe").Holds ? Crafting(ItemName.Weapons_BoneAx)
        : Journal(craftBonFireQuestID).At("CreateStakes").Holds ? Crafting(ItemName.Furniture_Stakes)
        : Journal(craftBonFireQuestID).At("PlaceStakes").Holds ? Placing(ItemName.Furniture_Stakes) : [];

    private static IEnumerable<Advice> Crafting(ItemName item)
    {
        if (OpenBook is not { } book) return [new(GameKeys.Blueprints + "Button", "Tutorial/Hint_Book")];
        if (book.progressContainer.isCrafting) return [];
        if (book.shownBlueprint?.resultItem?.ID == (uint)item)
            return [new("Details/Learn", "Tutorial/Hint_Learn"), new("Details/Craft", "Tutorial/Hint_Craft")];
        var page = Array.Find(book.craftingCategories, page => page.Making((uint)item) != null)!;
        return [new($"Blueprints/{item}", "Tutorial/Hint_Blueprint"), new("Pages/" + page.name, "Tutorial/Hint_Page")];
    }

    private static IEnumerable<Advice> Placing(ItemName item)
    {
        if (BuildingAssistant.GetFurnitureBlueprint().Find(piece => piece.resultItem?.ID == (uint)item) is not { } blueprint)
            return BuildingAssistant.Instance is { isBuildingMode: true } ? [new("Done", "Tutorial/Hint_Done")] : Crafting(item);
        if (OpenBook != null) return [new("Close", "Tutorial/Hint_Close")];
        if (BuildingAssistant.Instance is not { isBuildingMode: true } builder) return [new(GameKeys.Build + "Button", "Tutorial/Hint_Build")];
        if (builder.currentBlueprint == blueprint && World.Find<ConfirmBuildingWndController>() is { } confirm)
            return [new(confirm.confirmBtn.Name, "Tutorial/Hint_Place")];
        return [new("Pieces/" + blueprint.name, "Tutorial/Hint_Piece"), new("Pieces/Furniture", "Tutorial/Hint_Furniture")];
    }

    private void Switch() => hint.Object.SetActive((Journal(craftAxQuestID).Active | Journal(craftBonFireQuestID).Active).Holds);
}
