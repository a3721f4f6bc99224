namespace Tavrel.Content.Quests;

/// <summary>How a quest starts. One that says nothing of it is started by a script or by another quest.</summary>
internal abstract partial class QuestStory
{
    /// <summary>The version of the first days that a new game plays.</summary>
    public const int TutorialVersion = 5;

    /// <summary>A level that no hero reaches: for a quest that stands in a list, but is only ever started by a script.</summary>
    public const int NeverByLevel = 1000;

    private readonly List<Action<QuestSchedule>> listings = [];

    /// <summary>The quest's place among those that start in the same way: the lower, the sooner.</summary>
    public int Order { get; private set; }

    /// <summary>The hero's level from which it starts.</summary>
    public int Level { get; private set; } = 1;

    /// <summary>The id of the quest that must be successful before it.</summary>
    public string? After { get; private set; }

    /// <summary>The id of its chapter in the diary, if it has one.</summary>
    public string Chapter { get; private set; } = "";

    public QuestStart Start { get; private set; }

    /// <summary>The one of <see cref="Openings"/> from which it follows, or null for both.</summary>
    public string? Opening { get; private set; }

    /// <summary>The person or thing that offers it.</summary>
    public QuestThing? Giver { get; private set; }

    /// <summary>Where a main quest begins, unless the one before it launches it.</summary>
    public SceneName? BeginsIn { get; private set; }

    /// <summary>Who tells the hero of it there.</summary>
    public TypeCharacter? HandedOutBy { get; private set; }

    /// <summary>Whether the giver offers the quest at the moment.</summary>
    public bool IsOnOffer
    {
        get
        {
            if (Giver == null || !QuestBook.HasGivers) return false;
            bool isFree = Running is null or { State: QuestState.Failed or QuestState.Abandoned };
            bool hasCome = After == null || QuestJournal.Instance?.FindQuest(After)?.State == QuestState.Successful;
            return isFree && hasCome && GameManager.Instance?.LVL >= Level;
        }
    }

    public void Enlist(QuestSchedule schedule) => listings.ForEach(add => add(schedule));

    /// <summary>One of the first days: these start at home, one after the other.</summary>
    protected void StartsInFirstDays(int order, bool trainingOnly = false, int version = TutorialVersion, string? opening = null)
    {
        Opening = opening;
        Starts(QuestStart.FirstDays, "Main", order, schedule =>
        {
            if (opening != Openings.Hospital) Array.ForEach([schedule.Starting, schedule.StartingNew], List);
            if (opening != Openings.Plane) List(schedule.StartingNewHome);

            void List(List<QuestOption> days) => days.Add(new(Definition, trainingOnly, version));
        });
    }

    /// <summary>A main quest: it starts at home when none before it is active. Until it is over, no event comes up in its places.</summary>
    /// <param name="rules">For the rarer rules: <c>option => option with { flagNotSpawnBoss = true }</c>.</param>
    protected void StartsInStory(
        int order, int level = 1, string? after = null, string chapter = "", Func<QuestStartOption, QuestStartOption>? rules = null)
    {
        Chapter = chapter;
        if (level < NeverByLevel) BeginsIn ??= SceneName.Home;
        var option = new QuestStartOption(Definition, level) { startAfterQuest = after, chapterDiaryID = chapter };
        Starts(QuestStart.Story, "Main", order, schedule =>
            schedule.Main.Add((rules?.Invoke(option) ?? option) with { scenesStoppingEventsList = PlaysIn }), level, after);
    }

    /// <summary>One of those about crafting, which start at home between main quests.</summary>
    protected void StartsInCraftList(int order, int level = 1) =>
        Starts(QuestStart.CraftList, "Side", order, schedule => schedule.Crafts.Add(Definition), level);

    /// <summary>
    /// The next main quest begins where this one ends, since nothing in it needs a visit to Home. A hero who hasn't its level yet finds it there later.
    /// </summary>
    protected void GoesOnWith(string next) => OnSuccess(new CallQuestAction(_ =>
    {
        if (QuestBook.Find(next) is { Running: null } story && GameManager.Instance?.LVL >= story.Level) new LaunchQuestQuestAction(next).Execute();
    }));

    /// <summary>
    /// The quest comes up by chance while the hero is on the map, on Great Lull only once the bridge stands. A place that is always there, and
    /// doesn't renew itself with each journey, begins anew after it.
    /// </summary>
    protected void StartsAsEvent(ScenesNameEvent record)
    {
        Starts(QuestStart.Event, "Event", 0, schedule => schedule.Events.Add(record with { questID = id }), Math.Max(1, record.heroLVL),
            record.startAfterQuestID.Length > 0 ? record.startAfterQuestID : null);
        if (Atlas.Pin(record.nameScene)?.Kind != "fixed" || Atlas.Of(record.nameScene).Renewal == TypeScene.afterMoving) return;
        string[] left = [.. Atlas.Below(record.nameScene).Select(place => place.Scene).Append(record.nameScene).Select(scene => scene.ToString())];
        Definition[QuestState.Active].Actions.Add(new AddScenesToClearSaveListQuestAction(left));
    }

    /// <summary>The quest comes up by chance in a fresh place, and is dropped when the hero moves on.</summary>
    /// <param name="list">Null for the places that renew after a journey.</param>
    /// <param name="needsScript">Only where a script of the place allows it.</param>
    /// <param name="level">The one that the place asks for.</param>
    protected void StartsInFreshPlace(Func<QuestSchedule, List<Quest>>? list = null, bool needsScript = false, int level = 1)
    {
        Starts(QuestStart.FreshPlace, "LocationQuest", 0, schedule =>
        {
            (list?.Invoke(schedule) ?? schedule.Location).Add(Definition);
            if (needsScript) schedule.LocationWithCondition.Add(Definition);
        }, level);
        Definition[QuestState.Active].Actions.Add(new CallQuestAction(_ => QuestFoes.Dismiss(id)));
    }

    /// <summary>The hero starts it by using that thing or talking to that person. After a failure it is offered again.</summary>
    protected void StartsWith(QuestThing giver, int level = 1, string? after = null, string label = "Side")
    {
        Giver = giver;
        giver.AppearsIn(Definition.Nodes[0]);
        Starts(QuestStart.Giver, label, 0, null, level, after);
        Definition.IsAbandonable = true;
    }

    /// <summary>The quest hangs on the notice board until the hero takes it. Until it is over, no event comes up in its places.</summary>
    protected void StartsOnBoard(Announcement notice) => Starts(QuestStart.Board, "Callboard", 0,
        schedule => schedule.Announcements.Add(notice with { scenesStoppingEventsList = PlaysIn }), notice.heroLVL,
        notice.startAfterQuestSuccessful ?? CallboardController.OpeningQuest);

    /// <summary>A script or another quest starts it.</summary>
    /// <param name="label">Main, Side, Event or Adventurer: where the HUD shows it.</param>
    /// <param name="level">With <paramref name="after"/>: what the hero has behind him by then, for the check and the scripted player.</param>
    protected void StartsByScript(string label = "Side", int level = 1, string? after = null) =>
        Starts(QuestStart.Script, label, 0, null, level, after);

    /// <summary>What else runs by itself in a game that has this quest.</summary>
    protected void Lists(Action<QuestSchedule> listing) => listings.Add(listing);

    /// <summary>Between two main quests, the hero is sent there.</summary>
    protected void Begins(SceneName scene, TypeCharacter with) => (BeginsIn, HandedOutBy) = (scene, with);

    private void Starts(QuestStart start, string label, int order, Action<QuestSchedule>? listing, int level = 1, string? after = null)
    {
        if (listing != null) listings.Add(listing);
        Order = Math.Max(Order, order);

        // A quest that can start in several ways counts as what it names first.
        if (Definition.Labels.Count > 0) return;
        Definition.Labels.Add(label);
        Start = start;
        Level = level;
        After = after;
    }
}

internal enum QuestStart { Script, FirstDays, Story, CraftList, Event, FreshPlace, Giver, Board }
