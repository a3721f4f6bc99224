/*
 * Tests what the player reads and presses on the world map: the card of a place, the windows with
 * keys of their own, the view and the refill of energy. The class has no set-up itself and starts
 * from the state that OnTheMap provides. Most tests first write saved values or change State and
 * then open a card with game.ReadCard, because the card is filled from them when it opens. Short
 * waits between keys let a window fade out before the next step.
 */
using static GlobalMap.LocationNameKey;

namespace Tavrel.Content.Tests.Map;

public sealed class MapHudTests : OnTheMap
{
    [Fact]
    public void One_tap_too_many_after_a_talk_opens_no_place()
    {
        QuestAlertUI.Instance!.ShowAlert("Quest/NotEnough");
        game.Until(() => QuestAlertUI.Instance.IsVisible, 4);
        game.Wait(1);
        // The first press closes the alert. The second, 0.4 seconds later, is the one tap too many
        // and must do nothing; the third, another 0.4 seconds on, opens the card as usual.
        game.Press(GameKeys.Interact);
        Assert.False(QuestAlertUI.Instance.IsVisible);
        game.Wait(0.4f);
        game.Press(GameKeys.Interact);
        Assert.False(Card.Object.IsActive);
        game.Wait(0.4f);
        game.Press(GameKeys.Interact);
        Assert.True(Card.Object.IsActive);
    }

    [Fact]
    public void Each_window_opens_and_closes_by_its_key()
    {
        foreach (var key in new[] { Key.Tab, Key.B, Key.K, Key.P, Key.J })
        {
            game.Press(key);
            game.Wait(.5f);
            Assert.True(InterfaceSystem.Current.Focus.TopWindow != null, $"{key} opens nothing.");
            game.Press(Key.Escape);
            // The window needs time to fade. The next key must start with nothing open, or it
            // would be tested against the window of the one before.
            game.Wait(1);
            Assert.True(InterfaceSystem.Current.Focus.TopWindow == null, $"What {key} has opened stays open.");
        }
        Assert.True(game.Sees("MapHud/Season"));
    }

    [Fact]
    public void A_card_that_is_still_fading_takes_no_click_from_the_map()
    {
        game.ReadCard("Prop Wood");
        var picture = Card.LocationPreview.Object.Area();
        // The pointer is put on the middle of the picture while the card is fully open. After
        // Escape no time passes, so the card is still active but may no longer lie under the
        // pointer.
        Controls.MovePointer(picture.ToScreen(picture.Size / 2));
        game.Press(Key.Escape);
        Assert.True(Card.Object.IsActive);
        Assert.DoesNotContain(InterfaceSystem.Current.Pointer.Under, part => part.Object.IsWithin(Card.Object));
    }

    [Fact]
    public void The_card_of_a_place_that_he_has_been_through_promises_nothing_until_it_begins_anew()
    {
        // Picks a place whose card would normally speak of danger and of things to find, and where
        // no task waits that could add lines of its own. First throws if no place fits.
        var place = game.Map.AllLocations.Select(static location => location.GetConfiguration).First(static place =>
            place is { IsBuilt: true, enabled: true, locatedOnAnIsland: Islands.First, nestedLocation: null, placesBehind: [], _iconsItems: not [],
                difficulty: not DifficultyLevels.None } && MapTask.In(place.sceneToLoad).Count == 0);
        var setting = GlobalSettingsLocations.Instance!.GetSettingLocation(place.sceneToLoad)!;
        setting.minLVL = 0;
        // A save together with a rest of "0 0" makes this a place where he has been and left
        // nothing. Once ClearSave has removed the save, the same card must warn of danger again
        // and say nothing of a rest.
        PlayerPrefsExtend.SetString(setting.GetKeyPP(), "<DataLocationSaver />");
        PlayerPrefsExtend.SetString("PlaceRest_" + setting.nameScene, "0 0");
        game.ReadCard(place.Title);
        Assert.Equal("Map/RestNothing", Card.Object.Child("Slip/Rest")!.Need<Label>().Term);
        Assert.False(Card.Object.Child("Slip/Danger")!.IsActiveSelf);
        Assert.Equal("Map/UsedToBeHere", Card.elementsPanel.Need<Label>().Term);
        Assert.True(Card.elementsPanel.IsActive);
        game.Press(Key.Escape);
        game.Wait(1);
        LocationSaver.ClearSave(setting);
        game.ReadCard(place.Title);
        Assert.True(Card.Object.Child("Slip/Danger")!.IsActiveSelf);
        Assert.False(Card.Object.Child("Slip/Rest")!.IsActiveSelf);
    }

    [Theory]
    [InlineData("Home")]
    [InlineData("Prop Wood")]
    public void The_card_speaks_of_danger_where_the_pin_has_its_mark(string place)
    {
        game.ReadCard(place);
        // The expectation is taken from the marker on the map and not written down, so the test
        // holds whichever of the places is marked. Single fails if two markers share the title.
        bool isMarked = World.FindAll<LocationMarker>().Single(marker => marker.location.GetConfiguration.Title == place).Mark != LocationMarker.Complexity.None;
        Assert.Equal(isMarked, Card.Object.Child("Slip/Danger")!.IsActiveSelf);
    }

    [Fact]
    public void The_card_says_how_few_hits_a_wounded_hero_stands()
    {
        // With one point of health left any hit is the last, so the card must use the wording for
        // one blow.
        State.SaveHP(1);
        game.ReadCard("Prop Wood");
        Assert.Equal(Translations.Format("Map/OneBlow"), Card.Object.Child("Slip/Danger")!.GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void The_card_names_what_he_has_found_broken_there_and_its_parts()
    {
        // The record holds the name of the thing and the number of its set of parts, divided by a
        // bar, under a key that ends in the scene's name. He owns none of the parts, hence "0/" in
        // the line.
        PlayerPrefsExtend.SetString("FoundBroken_" + SceneName.LevelJungleEasy, $"Inventory/CraftingCategory/ConcreteMixer|{(int)RepairOptions.Set11}");
        game.ReadCard("Prop Wood");
        Assert.Contains(Card.Object.GetAllInChildren<Label>(), static label => label.Text.StartsWith("Concrete mixer: ") && label.Text.Contains("0/"));
    }

    [Fact]
    public void The_card_of_a_robbed_home_names_what_is_gone_and_opens_also_if_nobody_can_tell()
    {
        PlayerPrefsExtend.SetInt("ReturnStolenState", (int)ReturnStolenState.ReturnStolenEventsFirst);
        new LootCollection { stolenItems = [new() { ID = (int)ItemName.Resources_Cloth, amount = 3 }] }.Save(EventsReturnStolenController.LootKey);
        game.ReadCard("Home");
        // Searched among inactive objects too, as the label may be hidden. The same label is read
        // again after the card has been reopened, so its text must be written anew each time.
        var outlook = World.FindAll<Label>(inactiveToo: true).Single(static label => label.Object.Name == "Outlook");
        Assert.Contains(ItemManager.database[ItemName.Resources_Cloth].nameLocalize, outlook.Text);
        game.Press(Key.Escape);
        game.Wait(1);
        PlayerPrefsExtend.SetInt("ReturnStolenState", (int)ReturnStolenState.ReturnStolenEventsOffer);
        game.ReadCard("Home");
        Assert.Contains(Translations.Format("Store/Tab7"), outlook.Text); // where their address is sold
        game.Press(Key.Escape);
        game.Wait(1);
        // A record that can't be read. The card has to open all the same, and the error it logs is
        // expected, so that it doesn't count as a failure.
        PlayerPrefsExtend.SetString(EventsReturnStolenController.LootKey, "half a rec");
        game.ReadCard("Home");
        Assert.True(Card.Object.IsActive);
        game.ExpectError("can't be read");
    }

    [Fact]
    public void After_words_on_the_map_it_is_back_with_the_hero_and_names_his_way()
    {
        State.SaveLVL(MapControls.LevelOfTravellers);
        var controls = World.Find<MapControls>()!;
        // Replaces the search for his goal by a fixed answer, so it is known which place the card
        // must name in the end.
        controls.FindGoal = () => Shown(Forest);
        var view = game.Map.GlobalMapCameraController;
        var before = view.Focus;
        QuestUtilities.ShowAllert(["It is on your map."]);
        controls.PointOut(Shown(Home)!);
        // Waits until the talk is up and the view has come to rest somewhere else. A check while
        // it still glides would prove nothing.
        game.Until(() => QuestWindows.IsTalk && !view.IsGliding && view.Focus != before, 5);
        // Four seconds without a key: the view must not go back by itself, only when the words
        // have been dismissed.
        game.Wait(4);
        Assert.NotEqual(before, view.Focus);
        game.Press(GameKeys.Interact);
        game.Until(() => view.Focus == before, 5);
        Assert.Equal(Shown(Forest), Card.selectedLocationData);
    }

    [Fact]
    public void The_keys_of_the_strap_work_beside_a_card()
    {
        game.ReadCard("Prop Wood");
        game.Press(GameKeys.Blueprints);
        // The key opens its window over the card without closing it, so Escape has to uncover the
        // same card again.
        Assert.NotEqual(Card.Object, InterfaceSystem.Current.Focus.TopWindow);
        game.Press(Key.Escape);
        game.Wait(1);
        Assert.Equal(Card.Object, InterfaceSystem.Current.Focus.TopWindow);
    }

    [Fact]
    public void A_click_on_the_name_under_a_place_opens_its_card_in_place_of_another()
    {
        game.ReadCard("Prop Wood");
        var quarry = game.Map.AllLocations.Find(place => place.GetConfiguration.Title == "The Steps")!;
        var button = game.Map.GlobalMapMarkers.GetMarker(quarry).button.Area;
        // The middle of the button across, but 20 units outside its edge, where the name stands.
        // The click must count for the place even though it misses the button itself.
        Controls.MovePointer(button.ToScreen(new(button.Size.X / 2, -20)));
        game.Press(Key.MouseLeft);
        game.Until(() => Card.selectedLocationData == quarry, 2);
    }

    [Fact]
    public void The_first_key_of_a_card_goes_on_with_the_vehicle_while_it_has_fuel_and_opens_nothing_else()
    {
        State.travelTransport = Transport.ATV;
        // Without fuel the first key means running, with 10 it means the vehicle, and the second
        // key then still lets him run. The gamepad rows ask the same of A and Y, and X makes him
        // walk.
        foreach (var (fuel, key, type) in new[]
        {
            (0, Key.E, PlayerPathType.Run), (10, Key.E, PlayerPathType.ATV), (10, Key.Digit1, PlayerPathType.Run),
            (10, Key.GamepadA, PlayerPathType.ATV), (10, Key.GamepadY, PlayerPathType.Run), (10, Key.GamepadX, PlayerPathType.Walk),
        })
        {
            State.ChangeFuel(Transport.ATV, fuel);
            // The goal must differ from where he is. Each round ends in an arrival, so the
            // journeys go to and fro between Home and the forest.
            Card.ShowWindow(Shown(HeroAt == Home ? Forest : Home)!);
            game.Wait(.5f);
            game.Press(key);
            game.Wait(.4f);
            Assert.True(Journey.IsWorking);
            Assert.Equal(type, Journey.Type);
            Assert.Null(InterfaceSystem.Current.Focus.TopWindow?.Name);
            // Set before the time is skipped, as the arrival would otherwise take him into the
            // place and off the map.
            MapStatus.Instance!.GoesInOnArrival = false; // he stays on the map
            PutAside(600);
        }
    }

    [Fact]
    public void A_run_without_energy_offers_a_refill_that_a_double_click_pays_once()
    {
        State.Energy = 0;
        State.SaveGold(60);
        game.ReadCard("Prop Wood");
        game.Click("Card/Run");
        game.Wait(.5f);
        Assert.False(Journey.IsWorking);
        // Two presses at once stand for the double click. One refill costs 25, so 60 must become
        // 35; a second payment would leave 10.
        game.Press(Key.F);
        game.Press(Key.F);
        game.Wait(1.5f);
        Assert.Equal(100, State.EnergyInt);
        Assert.Equal(35, (int)State.gold);
        Assert.False(MapStatus.Instance!.energyPopup!.window.IsActive);
    }

    [Fact]
    public void The_timed_place_of_the_older_map_is_taken_over_once()
    {
        // Without this mark the old save counts as not yet taken over, so the next load reads the
        // place from it.
        PlayerPrefsExtend.DeleteKey("IsOldGlobalMapSaveLoaded");
        PlayerPrefsExtend.SetString("DynamicLocation",
            $"<LocationData><Name>RottenRocks</Name><TimeOfDeath>{Now + 500}</TimeOfDeath></LocationData>");
        ComeBackAfter(100);
        // 500 seconds less the 100 that have passed leave 400, and up to 5 more may go by while
        // the map loads. A missing place counts as 0 and fails.
        Assert.InRange(SecondsLeft(RottenRocks) ?? 0, 395, 400);
        // Now 600 seconds have passed and the place was to last 500. It must be gone, and the old
        // record must not bring it back.
        ComeBackAfter(500);
        Assert.Null(Shown(RottenRocks));
    }
}
