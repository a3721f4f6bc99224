/*
 * Plays the raiders' event and the prison break as a player would, by walking, clicking and
 * holding keys. Bargain accepts the offer and then loops: the active task or the event's saved
 * data picks the next step, so a step that returns early is taken up again in the next round.
 * Robbing, ransacking and breaking out all rest on ForceWayTo, which opens walls until a place can
 * be reached, and on Break, which wrecks a single part. Empty joins the two and adds the looting.
 */
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Tests.Playing;

/// <summary>Breaking in, breaking out, and the raiders' bargain from the offer to the share.</summary>
internal sealed partial class Newcomer
{
    private static RaiderEventManager Raid => RaiderEventManager.Instance!;

    /// <summary>The three tasks are no quests that could be played alone, and the event takes its own quest away at the end.</summary>
    public void Bargain(bool shares)
    {
        Assert.True(Raid.IsRunning, "nobody offers it");
        // The journal may come up before the offer can be answered, so either one ends this wait.
        // If it is the journal, he closes it and waits for the answer again.
        game.Until(() => game.Sees("Answer 2") || QuestWindows.Journal is { IsVisible: true });
        if (QuestWindows.Journal is { IsVisible: true }) game.Press(Key.Escape);
        game.Until(() => game.Sees("Answer 2"));
        game.Wait(Reading);
        game.Click("Answer 2");
        game.Wait(1);
        game.Click("RaiderWarning(Clone)/OK");
        Settle();

        var story = QuestBook.Find(RaiderQuestGiverController.MainQuest)!;
        // The event's own record ends the loop. With no task active and no robbery due, he goes to
        // the chief, and the share is dealt with if that visit opens the bag.
        for (int tries = 0; !Raid.savedData.wasDealWithRaidersFinished; tries++)
        {
            Assert.True(tries < 4 * TriesAStep, $"the bargain stalls: {JsonHelper.WriteRecord(Raid.savedData)}");
            Assert.True(Raid.IsRunning, $"the bargain stalls: {JsonHelper.WriteRecord(Raid.savedData)}");
            if (tries < 6) StepBegins?.Invoke();
            if (Task(RaiderQuestGiverController.Killing) is { } killing) Clear(killing);
            else if (Task(RaiderQuestGiverController.Crafting) is { } crafting) Make(RaiderQuestGiverController.ItemsOf(crafting).item, story);
            else if (Task(RaiderQuestGiverController.FindAndBring) is { } bringing)
            {
                // Obtain gives true when he is alive and has the goods, so he doesn't go to the
                // chief empty-handed.
                if (Obtain([RaiderQuestGiverController.ItemsOf(bringing)], story)) MeetChief();
            }
            else if (Raid.savedData is { wereCoordinatesTaken: true, wasEnteringOnRobberyLocation: false }) Rob();
            else if (MeetChief() && IsBagOpen) Deal(shares);
            Settle();
        }
        // Refusing must leave the revenge pending, and sharing must not.
        Assert.Equal(!shares, Raid.savedData.needStartRaidersRevenge);
        Assert.Null(story.Running);

        static Quest? Task(string id) => QuestUtilities.IsQuestActive(id) ? QuestJournal.Instance!.FindQuest(id) : null;
    }

    private void Clear(Quest killing)
    {
        // The task's tag names the scene. If he falls on the way, the task is still active and
        // Bargain's next round comes back to it.
        if (!TravelTo(killing.GetTag(RaiderQuestGiverController.LocationTag))) return;
        Slay(() => Enemies, () => killing.State != QuestState.Active);
    }

    private bool TravelToEvent(SceneName scene)
    {
        // Goes straight from the map to the event's scene, without the detour through Atlas that
        // TravelTo makes for ordinary places.
        if (game.Here == GameManager.Scenes[scene]) return true;
        if (!TravelTo(Map)) return false;
        Settle();
        game.Travel(scene);
        Settle();
        return true;
    }

    private bool MeetChief()
    {
        if (!TravelToEvent(SceneName.LarsonShop)) return false;
        var chief = World.Find<RaiderQuestGiver_OnApplyInteraction>()!.Object.Need<InteractionObject>();
        // Being near isn't enough: the key acts on the current target, so the chief must be that
        // target as well. True means that he pressed the key, not that a window opened, which is
        // why Bargain also checks the bag.
        if (!Approach(() => chief.Position, () => Hero.interactionTarget == chief.Object && Away(chief) < 1.7f)) return false;
        game.Press(GameKeys.Interact);
        game.Wait(1);
        return true;
    }

    private void Deal(bool shares)
    {
        var share = ItemWindows.Get<RaiderShareLootUI>()!;
        int credits = State.Credit;
        // Offers the most valuable pieces first and stops adding once the level reaches 1. The
        // list is copied beforehand because handling an item changes the bag that is being read.
        foreach (var item in Bag.Held.OrderByDescending(RaiderShareLootUI.Evaluation).Take(RaiderShareLootUI.Slots).ToArray())
            if (share.level < 1) Handle("double", item);
        game.Click(shares ? "RaiderShare/Share" : "RaiderShare/Refuse");
        Assert.Equal(shares, State.Credit > credits);
    }

    /// <summary>The nearest piece of furniture, and then he leaves.</summary>
    private void Rob()
    {
        if (!TravelToEvent(SceneName.TipOffFromRaiders)) return;
        var bench = World.FindAll<RaidBenchObject>().MinBy(Away)!;
        // Death is accepted here, as the raid can kill him; any other failure to empty the
        // furniture fails the test.
        Assert.True(Empty(bench) || Hero.IsDead, $"he can't rob {bench.Name}");
    }

    /// <summary>Breaks open all furniture and every crate, the nearest first, takes nothing, and fights whoever comes.</summary>
    public void Ransack()
    {
        for (int tries = 0; tries < 30 && !Hero.IsDead; tries++)
        {
            // Chosen anew each round, since he has moved and a blow may have broken another part
            // than the one he meant.
            var next = World.FindAll<RaidBreakableObject>()
                .Where(part => part is { IsBroken: false, interactionType: InteractionType.WreckingInterior }).MinBy(Away);
            if (next == null) break;
            if (ForceWayTo(next.Position)) Break(next);
            foreach (var opened in World.FindAll<ContainerObject>()) opened.CanInteract = false; // or a wreck would be nearer than the wall behind it
            Tend();
        }
        Slay(() => Enemies, () => !Enemies.Any());
    }

    /// <summary>He was only knocked out.</summary>
    private void WakeInPrison()
    {
        game.Arrive("Prison");
        game.Wait(1);
    }

    private void BreakOut()
    {
        // The guard is opened only if there is something in his box.
        if (game.Nearest<ContainerObject>(box => box.ObjectName.EndsWith("FrozenGuard")) is { boxTrigger.IsEmpty: false } guard
            && Open(guard)) Loot();
        Tend();
        // If the box is there but can't be emptied, he doesn't go on to the exit. Without such a
        // box he heads straight for it.
        if (World.Find<PrisonPlayerLootBox>() is { } box && !Empty(box)) return;
        Tend();
        if (ForceWayTo(World.Find<LocationExit>()!.Position)) TravelTo(Map);
    }

    private bool Empty(RaidBenchObject bench)
    {
        if (!ForceWayTo(bench.Position) || !Break(bench)) return false;
        // Breaking the furniture doesn't open it: the loot is a separate object, which gets up to
        // four tries.
        for (int tries = 0; tries < 4 && !IsBagOpen && !Hero.IsDead; tries++) UseOn(bench.LootInteractionObject, () => IsBagOpen);
        if (!IsBagOpen) return false;
        Loot();
        return true;
    }

    /// <summary>Breaks the wall that he can get to and that is nearest to the place, until the way is open.</summary>
    private bool ForceWayTo(Vector3 place)
    {
        while (!Hero.IsDead && !IsOpenTo(place))
        {
            // Sorted by distance to the goal, not to him, so that the breaches lead towards it. A
            // wall without a reachable standing point is passed over, and First throws if none is
            // left.
            var wall = World.FindAll<RaidBuildingObject>().Where(wall => !wall.IsBroken && Hero.CanInteract(wall) && StandAt(wall) != null)
                .OrderBy(wall => Vector3.Distance(wall.Position, place)).First();
            if (!Break(wall)) return false;
        }
        return !Hero.IsDead;
    }

    private bool Break(RaidBreakableObject part)
    {
        for (int tries = 0; tries < 12 && !part.IsBroken && !Hero.IsDead; tries++)
        {
            // Looked up again on each try, because what he can reach may have changed. With no
            // reachable point he heads for the part itself.
            var stand = StandAt(part) ?? part.Position;
            // The hold also ends when he is hunted, and the next try then approaches afresh.
            // Twelve tries are the limit.
            if (Approach(() => stand, () => !IsHunted && Hero.interactionTarget == part.Object && Away(part) < 1.5f))
                Hold(GameKeys.Interact, Within(20, () => part.IsBroken || IsHunted), 21, "breaking " + part.Name);
            else if (!IsHunted && Hero.interactionTarget?.Get<RaidBreakableObject>() is { IsBroken: false } offered) // it stands nearer, and opens a way too
            {
                Hold(GameKeys.Interact, Within(20, () => offered.IsBroken || IsHunted), 21, "breaking " + offered.Name);
                // True can therefore mean that another part gave way. ForceWayTo copes with that
                // by testing the way again and choosing a new wall.
                return offered.IsBroken;
            }
        }
        // Waits until he has left the interacting state before the caller moves him on.
        Keep(() => { }, () => Hero.movementController.State != CharacterState.Interacting, 5, "ending the blow");
        return part.IsBroken;
    }

    /// <summary>
    /// The cast to a nullable vector matters: without it, FirstOrDefault would give the zero point,
    /// a real position, when no point fits. A point fits if it lies within 0.05 of walkable ground
    /// and he can get to it.
    /// </summary>
    private static Vector3? StandAt(InteractionObject wall) => wall.InteractionPosition.Select(point => (Vector3?)point.InteractionPosition.Position)
        .FirstOrDefault(point => NavQuery.Nearest(point!.Value, 0.05f, out _) && IsOpenTo(point.Value));

    private void Feed(Objective.Feed feed)
    {
        // The bench is found by its crafting category, and the item is laid in only if the window
        // did open.
        var work = World.FindAll<CraftingLayout>().Find(layout => layout.craftingCategory == ItemManager.database.Crafting(feed.Bench))!;
        UseOn(work.Object.Need<BenchObject>(), () => IsBagOpen);
        if (IsBagOpen) game.Lay(feed.Item);
        CloseBag();
        game.Wait(2);
    }
}
