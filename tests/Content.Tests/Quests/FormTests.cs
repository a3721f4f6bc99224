/*
 * Writes small quests of its own at the end of the class, adds them to the quest book and plays
 * them with lost items, fallen people, full bags and restarts in between. Most tests furnish a
 * Playthrough with one such quest, start it by its id, let time pass so that its things are set
 * up, and then look at the quest's Things, the bag or the world. Errand is the long one, shared
 * through a field and accepted from its giver or started by id. The last test takes a quest from
 * the book instead.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Quests;

/// <summary>What follows from a written quest where the player does something else than the next step.</summary>
public class FormTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees the progress of
    /// another's errand.
    /// </summary>
    private readonly Errand errand = new();

    /// <summary>
    /// There is a running quest only after it has been accepted or added; before that Steps can't
    /// be read either.
    /// </summary>
    private Quest Quest => errand.Running!;
    /// <summary>
    /// Joins the ids of the active nodes that have an objective, in the order of the quest's nodes.
    /// Two steps side by side give "Dress Drink"; nodes without an objective are left out.
    /// </summary>
    private string Steps =>
        string.Join(' ', Quest.Nodes.Where(node => node is { State: QuestNodeState.Active, Objective: not null }).Select(node => node.Id));

    [Fact]
    public void The_rarer_steps_are_played_also_with_a_lost_item_and_a_fallen_companion()
    {
        using var game = Begin();
        var player = new Newcomer(game, isCareful: true) { Hand = Outfitter.Hand };
        Outfitter.Equip();
        List<string> played = [];
        player.StepBegins = () =>
        {
            // Noted before anything is taken away, so the list holds each step as it began and not
            // what the restart made of it.
            played.Add(Steps);
            if (Steps == "Deliver") InventoryManager.RemoveItem(Resources_KeyCard, 1);
            if (Steps == "Lead") World.Find<FollowerCharacterController>()!.Die();
            if (Steps is not ("Deliver" or "Lead")) return;
            player.Hand = Steps == "Lead" ? Outfitter.Hand : null; // the quest itself replaces what was lost, but not the dressing for who has fallen
            game.Restart();
        };
        player.Accept(errand);
        player.Play(errand);

        // "Drink" follows "Dress Drink" because the two run together and the gown is put on first.
        // "Deliver" and "Lead" appear once each: the loss and the restart within them don't begin
        // them anew.
        Assert.Equal(["Dress Drink", "Drink", "Rest", "Hunt", "Cook", "Find", "Deliver", "Lead"], played);
        Assert.Equal(QuestState.Successful, Quest.State);
        Assert.Equal(0, Count(Resources_KeyCard));
    }

    [Fact]
    public void A_step_fails_when_its_time_is_up_and_the_quest_is_offered_again()
    {
        using var game = Begin();
        MiniQuestsController.Instance!.AddQuest(errand.Id);
        // Leaves 10 of the 20 seconds. The restart must not wind the clock back: 5 more seconds
        // leave about 5, and the 6 after that go past the limit.
        game.Wait(Errand.Seconds - 10);
        game.Restart();
        game.Wait(5);
        Assert.Equal("Dress Drink", Steps);
        // The text matches only while less than ten seconds are left, so a clock that began again
        // at 20 would fail here.
        Assert.Contains("  00:0", Quest.GetContents(QuestContentCategory.HUD).OfType<BodyContent>().First().Text);
        game.Wait(6);
        Assert.Equal(QuestState.Failed, Quest.State);
        Assert.True(errand.IsOnOffer);
    }

    [Fact]
    public void The_use_key_prefers_what_a_step_has_just_put_there_to_what_lies_beside_it()
    {
        var papers = new Papers();
        using var game = new Playthrough(furnish: () => QuestBook.Add(papers));
        MiniQuestsController.Instance!.AddQuest(papers.Id);
        game.Wait(1);
        var folder = Assert.Single(LocationSettings.Instance!.Interactables, thing => thing.IsErrand);
        // The stones lie 0.3 from the folder, near enough to compete with it for the use key.
        Catalogue.Template(Gatherables.Stones)!.Copy(folder.Position + new Vector3(0.3f, 0, 0));
        game.Wait(0.5f);
        // The message makes the game look at its quests again with the stones already there; the
        // folder must remain the only thing marked as an errand.
        QuestBus.Send(game.HeroObject, QuestMessages.StateChanged);
        game.Wait(0.5f);
        Assert.Same(folder, Assert.Single(LocationSettings.Instance.Interactables, thing => thing.IsErrand));
    }

    [Fact]
    public void What_a_later_step_needs_stands_there_from_the_beginning_and_is_only_of_use_with_its_step()
    {
        var radar = new Radar();
        using var game = new Playthrough(furnish: () => QuestBook.Add(radar));
        MiniQuestsController.Instance!.AddQuest(radar.Id);
        game.Wait(1);
        QuestThing crank = Thing("Crank"), tools = Thing("Tools");
        // While the first step still waits for its message, the things of the second have no
        // Object of their own, yet they are seen. What stands there is a separate object named
        // after the key with ", locked" added.
        Assert.True(crank.IsSeenAhead);
        Assert.True(tools.IsSeenAhead);
        Assert.Null(crank.Object);
        Assert.Null(tools.Object);
        var seen = World.FindObject(tools.Key + ", locked")!.Position;

        QuestBus.Send(game.HeroObject, "Noted");
        game.Wait(1);
        Assert.NotNull(crank.Object);
        Assert.NotNull(tools.Object);
        // The usable thing takes the place of the locked one. More than 0.01 between them would
        // show as a jump.
        Assert.InRange(Vector3.Distance(seen, tools.Object.Position), 0, 0.01f);
        Assert.False(crank.IsSeenAhead);
        Assert.False(tools.IsSeenAhead);

        QuestThing Thing(string name) => radar.Things.OfType<QuestThing>().First(thing => thing.Name == name);
    }

    [Fact]
    public void An_item_that_a_step_gave_is_replaced_on_arrival_when_it_is_lost_and_the_map_marks_where_it_is_wanted()
    {
        var parcel = new Parcel();
        using var game = new Playthrough(furnish: () => QuestBook.Add(parcel));
        MiniQuestsController.Instance!.AddQuest(parcel.Id);
        game.Wait(1);
        InventoryManager.RemoveItem(Resources_KeyCard, 1);
        // The first arrival replaces the lost card. The second finds it in the bag and must not
        // add another, so the count stays at 1 both times.
        for (int arrivals = 0; arrivals < 2; arrivals++)
        {
            game.Restart();
            game.Wait(1);
            Assert.Equal(1, Count(Resources_KeyCard));
        }

        game.Restart("MapScene");
        game.Wait(1);
        // The step in progress belongs to LevelRocksEasy, so of all the signs on the map just that
        // place may carry an active badge.
        var marked = World.FindAll<MapTaskSign>().Where(sign => sign.Badge.IsActive);
        Assert.Equal([SceneName.LevelRocksEasy], marked.Select(sign => sign.Place.sceneToLoad));
    }

    [Fact]
    public void Of_those_who_come_to_Home_the_fallen_are_gone_at_the_next_visit_and_the_others_wait()
    {
        var callers = new Callers();
        using var game = new Playthrough(furnish: () => QuestBook.Add(callers));
        MiniQuestsController.Instance!.AddQuest(callers.Id);
        game.Wait(1);
        var fallen = Sent().First();
        // Something in his pockets makes sure that he leaves loot behind, whose disappearance can
        // then be checked after the restart.
        fallen.boxTrigger!.AddItem((int)Resources_Rope, 1);
        fallen.TakeDamage(1000, DamageType.None);
        game.Wait(5);
        Assert.Single(World.FindAll<MonsterLootObject>());

        game.Restart();
        game.Wait(1);
        Assert.Empty(World.FindAll<MonsterLootObject>());
        // Two were sent and one has fallen, so one is left: the quest neither sends a replacement
        // nor forgets the survivor.
        Assert.Single(Sent());

        // Tells the quest's people from other enemies by the quest name they carry. Evaluated
        // afresh on each call, so it follows the world after a restart.
        IEnumerable<EnemyCharacterController> Sent() => World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestName == callers.Id);
    }

    [Fact]
    public void What_a_full_bag_sends_from_its_box_straight_into_the_pocket_has_been_fetched()
    {
        var fee = new Fee();
        using var game = new Playthrough(furnish: () => QuestBook.Add(fee));
        MiniQuestsController.Instance!.AddQuest(fee.Id);
        game.Wait(1);
        while (InventoryManager.GetCountEmptySlotsInventory() > 0) Playthrough.Give(Weapons_FireAxe);
        var box = InventoryManager.instance!.box!;
        game.Use(fee.Things.OfType<QuestBox>().Single().Object!.Need<InteractionObject>(), () => box.Shown != null);
        // Opening the box isn't enough; the quest goes on only once the kit has been taken.
        Assert.Equal(QuestState.Active, fee.Running!.State);

        // There is no empty slot in the bag any more, so the kit goes to the skillbar. The search
        // has to count it there as well.
        box.TakeAll();
        game.Wait(2);
        Assert.Equal((uint)Heal_FirstAidKit, InventoryManager.GetCurrentSkillbarItem()?.ID);
        Assert.Equal(QuestState.Successful, fee.Running.State);
    }

    [Fact]
    public void Whoever_empties_a_box_at_once_finds_nothing_more_in_it()
    {
        var wait = new LongWait();
        using var game = new Playthrough(furnish: () => QuestBook.Add(wait));
        MiniQuestsController.Instance!.AddQuest(wait.Id);
        game.Wait(1);
        var box = InventoryManager.instance!.box!;
        game.Use(wait.Things.OfType<QuestBox>().Single().Object!.Need<InteractionObject>(), () => box.Shown != null);
        // Kept before the box is emptied, so that its contents can be looked at afterwards without
        // asking the window.
        var trigger = box.Shown!;
        box.TakeAll();
        // Makes the quest look at its step again while that step still runs, which is when a box
        // might be filled a second time. Two ropes in the bag and none in the box show that it
        // isn't.
        QuestBus.Send(game.HeroObject, QuestMessages.StateChanged);
        game.Wait(1);
        Assert.Equal(2, Count(Resources_Rope));
        Assert.True(trigger.IsEmpty);
    }

    [Fact]
    public void Whoever_has_all_that_is_still_asked_for_isnt_sent_back_to_its_box()
    {
        var posts = new TwoPosts();
        using var game = new Playthrough(furnish: () => QuestBook.Add(posts));
        MiniQuestsController.Instance!.AddQuest(posts.Id);
        game.Wait(1);
        var box = InventoryManager.instance!.box!;
        var source = posts.Things.OfType<QuestBox>().Single().Object!.Need<InteractionObject>();
        game.Use(source, () => box.Shown != null);
        box.TakeAll();
        int found = Count(Resources_Rope);
        Assert.True(found >= 2); // such a chest may hold more of it
        // The first post takes one rope. With at least 2 found, one or more remain, which is all
        // that the second post asks for.
        game.Use(posts.Things.OfType<QuestThing>().Single(thing => thing.Name == "Post1").Object!.GetInChildren<InteractionObject>()!, () => Count(Resources_Rope) == found - 1);
        game.Wait(2);
        // The box is still named as the source of the second step, but the hero already has the
        // rope. The mark therefore goes to the post and not back to the chest.
        Assert.False(source.IsErrand);
        Assert.True(posts.Things.OfType<QuestThing>().Single(thing => thing.Name == "Post2").Object!.GetInChildren<InteractionObject>()!.IsErrand);
    }

    /// <summary>
    /// A fresh schedule and the errand are set up for a hero of level 5. The seed is fixed so that
    /// repeated runs meet the same place.
    /// </summary>
    private Playthrough Begin() => new(
        "LevelJungleEasy", seed: 2, story: true, prepare: () => PlayerPrefsExtend.SetFloat("LVL", 5), furnish: () =>
    {
        QuestSchedule.Current = new();
        QuestBook.Add(errand);
    });

    private sealed class Papers() : QuestStory("Test_Papers")
    {
        protected override void Write()
        {
            StartsByScript();
            Use("Read", Prop("Folder", QuestProps.Applications, Around(3), "Verb/Read", seconds: 1));
        }
    }

    /// <summary>
    /// Both posts draw on one box, which holds 2 ropes for one at each post. That makes it possible
    /// to have everything for the second step while doing the first.
    /// </summary>
    private sealed class TwoPosts() : QuestStory("Test_Posts")
    {
        protected override void Write()
        {
            StartsByScript();
            In(SceneName.Home);
            var box = Box("Ropes", Containers.ToolChest, At(-22, -4.8f), (Resources_Rope, 2));
            Bring("First", Prop("Post1", QuestProps.Applications, At(-25, -4.8f), "Verb/Read"), Resources_Rope).From(box);
            Bring("Second", Prop("Post2", QuestProps.Applications, At(-25, -7.8f), "Verb/Read"), Resources_Rope).From(box);
        }
    }

    private sealed class Radar() : QuestStory("Test_Radar")
    {
        protected override void Write()
        {
            StartsByScript();
            In(SceneName.Home);
            // Holds the quest at its first step until "Noted" is sent, so that the crank and the
            // tools can be seen before their step has come.
            Await("Note", "Noted");
            Repair("Mend", Machine("Crank", QuestProps.DishCrank, At(-25, -4.8f), RepairOptions.Set5, Resources_Wiring), Resources_Wiring)
                .From(Box("Tools", Containers.ToolChest, At(-22, -4.8f), Resources_Wiring));
        }
    }

    private sealed class Parcel() : QuestStory("Test_Parcel")
    {
        protected override void Write()
        {
            StartsByScript();
            // The card comes from a step that is over as soon as it has been given, and is wanted
            // in another place. Between the two it can be lost.
            Step("Take", new Objective.Wait()).Gives(Resources_KeyCard);
            In(SceneName.LevelRocksEasy);
            Bring("Deliver", Person(TypeCharacter.Assistant, At(13, 22)), Resources_KeyCard);
        }
    }

    private sealed class Fee() : QuestStory("Test_Fee")
    {
        protected override void Write()
        {
            StartsByScript();
            Search("Fetch", Box("Cabinet", Containers.MedicineCabinet, Around(3), Heal_FirstAidKit));
        }
    }

    private sealed class LongWait() : QuestStory("Test_LongWait")
    {
        protected override void Write()
        {
            StartsByScript();
            // The pause of 60 seconds outlasts the test, so the box belongs to a running step
            // throughout.
            Pause("Wait", 60).With(Box("Case", Containers.WeaponCase, Around(3)).Holding((Resources_Rope, 2)));
        }
    }

    private sealed class Callers() : QuestStory("Test_Callers")
    {
        protected override void Write()
        {
            StartsByScript();
            In(SceneName.Home);
            Kill("Callers", At(-25, -4.8f), (Trade.Clerk, 2));
        }
    }

    private sealed class Errand() : QuestStory("Test_Errand")
    {
        public const int Seconds = 20;

        protected override void Write()
        {
            In(SceneName.LevelJungleEasy);
            var clerk = Person(TypeCharacter.Assistant, At(-30, -7));
            StartsWith(clerk);
            // Both parts have to be done before the rest. The time limit hangs on the gown alone,
            // but when it runs out the whole quest fails.
            Together(() => Wear("Dress", Clothes_HospitalGown).Within(Seconds), () => Consume("Drink", Heal_Bandages));
            Pause("Rest", 3);
            Hunt("Hunt", 1, Trade.Woodcutter);
            Craft("Cook", Food_CookedMeat);
            Search("Find", Box("Lost", Containers.Suitcase, Around(8), Resources_KeyCard));
            // The same clerk starts the quest, receives the card and is led Home, so losing him in
            // the last step concerns a person the quest has known from its beginning.
            Bring("Deliver", clerk, Resources_KeyCard);
            In(SceneName.Home);
            Escort("Lead", clerk, to: At(-20, -4));
        }
    }

    [Fact]
    public void What_a_box_gave_for_something_is_not_given_again_once_that_is_made()
    {
        const string Fire = "New_Main_CraftBonfire";
        using var game = Outfitter.Begin(Fire, "Place");
        var quest = QuestBook.Find(Fire)!;
        // Marks the parcel as already opened, so the quest has to reckon with what the hero was
        // given from it.
        quest.Running!.SetTag("Opened_Parcel", "1");
        foreach (var set in (ItemSet[])[Furniture_Bonfire, Food_SweetPotato, (Resources_Bamboo, 6), (Resources_Wood, 6), (Resources_Rope, 2)]) Outfitter.Hand(set);
        var parcel = quest.Things.OfType<QuestBox>().Single();
        // The bonfire itself is at hand, so he lacks nothing, whatever the wood in his bag would
        // otherwise have been needed for.
        Assert.False(parcel.HasWhatHeLacks);
        InventoryManager.RemoveItem((uint)Resources_Wood, 2);
        Assert.False(parcel.HasWhatHeLacks); // the walls are mended with what is left
        // The second removal brings the wood from 4 to 0. Now the full 6 are missing again, and
        // wood is the only thing on the list.
        InventoryManager.RemoveItem((uint)Resources_Wood, 4);
        Assert.Equal([(Resources_Wood, 6)], parcel.Lacking);
    }
}
