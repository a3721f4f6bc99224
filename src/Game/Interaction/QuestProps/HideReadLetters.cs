using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>Removes the note on its object if the hero has read it.</summary>
public sealed class HideReadLetters : Component
{
    protected override void SwitchedOn()
    {
        if (Object.Get<LetterObject>() is { } letter && PlayerPrefsExtend.GetInt("NoteStatus_" + letter.noteID) == 1) Object.Destroy();
    }
}
