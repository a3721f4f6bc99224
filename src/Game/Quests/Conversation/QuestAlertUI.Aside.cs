using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>Whoever reached for a window as words came up that he hasn't asked for gets the window, and the words wait, unless they were the last and could be read.</summary>
public sealed partial class QuestAlertUI
{
    /// <summary>The HUD is off during a talk, and a window is on its way before it is on top.</summary>
    private const float MostSecondsToTheHud = 1, SecondsToOpen = 0.5f;

    private bool isAsked;
    private double asideUntil = double.NegativeInfinity;

    /// <summary>Somebody's death is spoken of, or his letter is read.</summary>
    public bool IsSolemn => IsVisible && lines[indexCurrentTextDialogue] is { IsGrave: true } or { Prefix: MessagePrefix.Ghost };

    private bool IsAside => GameTime.RealNow < asideUntil;

    private void StandAside()
    {
        if (!IsVisible || isAsked || indexCurrentTextDialogue > 0 || !view.HasJustOpened || shown is not { } alert) return;
        if (Status.Instance?.PressedOpener is not { } opener) return;
        if (view.CanGoOn && !HasMore && buttons.Count == 0) Close();
        else
        {
            alertMessagesList.Insert(0, alert);
            begun--;
            (indexCurrentTextDialogue, isShowed, told, shown) = (-1, false, "", null);
            view.TakeBack();
        }
        asideUntil = GameTime.RealNow + MostSecondsToTheHud;
        StartRoutine(Open(opener));
    }

    private IEnumerator<Wait> Open(Button opener)
    {
        while (IsAside && opener is { IsDestroyed: false, IsActive: false }) yield return Wait.Frame;
        if (opener.IsDestroyed || IsWindowOpen) yield break;
        asideUntil = GameTime.RealNow + SecondsToOpen;
        opener.Press();
    }
}
