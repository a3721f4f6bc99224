using GlobalMap;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Round;

/// <summary>Tells who means to come to Home, and when. He can be paid to think better of it.</summary>
public sealed class ThreatPopup : BasePopup
{
    public const string Raiders = "UI/Round/Raiders", Robbery = "UI/Round/Robbery";

    private Func<double> secondsLeft = () => 0;
    private Action callOff = () => { };
    private int shownGold = -1;

    public int CoinPrice;
    public ClockFace timer = null!;

    /// <summary>What the hero has.</summary>
    public Label gold = null!;

    public static void Open(string template, Func<double> secondsLeft, Action callOff)
    {
        if (OfferController.Open(template)?.Need<ThreatPopup>() is not { } popup) return;
        popup.secondsLeft = secondsLeft;
        popup.callOff = callOff;
    }

    /// <summary>Opens the store for whoever hasn't enough.</summary>
    public void Pay()
    {
        if (!IsOpen || GameManager.Instance is not { } game) return;
        if ((int)game.gold < CoinPrice)
        {
            game.OpenStore("Replenish energy", "coins");
            return;
        }
        game.SpendGold(CoinPrice);
        callOff();
        OnClose();
    }

    protected override void Frame()
    {
        timer.Seconds = (long)Math.Ceiling(secondsLeft());
        int has = (int)(GameManager.Instance?.gold ?? 0);
        if (has == shownGold) return;
        gold.SetValue("gold", shownGold = has);
    }
}
