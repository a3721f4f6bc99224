using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Quests;

/// <summary>
/// An alert that stops nobody: face, name, task and words of whoever speaks stay on the HUD as long as it takes to read them. The hero's own
/// wait for the end of a fight, and behind an open window.
/// </summary>
public sealed class PassingTalk : Component
{
    private Action? next;
    private Task? drawing;

    public PassingLine line = null!;
    public SceneObject talkerImage = null!;

    /// <summary>Who says it, if he is here.</summary>
    public ISpeaker? Talker { get; private set; }

    /// <param name="onContinue">Called once they have been read, or when the HUD goes.</param>
    public void Show(SpokenLine words, string questName, Action onContinue)
    {
        string?[] heading = [SpokenLine.NameUnder(words.NameTerm), Translations.Find(ConversationView.HowHeIsHeard(words.Speaker)), questName];
        line.Heading = string.Join(" · ", heading.Where(static part => !string.IsNullOrEmpty(part)));
        Talker = World.FindAll<ISpeaker>().Find(person => person.IsKnownAs(words.Speaker));
        talkerImage.DestroyChildren();
        if (DialogueModelsNPC.Make(words.Speaker, words.Face, talkerImage)?.Get<Picture>()?.Image is { } face)
        {
            talkerImage.SetActive(false); // until it is drawn, on another core
            drawing = Task.Run(() => InterfaceAssets.Pictures.Has(face));
        }
        line.WaitsForQuiet = words.Speaker == TypeCharacter.Hero;
        line.Show(words.Text, words.SecondsToRead);
        next = onContinue;
    }

    public void Hide()
    {
        next = null;
        line.Hide();
    }

    protected override void Frame()
    {
        if (drawing is not { IsCompleted: true }) return;
        drawing = null;
        talkerImage.SetActive(true);
    }

    protected override void SwitchedOff()
    {
        var then = next;
        next = null;
        then?.Invoke();
    }
}
