namespace Tavrel.Content.Sites;

/// <summary>Where no day and no weather pass, the hero makes light if the place's hour is a dark one.</summary>
internal sealed class HeroLightsByHour : Component
{
    /// <summary>From so much of the night on his lights come up.</summary>
    private const float Dusk = 0.5f;

    private float shown = -1;

    protected override void LateFrame()
    {
        float darkness = MathF.Max(0, Object.Need<Daylight>().Sky.Night - Dusk) / (1 - Dusk);
        if (darkness == shown || PlayerMainCharacterController.Instance is not { } hero) return;
        shown = darkness;
        hero.FlashlightState(darkness > 0, darkness > 0);
        hero.ChangeFlashlightIntensity(darkness);
    }
}
