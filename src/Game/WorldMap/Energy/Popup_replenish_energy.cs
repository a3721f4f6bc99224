/*
 * Offers two ways to refill energy in one window. ShowWindow resets the buttons and the text; a
 * click then leads to BtnPressed for gold or ReclameFunc for a video, and both start CloseSoon
 * when they go ahead. CoinEnergyPlus overrides OffersVideo, ShowWindow and ShowVideo to limit the
 * videos. HeroValueChange keeps the offer up to date while the window is open.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace GlobalMap;

/// <summary>Fills the energy up for gold, or adds some for a video. It opens when a run costs more than the hero has.</summary>
public class Popup_replenish_energy : Component
{
    private SceneObject? noInternetPopup;

    public int CoinPrice = 25;
    public SceneObject window = null!;
    public Button buyButton = null!, ReclameBtn = null!;

    /// <summary>The offer, a text with places for "price", "gold" and "energy".</summary>
    public Label words = null!;

    protected virtual bool OffersVideo => PlatformServices.Adverts.IsReady(Advert.Rewarded);

    public virtual void ShowWindow()
    {
        window.SetActive(true);
        // CloseSoon leaves both buttons off, so each opening must set them again.
        buyButton.IsUsable = true;
        ReclameBtn.Object.SetActive(AdManager.HasAdverts);
        ReclameBtn.IsUsable = OffersVideo;
        UpdateCointEnergy();
    }

    public void Close()
    {
        // Ends a waiting CloseSoon, which would otherwise hide a window reopened within its
        // second.
        StopRoutines();
        window.SetActive(false);
    }

    /// <summary>The player closes it without a refill.</summary>
    public void Decline()
    {
        GameAnaliticsManager.Instance?.ReplenishEnergyForRunning("Close");
        Close();
    }

    public void BtnPressed()
    {
        var game = GameManager.Instance!;
        // Gold is cut to a whole number, as in the text: 24.9 is too little for a price of 25. The
        // store opens then, and this window is not closed.
        if ((int)game.gold < CoinPrice)
        {
            Log.Detail("Монет не достаточно");
            game.OpenStore("Replenish energy", "coins");
            return;
        }
        StartRoutine(CloseSoon());
        PlayerPrefsExtend.SetInt("CoinBuyEnergy", 1);
        game.SpendGold(CoinPrice);
        GameAnaliticsManager.Instance?.InAppPurchase("Map energy", "Energy", 100, CoinPrice, "Gold");
        GameAnaliticsManager.Instance?.ReplenishEnergyForRunning("Buy");
        game.Energy = 100;
        // ValueChanged reacts only to gold, so the new energy needs its own refresh.
        UpdateCointEnergy();
    }

    public void ReclameFunc()
    {
        if (!GameManager.IsInternetAvailable())
        {
            // This window gives way to the notice, which is kept after it is first made and shown
            // again next time.
            Close();
            (noInternetPopup ??= Catalogue.Make(NoInternetConnectionPopup.Template))?.SetActive(true);
            return;
        }
        Log.Detail("Выводим рекламу");
        GameAnaliticsManager.Instance?.ReplenishEnergyForRunning("Reclame");
        StartRoutine(CloseSoon());
        ShowVideo();
    }

    public void UpdateCointEnergy()
    {
        GameAnaliticsManager.Instance?.runPrice = CoinPrice;
        words.SetValue("price", CoinPrice);
        words.SetValue("gold", (int)GameManager.Instance!.gold);
        words.SetValue("energy", GameManager.Instance.EnergyInt);
    }

    /// <summary>
    /// No callback is passed here; CoinEnergyPlus passes one that counts the videos.
    /// </summary>
    protected virtual void ShowVideo() => AdManager.ShowVideo(AdManager.RewardType.Energy);

    protected override void Started()
    {
        buyButton.Clicked += BtnPressed;
        ReclameBtn.Clicked += ReclameFunc;
        GameManager.Instance?.HeroValueChange += ValueChanged;
    }

    protected override void Destroyed() => GameManager.Instance?.HeroValueChange -= ValueChanged;

    private void ValueChanged(HeroValue value, float amount, bool fireEvents)
    {
        if (value == HeroValue.Gold && window.IsActive) UpdateCointEnergy();
    }

    /// <summary>Closes the window after a moment, in which its buttons are off, so that a double click pays once.</summary>
    private IEnumerator<Wait> CloseSoon()
    {
        buyButton.IsUsable = ReclameBtn.IsUsable = false;
        yield return Wait.RealSeconds(1);
        window.SetActive(false);
    }
}
