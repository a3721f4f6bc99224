using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using Tavrel.Game.Tutorial;

namespace Tavrel.Game.Interface;

/// <summary>The ways from the HUD into the journal.</summary>
public sealed partial class Status
{
    private const float SecondsToOpenANote = 0.5f;

    public Button? QuestButton;
    public SceneObject? trackQuestHUD_button, trackQuestHUD_panel;

    /// <summary>The button whose window the player has just asked for by its key, also while the HUD is off.</summary>
    public Button? PressedOpener
    {
        get
        {
            foreach (var opener in (ReadOnlySpan<Button?>)[BagButton, BlueprintsButton, SkillsButton, QuestButton, ShopButton])
                if (opener is { Action.Length: > 0 } && Controls.WasPressed(opener.Action)) return opener;
            return null;
        }
    }

    public void OnQuest()
    {
        if (Hero is { IsDead: true }) return;
        QuestJournal.Instance?.ToggleJournalUI();
        Lessons.Tell(lesson => lesson.HudButtonPressed(HudButton.Journal));
        QuestButton?.Object.Get<ActiveQuestsCounter>()?.GlowStop();
    }

    public void ShowTrackQuestHUDPanel() => ShowTrackedQuests(true);

    public void HideTrackQuestHUDPanel() => ShowTrackedQuests(false);

    /// <summary>A letter was found, and the journal opens at it. A number beyond the notes only opens the journal.</summary>
    /// <param name="isAsked">The player has picked it up himself, and wants to read it now.</param>
    public void OnNote(int _noteID, bool isAsked = false)
    {
        bool isNote = _noteID is >= 0 and < NoteWindow.NOTES_MAX;
        if (isNote)
        {
            PlayerPrefsExtend.SetInt("CurrentNote", _noteID);
            PlayerPrefsX.SetBool("NoteStatus_" + _noteID, true);
        }
        After(SecondsToOpenANote, () => QuestJournalUI.Instance?.ShowWhenFree(isNote ? journal => journal.ShowNote() : journal => journal.Show(), isAsked));
    }

    private void ShowTrackedQuests(bool isShown)
    {
        trackQuestHUD_button?.SetActive(!isShown);
        trackQuestHUD_panel?.SetActive(isShown);
    }
}
