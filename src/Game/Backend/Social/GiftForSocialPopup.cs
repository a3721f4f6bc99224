using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Backend;

/// <summary>Offers the gift for visiting a group page: on the map, at most every third day, and for one day each time.</summary>
public sealed class GiftForSocialPopup : BasePopup
{
    public const string Template = "GiftForSocialPopup";
    private const string CooldownKey = "GiftForSocialPopupTimeLastShow";
    private const int Day = GameManager.SECONDS_IN_DAY;

    public static long TimeOfEndCooldown => PlayerPrefsExtend.GetDate(CooldownKey);

    /// <summary>Of the day that began when it was last shown.</summary>
    public static long SecondsLeft => LinkToSocial.IsGiftWaiting ? TimeOfEndCooldown - Day - GameManager.CurrentDate : 0;

    public static bool TryShow()
    {
        if (!LinkToSocial.IsGiftWaiting || TimeOfEndCooldown >= GameManager.CurrentDate - Day) return false;
        PlayerPrefsExtend.SetDate(CooldownKey, GameManager.CurrentDate + 2 * Day);
        return OfferController.Open(Template) != null;
    }
}

/// <summary>Counts the gift's day down on its popup or its card in the store, and takes that away when the day is over or the gift paid.</summary>
public sealed class GiftCountdown : Component
{
    public const string CardTemplate = "UI/GiftSocialPreview";

    private long shown;

    public Label _timer = null!;

    protected override void Frame()
    {
        long left = GiftForSocialPopup.SecondsLeft;
        if (left > 0)
        {
            if (left != shown) _timer.Text = OfferPopup.Countdown(shown = left);
        }
        else if (Object.Get<BasePopup>() is { } popup) popup.OnClose();
        else Object.SetActive(false);
    }
}
