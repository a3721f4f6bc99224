/*
 * Plays journeys on the global map from setting out to arrival, and checks what they cost in
 * energy, fuel or gold and what becomes of them after a crash, a restart or a minimised window.
 * Every test gets its own game, opened on MapScene by the base class. StandAt places the hero and
 * restarts, SetOut clicks a button on a place's card, and Until or Wait lets the frames run. A
 * journey under way is stored as text under PathToSave.Key, so a test can read it there or damage
 * it. State, Card and HeroAt are looked up at each use and so stay valid after a restart.
 */
using Tavrel.Content.Tests.Quests;
using static GlobalMap.LocationNameKey;

namespace Tavrel.Content.Tests.Map;

public sealed class MapTravelTests : OnTheMap
{
    /// <summary>
    /// Joins the names of the card's active direct children, keeping only the listed buttons and
    /// notices. The order is that of the children and not of this list, so an expected text such as
    /// "Run Drive Walk" also depends on how the card is laid out.
    /// </summary>
    private static string Offers => string.Join(' ', Card.Object.Children
        .Where(part => part.Name is "Walk" or "Run" or "Drive" or "Enter" or "ComingSoon" or "NeedBridge" or "NeedLevel" or "Held")
        .Where(part => part.IsActiveSelf).Select(part => part.Name));

    [Fact]
    public void A_walk_goes_on_through_a_crash_and_a_pause_and_hurrying_is_paid_once()
    {
        StandAt(RainForests);
        game.Map.Pathfinding.WalkToDevide = 6;
        SetOut("Prop Wood", "Walk");
        // The arrival is a point in time on the same clock as Now, so the time left can be worked
        // out as arrival minus Now even after the game was down.
        long arrival = MapPath.LoadPath()!.arrivalTime;
        Assert.Contains("<Vector3>", PlayerPrefsExtend.GetString(PathToSave.Key));
        Assert.True(GlobalMap.GlobalMap.CheckCurrentLocation(Forest));
        game.Date.Pass(60);
        game.Crash();
        PutAside(30);
        // Both the 60 seconds before the crash and the 30 while minimised have to count. The range
        // leaves 8 seconds below and 2 above for the frames played meanwhile.
        Assert.InRange(Journey.playerMarker.timer.Seconds, arrival - Now - 8, arrival - Now + 2);

        // Half a unit doesn't pay for a run, so Hurry opens the purchase popup and he keeps
        // walking.
        State.Energy = 0.5f;
        game.Click("Hurry");
        Assert.Equal(PlayerPathType.Walk, Journey.Type);
        Assert.True(game.Sees("Popup_replenish_energy/Buy"));
        State.SaveGold(60);
        game.Do("double Popup_replenish_energy/Buy");
        game.Wait(1.1f);
        // The double click may buy only once: 60 gold less 25 leaves 35, while a second purchase
        // would leave 10.
        Assert.Equal(35, State.gold);
        Assert.Equal(100, State.EnergyInt);

        // The same rule for energy: a double click takes 1 from 100, and the stored journey turns
        // from a walk into a run.
        game.Do("double Hurry");
        Assert.Equal(99, State.EnergyInt);
        Assert.Equal(PlayerPathType.Run, MapPath.LoadPath()!.type);
        game.Until(() => HeroAt == Forest, 3);
        game.Until(() => game.Sees("Card/Enter"), 1);
        Assert.Null(MapPath.LoadPath());
    }

    [Fact]
    public void The_view_goes_along_with_whoever_sets_out_until_the_map_is_moved_and_stays_put_on_a_journey_taken_up_again()
    {
        StandAt(RainForests);
        game.Map.Pathfinding.WalkToDevide = 6;
        SetOut("Prop Wood", "Walk");
        // A quarter of the canvas width is how far the hero may stray from the middle while the
        // view follows him.
        float most = Journey.playerMarker.Object.Area().Canvas!.Room.X / 4;
        Assert.InRange(OutOfTheMiddle(), 0, most + 1);
        // A drag ends the following, so the marker stays near the 2 * most where the helper puts
        // it. After the restart it must stay there too, as a resumed journey doesn't start the
        // following again.
        game.Map.GlobalMapCameraController.Drag(new(1, 0));
        Assert.InRange(OutOfTheMiddle(), most + 1, 3 * most);
        game.Restart();
        Assert.InRange(OutOfTheMiddle(), most + 1, 3 * most);

        // Puts the marker 2 * most to one side of the middle, gives the view two seconds to catch
        // up and returns the distance that remains. Dividing by the zoom turns canvas units into
        // map units. In a room 1600 wide, most is 400 and the marker starts 800 away.
        float OutOfTheMiddle()
        {
            var view = game.Map.GlobalMapCameraController;
            view.Zoom = view.MaxZoom;
            view.LookAt(Journey.markerPoint.Position + new Vector3(2 * most / view.Zoom, 0, 0));
            game.Wait(2);
            return MathF.Abs(view.ToCanvas(Journey.markerPoint.Position).X);
        }
    }

    [Fact]
    public void A_clock_put_back_makes_no_way_longer()
    {
        SetOut("Prop Wood", "Walk");
        long left = Journey.playerMarker.timer.Seconds;
        // With the clock a day back, arrival minus Now alone would give some 86400 seconds more.
        // The journey may still take no longer than what was left before.
        game.Date.Pass(-86400);
        game.Restart();
        game.Wait(0.5f);
        Assert.InRange(Journey.playerMarker.timer.Seconds, 1, left + 1);
    }

    /// <summary>
    /// Interact only ever sets the wish to go in and doesn't toggle it, so a second tap changes
    /// nothing. The GoIn button is what takes it back.
    /// </summary>
    [Fact]
    public void One_tap_too_many_doesnt_take_back_that_he_goes_in_on_arrival()
    {
        StandAt(RainForests);
        SetOut("The Steps", "Run");
        game.Wait(0.7f);
        for (int tap = 0; tap < 2; tap++)
        {
            game.Press(GameKeys.Interact);
            game.Wait(0.1f);
            Assert.True(MapStatus.Instance!.GoesInOnArrival);
        }
        game.Click("GoIn");
        Assert.False(MapStatus.Instance!.GoesInOnArrival);
    }

    /// <summary>
    /// The two absences end differently. After a restart he stands at the place with no window
    /// open, while coming back to a minimised game opens the map's window and shows a toast.
    /// </summary>
    [Fact]
    public void He_arrives_while_the_game_is_closed_or_put_aside_and_is_told_of_it()
    {
        SetOut("Prop Wood", "Walk");
        ComeBackAfter(600);
        Assert.Equal(Forest, HeroAt);
        Assert.False(MapStatus.Instance!.MapUiActive);

        SetOut("Home", "Walk");
        PutAside(600);
        Assert.Equal(Home, HeroAt);
        Assert.True(MapStatus.Instance!.MapUiActive);
        var toast = World.Find<Reminders>()!.toast;
        Assert.True(toast.IsActive);
        Assert.Equal("You have arrived", toast.Title);
    }

    [Fact]
    public void Whoever_sets_out_for_home_goes_right_in()
    {
        StandAt(Forest);
        SetOut("Home", "Run");
        // No key is pressed on the way: for home, arriving is enough to change the scene.
        game.Until(() => game.Here == "Home", 30);
    }

    [Fact]
    public void Whoever_says_on_the_way_that_he_goes_in_is_not_asked_again()
    {
        StandAt(RainForests);
        SetOut("Prop Wood", "Run");
        game.Wait(0.7f);
        game.Press(Key.E);
        game.Until(() => game.Here != "MapScene", 30);
    }

    [Fact]
    public void Words_on_arrival_dont_take_back_that_he_goes_in()
    {
        StandAt(RainForests);
        SetOut("Prop Wood", "Run");
        game.Wait(0.7f);
        game.Press(Key.E);
        QuestAlertUI.Instance!.ShowAlert("Quest/NotEnough");
        // Both must hold in the same frame, so that he really arrives while the alert is showing.
        // He then stays on the map, and a single further E is enough to get him in.
        game.Until(() => QuestAlertUI.Instance.IsVisible && HeroAt == Forest, 30);
        game.Wait(1);
        Assert.Equal("MapScene", game.Here);
        game.Press(Key.E);
        game.Until(() => game.Here != "MapScene", 10);
    }

    [Fact]
    public void The_card_of_the_place_waits_until_other_windows_are_closed()
    {
        SetOut("Prop Wood", "Run");
        game.Wait(0.5f);
        game.Press(Key.Escape);
        Assert.True(game.Sees("Continue"));
        // The journey goes on behind the menu, but its card is held back. The next E only clears
        // the way for the card, which is why the scene is still MapScene at the end.
        game.Until(() => HeroAt == Forest, 60);
        game.Wait(1);
        Assert.False(MapStatus.Instance!.MapUiActive);
        game.Press(Key.E);
        game.Until(() => game.Sees("Card/Enter"), 2);
        Assert.Equal("MapScene", game.Here);
    }

    /// <summary>
    /// Each case spoils the stored text in another way: without its closing tag it is no longer
    /// well-formed, with another name it has a different place, and a 9 before the digits moves the
    /// arrival far ahead, as 1234 would become 91234.
    /// </summary>
    [Theory]
    [InlineData("</PathToSave>", "")]
    [InlineData("Rocks<", "Rocky<")]
    [InlineData("<arrivalTime>", "<arrivalTime>9")]
    public void A_damaged_journey_leaves_him_at_his_last_place(string sound, string damaged)
    {
        StandAt(Forest);
        SetOut("The Steps", "Run");
        // Read after setting out, when the run is already paid for. Dropping the damaged journey
        // may neither refund that energy nor take more.
        int energy = State.EnergyInt;
        PlayerPrefsExtend.SetString(PathToSave.Key, PlayerPrefsExtend.GetString(PathToSave.Key).Replace(sound, damaged));
        // The record of the event places is damaged as well: it is valid JSON, but its one entry
        // is null.
        PlayerPrefsExtend.SetString("DynamicLocationsSave", "{\"locations\":[null]}");
        game.Restart();
        game.ExpectError("can't be read");
        Assert.Equal(Forest, HeroAt);
        Assert.Equal(energy, State.EnergyInt);
    }

    [Fact]
    public void A_run_takes_exactly_its_energy_and_its_time()
    {
        // EnergyInt cuts off the fraction, so 0.9 counts as 0 and the run is refused. With exactly
        // 1 it starts and leaves 0.
        State.Energy = 0.9f;
        SetOut("Prop Wood", "Run");
        Assert.False(Journey.IsWorking);
        Assert.Equal(0, State.EnergyInt);
        game.Press(Key.Escape);
        State.Energy = 1;
        Shown(Forest)!.GridCellId = Shown(Home)!.GridCellId; // no way between the cells: he goes straight
        SetOut("Prop Wood", "Run");
        Assert.Equal(0, State.EnergyInt);
        game.Until(() => HeroAt == Forest, 2.1f);
    }

    [Fact]
    public void A_drive_takes_the_fuel_of_its_own_vehicle()
    {
        State.SaveTravelTransport(Transport.ATV, "");
        SetOut("The Steps", "Drive");
        Assert.True(game.Sees("Popup_replenish_fuel/Store"));
        game.Press(Key.Escape);
        // The first attempt found no fuel and led to the store. Of these 12.5 units the drive
        // takes 1, which the panel shows as 11.5.
        State.ChangeFuel(Transport.ATV, 12.5f);
        SetOut("The Steps", "Drive");
        Assert.Equal(PlayerPathType.ATV, Journey.Type);
        Assert.Equal("11.5/200", World.Find<FuelPanelBehaviour>()!.fuelText.Text);
        Assert.False(PlayerPrefsExtend.HasKey("TravelTransportScene_1"));
    }

    [Fact]
    public void The_card_offers_what_bridge_level_vehicle_and_quests_allow()
    {
        var wood = GlobalSettingsLocations.Instance!.GetSettingLocation(SceneName.LevelJungleEasy)!;
        Shown(CurveRock)!.GetConfiguration.enabled = false;
        GlobalSettingsLocations.Instance.GetSettingLocation(SceneName.LevelRocksMedium)!.minLVL = 0;
        Shown(Forest)!.GetConfiguration.isCanGoByBoat = true;
        (Transport Vehicle, int Level, LocationNameKey Place, string Offered)[] cases =
        [
            (Transport.None, 0, Home, "Enter"), (Transport.None, 0, Forest, "Run Walk"), (Transport.ATV, 0, Forest, "Run Drive Walk"),
            (Transport.Boat, 0, Forest, "Run Drive Walk"), (Transport.Boat, 9, Forest, "NeedLevel"), (Transport.ATV, 9, Forest, "NeedLevel"),
            (Transport.ATV, 0, CurveRock, "ComingSoon"), (Transport.ATV, 0, SmugglersCove, "NeedBridge"),
            (Transport.Boat, 0, RebelCamp, "NeedBridge"),
        ];
        // Vehicle and level are set anew for each case, but the last values stay in force after
        // the loop: a boat, and level 0 for Prop Wood. The checks below build on that.
        foreach (var (vehicle, level, place, offered) in cases)
        {
            State.travelTransport = vehicle;
            wood.minLVL = level;
            Card.ShowWindow(Shown(place)!);
            Assert.True(Offers == offered, $"{vehicle} to {place} at level {level}: {Offers}");
        }
        State.SaveLVL(40);
        Shown(SmugglersCove)!.GetConfiguration.sceneToLoad = SceneName._Unknow; // not built
        Card.ShowWindow(Shown(SmugglersCove)!);
        Assert.Equal("ComingSoon", Offers);
        Shown(SmugglersCove)!.GetConfiguration.sceneToLoad = SceneName.ColdBeach;
        Card.ShowWindow(Shown(SmugglersCove)!);
        // The level is now high enough and the place has a scene, but the bridge is still missing.
        // So only Drive is left, with the boat from the last case.
        Assert.Equal("Drive", Offers);

        // Prop Wood would otherwise offer Run, Drive and Walk here. One restriction that names
        // Home replaces them all with Held.
        GlobalMapHandle.Instance.MovementRestrictionDueToTheQuestList.Add(new(TestQuests.Run().Id, Home, SceneName.Home));
        Card.ShowWindow(Shown(Forest)!);
        Assert.Equal("Held", Offers);
    }

    [Fact]
    public void Keys_and_gamepad_reach_every_place()
    {
        var controls = World.Find<MapControls>()!;
        var reached = new HashSet<BaseLocation>();
        // As many presses as there are places must give as many different places, so the trigger
        // may not repeat one before the round is complete.
        foreach (var _ in game.Map.AllLocations)
        {
            game.Press(Key.GamepadRightTrigger);
            reached.Add(controls.Chosen!);
        }
        Assert.Equal(game.Map.AllLocations.Count, reached.Count);
        game.Press(Key.Left);
        game.Press(Key.GamepadA);
        game.Press(Key.GamepadA);
        game.Until(() => HeroAt == Forest, 5);
    }

    [Fact]
    public void The_card_of_the_tasks_place_lies_open_and_one_key_leads_there_and_in()
    {
        PlayerPrefsExtend.SetFloat("LVL", 6); // he has learned to read the map
        new LaunchQuestQuestAction("Main_adv_HuntTheHunters_I").Execute(); // goes on in Wet Valley
        game.Restart();
        game.Until(() => Card.selectedLocationData?.Key == RainForests, 1); // its card lies open
        Assert.Equal("Run, and go in", Card.RunButton.Text);
        // This one press has to both set out and settle that he goes in, since no other key
        // follows before the scene changes.
        game.Press(Key.E);
        game.Until(() => game.Here == GameManager.Scenes[SceneName.LevelJungleMedium], 15);
    }

    [Fact]
    public void The_mouse_moves_the_paper_within_its_bounds()
    {
        var camera = game.Map.GlobalMapCameraController;
        // Eight drags of 800 make 6400 in all, enough to run into the edge. The focus is converted
        // to paper units and must stop no further than the paper's width.
        for (int i = 0; i < 8; i++) Drag(new(-800, 0));
        Assert.InRange(camera.Focus.X * Chart.PaperPerUnit, 2100, Relief.Width);
        game.Click("BackToHero");
        game.Until(() => game.Sees("ForestMarker") && !game.Sees("BackToHero"), 2);

        void Drag(Vector2 way)
        {
            Controls.MovePointer(new(1200, 300));
            game.Step();
            Controls.Press(Key.MouseLeft);
            // Step 0 repeats the point where the button went down, then ten moves of a tenth each
            // follow. With a frame after every move the camera sees a steady drag from 1200 to 400
            // and not one jump.
            for (int step = 0; step <= 10; step++)
            {
                Controls.MovePointer(new Vector2(1200, 300) + way * step / 10);
                game.Step();
            }
            Controls.Release(Key.MouseLeft);
            game.Step();
        }
    }

    [Fact]
    public void A_journey_makes_no_garbage_in_steady_frames()
    {
        game.Map.Pathfinding.WalkToDevide = 6;
        SetOut("Prop Wood", "Walk");
        // Lets the allocations of setting out pass before counting. The counter covers this thread
        // only, and frames are counted rather than bytes, so one large allocation weighs no more
        // than a small one.
        game.Wait(3);
        int framesWithGarbage = 0;
        for (int frame = 0; frame < 600; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Step();
            if (GC.GetAllocatedBytesForCurrentThread() > before) framesWithGarbage++;
        }
        Assert.InRange(framesWithGarbage, 0, 15); // a save, the clock's minutes and the hero's needs
    }

    [Fact]
    public void Running_is_free_on_one_Sunday_a_month_until_its_local_end()
    {
        // The days add up to 0, 5, 6, 12 and 33 after that Tuesday. The last two and the 5th are
        // Sundays, but the 12th comes just a week after a free one and so isn't free itself.
        foreach (var (days, isFree) in new[] { (0, false), (5, true), (1, false), (6, false), (21, true) }) // from Tuesday, 3 March
        {
            game.Date.Pass(TimeSpan.FromDays(days));
            game.Step();
            Assert.True(FreeEnergyController.IsEnergyFree() == isFree, $"{TrustedClock.Now:d}");
        }
        // End is the last second of the local day, so one second more must give the next midnight,
        // within 1.1 seconds.
        Assert.Equal(TrustedClock.Now.Date.AddDays(1), TrustedClock.Now.AddSeconds(FreeEnergyController.End - Now + 1), TimeSpan.FromSeconds(1.1));
        // Without any energy the run must still start, as it costs nothing today.
        State.Energy = 0;
        SetOut("Prop Wood", "Run");
        game.Until(() => World.Find<FreeEnergyPopup>() != null, 2);
        game.Until(() => HeroAt == Forest, 4);
    }

    /// <summary>
    /// Takes the place's displayed name, such as "Prop Wood" for Forest, and the name of a button
    /// on its card. It doesn't check that a journey began, so it also serves for attempts that are
    /// refused.
    /// </summary>
    private void SetOut(string place, string way)
    {
        game.ReadCard(place);
        game.Click("Card/" + way);
    }
}
