using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

/// <summary>What it hears of quests and talks.</summary>
public sealed partial class LevelStartingTutorial
{
    private const string AfterTheTalk = QuestAlertUI.HIDE_ALLERT_MESSAGE;

    /// <summary>Played when the hero has armed himself, and after his talk with the wounded marine.</summary>
    public TimelineActivator? battleActivatorCutScene;
    public SceneObject? leavingLocationCutScene;

    /// <summary>Set by the marine's last words.</summary>
    public bool isDialogAfrerBattle;

    private bool isDialogBeforeBattle;

    private static bool HasFought => PlayerPrefsX.GetBool("marinerFightScene");

    /// <summary>Asks whether he wants the lessons, in a scene where somebody is there to ask.</summary>
    public void AskTutorial()
    {
        if (!IsHome) World.FindObject(nameof(QuestionNeedsTraining))?.Get<QuestionNeedsTraining>()?.AskNeedsTraining();
    }

    public void Heard(QuestMessage message)
    {
        switch (message.Name)
        {
            case MiniQuestsController.TrainingNeedMessage when message.Parameter == "YES":
                Report("Accept Tutorial");
                ArrowOnTheButton(joystickArrow, null);
                break;
            case MiniQuestsController.TrainingNeedMessage:
                Report("Reject Tutorial");
                DestroyThis();
                break;
            case "CraftAxe":
                ArrowOnTheButtonWithOutHidden(questArrow);
                break;
            case "RepairThreeWalls" when InventoryManager.GetItemCount((uint)ItemName.Resources_Bamboo) > 0 && GetValueStep(buildWalls) == 0:
                if (hint.OrNone() == null) ArrowOnTheButtonWithOutHidden(buildArrow); // otherwise a ring leads there
                SetValueToStep(buildWalls, 1);
                break;
            case "MaKeBonfire":
                ArrowOnTheButtonWithOutHidden(craftArrow);
                SetValueToStep(questJournal, 1);
                break;
            case "Light a fire":
                if (hint.OrNone() == null) ArrowOnTheButtonWithOutHidden(craftArrow); // otherwise a ring leads there
                SetValueToStep(bonFire, 1);
                break;
            case "Craft" when Enum.TryParse(message.Parameter, out ItemName made):
                ItemMade(made);
                break;
            case "PlaceBuildingItem" when message.Parameter == nameof(ItemName.Furniture_Bonfire):
                BonfirePlaced();
                break;
            case "Repaired" when GetValueStep(buildWalls) > 0:
                SetValueToStep(buildWalls, Done);
                break;
            case AfterTheTalk:
                TalkEnded();
                break;
        }
    }

    private void Listen()
    {
        foreach (string message in (string[])
            [MiniQuestsController.TrainingNeedMessage, "CraftAxe", "RepairThreeWalls", "MaKeBonfire", "Light a fire", "Craft", "PlaceBuildingItem",
                "Repaired", AfterTheTalk])
            QuestBus.Listen(this, message);
    }

    private void TalkEnded()
    {
        // These words belong to no quest. While such words are still to come, the window that has closed was another one.
        if (QuestAlertUI.Instance is { } talk && (talk.IsVisible || talk.IsAboutToTellOf(""))) return;
        if (isDialogBeforeBattle && !HasFought)
        {
            isDialogBeforeBattle = false;
            battleActivatorCutScene?.StartTimeLine();
        }
        if (!isDialogAfrerBattle || !HasFought) return;
        isDialogAfrerBattle = false;
        leavingLocationCutScene?.SetActive(true);
        QuestBus.Send(this, "Marine_Dialog");
    }
}
