namespace Tavrel.Content.Hero;

/// <summary>The hero is only seen in places, not on the map or behind a menu. Where it is dark, he makes light.</summary>
internal sealed class Presence : Component
{
    /// <summary>From so much of the night on his lights come up.</summary>
    private const float Dusk = 0.5f;

    private PlayerMainCharacterController hero = null!;
    private Creature creature = null!;

    protected override void Created()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        creature = Object.Need<Creature>();
    }

    protected override void LateFrame()
    {
        bool isThere = creature.Enabled = LocationSettings.Instance != null;
        hero.currentBodyController.OrNone()?.Object.SetActive(isThere);

        float night = isThere && World.Find<Daylight>() is { } light ? light.Sky.Night : 0;
        hero.FlashlightState(night > Dusk, night > Dusk && !hero.IsDead);
        hero.ChangeFlashlightIntensity(MathF.Max(0, night - Dusk) / (1 - Dusk));
    }
}
