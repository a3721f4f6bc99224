namespace Tavrel.Content.Tests.Playing;

/// <summary>He reads the active step and does it. He sends no quest message, sets no node and jumps to no point.</summary>
internal sealed partial class Newcomer
{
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
        var giver = story.Giver!;
        for (int tries = 0; story.IsOnOffer; tries++)
        {
            Assert.True(tries < TriesAStep, $"{giver.Name} doesn't start it");
            if (TravelTo(giver.Spot.Scene is { } scene ? GameManager.Scenes[scene] : null)) UseThing(giver, () => !story.IsOnOffer);
            if (Hero.IsDead) Settle();
        }
        Settle();
    }

    /// <summary>Takes the notice in sight down from the board at home.</summary>
    public void TakeNotice()
    {
        if (!TravelTo("Home")) return;
        UseOn(World.Find<Callboard_IteractionObject>()!, () => World.Find<CallboardUI>() != null);
        game.Wait(0.3f);
        game.Click("Take it down");
        Settle();
    }

    /// <summary>What he plays, and for whose sake: none of these helps with what another one lacks.</summary>
    private readonly HashSet<QuestStory> played = [];

    /// <summary>Plays until the quest is no longer active, and fails at a step that he can't finish.</summary>
    public void Play(QuestStory story)
    {
        played.Add(story);
        game.Until(() => !CutScene.IsPlaying);
        Settle();
        while (story.Running is { State: QuestState.Active } quest)
        {
            var open = quest.Nodes.FindAll(node => node is { State: QuestNodeState.Active, Objective: Objective });
            Assert.True(open.Count > 0, "at no step");
            var step = PrefersLast ? open[^1] : open[0];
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
                if (IsBagOpen) Loot(); // words came before it, and then he opened it by himself

                // The key that ends a talk may open the window of somebody who has just become a companion.
                if (ItemWindows.Existing<NpcUI>() is { window.isVisible: true }) game.Press(Key.Escape);
            }
            Diary.Note($"{story.Id}: {step.Id} is over");
        }
        played.Remove(story);
        needed.Clear();
    }

    /// <summary>Gets up if he has fallen, and hears out whoever speaks.</summary>
    public void Settle()
    {
        for (int quiet = 0; quiet < 25; quiet++)
        {
            if (Hero.IsDead) Recover();
            if (Listen()) quiet = 0;
            game.Step();
        }
        if (TakeTime()) Settle();
    }

    private void Attempt(QuestStory story, QuestNode step, Func<bool> isOver)
    {
        var objective = (Objective)step.Objective!;
        if (objective is Objective.Collect { NeededAt: not null } && !(TravelTo(step.Place) && FindsHidden(objective.Needs))) return;
        if (!Obtain(objective.Needs, story, mayBeHanded: objective is not Objective.Collect, isOver) || isOver()) return;
        if (objective is Objective.Escort escorted && !Collect(escorted.Companion, story)) return;
        if (!TravelTo(step.Place) || isOver()) return;
        Heed(objective.Catches, story);
        Pursue(objective, story, step, isOver);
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
        Linger(1, () => thing.Interaction != null);
        if (thing.Interaction is { } target) UseOn(target, isDone);
    }

    private void UseOn(InteractionObject target, Func<bool> isDone)
    {
        bool IsAtHand() => Hero.interactionTarget == target.Object && Away(target) < 3;
        Vector3? Point() => (target.OrNone()?.ObjectPoint ?? target.OrNone()?.Object)?.Position;
        bool IsThere() => IsAtHand() || Point() is { } point && (Vector3.Distance(point, Hero.Position) < 1
            || NavQuery.Nearest(point, 3, out var nearest) && Vector3.Distance(nearest, Hero.Position) < 0.3f);
        if (!Approach(Point, () => isDone() || !IsHunted && IsThere()) || isDone()) return;
        game.Wait(0.3f);

        // Where things stand close together, he tries it from its other sides.
        for (int side = 0; side < 4 && PlansAhead && target != null && !IsAtHand() && !IsHunted && !isDone(); side++)
        {
            var place = target.Position + Vector3.Transform(Vector3.UnitZ, Euler.Of(side * 90));
            if (IsOpenTo(place)) Go(() => place, Within(3, () => target == null || IsAtHand() || IsHunted), target.Prompt);
            game.Wait(0.3f);
        }
        if (target == null || isDone()) return;
        Linger(12, () => isDone() || IsHunted || World.Find<LooksUp>() is not { HasTurnedBack: false } watcher || watcher.Thing() != target);
        if (World.Find<LooksUp>() != null) game.Wait(0.3f); // until the label names it again

        // Whatever lies nearer takes the key, and has to go first. If it stays, he goes round to the far side of his target.
        if (!IsAtHand() && Hero.interactionTarget.OrNone()?.Get<InteractionObject>() is { } nearer)
        {
            if (!dealtWith.Contains(nearer)) Use(nearer);
            if (nearer == null || target == null) return;
            var farSide = target.Position + Euler.Direction(nearer.Position, target.Position) * 1.2f;
            Go(() => farSide, Within(3, () => IsAtHand() || IsHunted), "the far side of " + target.Prompt);
        }
        else if (target.IsSmallTalk || Hero.IsAtWhatOnlyATapIsFor)
        {
            game.Press(GameKeys.Interact); // held, the key would be for what there is to take
            Linger(target.InteractionTime + 3, () => isDone() || QuestWindows.IsAnyVisible);
        }
        else
        {
            Hold(GameKeys.Interact, Within(target.InteractionTime + 3, () => isDone() || Hero.IsSearching || IsHunted || QuestWindows.IsAnyVisible), 60, target.Prompt);
            Linger(target.InteractionTime + 1, () => isDone() || !Hero.IsSearching); // he looks at it before he takes it
        }
    }

    private void Fetch(QuestBox box)
    {
        UseThing(box, () => IsBagOpen);
        if (box.Object?.Get<SealedContainerObject>() is { isSealed: false } seal && !IsBagOpen) Open(seal.SealedChest);
        if (IsBagOpen) Loot(box.Items);
    }

    /// <summary>Goes back for a companion who waits or has fallen, and gets him to follow again.</summary>
    private bool Collect(QuestCompanion companion, QuestStory story)
    {
        if (companion.WaitsIn is not { } scene) return true;
        if (!Obtain([Followers.Remedy], story) || !TravelTo(scene)) return false;
        Linger(1, () => companion.Follower != null);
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
