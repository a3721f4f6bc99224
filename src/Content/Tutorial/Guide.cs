namespace Tavrel.Content.Tutorial;

/// <summary>Keeps the arrow and the hint on the active step of a <see cref="GuidedStory"/>, in whichever scene is open.</summary>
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

    private static readonly Advice[] makingRoom = [TutorialScreen.Advice("Drop", "MakeRoom"), TutorialScreen.Advice("BagBtn", "Full")];
    private static readonly Advice[] puttingAway = [TutorialScreen.Advice("Move", "PutAway")];

    private static readonly PerRun<string?> led = new(() => null);

    /// <summary>The task to which the arrow leads at this moment.</summary>
    public static string? Led => led.Value;

    private GuidedStory[] stories = [];
    private PointerHandler? pointer;
    private SceneObject? goal, mapHints;
    private TutorialHint? hint;
    private Lesson? lesson, homely;

    /// <summary>No guided quest is active, and nothing needs looking at until a quest changes.</summary>
    private bool isIdle;

    /// <summary>The step puts something into the bag, and that is full.</summary>
    private bool needsRoom;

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
        if (objective is Objective.Use { Thing.Interaction: ExplosiveObject { IsUntouched: false } }) return null;
        if (source == null) return objective.Target;
        return LocationSettings.Instance!.Interactables.Where(thing => thing.ObjectName == source && thing.CanInteract)
            .MinBy(thing => Away(thing.Position))?.Position;
    }

    /// <summary>Where the things lie with which the hero has died, until he has looked at them.</summary>
    private static Vector3? Remains => LocationSettings.Instance!.Interactables.Find(static thing => thing is ContainerObject { IsCheked: false }
        && thing.Object.Get<LocationSavingObject>()?.namePrefab == LocationManager.CorpseKey)?.Position;

    private static float Away(Vector3 place) => Vector3.Distance(place, PlayerMainCharacterController.Instance!.Position);

    /// <summary>Where he gathers for the craft quests is his own business.</summary>
    private static bool LeadsAcrossTheMap(GuidedStory story) => story.Start != QuestStart.CraftList;

    /// <summary>Not over a place's card, which has hints of its own, in a window, where a page may have the place's name, or on a journey.</summary>
    private SceneObject Ring(SceneName scene) => Ring(Atlas.Entry(scene).name, words => wasLost ? "Lost" : words);

    private static SceneObject Ring(string place, Func<string, string> choose) => TutorialScreen.Hint(null, () =>
    {
        bool isCardOpen = World.Find<UILocationPreview>() is { selectedLocationData: not null };
        if (isCardOpen || Controls.IsInWindow || GlobalMap.GlobalMap.Instance?.GetCurrentLocation() is not { } current) return [];
        return [TutorialScreen.Advice(place, choose(current.GetConfiguration.name == place ? "GoIn" : "SetOut"))];
    }).Object;

    private static PointerHandler MakePointer() => new SceneObject("Pointer").Add<PointerHandler>(made =>
    {
        made.sprite = PointerArrow.Build(made.Object);
        if (LocationExit.WayOut(PlayerMainCharacterController.Instance!.Position) is { } way)
            made.pathToExit = [WayPointsController.MakePoint("Way out", way.Position)];
        made.Object.Add<WayPointsController>(ways => ways.pointer = made);
    });

    private static Advice[] MakingRoom() =>
        InventoryWindow.Instance?.Beside != null && InventoryManager.instance?.box is { isLoot: false, window.isVisible: true } ? puttingAway : makingRoom;

    private void Look()
    {
        if (isIdle || QuestJournal.Instance == null || LocationLoader.Instance is not { IsShown: false }) return;
        var (story, step) = ActiveStep();
        isIdle = story == null && !(PlayerMainCharacterController.IsInPlace && Remains != null);
        lesson = step == null ? null : story!.Lessons.GetValueOrDefault(step.Id);
        homely = step?.Place == Scenes.Active.Name ? null : LessonAtHome();

        // Whoever has lost what he took from a box is led back to it first.
        var box = step == null ? null : story!.Things.OfType<QuestBox>().FirstOrDefault(static box => box.HasWhatHeLacks);
        TellOfLoss(isLacking: box != null && step!.Objective is not Objective.Search);
        if (box == null) Lead(story, step?.Objective as Objective, step?.Place, lesson?.Source, lesson?.MapMessage);
        else Lead(story, new Objective.Search(box), box.Spot.Scene is { } scene ? GameManager.Scenes[scene] : step!.Place);
        ShowHints();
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
        else if (place != null && LeadsAcrossTheMap(story!) && GlobalMap.GlobalMap.Instance is { IsInit: true } map) RingPlace(map, place, mapMessage);

        bool fillsBag = objective is Objective.Take or Objective.Search or Objective.Collect or Objective.Craft;
        needsRoom = fillsBag && LeadsAcrossTheMap(story!) && place == Scenes.Active.Name && InventoryManager.GetCountEmptySlotsInventory() == 0
            && (objective!.Target is not { } thing || Away(thing) < Close);
    }

    private void ShowHints()
    {
        bool hasHints = needsRoom || lesson is { Hints.Count: > 0 } || homely is { Hints.Count: > 0 };
        if (hint == null && hasHints)
            hint = TutorialScreen.Hint(null, () => needsRoom ? MakingRoom() : Advise(lesson).Concat(Advise(homely)));
        hint.OrNone()?.Object.SetActive(hasHints);
    }

    private static IEnumerable<Advice> Advise(Lesson? lesson) => lesson?.Hints.SelectMany(static advise => advise()) ?? [];

    private (GuidedStory?, QuestNode?) ActiveStep() => stories.FirstOrDefault(IsRunning) is { } story ? (story, StepOf(story)) : default;

    /// <summary>While the story leads away from home, what he can make there still has its rings.</summary>
    private Lesson? LessonAtHome()
    {
        if (Scenes.Active.Name != nameof(SceneName.Home)) return null;
        return stories.Where(static story => IsRunning(story) && !LeadsAcrossTheMap(story))
            .Select(static story => StepOf(story) is { } step ? story.Lessons.GetValueOrDefault(step.Id) : null)
            .FirstOrDefault(static its => its is { Hints.Count: > 0 });
    }

    private static bool IsRunning(GuidedStory story) => story.Running is { State: QuestState.Active };

    private static QuestNode? StepOf(GuidedStory story) =>
        story.Running!.Nodes.Find(static node => node is { State: QuestNodeState.Active, Objective: Objective });

    private void Point(GuidedStory? story, Objective? objective, string? place, string? source)
    {
        bool isHere = (place ?? Scenes.Active.Name) == Scenes.Active.Name;
        var target = Remains ?? (objective != null && isHere ? Target(objective, source) : null);
        bool leadsOut = target == null && !isHere && LeadsAcrossTheMap(story!);
        bool hasGoal = leadsOut || target is { } there && Away(there) >= Near;
        if (CutScene.IsPlaying || PlayerMainCharacterController.Instance!.IsDead) hasGoal = false;
        led.Value = hasGoal && Remains == null ? story?.Id : null;
        if (!hasGoal)
        {
            pointer.OrNone()?.ToSwitchPointer(null);
            return;
        }

        if (pointer == null) pointer = MakePointer();
        if (leadsOut)
        {
            FollowNearestExit(pointer);
            if (pointer.goal == null || pointer.goal == goal) pointer.Object.Need<WayPointsController>().ShowPointerToTarget(pointer.pathToExit);
            return;
        }
        if (goal == null) goal = new SceneObject("Pointer's goal");
        goal.Position = target!.Value;
        if (pointer.goal != goal) pointer.ToSwitchPointer(goal);
    }

    /// <summary>Another exit must be clearly nearer, so that the arrow doesn't waver between two.</summary>
    private static void FollowNearestExit(PointerHandler pointer)
    {
        if (pointer.pathToExit is not [var end, ..] || LocationExit.WayOut(PlayerMainCharacterController.Instance!.Position) is not { } way) return;
        if (Away(way.Position) < Away(end.Position) * ClearlyNearer) end.Position = way.Position;
    }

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
