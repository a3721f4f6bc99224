/*
 * Lets the player finish the running craft by watching an advert, until the limit is reached and a
 * wait begins. ReclamaButton shows the advert, and its reward comes back as an event that calls
 * SpeedUp. The count and the date of the last advert are stored under keys that all benches share.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>Finishing a craft for a watched advert, a few times a day.</summary>
public partial class CraftingLayout
{
    private const string VideoCountKey = "ReclamaCraftCount", VideoTimeKey = "ReclamaCraftTime";

    /// <summary>
    /// Reading this may write: RenewVideos resets the stored count once the wait is over.
    /// </summary>
    public bool offersVideo => isCrafting && !generator && AdManager.HasAdverts && RenewVideos();

    public void ReclamaButton()
    {
        if (isInWindow && offersVideo) AdManager.ShowVideo(AdManager.RewardType.Craft);
    }

    /// <summary>An advert counts when its reward arrives.</summary>
    public void SpeedUp()
    {
        // Each switched-on bench hears the event; only the one in the window may act.
        if (!isInWindow || !isCrafting || generator) return;
        int watched = PlayerPrefsExtend.GetInt(VideoCountKey) + 1;
        // With a limit of 3, the third advert sets the count to 0 and starts the wait.
        bool isLast = watched >= InventoryMain.Instance?.RECLAMA_CRAFT_COUNT_LIMIT;
        PlayerPrefsExtend.SetInt(VideoCountKey, isLast ? 0 : watched);
        if (isLast) PlayerPrefsExtend.SetDate(VideoTimeKey, GameManager.CurrentDate);
        Complete();
    }

    /// <returns>Whether there are any left.</returns>
    private static bool RenewVideos()
    {
        long since = PlayerPrefsExtend.GetDate(VideoTimeKey), now = GameManager.CurrentDate;
        // No date means that no wait is running.
        if (since == 0) return true;
        // A date ahead of the clock would prolong the wait, so it starts again from now.
        if (since > now) PlayerPrefsExtend.SetDate(VideoTimeKey, now);
        if (!(now - since > InventoryMain.Instance?.RECLAMA_CRAFT_TIME_INTERVAL)) return false;
        PlayerPrefsExtend.SetDate(VideoTimeKey, 0);
        PlayerPrefsExtend.SetInt(VideoCountKey, 0);
        return true;
    }
}
