namespace Tavrel.Content.Tutorial;

/// <summary>
/// Keeps the arrow on the task that the player has chosen, or else on the story, here or out on the road. Only an event or a notice for which
/// the hero has come has it unasked, and an errand in which he has just done a step. Steps of a guided story have hints too.
/// </summary>
internal sealed class Guide : Component, IQuestListener
{
    /// <summary>Stands for the part of the story that comes next, and is no task yet.</summary>
    public const string NextChapter = "NextChapter";

    /// <summary>Metres from the goal at which the arrow has done its work.</summary>
    private const float Near = 2.4f;

    private const float SecondsBetweenLooks = 0.25f, SecondsToRead = 6, SecondsToDoAStep = 0.5f;

    /// <summary>What has just been handed over or used up is missing for a moment, until the next step has begun.</summary>
    private const int LooksUntilLost = 8;

    private static readonly PerRun<string?> led = new(() => null), aim = new(() => null);

    private readonly GuideArrow arrow = new();
    private readonly BookAtTask book = new();
    private readonly Dictionary<(Quest, string), double> begun = [];
    private GuidedStory[] stories = [];
    private MapRings? mapRings;

    /// <summary>The event or notice for which the hero has come to a place; empty if he has come for the story.</summary>
    private (Scene? Place, string? Task) visit;

    /// <summary>The tasks in which the hero has done a step, or for which he has asked, since he has come to the place. The last one comes first.</summary>
    private (Scene? Place, List<Quest> Tasks) inHand = (null, []);

    private TutorialHint? hint;
    private Lesson? lesson, homely;

    /// <summary>No quest is active, and nothing needs looking at until one changes.</summary>
    private bool isIdle;

    /// <summary>The step puts something into the bag, and that is full.</summary>
    private bool needsRoom, hasPost, isLedOut;
    private Advice[] unloading = [];

    /// <summary>For how long he has seen, since he came here, that he should unload his bag.</summary>
    private float warnedFor;

    /// <summary>Whether the hero has been told that he lacks something for the step, and for how many looks he has lacked it.</summary>
    private bool wasLost;
    private int looksWithout;

    /// <summary>The task to which the arrow leads at this moment, or <see cref="NextChapter"/>.</summary>
    public static string? Led => led.Value;

    /// <summary>The name of what the arrow leads to at this moment, if that belongs to no task: a bench, a plant, what a fallen hero had on him.</summary>
    public static string? Thing => aim.Value;

    /// <summary>The task that has the arrow's sign: the one that it leads to, or would lead to if there were any way to go.</summary>
    public static string? Followed => TrackQuestHUDController.Followed ??= QuestJournal.Instance == null ? null : Wish;

    /// <summary>A lesson now needs the book of blueprints or the building plan, and the player's eyes on it.</summary>
    public static bool TeachesHandiwork => QuestBook.Stories.OfType<GuidedStory>().Any(static story => story is { LeadsAcrossTheMap: true, IsRunning: true }
        && story.ActiveStep is { Objective: Objective.Craft or Objective.Build });

    /// <summary>What the player has chosen, or else the story.</summary>
    private static string? Wish
    {
        get
        {
            var journal = QuestJournal.Instance!;
            if (PlayersChoice.Task is { } task && journal.FindQuest(task) is { State: QuestState.Active }) return task;
            return journal.StoryTask?.Id;
        }
    }

    /// <summary>The task that asks something of the hero at this very moment, in this place.</summary>
    private static string? UrgentTask
    {
        get
        {
            var quests = QuestJournal.Instance!.Quests;
            for (int i = 0; i < quests.Count; i++)
            {
                if (quests[i].State != QuestState.Active) continue;
                foreach (var node in quests[i].Nodes)
                    if (node is { State: QuestNodeState.Active, Objective: Objective { IsUrgent: true } } && (node.Place ?? Scenes.Active.Name) == Scenes.Active.Name)
                        return quests[i].Id;
            }
            return null;
        }
    }

    /// <summary>
    /// The player wants to be led to this task first, for as long as it can be done: out of this place too, but in the next one only after
    /// what can be done there. If it is done in a window, rings lead there for a while.
    /// </summary>
    public static void Choose(string task)
    {
        PlayersChoice.Choose(task);
        TutorialHint.TeachAgain();
        TrackQuestHUDController.Followed = task;
    }

    /// <summary>The arrow leads first to what gives the item in this place, until the hero has as many, or to the bench that makes it.</summary>
    public static void LeadTo(ItemName item, uint amount) => PlayersChoice.Choose(item, amount);

    /// <summary>Whether there is anything to lead the player to.</summary>
    public static bool CanFollow(Quest quest) => quest.State == QuestState.Active && quest.Nodes.Exists(static node =>
        node is { State: QuestNodeState.Active, Kind: QuestNodeKind.Step, Objective: Objective { IsLeftAtHome: true } or Objective { HasToWait: false } });

    public void Heard(QuestMessage message)
    {
        isIdle = false;
        if (message is not { Sender: Quest quest, Values: [string node, string state] }) return;
        if (state == nameof(QuestNodeState.Active)) begun[(quest, node)] = GameTime.Now;
        if (state != nameof(QuestNodeState.True)) return;
        if (begun.Remove((quest, node), out double since) && GameTime.Now - since < SecondsToDoAStep) return; // he had done it before
        bool beginsByItself = QuestAlertUI.Instance is not { Attention.IsAsked: true } || Array.Exists(stories, story => story.Id == quest.Id);
        var step = quest.GetNode(node)?.Objective;
        bool isHisDoing = step != null || !beginsByItself;
        if (!isHisDoing) return;
        if (quest.Id == PlayersChoice.Task) PlayersChoice.GoOn();
        if (step is Objective.Reach { Spot: null }) return; // whoever arrives may have come for another one
        if (inHand.Place != Scenes.Active) inHand = (Scenes.Active, []);
        inHand.Tasks.Remove(quest);
        inHand.Tasks.Insert(0, quest);
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, QuestMessages.StateChanged);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Started()
    {
        led.Value = null;
        stories = [.. QuestBook.Stories.OfType<GuidedStory>().OrderBy(static story => !story.LeadsAcrossTheMap)];
        Every(SecondsBetweenLooks, Look);
    }

    private void Look()
    {
        if (isIdle && PlayersChoice.Place == null && aim.Value == null || QuestJournal.Instance == null || LocationLoader.Instance is not { IsShown: false }) return;
        var story = Array.Find(stories, static one => one.IsRunning);
        var step = story?.ActiveStep;
        isIdle = story == null && !HasWork(QuestJournal.Instance) && !(PlayerMainCharacterController.IsInPlace && Targets.Remains != null);
        lesson = story?.ActiveLesson;
        homely = step?.Place == Scenes.Active.Name ? null : LessonAtHome();
        book.Turn(first: TrackQuestHUDController.Followed);

        // Whoever has lost what he took from a box is led back to it first.
        var box = step == null ? null : story!.Things.OfType<QuestBox>().FirstOrDefault(static box => box.HasWhatHeLacks);
        TellOfLoss(step?.Objective is Objective.Search ? null : box);
        if (box == null) Lead(story, step?.Objective as Objective, step == null ? null : Course.PlaceOf(step), lesson?.MapMessage);
        else Lead(story, new Objective.Search(box), box.Spot.Scene is { } scene ? GameManager.Scenes[scene] : step!.Place);
        ShowHints();
    }

    private static bool HasWork(QuestJournal journal)
    {
        for (int i = 0; i < journal.Quests.Count; i++) if (journal.Quests[i].State == QuestState.Active) return true;
        return MiniQuestsController.Instance is { SendsHome: true } || StoryAhead.Place != null;
    }

    /// <summary>While the story leads away from home, what he can make there still has its rings.</summary>
    private Lesson? LessonAtHome()
    {
        if (Scenes.Active.Name != nameof(SceneName.Home)) return null;
        return stories.Where(static story => story is { IsRunning: true, LeadsAcrossTheMap: false }).Select(static story => story.ActiveLesson)
            .FirstOrDefault(static its => its is { Hints.Count: > 0 });
    }

    /// <param name="source">The box that has again what he lacks.</param>
    private void TellOfLoss(QuestBox? source)
    {
        looksWithout = source != null ? looksWithout + 1 : 0;
        bool isLost = looksWithout > LooksUntilLost;
        if (isLost && !wasLost)
        {
            bool hasFallen = Atlas.Places.Any(static place => LocationManager.HoldsRemains(place.Scene));
            Status.Instance?.AddQuestMessage(hasFallen ? "Tutorial/Fallen" : Translations.Fill(Translations.Format("Tutorial/Lost"),
                ("things", BoxUI.Listed(source!.Lacking.Select(static set => ItemManager.database[set.item].nameLocalize), most: 2)), ("box", source.Title)));
        }
        wasLost = isLost;
    }

    private void Lead(GuidedStory? story, Objective? objective, string? place, string? mapMessage = null)
    {
        bool leadsAcrossTheMap = story is { LeadsAcrossTheMap: true };
        if (PlayerMainCharacterController.IsInPlace) Point(story, objective, place);
        else
        {
            isLedOut = false;
            TrackQuestHUDController.Followed = Wish;
            if (place != null && leadsAcrossTheMap && mapRings == null && GlobalMap.GlobalMap.Instance is { IsInit: true } map)
                (mapRings = new SceneObject("Map hints").Add<MapRings>()).Show(map, place, mapMessage, () => wasLost);
        }
        if (TutorialHint.Current is { } shown && unloading.Length > 1 && shown == unloading[^1]) warnedFor += SecondsBetweenLooks;
        unloading = isLedOut ? RoomInBag.BeforeATrip(isRead: warnedFor > SecondsToRead) : [];
        needsRoom = leadsAcrossTheMap && place == Scenes.Active.Name && RoomInBag.IsLackedFor(objective);
    }

    private void Point(GuidedStory? story, Objective? objective, string? place)
    {
        var course = CutScene.IsPlaying || PlayerMainCharacterController.Instance!.IsDead ? null : FindCourse(story, objective, place);
        TrackQuestHUDController.Followed = course is { Task: null } ? "" : course?.Task ?? UrgentTask ?? Wish;
        if (course is { } found) TrackQuestHUDController.LedTo = found.Step;
        TrackQuestHUDController.IsAnywhere = course is { IsAnywhere: true };
        isLedOut = course is { LeadsOut: true };
        Vector3? target = course?.Target is { } thing ? Targets.Before(thing) : null;
        bool isThere = target is { } reached && Targets.Away(reached) < Near;
        if (isThere) PlayersChoice.Arrive();
        bool isToldFirst = isLedOut && QuestAlertUI.Instance?.HasNewsOf(course?.Task) == true; // nobody leaves before the farewell
        if (course is not { } way || isThere || isToldFirst || target == null && !way.LeadsOut)
        {
            led.Value = aim.Value = null;
            arrow.Hide();
            return;
        }
        (led.Value, aim.Value) = (way.Task, way.Thing);
        if (target is { } goal) arrow.LeadTo(goal, way.Task);
        else arrow.LeadOut(way.Task, way.Beyond);
    }

    /// <summary>What can't wait, then what the player has asked for, then what can be done here, and last the story.</summary>
    private Course? FindCourse(GuidedStory? story, Objective? objective, string? place)
    {
        if (UrgentTask is { } urgent) return Course.To(urgent) ?? new(urgent, null, IsHere: true);
        if ((PlayersChoice.Place ?? Targets.Remains) is { } asked) return new(null, asked) { Thing = Targets.NameAt(asked) };
        var wanted = Course.To(PlayersChoice.Task) ?? Course.AtRest(PlayersChoice.Task);
        if (wanted is { Target: not null } || wanted != null && PlayersChoice.IsTaskOfHere) return wanted;
        if (needsRoom && objective is Objective.Craft && Targets.BoxWithRoom is { } box) return new(story!.Id, box);
        if (objective is { BoxToOpen: { } full }) return new(story!.Id, full);

        // Whoever is to make something is not led away from it, nor from the road to the next lesson while he is still at home.
        bool isLesson = story is { LeadsAcrossTheMap: true }, isHere = (place ?? Scenes.Active.Name) == Scenes.Active.Name;
        var own = objective != null && isHere ? CourseOfStep(story!, objective) : null;
        if (isLesson && isHere) return own;
        if ((CourseInHand() ?? CourseNearBy(isLesson) ?? wanted) is { } near) return near;
        if (isLesson) return new(story!.Id, null) { Beyond = place };
        if (own == null && StoryInHand is { } rests) return rests;
        if ((Course.OfStory() ?? own) is { } way) return way;
        return QuestJournal.Instance!.StoryTask != null ? null : Course.ToNearest(static _ => true);
    }

    private static Course? CourseOfStep(GuidedStory story, Objective objective) =>
        (Targets.Of(objective) ?? (story.LeadsAcrossTheMap ? objective.OneOfMany : null)) is { } target ? new(story.Id, target) : null;

    /// <summary>To the story's next step in this place, or else to that for which he has come here. He goes on with whichever was the first.</summary>
    private Course? CourseNearBy(bool isLesson)
    {
        if (visit.Place != Scenes.Active) visit = (Scenes.Active, null);
        if (isLesson && Scenes.Active.Name == nameof(SceneName.Home)) return null;
        if ((Course.ToNearest(QuestUtilities.IsOfStory) ?? CourseOfVisit()) is not { } near) return null;
        visit.Task ??= QuestJournal.Instance!.FindQuest(near.Task!) is { } quest && QuestUtilities.IsOfStory(quest) ? "" : near.Task;
        return near;
    }

    /// <summary>
    /// Nobody is led away from an errand in the middle of it, unless the story has something to do in the same place. An event
    /// doesn't wait even for that.
    /// </summary>
    private Course? CourseInHand()
    {
        if (inHand.Place != Scenes.Active) return null;
        Course? last = null;
        foreach (var task in inHand.Tasks)
        {
            if (task.State != QuestState.Active || QuestUtilities.IsOfStory(task)) continue;
            if (Course.ToNearest(quest => quest == task, onlyHere: true) is not { } way) continue;
            if (QuestUtilities.IconOf(task) == QuestUtilities.EventIcon) return way;
            last ??= way;
        }
        return Course.ToNearest(QuestUtilities.IsOfStory, onlyHere: true) == null && StoryInHand == null ? last : null;
    }

    /// <summary>Nor does another task lead him away while that of the story goes on here by itself: he looks on, or is about to be spoken to.</summary>
    private Course? StoryInHand => inHand.Place == Scenes.Active && inHand.Tasks is [{ State: QuestState.Active } task, ..] && QuestUtilities.IsOfStory(task)
        && Course.To(task.Id) == null && task.Nodes.Exists(static node => node is { State: QuestNodeState.Active, Objective: Objective { HasToWait: false } }
            && node.Place == Scenes.Active.Name) ? new(task.Id, null, IsHere: true) : null;

    /// <summary>To an event, or for a notice, the hero has come on purpose. Errands wait until he asks for them, or the story has no task for him.</summary>
    private Course? CourseOfVisit() => visit.Task == null ? Course.ToNearest(static quest => QuestUtilities.IconOf(quest) != QuestUtilities.SideIcon)
        : Course.ToNearest(quest => quest.Id == visit.Task);

    private void ShowHints()
    {
        hasPost = WaitingPost.IsAwaited;
        bool hasHints = needsRoom || hasPost || lesson is { Hints.Count: > 0 } || homely is { Hints.Count: > 0 } || PlayersChoice.Hints().Any() || unloading.Length > 0;
        if (hint == null && hasHints)
        {
            hint = TutorialScreen.Hint(null, () => needsRoom ? RoomInBag.Hints : [.. hasPost ? WaitingPost.Hints : [], .. PlayersChoice.Hints(), .. Advise(lesson), .. Advise(homely), .. unloading]);
            hint.TeachesOnce = true;
        }
        hint.OrNone()?.Object.SetActive(hasHints);
    }

    private static IEnumerable<Advice> Advise(Lesson? lesson) => lesson?.Hints.SelectMany(static advise => advise()) ?? [];
}
