/*
 * Opens a star popup when TryShow finds the player eligible, and reports the outcome to analytics
 * when it closes. OnStar splits the path: the top mark sends a report, closes and opens the page,
 * while a lower one reveals a form that ends in OnSendClick or OnNoClick. These exits go through
 * Close, which must store the decision before OnClose, since Closed reads it. The number of
 * showings and the level of the last one stay in the preferences.
 */
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Backend;

/// <summary>Asks a player who has paid and come far for up to five stars; at most twice. With fewer than five it asks what is wrong.</summary>
public sealed class RateUsOnFivePopup : BasePopup
{
    public const string Template = "RateUsOnFivePopup";
    private const string CountKey = "RateUsOnFivePopup_CountShowed", RatedKey = "WasRated", LevelKey = "LvlHeroWhenLastShowRateUs";
    private const int FirstLevel = 8, LevelsBetween = 5, MostShowings = 2;

    /// <summary>
    /// Remains, and is what analytics gets, when the popup is closed without a call of Close.
    /// </summary>
    private string decision = "Ignore rate";
    private int _buttonID;

    /// <summary>The game's page where it is had. Without one nobody is asked.</summary>
    public static readonly PerRun<string> Page = new(() => "");
    public Button[] starButtons = [];
    public SceneObject _titleMessage = null!, _lowMarksContainer = null!;
    public InputField _inputField = null!;

    public static bool TryShow()
    {
        if (Page.Value == "") return false;
        int level = GameManager.Instance!.LVL, shown = PlayerPrefsExtend.GetInt(CountKey), last = PlayerPrefsExtend.GetInt(LevelKey);
        if (PlayerPrefsExtend.GetInt(RatedKey) == 1 || level < FirstLevel || Store.PurchasersCountHaveBought < 1 || shown >= MostShowings)
            return false;
        // Opening comes last, so the popup appears after the other tests pass, and a failed
        // opening isn't counted. After a showing at level 8 the next is possible from 13; 0 means
        // none yet.
        if (last != 0 && level < last + LevelsBetween || OfferController.Open(Template) == null) return false;
        PlayerPrefsExtend.SetInt(CountKey, shown + 1);
        PlayerPrefsExtend.SetInt(LevelKey, level);
        return true;
    }

    /// <summary>Shows it without counting that.</summary>
    public static void DebugRateUs()
    {
        if (World.Find<RateUsOnFivePopup>() == null) OfferController.Open(Template);
    }

    public void OnStar(int stars)
    {
        _buttonID = stars;
        if (stars == starButtons.Length)
        {
            Report("Rated");
            OpenPage();
            return;
        }
        _titleMessage.SetActive(false);
        _lowMarksContainer.SetActive(true);
        // Of five buttons, a mark of 3 leaves indexes 0 to 2 visible. None can be pressed again,
        // so the mark is final.
        foreach (var (index, star) in starButtons.Index())
        {
            star.IsUsable = false;
            star.Object.SetActive(index < stars);
        }
    }

    public void OnSendClick() => Report("Didn`t rate");

    public void OnNoClick() => Close("Didn`t rate");

    /// <summary>The platform's own review, or else the game's page.</summary>
    public void OnYesClick()
    {
        PlayerPrefsExtend.SetInt(RatedKey, 1);
        // Runs on the GameManager because the popup closes in the next step and the review has to
        // outlast it.
        GameManager.Instance!.StartRoutine(RequestReview());
        Close("Rated");
    }

    protected override void Closed() => GameAnaliticsManager.Instance?.RateUsOnFive(decision);

    private void Report(string action)
    {
        ServerManager.Instance?.SendProgress($"stars {_buttonID} {_inputField.Text}");
        Close(action);
    }

    private void Close(string action)
    {
        decision = action;
        OnClose();
    }

    private void OpenPage()
    {
        if (Page.Value != "") PlatformServices.Device.Open(Page.Value);
    }

    private IEnumerator<Wait> RequestReview()
    {
        var asked = PlatformServices.Reviews.Ask();
        yield return Wait.For(asked);
        // A faulted or cancelled request counts like a refusal and leads to the page.
        if (asked is not { IsCompletedSuccessfully: true, Result: true }) OpenPage();
    }
}
