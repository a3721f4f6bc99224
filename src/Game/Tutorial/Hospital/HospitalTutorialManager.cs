/*
 * Chooses the bag hints in the hospital from what is open and what is carried, not from a
 * remembered position in the lesson. Lessons reports what the player does; each handler clears the
 * hints and then lets Advise or its own rule set the next. Using the bandages or the shirt also
 * sends a message on the QuestBus, and progress counts the steps taken.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Quests;
using Tavrel.Inventory;
using static Tavrel.Game.Tutorial.HospitalTutorialStep;

namespace Tavrel.Game.Tutorial;

public enum HospitalTutorialStep { TutorialInteraction, TutorialTakeAll, TutorialClose, TutorialBagOpen, TutorialChooseItem, TutorialUse }

/// <summary>Leads through the bag in the hospital: take all, choose, use, close.</summary>
public sealed class HospitalTutorialManager : QuestScript, ILesson
{
    public const string saveKeyHospital = "HospitalTutorialProgressSaveKey";

    private StepCounts<HospitalTutorialStep>? progress;

    public string QuestID = "", QuestMessage = "", SecondQuestMessage = "";
    public TutorialInventoryHints tutorialInventoryHints = null!;

    /// <summary>
    /// Advise relies on this when it reads the box without a null check. Wanted also reads it, to
    /// pass over the machete while a box is shown.
    /// </summary>
    private static bool IsBoxOpen => InventoryManager.instance?.box is { Shown: not null };

    /// <summary>What he is to use now: the bandages at their step, or a machete that is still in the bag.</summary>
    private InventoryItemBase? Wanted =>
        (Journal(QuestID).At("BandagesUsed").Holds ? InventoryManager.Find((uint)ItemName.Heal_Bandages) : null)
        ?? (IsBoxOpen ? null : InventoryManager.Find((uint)ItemName.Weapons_Machete));

    public void TookAll()
    {
        progress?.Count(TutorialTakeAll, TutorialInteraction);
        // Null is enough here, because ItemDragged looks at the bag and the box and not at its
        // argument.
        ItemDragged(null);
    }

    public void ItemDragged(InventoryItemBase? item)
    {
        tutorialInventoryHints.SetAllHintsState(false);
        Advise();
        // This test is separate from Advise. If the open box still holds things and nothing is
        // wanted, the take-all and the close hints are both requested.
        if (IsBoxOpen && Wanted == null) tutorialInventoryHints.SetHintCloseON();
    }

    public void ItemChosen(InventoryItemBase? item)
    {
        tutorialInventoryHints.SetAllHintsState(false);
        // Compared by ID, so another piece of the same kind will do. If nothing is wanted the
        // comparison fails and Advise takes over.
        if (item != null && item.ID == Wanted?.ID) tutorialInventoryHints.SetHintUseON();
        else Advise();
    }

    /// <summary>
    /// Only bandages and the reinforced shirt move the lesson on; after anything else the hints are
    /// just cleared. The shirt counts the bag-opening step as well, and its close hint is the one
    /// for the player window.
    /// </summary>
    public void ItemUsed(ItemName item)
    {
        tutorialInventoryHints.SetAllHintsState(false);
        if (item == ItemName.Heal_Bandages)
        {
            progress?.Count(TutorialUse, TutorialChooseItem);
            QuestBus.Send(this, "FirstAid:Used");
            tutorialInventoryHints.SetHintCloseON();
        }
        else if (item == ItemName.Clothes_ReinforcedTshirt)
        {
            progress?.Count(TutorialUse, TutorialChooseItem, TutorialBagOpen);
            QuestBus.Send(this, "Armor:Used");
            tutorialInventoryHints.SetHintClosePlayerWindowON();
        }
    }

    protected override void Describe()
    {
        AtStart.If(Journal(QuestID).Past("MacheteBox", "ShouldFindExit")).Hide(Object);
        On(QuestMessage).Hide(Object);
        On(SecondQuestMessage).Hide(Object);
    }

    protected override void Started()
    {
        Lessons.Begin(this);
        progress = new(saveKeyHospital);
        InventoryWindow.Instance?.window.OnShow += Advise;
        base.Started();
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        InventoryWindow.Instance?.window.OnShow -= Advise;
    }

    private void Advise()
    {
        // Emptying the box comes before using an item. Advise clears nothing itself, so the
        // handlers that call it switch the old hints off first.
        if (IsBoxOpen && !InventoryManager.instance!.box!.isEmpty) tutorialInventoryHints.SetHintTakeAllON();
        else if (Wanted is { } item) tutorialInventoryHints.SetChoseItemHintToCell(item.index);
    }
}
