/*
 * Leads the player through the bag by switching on one of several arrows, found by name, and
 * making the other buttons dim and unusable. A step first resets everything with AllClean, then
 * dims buttons and shows its arrow. Each step also starts a routine that switches the arrow on
 * again after a delay. The arrow for a slot is kept in a per-run value, which its routine reads
 * only when the delay is over.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Tutorial;

/// <summary>The stricter way to lead through the bag: one hint, and the buttons that are not wanted dimmed. Both are known by name.</summary>
public sealed class TutorialUIElement : Component
{
    private const float DimOpacity = 0.2f;

    private static readonly PerRun<SceneObject?> chosen = new(() => null);

    public SceneObject[] arrows = [];
    public Button[] buttons = [];
    public string chooseItemArrow = "ChooseHintContainer", takeAllArrow = "TakeAllHintContainer", useArrow = "UseHintContainer",
        buildArrow = "BuildHintContainer", closeArrow = "CloseHintContainer", openArrow = "OpenArrow",
        buttonTakeAll = "TakeAllButton", useButton = "ChooseButton", openButton = "Open";

    /// <summary>The hint last put on a slot. Clearing it keeps that hint from coming back.</summary>
    public static SceneObject? hintToChooseItem
    {
        get => chosen.Value.OrNone();
        set => chosen.Value = value;
    }

    /// <summary>The slot of the bag that the hint named <see cref="chooseItemArrow"/> rings, from 0.</summary>
    public uint Cell { get; private set; }

    public void AllClean()
    {
        AllArrowsState(false);
        AllButtonState(true);
    }

    public void AllArrowsState(bool state)
    {
        foreach (var arrow in arrows) arrow.SetActive(state);
    }

    public void AllButtonState(bool state)
    {
        foreach (var button in buttons) BlackOutOnTheButton(button, state);
    }

    public void ButtonAcsent(string nameButton)
    {
        // Only dims the others and never lights the named button, so AllClean has to come first. A
        // name that no button bears dims them all.
        foreach (var button in buttons.Where(button => button.Name != nameButton)) BlackOutOnTheButton(button, false);
    }

    /// <summary>Whatever the state, the hint is on half a second later.</summary>
    public void ArrowState(string nameArrow, bool state)
    {
        foreach (var arrow in arrows.Where(arrow => arrow.Name == nameArrow))
        {
            arrow.SetActive(state);
            StartRoutine(ReActivate(arrow, 0.5f));
        }
    }

    public void TakeAllArrowON() => ShowOnly(takeAllArrow, buttonTakeAll);
    public void UseButtonArrowON() => ShowOnly(useArrow, useButton);
    public void BuildButtonArrowON() => ShowOnly(buildArrow, null);

    public void ChoseItemArrowONSlot(uint cell)
    {
        AllClean();
        // Goes on only if exactly one arrow has the name. With none or several, everything stays
        // reset and Cell keeps its old value.
        if (Array.FindAll(arrows, arrow => arrow.Name == chooseItemArrow) is not [var hint]) return;
        Cell = cell;
        hintToChooseItem = hint;
        hint.SetActive(true);
        // Game time runs at normal speed from here, even if it was stopped. The routines count
        // real seconds and don't depend on it.
        GameTime.Scale = 1;
        AllButtonState(false);
        StartRoutine(ShowChosenAgain());
    }

    protected override void Started() => AllArrowsState(false);

    private static void BlackOutOnTheButton(Button button, bool state)
    {
        button.IsUsable = state;
        button.Object.GetOrAdd<ElementGroup>().Opacity = state ? 1 : DimOpacity;
    }

    private static IEnumerator<Wait> ReActivate(SceneObject arrow, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        // The arrow may have gone during the wait, or be on already. Then there is nothing to do
        // or to log.
        if (arrow == null || arrow.IsActive) yield break;
        arrow.SetActive(true);
        Log.Detail(FormattableString.Invariant($"{arrow.Name} reactivated in {seconds} sec.").Bold().Size(14).Color("yellow"));
    }

    private static IEnumerator<Wait> ShowChosenAgain()
    {
        yield return Wait.RealSeconds(1);
        // Read after the wait, so whoever sets it to null within that second cancels this, and a
        // hint chosen meanwhile is the one switched on.
        hintToChooseItem?.SetActive(true);
    }

    private void ShowOnly(string arrow, string? button)
    {
        AllClean();
        // Without a name, as for building, all buttons stay usable.
        if (button != null) ButtonAcsent(button);
        ArrowState(arrow, true);
    }
}
