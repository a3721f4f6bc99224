using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>
/// Runs the search for the alchemist, and the timed requests of the alchemist and the medic. This file holds the record; its properties
/// read and write the fields of the current <see cref="character"/>.
/// </summary>
public sealed partial class AlchimistQuestController : Component
{
    public const string keySavingPP = "AlchimistSaveData";
    public const string alchemistFindQuest = "Alchemist_Find", alchemistSupplyQuest = "Alchemist_Supply", medicSupplyQuest = "Medic_Supply";
    public const int questDuration = 7200, oneDayInSeconds = 86400;

    private static readonly InstanceHolder<AlchimistQuestController> only = new();

    private readonly List<InventoryItemBase> alchemistQuestItems = [], medicQuestItems = [];
    private bool isSceneLoaded;

    /// <summary>The keys of the tables that requests are drawn from. Without one of her own, the medic takes the alchemist's.</summary>
    public string alchemist_loot = "";
    public string? medic_loot;

    /// <summary>The picture of the alchemist.</summary>
    public string? alchemistSprite;

    /// <summary>The picture of the medic.</summary>
    public string? medicSprite;

    /// <summary>The picture of the alchemist's quests.</summary>
    public string? alchemstFlask;

    /// <summary>The picture of the medic's quests.</summary>
    public string? medicLogo;

    /// <summary>The picture of the way into the lab.</summary>
    public string? alchemstEnter;

    public static AlchimistQuestController? Instance => only.Value;

    public Alchimist_SavedData saved { get; private set; } = new();
    public TypeCharacter character { get; set; }

    public string SupplyQuest => IsAlchemist ? alchemistSupplyQuest : medicSupplyQuest;
    public IReadOnlyList<InventoryItemBase> QuestItems => Request;
    public ref long QuestStartTime => ref IsAlchemist ? ref saved.alchemistQuestTimeStarted : ref saved.medicQuestTimeStarted;
    public ref SupplyQuestState SupplyQuestState => ref IsAlchemist ? ref saved.alchemistSupplyQuestState : ref saved.medicSupplyQuestState;
    public ref int Exchanges => ref IsAlchemist ? ref saved.alchemistExchangesNumber : ref saved.medicExchangesNumber;
    public List<uint> GotRewardID => IsAlchemist ? saved.alchemistGotRewardID : saved.medicGotRewardID;
    public string? Logo => IsAlchemist ? alchemstFlask : medicLogo;
    public string? NpcIcon => IsAlchemist ? alchemistSprite : medicSprite;
    public string AnaliticQuestName => IsAlchemist ? "Alchemist_SupplyQuest" : "Medic_SupplyQuest";

    public int TimeLeft => SecondsLeft(QuestStartTime);
    public long DayPassedFromLastVizit => saved.timeLastVizitAlchemist < 1 ? 0 : (TimeNow - saved.timeLastVizitAlchemist) / oneDayInSeconds;

    private static long TimeNow => GameManager.CurrentDate;
    private bool IsAlchemist => character == TypeCharacter.Alchemist;
    private List<InventoryItemBase> Request => IsAlchemist ? alchemistQuestItems : medicQuestItems;
    private ref uint[] QuestItemsID => ref IsAlchemist ? ref saved.alchemistQuestItemsID : ref saved.medicQuestItemsID;
    private ref uint[] QuestItemsSize => ref IsAlchemist ? ref saved.alchemistQuestItemsSize : ref saved.medicQuestItemsSize;
    private LootGeneratorSettings? Loot => Catalogue.Find<LootGeneratorSettings>(IsAlchemist ? alchemist_loot : medic_loot ?? alchemist_loot);

    public void LoadSavedData()
    {
        saved = StoredRecord.Read(keySavingPP, JsonHelper.ReadRecord<Alchimist_SavedData>) ?? new();
        VarsFromSave();
    }

    /// <summary>The record always holds the requests as they are, so an empty one is stored as empty.</summary>
    public void Save() => PlayerPrefsExtend.SetString(keySavingPP, JsonHelper.WriteRecord(saved));

    /// <summary>Forgets everything of the two, without writing the store.</summary>
    public void ClearData()
    {
        alchemistGreetingShown = medicGreetingShown = alchemistStoryShown = false;
        saved = new();
        VarsFromSave();
        foreach (string quest in (string[])[alchemistFindQuest, alchemistSupplyQuest, medicSupplyQuest]) DeleteTheQuest(quest);
    }

    public void SetCanRunAlchemist()
    {
        saved.canRunAlchemist = true;
        Save();
    }

    protected override void Created()
    {
        only.Value = this;
        LoadSavedData();
    }

    protected override void SwitchedOn()
    {
        QuestBus.Listen(this, CaveEntranceMessage);
        LocationLoader.NextSceneLoaded += LocationLoaderNextSceneLoaded;
    }

    /// <summary>A run can begin in any place, so the requests are renewed whichever it is.</summary>
    protected override void Started() => Every(1, () =>
    {
        if (QuestJournal.Instance == null || GameManager.unGameableSceneName.Contains(GameManager.GetActiveSceneName())) return;
        if (!isSceneLoaded) RenewQuestDataInJournal();
        isSceneLoaded = true;
        CheckSupplyQuestTimeLeft();
    });

    protected override void SwitchedOff()
    {
        QuestBus.Leave(this);
        LocationLoader.NextSceneLoaded -= LocationLoaderNextSceneLoaded;
    }

    private static int SecondsLeft(long started) => (int)Math.Clamp(started - TimeNow + questDuration, int.MinValue, int.MaxValue);

    private static void DeleteTheQuest(string quest) => QuestJournal.Instance?.DeleteQuest(quest);

    /// <summary>A fresh copy, not yet active, in place of any that the journal holds.</summary>
    private static Quest? AddedQuestHowProcedure(string quest)
    {
        DeleteTheQuest(quest);
        return QuestJournal.Instance?.AddQuest(QuestDatabase.FindAnywhere(quest));
    }

    private static void SetPictures(Quest quest, string? icon, string? illustration)
    {
        quest.Icon = icon;
        quest[QuestState.Active].Journal.OfType<IconContent>().FirstOrDefault()?.Picture = illustration;
    }

    private void VarsFromSave()
    {
        foreach (var who in (TypeCharacter[])[TypeCharacter.Alchemist, TypeCharacter.Medic]) GetQuestItemsFromSave(who);
    }

    /// <summary>An item that the table no longer holds is left out.</summary>
    private void GetQuestItemsFromSave(TypeCharacter who)
    {
        character = who;
        Request.ForEach(item => item.OrNone()?.Object.Destroy());
        Request.Clear();
        foreach (var (index, id) in QuestItemsID.Index())
        {
            if (Loot?.LootItems.Find(entry => entry.DatabaseItem.ID == id)?.DatabaseItem is not { } known)
            {
                Log.Warn($"The request of the {who} names the item {id}, which its table doesn't hold.");
                continue;
            }
            var item = known.Object.Copy(Object, made => made.SetActive(false)).Need<InventoryItemBase>();
            item.currentStackSize = QuestItemsSize.Length == QuestItemsID.Length ? QuestItemsSize[index] : 1;
            Request.Add(item);
        }
    }

    private void SetRequest(List<InventoryItemBase> items)
    {
        QuestItemsID = [.. items.Select(item => item.ID)];
        QuestItemsSize = [.. items.Select(item => item.currentStackSize)];
        GetQuestItemsFromSave(character);
    }
}
