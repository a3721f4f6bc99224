namespace Tavrel.Content.Tutorial;

/// <summary>
/// Keeps the arrow on the task that the player has chosen, or else on the story, here or out on the road. Only an event or a notice for which
/// the hero has come has it unasked. Steps of a guided story have hints too.
/// </summary>
internal sealed class Guide : Component, IQuestListener
{
    /// <summary>Metres from the goal at which the arrow has done its work.</summary>
    private const float Near = 2.4f, SecondsBetweenLooks = 0.25f;

    /// <summary>A full bag matters only this near to what is to go into it.</summary>
    private const float Close = 10;

    /// <summary>The share of one way at which another is worth turning round for.</summary>
    private const float ClearlyNearer = 0.75f;

    /// <summary>What has just been handed over or used up is missing for a moment, until the next step has begun.</summary>
    private const int LooksUntilLost = 8;

    private const float SecondsOfRings = 30;

    /// <summary>From this level on, a place that is marked with the story says enough.</summary>
    private const int LevelOfTravellers = 4;

    private static readonly Advice[] makingRoom = [TutorialScreen.Advice("Stow", "PutAway"), TutorialScreen.Advice("Drop", "MakeRoom"), TutorialScreen.Advice("BagBtn", "Full")];
    private static readonly Advice[] mending =
    [
        TutorialScreen.Advice("Mend", "Mend"), TutorialScreen.Advice("Fetch", "MendWith"), TutorialScreen.Advice("ForResources", "MendWith"),
        TutorialScreen.Advice(GameKeys.Repair + "Button", "Mend"),
    ];
    private static readonly Advice[] puttingAway = [TutorialScreen.Advice("PutAway", "PutAway")];

    private static readonly PerRun<double> chosenAt = new(() => double.NegativeInfinity);
    private static readonly PerRun<string?> led = new(() => null), chosen = new(() => null), followed = new(() => null);
    private static readonly PerRun<Scene?> chosenIn = new(() => null);

    /// <summary>A thing in the open place to which the player has asked the way.</summary>
    private static readonly PerRun<(Scene? Scene, Vector3 Place)> asked = new(() => default);

    /// <summary>The task to which the arrow leads at this moment, or <see cref="NextChapter"/>.</summary>
    public static string? Led => led.Value;

    /// <summary>The task that has the arrow's sign: the one that it leads to, or would lead to if there were any way to go.</summary>
    public static string? Followed => followed.Value ??= QuestJournal.Instance == null ? null : Wish();

    /// <summary>Stands for the part of the story that comes next, and is no task yet.</summary>
    public const string NextChapter = "NextChapter";

    /// <summary>
    /// The player wants to be led to this task first, for as long as it can be done: out of this place too, but in the next one only after
    /// what can be done there. If it is done in a window, rings lead there for a while.
    /// </summary>
    public static void Choose(string task)
    {
        (chosen.Value, chosenIn.Value) = (task, Scenes.Active);
        chosenAt.Value = GameTime.RealNow;
        asked.Value = default;
        followed.Value = task;
    }

    /// <summary>Whether there is anything to lead the player to.</summary>
    public static bool CanFollow(Quest quest) => quest.State == QuestState.Active && quest.Nodes.Exists(static node =>
        node is { State: QuestNodeState.Active, Kind: QuestNodeKind.Step, Objective: Objective.Use { IsLeftAtHome: true } or Objective { HasToWait: false } });

    /// <summary>The arrow leads to something in this place first, until the hero has got there.</summary>
    public static void LeadTo(Vector3 place) => asked.Value = (Scenes.Active, place);

    private static bool IsAsked => asked.Value.Scene is { } scene && scene == Scenes.Active;

    private GuidedStory[] stories = [];
    private PointerHandler? pointer;
    private SceneObject? goal, mapHints;
    private MapMarker? wayOnMap;
    private string? taskOnMap;

    /// <summary>The event or notice for which the hero has come here; empty if he has come for the story.</summary>
    private string? visit;

    private TutorialHint? hint;
    private Lesson? lesson, homely;

    /// <summary>No quest is active, and nothing needs looking at until one changes.</summary>
    private bool isIdle;

    /// <summary>The step puts something into the bag, and that is full.</summary>
    private bool needsRoom;

    /// <summary>At what the book of blueprints was last opened for the player, and where he was.</summary>
    private (ItemSet? Item, Scene? Scene) turnedTo;

    /// <summary>Whether the hero has been told that he lacks something for the step, and for how many looks he has lacked it.</summary>
    private bool wasLost;
    private int looksWithout;

    public void Heard(QuestMessage message) => isIdle = false;

    protected override void SwitchedOn() => QuestBus.Listen(this, QuestMessages.StateChanged);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Started()
    {
        led.Value = null;
        stories = [.. QuestBook.Stories.OfType<GuidedStory>().OrderBy(story => story.Start == QuestStart.CraftList)];
        Every(SecondsBetweenLooks, Look);
    }

    /// <summary>Never a charge that has been lit.</summary>
    private static Vector3? Target(Objective objective, string? source)
    {
        if (objective.HasToWait || objective is Objective.Use { Thing.Interaction: ExplosiveObject { IsUntouched: false } }) return null;
        foreach (var (item, box) in objective.Errands)
            if (QuestStage.WhereItLies(item, box) is { } errand) return errand; // he is told to do that first
        if (source == null) return objective.Target;
        return LocationSettings.Instance!.Interactables.Where(thing => thing.ObjectName == source && thing.CanInteract)
            .MinBy(thing => Away(thing.Position))?.Position;
    }

    /// <summary>Where the things lie with which the hero has died, until he has looked at them.</summary>
    private static Vector3? Remains => LocationSettings.Instance!.Interactables.Find(static thing => thing is ContainerObject { IsCheked: false }
        && thing.Object.Get<LocationSavingObject>()?.namePrefab == LocationManager.CorpseKey)?.Position;

    private static BoxTrigger? BoxWithRoom =>
        HomeStock.Boxes.Where(static box => box.items.Count(static item => item != null) < box.BoxSize).MinBy(static box => Away(box.Position));

    private static float Away(Vector3 place) => Vector3.Distance(place, PlayerMainCharacterController.Instance!.Position);

    /// <summary>Where he gathers for the craft quests is his own business.</summary>
    private static bool LeadsAcrossTheMap(GuidedStory story) => story.Start != QuestStart.CraftList;

    /// <summary>Not over a place's card, which has hints of its own, in a window, where a page may have the place's name, or on a journey.</summary>
    private SceneObject Ring(SceneName scene) => Ring(Atlas.Entry(scene).name, words => wasLost ? "Lost" : words, () => wasLost || !KnowsTheMap);

    private static SceneObject Ring(string place, Func<string, string> choose, Func<bool>? isNeeded = null) => TutorialScreen.Hint(null, () =>
    {
        if (isNeeded?.Invoke() == false) return [];
        bool isCardOpen = World.Find<UILocationPreview>() is { selectedLocationData: not null };
        if (isCardOpen || Controls.IsInWindow || GlobalMap.GlobalMap.Instance?.GetCurrentLocation() is not { } current) return [];
        return [TutorialScreen.Advice(place, choose(current.GetConfiguration.name == place ? "GoIn" : "SetOut"))];
    }).Object;

    private static bool KnowsTheMap => GameManager.Instance!.LVL >= LevelOfTravellers;

    private static PointerHandler MakePointer() => new SceneObject("Pointer").Add<PointerHandler>(made =>
    {
        made.sprite = PointerArrow.Build(made.Object);
        if (LocationExit.WayOut(PlayerMainCharacterController.Instance!.Position) is { } way)
            made.pathToExit = [WayPointsController.MakePoint("Way out", way.Position)];
        made.Object.Add<WayPointsController>(ways => ways.pointer = made);
    });

    private static Advice[] MakingRoom() =>
        InventoryWindow.Instance?.Beside != null && InventoryManager.instance?.box is { isLoot: false, takesThings: true, window.isVisible: true } ? puttingAway : makingRoom;

    private void Look()
    {
        if (isIdle && !IsAsked || QuestJournal.Instance == null || LocationLoader.Instance is not { IsShown: false }) return;
        var (story, step) = ActiveStep();
        isIdle = story == null && !HasWork(QuestJournal.Instance) && !(PlayerMainCharacterController.IsInPlace && Remains != null);
        lesson = step == null ? null : story!.Lessons.GetValueOrDefault(step.Id);
        homely = step?.Place == Scenes.Active.Name ? null : LessonAtHome();
        TurnBook();

        // Whoever has lost what he took from a box is led back to it first.
        var box = step == null ? null : story!.Things.OfType<QuestBox>().FirstOrDefault(static box => box.HasWhatHeLacks);
        TellOfLoss(isLacking: box != null && step!.Objective is not Objective.Search);
        if (box == null) Lead(story, step?.Objective as Objective, step == null ? null : OwnPlaceOf(step), lesson?.Source, lesson?.MapMessage);
        else Lead(story, new Objective.Search(box), box.Spot.Scene is { } scene ? GameManager.Scenes[scene] : step!.Place);
        ShowHints();
    }

    /// <summary>The book opens at what a task asks for, from the moment that it does so, and again wherever he arrives.</summary>
    private void TurnBook()
    {
        var wanted = HandiworkOf(followed.Value);
        for (int i = 0; wanted == null && i < QuestJournal.Instance!.Quests.Count; i++) wanted = HandiworkOf(QuestJournal.Instance.Quests[i].Id);
        if (turnedTo == (wanted, Scenes.Active)) return;
        turnedTo = (wanted, Scenes.Active);
        if (wanted is { } set) CraftingAdvice.TurnBookTo(set.item, set.amount);
    }

    /// <summary>What the hero is to make out of the book for that task: the thing itself, or a part that he has too few of.</summary>
    private static ItemSet? HandiworkOf(string? task)
    {
        if (task == null || QuestJournal.Instance?.FindQuest(task) is not { State: QuestState.Active } quest) return null;
        foreach (var node in quest.Nodes)
        {
            if (node.State != QuestNodeState.Active) continue;
            switch (node.Objective)
            {
                case Objective.Craft { Item: var made } when Workplaces.IsMadeByHand(made.item): return made;
                case Objective.Build { Item: var piece } when QuestItems.Count((int)piece.item) == 0 && Workplaces.IsMadeByHand(piece.item): return piece;
                case Objective.Collect { Items: var parts }:
                    foreach (var part in parts)
                        if (Workplaces.IsMadeByHand(part.item) && QuestItems.Count((int)part.item, withHome: true) < part.amount) return part;
                    break;
            }
        }
        return null;
    }

    private static bool HasWork(QuestJournal journal)
    {
        for (int i = 0; i < journal.Quests.Count; i++) if (journal.Quests[i].State == QuestState.Active) return true;
        return MiniQuestsController.Instance is { SendsHome: true } || StoryAhead.Place != null;
    }

    private void TellOfLoss(bool isLacking)
    {
        looksWithout = isLacking ? looksWithout + 1 : 0;
        bool isLost = looksWithout > LooksUntilLost;
        if (isLost && !wasLost)
        {
            bool hasFallen = Atlas.Places.Any(static place => LocationManager.HoldsRemains(place.Scene));
            Status.Instance?.AddQuestMessage(hasFallen ? "Tutorial/Fallen" : "Tutorial/Lost");
        }
        wasLost = isLost;
    }

    private void Lead(GuidedStory? story, Objective? objective, string? place, string? source = null, string? mapMessage = null)
    {
        if (PlayerMainCharacterController.IsInPlace) Point(story, objective, place, source);
        else
        {
            followed.Value = Wish();
            if (place != null && LeadsAcrossTheMap(story!) && GlobalMap.GlobalMap.Instance is { IsInit: true } map) RingPlace(map, place, mapMessage);
        }

        bool fillsBag = objective is Objective.Take or Objective.Search or Objective.Collect or Objective.Craft;
        needsRoom = fillsBag && LeadsAcrossTheMap(story!) && place == Scenes.Active.Name && !HasRoomFor(objective!)
            && (objective!.Target is not { } thing || Away(thing) < Close);
    }

    private static bool HasRoomFor(Objective objective) => objective is Objective.Craft craft
        ? CraftingAdvice.HasRoomFor(craft.Item.item)
        : Array.TrueForAll(objective.Sought, static set => InventoryManager.CanAddItemLight(ItemManager.database[set.item]));

    private void ShowHints()
    {
        bool hasHints = needsRoom || lesson is { Hints.Count: > 0 } || homely is { Hints.Count: > 0 } || AdviseOnChosen().Any();
        if (hint == null && hasHints)
            hint = TutorialScreen.Hint(null, () => needsRoom ? MakingRoom() : [.. AdviseOnChosen(), .. Advise(lesson), .. Advise(homely)]);
        hint.OrNone()?.Object.SetActive(hasHints);
    }

    private static IEnumerable<Advice> Advise(Lesson? lesson) => lesson?.Hints.SelectMany(static advise => advise()) ?? [];

    private static IEnumerable<Advice> AdviseOnChosen()
    {
        if (GameTime.RealNow - chosenAt.Value > SecondsOfRings || !PlayerMainCharacterController.IsInPlace
            || QuestJournal.Instance?.FindQuest(chosen.Value ?? "") is not { State: QuestState.Active } quest) return [];
        bool isAtHome = Scenes.Active.Name == nameof(SceneName.Home);
        return quest.Nodes.Find(static node => node is { State: QuestNodeState.Active, Objective: Objective })?.Objective switch
        {
            Objective { HasToWait: true } => [],
            Objective.Craft { Item.item: var item } when Workplaces.IsMadeByHand(item) => CraftingAdvice.Crafting(item),
            Objective.Build { Item.item: var item } when isAtHome && Workplaces.IsMadeByHand(item) => CraftingAdvice.Placing(item),
            Objective.MendHouse when isAtHome => mending,
            Objective.Apply { Item: var item } when InventoryManager.Find((uint)item) is { } piece => InventoryWindow.Instance?.selected?.item == piece
                ? [TutorialScreen.Advice("Use", "Use")] : [TutorialScreen.Advice($"Inventory/Slot {piece.index + 1}", "Choose"), TutorialScreen.Advice("BagBtn", "Bag")],
            _ => [],
        };
    }

    private (GuidedStory?, QuestNode?) ActiveStep() => stories.FirstOrDefault(IsRunning) is { } story ? (story, StepOf(story)) : default;

    /// <summary>While the story leads away from home, what he can make there still has its rings.</summary>
    private Lesson? LessonAtHome()
    {
        if (Scenes.Active.Name != nameof(SceneName.Home)) return null;
        return stories.Where(static story => IsRunning(story) && !LeadsAcrossTheMap(story))
            .Select(static story => StepOf(story) is { } step ? story.Lessons.GetValueOrDefault(step.Id) : null)
            .FirstOrDefault(static its => its is { Hints.Count: > 0 });
    }

    /// <summary>A lesson now needs the book of blueprints or the building plan, and the player's eyes on it.</summary>
    public static bool TeachesHandiwork => QuestBook.Stories.OfType<GuidedStory>().Any(static story => LeadsAcrossTheMap(story) && IsRunning(story)
        && StepOf(story) is { Objective: Objective.Craft or Objective.Build });

    private static bool IsRunning(GuidedStory story) => story.Running is { State: QuestState.Active };

    private static QuestNode? StepOf(GuidedStory story) =>
        story.Running!.Nodes.Find(static node => node is { State: QuestNodeState.Active, Objective: Objective });

    private void Point(GuidedStory? story, Objective? objective, string? place, string? source)
    {
        var course = CutScene.IsPlaying || PlayerMainCharacterController.Instance!.IsDead ? null : FindCourse(story, objective, place, source);
        followed.Value = course?.Task ?? UrgentTask() ?? Wish();
        bool leadsOut = course is { Target: null, IsHere: false };
        var target = BeforeIt(course?.Target);
        if (IsAsked && target is { } reached && Away(reached) < Near) asked.Value = default;
        bool hasGoal = leadsOut || target is { } there && Away(there) >= Near;
        led.Value = hasGoal ? course!.Value.Task : null;
        if (course is { } way) TrackQuestHUDController.LedTo = way.Target is { } aim ? ObjectiveAt(aim, way.Task) : null;
        if (!hasGoal)
        {
            MarkWay(null, null);
            pointer.OrNone()?.ToSwitchPointer(null);
            return;
        }

        if (pointer == null) pointer = MakePointer();
        if (leadsOut)
        {
            FollowNearestExit(pointer);
            if (pointer.goal == null || pointer.goal == goal) pointer.Object.Need<WayPointsController>().ShowPointerToTarget(pointer.pathToExit);
            MarkWay(pointer.pathToExit is [var exit, ..] ? exit.Position : null, led.Value);
            return;
        }
        MarkWay(led.Value == NextChapter ? target : null, led.Value);
        if (goal == null) goal = new SceneObject("Pointer's goal");
        goal.Position = target!.Value;
        if (pointer.goal != goal) pointer.ToSwitchPointer(goal);
    }

    /// <summary>On the map of the place, the way out to a task has its sign, and the name of where it leads.</summary>
    private void MarkWay(Vector3? way, string? task)
    {
        if (way is not { } place)
        {
            if (wayOnMap.OrNone() is { isActive: true } shown) shown.hide();
            return;
        }
        if (wayOnMap == null) wayOnMap = new SceneObject("Way to the task").Mark(MarkerKind.Quest, shown: false);
        wayOnMap.Object.Position = place;
        if (wayOnMap.isActive && task == taskOnMap) return;
        taskOnMap = task;
        wayOnMap.IsAlwaysNamed = wayOnMap.IsFollowed = true;
        var quest = QuestJournal.Instance!.FindQuest(task ?? "");
        wayOnMap.markerSprite = quest == null ? QuestUtilities.MainIcon : QuestUtilities.IconOf(quest);
        string? name = quest != null ? TrackQuestPanel.PlaceOf(quest) : QuestUtilities.GetPlaceName(GameManager.Scenes[StoryAhead.Place ?? SceneName.Home]);
        wayOnMap.Caption = name == null ? null : Translations.Fill(Translations.Format("Landmark/WayTo"), ("place", name));
        wayOnMap.show();
    }

    private Course? FindCourse(GuidedStory? story, Objective? objective, string? place, string? source)
    {
        if (UrgentTask() is { } urgent) return CourseTo(urgent) ?? new(urgent, null, IsHere: true);
        if (IsAsked) return new(null, asked.Value.Place);
        if (Remains is { } remains) return new(null, remains);
        var wanted = CourseTo(chosen.Value);
        if (wanted is { Target: not null } || wanted != null && chosenIn.Value == Scenes.Active) return wanted;
        if (AdviseOnChosen().Any()) return null; // rings lead to it
        if (needsRoom && objective is Objective.Craft && BoxWithRoom is { } box) return new(story!.Id, box.Position);
        if (objective is Objective.Use { BoxToOpen: { } full }) return new(story!.Id, full);

        // Whoever is to make something is not led away from it, nor from the road to the next lesson while he is still at home.
        bool isLesson = story != null && LeadsAcrossTheMap(story), isHere = (place ?? Scenes.Active.Name) == Scenes.Active.Name;
        Course? own = objective != null && isHere && (Target(objective, source) ?? (isLesson ? objective.OneOfMany : null)) is { } target ? new(story!.Id, target) : null;
        if (isLesson && isHere) return own;
        bool isAtHome = Scenes.Active.Name == nameof(SceneName.Home);
        if (!(isLesson && isAtHome) && (NearestGoal(QuestUtilities.IsOfStory) ?? GoalOfVisit()) is { } near)
        {
            visit ??= QuestJournal.Instance!.FindQuest(near.Task!) is { } quest && QuestUtilities.IsOfStory(quest) ? "" : near.Task;
            return near;
        }
        if (wanted != null) return wanted;
        if (isLesson) return new(story!.Id, null);
        if ((WayOfStory() ?? own) is { } way) return way;
        return StoryTask() != null ? null : NearestGoal(static _ => true);
    }

    /// <summary>What the player has chosen, or else the story.</summary>
    private static string? Wish()
    {
        var journal = QuestJournal.Instance!;
        if (chosen.Value is { } task && journal.FindQuest(task) is { State: QuestState.Active }) return task;
        return StoryTask();
    }

    /// <summary>The one that asks something of him at this very moment, in this place.</summary>
    private static string? UrgentTask()
    {
        var quests = QuestJournal.Instance!.Quests;
        for (int i = 0; i < quests.Count; i++)
        {
            var quest = quests[i];
            if (quest.State != QuestState.Active) continue;
            foreach (var node in quest.Nodes)
                if (node is { State: QuestNodeState.Active, Objective: Objective { IsUrgent: true } } && (node.Place ?? Scenes.Active.Name) == Scenes.Active.Name) return quest.Id;
        }
        return null;
    }

    /// <summary>The first one of the story that has begun.</summary>
    private static string? StoryTask()
    {
        var quests = QuestJournal.Instance!.Quests;
        for (int i = 0; i < quests.Count; i++) if (quests[i].State == QuestState.Active && QuestUtilities.IsOfStory(quests[i])) return quests[i].Id;
        return null;
    }

    /// <summary>To an event, or for a notice, the hero has come on purpose. Errands wait until he asks for them, or the story has no task for him.</summary>
    private Course? GoalOfVisit() => visit == null ? NearestGoal(static quest => QuestUtilities.IconOf(quest) != QuestUtilities.SideIcon)
        : NearestGoal(quest => quest.Id == visit);

    /// <summary>Out of the place to where the story goes on.</summary>
    private static Course? WayOfStory()
    {
        foreach (var quest in QuestJournal.Instance!.Quests)
            if (quest.State == QuestState.Active && QuestUtilities.IsOfStory(quest) && CourseTo(quest.Id) is { } course) return course;
        if (MiniQuestsController.Instance is { SendsHome: true }) return new(NextChapter, null);
        return StoryAhead.Way is { } way ? new(NextChapter, way.Position) : null;
    }

    private static bool RunsOut(Quest quest) => MiniQuestsController.Instance?.GetTimeLeft(quest.Id) > 0;

    /// <summary>Whoever has left at home what a step asks for is led there first.</summary>
    private static string? OwnPlaceOf(QuestNode node) => node.Objective is Objective.Use { IsLeftAtHome: true } ? nameof(SceneName.Home) : node.Place;

    private static string? PlaceOf(QuestNode node) =>
        OwnPlaceOf(node) ?? ((node.Objective as Objective)?.NextPlace is { } next ? GameManager.Scenes[next] : null);

    /// <summary>To its nearest goal here, or else out of the place if it goes on elsewhere; none while it can't go on.</summary>
    private static Course? CourseTo(string? task)
    {
        if (task == null || QuestJournal.Instance?.FindQuest(task) is not { State: QuestState.Active } quest) return null;
        foreach (bool isOneOfMany in (ReadOnlySpan<bool>)[false, true])
        {
            Vector3? nearest = null;
            foreach (var goal in QuestStage.Goals)
                if (goal.Quest == quest && goal.IsOneOfMany == isOneOfMany && !goal.Step.HasToWait && goal.Target() is { } target
                    && (nearest is not { } other || Away(target) < Away(other))) nearest = target;
            if (nearest != null) return new(task, nearest);
        }
        return quest.Nodes.Exists(static node => node is { State: QuestNodeState.Active, Objective: Objective.Use { IsLeftAtHome: true } or not Objective { HasToWait: true } }
            && PlaceOf(node) is { } place && place != Scenes.Active.Name)
            ? new(task, null) : null;
    }

    private static Objective? ObjectiveAt(Vector3 target, string? task)
    {
        foreach (var goal in QuestStage.Goals) if (goal.Quest.Id == task && goal.Target() == target) return goal.Step;
        return null;
    }

    /// <summary>
    /// What runs out comes first, then what can be done in this place, then what lies behind one of its doors. The one that the arrow leads to
    /// stays until another is clearly nearer. Trees to fell and the like are for the story, and for whoever asks the way.
    /// </summary>
    private static Course? NearestGoal(Func<Quest, bool> counts)
    {
        Course? best = null;
        var least = (Turn: int.MaxValue, Away: float.MaxValue);
        foreach (var goal in QuestStage.Goals)
        {
            if (!counts(goal.Quest) || goal.IsOneOfMany && !QuestUtilities.IsOfStory(goal.Quest) || goal.Quest.State != QuestState.Active || goal.Step.HasToWait || goal.Target() is not { } target) continue;
            int turn = goal.IsHere ? 1 : 2;
            if (RunsOut(goal.Quest)) turn = 0;
            float away = Away(target);
            if (goal.Quest.Id == led.Value) away *= ClearlyNearer;
            if ((turn, away).CompareTo(least) < 0) (best, least) = (new(goal.Quest.Id, target), (turn, away));
        }
        return best;
    }

    /// <summary>Whoever stands behind a counter, or on a ladder, is talked to from before it.</summary>
    private static Vector3? BeforeIt(Vector3? target)
    {
        const float TheSame = 0.6f;
        if (target is not { } place) return null;
        foreach (var thing in LocationSettings.Instance!.Interactables)
            if (thing != null && thing.ObjectPoint.OrNone() is { } point && Vector3.Distance(thing.Position, place) < TheSame) return point.Position;
        return place;
    }

    /// <summary>Another exit must be clearly nearer, so that the arrow doesn't waver between two.</summary>
    private static void FollowNearestExit(PointerHandler pointer)
    {
        if (pointer.pathToExit is not [var end, ..] || LocationExit.WayOut(PlayerMainCharacterController.Instance!.Position) is not { } way) return;
        if (Away(way.Position) < Away(end.Position) * ClearlyNearer) end.Position = way.Position;
    }

    /// <summary>Where the arrow leads. Without a target it leads out of the place, or rests while the task keeps him here.</summary>
    private readonly record struct Course(string? Task, Vector3? Target, bool IsHere = false);

    /// <summary>
    /// What he died with waits for one visit, so it comes before any step. A step without a message for the map is one that he has strayed
    /// from, or has quit during.
    /// </summary>
    private void RingPlace(GlobalMap.GlobalMap map, string place, string? message)
    {
        if (mapHints != null) return;
        mapHints = new SceneObject("Map hints");
        if (map.AllLocations.Find(static location => location.GetConfiguration.HoldsRemains) is { } fallen)
        {
            Ring(fallen.GetConfiguration.name, static _ => "Remains").SetActive(true);
            return;
        }
        if (message == null)
        {
            Ring(GameManager.ConvertToSceneName(place)).SetActive(true);
            return;
        }
        mapHints.Add<TutorialMapQuestController>(hints =>
        {
            hints.QuestMessage = "MapArrowActivated";
            hints.TutorialArrow = Ring(SceneName.Small_Cave_4_T1_CopyToQuest);
            hints.SecondQuestMessage = place == nameof(SceneName.Home) ? message : "";
            hints.HomeTutorialArrow = Ring(SceneName.Home);
            hints.ThirdQuestMessage = "PlaneArrowActivated";
            hints.PlaneTutorialArrow = Ring(SceneName.Event_FallPoint);
        });
        After(0.5f, () => QuestBus.Send(this, message));
    }
}
