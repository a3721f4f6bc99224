using Kestrin.Holdfast;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

/// <summary>
/// Leads through the book to the first axe and the first stakes, and through building mode to setting them. The hint follows from what is
/// open and chosen, so no order of clicks and no restart can put it out of step.
/// </summary>
public sealed class TutorialArrowController : QuestScript, ILesson
{
    private const string craftBonFireQuestID = "Main_OperationStakes", craftAxQuestID = "Main_CraftNewAxe";

    public TutorialHint hint = null!;
    public TutorialInventoryHints tutorialInventoryHints = null!;

    public void ItemChosen(InventoryItemBase? item)
    {
        TutorialUIElement.hintToChooseItem = null;
        tutorialInventoryHints.SetAllHintsState(false);
        if (item?.ID == (uint)ItemName.Furniture_Stakes) QuestBus.Send(this, "ActivateBuildArrow");
    }

    public void FurnitureChosen() => QuestBus.Send(this, "NeedDeactivateBuildArrow");

    protected override void Describe()
    {
        AtStart.Do(() => Lessons.Begin(this)).Do(() => hint.Choices = Next).Do(Switch);
        On(QuestMessages.StateChanged).Do(Switch);
        On("FirstAidTaken").Do(() =>
        {
            if (InventoryManager.Find((uint)ItemName.Heal_FirstAidKit) is { } kit) tutorialInventoryHints.SetChoseItemHintToCell(kit.index);
        });
        On("NeedDeactivateBuildArrow").Wait(1).Send("DeactivateBuildArrow");
        On("StakesFinished").Hide(Object);
    }

    private static IEnumerable<Advice> Next()
    {
        if (Journal(craftAxQuestID).At("CraftAxe").Holds) return CraftingAdvice.Crafting(ItemName.Weapons_BoneAx);
        if (Journal(craftBonFireQuestID).At("CreateStakes").Holds) return CraftingAdvice.Crafting(ItemName.Furniture_Stakes);
        if (Journal(craftBonFireQuestID).At("PlaceStakes").Holds) return CraftingAdvice.Placing(ItemName.Furniture_Stakes);
        return [];
    }

    private void Switch() => hint.Object.SetActive((Journal(craftAxQuestID).Active | Journal(craftBonFireQuestID).Active).Holds);
}
