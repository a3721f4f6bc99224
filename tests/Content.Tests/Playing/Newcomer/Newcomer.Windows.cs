namespace Tavrel.Content.Tests.Playing;

/// <summary>Windows that open by themselves: he hears everybody out, hands over what a quest asks for, and buys nothing.</summary>
internal sealed partial class Newcomer
{
    /// <summary>The caption of the answer that he means to give. Without one he gives the first.</summary>
    public string? answer;

    /// <summary>The key that he keeps down. He lets go of it for a window.</summary>
    private Key held;

    private static BasePopup? Popup =>
        OfferController.Instance is { CountActivePopup: > 0 } ? World.FindAll<BasePopup>().FindLast(popup => popup.IsOpen) : null;

    /// <returns>Whether there was any.</returns>
    private bool Listen()
    {
        if (!QuestWindows.IsAnyVisible && Popup == null) return false;
        if (held != Key.None) Controls.Release(held);
        for (int lines = 0; QuestWindows.IsAnyVisible || Popup != null; lines++)
        {
            Assert.True(lines < 200,
                $"in a window that doesn't close: {InterfaceSystem.Current.Focus.TopWindow?.Name}, {QuestAlertUI.Instance!.view.messageText.Text}");
            game.Wait(0.2f);
            if (PlansAhead) ReadWindows();
            if (Popup is { } popup) Answer(popup);
            else if (QuestWindows.Journal is { IsVisible: true }) game.Press(Key.Escape);
            else if (answer != null && game.Sees(answer)) game.Click(answer);
            else if (game.Sees("Answer 1")) game.Click("Answer 1");
            else if (QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact);
        }
        if (held != Key.None) Controls.Press(held);
        return true;
    }

    private void Answer(BasePopup popup)
    {
        game.Wait(0.5f);
        bool isOfQuest = popup is GiveQuestItemsPopup or NpcDealPopupContoller;
        var agree = popup.Object.GetAllInChildren<Button>().Find(button => button is { Kind: ButtonKind.Main, IsUsable: true, IsActive: true });
        if (isOfQuest && agree != null) game.Click(agree.Name);
        else game.Press(Key.Escape);
    }
}
