/*
 * Covers journeys between places: how they are requested, by script, by click or on foot, what the
 * loading screen does meanwhile, and what is stored of a place that was left. Most tests start a
 * Playthrough, put the hero somewhere, act and then wait with Arrive or Until. Tests of stored
 * records plant or change them first and restart, because a place reads its record when it begins.
 * HearOut clears away quest windows before a test clicks into the scene.
 */
using System.Runtime.CompilerServices;

namespace Tavrel.Content.Tests.Places;

/// <summary>What can go wrong between two places.</summary>
public sealed class TravelTests
{
    /// <summary>
    /// ForestRecord is the key under which the forest's state is stored, here
    /// LocationSave_LevelJungleEasy; one test plants a broken record there.
    /// </summary>
    private const string Forest = "LevelJungleEasy", Cave = "Small_Cave_1_T1", ForestRecord = "LocationSave_" + Forest;

    [Fact]
    public void A_second_request_is_ignored_and_the_screen_keeps_its_pace()
    {
        using var game = new Playthrough();
        double begun = GameTime.RealNow;
        GameManager.Instance!.LoadScene(Forest);
        game.Wait(3);
        // Three seconds after the first request the journey is still under way, which is the
        // moment when a second one has to be dropped.
        GameManager.Instance.LoadScene("MapScene");
        game.Arrive(Forest);
        // The span is counted from before the first request, so the 3 seconds of waiting are part
        // of it. A restarted journey would overrun it.
        Assert.InRange(GameTime.RealNow - begun, 12, 13.5);
        // The dropped request must not leave its own target in the stored name either.
        Assert.Equal(Forest, PlayerPrefsExtend.GetString("NameNextScene"));
    }

    [Fact]
    public void A_click_on_the_name_of_a_way_out_takes_it()
    {
        using var game = new Playthrough();
        game.PutHero(World.Find<LocationExit>()!.Position + new Vector3(7, 0, 0));
        var sign = Status.Instance!.WaySign!;
        game.Until(() => sign.IsActive, 2);
        Controls.MovePointer(sign.Area.ScreenPosition);
        game.Press(Key.MouseLeft);
        game.Arrive("MapScene");
    }

    [Fact]
    public void The_name_of_a_way_out_lies_clear_of_the_label_of_what_is_at_hand()
    {
        using var game = new Playthrough("Flooded_Village", prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        HearOut(game);
        var (way, label) = (Status.Instance!.WaySign!, Status.Instance.UsePrompt!);
        // Counts the spots where both texts are shown. Without it the test would pass even if they
        // never appeared together.
        int both = 0;
        for (float x = 0; x <= 4; x++)
            for (float z = 21; z <= 26; z++)
            {
                game.PutHero(new(x, 0, z));
                game.Wait(0.5f);
                // A label that is missing or held back can't be covered, so such spots say
                // nothing.
                if (!way.IsActive || !label.IsActive || label.IsHeldBack) continue;
                both++;
                // Both boxes are measured against the same parent, as they could not be compared
                // otherwise.
                var screen = way.Object.Parent!.Area();
                Assert.False(way.Area.BoxIn(screen).IntersectsWith(label.Area.BoxIn(screen)), $"{x}, {z}: {label.Text}");
            }
        // The grid has 5 × 6 = 30 spots, so 30 is the most there can be and the lower bound does
        // the checking.
        Assert.InRange(both, 1, 30);
    }

    [Fact]
    public void Whoever_points_beyond_the_line_of_a_road_out_takes_it()
    {
        using var game = new Playthrough("LevelJungleMedium");
        HearOut(game);
        var hero = PlayerMainCharacterController.Instance!;
        var road = World.FindAll<LocationExit>().MinBy(way => Vector3.Distance(way.Position, hero.Position))!.Position;
        var ahead = Euler.Direction(hero.Position, road);
        // He stands 3 units short of the road's end and points 4 units past it, so the line lies
        // between him and the pointer.
        game.PutHero(road - 3 * ahead);
        game.Wait(2);
        Controls.MovePointer(Camera.Main!.ToScreen(road + 4 * ahead));
        Controls.Press(Key.MouseLeft);
        game.Arrive("MapScene");
    }

    /// <summary>From across the roof, and from right beside it, where the hero half covers the opening.</summary>
    [Theory, InlineData(1, 21.6f, 5, 0.9f, 26.8f), InlineData(6.7f, 25.9f, 5.5f, 0.3f, 26.1f)]
    public void A_click_on_a_hatch_leads_down(float x, float z, float east, float high, float north)
    {
        using var game = new Playthrough("Flooded_Village", prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        HearOut(game);
        game.PutHero(new(x, 0, z));
        game.Wait(2);
        Controls.MovePointer(Camera.Main!.ToScreen(new(east, high, north)));
        game.Press(Key.MouseLeft);
        game.Arrive("Old_Ross_Cave");
    }

    [Fact]
    public void A_click_on_a_tasks_sign_over_a_hatch_leads_down()
    {
        using var game = new Playthrough("Flooded_Village", prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        HearOut(game);
        Quests.TestQuests.StartAt(StillOnStrike.QuestId, "Return to NPC");
        game.PutHero(new(1, 0, 21.6f));
        // The quest stage has just been started and the hero moved, so windows may have come up
        // again, and an open one would get in the way of the click.
        HearOut(game);
        game.Wait(2);
        // The sign is known by its goal, which lies within 1 unit of the hatch; other signs may
        // hang about.
        var sign = World.FindAll<IGoalSign>().Find(sign => Vector3.Distance(sign.Goal, World.Find<LocationTransition>()!.Position) < 1)!;
        // Halfway between the sign and its goal, so the click meets neither end exactly.
        Controls.MovePointer(Camera.Main!.ToScreen(Vector3.Lerp(sign.Sign, sign.Goal, 0.5f)));
        game.Press(Key.MouseLeft);
        game.Arrive("Old_Ross_Cave");
    }

    [Fact]
    public void A_click_on_water_leads_to_the_nearest_shore_and_is_no_shot()
    {
        using var game = new Playthrough("Flooded_Village");
        HearOut(game);
        game.PutHero(new(0, 0, -44));
        game.Wait(2);
        var hero = PlayerMainCharacterController.Instance!;
        var water = hero.Position + new Vector3(7, 0, 3);
        // Makes sure that the spot really is off the walkable ground: nothing to stand on within 1
        // unit. Otherwise the hero could simply walk there.
        Assert.False(NavQuery.Nearest(water, 1, out _));
        Controls.MovePointer(Camera.Main!.ToScreen(water));
        game.Press(Key.MouseLeft);
        // He has to be seen moving first. He is idle before the click takes effect, so waiting for
        // Idle alone could end at once.
        game.Until(() => hero.movementController.State == BaseMovementController.CharacterState.Moving, 1);
        game.Until(() => hero.movementController.State == BaseMovementController.CharacterState.Idle, 5);
        // The wider radius of 10 now finds the shore, and he must have stopped within half a unit
        // of it.
        Assert.True(NavQuery.Nearest(water, 10, out var shore));
        Assert.InRange(Vector3.Distance(shore, hero.Position), 0, 0.5f);
    }

    [Fact]
    public void An_open_menu_holds_up_no_journey_and_is_gone_afterwards()
    {
        using var game = new Playthrough();
        game.Press(Key.Escape);
        Assert.True(game.Sees("Continue"));
        // The open menu halts game time, so a journey that relied on scaled time would never end.
        Assert.Equal(0, GameTime.Scale);
        GameManager.Instance!.LoadScene(Forest);
        game.Arrive(Forest);
        Assert.Equal(1, GameTime.Scale);
        Assert.False(game.Sees("Continue"));
    }

    [Fact]
    public void Places_that_were_left_leave_the_memory()
    {
        using var game = new Playthrough();
        string[] tour = [Forest, Cave, "Hospital", "LarsonShop", "Town_of_Masters", "Military_bunker", "Home"];
        // ToList makes the visits happen here, in order. Left lazy, they would run again at each
        // use, and Alive needs the references by index.
        var lands = tour.Select(scene => Visit(scene)).ToList();
        // The place he is in may keep its terrain; the six before it must have let go of theirs.
        Assert.Equal(["Home"], Alive());
        game.Restart();
        Assert.Equal([], Alive());

        // The terrain is touched only in this method's own frame. Inlined, a leftover reference in
        // the test could keep it alive through the collection.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Visit(string scene)
        {
            GameManager.Instance!.LoadScene(scene);
            game.Arrive(scene);
            return new(World.Find<Terrain>());
        }

        IEnumerable<string> Alive()
        {
            GC.Collect();
            return tour.Where((_, i) => lands[i].IsAlive);
        }
    }

    [Fact]
    public void A_journey_that_begins_while_the_last_screen_lingers_keeps_its_own()
    {
        using var game = new Playthrough();
        GameManager.Instance!.LoadScene(Forest);
        // Waits only until the scene has changed and not for Arrive, so that the first loading
        // screen is still up when the second journey begins.
        game.Until(() => game.Here == Forest);
        GameManager.Instance.LoadScene("Home");
        game.Wait(4);
        // By now the first screen would have run out; what is still shown has to belong to the
        // second journey.
        Assert.True(LocationLoader.Instance!.IsShown);
        game.Arrive("Home");
    }

    /// <summary>
    /// The number is worked out from the unique name, and stored records are found by it, so
    /// another result would orphan them. A string's GetHashCode would not do, since .NET seeds it
    /// anew for each process.
    /// </summary>
    [Fact]
    public void The_numbers_under_which_things_are_stored_never_change() =>
        Assert.Equal(918091144, new LocationSavingObject { UniqueName = FixedContainers.StartBoxName }.ID);

    [Fact]
    public void A_record_that_cannot_be_read_lets_the_place_begin_anew()
    {
        // The record breaks off in the middle of a tag and is in place before the forest first
        // loads.
        using var game = new Playthrough(Forest, prepare: () => PlayerPrefsExtend.SetString(ForestRecord, "<DataLocationSaver><curr"));
        game.ExpectError("can't be read");
        Assert.True(LocationManager.Instance!.isNew);
    }

    [Fact]
    public void A_damaged_entry_is_skipped_alone_and_makes_nothing_that_the_catalogue_lacks()
    {
        using var game = new Playthrough(Forest);
        int things = LocationSettings.Instance!.Interactables.Count;
        // The first entry breaks off and can't be parsed. The second is sound JSON but names a
        // prefab that the catalogue doesn't have.
        LocationManager.SetStateObjectDynamic(9001, "{\"ID\":9001,\"namePre");
        LocationManager.SetStateObjectDynamic(9002, "{\"ID\":9002,\"namePrefab\":\"../../etc/passwd\"}");
        game.Restart();
        game.ExpectError("9001");
        // The place still counts as visited: one bad entry must not cost the whole record.
        Assert.False(LocationManager.Instance!.isNew);
        Assert.Equal(things, LocationSettings.Instance!.Interactables.Count);
    }

    [Fact]
    public void A_scene_can_bring_a_list_of_places_of_its_own()
    {
        // Only a bare world is begun, without a game, so the list added below is what the lookup
        // finds.
        World.Begin(1);
        new SceneObject("Places").Add<SetGlobalLocationsSettings>(own =>
            own.settings = new() { locationsAfterMoving = [new() { nameScene = SceneName.Home }] });
        Assert.Equal(TypeScene.afterMoving, GlobalSettingsLocations.Instance!.GetTypeSceneName(SceneName.Home));
        Assert.Equal(TypeScene._unknow, GlobalSettingsLocations.Instance.GetTypeSceneName(SceneName.LevelJungleEasy));
    }

    [Fact]
    public void A_place_that_asks_for_a_higher_level_says_so_and_lets_nobody_in()
    {
        using var game = new Playthrough(Forest);
        GlobalSettingsLocations.Instance!.GetSettingLocation(SceneName.Small_Cave_1_T1)!.minLVL = 7;
        game.PutHero(World.FindObject("Way down to The Pantry")!.Position);
        game.Wait(1);
        Assert.False(LocationLoader.Instance!.IsWorked);
        Assert.Contains("7", World.Find<Need_lvl_popup>()!.Text!.Text);
        Assert.False(Controls.IsInWindow, "he can still run and strike");
        game.Press(Key.GamepadA);
        Assert.Null(World.Find<Need_lvl_popup>());
    }

    [Fact]
    public void Whoever_quits_in_the_cave_still_comes_out_where_he_went_in()
    {
        using var game = new Playthrough(Forest);
        game.PutHero(World.FindObject("Return")!.Position);
        game.Leave("Way down to The Pantry", Cave);
        // Quitting between the way in and the way out means that the return point has to come from
        // storage and not from memory.
        game.Restart();
        game.Leave("Exit to " + Forest, Forest);
        Assert.InRange(Vector3.Distance(World.FindObject("Return")!.Position, game.HeroObject.Position), 0, 0.5f);
    }

    [Fact]
    public void A_place_with_two_behind_it_lets_him_back_in_where_he_left_and_all_begin_anew_together()
    {
        const string Square = nameof(SceneName.GhostTownHospital);
        using var game = new Playthrough(Square, prepare: () => PlayerPrefsExtend.SetFloat("LVL", 30));
        // The cast gives the collection expression a type, which foreach can't infer for itself.
        foreach (var scene in (SceneName[])[SceneName.Second_Isle_Ghost_town, SceneName.Hospital])
        {
            game.PutHero(WayTo(scene).returnPoint!.Position);
            game.Leave(WayTo(scene).Object.Name, GameManager.Scenes[scene]);
            game.Leave("Exit to " + Square, Square);
            Assert.InRange(Vector3.Distance(WayTo(scene).returnPoint!.Position, game.HeroObject.Position), 0, 0.5f);
            Assert.True(LocationManager.IsSaveOf(scene));
        }
        // Clearing the square's records has to clear those of both places behind it as well.
        Atlas.Entry(SceneName.GhostTownHospital).ClearRecords();
        Assert.False(LocationManager.IsSaveOf(SceneName.Second_Isle_Ghost_town));
        Assert.False(LocationManager.IsSaveOf(SceneName.Hospital));

        // Single also checks the map: it throws if no way or more than one leads to that place.
        static LocationTransition WayTo(SceneName scene) =>
            World.FindAll<LocationTransition>().Single(way => way.moveToLocation == Atlas.Entry(scene));
    }

    [Fact]
    public void A_character_is_remembered_by_a_few_named_values_and_his_start_wins_over_his_last_place()
    {
        using var game = new Playthrough(Forest);
        var enemy = game.Nearest<EnemyCharacterController>();
        // With this switched on the saver keeps his current place as well, so the start written
        // below has a rival to win against.
        var saver = enemy.Object.Add<SaverLoaderZombie>(saver => saver.saveCurrentPosoion = true);
        var values = SaverLoaderObjectBase.FromJson(saver.SavedDataJson());
        values["HP"] = "7";
        values["StartPosstion_x"] = "1.5";
        values["StartPosstion_y"] = "0";
        values["StartPosstion_z"] = "-2";
        saver.LoadData(SaverLoaderObjectBase.ToJson(values));
        Assert.Equal(7, enemy.Health);
        Assert.Equal(new Vector3(1.5f, 0, -2), enemy.StartPosition);
    }

    [Fact]
    public void What_a_quest_had_left_in_a_closed_place_is_taken_away_and_nothing_else()
    {
        using var game = new Playthrough(Forest);
        LocationManager.SetAdditionalData("theirs", "{\"questName\":\"Flag\"}");
        // Flagpole begins with Flag, so a match by prefix or by part of the name would wrongly
        // take this one away too.
        LocationManager.SetAdditionalData("other", "{\"questName\":\"Flagpole\"}");
        LocationManager.ClearObjectStatic(5);
        // The removal is done from Home, so it has to work on the forest's stored record while
        // that place is closed.
        game.Restart("Home");
        LocationManager.Instance!.RemoveQuestEntityFromSave("Flag", SceneName.LevelJungleEasy);
        game.Restart(Forest);
        Assert.False(LocationManager.HasAdditionalData("theirs"));
        Assert.True(LocationManager.HasAdditionalData("other"));
        Assert.True(LocationManager.HasStateObjectStatic(5));
    }

    /// <summary>Until nobody has anything more to say to whoever has just come.</summary>
    private static void HearOut(Playthrough game)
    {
        // Gives people time to begin speaking; without the wait the check below could find no
        // window and finish too early.
        game.Wait(3);
        game.Until(() =>
        {
            if (QuestWindows.IsAnyVisible) game.Press(Key.E);
            return !QuestWindows.IsAnyVisible;
        });
    }
}
