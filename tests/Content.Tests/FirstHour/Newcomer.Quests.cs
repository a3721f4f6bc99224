/*
 * Plays a quest to its end the way a person would, through keys, clicks and walking. Play picks an
 * active node, hands it to Attempt and settles whatever talk or fall follows, until that node
 * stops being active. Attempt first gets what the objective needs, goes to its place, then acts by
 * the kind of objective. Approach does the walking, UseOn the use key, and Linger the waiting, and
 * all of them stop to deal with pursuers. Attempt reports no result: success is read from the
 * quest's state, and a try that comes to nothing is simply repeated.
 */
namespace Tavrel.Content.Tests.FirstHour;

/// <summary>He reads the active step and does it. He sends no quest message, sets no node and jumps to no point.</summary>
internal sealed partial class Newcomer
{
    /// <summary>
    /// Bounds the tries at a giver as well as those at one step. Tries 0 to 7 are made, and the
    /// assertion fails when a ninth would begin. A single fruitless try is ordinary, since a fight
    /// or a fall may cut it short.
    /// </summary>
    private const int TriesAStep = 8;

    /// <summary>Where there is a choice of steps, he takes the last instead of the first.</summary>
    public bool PrefersLast { get; init; }

    /// <summary>Called before he sets about each step.</summary>
    public Action? StepBegins { get; set; }

    /// <summary>Called when he has woken at home with nothing.</summary>
    public Action? Woken { get; set; }

    /// <summary>Goes to whoever offers the quest and takes it.</summary>
    public void Accept(QuestStory story)
    {
        // The quest passed in must have a giver, as the operator here checks nothing.
        var giver = story.Giver!;
        for (int tries = 0; story.IsOnOffer; tries++)
        {
            Assert.True(tries < TriesAStep, $"{giver.Name} doesn't start it");
            // A giver without a scene makes the destination null, just as a step without a place
            // does in Attempt. If he doesn't arrive, the round is spent and the loop tries again.
            if (TravelTo(giver.Spot.Scene is { } scene ? GameManager.Scenes[scene] : null)) UseThing(giver, () => !story.IsOnOffer);
        }
        Settle();
    }

    /// <summary>Takes the notice in sight down from the board at home.</summary>
    public void TakeNotice()
    {
        // Returns quietly if he doesn't get home, so a caller who relies on the notice has to look
        // at the quest afterwards.
        if (!TravelTo("Home")) return;
        UseOn(World.Find<Callboard_IteractionObject>()!, () => World.Find<CallboardUI>() != null);
        game.Wait(0.3f);
        game.Click("Take it down");
        Settle();
    }

    /// <summary>Plays until the quest is no longer active, and fails at a step that he can't finish.</summary>
    public void Play(QuestStory story)
    {
        game.Until(() => !CutScene.IsPlaying);
        Settle();
        // The running quest is read anew each round. A missing quest or any state but Active ends
        // the loop, so whoever needs a particular outcome must check it after the call.
        while (story.Running is { State: QuestState.Active } quest)
        {
            // The second Objective is a type pattern: active nodes with no objective, or with one
            // of another type, are left out. If only such nodes are active, the assertion below
            // fails instead of looping for ever.
            var open = quest.Nodes.FindAll(node => node is { State: QuestNodeState.Active, Objective: Objective });
            Assert.True(open.Count > 0, "at no step");
            var step = PrefersLast ? open[^1] : open[0];
            // Looks the node up by its id again instead of trusting the object in step. If the
            // quest or the node is gone, the state is null, which differs from Active and so
            // counts as over.
            bool IsOver() => story.Running?.GetNode(step.Id)?.State != QuestNodeState.Active;
            StepBegins?.Invoke();
            if (PlansAhead) ReadStep();
            if (PlansAhead && step.Place != null && step.Place != game.Here && story.Start != QuestStart.FirstDays) BeforeMovingOn();
            for (int tries = 0; !IsOver(); tries++)
            {
                Assert.True(tries < TriesAStep, $"at {step.Id} in {game.Here}");
                if (PlansAhead && Bag.GetEmptySlotsCount() == 0) MakeRoom(forValue: 250); // somebody may hand him something
                Attempt(story, step, IsOver);
                Settle();

                // The key that ends a talk may open the window of somebody who has just become a companion.
                if (ItemWindows.Existing<NpcUI>() is { window.isVisible: true }) game.Press(Key.Escape);
            }
            Diary.Note($"{story.Id}: {step.Id} is over");
        }
        // Emptied after the last step and not between steps, so entries last for the whole quest.
        // A quest played from within another, as for Objective.Finish, empties it too.
        needed.Clear();
    }

    /// <summary>Gets up if he has fallen, and hears out whoever speaks.</summary>
    public void Settle()
    {
        // Wants a run of quiet steps before going on. Anything heard sets the count back to 0,
        // which the loop raises to 1, so 24 more quiet steps must follow. A line that comes a few
        // steps after the last is therefore still heard.
        for (int quiet = 0; quiet < 25; quiet++)
        {
            if (Hero.IsDead) Recover();
            if (Listen()) quiet = 0;
            game.Step();
        }
        if (TakeTime()) Settle();
    }

    /// <summary>
    /// Makes one try at a step and may give up at any point, because Play looks at the node and
    /// calls again. The order matters: needs first, then a companion, then the journey, then the
    /// act itself. The step may end during the preparations, so isOver is asked between them.
    /// </summary>
    private void Attempt(QuestStory story, QuestNode step, Func<bool> isOver)
    {
        var objective = (Objective)step.Objective!;
        // Here the usual order is turned round: he goes to the place first and has to find what is
        // hidden there before he sets about obtaining it.
        if (objective is Objective.Collect { NeededAt: not null } && !(TravelTo(step.Place) && FindsHidden(objective.Needs))) return;
        if (!Obtain(objective.Needs, story, mayBeHanded: objective is not Objective.Collect) || isOver()) return;
        // The companion has to be following before the journey, or he would arrive at the goal
        // alone.
        if (objective is Objective.Escort escorted && !Collect(escorted.Companion, story)) return;
        if (!TravelTo(step.Place) || isOver()) return;
        Heed(objective.Catches, story);

        switch (objective)
        {
            case Objective.Reach { Spot: not null }:
                Approach(() => objective.Target, isOver);
                break;
            case Objective.Escort escort:
                if (Approach(escort.To.Find, () => isOver() || Vector3.Distance(Hero.Position, escort.To.Find()!.Value) < 1.5f)) Linger(8, isOver);
                break;
            // Using the thing may open the repair window instead of ending the step. That window
            // ends the waiting as well, and its key is pressed only if it is open.
            case Objective.Use use:
                UseThing(use.Thing, () => isOver() || IsRepairOpen);
                if (!isOver()) Linger(2, () => isOver() || IsRepairOpen);
                if (IsRepairOpen) game.Press(GameKeys.TakeAll);
                break;
            case Objective.Answer choice:
                // Set before the talk opens, because Listen looks for this caption when it
                // chooses. UseOn lets go of the key once a quest window shows, and the Settle
                // after this attempt then gives the answer.
                answer = Translations.Format(choice.Caption);
                UseThing(choice.Thing, isOver);
                break;
            // A code of 417 becomes clicks on "Digit 4", "Digit 1" and "Digit 7", then "Confirm".
            // Without the lock's window in sight nothing is clicked, and the next try begins again
            // at the lock.
            case Objective.EnterCode entry:
                UseThing(entry.Lock, () => game.Sees("Confirm"));
                if (!game.Sees("Confirm")) break;
                foreach (char digit in entry.Code) game.Click("Digit " + digit);
                game.Click("Confirm");
                Linger(2, isOver);
                break;
            case Objective.Search search:
                Fetch(search.Box);
                Linger(2, isOver);
                break;
            case Objective.Take take:
                if (take.Box?.Object.GetInParent<ContainerObject>() is { } container) UseOn(container, () => IsBagOpen || isOver());
                Loot([.. take.Items.Select(item => new ItemSet(item))]);
                Linger(2, isOver);
                break;
            case Objective.Mend mend:
                if (!Approach(() => mend.Target, () => game.Sees("RepairThis"))) break;
                foreach (string button in (string[])["RepairThis", "ForResources", "Mend"]) game.Click(button);
                game.Press(Key.Escape);
                Linger(2, isOver);
                break;
            case Objective.MendHouse:
                game.Press(GameKeys.Repair);
                foreach (string button in (string[])["ForResources", "Mend"]) game.Click(button);
                game.Press(Key.Escape);
                Linger(2, isOver);
                break;
            case Objective.Defeat defeat:
                Slay(() => defeat.Foes.Living, isOver);
                break;
            case Objective.Hunt hunt:
                if (step.Place == null && game.Here == "Home" && !TravelTo(nameof(SceneName.LevelJungleEasy))) break;
                Slay(() => Enemies.Where(enemy => hunt.Kind == null || enemy.LocalizationNameKey == hunt.Kind), isOver);
                // With the step unfinished and none of the kind left here, waiting would bring
                // nothing, so he calls Renew. A null kind matches every enemy.
                if (!isOver() && !Hero.IsDead && !Enemies.Any(enemy => hunt.Kind == null || enemy.LocalizationNameKey == hunt.Kind)) Renew();
                break;
            case Objective.Build build:
                // Counts from 0 on every attempt, so after a try that was cut short it is isOver,
                // not the count, that keeps him from building too many.
                for (int built = 0; built < build.Item.amount && !isOver() && !Hero.IsDead; built++)
                {
                    Erect(build.Item.item, story);
                    Linger(1.5f, isOver);
                }
                break;
            case Objective.Craft craft:
                for (int made = 0; made < craft.Item.amount && !isOver() && !Hero.IsDead; made++) Make(craft.Item.item, story);
                break;
            case Objective.Gather gather:
                GatherMore(gather.Item, story, isOver);
                break;
            case Objective.Strip strip:
                TakeApart(strip.Item, story, isOver);
                break;
            case Objective.Stand stand:
                if (Approach(() => stand.Target, () => isOver() || Vector3.Distance(Hero.Position, stand.Target!.Value) < 1))
                    Linger(stand.Seconds + 5, isOver);
                break;
            case Objective.Cross cross:
                Cross(cross, isOver);
                break;
            case HoldOutObjective:
                Slay(() => Enemies.Where(enemy => enemy.QuestEnemy), isOver);
                Linger(4, isOver);
                break;
            case LoadObjective load:
                CarryLoad(load, isOver);
                break;
            // The condition runs out after 30, before the 32 given to Hold, so a device that
            // stands too long ends the hold through its condition and the step can be tried again.
            case Objective.Smash smash:
                if (smash.Device is { } device && Approach(() => smash.Target, () => isOver() || Away(device) < 2))
                    Hold(GameKeys.Attack, Within(30, () => isOver() || device.IsDead || IsHunted), 32, "breaking " + device.Name);
                Linger(2, isOver);
                break;
            case UpgradeObjective:
                UpgradeTheBike(story, isOver);
                break;
            // Plays the other quest right through from inside this attempt, with its own count of
            // tries for each step.
            case Objective.Finish { Open: { } other }:
                Play(other);
                break;
            case OfferingObjective offering:
                LayDown(offering);
                break;
            case SellObjective:
                Sell();
                break;
            case LosingStreak:
                PlayTheMachine(isOver);
                break;
            case BuyObjective:
                Buy();
                break;
            case ErrandObjective:
                RunErrand(isOver);
                break;
            case Objective.Feed feed:
                Feed(feed);
                break;
            case Objective.BreakOut:
                BreakOut();
                break;
            case TollmanObjective:
                FaceTheTollman(story, isOver);
                break;
            case VolunteerObjective:
                GatherUp("Clerk's first-aid box");
                FightTheVolunteer();
                Linger(3, isOver);
                break;
            case MarshalObjective:
                FaceTheMarshal(isOver);
                break;
            case SwapObjective:
                VisitErrandBoard();
                break;
            case PlanObjective plan:
                WorkFromPlan(plan, story, isOver);
                break;
            case Objective.Assemble assemble:
                Assemble(assemble.ObjectName, isOver);
                break;
            case VoyageObjective voyage:
                Sail(voyage.To);
                break;
            case Objective.Apply apply:
                Handle("right", Bag.Find((uint)apply.Item)!);
                if (RepairKitUI.IsKit(Bag.Find((uint)apply.Item))) UseRepairKit();
                CloseBag();
                Linger(2, isOver);
                break;
            // A Reach without a spot and a Finish with nothing open also end up here. For them the
            // journey was all there was to do, and two seconds are left for the node to change.
            default:
                Linger(objective is Objective.Wait ? 60 : 2, isOver);
                break;
        }
        // Runs after whichever case was taken, since it returns at once unless the mechanism's
        // window is visible. The early returns above skip it.
        PutPartsIn();
    }

    private void Recover()
    {
        if (PlayerPrefsX.GetBool(PrisonLocationBehaviour.ActiveKey) && game.Here != "Prison") WakeInPrison();
        else if (!GetUp()) Woken?.Invoke();
    }

    /// <summary>Waits, and defends himself meanwhile.</summary>
    public void Linger(float seconds, Func<bool> until)
    {
        // Made once, outside the loop, so time spent fighting counts towards the wait. If he is
        // attacked in the second half of a short wait, it may be over when the fight is, and he
        // doesn't begin it again.
        var isTime = Within(seconds, until);
        while (Keep(() => { }, () => isTime() || IsHunted, seconds + 5, "waiting") && !isTime()) Brawl();
    }

    /// <summary>On a quest he fights to the end, also where he would otherwise leave.</summary>
    private void Brawl()
    {
        if (IsBeaten) Hold(GameKeys.Attack, () => !IsHunted, 60, "fighting");
        else Fight();
        if (!Hero.IsDead && !IsHunted) Tend();
    }

    /// <summary>Walks there, through doors and whoever is in the way.</summary>
    private bool Approach(Func<Vector3?> place, Func<bool> until)
    {
        // Each leg ends at the goal, at a pursuer or when the goal vanishes. After a fight he sets
        // out afresh, for at most 30 legs. The goal is a function because it may move or
        // disappear, and a null gives up. If until holds at the start, he succeeds without a step.
        for (int legs = 0; legs < 30 && !Hero.IsDead && !until(); legs++)
        {
            if (place() is not { } goal) return false;
            OpenWayTo(goal);
            if (!Go(() => place() ?? goal, () => until() || IsHunted || place() == null, "the quest's mark")) return false;
            if (IsHunted && !until()) Brawl();
        }
        return !Hero.IsDead && until();
    }

    private void UseThing(QuestThing thing, Func<bool> isDone)
    {
        // Gives the thing up to a second to appear in the scene. If it doesn't, nothing happens
        // and the caller's next try looks again.
        Linger(1, () => thing.Interaction != null);
        if (thing.Interaction is { } target) UseOn(target, isDone);
    }

    private void UseOn(InteractionObject target, Func<bool> isDone)
    {
        bool IsAtHand() => Hero.interactionTarget == target.Object && Away(target) < 3;
        Vector3? Point() => (target.OrNone()?.ObjectPoint ?? target.OrNone()?.Object)?.Position;
        // Three ways to have arrived: the key already means the target, he is within 1 of its
        // point, or he is within 0.3 of the nearest walkable ground. The last serves points he
        // can't stand on: if the nearest floor is 1.4 away, he would never come within 1.
        bool IsThere() => IsAtHand() || Point() is { } point && (Vector3.Distance(point, Hero.Position) < 1
            || NavQuery.Nearest(point, 3, out var nearest) && Vector3.Distance(nearest, Hero.Position) < 0.3f);
        if (!Approach(Point, () => isDone() || !IsHunted && IsThere()) || isDone()) return;
        game.Wait(0.3f);

        // Where things stand close together, he tries it from its other sides.
        for (int side = 0; side < 4 && PlansAhead && target != null && !IsAtHand() && !IsHunted && !isDone(); side++)
        {
            // The four sides are quarter turns of one unit vector, so each place lies one unit
            // from the target at 0, 90, 180 or 270 degrees.
            var place = target.Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(side * 90));
            if (IsOpenTo(place)) Go(() => place, Within(3, () => target == null || IsAtHand() || IsHunted), target.Prompt);
            game.Wait(0.3f);
        }
        if (target == null || isDone()) return;

        // Whatever lies nearer takes the key, and has to go first.
        // One that stays is walked away from.
        if (!IsAtHand() && Hero.interactionTarget.OrNone()?.Get<InteractionObject>() is { } nearer)
        {
            if (!dealtWith.Contains(nearer)) Use(nearer);
            if (nearer == null || target == null) return;
            // Goes on along the line from the nearer thing through the target. With them at 0 and
            // 1, he heads for 2.2, which is 1.2 from the target but 2.2 from the other. The key
            // isn't pressed for the target on this path; that is left to a later try.
            var farSide = target.Position + Euler.Direction(nearer.Position, target.Position) * 1.2f;
            Go(() => farSide, Within(3, () => IsAtHand() || IsHunted), "the far side of " + target.Prompt);
        }
        else Hold(GameKeys.Interact, Within(target.InteractionTime + 3, () => isDone() || IsHunted || QuestWindows.IsAnyVisible), 60, target.Prompt);
    }

    private void Fetch(QuestBox box)
    {
        UseThing(box, () => IsBagOpen);
        // A box may be unsealed and still not show its contents. Then the chest inside is opened
        // separately, and looting waits until the bag window is really open.
        if (box.Object?.Get<SealedContainerObject>() is { isSealed: false } seal && !IsBagOpen) Open(seal.SealedChest);
        if (IsBagOpen) Loot(box.Items);
    }

    /// <summary>Goes back for a companion who waits or has fallen, and gets him to follow again.</summary>
    private bool Collect(QuestCompanion companion, QuestStory story)
    {
        if (companion.WaitsIn is not { } scene) return true;
        if (!Obtain([Followers.Remedy], story) || !TravelTo(scene)) return false;
        Linger(1, () => companion.Follower != null);
        // Without a follower in the scene, or with one who follows already, there is nothing to
        // ask and the step can go on.
        if (companion.Follower is not { IsFollowingMainCharacter: false } follower) return true;
        bool IsAsked() => IsBagOpen || Popup != null;
        UseOn(follower.Object.GetInChildren<InteractionObject>()!, IsAsked);
        if (IsBagOpen) game.Click("Follow");
        CloseBag();
        Linger(6, () => follower.IsFollowingMainCharacter);
        return follower.IsFollowingMainCharacter;
    }

    private void Slay(Func<IEnumerable<EnemyCharacterController>> quarry, Func<bool> isOver)
    {
        // The quarry is a function because foes may come in waves. During a respite he waits up to
        // 65 seconds for the next ones, otherwise 3. If none come, MinBy gives null and the loop
        // isn't entered.
        Linger(QuestFoes.IsRespite ? 65 : 3, () => isOver() || quarry().Any());
        for (int fights = 0; fights < 60 && !isOver() && !Hero.IsDead && quarry().MinBy(Away) is { } enemy; fights++)
        {
            if (!Approach(() => enemy.OrNone()?.Position, () => enemy.IsDead || Away(enemy) < 2)) break;
            Hold(GameKeys.Attack, Within(5, () => enemy.IsDead || IsHunted), 6, "striking " + enemy.KindName);
            Brawl();
            Linger(2, () => isOver() || quarry().Any());
        }
    }
}
