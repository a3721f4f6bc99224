/*
 * Raises the hero's spotlight to a fixed intensity once, when the component starts in one of the
 * listed scenes. Without a hero or a spotlight, or in another scene, the light is left untouched.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Weather;

/// <summary>In the darkest places the pool of light around the hero is brighter.</summary>
public sealed class GGLightsOn : Component
{
    private static readonly SceneName[] scenes =
    [
        SceneName.Small_Cave_1_T1, SceneName.Small_Cave_2_T2, SceneName.Small_Cave_4_T1, SceneName.Small_Cave_4_T1_CopyToQuest,
        SceneName.Small_Cave_5_T2, SceneName.Far_Caves, SceneName.Singing_Caves, SceneName.Cargo_Ship_Inside, SceneName.Hospital, SceneName.Cave1,
        SceneName.Old_Ross_Cave, SceneName.Smugglers_Cove_cave, SceneName.Abandoned_mine, SceneName.Nameless_cave, SceneName.Military_bunker,
        SceneName.Station_\u0421ontrol_\u0421entre, SceneName.Alchimist,
    ];

    protected override void Started()
    {
        if (PlayerMainCharacterController.Instance?.HeroSpotlight is not { } light) return;
        // The list holds enum values, so each is turned into a scene name through
        // GameManager.Scenes before it is compared.
        if (!Array.Exists(scenes, scene => GameManager.Scenes[scene] == Object.Scene.Name)) return;
        light.Enabled = true;
        light.Intensity = 2.25f;
    }
}
