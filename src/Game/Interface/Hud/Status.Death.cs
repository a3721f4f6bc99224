/*
 * Shows the death popup and carries out the choice made there: to use a reanimator on the spot or
 * to wake elsewhere. ShowDeathPopup opens it, and ReanimateStart and ResurrectPlayer act only
 * while it is active. The number of reanimators decides how both buttons look; with none left, the
 * first leads to an offer or the store, and the popup stays up meanwhile. HideDeathPopup closes it
 * and lets the music sound again.
 */
using Kestrin.General;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interface;

/// <summary>The end of a life, and the choice between the two ways on from there.</summary>
public sealed partial class Status
{
    public SceneObject? deathPopUp;
    public Label? deathPopup_aliveTime, deathPopup_ParamsManager, textReanimator;

    /// <summary>On the HUD, for buying reanimators before they are needed; and on the death popup, for using one.</summary>
    public Button? reanimatorButton, reanimateButton;

    /// <summary>Wakes him at home.</summary>
    public Button? resurrectButton;
    public AudioClipInfo? reanimationSound;

    /// <summary>Each death is answered once, however often a button is pressed.</summary>
    private bool AwaitsChoice => deathPopUp is { IsActiveSelf: true };

    /// <summary>
    /// Days and hours are left out at zero, minutes and seconds are not: 1 day, 0 hours, 0 minutes
    /// and 7 seconds gives "1", "0" and "7", each with the sign of its unit.
    /// </summary>
    public static string GetText_LivedTime(int days, int hours, int minutes, int seconds)
    {
        string longParts = (days > 0 ? Part(days, "Day") + " " : "") + (hours > 0 ? Part(hours, "Hour") + " " : "");
        return $"{longParts}{Part(minutes, "Minute")} {Part(seconds, "Second")}";

        static string Part(int number, string unit) => $"{number} {Translations.Find($"DefaultPattern/{unit}_Char")}";
    }

    public void ShowDeathPopup()
    {
        // A second call while the popup is up must not get through: the start of the life has been
        // reset by then, and the time lived would shrink to almost nothing.
        if (deathPopUp == null || AwaitsChoice) return;
        HideBuildingMode();
        var lived = TrustedClock.Now - game.dateLiveInGame;
        // Set only after the time lived is taken from it. The next life counts from the death, so
        // the wait at the popup belongs to it.
        game.dateLiveInGame = TrustedClock.Now;
        string? killer = PlayerMainCharacterController.Instance?.LastWoundBy;
        deathPopup_aliveTime?.Term = killer is null ? "Death/Lived" : "Death/LivedAndKilled";
        deathPopup_aliveTime?.SetValue("killer", killer ?? "");
        string livedText = GetText_LivedTime(lived.Days, lived.Hours, lived.Minutes, lived.Seconds);
        deathPopup_aliveTime?.SetValue("date", livedText);
        GameAnaliticsManager.Instance?.Death(livedText);
        BigMap?.BigMapHide();
        deathPopUp.SetActive(true);
        MuteMusic(true);
        UpdateCountDroneDeadPopUp();
        if (LocationSettings.Instance?.ReanimatePosition.OrNone() is { } safe) Traveller.Place(safe.Position);
    }

    public void SetCountReanimator(int _count)
    {
        textReanimator?.Text = _count.ToString();
        textReanimator?.Object.SetActive(_count >= 1);
        // The popup shows the same number, so it has to follow when one is bought while it is
        // open.
        UpdateCountDroneDeadPopUp();
    }

    public void UpdateCountDroneDeadPopUp()
    {
        int count = GameManager.Instance?.reanimator ?? 0;
        deathPopup_ParamsManager?.SetValue("count", count < 1 ? "1/<color=bad>0</color>" : "1/" + count);
        string product = StorePacks.second_chance_packs[0] + "_1";
        // Without a Company nothing is known against paying, and null counts as yes; only a clear
        // false rules the purchase out.
        bool mayBuy = Purchaser.Sells(product) && Purchaser.Company?.CanPay(product) != false;
        string offer = Translations.Fill(Translations.Format("Death/BuyReanimator"), ("price", Store.PriceText(product)));
        if (count < 1 && mayBuy) reanimateButton?.Text = offer;
        else reanimateButton?.Term = count < 1 ? "Death/NoReanimator" : "Death/Reanimate";
        reanimateButton?.Icon = count < 1 && mayBuy && Purchaser.Company != null ? "coins" : null;
        reanimateButton?.Kind = count < 1 ? ButtonKind.Plain : ButtonKind.Main;
        // With 2 left it reads "1/2" and can be pressed. With 0 it offers the price if one may be
        // bought, or else is unusable, and waking elsewhere becomes the main button.
        reanimateButton?.IsUsable = count >= 1 || mayBuy;
        resurrectButton?.Kind = count < 1 ? ButtonKind.Main : ButtonKind.Plain;
    }

    public void ReanimateStart()
    {
        if (!AwaitsChoice || Hero is not { } hero) return;
        if (!hero.UseReanimator())
        {
            // An offer that comes up takes the place of the store.
            if (OfferController.Instance?.ActivateRevengeOfferOnDeath() == true) return;
            BuyReanimator();
            if (Store.Existing is { IsOpen: true } store) StartRoutine(BuyOne(store));
            return;
        }
        GameAnaliticsManager.Instance?.ReanimateTap();
        AudioManager.AudioPlayOneShot(reanimationSound);
    }

    /// <summary>
    /// Whoever needs one to get up finds it chosen on its page, buys it with the key that brought him here, and stands before the same choice again.
    /// </summary>
    private IEnumerator<Wait> BuyOne(Store store)
    {
        // Relies on reanimateButton being there, as its text and keys are copied to the box.
        var box = StoreBox.Show(StorePacks.second_chance_packs[0]);
        box.buyButton.Text = reanimateButton!.Text;
        (box.buyButton.Action, box.buyButton.Key, box.buyButton.PadKey) = ("", reanimateButton.Key, reanimateButton.PadKey);
        // Also ends when the player closes the store himself. A purchase only closes it; the
        // reanimator is used by a further press on the popup.
        while (store.IsOpen && AwaitsChoice)
        {
            yield return Wait.Frame;
            if (game.reanimator > 0) store.CloseStoreWindow();
        }
    }

    public void BuyReanimator() => game.OpenStore("buy reanimator", "medicine");

    public void ResurrectPlayer()
    {
        if (!AwaitsChoice) return;
        GameAnaliticsManager.Instance?.ResurrectTap();
        // Hidden before he wakes, so that another press finds no choice open and stops at the
        // check above.
        HideDeathPopup();
        Hero?.WakeElsewhere();
    }

    public void HideDeathPopup()
    {
        deathPopUp?.SetActive(false);
        MuteMusic(false);
    }

    private static void MuteMusic(bool isMute) => BackgroundMusicManager.Instance?.currentMusic.OrNone()?.Mute = isMute;
}
