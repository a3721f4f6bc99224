namespace Tavrel.Content.Tests.FirstHour;

/// <summary>Windows that open by themselves: he hears everybody out, hands over what a quest asks for, and buys nothing.</summary>
internal sealed partial class Newcomer
{
    /// <summary>The caption of the answer that he means to give. Without one he gives the first.</summary>
    private string? answer;

    private static bool IsSpokenTo => QuestWindows.Alert is { IsVisible: true } || QuestWindows.Dialogue is { IsVisible: true };
    private static BasePopup? Popup => OfferController.Instance is { CountActivePopup: > 0 } ? World.FindAll<BasePopup>().FindLast(popup => popup.IsOpen) : null;

    /// <returns>Whether there was any.</returns>
    private bool Listen()
    {
        if (!IsSpokenTo && Popup == null) return false;
        for (int lines = 0; IsSpokenTo || Popup != null; lines++)
        {
            Assert.True(lines < 200, "in a window that doesn't close");
            game.Wait(0.2f);
            if (Popup is { } popup) Answer(popup);
            else if (answer != null && game.Sees(answer)) game.Click(answer);
            else if (game.Sees("Answer 1")) game.Click("Answer 1");
            else if (IsSpokenTo) game.Press(GameKeys.Interact);
        }
        return true;
    }

    private void Answer(BasePopup popup)
    {
        game.Wait(0.5f);
        bool isOfQuest = popup.GetType().Namespace == typeof(QuestJournal).Namespace || popup.GetType().Namespace == typeof(NpcPasswordPopupContoller).Namespace;
        var agree = popup.Object.GetAllInChildren<Button>().Find(button => button is { Kind: ButtonKind.Main, IsUsable: true, IsActive: true });
        if (isOfQuest && agree != null) game.Click(agree.Name);
        else game.Press(Key.Escape);
    }
}
