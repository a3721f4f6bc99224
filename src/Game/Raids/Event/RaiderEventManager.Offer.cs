using Tavrel.Game.Quests;

namespace RaiderEventSystem;

/// <summary>The offer with which an event begins, and the answers to it.</summary>
public sealed partial class RaiderEventManager
{
    /// <summary>Whoever comes home for somebody who counts on him is asked as soon as he has done what he came for.</summary>
    public void CreateOfferAlert()
    {
        if (QuestUtilities.IsAwaitedInStory) Callers.Add(ShowOffer, () => savedData.offerStatus == RaiderOfferStatus.offered);
        else ShowOffer();
    }

    /// <summary>Not again while it still waits to be heard: the hero may have come and gone without a pause.</summary>
    private void ShowOffer()
    {
        string offer = AllyTerm("Offer/01_in");
        if (QuestAlertUI.Instance?.alertMessagesList.Exists(alert => alert.contents is [BodyContent words, ..] && words.Term == offer) == true) return;
        QuestUtilities.ShowAllert([offer],
            [new("DefaultPattern/NotInteresting_Button", "cross", Answer, Denial),
                new("DefaultPattern/Interesting_Button", "check", Answer, Accept)]);
    }

    public void Heard(QuestMessage message)
    {
        if (savedData.offerStatus != RaiderOfferStatus.offered) return;
        if (message.Parameter == Accept) Raiders_CreateWarning_1();
        else if (message.Parameter == Denial) Raiders_DenialOffer();
    }

    public void Raiders_CreateWarning_1() => RaiderNoticePopup.Open(RaiderNoticePopup.Warning, savedData.allyFaction,
        RaiderFactionHelper.GetChiefNameKey(savedData.allyFaction), AllyTerm("Warning"))?.Asks(() =>
        {
            Raiders_AcceptOffer();
            return true;
        }, Raiders_DenialOffer);

    public void Raiders_AcceptOffer()
    {
        DebugLog("Рейд был принят");
        savedData.offerStatus = RaiderOfferStatus.accepted;
        Save();
        Say("Offer/02_in", "Offer/03_in");
        Quests.DeleteMainQuest();
        Quests.GiveMainQuest();
        Quests.DeleteRaidQuests();
    }

    public void Raiders_DenialOffer()
    {
        DebugLog("Рейд был отклонен");
        FinishCurrentRaiderEvent();
    }
}
