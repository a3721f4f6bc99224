/*
 * Drives the developer panel the way a developer would, by key and by named button, and checks its
 * effect on the game. Development.Enable, passed as the furnish step, switches the panel and the
 * test store and adverts on; without it none of them may be there. Purchases and adverts are tasks
 * that a prompt completes, so a test starts one, works the prompt and awaits it last. Windows are
 * mostly reached through the hub, which has to be opened by its key first.
 */
using Tavrel.Debug;

namespace Tavrel.Content.Tests.Developing;

public class DeveloperPanelTests
{
    [Fact]
    public void Without_the_development_configuration_there_is_no_panel_store_or_advert()
    {
        using var game = new Playthrough();
        game.Press(DebugUIController.HubKey);
        // The search takes in inactive objects, so a panel that is merely hidden would be found
        // too.
        Assert.Null(World.Find<DebugWindow>(inactiveToo: true));
        Assert.True(PlatformServices.Store is CompanyStore);
        Assert.False(PlatformServices.Adverts.IsReady(Advert.Rewarded));
    }

    [Theory]
    [InlineData("Buy", PurchaseResult.Bought), InlineData("Fail", PurchaseResult.Failed), InlineData("Cancel", PurchaseResult.Cancelled)]
    public async Task A_test_purchase_ends_as_the_developer_chooses(string button, PurchaseResult expected)
    {
        using var game = new Playthrough(furnish: Development.Enable);
        // The task stays open until a button of the prompt is clicked. Awaiting it here would keep
        // the click from ever being made.
        var purchase = PlatformServices.Store.Buy("gold_pack");
        game.Click($"DebugPrompt/{button}");
        Assert.Equal(expected, await purchase);
    }

    [Fact]
    public async Task A_test_advert_counts_as_watched_only_after_its_five_seconds()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        var skipped = PlatformServices.Adverts.Show(Advert.Rewarded);
        // Four seconds are short of the five that count, so skipping now must give false. The
        // second advert runs its course and has six seconds to do so.
        game.Wait(4);
        game.Click("DebugPrompt/Skip");
        var watched = PlatformServices.Adverts.Show(Advert.Rewarded);
        game.Until(() => watched.IsCompleted, seconds: 6);
        Assert.False(await skipped);
        Assert.True(await watched);
    }

    [Fact]
    public void The_hub_gives_a_stack_of_a_filtered_item()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        game.Press(DebugUIController.HubKey);
        game.Click("inventoryBtn");
        game.Click("Tabs/All");
        var rope = ItemManager.database[ItemName.Resources_Rope];
        // Upper case shows that the filter ignores case, since the entry below is clicked under
        // its usual name.
        World.Find<DebugInventoryController>()!.filterField.Text = rope.name.ToUpperInvariant();
        game.Click($"Entries/{rope.name}");
        Assert.Equal((int)rope.maxStackSize, Count(ItemName.Resources_Rope));
    }

    [Fact]
    public void The_hub_spawns_an_enemy()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        game.Press(DebugUIController.HubKey);
        game.Click("enemiesBtn");
        // Counted with the list already open, so the difference comes from the click alone.
        int before = World.FindAll<EnemyCharacterController>().Count;
        game.Click("Entries/Cook_T1");
        Assert.Equal(before + 1, World.FindAll<EnemyCharacterController>().Count);
    }

    [Fact]
    public void The_interface_is_hidden_and_comes_back()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        game.Press(DebugUIController.HubKey);
        game.Click("commonBtn");
        var hud = Status.Instance!.Object;
        var before = Shown();
        game.Click("hudBtn");
        Assert.DoesNotContain("UI", Shown());
        game.Click("hudBtn");
        // Comparing the whole list also shows that a layer hidden beforehand does not come back
        // with the others.
        Assert.Equal(before, Shown());

        List<string> Shown() => [.. hud.Children.Where(layer => layer.IsActive).Select(layer => layer.Name)];
    }

    [Fact]
    public void The_weather_window_follows_the_weather()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        game.Press(DebugUIController.HubKey);
        game.Click("commonBtn");
        game.Click("weatherBtn");
        // The weather is changed from outside the window and no step follows, so the toggle has to
        // show it at once.
        World.Find<EnvironmentController>()!.SetWeather("Fog", isToggleSmooth: true);
        Assert.True(World.FindAll<Toggle>().Single(toggle => toggle.Text == "Fog").IsOn);
    }

    [Fact]
    public void The_hero_jumps_to_a_glade_of_the_open_place()
    {
        using var game = new Playthrough(nameof(SceneName.Singing_Caves), furnish: Development.Enable);
        game.Press(DebugUIController.HubKey);
        game.Click("teleportHeroBtn");
        var rows = World.Find<DebugTeleportHeroPopupContoller>()!.itemsContainer.Children;
        var hero = PlayerMainCharacterController.Instance!;
        Assert.True(rows.Count > 3);
        // A row's text is the name of an object in the scene, which gives its position. The
        // farthest one is taken because the hero might already stand near another, and the check
        // would then pass without a jump.
        var (row, point) = rows.Select(row => (row, World.FindObject(row.Need<Button>().Text)!.Position))
            .MaxBy(entry => Vector3.Distance(entry.Position, hero.Position));
        row.Need<Button>().Clicked!();
        Assert.InRange(Vector3.Distance(point, hero.Position), 0, 3);
    }

    [Fact]
    public void A_reset_asks_first_and_nothing_writes_the_old_progress_back()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        game.Press(DebugUIController.HubKey);
        game.Click("commonBtn");
        game.Click("addCapsBtn");
        game.Click("resetGameBtn");
        game.Click("DebugPrompt/Cancel");
        // The 50 caps are still there after Cancel, so the first click has reset nothing.
        Assert.Equal(50, GameManager.Instance!.Cap);

        game.Click("resetGameBtn");
        game.Click("DebugPrompt/Confirm");
        Assert.True(Session.EndAsked);
        // Zero caps after this restart show that leaving the place did not save the old 50 over
        // the reset.
        game.Restart("Home");
        Assert.Equal(0, GameManager.Instance!.Cap);
    }

    [Theory]
    [InlineData("Home"), InlineData("LevelJungleEasy"), InlineData("MapScene")]
    public void Every_button_can_be_pressed_and_the_progress_still_loads(string scene)
    {
        var folder = Directory.CreateTempSubdirectory("lull");
        using var game = new Playthrough(scene, onDisk: true, furnish: () =>
        {
            // Saves go to a temporary folder of the test's own, since this playthrough writes to
            // disk.
            PlatformServices.Device = new DesktopDevice { DataFolder = folder.FullName };
            LiveOpsTables.Register();
            Development.Enable();
        });
        game.Press(DebugUIController.HubKey);
        var hub = DebugUIController.Instance!.Hub;
        // Buttons returns an array, so rows that appear or vanish while pressing do not disturb
        // the loop.
        foreach (var opener in Buttons(hub))
        {
            opener.Clicked?.Invoke();
            game.Step();
            // Some openers act without opening a window, and there is then nothing further to
            // press.
            if (World.FindAll<DebugWindow>().Find(window => window != hub) is not { } open) continue;
            foreach (var button in Buttons(open).Where(button => button.Kind != ButtonKind.Row))
            {
                Press(button);
                // A toggle can change which rows are listed, so the rows are pressed again after
                // each one. A window without toggles has its rows pressed once, below.
                if (button is Toggle) PressRows(open);
            }
            if (!Buttons(open).Any(button => button is Toggle)) PressRows(open);
            // Closing it makes sure that the search above finds the next opener's window and not
            // this one.
            open.closeBtn.Clicked!();
        }
        game.Wait(1);
        game.Restart("Home");
        // The pressed buttons have changed and saved a lot by now. A home that still has its
        // buildings shows that the saved progress can be read.
        Assert.NotEmpty(BuildingAssistant.Instance!.buildedItemsGO);
        folder.Delete(recursive: true);

        void Press(Button? button)
        {
            // An earlier press may have destroyed a button that the array still holds, and such an
            // object compares as null.
            if (button == null) return;
            if (button is Toggle toggle) toggle.IsOn = true;
            else button.Clicked?.Invoke();
            game.Step();
            // Rows are confirmed so that their action really runs. Other buttons are cancelled,
            // which keeps the reset from wiping the progress that is loaded at the end.
            if (game.Sees("DebugPrompt/Cancel")) game.Click(button?.Kind == ButtonKind.Row ? "DebugPrompt/Confirm" : "DebugPrompt/Cancel");
        }

        // Rows of the catalogue's lists differ only in their entry, and those of the scene list would leave the scene.
        void PressRows(DebugWindow window)
        {
            if (window is DebugSceneContoller) return;
            // Limits how many rows are pressed per window: all where each row does something
            // different, six for the quests, and one where the rows are alike.
            int most = window switch
            {
                DebugRaidersContoller or DebugAlchemistController or DebugSmithController or DebugBoatPopupContoller => int.MaxValue, // all are actions
                DebugCommonQuestContoller => 6,
                _ => 1,
            };
            foreach (var row in Buttons(window).Where(button => button.Kind == ButtonKind.Row).Take(most)) Press(row);
        }

        static Button[] Buttons(DebugWindow window) => [.. window.Object.GetAllInChildren<Button>().Where(button => button != window.closeBtn)];
    }

    [Fact]
    public void The_test_house_loads_with_its_ruins_which_a_click_clears()
    {
        using var game = new Playthrough(furnish: Development.Enable);
        // Loads the test data first, so that the restart builds the house from it.
        DebugCommonWndController.LoadDataToCollection();
        game.Restart("Home");
        var builder = BuildingAssistant.Instance!;
        var ruin = builder.buildedItemsGO.First(built => built.buildingItem.IsRuin);
        // The ray starts at (1, 9, 1) from the model and runs along (-1, -8, -1), so it passes
        // through (0, 1, 0), right above the model's position.
        new SceneObject("Cleaner").Add<CleanerTestController>().Use(ruin.Controller.buildingModel.Position + new Vector3(1, 9, 1), new(-1, -8, -1));
        Assert.DoesNotContain(ruin.buildingItem, builder.BuildingDataModel.GetAllBuildingItems());
        // The garden must still stand, so the click cleared the ruin and not the house.
        Assert.Contains(builder.buildedItemsGO, built => built.buildingItem.uniqueName == "Garden 157563917272");
    }

    [Fact]
    public void A_quest_that_is_launched_twice_is_active_once()
    {
        using var game = new Playthrough(furnish: Development.Enable, story: true);
        var quest = QuestDatabase.FindAnywhere("Main_CraftBonfire")!;
        DebugCommonQuestContoller.LaunchQuest(quest);
        // Failing the quest in between means that the second launch has to make it active again,
        // and not just find it running.
        QuestJournal.Instance!.FindQuest(quest.Id)!.SetState(QuestState.Failed);
        DebugCommonQuestContoller.LaunchQuest(quest);
        // Single also fails on a second entry with the same id, so the relaunch must reuse the one
        // in the journal.
        Assert.Equal(QuestState.Active, Assert.Single(QuestJournal.Instance.Quests, one => one.Id == quest.Id).State);
    }
}
