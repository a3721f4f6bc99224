/*
 * Lets the player rebind actions. A change in any field goes through Choose into Controls.Actions,
 * Keep stores it, and Show then refills every field from the bindings. The rows must be filled
 * before Created runs, since it subscribes to their fields only there.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>The keys of every action: two of the keyboard or the mouse, and one of the gamepad.</summary>
public sealed class KeySettings : Component
{
    public readonly List<(string Action, KeyField First, KeyField Second, KeyField Gamepad)> rows = [];

    /// <summary>Says how to choose a key, or which action has lost its last one.</summary>
    public Label note = null!;

    public void Reset()
    {
        Controls.Actions.Reset();
        Keep();
    }

    protected override void Created()
    {
        foreach (var (action, first, second, gamepad) in rows)
        {
            KeyField[] fields = [first, second, gamepad];
            foreach (var field in fields) field.Changed += () => Choose(action, fields);
        }
        Show();
    }

    private void Choose(string action, KeyField[] fields)
    {
        // Empty fields and repeats are dropped, so E, None, E passes on E alone.
        Controls.Actions.Choose(action, [.. fields.Select(field => field.Key).Where(key => key != Key.None).Distinct()]);
        Keep();
    }

    private void Keep()
    {
        GameKeys.StoreChoices();
        Show();
    }

    private void Show()
    {
        string? orphan = null;
        foreach (var (action, first, second, gamepad) in rows)
        {
            // A lookup yields an empty sequence for a missing group, so absent keys fall back to
            // the default.
            var keys = Controls.Actions[action].ToArray().ToLookup(key => key.IsGamepad());
            first.Key = keys[false].FirstOrDefault();
            second.Key = keys[false].ElementAtOrDefault(1);
            gamepad.Key = keys[true].FirstOrDefault();
            // Assigns and tests at once. Only the first field counts, so an action with just a
            // gamepad key is reported too; ??= keeps the topmost such row.
            if (first.IsMissed = first.Key == Key.None) orphan ??= action;
        }
        (note.Term, note.Color) = orphan is null ? ("Settings/KeysHint", Palette.Ash) : ("Settings/NoKey", Palette.Bad);
        note.SetValue("action", Translations.Find("Keys/" + orphan) ?? "");
    }
}
