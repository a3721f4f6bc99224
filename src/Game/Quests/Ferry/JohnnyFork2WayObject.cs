using GlobalMap;
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Johnny in his boat. Four loads earn six trips between Home and Smugglers' Bay, and each way counts as one.</summary>
public sealed class JohnnyFork2WayObject : InteractionObject, IQuestListener
{
    public const string FerryQuest = "Optional_JohnnyBoat2Way", GiverId = "Johnny", Travel = "JohnnyBoat2WayTravel",
        CloseSuppliesQuest = "CloseSuppliesQuest", ItemTag = "itemID", CountTag = "{count}", PlaceTag = "location";

    public const int MaxCountTravel = 6;

    private const string MESSAGE = "JohnnyFork2WayAskTravel", PARAMETR_YES = "YES", PARAMETR_NO = "NO",
        AskForTravelMessage = "AskForTravelMessage", ShowQuetsJournal = "ShowQuetsJournal",
        Terms = "Quest_Popup/MainQuests/Optional_JohnnyBoat2Way/";

    /// <summary>The loads. The first and the last name a place in which the goods lie.</summary>
    public static readonly string[] quests =
        ["JohnnyBoat2WayAdditional01", "JohnnyBoat2WayAdditional02", "JohnnyBoat2WayAdditional03", "JohnnyBoat2WayAdditional04"];

    private bool flagSaved;

    /// <summary>What his sheet may ask for in the first load.</summary>
    public ItemSet[] quest01ItemsList = [];

    /// <summary>What his sheet may ask for in the second and third load.</summary>
    public ItemSet[] quest02ItemsList = [];

    /// <summary>What his sheet may ask for in the last load.</summary>
    public ItemSet[] quest04ItemsList = [];
    public SceneName[] sceneNamesList = [];
    public TriggerRangeHandler? qRangeHandler;

    public JohnnyFork2WayObject()
    {
        interactionType = InteractionType.None;
        InteractionTypeIcon = InteractionTypeIcons.Dialoge_Talk;
        ObjectVerb = "Verb/TalkTo";
        IgnoreAuto = true;
    }

    /// <summary>The other shore.</summary>
    public static SceneName SceneNameTo => IsInBay ? SceneName.Home : SceneName.Second_Isle_Smugglers_bay;

    private static bool IsInBay => Scenes.Active.Name == nameof(SceneName.Second_Isle_Smugglers_bay);

    private static int TripsLeft
    {
        get => PlayerPrefsExtend.GetInt(Travel);
        set => PlayerPrefsExtend.SetInt(Travel, value);
    }

    /// <returns>What that load asks for, or null before it has been given out.</returns>
    public static ItemSet? DemandOf(Quest? load) =>
        int.TryParse(load?.GetTag(ItemTag), out int item) && Enum.IsDefined((ItemName)item) && int.TryParse(load.GetTag(CountTag), out int count)
            ? new((ItemName)item, count) : null;

    /// <summary>Whether one of the loads that are under way asks for that item.</summary>
    public static bool IsQuestItem(uint id)
    {
        foreach (string load in quests)
            if (QuestJournal.Instance?.FindQuest(load) is { State: QuestState.Active } running && DemandOf(running)?.item == (ItemName)id) return true;
        return false;
    }

    protected override void Used() => TalkToJohnny();

    public void TalkToJohnny()
    {
        var ferry = QuestJournal.Instance?.FindQuest(FerryQuest);
        bool isActive = ferry?.State == QuestState.Active;
        bool isAsking = isActive && IsOpen("ConditionYes") && IsOpen("ConditionNo");
        if (TripsLeft >= 1 || IsInBay) AskForTravel(firstAsk: false);
        else if (ferry == null || isAsking || !isActive && TripsLeft == 0) ChekQuestTask();
        else CheckAdditionalQuests();

        bool IsOpen(string node) => ferry!.GetNode(node)?.State == QuestNodeState.Active;
    }

    /// <summary>Begins the ferry quest, or puts its question again.</summary>
    public static void ChekQuestTask()
    {
        if (QuestDatabase.FindAnywhere(FerryQuest) is not { } quest) return;
        QuestJournal.Instance?.DeleteQuest(FerryQuest);
        QuestJournal.Instance?.StartQuest(quest);
    }

    /// <summary>Gives out all loads, each with a demand drawn for it.</summary>
    public void GiveAdditionalQuests()
    {
        foreach (string id in quests)
        {
            if (QuestUtilities.IsQuestActive(id) || QuestJournal.Instance?.RestartQuest(QuestDatabase.FindAnywhere(id)) is not { } load) continue;
            var (item, count) = Chance.Of(ListOf(id));
            load.SetTag(ItemTag, $"{(int)item}");
            load.SetTag(CountTag, $"{count}");
            if (id == quests[0] || id == quests[^1]) load.SetTag(PlaceTag, $"{Chance.Of(sceneNamesList)}");
            QuestUtilities.UpdateTagItemInventory(load, id);
        }
    }

    /// <summary>Takes what the hero has brought, load by load. The last of them earns the trips.</summary>
    public void CheckAdditionalQuests()
    {
        List<Quest> loads = [.. quests.Select(id => QuestJournal.Instance?.FindQuest(id)).OfType<Quest>()];
        QuestItems.TakeOutOfPocket(loads.Where(load => load.State == QuestState.Active).Select(DemandOf).OfType<ItemSet>());
        if (loads.Find(load => load.State == QuestState.Active && DemandOf(load) is { } demand && QuestItems.Has([demand])) is { } ready)
            GiveQuestItemsPopup.Open([DemandOf(ready)!], () => SendMessage(ready));
        else if (loads.Count(load => load.State == QuestState.Successful) == quests.Length)
        {
            EarnTrips();
            AskForTravel(firstAsk: true);
        }
        else Status.Instance?.AddQuestMessage(Terms + "buble");
    }

    /// <summary>All loads are signed for, or paid for in the journal.</summary>
    public static void EarnTrips()
    {
        if (TripsLeft == 0) TripsLeft = MaxCountTravel;
    }

    public void AskForTravel(bool firstAsk)
    {
        string term = Terms + (IsInBay, firstAsk) switch { (true, _) => "dop_03", (_, true) => "in_01_out", _ => "dop_02" };
        QuestUtilities.ShowAllert([Translations.Fill(Translations.Format(term), ("trips", TripsLeft))],
        [
            new("DefaultPattern/Yes", "check", MESSAGE, PARAMETR_YES),
            new("DefaultPattern/No", "cross", MESSAGE, PARAMETR_NO),
        ]);
    }

    public void Heard(QuestMessage message)
    {
        if (message.Name == ShowQuetsJournal) QuestJournal.Instance?.ToggleJournalUI();
        else if (message.Name == MESSAGE) StartTravel();
        else if (QuestWindows.Journal is not { IsVisible: true }) AskForTravel(firstAsk: true);
    }

    protected override void Created()
    {
        base.Created();
        Object.Tag = "Bench";
        qRangeHandler?.UseRange = MaximumInteractionDistance * 1.25f;
        QuestBus.Listen(this, MESSAGE, PARAMETR_YES);
        QuestBus.Listen(this, AskForTravelMessage);
        QuestBus.Listen(this, ShowQuetsJournal);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    private void SendMessage(Quest load)
    {
        QuestBus.Send(this, $"{load.Id}:{CloseSuppliesQuest}");
        CheckAdditionalQuests();
    }

    /// <summary>Once: two answers to one offer are one trip.</summary>
    private void StartTravel()
    {
        if (flagSaved) return;
        flagSaved = true;
        TripsLeft--;
        GameManager.Instance?.SaveTravelTransport(Transport.JohnysBoat, "");
        LocationExit.LeaveBy(Object, GameManager.Scenes[SceneNameTo], IsInBay ? LocationNameKey.Home : LocationNameKey.SmugglersCove);
    }

    private ItemSet[] ListOf(string load)
    {
        if (load == quests[0]) return quest01ItemsList;
        return load == quests[^1] ? quest04ItemsList : quest02ItemsList;
    }
}
