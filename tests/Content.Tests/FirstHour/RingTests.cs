/*
 * Tests the rings that show a player which control to press next. TutorialHint.Current holds the
 * present advice, with its term and its control, and is null when nothing is ringed. Most tests
 * start at a given quest through At, hand over materials, wait for a certain node and call Settle
 * so that no talk is in the way. Some then press only what is ringed, which shows that the advice
 * alone leads to the end; others check when a ring appears, gives way or returns.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Tests.FirstHour;

/// <summary>What is ringed is what has to be pressed next.</summary>
public class RingTests : WithATask
{
    [Fact]
    public void Pressing_only_what_is_ringed_makes_the_stakes_and_sets_them_up_also_across_a_restart()
    {
        using var game = At(Stakes, out var player);
        Outfitter.Hand((Resources_Wood, 6));
        Outfitter.Hand((Resources_Bamboo, 4));
        game.Until(() => IsAt(Stakes, "CreateStakes"));
        // Counts rounds, not clicks: one in which nothing is ringed uses up a number as well. So
        // the limit of 40 also catches a ring that never comes.
        for (int presses = 0; QuestUtilities.IsQuestActive(Stakes); presses++)
        {
            Assert.True(presses < 40, $"still at {TutorialHint.Current}");
            if (presses == 3) game.Restart();
            player.Settle();
            if (TutorialHint.Current is not { } advice) continue;
            // Where the piece can't be placed, clicking the ringed button would get him nowhere,
            // so he steps aside for a moment and looks again.
            if (advice.Term.EndsWith("Place") && BuildingAssistant.Instance!.Refusal != null) game.Do("hold A 0.3");
            else game.Click(advice.Control);
            game.Wait(1);
        }
        Assert.Equal(2, QuestBuildings.CountByResult(Furniture_Stakes));
    }

    [Fact]
    public void Outside_the_first_lessons_what_he_has_been_shown_once_is_ringed_again_only_when_he_gets_no_further()
    {
        const string Bonfire = "Main_CraftBonfire";
        using var game = At(Bonfire, out var player);
        foreach (var set in (ItemSet[])[(Resources_Bamboo, 8), (Resources_Sandstone, 7)]) Outfitter.Hand(set);
        game.Until(() => IsAt(Bonfire, "Craft"));
        player.Settle();
        game.Until(IsSentToTheBook, 3);
        game.Press(GameKeys.Blueprints);
        game.Until(static () => TutorialHint.Current != null, 3);
        game.Press(Key.Escape);
        // The ring must still be absent 5 seconds after the book is closed and must be back within
        // 10 more, so its return is allowed between about 5 and 15 seconds.
        game.Wait(5);
        Assert.False(IsSentToTheBook());
        game.Until(IsSentToTheBook, 10);

        static bool IsSentToTheBook() => TutorialHint.Current?.Term == "Tutorial/Hint_Book";
    }

    [Fact]
    public void The_task_of_the_walls_rings_the_repairs_until_they_are_mended()
    {
        using var game = new Playthrough("Home", story: true, prepare: static () =>
        {
            Outfitter.WriteProgress(QuestBook.Find(HomeOfTheFirstDays.FirstFire)!);
            PlayerPrefsX.SetBool("Hint_Joystic", true);
            // The exit key and the eleven numbers together make the lessons go on at home. Without
            // them there would be no instance for the call further down.
            PlayerPrefsExtend.SetInt(LevelStartingTutorial.ExitKey, 1);
            PlayerPrefsX.SetIntArray(LevelStartingTutorial.stepStatusNames, new int[11]);
        });
        var player = new Newcomer(game, isCareful: true);
        player.Settle();
        foreach (var set in (ItemSet[])[(Resources_Bamboo, 6), (Resources_Wood, 6), (Resources_Rope, 2)]) Outfitter.Hand(set);
        // Sets the step of the fire to -1, the value it has once a bonfire is placed, so that the
        // walls are what is left to ring.
        LevelStartingTutorial.Instance!.SetValueToStep(LevelStartingTutorial.bonFire, -1);
        QuestBus.Send(game, "RepairThreeWalls");
        game.Until(static () => TutorialHint.Current?.Control == GameKeys.Repair + "Button", 5);
        QuestBus.Send(game, "Repaired");
        game.Until(static () => TutorialHint.Current?.Control != GameKeys.Repair + "Button", 2);
    }

    [Fact]
    public void Beside_the_bench_the_use_key_means_the_bamboo_that_he_is_to_pick()
    {
        using var game = At(Axe, out var player);
        game.Until(() => IsAt(Axe, "Bamboo"));
        player.Settle();
        var things = LocationSettings.Instance!.Interactables;
        // Pairs every seat with every bamboo and takes the closest two, so the test doesn't depend
        // on where in the scene they stand.
        var (seat, bamboo) = things.OfType<SitObject>().SelectMany(seat => things.Where(thing => thing.ObjectName == "Thing/Bamboo").Select(thing => (seat, thing)))
            .MinBy(pair => Vector3.Distance(pair.seat.Position, pair.thing.Position));
        things.RemoveAll(static other => other.IsGathered && !other.IsSought); // one grows right there
        // Puts him 45 hundredths of the way from the seat to the bamboo. If they are 2 apart, the
        // seat is 0.9 away and the bamboo 1.1. By distance alone the seat would win, so the bamboo
        // can only be chosen because it is sought.
        game.PutHero(Vector3.Lerp(seat.Position, bamboo.Position, 0.45f));
        game.Wait(0.5f);
        Assert.True(seat.DistanceToPlayer < bamboo.DistanceToPlayer);
        Assert.True(bamboo.IsSought);
        Assert.Equal("Thing/Bamboo", PlayerMainCharacterController.Instance!.interactionTarget!.Need<InteractionObject>().ObjectName);
    }

    [Fact]
    public void From_the_open_bag_the_rings_lead_to_the_stakes_and_into_building_mode()
    {
        using var game = At(Stakes, out var player);
        foreach (var set in (ItemSet[])[(Resources_Wood, 6), (Resources_Bamboo, 4), (Furniture_Stakes, 2)]) Outfitter.Hand(set);
        game.Until(() => IsAt(Stakes, "PlaceStakes"));
        player.Settle();
        // Listening has to begin before the bag is opened, since the check at the end wants the
        // message exactly once over the whole way into building mode.
        var heard = game.Overhear("DeactivateBuildArrow");
        game.Press(GameKeys.Bag);
        game.Until(() => TutorialHint.Current?.Term == "Tutorial/Hint_Piece", 2); // they are chosen already
        game.Click(TutorialHint.Current!.Value.Control);
        game.Wait(1.5f);
        Assert.True(BuildingAssistant.Instance!.isBuildingMode);
        Assert.Single(heard);
    }

    [Fact]
    public void The_spot_that_the_task_names_for_the_stakes_is_marked_and_the_building_key_opens_the_plan_as_ever()
    {
        using var game = At(Stakes, out var player);
        foreach (var set in (ItemSet[])[(Resources_Wood, 6), (Resources_Bamboo, 4), (Furniture_Stakes, 2)]) Outfitter.Hand(set);
        game.Until(() => IsAt(Stakes, "PlaceStakes"));
        player.Settle();
        game.Until(static () => QuestMarks.AreOver(new(-8, 0, 2)), 2);
        game.Press(GameKeys.Build);
        // The marked spot must not choose the stakes for him: the key opens the general plan, with
        // no blueprint in hand.
        Assert.Equal(BuildingInventoryType.BuildingInventoryTypes.Building, BuildingAssistant.Instance!.currentBuildingType);
        Assert.Null(BuildingAssistant.Instance.currentBlueprint);
    }

    [Fact]
    public void In_a_fight_the_ring_is_round_the_pocket_though_the_bandages_are_in_the_bag()
    {
        using var game = At(NightCounter, out var player);
        Outfitter.Hand((Heal_Bandages, 3));
        // Makes sure that the pocket holds nothing to use, so the healing at the end can only come
        // from the bandages in the bag.
        Assert.Null(InventoryManager.GetCurrentSkillbarItem());
        QuestJournal.Instance!.FindQuest(NightCounter)!.GetNode("ComeToRick")!.SetState(QuestNodeState.True);
        player.Settle();
        GameManager.Instance!.SaveHP(50);
        game.Until(() => TutorialHint.Current?.Term == "Tutorial/Hint_Heal", 2);
        game.Press(GameKeys.Pocket);
        game.Until(() => GameManager.Instance.HP > 50, 3);
    }

    [Fact]
    public void Words_beside_a_ringed_button_cover_no_other()
    {
        using var game = new Playthrough("Home");
        var hint = TutorialScreen.Hint(null, "CloseBox", "TakeAll"); // the box is empty
        hint.SetActive(true);
        game.Step();
        BoxTriggerCache.Instance.FindByUniqueName("Simple Box 1575639080680")!.OnTriggerUsed(null);
        game.Until(() => game.Sees("Upgrade") && TutorialHint.Current != null, 5);
        game.Wait(0.5f);
        // The words and the buttons are both measured within the hint's own area, since boxes can
        // be compared only in the same frame.
        var words = hint.Child("Words")!.Area().BoxIn(hint.Area());
        foreach (var button in InterfaceSystem.Current.Focus.TopWindow!.GetAllInChildren<Button>(activeOnly: true))
            Assert.False(button.Area.BoxIn(hint.Area()).IntersectsWith(words), button.Name);
    }

    [Fact]
    public void Pressing_only_what_is_ringed_repairs_a_weapon()
    {
        const string Id = "Main_RepairWeapon";
        using var game = At(Id, out var player);
        QuestJournal.Instance!.FindQuest(Id)!.GetNode("Parcel")!.SetState(QuestNodeState.True);
        // A mended wall is not a mended weapon, and the quest has to stay active after this
        // message.
        QuestBus.Send(null, "Repaired:Wall");
        Assert.True(QuestUtilities.IsQuestActive(Id));
        // Exactly three ringed presses have to be enough. Each round needs a ring, because reading
        // the value of a null advice throws.
        for (int presses = 0; presses < 3; presses++)
        {
            player.Settle();
            game.Click(TutorialHint.Current!.Value.Control);
        }
        player.Settle();
        Assert.False(QuestUtilities.IsQuestActive(Id));
    }

    [Fact]
    public void The_ring_for_what_he_can_make_at_home_stays_at_the_house()
    {
        using var game = At(ManInTheCage, out var player);
        GameManager.Instance!.SaveLVL(4, fireEvents: false);
        // Setting the rope's node to done leaves the net itself to be made, which is what the book
        // is ringed for.
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Main_04_CraftFishingNet"))!.GetNode("Rope")!.SetState(QuestNodeState.True);
        foreach (var set in (ItemSet[])[(Resources_Bamboo, 6), (Resources_Rope, 4), (Resources_Sandstone, 2)]) Outfitter.Hand(set);
        player.Settle();
        game.Until(() => TutorialHint.Current?.Term == "Tutorial/Hint_Book", 3);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Rat))!.Copy(Hero.Position + new Vector3(0, 0, 5));
        game.Until(() => TutorialHint.Current == null, 1); // nobody is sent into a window while somebody comes
        foe.Destroy();
        // The ring may take a while to return after the danger has passed, hence 12 seconds here
        // against 1 for its vanishing.
        game.Until(() => TutorialHint.Current?.Term == "Tutorial/Hint_Book", 12);
        game.PutHero(new(-31, 0, -4));
        game.Until(() => TutorialHint.Current == null, 3);
    }

    [Fact]
    public void The_book_opens_at_what_a_task_beside_the_story_asks_for()
    {
        const string Net = "Main_04_CraftFishingNet";
        using var game = At(ManInTheCage, out var player);
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(Net));
        player.Settle();
        // Only now does the side task ask for the net. The book has to open at its blueprint
        // although the story's own quest is running as well.
        QuestJournal.Instance.FindQuest(Net)!.GetNode("Rope")!.SetState(QuestNodeState.True);
        player.Settle();
        game.Press(GameKeys.Blueprints);
        Assert.Equal((uint)Furniture_FishingNet, InventoryManager.instance!.craftingStandard!.shownBlueprint!.resultItem!.ID);
    }
}
