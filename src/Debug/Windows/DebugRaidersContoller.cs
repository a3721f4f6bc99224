/*
 * Lets a developer set off the steps of the raid and theft events by hand. Entries picks a table
 * by tab: Steps binds its buttons to the RaiderEventManager, Thefts several of its own to the
 * EventsReturnStolenController. Steps that fit only some scenes are wrapped by Only, which asks
 * IsAtHome or IsOnMap at the press and logs an error instead of running a step that doesn't fit.
 */
namespace Tavrel.Debug;

/// <summary>A button for each step of the raiders' event, and a tab for the marauders and the older tasks.</summary>
public sealed class DebugRaidersContoller : DebugListWindow
{
    private const string Bargain = "Raider Quests", Thieves = "Events Steal Items";

    public override string Title => "Raiders";

    protected override string Prefix => "scene__";
    protected override IEnumerable<string> Tabs => [Bargain, Thieves];

    protected override IEnumerable<DebugEntry> Entries()
    {
        // Without a raid manager both tabs stay empty, the thefts included.
        if (RaiderEventManager.Instance is not { } raid) return [];
        if (Tab == Bargain) return Steps(raid);
        return Thefts(EventsReturnStolenController.Instance!);
    }

    /// <summary>
    /// The buttons keep the manager they were built with. The range yields five of them, Share +1
    /// to Share +5, and each passes on its own number, as karma is a separate variable for each
    /// element.
    /// </summary>
    private DebugEntry[] Steps(RaiderEventManager raid) =>
    [
        new("Start Raids Event", raid.StartRaiderEvent), new("Finish Raids Event", raid.FinishCurrentRaiderEvent),
        new("Denial Raids Offer", raid.Raiders_DenialOffer), new("Accept Raids Offer", raid.Raiders_AcceptOffer),
        new("Create Raid Camp On Global Map", raid.RaidCamp_CreateOnGlobalMap), new("Destroy Raid Camp", () => raid.RaidCamp_DestroyOnGlobalMap()),
        new("Speak With Raider", raid.Raiders_SpeakWith), new("Give Quests", raid.Raiders_GiveQuests),
        new("Give Coordinats", raid.Raiders_GiveCoordinats), new("Buy Coordinates", raid.Raiders_BuyCoordinates),
        new("Don't Share +0", raid.Raiders_DoNotShareWith),
        .. Enumerable.Range(1, 5).Select(karma => new DebugEntry($"Share +{karma}", () => raid.Raiders_ShareWith(karma))),
        new("Attack by Raiders", Only(() => !IsOnMap(), "in a place", raid.Raiders_AttackAtHome)), new("Steal By Raiders", raid.Raiders_StealBy),
        new("Create On GM", raid.RobberyLocation_CreateOnGlobalMap), new("Enter On", raid.RobberyLocation_EnterOn),
        new("Destroy", raid.RobberyLocation_DestroyOnGlobalMap), new("Show Survivor Warn", raid.Survivor_StartRevenge),
        new("Pay To Survivor", () => raid.Survivor_PayTo()), new("Steal By Survivors", raid.Survivor_StealItems),
        new("DoActionsOnEnterAtHome", Only(IsAtHome, "at home", () => raid.DoActionsOnEnterAtHome())),
        new("DoActionsOnEnterOnGlobalMap", Only(IsOnMap, "on the map", () => raid.DoActionsOnEnterOnGlobalMap())),
    ];

    /// <summary>
    /// Only sits inside Destructive, so the scene is checked when the step itself runs. StealItems
    /// answers false when there is too little loot at home, and Report tells either outcome.
    /// </summary>
    private DebugEntry[] Thefts(EventsReturnStolenController marauders) =>
    [
        Destructive("Steal", Only(() => IsAtHome() || IsOnMap(), "at home or on the map",
            () => Report(marauders.StealItems() ? "Save stolen loot for special event" : "Not enough loot at the home location"))),
        new("Print stolen item", PrintStolenItems),
        Destructive("Reset Stolen Start Quest", marauders.ResetFirstPhase), Destructive("Reset Stolen Events", marauders.ResetSecondPhase),
        Destructive("Clear raider tasks", ClearQuestsRaidersBtn.Clear), new("Open radio", OpenRadio),
    ];

    private void OpenRadio()
    {
        DebugUIController.CloseWnd(Object);
        OfferController.Open(RadioUI.Template);
    }

    /// <summary>
    /// Told by what exists, not by a scene's name. Where there is neither a BuildingAssistant nor a
    /// MapControls, "Attack by Raiders" runs, while "Steal" only logs the error.
    /// </summary>
    private static bool IsAtHome() => BuildingAssistant.Instance != null;

    private static bool IsOnMap() => World.Find<MapControls>() != null;

    /// <summary>A step that needs a certain kind of scene.</summary>
    private Action Only(Func<bool> fits, string where, Action step) => () =>
    {
        if (fits()) step();
        else DebugLogError($"This works only {where}.");
    };

    private static void PrintStolenItems()
    {
        Log.Info("Print stolen Loot: ");
        foreach (var item in LootCollection.Load(EventsReturnStolenController.LootKey).stolenItems)
        {
            Log.Info(new string('-', 30));
            Log.Info($"{item}");
            // The list of modifications may be null; then just the item's own line is printed.
            foreach (var modification in item.weaponModsList ?? []) Log.Info($"++++{modification}");
        }
    }
}
