using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Round;
using Tavrel.Inventory;

namespace Tavrel.Game.Raids;

/// <summary>The raider who waits at the home's gate after the call on the radio: he gives tasks, proposes a deal, and collects.</summary>
public sealed class RaiderObject() : ServiceObject(InteractionTypeIcons.Dialoge_Talk)
{
    protected override float UseRange => MaximumInteractionDistance * 1.25f;

    protected override void Serve() => RaiderTrigger.ShowWindow();
}

/// <summary>Opens whichever of the raider's windows is due.</summary>
public static class RaiderTrigger
{
    public static void ShowWindow()
    {
        switch (QuestOld.RaiderStatus)
        {
            case RaiderStatus.Called:
                QuestOld.Instance!.GenerateRaidersStartedQuests();
                QuestOld.RaiderStatus = RaiderStatus.TasksGiven;
                RaiderDialog.Open("Raiders/Raider_Name", "Raiders/CompleteAllQuest_Label");
                break;
            case RaiderStatus.TasksGiven: QuestOld.Instance!.OpenListWnd(withRaider: true); break;
            case RaiderStatus.TasksDone: RaiderDialog.Propose(); break;
            case RaiderStatus.DealAccepted: ItemWindows.Get<RaiderUI>()?.window.Show(); break;
            default: Status.Instance?.AddQuestMessage("Raiders/RaidersNoJob"); break;
        }
    }
}

/// <summary>
/// Brings the raider when he is called, and has him gone at the first visit after his business is over. An accepted deal waits a day for him
/// to be paid, and his camp leaves the chart with it.
/// </summary>
public sealed class RaiderVisit : Component
{
    private const string DealKey = "RaiderDealDate";

    public SceneObject raider = null!;

    /// <summary>The day begins.</summary>
    public static void BeginDay()
    {
        PassingPlace.Raider.SecondsLeft = GameManager.SECONDS_IN_DAY;
        PlayerPrefsExtend.SetDate(DealKey, GameManager.CurrentDate);
    }

    /// <summary>Ends the raider's visit: he has what he came for, or will not get it.</summary>
    public static void Settle()
    {
        PassingPlace.Raider.SecondsLeft = 0;
        PlayerPrefsExtend.DeleteKey(DealKey);
    }

    protected override void Started()
    {
        EndExpiredDeal();
        if (QuestOld.RaiderStatus > RaiderStatus.DealAccepted && PlayerPrefsExtend.GetDate(QuestOld.ClosedKey) == 0)
            QuestOld.Instance?.ClearQuestsRaiders();
        Every(1, () =>
        {
            if (QuestOld.RaiderStatus is >= RaiderStatus.Called and <= RaiderStatus.DealAccepted
                && PlayerPrefsExtend.GetDate(QuestOld.ClosedKey) == 0)
                raider.SetActive(true);
        }, first: 0);
    }

    /// <summary>Whoever isn't paid in time sets out for Home: see <see cref="RaidersComming"/>.</summary>
    public static void EndExpiredDeal()
    {
        if (QuestOld.RaiderStatus != RaiderStatus.DealAccepted) return;
        if (!PlayerPrefsExtend.HasKey(DealKey)) BeginDay(); // accepted before the day was counted
        if (GameManager.CurrentDate < PlayerPrefsExtend.GetDate(DealKey) + GameManager.SECONDS_IN_DAY) return;
        QuestOld.RaiderStatus = RaiderStatus.Refused;
        Settle();
        QuestOld.Instance?.RaidersShare();
    }
}

/// <summary>The raider's words, with the one button that goes on.</summary>
public sealed class RaiderDialog : BasePopup
{
    public const string Template = "UI/Raiders/Dialog";

    public Label description = null!;
    public Button okButton = null!, agreeButton = null!;

    public static void Propose() => Open("Raiders/Raider_Name", "Raiders/ProposalMessage_Reid", isDeal: true);

    public static void Open(string title, string description, bool isDeal = false)
    {
        if (OfferController.Open(Template)?.Need<RaiderDialog>() is not { } dialog) return;
        dialog.Object.Need<Panel>().Term = title;
        dialog.description.Term = description;
        dialog.okButton.Object.SetActive(!isDeal);
        dialog.agreeButton.Object.SetActive(isDeal);
    }

    public void OnOk()
    {
        if (QuestOld.RaiderStatus == RaiderStatus.None)
        {
            PassingPlace.Pending = PassingPlace.Raider;
            QuestOld.RaiderStatus = RaiderStatus.Called;
            GameManager.Instance?.GenarateReputationShop();
            World.Find<RadioUI>()?.AnswerRaiders();
        }
        OnClose();
    }

    public void OnAgree()
    {
        PassingPlace.Pending = PassingPlace.TipOff;
        RaiderVisit.BeginDay();
        QuestOld.RaiderStatus = RaiderStatus.DealAccepted;
        QuestOld.Instance?.RaidersCloseCoordOpenShare();
        Status.Instance?.AddQuestMessage("Raiders/GoodLuck");
        OnClose();
    }
}
