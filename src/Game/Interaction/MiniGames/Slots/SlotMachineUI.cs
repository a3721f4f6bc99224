/*
 * Turns the buttons of the slot machine's window into spins, while SlotMachine notes the drawn
 * symbols and pays them. A button handler sets current_reel and leads to StartRotating, which
 * draws the symbol, locks the reel's buttons and sets the reel going. When it stops,
 * DefiningWining pays, unlocks the buttons and looks for a jackpot. Started and Closed both call
 * SlotMachine.Settle, so a draw that is still noted as running gets paid even if its reel is not
 * seen to stop. Free spins rest on a stored due date for each reel.
 */
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Inventory;

/// <summary>The window of the slot machine. Each reel spins by itself: for gold, free now and then, or for an advert.</summary>
public sealed class SlotMachineUI : HeroPopup
{
    public const string Template = "UI/SlotMachine";

    /// <summary>
    /// The price is in gold, the delay in minutes: 30 * 60 puts the next free spin 1800 seconds
    /// after CurrentDate.
    /// </summary>
    private const int SPIN_PRICE = 10, FREE_SPIN_DELAY = 30;
    private const float FlySpeed = 900;

    private float t;

    public Reel[] reels = [];
    public Button[] spinButtons = [], freeSpinButtons = [], videoButtons = [];

    /// <summary>When the next free spin is due.</summary>
    public Label[] timerToFreeSpeenON = [];
    public Label goldCounter = null!, creditCounter = null!, capCounter = null!;
    public Button goldButton = null!, spinRewardsButton = null!;
    public SpinRewardsUI spinRewards = null!;
    public JackpotUI jackpotPopup = null!;

    public int current_reel { get; private set; }

    private static GameManager Game => GameManager.Instance!;

    public void OnSpinButton(int reel)
    {
        if (Game.gold < SPIN_PRICE)
        {
            OnGoldButton();
            return;
        }
        if (!IsFree(reel)) return;
        Game.SpendGold(SPIN_PRICE);
        QuestBus.Send(this, SlotMachine.Staked, "", SPIN_PRICE);
        ShowMoney();
        current_reel = reel;
        StartRotating();
    }

    public void OnFreeSpinButton(int reel)
    {
        if (!IsFree(reel) || GetFreeTimespanString(reel).Length > 0) return;
        PlayerPrefsExtend.SetDate(FreeSpinKey(reel), GameManager.CurrentDate + FREE_SPIN_DELAY * 60);
        current_reel = reel;
        StartRotating();
        ShowTimers();
    }

    public void OnVideoButton(int reel)
    {
        current_reel = reel;
        AdManager.ShowVideo(AdManager.RewardType.SlotMachine, StartRotating);
    }

    public void OnGoldButton()
    {
        OnClose();
        Game.OpenStore("SlotMachine", "coins");
    }

    public void OnSpinRewardsButton() => spinRewards.Object.SetActive(!spinRewards.IsActive);

    /// <summary>Spins the current reel, which is paid for.</summary>
    public void StartRotating()
    {
        // Copied, because current_reel changes when another reel is started while this one still
        // runs, and the callback below must pay its own reel.
        int reel = current_reel;
        if (reels[reel].is_moving) return;
        // Draw notes the id below 0 before anything moves; that is how Settle finds a spin that
        // was cut short.
        int id = SlotMachine.Draw(reel).id;
        // An advert may end after the window has closed. Closed has settled by then, so this draw
        // is paid here without a spin.
        if (!IsOpen)
        {
            SlotMachine.Settle();
            return;
        }
        foreach (var button in ButtonsOf(reel)) button.IsUsable = false;
        reels[reel].Spin(id, () => DefiningWining(reel));
    }

    /// <summary>Minutes and seconds; nothing if it is due.</summary>
    public string GetFreeTimespanString(int reel)
    {
        long left = PlayerPrefsExtend.GetDate(FreeSpinKey(reel)) - GameManager.CurrentDate;
        // 125 seconds left give 02:05. Whole hours would be cut off, but the delay stays below
        // one.
        return left > 0 ? $"{left / 60 % 60:00}:{left % 60:00}" : "";
    }

    /// <summary>Money is seen to fly from a reel to its amount.</summary>
    public void StartAnimation(Component from, ItemName money)
    {
        var to = CounterOf(money).Area;
        var picture = Object.Put<Picture>("Flying", flying => { flying.Image = ItemManager.database[money].icon; flying.Style = PictureStyle.Item; });
        picture.TakesPointer = false;
        picture.Area.Place(Side.Center, 0, 0, Sizes.Slot, Sizes.Slot).ScreenPosition = from.Area.ToScreen(from.Area.Size / 2);
        picture.Object.Add<MoveScaleEffect>(effect => effect.endScale = 0.5f).StartEffect(to.ToScreen(to.Size / 2), FlySpeed);
    }

    public void ShowMoney()
    {
        goldCounter.Text = Figures.Grouped((int)Game.gold);
        creditCounter.Text = Figures.Grouped(Game.Credit);
        capCounter.Text = Figures.Grouped(Game.Cap);
        spinRewardsButton.Badge = spinRewards.Waiting;
    }

    protected override void Started()
    {
        // Comes before ShowMoney, so that the amounts include what was still owed.
        SlotMachine.Settle();
        // Reel looks up its symbols in SlotMachine.rewards by this number, so the array has to be
        // in the order of the strips.
        foreach (var (i, reel) in reels.Index()) reel.reel_ID = i;
        ShowMoney();
        ShowTimers();
    }

    protected override void Frame()
    {
        base.Frame();
        // t begins at 0, so the first frame refreshes the timers too, and after that about one a
        // second.
        if ((t -= GameTime.RealDelta) > 0) return;
        t = 1;
        ShowTimers();
    }

    protected override void Closed() => SlotMachine.Settle();

    private static string FreeSpinKey(int reel) => $"FreeSpinTime_{reel}";

    private bool IsFree(int reel) => !reels[reel].is_moving && !jackpotPopup.IsActive;

    private IEnumerable<Button> ButtonsOf(int reel) => [spinButtons[reel], freeSpinButtons[reel], videoButtons[reel]];

    private Label CounterOf(ItemName money) => money switch
    {
        Resources_Credit => creditCounter,
        Resources_Cap => capCounter,
        _ => goldCounter,
    };

    private void ShowTimers()
    {
        for (int reel = 0; reel < reels.Length; reel++)
        {
            string left = GetFreeTimespanString(reel);
            timerToFreeSpeenON[reel].SetValue("time", left);
            timerToFreeSpeenON[reel].Object.SetActive(left.Length > 0);
            // The free button and the one for gold take turns: only one of them is shown for a
            // reel.
            freeSpinButtons[reel].Object.SetActive(left.Length == 0);
            spinButtons[reel].Object.SetActive(left.Length > 0);
        }
    }

    private void DefiningWining(int reel)
    {
        if (!IsOpen) return; // it was settled when the window closed
        // Turns the note positive. Count takes only such notes, so this has to precede both the
        // bell and the jackpot test.
        var won = SlotMachine.Pay(reel);
        AudioManager.AudioPlayOneShot(Audio.Info("reel-stops"));
        if (won.IsMoney)
        {
            StartAnimation(reels[reel], won.item);
            AudioManager.AudioPlayOneShot(Audio.Info("coins"));
        }
        else if (SlotMachine.Count(won.item) < SlotMachine.Reels) AudioManager.AudioPlayOneShot(Audio.Info("reel-bell"));
        foreach (var button in ButtonsOf(reel)) button.IsUsable = true;
        // Before ShowMoney, so that the gold shown includes a jackpot.
        CheckJackpot(won.item);
        ShowMoney();
        PlayerPrefsExtend.Save();
    }

    private void CheckJackpot(ItemName symbol)
    {
        if (SlotMachine.PayJackpot() is not (> 0 and var jackpot)) return;
        jackpotPopup.SetIcon(ItemManager.database[symbol].icon, jackpot);
        // A jackpot needs all three notes above 0, so no reel is running here. PayJackpot has
        // deleted the notes, and the strips go back to their start to match.
        foreach (var reel in reels) reel.Restart();
        AudioManager.AudioPlayOneShot(Audio.Info("jackpot"));
        AudioManager.AudioPlayOneShot(Audio.Info("jackpot-gong"));
    }
}
