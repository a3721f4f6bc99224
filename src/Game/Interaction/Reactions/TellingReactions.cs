/*
 * Reactions that speak to the player through Status: the two spoken ones share Say, which logs an
 * error for an empty term instead of showing it, while the third opens a note by its index.
 */
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>The hero says one of some things, by chance.</summary>
public sealed class ShowBalloonMessagesOnApplyInteraction : EventOnApplyInteraction
{
    /// <summary>Terms.</summary>
    public string[] messages = [];

    public override bool IsOnlyWords => true;

    public override void OnApply()
    {
        // With no messages there is nothing to draw from, so nothing is said and no error is
        // logged.
        if (messages.Length > 0) Say(Chance.Of(messages));
    }

    internal static void Say(string term)
    {
        if (term.Length == 0) Log.Error("Localize is empty");
        else Status.Instance?.AddQuestMessage(term);
    }
}

/// <summary>The hero always says the same.</summary>
public sealed class ShowCloudMessageOnApplyInteraction : EventOnApplyInteraction
{
    /// <summary>A term.</summary>
    public string localize = "";

    public override bool IsOnlyWords => true;

    public override void OnApply() => ShowBalloonMessagesOnApplyInteraction.Say(localize);
}

public sealed class OpenNoteOnApplyInteraction : EventOnApplyInteraction
{
    public int indexNote = -1;

    /// <summary>
    /// Leaves isAsked at its default, whereas LetterObject passes true.
    /// </summary>
    public override void OnApply() => Status.Instance?.OnNote(indexNote);
}
