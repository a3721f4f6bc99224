using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>The hero's quests. It is written together with his bag and the place, so that the disk never holds half of a step.</summary>
public sealed class QuestJournal : QuestListContainer, ICollectionSaver, IQuestListener
{
    public const string Key = "QuestJournal", AbandonTag = "TimeExitsAbandonQuest";

    private static readonly InstanceHolder<QuestJournal> only = new();

    private List<Quest> toBeginAgain = [];
    private Routine? saving;

    public static QuestJournal? Instance => only.Value;

    /// <summary>Whether the journal is being torn down: its quests change no more.</summary>
    public bool BeforeOnDestroy { get; private set; }

    /// <summary>The first task of the story that has begun. Asked all the time, so it makes no garbage.</summary>
    public Quest? StoryTask
    {
        get
        {
            for (int i = 0; i < Quests.Count; i++) if (Quests[i].State == QuestState.Active && QuestUtilities.IsOfStory(Quests[i])) return Quests[i];
            return null;
        }
    }

    public IEnumerable<Quest> ActiveQuests => Quests.Where(quest => quest.State == QuestState.Active);

    /// <summary>Adds the quest, even if it was deleted before.</summary>
    public override Quest? AddQuest(Quest? definition)
    {
        if (definition == null) return null;
        DeletedQuestIds.Remove(definition.Id);
        var copy = base.AddQuest(definition);
        if (Scenes.Active.Name is not (nameof(SceneName.Init) or nameof(SceneName.MainMenu)))
            copy?.SetDate(AbandonTag, TrustedClock.UtcNow.AddDays(1));
        return copy;
    }

    /// <summary>Adds a copy and sets it active, whatever the journal holds.</summary>
    public Quest? StartQuest(Quest? definition)
    {
        var copy = AddQuest(definition);
        copy?.SetState(QuestState.Active);
        return copy;
    }

    /// <summary>Begins it again from its first node. Counters and tags stay.</summary>
    public Quest? RestartQuest(Quest? definition)
    {
        var known = FindQuest(definition?.Id);
        known?.ResetNodes();
        if ((known ?? AddQuest(definition)) is not { } copy) return null;
        copy.SetState(QuestState.Active);
        GameAnaliticsManager.Instance?.RestartQuest(copy.Id);
        return copy;
    }

    public void ShowJournalUI() => QuestWindows.Journal?.Show();

    public void HideJournalUI() => QuestWindows.Journal?.Hide();

    public void ToggleJournalUI()
    {
        if (QuestWindows.Journal is { IsVisible: true }) HideJournalUI();
        else ShowJournalUI();
    }

    public void Save(bool anyway)
    {
        if (anyway || HasChanged) PlayerPrefsExtend.SetString(Key, ToRecord());
    }

    /// <summary>Reads the stored quests. One that can't be read begins again, and the record is kept aside as it was found.</summary>
    public void Load()
    {
        var unreadable = Restore(PlayerPrefsExtend.GetString(Key));
        toBeginAgain = [.. unreadable.Select(entry => entry.Definition).OfType<Quest>()];
        if (toBeginAgain.Count > 0) StoredRecord.KeepDamaged(Key, $"Of its quests, {toBeginAgain.Count} begin again.");
    }

    void IQuestListener.Heard(QuestMessage message)
    {
        if (message.Sender is Quest quest && quest.List == this && IsActive) saving ??= StartRoutine(SaveSoon());
    }

    /// <summary>The story stands before all errands.</summary>
    protected override int PlaceFor(Quest quest) => QuestUtilities.IsOfStory(quest) ? Quests.Count(QuestUtilities.IsOfStory) : Quests.Count;

    protected override void Created()
    {
        if (!only.Claim(this)) return;
        Load();
        GameManager.CollectionSavers.Add(this);
        LocationManager.ActiveQuests = () => ActiveQuests.Select(quest => quest.Id);
        QuestBus.Listen(this, QuestMessages.StateChanged);
    }

    /// <summary>The bag is loaded by now, so conditions count what the hero really has.</summary>
    protected override void Started()
    {
        Resume();
        foreach (var definition in toBeginAgain) QuestHelper.AddQuest(this, definition);
    }

    protected override void SwitchedOff() => saving = null;

    protected override void Destroyed()
    {
        BeforeOnDestroy = true;
        GameManager.CollectionSavers.Remove(this);
        QuestBus.Leave(this);
        base.Destroyed();
    }

    /// <summary>A finished step reaches the disk once all that it causes has happened. Journeys and deaths save by themselves.</summary>
    private IEnumerator<Wait> SaveSoon()
    {
        yield return Wait.EndOfFrame;
        saving = null;
        if (LocationLoader.Instance is not { IsWorked: true } && PlayerMainCharacterController.Instance is { IsDead: false })
            PlayerPrefsExtend.Save();
    }
}
