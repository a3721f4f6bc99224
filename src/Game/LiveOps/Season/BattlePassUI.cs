using Tavrel.Game.Interface;

namespace Tavrel.Game.LiveOps;

/// <summary>The window of daily play: today's tasks, and while a season runs, its rewards and its tasks. Its screen fills the pages.</summary>
public sealed class BattlePassUI : Component
{
    public enum Page { DailyTasks, Rewards, SeasonTasks }

    public const string Template = "BattlePass/BattlePassUI";
    private static readonly InstanceHolder<BattlePassUI> instance = new();
    private bool isStale;

    public SceneObject screen = null!;

    /// <summary>Builds the shown page anew.</summary>
    public Action repaint = null!;

    public Page Shown { get; private set; }
    public bool IsOpen => screen.IsActiveSelf;
    public static bool HasSeason => BattlePassController.GetBattlePassState() == BattlePassState.Active;

    /// <summary>On the rewards if some wait, else on today's tasks.</summary>
    public static void ShowUI()
    {
        if (BattlePassController.Instance is not { } season) return;
        season.FollowSeason();
        var window = instance.Value ?? Catalogue.Make(Template)!.Need<BattlePassUI>();
        window.screen.SetActive(true);
        window.Show(HasSeason && season.WaitingLevels > 0 ? Page.Rewards : Page.DailyTasks);
    }

    public void Show(Page page)
    {
        if (page != Page.DailyTasks && BattlePassController.GetBattlePassState() == BattlePassState.NotStartedYet)
            BattlePassStartPopup.Show("BattlePass/ComingSoonText", BattlePassController.StartDate);
        Shown = HasSeason ? page : Page.DailyTasks;
        isStale = false;
        repaint();
    }

    public void Hide() => screen.SetActive(false);

    protected override void Created()
    {
        instance.Keep(this);
        ItemWindows.CloseWithOthers(this, Hide);
        BattlePassController.Instance?.Changed += () => isStale = true;
        DailyTasksController.Instance?.Changed += () => isStale = true;
    }

    protected override void Frame()
    {
        if (isStale && IsOpen) Show(Shown);
    }
}

/// <summary>
/// Makes the button beside it open that window, and counts on it the levels that wait to be claimed. It is lit from a new level until
/// it is pressed, and shows a ticket to whoever holds one.
/// </summary>
public sealed class BP_RewardCounter : Component
{
    private int? counted;
    private BattlePassController? followed;

    protected override void Started()
    {
        Object.Need<Button>().Clicked = () =>
        {
            Object.Need<Button>().IsSelected = false;
            BattlePassUI.ShowUI();
        };
        followed = BattlePassController.Instance;
        followed?.Changed += RefreshCounter;
        RefreshCounter();
    }

    protected override void Destroyed() => followed?.Changed -= RefreshCounter;

    private void RefreshCounter()
    {
        var button = Object.Need<Button>();
        int waiting = followed != null && BattlePassUI.HasSeason ? followed.WaitingLevels : 0;
        button.Icon = BattlePassUI.HasSeason && BattlePassController.BP_Premium ? "voucher" : "calendar";
        button.Badge = waiting;
        button.IsSelected = waiting > 0 && (button.IsSelected || waiting > (counted ?? waiting));
        counted = waiting;
    }
}
