/*
 * Tests the sky over a place: the light of the hour, lamps, changes of weather, the tornado and a
 * storm called by a quest. The tests set the time, the weather or an appointment and then let game
 * time run, as lamps and weather fade over seconds. What must outlast a quit is checked after a
 * restart, with the calendar moved on where needed.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class WeatherTests
{
    private static EnvironmentController Sky => World.Find<EnvironmentController>()!;
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    /// <summary>
    /// Stage and light don't change together: at 0.75 it is already dusk while the light is still
    /// full, and at 0.21 dawn has reached half of it.
    /// </summary>
    [Theory]
    [InlineData(0.17f, DayStages.Night, 0)]
    [InlineData(0.21f, DayStages.Dawn, 0.5f)]
    [InlineData(0.25f, DayStages.Day, 1)]
    [InlineData(0.75f, DayStages.Dusk, 1)]
    [InlineData(0.85f, DayStages.Night, 0)]
    public void The_time_of_day_gives_stage_and_light(float time, DayStages stage, float light)
    {
        World.Begin();
        var model = new DayStageModel(time, isOnDayStageMode: true);
        Assert.Equal(stage, model.DayStage);
        Assert.Equal(light, model.LightIntensityMultiplier, 0.001);
    }

    [Fact]
    public void Lanterns_and_his_lamp_burn_at_night_and_his_lamp_underground_too()
    {
        using var game = new Playthrough("LevelJungleEasy");
        var lantern = World.Find<LanternController>()!.light;
        Assert.False(lantern.Enabled);
        Assert.False(Hero.flashlight!.Enabled);

        GameManager.Instance!.CurrentTimeOfDay = 0.9f;
        game.Wait(2.5f);
        // After 2.5 seconds the lantern is about halfway through its fade; 3 seconds more, 5.5 in
        // all, must complete it.
        Assert.InRange(lantern.Intensity, 0.3f, 0.7f);
        game.Wait(3);
        Assert.True(lantern.Enabled);
        Assert.True(lantern.Intensity > 0.99f);
        Assert.True(Hero.flashlight!.Enabled);
        Assert.True(Hero.flashlight!.Intensity > 1);
        Assert.Equal(DayStages.Night, DayNightController.Instance!.currentStage);

        GameManager.Instance.CurrentTimeOfDay = 0.5f;
        game.Wait(5.5f);
        Assert.False(lantern.Enabled);
        Assert.False(Hero.flashlight.Enabled);
        LocationLoader.Instance!.LoadScene(SceneName.Small_Cave_1_T1);
        game.Arrive("Small_Cave_1_T1");
        Assert.True(Hero.flashlight!.Enabled);
        Assert.True(Hero.flashlight!.Intensity > 1);
    }

    [Fact]
    public void A_change_that_is_cut_short_leaves_only_the_last_weather_and_that_outlasts_a_restart()
    {
        using var game = new Playthrough();
        Sky.SetWeather("Rain", isToggleSmooth: true);
        game.Wait(2.5f);
        var rain = Sky.currEffect!;
        // The rain is still growing louder, so the next change really cuts it short.
        Assert.InRange(rain.Need<SoundSource>().Volume, 0.3f, 0.6f);
        Sky.SetWeather("Fog", isToggleSmooth: true);
        // The drops stop at once, while the rain object itself stays for its fade and is gone
        // about 5 seconds later.
        Assert.All(rain.GetAllInChildren<ParticleEmitter>(), emitter => Assert.False(emitter.Emits));
        game.Wait(5.2f);
        Assert.True(rain == null);

        game.Restart();
        Assert.Equal("Fog", Sky.currWeatherType!.name);
        // After ten minutes on the calendar the kept weather has run out, and the next start has
        // to choose another.
        game.Date.Pass(600);
        game.Restart();
        game.Until(() => Sky.currWeatherType!.name != "Fog", 1);
    }

    [Fact]
    public void The_tornado_comes_on_time_hurts_each_second_and_is_gone_five_minutes_later()
    {
        using var game = new Playthrough();
        // The appointment lies 3 seconds ahead, and the restart proves that it is stored.
        Sky.tornadoAppearTime = TrustedClock.UtcNow.AddSeconds(3);
        game.Restart();
        game.Until(() => World.Find<TornadoMovement>() != null, 4);
        var tornado = World.Find<TornadoMovement>()!;
        var start = tornado.Position;
        game.Until(() => Vector3.Distance(tornado.Position, start) > 6, 20);

        // Stands still from here on, so that the hero stays within its reach for the whole
        // measurement.
        tornado.Object.Need<NavAgent>().Speed = 0;
        game.Wait(0.5f);
        float health = GameManager.Instance!.HP;
        game.PutHero(tornado.Position + Vector3.UnitX * 0.9f);
        game.Wait(3.5f);
        // In 3.5 seconds it strikes three or four times, depending on when the first blow falls,
        // hence a range.
        Assert.InRange(health - GameManager.Instance.HP, 13, 18);

        // 180 seconds and then 120 make the five minutes: it must survive the first restart and go
        // after the second.
        game.Date.Pass(180);
        game.Restart();
        Assert.NotNull(World.Find<TornadoMovement>());
        game.Date.Pass(120);
        game.Restart();
        game.Until(() => World.Find<TornadoMovement>() == null, 6);
    }

    [Fact]
    public void The_tornado_wears_down_what_is_built()
    {
        using var game = new Playthrough();
        // Needs a building that can be ruined, has a collider the tornado acts on, and has more
        // than 9 durability, so that losing 4 doesn't finish it.
        var built = World.FindAll<BuildingController>()
            .First(one => one.buildingItem is { BuildingInventoryItem.isCanBeRuined: true, Durability: > 9 }
            && one.Object.GetAllInChildren<Collider>().Exists(solid => solid.Object.Tag == "Destructible"));
        float before = built.buildingItem!.Durability;
        Sky.RunTornado(isToggleSmooth: false);
        game.Step();
        var tornado = World.Find<TornadoMovement>()!;
        // Both its own movement and its agent are switched off, or it would wander from the
        // building.
        tornado.Enabled = tornado.Object.Need<NavAgent>().Enabled = false;
        tornado.Object.Position = built.Position;
        game.Wait(2.5f);
        Assert.Equal(before - 4, built.buildingItem.Durability);
    }

    [Fact]
    public void A_quest_can_bring_on_a_storm_whose_lightning_goes_with_it()
    {
        using var game = new Playthrough();
        var light = World.Find<Daylight>()!;
        var usual = light.Paint;
        QuestBus.Send(null, "ChangeWeather");
        game.Step();
        Assert.Equal("Storm", Sky.currWeatherType!.name);
        // A flash is brief, so it is waited for: red has to rise at least 30 percent above the
        // usual.
        game.Until(() => light.Paint.X > usual.X * 1.3f, 6);
        Sky.SetWeather("Clear", isToggleSmooth: false);
        game.Step();
        Assert.Equal(usual, light.Paint);
    }
}
