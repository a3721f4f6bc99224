namespace Tavrel.Content.Quests;

/// <summary>Keeps the arrow and the hint on the active step of a <see cref="GuidedStory"/>, in whichever scene is open.</summary>
internal sealed class Guide : Component, IQuestListener
{
    /// <summary>Metres from the goal at which the arrow has done its work.</summary>
    private const float Near = 2.4f, SecondsBetweenLooks = 0.25f;

    private static readonly Model arrow = new(() =>
    {
        var kit = new MeshKit();
        return kit.Both(() => kit.Shine(Paints.Rgb(0x2A1A0C)).Face(new(0, 0, 1.2f), new(0, 0, 2.1f), new(0.62f, 0, 0.92f))
            .Shine(Paints.Rgb(0xE87A10)).Face(new(0, 0.02f, 1.28f), new(0, 0.02f, 1.95f), new(0.46f, 0.02f, 1.07f)));
    }, loose: true);

    private GuidedStory[] stories = [];
    private PointerHandler? pointer;
    private SceneObject? goal, mapHints;
    private TutorialHint? hint;
    private Lesson? lesson;

    /// <summary>No guided quest is active, and nothing needs looking at until a quest changes.</summary>
    private bool isIdle;

    public void Heard(QuestMessage message) => isIdle = false;

    protected override void SwitchedOn() => QuestBus.Listen(this, QuestMessages.StateChanged);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Started()
    {
        stories = [.. QuestBook.Stories.OfType<GuidedStory>()];
        Every(SecondsBetweenLooks, Look);
    }

    /// <summary>Never a charge that has been lit.</summary>
    private static Vector3? Target(Objective objective, string? source) =>
        objective is Objective.Use { Thing.Interaction: ExplosiveObject { IsUntouched: false } } ? null
        : source == null ? objective.Target
        : LocationSettings.Instance!.Interactables.Where(thing => thing.ObjectName == source && thing.CanInteract)
            .MinBy(thing => Away(thing.Position))?.Position;

    private static float Away(Vector3 place) => Vector3.Distance(place, PlayerMainCharacterController.Instance!.Position);

    /// <summary>Once the first days are over, where he travels is his own business.</summary>
    private static bool LeadsAcrossTheMap(GuidedStory story) => story.Start is not (QuestStart.Story or QuestStart.CraftList);

    /// <summary>Not over a place's card, which has hints of its own, nor during a journey.</summary>
    private static SceneObject Ring(SceneName scene) => TutorialScreen.Hint(null, () =>
        World.Find<UILocationPreview>() is { selectedLocationData: not null } || GlobalMap.GlobalMap.Instance?.GetCurrentLocation() == null
            ? [] : [TutorialScreen.Advice(Atlas.Entry(scene).name, "SetOut")]).Object;

    private static PointerHandler MakePointer() => new SceneObject("Pointer").Add<PointerHandler>(made =>
    {
        made.sprite = made.Object.Part("Arrow", arrow).Off();
        if (World.FindAll<LocationExit>().MinBy(exit => Away(exit.Position)) is { } way)
            made.pathToExit = [WayPointsController.MakePoint("Way out", way.Position)];
        made.Object.Add<WayPointsController>(ways => ways.pointer = made);
    });

    private void Look()
    {
        if (isIdle || QuestJournal.Instance == null || LocationLoader.Instance is not { IsShown: false }) return;
        var (story, step) = ActiveStep();
        isIdle = story == null;
        lesson = step == null ? null : story!.Lessons.GetValueOrDefault(step.Id);
        if (PlayerMainCharacterController.IsInPlace) Point(story, step);
        else if (step != null && LeadsAcrossTheMap(story!) && GlobalMap.GlobalMap.Instance is { IsInit: true }) RingPlace(step);

        if (hint == null && lesson is { Hints.Count: > 0 }) hint = TutorialScreen.Hint(null, () => lesson?.Hints ?? []);
        hint.OrNone()?.Object.SetActive(lesson is { Hints.Count: > 0 });
    }

    private (GuidedStory?, QuestNode?) ActiveStep()
    {
        foreach (var story in stories)
            if (story.Running is { State: QuestState.Active } quest)
                return (story, quest.Nodes.Find(static node => node is { State: QuestNodeState.Active, Objective: Objective }));
        return default;
    }

    private void Point(GuidedStory? story, QuestNode? step)
    {
        bool isHere = (step?.Place ?? Scenes.Active.Name) == Scenes.Active.Name;
        var target = step != null && isHere ? Target((Objective)step.Objective!, lesson?.Source) : null;
        bool leadsOut = !isHere && LeadsAcrossTheMap(story!);
        if (CutScene.IsPlaying || !leadsOut && (target == null || Away(target.Value) < Near))
        {
            pointer.OrNone()?.ToSwitchPointer(null);
            return;
        }

        if (pointer == null) pointer = MakePointer();
        if (leadsOut)
        {
            if (pointer.goal == null || pointer.goal == goal) pointer.Object.Need<WayPointsController>().ShowPointerToTarget(pointer.pathToExit);
            return;
        }
        if (goal == null) goal = new SceneObject("Pointer's goal");
        goal.Position = target!.Value;
        if (pointer.goal != goal) pointer.ToSwitchPointer(goal);
    }

    /// <summary>A step without a message for the map is one that he has strayed from, or has quit during.</summary>
    private void RingPlace(QuestNode step)
    {
        if (mapHints != null || step.Place == null) return;
        mapHints = new SceneObject("Map hints");
        if (lesson?.MapMessage is not { } message)
        {
            Ring(GameManager.ConvertToSceneName(step.Place)).SetActive(true);
            return;
        }
        mapHints.Add<TutorialMapQuestController>(hints =>
        {
            hints.QuestMessage = "MapArrowActivated";
            hints.TutorialArrow = Ring(SceneName.Small_Cave_4_T1_CopyToQuest);
            hints.SecondQuestMessage = step.Place == nameof(SceneName.Home) ? message : "";
            hints.HomeTutorialArrow = Ring(SceneName.Home);
            hints.ThirdQuestMessage = "PlaneArrowActivated";
            hints.PlaneTutorialArrow = Ring(SceneName.Event_FallPoint);
        });
        After(0.5f, () => QuestBus.Send(this, message));
    }
}
