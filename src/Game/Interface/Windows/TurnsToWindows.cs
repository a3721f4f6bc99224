using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>The key of a window opens it also over another one that has such a key, which closes first. Over a question or a talk it does nothing.</summary>
public sealed class TurnsToWindows : Component
{
    /// <summary>The HUD's buttons come back when the other window has closed.</summary>
    private const double MostSecondsToTheHud = 1;

    private static readonly string[] keys =
        [GameKeys.Bag, GameKeys.Blueprints, GameKeys.Skills, GameKeys.Journal, GameKeys.Map, GameKeys.Store, GameKeys.Season];

    private string? due;
    private double until;

    protected override void Frame()
    {
        if (InterfaceSystem.Current.Focus.TopWindow is { } top && top.Get<ClosesWithEscape>() is not { SharesKeys: true }) Leave(top);
        else if (due != null && (Open(due) || GameTime.RealNow > until)) due = null;
    }

    /// <summary>On a gamepad most of these buttons mean something else in a window.</summary>
    private void Leave(SceneObject top)
    {
        due = null;
        if (Controls.IsTyping || Controls.UsesGamepad || Array.Find(keys, Controls.WasPressed) is not { } wanted) return;
        if (!GivesWayTo(wanted, top)) return;
        InterfaceSystem.Current.Focus.CloseAll(onlyCovering: true);
        (due, until) = (wanted, GameTime.RealNow + MostSecondsToTheHud);
    }

    /// <summary>Whether that window has such a key, and not this one. By itself, since what it asks with would be garbage in every frame.</summary>
    private static bool GivesWayTo(string key, SceneObject window)
    {
        var itsOwn = window.GetAllInChildren<Button>(activeOnly: true).FindAll(static button => Array.IndexOf(keys, button.Action) >= 0);
        return itsOwn.Count > 0 && !itsOwn.Exists(button => button.Action == key);
    }

    private static bool Open(string key)
    {
        if (World.FindAll<Button>().Find(button => button.Action == key && button.IsUsable && !button.OnlyShowsKey) is not { } opener) return false;
        opener.Press();
        return true;
    }
}
