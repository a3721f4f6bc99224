namespace Tavrel.Content.Quests;

/// <summary>
/// Keeps the open place as the journal says: on arrival, after each step and when the bag is put away, it puts in what is missing
/// and moves the marks. Since nothing depends on what was placed before, no restart, death or renewal leaves a quest without its things.
/// </summary>
internal sealed partial class QuestStage : Component, IQuestListener
{
    /// <summary>Something of an active quest that is to be done in the open place, or the way to it.</summary>
    /// <param name="Step">What is asked there.</param>
    /// <param name="IsOneOfMany">Any other of its kind would do as well, so it has a mark on the map only.</param>
    public readonly record struct Goal(Quest Quest, Objective Step, Func<Vector3?> Target, bool IsHere, bool IsOneOfMany = false);

    private const string Entered = "LocationManagerPreLoaded", Arrived = "LocationManagerLoaded";

    private const float AtTheMark = 0.6f, OfOneThing = 0.05f, SecondsForTheFirstWord = 1, WithinATalk = 3, WithinAQuestion = 6;

    private static readonly PerRun<List<Goal>> goals = new(() => []);
    private static readonly PerRun<List<Action>> changes = new(() => []);

    private readonly List<SceneObject> marks = [];
    private readonly List<InteractionObject> errands = [];
    private readonly List<(Func<Vector3?> Find, Vector3? At)> errandPlaces = [];
    private readonly List<WorkInHand> repairs = [];
    private readonly HashSet<QuestNode> steps = [];
    private Routine? due, respite;
    private bool hasArrived;

    public static List<Goal> Goals => goals.Value;

    /// <summary>Something of the place that comes or goes with a step: when all has been said, so that nobody vanishes in mid-sentence.</summary>
    public static void Change(Action change)
    {
        if (World.Find<QuestStage>() is not { } stage)
        {
            change();
            return;
        }
        changes.Value.Add(change);
        stage.due ??= stage.StartRoutine(stage.ArrangeSoon());
    }

    /// <summary>Something is to follow by itself after so many seconds.</summary>
    public static void LookAgain(float seconds)
    {
        if (World.Find<QuestStage>() is { } stage) stage.After(seconds, () => stage.due ??= stage.StartRoutine(stage.ArrangeSoon()));
    }

    public void Heard(QuestMessage message)
    {
        hasArrived |= message.Name == Arrived;
        if (message.Name == Arrived && IsSentHere()) StartRoutine(CallNewShift());
        if (message.Name == Entered)
        {
            _ = TipsPartsController.config; // worked out behind the loading screen, not when a task first asks where something is found
            if (GameManager.DoRestartHeroAfterDeath) KeepFoesAway();
            return;
        }
        due ??= StartRoutine(ArrangeSoon());
    }

    /// <summary>
    /// A task of the story sends the hero here for the first time, so he finds people at work even if he has cleared the place before. Whoever comes
    /// back from below finds it as he left it.
    /// </summary>
    private static bool IsSentHere() => LocationManager.Instance is { isNew: false, setHeroPosition: false } && IsNewShiftDueAt(Scenes.Active.Name);

    /// <summary>Whether he will find such people there.</summary>
    public static bool IsNewShiftDueAt(string scene) => scene != nameof(SceneName.Home) && QuestBook.Stories.Any(story =>
        story.Running is { State: QuestState.Active } quest && QuestUtilities.IsOfStory(quest)
        && quest.Nodes.Find(node => node.Place == scene) is { State: QuestNodeState.Active, Objective: Objective.Reach { Spot: null } });

    private static IEnumerator<Wait> CallNewShift()
    {
        yield return Wait.Frame; // those whom the place has restored stand there only now
        LocationManager.Instance?.CallNewShift();
    }

    protected override void SwitchedOn()
    {
        foreach (string message in (string[])[Entered, Arrived, "SaveInventory", QuestMessages.StateChanged, QuestMessages.Deleted])
            QuestBus.Listen(this, message);
    }

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Started() => Every(0.5f, FollowErrands);

    /// <summary>After a frame, everything that the place has restored has started.</summary>
    private IEnumerator<Wait> ArrangeSoon()
    {
        yield return Wait.Frame;
        if (!hasArrived && IsSomethingSaid(0))
        {
            PutSpeakers();
            TakeAway();
        }
        Component? speaker = null;
        for (float waited = 0; !hasArrived && IsSomethingSaid(waited); waited += GameTime.RealDelta)
        {
            speaker = TalkStance.Partner as Component ?? speaker;
            yield return Wait.Frame;
        }
        while (InventoryWindow.Instance is { window.isVisible: true } && AreFoesDue()) yield return Wait.Frame;
        due = null;
        foreach (var change in changes.Value.ToArray()) change();
        changes.Value.Clear();
        if (LocationManager.Instance is { isInitializationCompleted: true } && LocationLoader.Instance is not { IsWorked: true }) Arrange();
        yield return Wait.Frame; // what was put there can be used from now on
        PutAllFirst();
        TalkOn(speaker.OrNone());
    }

    /// <summary>
    /// Whoever has just spoken, and has more to say or a question for the next step, goes on without being asked, but not to a hero who is to do
    /// something else first.
    /// </summary>
    private void TalkOn(Component? speaker)
    {
        QuestNode[] open = [.. QuestBook.Stories.Select(story => story.Running).OfType<Quest>().Where(quest => quest.State == QuestState.Active)
            .SelectMany(quest => quest.Nodes).Where(node => node.State == QuestNodeState.Active)];
        var fresh = open.Where(node => !steps.Contains(node)).ToArray();
        steps.Clear();
        steps.UnionWith(open);
        if (speaker == null || PlayerMainCharacterController.Instance is not { IsDead: false, IsPressed: false } hero || QuestWindows.IsAnyVisible) return;
        float apart = Vector3.Distance(hero.Position, speaker.Position);
        foreach (var node in fresh)
        {
            var person = node.Objective switch
            {
                Objective.Use { Items: [], Errands.Length: 0, DealTitle: null, MayCount: true } talk when apart < WithinATalk => talk.Thing,
                Objective.Answer { Errands.Length: 0 } answer when apart < WithinAQuestion => answer.Thing, // he may have called out to him
                _ => null,
            };
            if (person is not (QuestPerson or QuestResident) || person.Object != speaker.Object || person.Interaction is not { CanInteract: true } use) continue;
            use.ApplyInteraction();
            return;
        }
    }

    /// <summary>What waits for the end of a fight is not waited for.</summary>
    private static bool IsSomethingSaid(float waited) => LocationLoader.Instance is not { IsWorked: true }
        && QuestAlertUI.Instance is { } alert && (alert.IsVisible || alert.alertMessagesList.Count > 0 && waited < SecondsForTheFirstWord);

    /// <summary>Whoever comes with a step may be the one who speaks, so he is there before his words; and so is what the hero has put up and speaks of.</summary>
    private static void PutSpeakers()
    {
        if (LocationManager.Instance is not { isInitializationCompleted: true }) return;
        foreach (var thing in QuestBook.Stories.SelectMany(story => story.Things))
            if ((thing is QuestPerson or QuestExtra || thing.IsMade) && thing.Spot.IsHere && thing.IsWanted) thing.Put();
    }

    /// <summary>What the hero has picked up doesn't lie there while he speaks of it.</summary>
    private static void TakeAway()
    {
        foreach (var thing in QuestBook.Stories.SelectMany(story => story.Things))
            if (thing is QuestProp { Vanishes: true, Body: not null } && thing.Spot.IsHere && !thing.IsWanted) thing.Retire();
    }

    /// <summary>They don't come over the hero while he looks into a box, before he has been told why.</summary>
    private static bool AreFoesDue() => QuestBook.Stories.Any(story => story.Things.OfType<QuestFoes>().Any(foes => foes.AreDue));

    /// <summary>The hero wakes with nothing on, be it that he has just died or that the game was closed while he lay dead.</summary>
    private void KeepFoesAway()
    {
        respite?.Stop();
        QuestFoes.BeginRespite();
        respite = StartRoutine(CallFoesBack());
    }

    private IEnumerator<Wait> CallFoesBack()
    {
        while (QuestFoes.IsRespite)
        {
            yield return Wait.Seconds(0.5f);
            if (LocationLoader.Instance is not { IsWorked: true }
                && QuestBook.Stories.Any(story => story.Things.OfType<QuestFoes>().Any(foes => foes.AreMet)))
                QuestFoes.EndRespite();
        }
        due ??= StartRoutine(ArrangeSoon());
    }

    private void Arrange()
    {
        foreach (var mark in marks) mark.OrNone()?.Destroy();
        marks.Clear();
        Goals.Clear();
        ForgetErrands();
        WorkInHand[] before = [.. repairs];
        repairs.Clear();
        errandPlaces.Clear();
        BuildingCameraController.Instance?.site = null;
        foreach (var story in QuestBook.Stories)
        {
            foreach (var thing in story.Things)
            {
                if (!thing.Spot.IsHere) continue;
                if (thing.IsWanted) Put(thing);
                else thing.Retire();
                if (thing is QuestBox { HasWhatHeLacks: true, Object: { } box }) errandPlaces.Add((() => box.OrNone()?.Position, null));
            }

            if (story.Giver is { Object: { } giver, IsOffering: true })
            {
                marks.Add(QuestMarks.OverGiver(() => QuestPace.IsCalm ? giver.OrNone()?.Position : null));
                if (giver.GetInChildren<LetterObject>() == null) errandPlaces.Add((() => giver.OrNone()?.Position, null)); // a note can wait for the fallen
            }
            if (story.Running is not { State: QuestState.Active } quest) continue;
            MarkSteps(quest);
            if (hasArrived) QuestSpares.Hand(quest);
        }
        ShowAhead();
        if (MiniQuestsController.Instance is { SendsHome: true } && LocationExit.WayOut(PlayerMainCharacterController.Instance?.Position ?? default) is { } way)
            marks.Add(QuestMarks.Over(() => way.OrNone()?.Position, "home"));
        else if (StoryAhead.Way is { } ahead)
        {
            var mark = QuestMarks.Over(() => ahead.OrNone()?.Position, QuestUtilities.MainIcon);
            marks.Add(mark);
            if (ahead is ISpeaker)
            {
                mark.Need<MapMarker>().Caption = StoryAhead.Next!.Definition.Title;
                errandPlaces.Add((() => ahead.OrNone()?.Position, null));
            }
        }
        foreach (var repair in before.Except(repairs)) repair.OrNone()?.Object.Destroy();
        hasArrived = false;
        MarkSources();
    }

    /// <summary>What comes before the player's eyes doesn't jump into the picture. What belongs to the place has stood there all along.</summary>
    private void Put(Staged thing)
    {
        bool wasThere = thing is QuestResident or QuestThing { IsSeenAhead: true } || thing.Body != null;
        thing.Put();
        if (!wasThere && !hasArrived && thing.Body is { } body) thing.Comes(body);
    }
}
