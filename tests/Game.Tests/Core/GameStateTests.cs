/*
 * Runs a whole GameManager in a world without a screen and checks its starting values, limits,
 * saving, time of day, energy and shared helpers. Start builds the world, opens the preferences
 * and creates the game; Restart quits that world first, so what was saved comes back from the same
 * folder. World, Preferences and TrustedClock are static, which is why the constructor sets them
 * up for each test and Dispose releases the clock and the folder. The device clock stands still
 * unless a test moves it, so dates can be compared exactly.
 */
namespace Tavrel.Game.Tests.Core;

public sealed class GameStateTests : IDisposable
{
    private static readonly DateTime Noon = new(2026, 12, 26, 12, 0, 0, DateTimeKind.Utc);

    private readonly string folder = Directory.CreateTempSubdirectory("lull-test-").FullName;
    private readonly SettableTime device = new(Noon);
    /// <summary>
    /// Start replaces this on each restart, so a test must read the field again afterwards and not
    /// hold on to the earlier game.
    /// </summary>
    private GameManager game = null!;

    public GameStateTests()
    {
        // The device is handed in before Start, because the new game derives dates such as
        // traderDat from the clock.
        TrustedClock.Device = device;
        Start();
    }

    public void Dispose()
    {
        Preferences.Close();
        TrustedClock.Device = new SteadyTime();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_new_hero_starts_with_what_a_new_hero_has()
    {
        Assert.Equal(25, game.gold);
        Assert.Equal(100, game.HP);
        Assert.Equal(1, game.LVL);
        Assert.Equal(0, game.Experience);
        Assert.Equal(100, game.hunger);
        Assert.Equal(100, game.water);
        Assert.Equal(0, game.radiation);
        Assert.Equal(1, game.points);
        Assert.Equal(0, game.skill_points);
        Assert.Equal(0, game.Reputation);
        Assert.Equal(0, game.Cap);
        Assert.Equal(0, game.Credit);
        Assert.Equal(1, game.reanimator);
        Assert.Equal(0, game.fuelBoat);
        Assert.Equal(100, game.Energy);
        Assert.Equal(1, game.scavengerLine1);
        Assert.Equal(0, game.scavengerLine3);
        Assert.Equal(1, game.creditScavengerLine1);
        Assert.Equal(0, game.creditScavengerLine2);
        // Dates are counted in seconds: 86400 puts the trader's date exactly one day back.
        Assert.Equal(GameManager.CurrentDate - 86400, game.traderDat);
    }

    [Fact]
    public void Everything_comes_back_after_a_restart()
    {
        game.SaveGold(31.5f);
        game.SaveRadiation(30);
        // Radiation lowers the ceiling of health: with 30 saved above, 500 ends as 100 - 30 = 70.
        game.SaveHP(500);
        game.SaveExperience(120);
        // Several setters clamp: this one comes back as 0, and the 500 of boat fuel below as 200.
        game.Cap = -4;
        game.Credit = 9;
        game.SaveSpeedAccelerator(0.2f);
        game.SaveSpeedAcceleratorDate(77);
        game.ChangeFuel(Transport.Boat, 500);
        game.ChangeFuel(Transport.JohnysBoat, 10);
        game.SaveTravelTransport(Transport.Boat, "Boat 1000");
        game.AddSpecialBlueprint(12);
        game.AddBlueprintPoints(7, 3);
        game.RadioMsg(RadioWave.Trader, 1);
        game.RadioMsg(RadioWave.Raider, 0);
        // The time of day is a fraction of 24 hours, so 0.75 reads as 18:00.
        game.CurrentTimeOfDay = 0.75f;
        // Written past the game, straight into the store, to check what loading makes of it: a
        // level kept as the float 2.5 is read as 2.
        PlayerPrefsExtend.SetFloat("LVL", 2.5f);
        PlayerPrefsExtend.SetInt("CreditScavengerLine2", 2);
        Restart();

        Assert.Equal(31.5f, game.gold);
        Assert.Equal(70, game.HP);
        Assert.Equal(120, game.Experience);
        Assert.Equal(0, game.Cap);
        Assert.Equal(9, game.Credit);
        Assert.Equal(0.2f, game.speedAccelerator);
        Assert.Equal(77, game.speedAcceleratorDate);
        Assert.Equal(-1, game.speedAcceleratorIcon);
        Assert.Equal(200, game.fuelBoat);
        Assert.Equal(Transport.Boat, game.travelTransport);
        Assert.Equal("Boat 1000", game.travelTransportName);
        Assert.True(game.WasLearnedFoundingBlueprint(12));
        Assert.Equal(3, game.blueprintPoints["7"]);
        Assert.Equal("1100010", game.GetRadioMsg());
        Assert.Equal(new WorldTime(18, 0), game.LocalTime);
        Assert.Equal(2, game.LVL);
        Assert.Equal(0, game.scavengerLine2);
        Assert.Equal(2, game.creditScavengerLine2);
    }

    [Fact]
    public void A_spoilt_entry_of_the_found_blueprints_costs_only_itself()
    {
        // The middle entry is no number. It is skipped, and the entry after it must still be read.
        PlayerPrefsExtend.SetString("FoundingBlueprints", "5;x;6");
        Restart();
        Assert.True(game.WasLearnedFoundingBlueprint(5));
        Assert.True(game.WasLearnedFoundingBlueprint(6));
    }

    [Fact]
    public void Blueprints_within_reach_are_counted()
    {
        PlayerPrefsExtend.SetString("BlueprintPoints", "1=2;2=many;=4");
        Restart();
        CraftingBlueprint Plan(int id, int level = 1, int points = 1) => new() { _ID = id, accessLevel = level, accessPoints = points };
        var hidden = Plan(7);
        hidden.playerLearnedBlueprint = false;
        ItemManager.database = new()
        {
            craftingCategories =
            [
                new() { blueprints = [Plan(1), Plan(2), Plan(3, level: 2), Plan(4, points: 0), hidden] }, null, new() { blueprints = [Plan(8)] },
            ],
        };
        // Index -1 counts over all categories: 1 + 0 + 1 = 2. The null category gives 0 instead of
        // failing, and plan 8 counts although no points are stored for it.
        Assert.Equal([2, 1, 0, 1], new[] { -1, 0, 1, 2 }.Select(game.GetCountBlueprintsNotLearning));
    }

    [Fact]
    public void Closing_before_the_first_frame_keeps_the_hour()
    {
        game.CurrentTimeOfDay = 0.75f;
        World.Quit();
        World.Begin(1);
        // No Advance follows, unlike in Start, so this game is closed by Restart before its first
        // frame. Its own starting hour must not overwrite the stored 18:00.
        new SceneObject("GameManager").Add<GameManager>();
        Restart();
        Assert.Equal(new WorldTime(18, 0), game.LocalTime);
    }

    [Fact]
    public void Experience_counts_the_perk_and_the_double_time()
    {
        game.AddExperience(10);
        game.AddExperience(-1);
        Assert.Equal(10, game.Experience);
        game.perk_ExperienceBoost = 1.5f;
        // The double time is capped at 14 days from now. With it and the perk, the next 10 points
        // become 10 * 1.5 * 2 = 30, which makes 40 with the 10 already there; the negative amount
        // added earlier is ignored.
        game.ExperienceTime = TrustedClock.Now.AddDays(30);
        Assert.Equal(TrustedClock.Now.AddDays(14), game.ExperienceTime);
        game.AddExperience(10);
        Assert.Equal(40, game.Experience);
        game.SaveLVL(6);
        Assert.Equal(Tier.T1, game.Tier);
        Assert.Equal(4, game.points);
    }

    [Fact]
    public void The_day_lasts_longer_on_the_map_and_stands_still_in_the_menu()
    {
        game.CurrentSceneName = SceneName.MapScene;
        game.CurrentTimeOfDay = 0.5f;
        // 600 steps of 0.1 are 60 seconds, and a day on the map lasts 2880, so the fraction grows
        // by 60 / 2880, about 0.0208.
        for (int i = 0; i < 600; i++) World.Advance(0.1f);
        Assert.Equal(0.5f + 60 / 2880f, game.CurrentTimeOfDay, 4);
        game.CurrentSceneName = SceneName.MainMenu;
        World.Advance(0.1f);
        Assert.Equal(0.5f + 60 / 2880f, game.CurrentTimeOfDay, 4);
        game.CurrentSceneName = SceneName.Home;
        // One step of 0.1 seconds passes the end of the day. The time wraps to exactly 0; the
        // small excess is not carried over.
        game.CurrentTimeOfDay = 0.99999f;
        World.Advance(0.1f);
        Assert.Equal(0, game.CurrentTimeOfDay);
        Assert.Equal(new WorldTime(0, 0), game.LocalTime);
    }

    /// <summary>
    /// A point takes 150 seconds: 1500 seconds add 10 to 40. In the second case 95 + 72 stops at
    /// 100. In the third the stored date lies in the future, which would give 1 - 2 = -1, and the
    /// result is held at 0.
    /// </summary>
    [Theory]
    [InlineData(40, 1500, 50)]
    [InlineData(95, 10800, 100)]
    [InlineData(1, -300, 0)]
    public void Energy_grows_while_the_game_is_closed(float energy, int away, float then)
    {
        Generator();
        game.Energy = energy;
        PlayerPrefsExtend.SetDate("TimeChangedEnergy", GameManager.CurrentDate - away);
        Restart();
        // The world was begun anew, so the generator has to be added again; it is what credits the
        // time away.
        Generator();
        Assert.Equal(then, game.Energy);
    }

    [Fact]
    public void Energy_grows_by_a_point_each_150_seconds_and_only_below_100()
    {
        Generator();
        // Time spent at full energy must not be saved up: after these 1000 seconds, the next point
        // still takes a full 150 seconds from when the energy drops.
        Pass(1000);
        game.Energy = 98.5f;
        Pass(149);
        Assert.Equal(98.5f, game.Energy);
        Pass(2);
        // The tolerance allows for the odd second past 150, which is worth less than 0.01 of a
        // point.
        Assert.Equal(99.5f, game.Energy, 0.02f);
        Pass(600);
        Assert.Equal(100, game.Energy);
        var second = new SceneObject("Second").Add<EnergyGeneratorBehaviour>();
        // Compared with == and not with Assert.Null, because a destroyed component equals null by
        // its operator while the reference itself remains.
        Assert.True(second == null);
        Assert.True(EnergyGeneratorBehaviour.Instance != null);
    }

    [Fact]
    public void Named_events_forget_those_who_left_or_died()
    {
        int heard = 0;
        void Hear() => heard++;
        EventManager.StartListening("EnemyDied", Hear);
        EventManager.TriggerEvent("EnemyDied");
        EventManager.StopListening("EnemyDied", Hear);
        EventManager.TriggerEvent("EnemyDied");
        Assert.Equal(1, heard);

        // A second manager gives way, together with its scene object, by the next frame, and the
        // first stays the shared instance.
        var other = new SceneObject("Other").Add<EventManager>().Object;
        World.Advance(0.1f);
        Assert.True(other == null);
        Assert.True(EventManager.instance!.Object == game.Object);
    }

    /// <summary>
    /// A screen of size 0 by 0 falls back to 16:9 instead of dividing by zero, and an absurdly wide
    /// one still counts as the widest shape. The ratio is compared within one percent, since 5000 /
    /// 3 is not exactly 1666.
    /// </summary>
    [Theory]
    [InlineData(2048, 1536, Ratio._4x3, 1.3333f)]
    [InlineData(2340, 1080, Ratio._2n, 2.1667f)]
    [InlineData(1920, 1080, Ratio._16x9, 1.7778f)]
    [InlineData(0, 0, Ratio._16x9, 1.7778f)]
    [InlineData(5000, 3, Ratio._2n, 1666f)]
    public void Screens_have_one_of_three_shapes(int width, int height, Ratio ratio, float wide)
    {
        var shape = ScreenShape.Of(width, height);
        Assert.Equal(ratio, shape.Ratio);
        Assert.Equal(wide, shape.WidthOverHeight, wide / 100);
    }

    [Fact]
    public void What_others_save_when_the_game_is_paused_reaches_the_disk_too()
    {
        new SceneObject("Box").Add<SavesWhenPaused>();
        World.Pause(true);
        // Opening the folder again without a flush reads what is on the disk, so this passes only
        // if the pause itself wrote the entry out, including what a component other than the game
        // had set.
        Preferences.Open(folder);
        Assert.Equal("ID=1", PlayerPrefsExtend.GetString("Box"));
        Assert.Contains("Box", PlayerPrefsExtend.ListOfKeyString);
    }

    /// <summary>
    /// Sets a value but doesn't save it, which leaves the writing to whoever handles the pause.
    /// </summary>
    private sealed class SavesWhenPaused : Component
    {
        protected override void Paused(bool isPaused) => PlayerPrefsExtend.SetString("Box", "ID=1");
    }

    [Fact]
    public void Holders_of_objects_are_made_once()
    {
        Assert.Null(GameManager.GetParentOfTag(""));
        var tab = new SceneObject("Enemy", new SceneObject("Window"));
        var holder = GameManager.GetParentOfTag("Enemy");
        // An object of the same name that sits inside another one, like this tab, must not be
        // taken for the holder.
        Assert.NotSame(tab, holder);
        Assert.Same(holder, GameManager.GetParentOfTag("Enemy"));
        holder!.Destroy();
        // A destroyed holder must not be handed out again; the next request makes a new one.
        Assert.True(GameManager.GetParentOfTag("Enemy") != null);
    }

    /// <summary>
    /// The preferences must be open before the game is created, since it loads from them. Advancing
    /// by 0 runs the first frame without letting time pass.
    /// </summary>
    private void Start()
    {
        World.Begin(1);
        Preferences.Open(folder);
        game = new SceneObject("GameManager").Add<GameManager>();
        World.Advance(0);
    }

    private void Restart()
    {
        World.Quit();
        Start();
    }

    private static void Generator() => new SceneObject("Energy").Add<EnergyGeneratorBehaviour>();

    /// <summary>
    /// Moves the device clock and the world together, a second at a time, so that rules that read
    /// the clock and rules that run on frames see the same time.
    /// </summary>
    private void Pass(int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            device.Pass(1);
            World.Advance(1);
        }
    }
}
