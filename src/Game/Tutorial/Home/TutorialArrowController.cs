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

    private static readonly InstanceHolder<TutorialArrowController> only = new();

    public TutorialHint hint = null!;
    public TutorialInventoryHints tutorialInventoryHints = null!;

    public static TutorialArrowController? Instance => only.Value;

    private static CraftingWindowStandard? OpenBook => InventoryManager.instance?.craftingStandard is { window.isVisible: true } book ? book : null;

    public void ClickOnItem(InventoryItemBase? item)
    {
        TutorialUIElement.hintToChooseItem = null;
        tutorialInventoryHints.SetAllHintsState(false);
        if (item?.ID == (uint)ItemName.Furniture_Stakes) QuestBus.Send(this, "ActivateBuildArrow");
    }

    public void ClickOnBuildInUI() => QuestBus.Send(this, "NeedDeactivateBuildArrow");

    protected override void Describe()
    {
        AtStart.Do(() => only.Claim(this)).Do(() => hint.Choices = Next).Do(Switch);
        On(QuestMessages.StateChanged).Do(Switch);
        On("FirstAidTaken").Do(() =>
        {
            if (InventoryManager.Find((uint)ItemName.Heal_FirstAidKit) is { } kit) tutorialInventoryHints.SetChoseItemHintToCell(kit.index);
        });
        On("NeedDeactivateBuildArrow").Wait(1).Send("DeactivateBuildArrow");
        On("StakesFinished").Hide(Object);
    }

    private static IEnumerable<Advice> Next() =>
        Journal(craftAxQuestID).At("CraftAxe").Holds ? Crafting(ItemName.Weapons_BoneAx)
        : Journal(craftBonFireQuestID).At("CreateStakes").Holds ? Crafting(ItemName.Furniture_Stakes)
        : Journal(craftBonFireQuestID).At("PlaceStakes").Holds ? Placing(ItemName.Furniture_Stakes) : [];

    private static IEnumerable<Advice> Crafting(ItemName item)
    {
        if (InventoryManager.GetCountEmptySlotsInventory() == 0) return OpenBook != null ? [new("Close", "Tutorial/Hint_Full")] : [];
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
        if (InventoryWindow.Instance is { window.isVisible: true } && InventoryManager.Find((uint)item) is { } piece)
            return [new($"Inventory/Slot {piece.index + 1}", "Tutorial/Hint_Choose")];
        if (BuildingAssistant.Instance is not { isBuildingMode: true } builder) return [new(GameKeys.Build + "Button", "Tutorial/Hint_Build")];
        if (builder.currentBlueprint == blueprint && World.Find<ConfirmBuildingWndController>() is { } confirm)
            return [new(confirm.confirmBtn.Name, "Tutorial/Hint_Place")];
        return [new("Pieces/" + blueprint.name, "Tutorial/Hint_Piece"), new("Pieces/Furniture", "Tutorial/Hint_Furniture")];
    }

    private void Switch() => hint.Object.SetActive((Journal(craftAxQuestID).Active | Journal(craftBonFireQuestID).Active).Holds);
}
