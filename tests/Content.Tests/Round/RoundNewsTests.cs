/*
 * Tests the passing places of the round chart: how they are announced, counted down, held, barred
 * and entered, and how they agree with the printed map. PassingPlace.Pending carries a place from
 * its announcement to the next opening of the chart, and Open does that opening by reloading the
 * scene. Place puts a chosen place there and expects it to show, while Visit goes into one and
 * comes back. CurrentLocation.StoredName says where the hero is, and a place he is at outlives its
 * time, so tests set it to AtHome before they expect one to vanish.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Tests.Round;

/// <summary>Places that come and go on the chart of the round.</summary>
public sealed class RoundNewsTests : IDisposable
{
    private const string Chart = nameof(SceneName.MapTest2D);
    /// <summary>
    /// In seconds: a place lives for 50 minutes and is barred for no more than 20 hours after it
    /// has gone.
    /// </summary>
    private const int Life = 3000, Pause = 20 * 3600;

    private readonly Playthrough game = new(prepare: () => PlayerPrefsExtend.SetFloat("LVL", 10));

    private static GameManager State => GameManager.Instance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_the_radio_announces_is_on_the_next_chart_counts_down_dies_and_is_barred_for_a_while()
    {
        Open();
        // The first opening only announces a place. It stays pending and hidden until the chart is
        // opened again.
        var place = PassingPlace.Pending!;
        Assert.True(RadioUI.IsOnAir(place.Wave!.Value));
        // The waves count from 1 and the characters of the message from 0, hence the minus one.
        Assert.Equal('1', State.GetRadioMsg()[(int)place.Wave - 1]);
        Assert.False(IsShown(place));

        Open();
        Assert.True(IsShown(place));
        game.Click("Show");
        game.Wait(2);
        Assert.Equal(Pin(place).Position, OpenMap.Instance!.GlobalMapCameraController.Focus);

        // Kept to show that the place neither moves nor starts its time anew when the scenes are
        // reloaded.
        var (spot, left) = (Pin(place).LocalPosition, place.SecondsLeft);
        game.Date.Pass(300);
        game.Restart("Home");
        game.Date.Pass(300);
        Open();
        // Twice 300 seconds have passed. The 40 above that allow for the time spent loading and
        // waiting.
        Assert.InRange(left - place.SecondsLeft, 600, 640);
        Assert.True(IsShown(place));
        Assert.Equal(spot, Pin(place).LocalPosition);

        game.Date.Pass(Life);
        Open();
        Assert.False(IsShown(place));
        // The first try comes right after the place has died and is barred. The second comes after
        // the pause and succeeds.
        foreach (bool mayCome in (bool[])[false, true])
        {
            PassingPlace.Pending = place;
            Open();
            Assert.Equal(mayCome, IsShown(place));
            // A barred place is dropped and not kept waiting, so it has to be announced again.
            Assert.Null(PassingPlace.Pending);
            game.Date.Pass(Pause);
        }
    }

    [Fact]
    public void A_place_whose_time_is_up_waits_for_the_hero_and_for_his_things()
    {
        var relief = Place(PassingPlace.Relief);
        // The hero counts as being there, which holds the place beyond its life.
        CurrentLocation.StoredName = relief.Name;
        game.Date.Pass(Life);
        Open();
        Assert.True(IsShown(relief));

        CurrentLocation.StoredName = CurrentLocation.AtHome;
        // Now only his remains hold the place, and it must still be possible to walk there and
        // fetch them.
        PlayerPrefsExtend.SetInt("HeroRemains_Event_AidFromAbove", 1);
        Open();
        Assert.True(IsShown(relief));
        game.ReadNews();
        game.ReadCard(Pin(relief).Need<FindWayToLocation>().configuration.Title);
        Assert.True(MapStatus.Instance!.LocationWindow.WalkButton.IsUsable);

        PlayerPrefsExtend.DeleteKey("HeroRemains_Event_AidFromAbove");
        Open();
        Assert.False(IsShown(relief));
    }

    [Fact]
    public void No_place_is_on_both_maps()
    {
        var relief = Place(PassingPlace.Relief);
        // The same event now runs on the printed map, so the chart has to take its own pin away.
        DynamicLocationsSpawnList.AddLocationToList(LocationNameKey.HumanitarianAidEvent, GameManager.CurrentDate, 1800);
        Open();
        Assert.False(IsShown(relief));
    }

    [Fact]
    public void Only_one_robbery_is_on_offer()
    {
        var store = Place(PassingPlace.TipOff);
        GlobalMapHandle.Instance.ShowRobberyLocation(RaidFactions.AGR);
        PassingPlace.Pending = store;
        Open();
        Assert.False(IsShown(store));
        // The offer is put off and not dropped: it stays pending until the robbery on the printed
        // map has run out.
        Assert.Equal(store, PassingPlace.Pending);
        game.Restart("MapScene"); // where the newer address appears
        game.Date.Pass(4 * 3600);
        Open();
        Assert.True(IsShown(store));
        Assert.Null(PassingPlace.Pending);
    }

    [Fact]
    public void A_store_that_he_has_robbed_by_the_chart_stays_so_whichever_map_is_opened()
    {
        var store = Place(PassingPlace.TipOff);
        Visit(store.Name, store.Scene);
        // The default of -1 keeps a missing number apart from building 0.
        int building = PlayerPrefsExtend.GetInt(NeighborLocationFromRaiders.NumberKey, -1);
        CurrentLocation.StoredName = CurrentLocation.AtHome;
        game.Restart("MapScene");
        Assert.True(LocationManager.IsSaveOf(store.Scene));

        // Only his things still hold it, on the printed map.
        store.Forget();
        PlayerPrefsExtend.SetInt("HeroRemains_TipOffFromRaiders", 1);
        Open();
        // The store itself is forgotten, but his remains still lie in that building, so opening
        // the chart must not draw another.
        Assert.Equal(building, PlayerPrefsExtend.GetInt(NeighborLocationFromRaiders.NumberKey, -1));
    }

    [Fact]
    public void A_clock_that_was_put_back_makes_nothing_last_longer()
    {
        const int Hours = 4 * 3600;
        // Leaves a save of a fixed place, so that its renewal can be tested against the changed
        // clock as well.
        Visit("Radar Hill", SceneName.Abandoned_observer_station);
        var relief = Place(PassingPlace.Relief);
        CurrentLocation.StoredName = CurrentLocation.AtHome;
        // Five days back, so a deadline kept as a plain date would now lie days ahead. The time
        // left must still be no more than a whole life.
        TrustedClock.Correct(TrustedClock.UtcNow.AddDays(-5));
        Open();
        Assert.InRange(relief.SecondsLeft, 900, Life);
        game.Date.Pass(Hours);
        Open();
        Assert.False(IsShown(relief));
        Assert.False(LocationManager.IsSaveOf(SceneName.Abandoned_observer_station));
    }

    [Fact]
    public void Each_place_is_entered_and_left_by_the_chart()
    {
        foreach (var place in PassingPlace.All)
        {
            Place(place);
            Visit(place.Name, place.Scene);
            Assert.Equal(place.Name, CurrentLocation.Instance!.CurLocation!.nameID);
            // Sends him home, so the place just visited is not held while the next one is tried.
            CurrentLocation.StoredName = CurrentLocation.AtHome;
        }
    }

    [Fact]
    public void A_fixed_place_is_as_new_some_hours_after_he_first_went_in()
    {
        const SceneName Station = SceneName.Abandoned_observer_station;
        const int Hour = 3600;
        Visit("Radar Hill", Station);
        game.Date.Pass(Hour);
        Visit("Radar Hill", Station);
        var clock = CurrentLocation.Instance!.CurLocation!.marker.Timer.timer;
        // The clock runs four hours from the first entry. One hour has passed and the second visit
        // did not start it again, so about three remain, less up to 300 seconds for the playing.
        Assert.InRange(clock.Seconds, 3 * Hour - 300, 3 * Hour);
        long shown = clock.Seconds;
        game.Restart("MapScene");
        game.Wait(1);
        var printed = GlobalMap.GlobalMap.Instance!.AllLocations.Find(place => place.GetConfiguration.sceneToLoad == Station)!;
        // Both maps must show the same clock. The printed one is read later, so it may be up to
        // ten seconds behind.
        Assert.InRange(shown - OpenMap.Instance!.GlobalMapMarkers.GetMarker(printed).Timer.timer.Seconds, 0, 10);
        Assert.True(LocationManager.IsSaveOf(Station));
        game.Date.Pass(3 * Hour);
        Open();
        Assert.False(LocationManager.IsSaveOf(Station));
    }

    [Fact]
    public void Nothing_grows_back_where_he_has_never_been()
    {
        game.Restart("MapScene"); // which sets the hour of every place
        Open();
        Assert.All(OpenMap.Instance!.AllLocations, place => Assert.False(OpenMap.Instance.GlobalMapMarkers.GetMarker(place).Timer.IsShown));
    }

    [Fact]
    public void A_crate_that_the_chart_leads_to_is_new_and_fought_for_without_a_quest()
    {
        // Entering once leaves a save of the crate's scene, which the announcement below has to
        // clear away.
        game.Restart("Event_AidFromAbove");
        game.Restart("Home");
        Assert.True(LocationManager.IsSaveOf(SceneName.Event_AidFromAbove));
        Place(PassingPlace.Relief);
        Assert.False(LocationManager.IsSaveOf(SceneName.Event_AidFromAbove));
        game.Restart("Event_AidFromAbove");
        game.Wait(3);
        var cargo = World.Find<DefendBoxControler>()!;
        game.PutHero(cargo.Position + new Vector3(0, 0, -3));
        game.Until(() => cargo.waves.spawnedEnemies > 0);
    }

    /// <summary>
    /// Finds the pin by the name of the place, whether it is shown or hidden. It throws if the
    /// chart is not the open scene.
    /// </summary>
    private static SceneObject Pin(PassingPlace place) => World.FindObject(CurrentLocation.Wrapper)!.Child(place.Name)!;

    private static bool IsShown(PassingPlace place) => Pin(place).IsActive;

    /// <summary>
    /// Makes the hero stand at the pin before the chart loads, then enters, clears out the enemies
    /// and leaves by the exit. The news is read first, and the chart is open again at the end.
    /// </summary>
    private void Visit(string pin, SceneName scene)
    {
        CurrentLocation.StoredName = pin;
        game.Restart(Chart);
        game.ReadNews();
        World.Find<EnterCurrentLocation>()!.LevelEnter();
        game.Arrive($"{scene}");
        game.SendEnemiesHome();
        game.Leave("Exit to MapScene", Chart);
    }

    /// <summary>
    /// Skips the announcement by making the place pending itself. It fails at once if the place is
    /// barred or held back, so a test that expects that must set Pending and call Open itself.
    /// </summary>
    private PassingPlace Place(PassingPlace place)
    {
        PassingPlace.Pending = place;
        Open();
        Assert.True(IsShown(place));
        return place;
    }

    /// <summary>
    /// Reloading is what makes the chart take up the pending place and drop those whose time is up,
    /// so a change to the store or the clock shows only after this.
    /// </summary>
    private void Open()
    {
        game.Restart(Chart);
        game.Wait(2); // until the sheet is open
    }
}
