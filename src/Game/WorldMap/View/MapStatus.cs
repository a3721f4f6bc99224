using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace GlobalMap;

/// <summary>The HUD of the map: the ways into other windows, and the card of a place. A button that is absent is passed over.</summary>
public sealed class MapStatus : Component
{
    private static readonly InstanceHolder<MapStatus> only = new();

    private Routine? switching;

    public Button? bagButton, craftButton, skillsButton, questButton, shopButton, coinsButton, settingsButton;

    /// <summary>Shown only while the free wheel is ready.</summary>
    public Button? chanceBoxButton;

    public SceneObject? trackQuestHUD_button, trackQuestHUD_panel;
    public TravelWindow LocationWindow = null!;
    public Popup_replenish_energy? energyPopup;
    public Popup_replenish_fuel? fuelPopup;

    public static MapStatus? Instance => only.Value;

    /// <summary>The hero has said that he means to go in, as he set out or on the way, so nobody asks him again.</summary>
    public bool GoesInOnArrival { get; set; }

    /// <summary>A window or somebody's words. Whoever arrives meanwhile isn't taken away from it.</summary>
    private static bool IsSomethingRead => InterfaceSystem.Current.Focus.TopWindow != null || QuestWindows.IsAnyVisible;

    /// <summary>A window lies open. The card of a place leaves room for others: it opens by itself, and stays until the hero sets out.</summary>
    public static bool IsCovered => InterfaceSystem.Current.Focus.TopWindow is { } window && window != Instance.OrNone()?.LocationWindow.Object;

    /// <summary>The card of a place is open, or still fading.</summary>
    public bool MapUiActive => LocationWindow.Object.IsActiveSelf;

    /// <summary>Does nothing while a card is open.</summary>
    public void ShowMapLocationInfo(BaseLocation location)
    {
        if (location != null && !MapUiActive) LocationWindow.ShowWindow(location);
    }

    /// <summary>The hero has arrived there. The card waits until no other window is open: it would take its keys.</summary>
    public void ShowWhenFree(BaseLocation location)
    {
        switching?.Stop();
        if (IsSomethingRead) switching = StartRoutine(WaitAndShow(location));
        else ShowOrGoIn(location);
    }

    private void ShowOrGoIn(BaseLocation location)
    {
        bool goesIn = GoesInOnArrival;
        GoesInOnArrival = false;
        ShowMapLocationInfo(location);
        if (goesIn && LocationWindow.EnterButton is { IsActive: true, IsUsable: true }) LocationWindow.OnEnter();
    }

    /// <summary>Closes the card of another place first.</summary>
    public void SwitchInfoTo(BaseLocation location)
    {
        if (LocationWindow.selectedLocationData == location) return;
        switching?.Stop();
        switching = StartRoutine(Switch(location));
    }

    public void CloseInfoOf(BaseLocation location)
    {
        if (LocationWindow.selectedLocationData == location) LocationWindow.OnClose();
    }

    public void ShowFreeEnergyPopup() => After(1, () => Catalogue.Make(FreeEnergyPopup.Template, Object)?.Name = "FreeEnergyPopup");

    public void OnBagWnd() => InventoryWindow.Instance?.Show();
    public void OnCraftWnd() => InventoryManager.instance?.craftingStandard?.window.Show();
    public void OnSkills() => PerksInit.Instance?.OpenPerksWindow();
    public void OnGoldStore() => GameManager.Instance?.OpenStore("Gold button", "coins");
    public void OnStore() => Store.Instance?.OpenStore("Basket button");
    public void OnChanceBox() => Store.Instance?.OnOpenSecretBoxExpress();
    public void ShowTrackQuestHUDPanel() => ShowTrackedQuests(true);
    public void HideTrackQuestHUDPanel() => ShowTrackedQuests(false);

    public void OnQuest()
    {
        QuestJournal.Instance?.ToggleJournalUI();
        questButton?.Object.Get<ActiveQuestsCounter>()?.GlowStop();
    }

    protected override void Created() => only.Value = this;

    protected override void Started()
    {
        LocationWindow.Initialize();
        HideTrackQuestHUDPanel(); // it would lie over places, which show by themselves where a task is
        bagButton?.Clicked += OnBagWnd;
        craftButton?.Clicked += OnCraftWnd;
        skillsButton?.Clicked += OnSkills;
        questButton?.Clicked += OnQuest;
        shopButton?.Clicked += OnStore;
        coinsButton?.Clicked += OnGoldStore;
        settingsButton?.Clicked += ExitGame.OpenMenu;
        chanceBoxButton?.Clicked += OnChanceBox;
        HeroStats.Instance?.RestartTinctureTimers();
        StartRoutine(RefreshBadges());
    }

    private void ShowTrackedQuests(bool isShown)
    {
        trackQuestHUD_button?.SetActive(!isShown);
        trackQuestHUD_panel?.SetActive(isShown);
    }

    private IEnumerator<Wait> RefreshBadges()
    {
        while (true)
        {
            chanceBoxButton?.Object.SetActive(StoreSecretBox.GetTimeToReadyReward() < 0);
            skillsButton?.Badge = GameManager.Instance?.skill_points ?? 0;
            yield return Wait.RealSeconds(1);
        }
    }

    private IEnumerator<Wait> WaitAndShow(BaseLocation location)
    {
        yield return Wait.Until(static () => !IsSomethingRead);
        if (OpenMap.Instance?.GetCurrentLocation() == location) ShowOrGoIn(location);
    }

    private IEnumerator<Wait> Switch(BaseLocation location)
    {
        LocationWindow.OnClose();
        while (MapUiActive) yield return Wait.Frame;
        if (location.IsActive) ShowMapLocationInfo(location);
    }
}
