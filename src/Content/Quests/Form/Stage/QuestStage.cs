namespace Tavrel.Content.Quests;

/// <summary>
/// Keeps the open place as the journal says: on arrival, after each step and when the bag is put away, it puts in what is missing
/// and moves the marks. Since nothing depends on what was placed before, no restart, death or renewal leaves a quest without its things.
/// </summary>
internal sealed class QuestStage : Component, IQuestListener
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
    private readonly List<Vector3> errandPlaces = [];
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
        foreach (var place in errandPlaces) PutFirst(place);
        errandPlaces.Clear();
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
        foreach (var errand in errands) errand.IsErrand = false;
        errands.Clear();
        WorkInHand[] before = [.. repairs];
        repairs.Clear();
        errandPlaces.Clear();
        foreach (var story in QuestBook.Stories)
        {
            foreach (var thing in story.Things)
            {
                if (!thing.Spot.IsHere) continue;
                if (thing.IsWanted) Put(thing);
                else thing.Retire();
                if (thing is QuestBox { HasWhatHeLacks: true, Object: { } box }) errandPlaces.Add(box.Position);
            }

            if (story.Giver is { Object: { } giver, IsOffering: true })
            {
                marks.Add(QuestMarks.OverGiver(() => QuestPace.IsCalm ? giver.OrNone()?.Position : null));
                errandPlaces.Add(giver.Position);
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
                errandPlaces.Add(ahead.Position);
            }
        }
        foreach (var repair in before.Except(repairs)) repair.OrNone()?.Object.Destroy();
        hasArrived = false;
        MarkSources();
    }

    /// <summary>One thing in each place: what can be used comes before what is only seen.</summary>
    private static void ShowAhead()
    {
        const float Room = 1;
        var here = QuestBook.Stories.SelectMany(story => story.Things).OfType<QuestThing>().Where(thing => thing.Spot.IsHere).ToList();
        var taken = here.Select(thing => thing.Object).OfType<SceneObject>().Select(thing => thing.Position).ToList();
        foreach (var thing in here) thing.ShowAhead(place =>
        {
            if (taken.Exists(other => Vector3.Distance(other, place) < Room)) return false;
            taken.Add(place);
            return true;
        });
    }

    /// <summary>The trees, plants and rocks that yield what the hero is to bring or gather. They are green on the map.</summary>
    private static void MarkSources()
    {
        uint[] wanted = [.. QuestBook.Stories.Select(story => story.Running).OfType<Quest>().Where(quest => quest.State == QuestState.Active)
            .SelectMany(quest => quest.Nodes).Where(node => node.State == QuestNodeState.Active).SelectMany(node => node.Objective switch
            {
                Objective.Gather gather => [gather.Item],
                Objective.Collect or Objective.Use or Objective.Answer => ((Objective)node.Objective).Needs
                    .Where(set => QuestItems.Count((int)set.item) < set.amount),
                _ => Enumerable.Empty<ItemSet>(),
            }).Select(set => (uint)set.item)];
        foreach (var thing in LocationSettings.Instance?.Interactables ?? [])
        {
            thing.IsSought = Array.Exists(wanted, thing.Gives);
            if (thing.Object.Get<MapMarker>() is not { } marker) continue;
            if (thing.IsSought) marker.SetGreenColorMarkerToQuest();
            else marker.ResetColorMarkerToQuest();
        }
    }

    /// <summary>What comes before the player's eyes doesn't jump into the picture. What belongs to the place has stood there all along.</summary>
    private void Put(Staged thing)
    {
        bool wasThere = thing is QuestResident or QuestThing { IsSeenAhead: true } || thing.Body != null;
        thing.Put();
        if (!wasThere && !hasArrived && thing.Body is { } body) thing.Comes(body);
    }

    /// <summary>A step in a place below this one, above it or beside it marks the way there.</summary>
    private void MarkSteps(Quest quest)
    {
        var asked = new HashSet<QuestThing>(); // a mark for each question, not for each answer
        foreach (var node in quest.Nodes)
        {
            if (node is not { State: QuestNodeState.Active, Objective: Objective objective }) continue;
            if (objective is Objective.Answer answer && !asked.Add(answer.Thing)) continue;
            // A companion who waits is marked wherever the escort leads.
            bool isHere = objective is Objective.Escort || (node.Place ?? Scenes.Active.Name) == Scenes.Active.Name;
            if (isHere && objective is Objective.Build { Site: { } site }) marks.Add(QuestMarks.Over(site.Find, QuestUtilities.IconOf(quest)));
            if (isHere) foreach (var (item, name) in objective.Errands) marks.Add(QuestMarks.Over(() => WhereItLies(item, name), QuestUtilities.SideIcon));
            Component? way = node.Place == null ? null
                : World.FindAll<LocationTransition>().Find(way => way.moveToLocation?.sceneToLoad.ToString() == node.Place)
                ?? (Component?)World.FindAll<LocationExit>().Find(way => way.SceneNameTo == node.Place);
            if (isHere && objective.OneOfMany != null)
            {
                Goals.Add(new(quest, objective, () => objective.OneOfMany, isHere, IsOneOfMany: true));
                marks.Add(QuestMarks.OnTheMap(() => Target() == null ? objective.OneOfMany : null, quest));
            }
            Vector3? Target() => objective.BoxToOpen ?? (isHere ? objective.Target : null) ?? way.OrNone()?.Position;
            if (objective is Objective.Reach { IsLed: true } || Target() is not { } target) continue;
            var mark = QuestMarks.Over(Target, QuestUtilities.IconOf(quest));
            QuestMarks.Name(mark, quest);
            marks.Add(mark);
            Goals.Add(new(quest, objective, Target, isHere || objective.BoxToOpen != null));
            errandPlaces.Add(target);
            if (isHere && objective is Objective.Mend { Piece: { } piece } && piece.GetInChildren<BenchObject>() is { } bench && WorkInHand.On(bench) is { } repair)
                repairs.Add(repair);
        }
    }

    /// <summary>None once it has been taken out.</summary>
    public static Vector3? WhereItLies(ItemName item, string box) =>
        BoxTriggerCache.Instance.FindByUniqueName(box) is { } holder && holder.ExistItem((int)item) ? holder.Position : null;

    /// <summary>What is to be used there comes before whatever else lies about, even if somebody has fallen beside it.</summary>
    private void PutFirst(Vector3 place)
    {
        float Away(InteractionObject thing) => Vector3.Distance(thing.Position, place);
        List<InteractionObject> near =
            [.. (LocationSettings.Instance?.Interactables ?? []).Where(thing => thing != null && Away(thing) <= AtTheMark && !IsInRepair(thing))];
        foreach (var thing in near.Where(thing => Away(thing) <= near.Min(Away) + OfOneThing))
        {
            thing.IsErrand = true;
            errands.Add(thing);
        }
    }

    private static bool IsInRepair(InteractionObject thing) => thing is BenchObject && thing.Object.GetInChildren<WorkInHand>() != null;
}
