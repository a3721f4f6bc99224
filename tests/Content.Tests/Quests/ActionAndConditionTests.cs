/*
 * Runs single quest actions and conditions in a live game and checks gold, bag, mail, containers
 * and journal. Run carries out actions within a quest, while Watch sets up a quest that succeeds
 * when its condition is met; the first such quest in a test is "Test0". Tests about loot first
 * register a table in the Catalogue under a "Test/" key. Tables and OneOf read the hero's tier
 * from the running game, so the Playthrough must exist before they are called.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

public class ActionAndConditionTests
{
    [Fact]
    public void Pay_is_scaled_and_what_the_bag_has_no_room_for_is_mailed()
    {
        using var game = new Playthrough();
        var state = GameManager.Instance!;
        state.SaveGold(100);
        QuestRewardManager.goldMultiplier = 0.5f;
        int stack = (int)ItemManager.database[Resources_Rope].maxStackSize;
        // Gold goes 100 + 2 - 10 = 92: the pay of 5 is halved to 2.5 and counts as 2, while the
        // removal is not scaled. Of 12 stacks of rope, 10 fit and 2 are mailed; taking 3 leaves 7.
        // The unknown item changes nothing.
        Run(new CoinsQuestAction(5), new CoinsQuestAction(10, MoneyOperation.Remove), new HoldfastItemQuestAction(Resources_Rope, 12 * stack),
            new HoldfastItemQuestAction(Resources_Rope, -3 * stack), new HoldfastItemQuestAction("No such thing", 1));
        Assert.Equal(92, state.gold);
        Assert.Equal(7 * stack, Count(Resources_Rope));
        Assert.Equal(2 * stack, StoreSaver.Current.mails.Single(mail => mail.idItem == (int)Resources_Rope).count);
    }

    [Fact]
    public void Mailed_loot_pays_money_at_once_and_offers_only_what_was_drawn()
    {
        using var game = new Playthrough();
        Catalogue.Add("Test/Pay", () => Tables(Resources_Cap, Resources_Rope));
        Catalogue.Add("Test/Premium", () => Tables(Food_Beer));
        int caps = GameManager.Instance!.Cap;
        Run(new SendLootByMailQuestAction("Test/Pay", "Test/Premium"));
        // The cap is credited straight away and so is missing from the mail, which holds the rope
        // alone. Both still count as drawn loot, and the beer from the premium table is merely
        // offered.
        Assert.Equal(caps + 1, GameManager.Instance.Cap);
        Assert.Equal([(int)Resources_Rope], StoreSaver.Current.mails.Select(mail => mail.idItem));
        Assert.Equal(2, SendLootByMailQuestAction.lastLoot.Count);
        Assert.Single(SendLootByMailQuestAction.lastLootExtra);
        Assert.Empty(SendLootByMailQuestAction.lastLootMoney);
    }

    [Fact]
    public void Nobody_is_offered_a_weapon_that_he_has_while_there_is_another()
    {
        using var game = new Playthrough();
        Playthrough.Wear(Weapons_Machete);
        Catalogue.Add("Test/Pay", () => Tables(Resources_Rope));
        Catalogue.Add("Test/Premium", () => OneOf(Weapons_Machete, Weapons_Cutter));
        // Repeated because loot is drawn by chance: if the worn machete still took part in an even
        // draw, eight cutters in a row would come up once in 256 runs.
        for (int task = 0; task < 8; task++) Assert.Equal(Weapons_Cutter, Offered());
        // Registering the same key again replaces the table. With the machete as the sole choice,
        // it is offered although he has it.
        Catalogue.Add("Test/Premium", () => Tables(Weapons_Machete));
        Assert.Equal(Weapons_Machete, Offered());

        static ItemName Offered()
        {
            Run(new SendLootByMailQuestAction("Test/Pay", "Test/Premium"));
            return (ItemName)Assert.Single(SendLootByMailQuestAction.lastLootExtra).ID;
        }
    }

    [Fact]
    public void A_spawned_container_is_filled_for_the_tier_and_remembered_with_its_quest()
    {
        using var game = new Playthrough("LevelJungleEasy");
        Catalogue.Add("Test/Pay", () => Tables(Food_Beer));
        new SceneObject("Here") { LocalPosition = new(-30, 0, -8) }.SetActive(true);
        // Two of these four place something. The third names a spot that this scene lacks and is
        // passed over, and the fourth has no loot table, which raises the expected error.
        Run(new InstantiateResourceTierBaseContainerQuestAction(Containers.Suitcase, "Test/Pay", "Here"),
            new InstantiateResourceTierBaseSealedContainerQuestAction(Containers.SealedChest, "Test/Pay", "Here"),
            new InstantiateResourceTierBaseContainerQuestAction(Containers.Suitcase, "Test/Pay", "In another place"),
            new InstantiateResourceTierBaseContainerQuestAction(Containers.Suitcase, "Test/Missing"));
        game.ExpectError("Empty loot settings. Check action");
        // The quest is deleted before the restart, so the containers have to keep its name and
        // their content on their own.
        Journal.DeleteQuest("Test0");
        game.Wait(0.2f);
        game.Restart();
        var placed = World.FindAll<InteractionObject>().FindAll(thing => thing.QuestName == "Test0");
        Assert.Equal(2, placed.Count);
        Assert.All(placed, thing => Assert.True(thing.Object.GetInChildren<BoxTrigger>()!.ExistItem((int)Food_Beer)));
        Assert.All(placed, thing => Assert.Equal(-30, thing.Position.X));
    }

    [Fact]
    public void Item_conditions_follow_the_bag_and_count_the_home_from_anywhere()
    {
        using var game = new Playthrough();
        var sum = Watch(new HoldfastItemsQuestCondition([Food_Beer, Resources_Rope], 2));
        Give(Food_Beer);
        var none = Watch(new HoldfastItemQuestCondition($"{(int)Food_Beer}", 0, CountMode.AtMost));
        Assert.Equal("Test0 Test1", Active);
        Give(Resources_Rope);
        InventoryManager.RemoveItem(Food_Beer, 1);
        // Beer and rope together made 2. This stays successful although taking the beer away,
        // which fulfils the other condition, brings the sum back to 1.
        Assert.Equal(QuestState.Successful, sum.State);
        Assert.Equal(QuestState.Successful, none.State);

        uint atHome = QuestItems.Count((int)Heal_Bandages, withHome: true);
        Assert.True(atHome > Count(Heal_Bandages));
        GameManager.Instance!.LoadScene("LevelJungleEasy");
        game.Arrive("LevelJungleEasy");
        // The goal is one more than bag and home hold together. A single bandage picked up in
        // another scene therefore completes it, but only if the stock at home is still counted
        // from there.
        var stocked = Watch(new HoldfastHomeItemQuestCondition($"{(int)Heal_Bandages}", (int)atHome + 1));
        Assert.Equal(QuestState.Active, stocked.State);
        Give(Heal_Bandages);
        Assert.Equal(QuestState.Successful, stocked.State);
    }

    [Fact]
    public void What_comes_into_a_box_at_home_past_the_bag_counts_too()
    {
        using var game = new Playthrough("Home");
        var stocked = Watch(new HoldfastHomeItemQuestCondition($"{(int)Food_Beer}", 2));
        // The beer goes to the home stock directly and never enters the bag, so a condition that
        // listened to the bag alone would miss it.
        HomeStock.Bring(ItemPieces.Of(Food_Beer, 2));
        game.Until(() => stocked.State == QuestState.Successful, 3);
    }

    [Fact]
    public void People_count_by_what_was_last_heard_of_them_also_after_a_restart()
    {
        using var game = new Playthrough(furnish: () => Define("Both", new QuestNPCCondition(new("Ann"), new("Bob", NPCState.Dead))));
        Controller.AddQuest("Both");
        foreach (string message in (string[])["NPC_INJURED:Ann", "NPC_DIED:Bob", "NPC_REANIMATED:Ann"]) QuestBus.Send(null, message);
        game.Restart();
        // Ann's reanimation has begun but is not complete, so the quest is still open. The
        // completion message then suffices by itself, which shows that Bob's death was remembered
        // across the restart.
        Assert.Equal("Both", Active);
        Assert.Equal("3", Controller.GetTagToQuest("Both", "NPCState_StepAnn"));
        QuestBus.Send(null, "NPC_REANIMATE_COMPLETED:Ann");
        Assert.Equal("", Active);
    }

    [Fact]
    public void A_continuous_condition_answers_every_time_and_a_stored_value_decides_a_message()
    {
        using var game = new Playthrough();
        int answers = 0;
        var service = Define("Service", new ContinuousMessageQuestCondition("Ask", "Me"));
        service.Nodes[0].Next.Clear();
        service.Nodes[0][QuestNodeState.True].Actions.Add(new CallQuestAction(_ => answers++));
        Journal.StartQuest(service);
        // With 3 stored, "3" equal and "4" not equal send the message, while "4" equal does not.
        // "many" is no number and sends nothing even for not equal, so two answers remain.
        Run(new SetPlayerPrefsIntValueQuestAction("Key", 3), Compare("3", PP_Condition.equal), Compare("4", PP_Condition.equal),
            Compare("4", PP_Condition.not_equal), Compare("many", PP_Condition.not_equal));
        Assert.Equal(2, answers);

        static QuestAction Compare(string value, PP_Condition how) =>
            new ConditionPlayerPrefsValueMessageQuestAction("Key", PP_Type.type_int, how, value, "Ask", "Me");
    }

    [Fact]
    public void A_script_runs_its_rows_in_order_stops_and_waits()
    {
        using var game = new Playthrough();
        Run();
        var script = new SceneObject("Script").Add<Sample>();
        game.Step();
        Assert.False(script.Letter.IsActive);
        Assert.True(script.Door.IsActive);

        QuestBus.Send(null, "Knock:Other");
        game.Wait(1.5f);
        Assert.Equal("Test0", Active);
        QuestBus.Send(null, "Knock:Door");
        game.Wait(0.5f);
        Assert.Equal("Test0", Active);
        // Half a second in, the first Knock row is still waiting, and the row after it must not
        // have overtaken it. At 1.1 seconds the wait of 1 is over and Test0 is done.
        Assert.False(script.Letter.IsActive);
        game.Wait(0.6f);
        Assert.Equal("", Active);
    }

    /// <summary>One of each of these for every hero.</summary>
    private static LootLevelDependingSettings OneOf(params ItemName[] items)
    {
        var tables = Tables(items);
        // Cuts the number drawn from the length of the list to one, so two weapons become
        // alternatives instead of both being given.
        tables.Current.LootGroups[0].LootGroupCells = [new(1, 1000)];
        return tables;
    }

    /// <summary>
    /// The group draws as many items as are listed, all of equal weight. The filled settings are
    /// for the hero's present tier, and the T5 entry before them is empty, so loot taken from the
    /// wrong entry would show up as missing.
    /// </summary>
    private static LootLevelDependingSettings Tables(params ItemName[] items) => new()
    {
        Loot =
        [
            new(Tier.T5, new()),
            new(GameManager.Instance!.Tier, new()
            {
                LootGroups = [new() { LootGroupCells = [new((uint)items.Length, 1000)] }],
                LootItems = [.. items.Select(item => new ItemSettings { DatabaseItem = ItemManager.database[item], DropWeight = 1000 })],
            }),
        ],
    };

    private sealed class Sample : QuestScript
    {
        public readonly SceneObject Letter = new("Letter"), Door = new("Door");

        protected override void Describe()
        {
            AtStart.Hide(Letter, Door);
            // Stop ends the start rows when the condition holds, so the row that shows the letter
            // is not reached. The same goes for the two Knock rows: the first one's Stop keeps the
            // second from running.
            AtStart.If(Journal("Test0").At("Step") & Journal("Other").Absent).Show(Door).Stop();
            AtStart.Show(Letter);
            On("Knock", "Door").Wait(1).Send("Test0").Stop();
            On("Knock", "Door").Show(Letter);
        }
    }
}
