using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>The journal window with its three tabs: tasks, diary and notes. It outlives the scenes.</summary>
public sealed class QuestJournalUI : Component, IQuestJournalWindow
{
    /// <summary>Nobody has seen it sooner, so a press before that is for what was there, such as a note that he picks up.</summary>
    private const double SecondsToReact = 0.25;

    /// <summary>Whoever holds a walking key through the last words stands still only for a frame.</summary>
    private const double SecondsToStand = 0.8;

    /// <summary>Whoever has stood still for so long has nothing in hand that a page would interrupt.</summary>
    private const double SecondsAtLeisure = 3;

    private double opened;

    /// <summary>The use key was pressed before the page could be noticed, and counts then.</summary>
    private bool isToClose;

    private bool hasOpenedByItself;

    public SceneObject window = null!;
    public Toggle taskTab = null!;
    public DiaryInit diaryTab = null!;
    public NoteInit noteTab = null!;
    public QuestTasksTab tasks = null!;
    public Label coinsText = null!;

    public static QuestJournalUI? Instance => QuestWindows.Journal as QuestJournalUI;

    public bool IsVisible => window.IsActiveSelf;

    private static bool IsHeldBack => IsNeededElsewhere || PlayerMainCharacterController.Instance is { movementController.State: not BaseMovementController.CharacterState.Idle }
        || QuestAlertUI.Instance is { Attention: { HasJustFought: true } or { IsBetweenWindows: true } }
        || QuestAlertUI.Instance?.Attention.SecondsAtRest < SecondsToStand || QuestAlertUI.IsLeaving;

    /// <summary>Whether somebody speaks, comes for the hero or waits for him to look.</summary>
    private static bool IsNeededElsewhere => IsCovered || !PlayerMainCharacterController.IsInPlace // on the map he is about to set out
        || Attention.IsThreatened || QuestAlertUI.Instance is { alertMessagesList.Count: > 0 } || CutScene.IsAhead || CameraController.Instance is { IsWitnessing: true }
        || PlayerMainCharacterController.Instance is { HasToRun: true };

    private static bool IsAtLeisure =>
        !IsHeldBack && QuestAlertUI.Instance is not { Attention: { HasJustArrived: true } or { SecondsAtRest: < SecondsAtLeisure } };

    /// <summary>Whether something lies over the journal, so that it couldn't be read now.</summary>
    private static bool IsCovered => QuestAlertUI.IsWindowOpen || CutScene.IsPlaying || LocationLoader.Instance is { IsShown: true }
        || PlayerMainCharacterController.Instance is { IsDead: true } or { IsPressed: true };

    public void Show()
    {
        if (IsVisible) return;
        RefreshGold();
        (opened, isToClose) = (GameTime.RealNow, false);
        window.SetActive(true);
    }

    public void Hide()
    {
        if (IsVisible && !hasOpenedByItself) QuestAlertUI.Instance?.TellOfWhatIsListed();
        window.SetActive(false);
        hasOpenedByItself = false;
        taskTab.IsOn = true; // what he opens next by its key is the tasks
    }

    /// <summary>By the use key. Pressed early, it counts once the page has been noticed.</summary>
    public void PutAway()
    {
        double shown = GameTime.RealNow - opened;
        if (shown >= PageTurns.SecondsToNotice) Hide();
        else isToClose |= shown >= SecondsToReact;
    }

    /// <summary>
    /// Opens the journal by itself as soon as nothing else asks for the player: no map, loading screen, words, fight, window or blast, and
    /// the hero stands still, though not before the way out.
    /// </summary>
    /// <param name="isAsked">The player has just picked up what it shows, so what others still have to say can wait.</param>
    public void ShowWhenFree(Action<QuestJournalUI> show, bool isAsked = false) => StartRoutine(WaitAndShow(show, isAsked));

    /// <summary>
    /// Opens the journal as one more page of the talk that has just brought something new, or at once while the hero is at leisure. At any other time it would
    /// lie over the game, so then that is announced, and it opens with the last page of the next talk, unless the player has opened the diary himself.
    /// </summary>
    public void ShowAtOnce(Action<QuestJournalUI> show, Action announce) => StartRoutine(ShowOrAnnounce(show, announce));

    /// <summary>Opens the tasks, with that quest selected.</summary>
    public void ShowQuest(Quest? quest)
    {
        tasks.SetFirstSelectedQuest(quest);
        bool isDrawn = tasks.IsActive;
        taskTab.IsOn = true;
        Show();
        if (isDrawn) tasks.Repaint();
    }

    /// <summary>At a chapter that has just begun.</summary>
    public void ShowDiary(string chapter)
    {
        Show();
        diaryTab.DiaryActive();
        if (DiaryWindow.Instance is not { } diary) return;
        diary.OnCurrentChapter(chapter);
        diary.chapterPage.chapterNumber.Term = "Diary/BeginsNow";
    }

    /// <summary>Opens the note that was found last.</summary>
    public void ShowNote()
    {
        Show();
        noteTab.NoteActive();
    }

    public void RefreshGold() => coinsText.Text = $"{GameManager.Instance?.gold ?? 0:0}";

    protected override void Created() => QuestWindows.Journal = this;

    protected override void Frame()
    {
        if (isToClose && IsVisible && GameTime.RealNow - opened >= PageTurns.SecondsToNotice) Hide();
    }

    private IEnumerator<Wait> ShowOrAnnounce(Action<QuestJournalUI> show, Action announce)
    {
        yield return Wait.EndOfFrame; // by then a new quest has reached its first step, and its words wait
        for (bool isAnnounced = false; ; isAnnounced = true)
        {
            bool isAfterATalk = false;
            while (IsCovered || QuestAlertUI.Instance is { alertMessagesList.Count: > 0 })
            {
                if (isAnnounced && IsVisible && diaryTab.window.IsActive) yield break;
                isAfterATalk = QuestWindows.IsTalk;
                yield return Wait.Frame;
            }
            if (isAfterATalk ? !IsNeededElsewhere && QuestAlertUI.Instance is not { Attention.HasJustFought: true } : !isAnnounced && IsAtLeisure) break;
            if (!isAnnounced) announce();
            yield return Wait.Frame;
        }
        hasOpenedByItself = true;
        show(this);
    }

    private IEnumerator<Wait> WaitAndShow(Action<QuestJournalUI> show, bool isAsked)
    {
        yield return Wait.EndOfFrame; // by then a new quest has reached its first step
        bool isLate = false; // after a fight it would open under the keys that end it
        while (isAsked && !isLate ? IsCovered && !IsVisible : IsVisible || IsHeldBack) // a page that opens by itself turns over nothing that is being read
        {
            isLate = true;
            yield return Wait.Frame;
        }
        hasOpenedByItself = !isAsked;
        show(this);
    }
}

/// <summary>Beside a tab of the journal: shows its page while it is on.</summary>
public class JournalTab : Component
{
    public SceneObject window = null!;

    protected Toggle Tab => Object.Need<Toggle>();

    protected override void Created()
    {
        Tab.Changed += window.SetActive;
        window.SetActive(Tab.IsOn);
    }
}

public sealed class OpenShopFromQuestJournal : Component
{
    public void OpenStore()
    {
        GameManager.Instance?.OpenStore("", "coins");
        QuestWindows.Journal?.Hide();
    }
}
