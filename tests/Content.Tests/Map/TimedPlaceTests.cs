/*
 * Checks the places that appear on the map for a time or for a quest, and when they go again. A
 * test adds an entry, sends a message or sets a stored key, then spawns, waits or restarts so that
 * the map acts on it. Shown tells whether a place is there, SecondsLeft what its label counts
 * down. ComeBackAfter moves the clock and restarts, which covers hours without playing them. A
 * place the hero stands in is treated apart, so where he is matters throughout.
 */
using Tavrel.Content.Tests.Quests;
using static GlobalMap.LocationNameKey;

namespace Tavrel.Content.Tests.Map;

public sealed class TimedPlaceTests : OnTheMap
{
    /// <summary>Where the progress remembers Prop Wood.</summary>
    private const string WoodRecord = "LocationSave_LevelJungleEasy";

    [Fact]
    public void An_event_place_lives_as_long_as_its_longest_entry_and_waits_for_a_hero_who_is_there()
    {
        // The same place is entered twice and the longer life wins, so 600 is left and not 5. The
        // last entry began 1900 seconds ago and has already run out, so its place never appears.
        DynamicLocationsSpawnList.AddLocationToList(RottenRocks, Now, 600);
        DynamicLocationsSpawnList.AddLocationToList(RottenRocks, Now, 5);
        DynamicLocationsSpawnList.AddLocationToList(HumanitarianAidEvent, Now, 3);
        DynamicLocationsSpawnList.AddLocationToList(FallPoint_Event, Now - 1900, DifficultyLevels.D2);
        game.Map.DynamicLocationController.SpawnEventLocations();
        Assert.Equal(600, SecondsLeft(RottenRocks));
        Assert.Equal(3, SecondsLeft(HumanitarianAidEvent));
        Assert.Null(Shown(FallPoint_Event));
        // The save holds the place as the number of its key, so giving the keys other numbers
        // would break stored games.
        Assert.StartsWith($"{{\"locations\":[{{\"deathTime\":{Now + 600},\"difficulty\":0,\"locationName\":13}}",
            PlayerPrefsExtend.GetString("DynamicLocationsSave"));
        // Outlasts the entries of 5 and 3 seconds: the first must not take its place along, the
        // second must.
        game.Wait(8);
        Assert.True(Shown(RottenRocks) != null);
        Assert.Null(Shown(HumanitarianAidEvent));

        StandAt(RottenRocks);
        // The 600 seconds are over, but he stands there, so the place stays without a countdown
        // until he travels away.
        ComeBackAfter(900);
        Assert.Equal(RottenRocks, HeroAt);
        Assert.Null(SecondsLeft(RottenRocks));
        game.ReadCard("Home");
        game.Journey("Run");
        Assert.Null(Shown(RottenRocks));
    }

    [Theory]
    [InlineData("New_Main_08_FallPoint", false)]
    [InlineData(Tavrel.Content.Places.ReliefDrop.Quest, true)]
    public void Each_place_tells_how_long_it_stays_and_the_story_hurries_nobody(string quest, bool isUrgent)
    {
        var schedule = MiniQuestsController.Instance!;
        QuestBook.Find(quest)!.Enlist(QuestSchedule.Current);
        schedule.SpawnLocationEvent(quest);
        game.Wait(1);
        var place = schedule.scenesNameEventList.Find(known => known.questID == quest)!.mapKey;
        var timer = World.FindAll<LocationMarker>().Single(marker => marker.location.Key == place).Timer;
        Assert.True(timer.IsShown);
        // Both places show a label, but only the urgent quest may have seconds running out.
        Assert.Equal(isUrgent, schedule.GetLastSeconds(quest) > 0);
    }

    [Fact]
    public void A_place_where_the_heros_things_lie_stays_until_he_has_been_back()
    {
        const string remains = "HeroRemains_Event_AidFromAbove";
        DynamicLocationsSpawnList.AddLocationToList(HumanitarianAidEvent, Now, 20);
        game.Map.DynamicLocationController.SpawnEventLocations();
        PlayerPrefsExtend.SetInt(remains, 1);
        // The entry ends after 20 seconds, yet the stored key for his things keeps the place, even
        // a day later and without a countdown.
        game.Wait(25);
        Assert.NotNull(Shown(HumanitarianAidEvent));
        ComeBackAfter(86400);
        Assert.Null(SecondsLeft(HumanitarianAidEvent));

        // Once the key is gone nothing holds the place any more, and the next start removes it.
        PlayerPrefsExtend.DeleteKey(remains);
        ComeBackAfter(1);
        Assert.Null(Shown(HumanitarianAidEvent));
    }

    [Fact]
    public void Whoever_fell_where_the_chart_had_led_him_finds_the_place_on_the_printed_map()
    {
        const string remains = "HeroRemains_Event_AidFromAbove";
        // No entry is added here: the key alone has to bring the place onto the map.
        PlayerPrefsExtend.SetInt(remains, 1);
        ComeBackAfter(1);
        Assert.NotNull(Shown(HumanitarianAidEvent));
        StandAt(HumanitarianAidEvent);
        // With the key gone only his being there keeps the place, so it lasts until he leaves.
        PlayerPrefsExtend.DeleteKey(remains);
        ComeBackAfter(1);
        Assert.Equal(HumanitarianAidEvent, HeroAt);
        game.ReadCard("Home");
        game.Journey("Run");
        Assert.Null(Shown(HumanitarianAidEvent));
    }

    [Fact]
    public void A_quest_that_needs_the_witch_calls_her_back_but_does_not_keep_her()
    {
        TestQuests.Journal.StartQuest(QuestDatabase.FindAnywhere("Main_MeetJill"));
        ComeBackAfter(3600);
        // She starts with 7200 seconds, so an hour later at most 3600 are left: the quest has
        // added nothing.
        Assert.InRange(SecondsLeft(SaltyWitch)!.Value, 3000, 3600);
        ComeBackAfter(3700);
        // These 3700 seconds go 100 past her end. The quest has called her back, for 1800 seconds
        // at most.
        Assert.InRange(SecondsLeft(SaltyWitch)!.Value, 1700, 1800);
    }

    [Fact]
    public void A_later_call_only_lets_the_ship_stay_longer()
    {
        // A shorter call leaves the 600 as they are. One without a number stands for 1800, which
        // is longer and so counts.
        foreach (var (call, left) in new[] { (":600", 600), (":300", 600), ("", 1800) })
        {
            QuestBus.Send(null, "ShowLocation:FieldLaboratory" + call);
            Assert.Equal(left, SecondsLeft(FieldLaboratory));
        }
        ComeBackAfter(1801);
        Assert.Null(Shown(FieldLaboratory));
    }

    [Fact]
    public void The_witch_comes_back_elsewhere_an_hour_after_she_has_gone()
    {
        var first = Shown(SaltyWitch)!.Position;
        Assert.InRange(SecondsLeft(SaltyWitch)!.Value, 7198, 7200);
        // She stays 7200 seconds and is away for 3600. Ten seconds before that is over she must
        // still be missing, and the 12 below cover the rest.
        ComeBackAfter(7200 + 3590);
        Assert.Null(Shown(SaltyWitch));
        game.Until(() => Shown(SaltyWitch) != null, 12);
        Assert.NotEqual(first, Shown(SaltyWitch)!.Position);
        QuestBus.Send(null, "ShowLocation:SaltyWitch:90");
        Assert.Equal(90, SecondsLeft(SaltyWitch));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_witchs_card_says_so_while_her_shop_is_shut(bool isShut)
    {
        TimedSale.From(() => new(1, !isShut, 100, 0, null, []));
        game.ReadCard("The Salty Witch");
        // While the shop is open, the label may be hidden or say something else; both make the
        // pattern false.
        Assert.Equal(isShut, Card.Object.Child("Outlook")!.Need<Label>() is { IsActive: true, Term: "Map/ShopShut" });
    }

    [Fact]
    public void Raider_places_come_for_their_faction_and_a_tip_off_moves_each_time()
    {
        game.Restart("Home");
        // Called at home, where no map is open, so the wish has to be stored and carried out when
        // the map opens. The stored key must be gone after that.
        GlobalMapHandle.Instance.ShowRaiderLocation(RaidFactions.Smuggler);
        game.Restart("MapScene");
        Assert.Equal(LocationDescriptionKey.Smuggler_RaiderCamp_description, Shown(RaiderCamp)!.GetConfiguration.descriptionKey);
        Assert.False(PlayerPrefsExtend.HasKey("NeedShowRaiderCamp"));

        var handle = GlobalMapHandle.Instance;
        handle.ShowRobberyLocation(RaidFactions.AGR);
        var first = Shown(GRA_base)!.Position;
        handle.ShowRobberyLocation(RaidFactions.AGR);
        Assert.NotEqual(first, Shown(GRA_base)!.Position);
        // One call takes away both the raiders' camp and the smugglers' cache.
        handle.HideRaiderLocation();
        Assert.Null(Shown(RaiderCamp));
        Assert.Null(Shown(SmugglersCache));

        handle.HideRobberyLocation();
        // Although just hidden, the place is there again while he stands in it, and it can't be
        // hidden until he has moved on.
        StandAt(GRA_base);
        Assert.Equal(GRA_base, HeroAt);
        Assert.False(GlobalMapHandle.Instance.GetAbilityToHideRobberyLocation());
        StandAt(Home);
        Assert.Null(Shown(GRA_base));
    }

    [Fact]
    public void A_quest_opens_places_and_keeps_the_record_of_one_until_it_is_done()
    {
        const string quest = "Main_adv_CacheOfTheDeadSergeant";
        Assert.Null(Shown(KarstCave));
        Assert.Null(Shown(Prison));
        TestQuests.Journal.StartQuest(TestQuests.Define(quest));
        PlayerPrefsX.SetBool("PrisonEventActive", true);
        PlayerPrefsExtend.SetString(WoodRecord, "kept");
        // Marks the record for deletion, but ties that to the quest: it outlives the first
        // reopening and goes at the first one after the quest has succeeded.
        GlobalMapHandle.Instance.AddSceneForCleaning("LevelJungleEasy", quest);
        Reopen();
        Assert.True(Shown(KarstCave) != null);
        Assert.True(Shown(Prison) != null);
        Assert.True(PlayerPrefsExtend.HasKey(WoodRecord));
        TestQuests.Journal.FindQuest(quest)!.SetState(QuestState.Successful);
        Reopen();
        Assert.False(PlayerPrefsExtend.HasKey(WoodRecord));

        // Loads the map scene anew within the running game, without the restart that the other
        // tests use.
        void Reopen()
        {
            State.LoadScene("MapScene");
            game.Wait(1);
            game.Arrive("MapScene");
        }
    }

    [Fact]
    public void Time_renews_a_place_but_not_under_the_hero()
    {
        foreach (var (hero, isKept) in new[] { (Forest, true), (Home, false) })
        {
            StandAt(hero);
            PlayerPrefsExtend.SetString(WoodRecord, "kept");
            // Fetched in each pass, after StandAt has restarted the game, so that the settings go
            // to the place now on the map.
            var wood = (StaticMapLocationConfiguration)Shown(Forest)!.GetConfiguration;
            wood.canUpdate = true;
            wood.updateDelay = 90000;
            game.Map.UpdateLocations();
            Assert.Equal(isKept, PlayerPrefsExtend.HasKey(WoodRecord));
        }
        // The renewal starts a full new delay: 90000 seconds are 25 hours, shown as hours and not
        // as a day and one hour.
        Assert.Equal("25:00:00", game.Map.GlobalMapMarkers.GetMarker(Shown(Forest)!).Timer.timer.Text);
    }

    [Fact]
    public void The_tornado_gives_two_hours_notice_and_is_then_set_for_a_later_third_day()
    {
        var arrival = TornadoMarker.TornadoAppearTime;
        Assert.False(World.Find<TornadoMarker>()!.marker.IsActive);
        // Comes back 20 seconds before the arrival, well within the two hours' notice. The marker
        // then stands close to home but not on it, and goes within 22 seconds.
        ComeBackAfter((arrival - TrustedClock.UtcNow).TotalSeconds - 20);
        var tornado = World.Find<TornadoMarker>()!;
        Assert.InRange(Vector3.Distance(tornado.marker.Need<MapLabel>().Point, Shown(Home)!.Position), 0.1f, 1);
        game.Until(() => game.Sees("HomeMarker"), 1, "the way home is open");
        game.Until(() => !tornado.marker.IsActive, 22);
        ComeBackAfter(5);
        double days = (TornadoMarker.TornadoAppearTime - arrival).TotalDays;
        Assert.True(days > 0, $"{days} days later");
        // The next arrival must lie a whole multiple of three days after the last, such as 3 or 6,
        // and at the same time of day.
        Assert.Equal(0, days % 3);
    }
}
