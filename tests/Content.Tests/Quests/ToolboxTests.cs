/*
 * Tries single building blocks of quests inside small quests made by TestQuests. Run starts a
 * quest whose actions are carried out as it begins, Watch starts one that succeeds once its
 * condition holds, and Define gives a quest that can still be changed before the journal starts
 * it. Places made by Spot, and things that the tests add to Catalogue, must exist before an action
 * names them. Where an action brings something into the scene, a short wait or a step comes before
 * the checks.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tests.Quests.TestQuests;

namespace Tavrel.Content.Tests.Quests;

/// <summary>Actions, conditions and reactions that a quest can be made of, and that none of the game's own needs yet.</summary>
public class ToolboxTests
{
    [Fact]
    public void A_box_is_filled_by_the_given_table_and_only_some_belong_to_the_quest()
    {
        using var game = Gathering.Clearing.With();
        // The only group has a single cell and the only item is beer, so the draw leaves nothing
        // to chance and the box can be checked for beer.
        Catalogue.Add("Test/Beer", () => new LootGeneratorSettings
        {
            LootGroups = [new() { LootGroupCells = [new(1, 1000)] }],
            LootItems = [new() { DatabaseItem = ItemManager.database[Food_Beer], DropWeight = 1000 }],
        });
        Spot("Here", 4, 0);
        var quest = Run(new InstantiateResourceContainerPrefabQuestAction(Containers.Suitcase, "Here", "Test/Beer"),
            new InstantiateContainerPrefabQuestAction(Containers.SupplyCrate, "Here"),
            new InstantiateResourcePrefabQuestAction(Containers.ToolChest, "Here"));
        game.Wait(0.2f);

        var suitcase = Brought(Containers.Suitcase);
        Assert.Equal(4, suitcase.Position.X, 0.01);
        Assert.Equal(quest.Id, suitcase.QuestName);
        Assert.True(suitcase.Object.Need<BoxTrigger>().ExistItem((int)Food_Beer));
        // Of the three ways to bring a box, this one leaves it without a quest's name, while the
        // other two mark theirs with the id of the quest that ran them.
        Assert.Equal("", Brought(Containers.SupplyCrate).QuestName);
        Assert.Equal(quest.Id, Brought(Containers.ToolChest).QuestName);

        suitcase.Object.Add<BagQuestDestroyer>(script => script.SecondQuestMessage = "BagIsGone");
        // One step lets the new script begin to listen before the message is sent, and another
        // lets the box go before the world is searched.
        game.Step();
        QuestBus.Send(null, "BagIsGone");
        game.Step();
        Assert.DoesNotContain(World.FindAll<BoxTrigger>(), box => box.ExistItem((int)Food_Beer));

        // Finds a box by the prefab key kept for saving and not by its object's name.
        // Assert.Single makes it fail for a second box of that key as well as for none.
        static InteractionObject Brought(string key) =>
            Assert.Single(World.FindAll<InteractionObject>(), thing => thing.Object.Get<LocationSavingObject>()?.namePrefab == key);
    }

    [Fact]
    public void Stolen_things_lie_in_a_box_that_a_quest_brings()
    {
        using var game = Gathering.Clearing.With();
        // The box is built empty and carries only the generator, which has to fill it from the
        // saved collection.
        Catalogue.Add("Test/Loot", () =>
        {
            var box = Containers.Storage("StolenGoods", slots: 15);
            box.Add<InventoryItemLootCollectionGenerator>();
            return box;
        });
        // The action is given just the key "Taken", so the collection must be saved under it
        // before the action runs.
        new LootCollection { stolenItems = [new() { ID = (int)Food_Beer, amount = 3 }] }.Save("Taken");
        Spot("Here", 4, 0);
        Run(new InstantiateResourceLootCollectionPrefabQuestAction("Test/Loot", "Taken", "Here"));
        // Empty slots are null and are dropped by OfType, so one stack must remain out of the
        // fifteen slots.
        var beer = Assert.Single(World.Find<BoxTrigger>()!.items.OfType<InventoryItemBase>());
        Assert.Equal((uint)Food_Beer, beer.ID);
        Assert.Equal(3u, beer.currentStackSize);
    }

    [Fact]
    public void Somebody_asks_for_goods_and_a_carpet_takes_the_hero()
    {
        using var game = new Playthrough();
        Run(new ShowNpcDealPopupQuestAction("", 7, (Food_Beer, 2)));
        game.Wait(0.2f);
        Assert.NotNull(World.Find<NpcDealPopupContoller>());

        // The carpet lies two metres along X from the hero, so after one step an equal X shows
        // that he was moved and not merely near.
        var carpet = new SceneObject("Carpet") { LocalPosition = Gathering.Clearing.TheHero.Position + new Vector3(2, 0, 0) }
            .Add<CarpetHeroRelocate>();
        game.Step();
        Assert.Equal(carpet.Position.X, Gathering.Clearing.TheHero.Position.X, 0.1);
    }

    [Fact]
    public void Somebody_is_brought_walks_his_round_and_is_held_in_a_pose()
    {
        using var game = Gathering.Clearing.With();
        Catalogue.Add("Test/Pose", () =>
        {
            var pose = new SceneObject("Pose");
            pose.Add<NpcStateDecorator>();
            return pose;
        });
        Spot("Here", 3, 0);
        Spot("There", 3, 8);
        Run(new InstantiateResourceNpcQuestAction(Followers.Key(TypeCharacter.Rick), "Here", "Rick", "") { npc_StartHealth = 90 });
        game.Wait(0.2f);
        var rick = Assert.Single(World.FindAll<FollowerCharacterController>());
        Assert.Equal("Rick", rick.npcID);
        Assert.Equal(90, rick.StartHealth);

        Run(new SetNpcPatrollingQuestAction("Rick", "Here", "There"));
        // The round leads from Z 0 to Z 8, so passing 7 shows that he has walked nearly all of it.
        game.Until(() => rick.Position.Z > 7, 20);
        Run(new InstantiateResourceNpcStateDecoratorAction("Test/Pose", "Here", "Pose", "Rick", NpcEvents.SET_LYING));
        game.Wait(0.2f);
        // The pose was told only the id "Rick", and it must have found the very person brought by
        // the first quest.
        Assert.Same(rick, World.Find<NpcStateDecorator>()!.bindedNPC);
    }

    [Fact]
    public void A_quest_gives_its_own_person_new_points_to_walk_round()
    {
        using var game = Gathering.Clearing.With();
        Spot("There", 3, 8);
        var quest = Define("Round");
        // The action hangs on the step's end and not on the start of the quest. Define without
        // conditions makes the step wait for the message "Round", so John gets his new points only
        // when that is sent below.
        quest.Nodes[0][QuestNodeState.True].Actions.Add(new SetNpcPatrolPointsQuestAction("John", true, "There"));
        Journal.StartQuest(quest);
        var john = Npc.Person(TypeCharacter.Johnny, new(3, 0, 0)).Walks("John", "Round");
        game.Wait(0.2f);
        QuestBus.Send(null, "Round");
        game.Until(() => john.Position.Z > 7, 20);
    }

    [Fact]
    public void A_quest_holds_a_place_lets_it_go_has_it_forgotten_and_changes_the_weather()
    {
        using var game = new Playthrough("LevelJungleEasy");
        // Going home leaves a saved record of the level behind. The check below makes sure of it,
        // since its absence at the end would otherwise mean nothing.
        game.Restart("Home");
        string record = GlobalSettingsLocations.Instance!.GetSettingLocation(SceneName.LevelJungleEasy)!.GetKeyPP();
        Assert.True(PlayerPrefsExtend.HasKey(record));
        bool wasHeld = false;
        // The actions run in the order given, so the call in second place sees the scene while it
        // is held; from outside only the state after the release could be seen. The record is
        // cleared after the release, because a held scene is meant to keep it.
        Run(new BlockClearSaveSceneQuestAction(SceneName.LevelJungleEasy), new CallQuestAction(_ => wasHeld = IsHeld()),
            new UnblockClearSaveSceneQuestAction(), new ClearSceneSaveQuestAction(SceneName.LevelJungleEasy),
            new SetWatherQuestAction("Fog", isToggleSmooth: false), new SpawnDynamicLocationQuestAction(LocationNameKey.Cave, 600));
        Assert.True(wasHeld);
        Assert.False(IsHeld());
        Assert.False(PlayerPrefsExtend.HasKey(record));
        Assert.Equal("Fog", World.Find<EnvironmentController>()!.currWeatherType!.name);
        Assert.Equal(600, Assert.Single(DynamicLocationsSpawnList.GetLocationsForSpawn().locationsList).locationLifetime);

        static bool IsHeld() => MiniQuestsController.BlockedSaveSeneQuestList.ContainsKey(SceneName.LevelJungleEasy);
    }

    [Fact]
    public void A_quest_waits_for_a_level()
    {
        using var game = new Playthrough();
        var grown = Watch(new HoldfastStatQuestCondition(5));
        // Three is short of the five that are waited for, and the two added next reach it exactly,
        // so the condition must also hold at equality.
        Run(new HoldfastStatQuestAction(3, ValueOperation.SetToValue));
        Assert.Equal(QuestState.Active, grown.State);
        Run(new HoldfastStatQuestAction(2, ValueOperation.ModifyByValue));
        Assert.Equal(QuestState.Successful, grown.State);
    }

    [Fact]
    public void A_quest_waits_for_money()
    {
        using var game = new Playthrough();
        // The goal is five above what he owns at the start, so the test doesn't depend on how much
        // a new game gives him.
        var rich = Watch(new HoldfastCurrencyQuestCondition("gold", (int)HoldfastUtility.GetCurrencyCount("gold") + 5));
        // Money is given time to be looked at before each check; without this wait the quest would
        // be active simply because nobody had counted yet.
        game.Wait(1.5f);
        Assert.Equal(QuestState.Active, rich.State);
        Run(new HoldfastCurrencyQuestAction("gold", 5));
        game.Wait(1.5f);
        Assert.Equal(QuestState.Successful, rich.State);
    }

    [Fact]
    public void A_quest_waits_for_a_piece_of_the_house()
    {
        using var game = new Playthrough();
        // The condition counts pieces by the name of their blueprint, so that name is looked up
        // through the item that the blueprint makes.
        string floor = InventoryManager.GetAllBuildingBlueprints().First(piece => piece.resultItem?.ID == (uint)Building_BambooFloor).name;
        // One more than already stand, so that only the floor built below can fulfil it.
        var built = Watch(new BuildingCounterQuestCondition(floor, QuestBuildings.CountByName(floor) + 1));
        Assert.Equal(QuestState.Active, built.State);
        Give(Resources_Wood, 20);
        game.Build(Building_BambooFloor);
        Assert.Equal(QuestState.Successful, built.State);
    }

    [Fact]
    public void The_points_of_a_job_are_paid_out_of_the_stock_and_the_rest_is_left()
    {
        using var game = new Playthrough();
        var purse = new CurrencyDecorator(ItemManager.database.currencies[0], 4);
        InventoryItemBase Priced(ItemName item, int price)
        {
            var offered = ItemPieces.Of(item, 1);
            offered.sellPrice = new(purse.currency, price);
            return offered;
        }

        // Of 100 points, 4 go to the purse and 10 to the beer, which leaves 86. The gun at 500 is
        // too dear and stays in the stock.
        var stock = new HoldfastRewardSystem { items = [Priced(Weapons_AK74, 500), Priced(Food_Beer, 10)], currencies = [purse] };
        var job = Define("Job");
        Assert.Equal(100 - 4 - 10, stock.DetermineReward(100, job));
        Assert.Equal((uint)Weapons_AK74, Assert.Single(stock.items).ID);

        // Counted after the reward was determined but before the quest succeeds, so the coins and
        // the beer must be handed over by the success itself.
        float gold = HoldfastUtility.GetCurrencyCount("gold");
        int beers = Count(Food_Beer);
        Journal.StartQuest(job)!.SetState(QuestState.Successful);
        Assert.Equal(gold + 4, HoldfastUtility.GetCurrencyCount("gold"));
        Assert.Equal(beers + 1, Count(Food_Beer));
    }

    [Fact]
    public void A_finished_repair_tells_the_quest_clears_away_and_opens_a_note()
    {
        using var game = Gathering.Clearing.With();
        var reactor = new SceneObject("Reactor").Add<DefaultInteractionObject>();
        var cover = new SceneObject("Cover");
        reactor.Object.Add<RepairReactorInteraction>();
        // The empty entry comes first on purpose of the check: it must be passed over, and the
        // cover behind it still be switched off.
        reactor.Object.Add<DeactiveObjectOnApplyInteraction>(then => then.deactiveObjects = [null, cover]);
        reactor.Object.Add<OpenNoteOnApplyInteraction>(then => then.indexNote = 2);
        // The watching quest has to run before the repair is applied, as it hears only a message
        // sent while it waits.
        var repaired = Watch(new MessageQuestCondition("ReactorRepaired"));
        reactor.DoActionsOnApplyInteraction();
        Assert.Equal(QuestState.Successful, repaired.State);
        Assert.False(cover.IsActive);
        game.Until(() => QuestJournalUI.Instance is { IsActive: true }, 5);
        Assert.Equal(2, PlayerPrefsExtend.GetInt("CurrentNote"));
    }

    [Fact]
    public void A_hatch_is_opened_by_hand()
    {
        using var game = new Playthrough("LevelJungleEasy");
        var hatch = Shutters.Locked(new("Frame"), width: 2);
        hatch.Add<AtTheDoorOnApplyInteraction>().OnApply();
        // The way counts as open once the hatch's collider is off, which has to happen within a
        // second.
        game.Until(() => !hatch.Need<Collider>().Enabled, 1);
    }

    [Fact]
    public void A_cave_hears_its_own_message_alone()
    {
        using var game = new Playthrough("LevelJungleEasy");
        int heard = 0;
        new SceneObject("Cave").Add<QuestMessageEventCave>(cave =>
        {
            (cave.messageText, cave.parameterText) = ("CaveIn", "North");
            cave.onMessage += () => heard++;
        });
        // A step passes first, so that the cave is already listening when the messages come.
        game.Step();
        // Message and parameter travel as one text with a colon between them. "CaveIn:South" has
        // the right message but the wrong parameter and must leave the count at 0.
        QuestBus.Send(null, "CaveIn:South");
        Assert.Equal(0, heard);
        QuestBus.Send(null, "CaveIn:North");
        Assert.Equal(1, heard);
    }

    [Fact]
    public void A_quest_has_its_own_thing_forgotten()
    {
        using var game = new Playthrough("LevelJungleEasy");
        var thing = new SceneObject("Thing").Add<LocationSavingObject>(saving => saving.UniqueName = "Thing of a quest");
        thing.Object.Add<ObjectSaveCleaner>(cleaner => cleaner.questID = "Mine");
        game.Step();
        // Gives the thing a saved state to lose. The call with "Other" must leave it alone, and
        // only the cleaner's own quest id, "Mine", may make it null.
        thing.SetSavedState("{}");
        QuestBus.Send(null, ObjectSaveCleaner.MESSAGE_ClearObjectSave + ":Other");
        Assert.Equal("{}", thing.GetSavedState());
        QuestBus.Send(null, ObjectSaveCleaner.MESSAGE_ClearObjectSave + ":Mine");
        Assert.Null(thing.GetSavedState());
    }

    /// <summary>
    /// Marks a place on the ground by a bare object, which the quest actions find by its name.
    /// </summary>
    private static void Spot(string name, float x, float z) => new SceneObject(name) { LocalPosition = new(x, 0, z) }.SetActive(true);
}
