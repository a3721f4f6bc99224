using Tavrel.Game.Hero;

namespace Tavrel.Game.Weather;

/// <summary>Underground the hero carries light at any hour, and no day passes.</summary>
public sealed class UndegroundHeroLightControll : Component
{
    private const float Intensity = 0.8f;

    protected override void Started()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        hero.FlashlightState(true, true, Intensity);
        hero.ChangeFlashlightIntensity(Intensity); // daylight has left it at 0
        DayNightController.Instance?.Object.Destroy();
    }
}
