using Tavrel.Game.Quests;
using Tavrel.Game.Commerce;
using static Tavrel.Game.Characters.NpcEvents;

namespace Tavrel.Game.Characters;

/// <summary>Opens the popups in which somebody, or some lock, asks the hero for something. It lives for the whole run.</summary>
public sealed class NpcUIController : Component, IQuestListener
{
    private static readonly InstanceHolder<NpcUIController> only = new();

    private NpcPopup? shown;

    public static NpcUIController? Instance => only.Value;

    /// <param name="popupTitle">A term. Empty or "&lt;none&gt;" leaves the usual title.</param>
    public void ShowNpcDealPopup(string questID, string popupTitle, IEnumerable<QuestDealItemBase> dealItems, int dealID) =>
        Open<NpcDealPopupContoller>(NpcDealPopupContoller.Template)
            ?.OnShow(questID, popupTitle, dealItems.Select(wanted => new DealItem(wanted.item.ID, wanted.amount)), dealID);

    /// <param name="hint">A term that helps to find the answer.</param>
    public void ShowNpcPasswordPopup(string questID, string password, int dealID, string hint = "") =>
        ShowNpcPasswordPopup(questID, "", password, dealID, hint);

    public void ShowNpcPasswordPopup(string questID, string popupTitle, string password, int dealID, string hint = "") =>
        Open<NpcPasswordPopupContoller>(NpcPasswordPopupContoller.Template)?.OnShow(questID, popupTitle, password, dealID, hint);

    /// <summary>Of the three messages, this one alone opens something.</summary>
    public void Heard(QuestMessage message)
    {
        if (message.Name == MESSAGE_ShowNpcPasswordPopup) Open<NpcTestPopupContoller>(NpcTestPopupContoller.Template);
    }

    /// <summary>One at a time: a popup that is still open gives way without an answer.</summary>
    internal T? Open<T>(string template) where T : NpcPopup
    {
        if (shown.OrNone() is { IsOpen: true } old) old.Object.Destroy();
        return (T?)(shown = OfferController.Open(template)?.Need<T>());
    }

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        foreach (string message in (string[])[MESSAGE_ShowNpcDealPopup, MESSAGE_ShowNpcTestPopup, MESSAGE_ShowNpcPasswordPopup])
            QuestBus.Listen(this, message);
    }
}
