/*
 * Lights LightGO at Dusk and Night and darkens it in other stages, catching up once at start and
 * then following the stage event while switched on.
 */
using Tavrel.Game.Weather;

namespace Tavrel.Game.Quests;

/// <summary>A merchant's lamp, which burns from dusk to dawn.</summary>
public sealed class MerchantLight : Component
{
    public SceneObject? LightGO;

    protected override void Started() => Follow(DayNightController.Instance?.currentStage ?? DayStages.None);

    protected override void SwitchedOn() => DayNightController.OnChangedDayStage += Follow;

    protected override void SwitchedOff() => DayNightController.OnChangedDayStage -= Follow;

    private void Follow(DayStages stage)
    {
        // None, also used when there is no controller, leaves the lamp as it was.
        if (stage != DayStages.None) LightGO.OrNone()?.SetActive(stage is DayStages.Dusk or DayStages.Night);
    }
}
