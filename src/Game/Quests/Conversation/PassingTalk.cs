using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>
/// An alert that stops nobody: name, task and words of whoever speaks stay on the HUD as long as it takes to read them. It has neither face nor panel, so
/// that nobody takes it for a talk that a key turns. The hero's own words wait for the end of a fight, and behind an open window.
/// </summary>
public sealed class PassingTalk : Component
{
    private Action? next;

    public PassingLine line = null!;

    /// <summary>Who says it, if he is here.</summary>
    public ISpeaker? Talker { get; private set; }

    /// <param name="onContinue">Called once they have been read, or when the HUD goes.</param>
    /// <param name="isNewTask">It begins with these words.</param>
    public void Show(SpokenLine words, string questName, Action onContinue, bool isNewTask = false)
    {
        string?[] heading = [SpokenLine.NameUnder(words.NameTerm), Translations.Find(ConversationView.HowHeIsHeard(words.Speaker)),
            isNewTask ? Translations.Format("Journal/NewTask") : null, questName];
        line.Heading = string.Join(" · ", heading.Where(static part => !string.IsNullOrEmpty(part)));
        Talker = World.FindAll<ISpeaker>().Find(person => person.IsKnownAs(words.Speaker));
        line.WaitsForQuiet = words.Speaker == TypeCharacter.Hero;
        line.Show(words.Text, words.SecondsToRead);
        next = onContinue;
    }

    public void Hide()
    {
        next = null;
        line.Hide();
    }

    protected override void SwitchedOff()
    {
        var then = next;
        next = null;
        then?.Invoke();
    }
}
