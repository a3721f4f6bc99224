namespace Tavrel.Content.Quests;

/// <summary>The ordinary steps. The first argument of each is its node id, under which its words stand.</summary>
internal abstract partial class QuestStory
{
    /// <summary>Travel to that place. The following steps are there too.</summary>
    /// <param name="load">What they will take, if the hero is told so before he leaves. He can also arrive without it.</param>
    protected Step Go(string node, SceneName scene, params ItemSet[] load)
    {
        In(scene);
        var place = new Spot(scene);
        var step = Step(node, new Objective.Reach(null) { Load = load }, new TestQuestCondition(_ => HasArrived(place)));
        if (load.Length > 0) Suffix(step.Node, _ => string.Concat(load.Select(set => CountOf(step.Node, set, isGiven: true))));
        return step;
    }

    protected Step Go(string node, Spot spot, float radius = 4.5f) =>
        Step(node, new Objective.Reach(spot), new TestQuestCondition(_ => IsNear(spot, radius)));

    protected Step Talk(string node, QuestThing person) => Bring(node, person);

    protected Step Use(string node, QuestThing thing) => Bring(node, thing);

    /// <summary>Talk to somebody, or use something, with these in the bag; they are taken. Without them, node/Wait/1… is said.</summary>
    protected Step Bring(string node, QuestThing to, params ItemSet[] items)
    {
        In(to);
        var step = Step(node, new Objective.Use(to, items), new UseCondition(to, items)).With(to);
        if (items.Length > 0) CountItems(step, items, needsAll: false);
        return step;
    }

    /// <summary>Pay these in the repair window that the thing opens; its trigger has this quest's id.</summary>
    protected Step Repair(string node, QuestThing thing, params ItemSet[] items)
    {
        var step = Bring(node, thing, items).Until(id + ":Repaired");
        step.Node.Objective = (Objective.Use)step.Node.Objective! with { IsRepair = true };
        return step;
    }

    /// <summary>As <see cref="Bring"/>, but he agrees to it in the deal popup, whose title is node/Title.</summary>
    protected Step Deal(string node, QuestThing with, params ItemSet[] items)
    {
        var step = Bring(node, with, items).Until($"{NpcEvents.MESSAGE_NpcDealComplete}:{id}");
        step.Node.Objective = (Objective.Use)step.Node.Objective! with { DealTitle = Term(node + "/Title") };
        return step;
    }

    /// <summary>
    /// Open that box, and take out what the quest has put into it. At home he may put it straight into another; from elsewhere he has to carry it.
    /// </summary>
    protected Step Search(string node, QuestBox box)
    {
        In(box);
        var step = Step(node, new Objective.Search(box), new UseCondition(box, [])).With(box);
        if (box.Items.Length == 0) return step;
        bool withHome = box.Spot.Scene == SceneName.Home;
        step.Node.Conditions.Add(new FetchCondition(box, withHome));
        if (box.Items is not [{ amount: 1 }]) ListItems(step, box.Items, withHome, box);
        return step;
    }

    /// <summary>
    /// Take these out of a box of the place. It is done when they are no longer in it, so that what is put straight on counts, and so that
    /// a box that has been pulled down holds nobody up.
    /// </summary>
    /// <param name="box">Its unique name.</param>
    protected Step Take(string node, string box, params ItemName[] items)
    {
        var place = new Spot(Here);
        var objective = new Objective.Take(box, items);
        return Step(node, objective, new TestQuestCondition(_ => HasArrived(place) && objective.IsHad));
    }

    /// <summary>Defeat the enemies that the quest brings. Only one such step may be active at a time.</summary>
    protected Step Kill(string node, Spot spot, params Squad[] foes) => Fight(node, new(this, node, spot, foes, hunts: false));

    /// <summary>Lay to rest the very one whom the place remembers under that name.</summary>
    protected Step LayToRest(string node, Spot spot, string resident, Breed kind) =>
        Fight(node, new(this, node, spot, [kind], hunts: false) { Resident = resident });

    /// <summary>As <see cref="Kill"/>, but they come for the hero.</summary>
    protected Step Defend(string node, Spot from, params Squad[] foes) => Fight(node, new(this, node, from, foes, hunts: true));

    /// <summary>As soon as one of them has fallen and the place hears of it, others come from the rear.</summary>
    protected Step Defend(string node, Spot from, Squad[] foes, Spot rear, Squad[] late) =>
        Fight(node, new(this, node, from, [.. foes, .. late], hunts: true) { Rear = (rear, late.Sum(squad => squad.Count)) });

    /// <summary>Defeat so many of the enemies that are there without the quest.</summary>
    /// <param name="kind">A breed, or for walkers a trade; null for any.</param>
    protected Step Hunt(string node, int count, Enum? kind = null)
    {
        string? scene = Here is { } here ? GameManager.Scenes[here] : null;
        CounterMessage death;
        if (kind != null) death = new("EnemyDead", kind.ToString()!, Value: scene);
        else if (scene != null) death = new("EnemyDead", scene);
        else death = new("EnemyDeadForQuest");
        return Count(node, new Objective.Hunt(kind?.ToString()), count, death);
    }

    /// <summary>
    /// Defeat all enemies of the place where the step begins. No other place counts. Whoever comes later has to go too, and is in the number that
    /// is shown: it always says how many can still be found.
    /// </summary>
    protected Step Clear(string node)
    {
        var place = new Spot(Here);
        var step = Step(node, new Objective.Hunt(null), new TestQuestCondition(quest =>
        {
            if (!HasArrived(place)) return false;
            if (!quest.HasTag(node)) quest.SetTag(node, Scenes.Active.Name);
            quest.Nodes.Find(step => step.Id == node)!.Place = quest.GetTag(node); // elsewhere it doesn't speak of "here"
            if (quest.GetTag(node) != Scenes.Active.Name) return false;
            int standing = QuestFoes.StandingFor(Id);
            quest.GetCounter(node)!.Value = standing;
            return standing == 0;
        }));
        Definition.Counters.Add(new(node));
        Suffix(step.Node, quest => quest.GetCounter(node)!.Value is > 0 and var left
            ? " " + Translations.Fill(Translations.Format("Quest/StillHere"), ("count", left)) + AtWork(quest) : "");
        return step;

        string AtWork(Quest quest) => quest.GetTag(node) == Scenes.Active.Name && Crew.AllBelow is > 0 and var below
            ? "\n" + Translations.Fill(Translations.Format("Quest/AtWork"), ("count", below)) : "";
    }

    /// <summary>That person gets up and follows, through any places, until both stand at the spot. When he falls he can be helped up.</summary>
    /// <param name="orIn">The place behind the spot, if the two may also have gone on to there.</param>
    protected Step Escort(string node, QuestPerson person, Spot to, float radius = 6, SceneName? orIn = null) =>
        Escort(node, Companion(person), to, radius, orIn);

    protected Step Escort(string node, QuestCompanion companion, Spot to, float radius = 6, SceneName? orIn = null)
    {
        const float BesideHim = 5, SecondsToComeUp = 1.5f;
        Here = to.Scene;
        OnSuccess(new CallQuestAction(FollowerCharacterController.ReturnWeapons)); // where the step was done before he gave it back at its end
        return Step(node, new Objective.Escort(companion, to) { IsAwaited = true }, new TestQuestCondition(_ =>
                companion.Follower is { IsDead: false } follower && (IsThere(follower) || orIn != null && HasArrived(new(orIn))) && HasComeUp(follower)))
            .With(companion)
            .Sends($"{NpcEvents.SET_NPC_INTERACTABLE}:{companion.NpcId}:1").Sends($"{NpcEvents.SET_NPC_FOLLOW_MAIN_CHARACTER}:{companion.NpcId}")
            .ThenSends($"{NpcEvents.SET_NPC_CONTROL_STATE_QUESTPACKAGE}:{companion.NpcId}")
            .ThenSends($"{NpcEvents.CLEAR_SAVE_NPC_DATA}:{companion.NpcId}").OnDone(new CallQuestAction(FollowerCharacterController.ReturnWeapons));

        bool IsThere(Component follower) => HasArrived(to) && to.Find() is { } place && Vector3.Distance(follower.Position, place) < radius;

        // Or he would take his leave across the road.
        static bool HasComeUp(Component follower) => QuestAlertUI.Instance is not { Attention.SecondsAtRest: < SecondsToComeUp }
            || Vector3.Distance(follower.Position, PlayerMainCharacterController.Instance!.Position) < BesideHim;
    }

    /// <summary>Have these in the bag or at home, from wherever. They stay there.</summary>
    protected Step Collect(string node, params ItemSet[] items) =>
        CountItems(Step(node, new Objective.Collect(items)), items, needsAll: true, withHome: true);

    /// <summary>Find what a script has hidden in boxes of the place. The next such box gets the mark.</summary>
    protected Step Rummage(string node, ItemSet set, Spot neededAt) =>
        CountItems(Step(node, new Objective.Collect([set]) { NeededAt = neededAt }), [set], needsAll: true);

    /// <summary>Make so many, by hand or at a bench of the home, wherever the steps around it are.</summary>
    protected Step Craft(string node, ItemName item, int count = 1)
    {
        var step = Count(node, new Objective.Craft(new(item, count)), count, new("Craft", item.ToString(), CounterChange.AddValue));
        if (Here != SceneName.Home) step.Node.Place = null;
        Suffix(step.Node, _ => string.Concat(Objective.Craft.PartsOf(item)
            .Where(static part => QuestItems.Count((int)part.item, withHome: true) + Workplaces.LaidIn(part.item) < part.amount)
            .Select(part => CountOf(step.Node, part, withHome: true))));
        return step;
    }

    /// <summary>Have so many of it standing at home, and leave building mode.</summary>
    /// <param name="site">Where the step's words say that it is to stand. Anywhere else counts too.</param>
    protected Step Build(string node, ItemName item, int count = 1, Spot? site = null)
    {
        In(SceneName.Home);
        var step = Step(node, new Objective.Build(new(item, count)) { Site = site }, new TestQuestCondition(quest =>
            (quest.GetCounter(node)!.Value = QuestBuildings.CountByResult(item)) >= count
            && BuildingAssistant.Instance is not { isBuildingMode: true }))
            .OnDone(new CallQuestAction(static _ => QuestAlertUI.Instance?.ExpectAnswer())); // what is said of it comes while he looks at it
        return Counted(step, new(node, count));
    }

    protected Step Wear(string node, ItemName item) => Step(node, new Objective.Apply(item), new TestQuestCondition(_ =>
        Array.Exists(InventoryManager.GetAllCurrentEquippableItemsInventory(), worn => worn.ID == (uint)item)));

    /// <summary>Eat, drink or apply it.</summary>
    protected Step Consume(string node, ItemName item) => Step(node, new Objective.Apply(item), On($"UseItem:{item}"));

    /// <summary>Succeed in other quests, in any order. What the one in hand asks for stands below: the HUD has room for one main task alone.</summary>
    protected Step Finish(string node, params string[] quests)
    {
        var errands = new Objective.Finish(quests);
        var step = Step(node, errands, new TestQuestCondition(_ => Array.TrueForAll(quests, QuestUtilities.IsQuestSuccessful)));
        step.Node.Place = null;
        Suffix(step.Node, _ => errands.InHand is { } task ? "\n" + TrackQuestHUDController.GetTasks(task)[^1].Text : "");
        return step;
    }

    /// <summary>Nothing to do until a script sends this.</summary>
    /// <param name="at">Whoever or whatever it depends on. The mark is there.</param>
    protected Step Await(string node, string message, Func<Vector3?>? at = null) => Step(node, new Objective.Wait { At = at }, On(message));

    /// <summary>Nothing to do for so many seconds of play.</summary>
    /// <param name="at">Where the hero can make it shorter. The mark is there.</param>
    protected Step Pause(string node, int seconds, Spot? at = null)
    {
        Definition.Counters.Add(new(node, seconds, seconds));
        return Step(node, new Objective.Wait { IsPause = true, At = at is { } spot ? spot.Find : null }, new TimerQuestCondition(node)).OnStart(new SetCounterQuestAction(node, seconds));
    }

    /// <summary>
    /// Inside <see cref="Either"/>: talking to that person asks person/Ask/1…, with a button for each answer, captioned node/Answer.
    /// An answer that costs items is only offered to a hero who has them. One that stands alone can be put off, as before hours pass.
    /// </summary>
    protected Step Answer(string node, QuestThing person, params ItemSet[] costs)
    {
        In(person);
        var answer = new Objective.Answer(person, Term(node + "/Answer"), costs);
        return Step(node, answer, new UseCondition(person, costs, answer: node)).With(person);
    }

    protected static bool HasArrived(Spot spot) =>
        spot.IsHere && LocationLoader.Instance is { IsShown: false } && PlayerMainCharacterController.Instance is { IsDead: false };

    protected static bool IsNear(Spot spot, float radius) =>
        HasArrived(spot) && spot.Find() is { } place && Vector3.Distance(place, PlayerMainCharacterController.Instance!.Position) < radius;

    private void In(Staged thing) => Here = thing.Spot.Scene;

    private Step Fight(string node, QuestFoes foes)
    {
        Things.Add(foes);
        In(foes);
        var step = Count(node, new Objective.Defeat(foes), foes.Count, new("EnemyDeadForQuest", Value: id)).With(foes);
        Suffix(step.Node, _ => foes.AreHeldBack ? "\n" + Translations.Format("Quest/HeldBack") : "");
        return step;
    }

    private Step Count(string node, Objective objective, int count, CounterMessage message) => Counted(
        Step(node, objective, new CounterQuestCondition(node)).OnStart(new SetCounterQuestAction(node, 0)),
        new(node, count) { Messages = [message], WhileNode = node });

    private Step Counted(Step step, QuestCounter counter)
    {
        Definition.Counters.Add(counter);
        if (counter.Max > 1) Suffix(step.Node, quest => $"  {Math.Min(counter.Max, quest.GetCounter(counter.Name)!.Value + Unheard(quest, step.Node.Id))}/{counter.Max}");
        return step;
    }

    /// <summary>What has just been done for the step, and counts in a moment.</summary>
    private static int Unheard(Quest quest, string node) =>
        quest.Nodes.Find(step => step.Id == node) is { State: QuestNodeState.Active, Objective: Objective objective, Place: var place }
        && (place ?? Scenes.Active.Name) == Scenes.Active.Name ? objective.Unheard : 0;

    protected Step CountItems(Step step, ItemSet[] items, bool needsAll, bool withHome = false)
    {
        Definition.Counters.Add(new(step.Node.Id));
        step.Node.Conditions.Add(new BagCondition(items, needsAll, counter: step.Node.Id, withHome));
        ListItems(step, items, withHome);
        return step;
    }

    /// <summary>A line of its own: how many of it the hero has, and where the rest is.</summary>
    /// <param name="isGiven">A better kind would do too.</param>
    protected string CountOf(QuestNode step, ItemSet set, bool withHome = false, bool isFetched = false, bool isGiven = false)
    {
        uint owned = isGiven ? QuestItems.CountServing(set.item, withHome) : QuestItems.Count((int)set.item, withHome);
        if (IsHandedOver(step)) owned += QuestItems.CountServingInPocket(set.item);
        uint has = Math.Min((uint)set.amount, owned);
        return $"\n{ItemManager.database[set.item].nameLocalize}  {has}/{set.amount}{(isFetched || has == set.amount ? "" : Whereabouts.Of(this, step, set, has, withHome))}";
    }

    /// <summary>Now or where he is going. Then it may come out of his pocket.</summary>
    private static bool IsHandedOver(QuestNode step) => step.Objective is Objective.Use or Objective.Reach or Objective.Wait;

    /// <summary>A line for each, with how many of them the hero has, and one more if he looks for what is in his pocket.</summary>
    /// <param name="box">They lie in it, so that what lies elsewhere is no matter, nor are they themselves until he has opened it, if he has to.</param>
    private void ListItems(Step step, ItemSet[] items, bool withHome = false, QuestBox? box = null) => Suffix(step.Node, _ =>
    {
        if (box is { HasBeenOpened: false } && step.Node.Conditions.Exists(static condition => condition is UseCondition)) return "";
        bool isGiven = step.Node.Conditions.Exists(static condition => condition is UseCondition or BagCondition); // no window asks for them
        bool countsHome = withHome || step.Node.Objective is Objective.Use { TakesFromBoxes: true };
        var lines = items.Select(set => CountOf(step.Node, set, countsHome, isFetched: box != null, isGiven));
        bool isTakenOut = IsHandedOver(step.Node) && QuestItems.AreAtHand(items);
        return string.Concat(lines) + (!isTakenOut && QuestItems.AreInPocket(items, countsHome) ? "\n" + Translations.Format("Quest/NotThePocket") : "");
    });
}
