using Kestrin.General.UI;

namespace Tavrel.Game.Interface;

/// <summary>Lets Escape close a notice that leaves the keys to the hero. A window has a <see cref="ClosesWithEscape"/> instead.</summary>
public sealed class MenuExit : Component
{
    /// <summary>The highest close first, all of one number together; those below 0 never do.</summary>
    public int index;

    public bool isVisible => Object.Get<UIWindow>() is not { isVisible: false };

    /// <returns>False when none is shown.</returns>
    public static bool CloseTopmost()
    {
        var shown = World.FindAll<MenuExit>().FindAll(exit => exit.isVisible);
        if (shown.Count == 0) return false;
        int top = Math.Max(0, shown.Max(exit => exit.index));
        foreach (var exit in shown.FindAll(exit => exit.index == top))
            if (exit.Object.Get<UIWindow>() is { } window) window.Hide();
            else exit.Object.SetActive(false);
        return true;
    }
}
