namespace Tavrel.Desktop;

/// <summary>
/// Finds the clicks of one mouse button that were over before anybody looked. The window only says how the button stands, so on a slow frame
/// a short click would be lost; the system has counted it.
/// </summary>
public sealed class MissedClicks
{
    private int? counted;
    private int owed;

    /// <param name="count">How often the system saw the button go down, asked before the window was.</param>
    /// <param name="isShown">The window shows that it has just gone down.</param>
    /// <param name="isMeant">The game has the focus and the pointer.</param>
    /// <returns>Whether a click was missed. The two may hear of the same one a moment apart, so it is only certain at the next look.</returns>
    public bool Finds(int count, bool isShown, bool isMeant)
    {
        int before = owed;
        owed += count - (counted ?? count) - (isShown ? 1 : 0);
        counted = count;
        if (!isMeant || before < 0 && owed < 0) owed = 0;
        if (before <= 0 || owed <= 0) return false;
        owed--;
        return true;
    }
}
