/*
 * Gives the daily reward in one of two ways, both ending in the model's GiveReward, which does
 * nothing if today's has been taken. SignIn gives it at once and mentions it; Show opens the
 * popup, which gives it on closing. The model holds the dates and the count, and the classes here
 * only read them.
 */
using Kestrin.General;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.LiveOps;

/// <summary>Keeps the calendar for the run, and shows it.</summary>
public sealed class DailyRewardController : Component
{
    private static readonly InstanceHolder<DailyRewardController> instance = new();

    /// <summary>
    /// Must be set before Created runs, since that loads the stored calendar through it.
    /// </summary>
    public DailyRewardModel model = null!;

    public static DailyRewardController? Instance => instance.Value;

    public bool WasTakenRewardToday() => model.WasTakenRewardToday();

    public void Show()
    {
        if (!DailyRewardPopup.Activate) OfferController.Open(DailyRewardPopup.Template)!.Need<DailyRewardPopup>().Initialization(model);
    }

    /// <summary>On the first visit to the map of a day. Today's reward comes by itself, and is only mentioned.</summary>
    /// <returns>Whether it was.</returns>
    public bool SignIn()
    {
        if (WasTakenRewardToday()) return false;
        // Read before giving, because GiveReward moves the count on and, after the twentieth day,
        // draws a new set.
        var reward = model.RewardOf(model.savedData.countReceivedRewards);
        model.GiveReward();
        // False here too for a newcomer, although he has the reward: Mention puts the news off.
        return RewardsPopup.Mention("Attendance", "DailyReward/Title", "DailyReward/SignedIn", "DailyReward/Sender", [reward]);
    }

    protected override void Created()
    {
        instance.Claim(this);
        model.Initialization();
    }
}

/// <summary>The twenty days, and the one that is next. Closing it takes an open reward as well.</summary>
public sealed class DailyRewardPopup : BasePopup
{
    public const string Template = "UI/DailyRewardCanvas";
    private const float TakenOpacity = .3f;
    private static readonly InstanceHolder<DailyRewardPopup> open = new();
    private DailyRewardModel model = null!;
    public Item[] cellItemsUI = [];
    public Item oneItemUI = null!;
    public Label todayName = null!, todayNumber = null!;
    public Button giveButton = null!;

    public static bool Activate => open.Value?.IsOpen == true;

    public void Initialization(DailyRewardModel calendar)
    {
        open.Value = this;
        model = calendar;
        giveButton.Clicked = OnClose;
        // A zero-based index, hence the + 1 in the label. Once today's reward is taken, it already
        // points to tomorrow's, which is then the cell marked.
        int today = model.savedData.countReceivedRewards;
        foreach (var (day, cell) in cellItemsUI.Index())
        {
            cell.Show(model.RewardOf(day));
            cell.face.IsSelected = day == today;
            cell.Object.GetOrAdd<ElementGroup>().Opacity = day < today ? TakenOpacity : 1;
        }
        oneItemUI.Show(model.RewardOf(today));
        todayNumber.Term = "DailyReward/Day";
        todayNumber.SetValue("day", today + 1);
        todayName.Text = oneItemUI.item!.nameLocalize;
    }

    protected override void Closed()
    {
        // Asked before GiveReward, after which the answer would be yes and the sound would be
        // skipped.
        if (!model.WasTakenRewardToday()) AudioManager.AudioPlayOneShot(Audio.Info("reward"));
        model.GiveReward();
    }

    protected override void Frame()
    {
        // Asked each frame, so the button changes by itself if midnight passes while the popup is
        // open.
        bool isTaken = model.WasTakenRewardToday();
        giveButton.Icon = isTaken ? "check" : "take";
        giveButton.Term = isTaken ? "DailyReward/Tomorrow" : "Store/Take";
    }
}
