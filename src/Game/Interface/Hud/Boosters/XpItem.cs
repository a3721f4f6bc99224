/*
 * Shows the experience boost and counts it down with a repeating call. Count works out the time
 * left from ExperienceTime at each tick, and at the end stops the call and hides the row.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>The row of the experience booster, which counts down by itself.</summary>
public sealed class XpItem : BoosterRow
{
    private const float chekTime = 60;

    private DelayedCall? countdown;

    public void ShowBooster()
    {
        Fill(ItemManager.database[ItemName.Resources_XpBoosters]?.icon ?? "ui-level-up", "Hud/Booster_Experience", "+ 100%");
        // Otherwise a second start would leave two countdowns running.
        countdown?.Cancel();
        countdown = Every(chekTime, Count);
        Count();
    }

    private void Count()
    {
        var left = (GameManager.Instance?.ExperienceTime ?? default) - TrustedClock.Now;
        if (left > TimeSpan.Zero)
        {
            // Only the largest unit shows, cut to a whole number: 90 minutes read as 1 hour.
            if (left.Days >= 1) timer = Amount(left.Days, "ds");
            else if (left.Hours >= 1) timer = Amount(left.Hours, "h");
            else timer = Amount(left.Minutes, "min");
            return;
        }
        countdown?.Cancel();
        // Comes before ShowMenu, which looks for rows that are still active.
        Object.SetActive(false);
        BoosterMenu.Instance?.ShowMenu();
    }
}
