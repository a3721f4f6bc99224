using Tavrel.Inventory;

namespace Tavrel.Game.Interface.Hud;

/// <summary>
/// The boosts that are at work, a row for each. Folded, a row keeps its sign and its time; unfolded, it says what it does.
/// It is only there while one runs, and keeps nothing: all is read from the game state.
/// </summary>
public sealed class BoosterMenu : Component, IBoosterMenu
{
    private static readonly Only<BoosterMenu> only = new();

    /// <summary>What is seen of it: the rows and the button.</summary>
    public SceneObject menu = null!;
    public Button button = null!;

    /// <summary>By <see cref="BoosterKind"/>.</summary>
    public TinctureItem[] tinctures = [];
    public XpItem xpBooster = null!;

    public static BoosterMenu? Instance => only.Value;

    public bool open { get; private set; }

    private IEnumerable<BoosterRow> allBoosters => [xpBooster, .. tinctures];

    public void SwitchMenu()
    {
        open = !open;
        button.Icon = open ? "left" : "right";
        foreach (var row in allBoosters) row.IsOpen = open;
    }

    public void ShowMenu() => menu.SetActive(allBoosters.Any(row => row.Object.IsActiveSelf));

    public void CheckBoosters()
    {
        ShowMenu();
        CheckXpBooster();
        if (InventoryWindow.Instance is not { } bag) return;
        foreach (var booster in bag.Boosters) Up(booster);
        bag.RestartTinctureTimers();
    }

    public void CheckXpBooster()
    {
        if (GameManager.Instance is not { } game) return;
        if (PlayerPrefsExtend.GetInt("ExperienceTimeUpdate") == 0)
        {
            // The booster used to be counted from the beginning of a life.
            if (game.ExperienceTime > game.dateLiveInGame) game.ExperienceTime = TrustedClock.Now + (game.ExperienceTime - game.dateLiveInGame);
            PlayerPrefsExtend.SetInt("ExperienceTimeUpdate", 1);
        }
        if (game.ExperienceTime <= TrustedClock.Now) return;
        xpBooster.ShowBooster();
        ShowMenu();
    }

    public void Up(Booster booster)
    {
        int remaining = booster.date - GameManager.CurrentDate;
        if (remaining < 1) return;
        tinctures[(int)booster.kind].Show(booster, remaining);
        ShowMenu();
    }

    public void TinctureTimer(Booster booster, float totalSeconds) => tinctures[(int)booster.kind].TinctureTimer(totalSeconds);

    public void Hide(Booster booster)
    {
        tinctures[(int)booster.kind].Object.SetActive(false);
        ShowMenu();
    }

    protected override void Created()
    {
        only.Value = this;
        button.Clicked += SwitchMenu;
    }
}
