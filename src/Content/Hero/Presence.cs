namespace Tavrel.Content.Hero;

/// <summary>The hero is only seen in places, not on the map or behind a menu. Where it is dark, he makes light.</summary>
internal sealed class Presence : Component
{
    /// <summary>From so much of the night on his lights come up.</summary>
    private const float Dusk = 0.5f;

    private PlayerMainCharacterController hero = null!;
    private Creature creature = null!;
    private (float Darkness, bool IsDead) shown;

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
        float darkness = MathF.Max(0, night - Dusk) / (1 - Dusk);

        // The lights are set on a change only, so that what a place or a quest sets in between holds.
        if (shown == (darkness, hero.IsDead)) return;
        shown = (darkness, hero.IsDead);
        hero.FlashlightState(darkness > 0, darkness > 0 && !hero.IsDead);
        hero.ChangeFlashlightIntensity(darkness);
    }
}
