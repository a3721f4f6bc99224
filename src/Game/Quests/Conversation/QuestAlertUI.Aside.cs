using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>Whoever reached for a window as words came up that he hasn't asked for gets the window, and the words wait.</summary>
public sealed partial class QuestAlertUI
{
    private const float MostSecondsToTheHud = 0.5f;

    private bool isAsked;

    private void StandAside()
    {
        if (!IsVisible || isAsked || indexCurrentTextDialogue > 0 || !view.HasJustOpened || shown is not { } alert) return;
        if (Status.Instance?.PressedOpener is not { } opener) return;
        alertMessagesList.Insert(0, alert);
        begun--;
        (indexCurrentTextDialogue, isShowed, told, shown) = (-1, false, "", null);
        view.TakeBack();
        StartRoutine(Open(opener));
    }

    /// <summary>The HUD is off during a talk.</summary>
    private static IEnumerator<Wait> Open(Button opener)
    {
        for (float waited = 0; waited < MostSecondsToTheHud && opener is { IsDestroyed: false, IsActive: false }; waited += GameTime.RealDelta) yield return Wait.Frame;
        if (!opener.IsDestroyed && !IsWindowOpen) opener.Press();
    }
}
