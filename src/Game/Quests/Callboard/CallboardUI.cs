using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>The notice board, read closely: a page for each offer, and a button that takes the one in sight.</summary>
public sealed class CallboardUI : HeroPopup
{
    public const string Template = "UI/Callboard/Board";

    public CallboardDynamicContent content = null!;
    public Label textRefresh = null!;
    public Button ButtonAgree = null!;

    private PageView Pages => content.scrollSnap;

    public void StartQuest()
    {
        if (!IsOpen || Pages[Pages.Selected].Need<AnnouncementPanel>().questID is not { Length: > 0 } questId) return;
        OnClose();
        CallboardController.StartQuest(questId);
    }

    protected override void Started()
    {
        if (!CallboardController.IsOpen) Say("Callboard/NoticeBoard_lvl");
        else if (CallboardController.GetCountActiveQuests() > 0) Say("Callboard/Description_need_done");
        else
        {
            foreach (var offer in CallboardController.Offers) content.Add(offer);
            if (Pages.Count == 0) Say("Callboard/Description_default");
            Every(1, ShowTimeLeft, first: 0);
        }
    }

    /// <summary>Whoever has read it is told at once what comes of it, before he turns to anything else.</summary>
    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        QuestAlertUI.Instance?.ExpectAnswer();
    }

    private void Say(string term)
    {
        content.Add(new("", AnnouncementType.None, "", term, ""));
        (ButtonAgree.Term, ButtonAgree.Action, ButtonAgree.Clicked) = ("Hud/Close", GameKeys.Interact, OnClose);
        Pages.Pagination.SetActive(false);
    }

    private void ShowTimeLeft()
    {
        textRefresh.Object.SetActive(CallboardController.NextUpdate > TrustedClock.UtcNow);
        textRefresh.SetValue("timeRefresh", UtilityDateTime.Clock((CallboardController.NextUpdate - TrustedClock.UtcNow).TotalSeconds));
    }
}
