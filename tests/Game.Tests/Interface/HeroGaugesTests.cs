/*
 * Checks that the gauges on the canvas show the hero's state, cut to whole numbers and to their
 * limits, after the world has moved on.
 */
namespace Tavrel.Game.Tests.Interface;

public sealed class HeroGaugesTests
{
    [Fact]
    public void They_follow_the_hero()
    {
        World.Begin();
        Preferences.OpenInMemory();
        var canvas = new SceneObject("Hud").Add<Canvas>();
        canvas.Put<HeroGauges>("Gauges");
        // The gauges run one step before there is a GameManager, so they have to bear its absence.
        World.Advance(0.1f);
        var game = new SceneObject("GameManager").Add<GameManager>();
        World.Advance(0.1f);

        game.SaveRadiation(20);
        game.SaveHP(500);
        game.SaveHunger(40);
        game.SaveExperience(1200);
        game.Energy = 73.9f;
        game.CurrentTimeOfDay = 0.75f;
        World.Advance(0.1f);
        World.Advance(0.1f);

        T Of<T>(string name) where T : Component => canvas.Object.Below(name)!.Need<T>();
        // Radiation of 20 leaves 100 - 20 = 80 as the most health, and the 500 is cut to that.
        Assert.Equal((80, 80, 40), (Of<Gauge>("Health").Value, Of<Gauge>("Health").Most, Of<Gauge>("Hunger").Value));
        // 73.9 loses its fraction, and 0.75 of a day is 18:00.
        Assert.Equal(("1\u2009200 / 500", "73 / 100", "18:00"), (Of<Label>("Experience").Text, Of<Label>("Energy").Text, Of<Label>("Clock").Text));
    }
}
