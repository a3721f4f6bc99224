/*
 * Plays or stops the flames and switches the light objects below this one when the day stage
 * changes. It listens from creation to destruction; EnableLight and DisableLight do the same work
 * directly, whatever the stage.
 */
namespace Tavrel.Game.Weather;

/// <summary>Torches that are lit when night falls and put out when the day has come.</summary>
public sealed class TorchlightsController : Component
{
    public void ToggleTorchlight(DayStages dayStage, bool isOnDayStageMode)
    {
        // Stages other than Night and Day, and events with isOnDayStageMode false, leave the
        // torches as they are.
        if (isOnDayStageMode && dayStage == DayStages.Night) EnableLight();
        else if (isOnDayStageMode && dayStage == DayStages.Day) DisableLight();
    }

    public void EnableLight() => Switch(true);

    public void DisableLight() => Switch(false);

    protected override void Created() => TypedBus.Listen<DayStages, bool>(EnvironmentEvents.DAY_STAGE_CHANGED, ToggleTorchlight);

    protected override void Destroyed() => TypedBus.Leave<DayStages, bool>(EnvironmentEvents.DAY_STAGE_CHANGED, ToggleTorchlight);

    private void Switch(bool isOn)
    {
        foreach (var flames in Object.GetAllInChildren<ParticleEmitter>())
            if (isOn) flames.Play();
            else flames.Stop();
        foreach (var light in Object.GetAllInChildren<PointLight>()) light.Object.SetActive(isOn);
    }
}
