/*
 * Turns day stage events into lantern states; the subclasses supply the lanterns and a default
 * fade time. While switched on it hears DAY_STAGE_CHANGED, and the handler reduces stage and mode
 * to one on/off value. The last overload then either sets the lanterns at once or runs a routine
 * that calls Fade for its steps and Finish at the end. Started applies the current stage without a
 * fade.
 */
namespace Tavrel.Game.Weather;

/// <summary>Fades lanterns in at night, and out at any other stage.</summary>
public abstract class LanternSwitch : Component
{
    private Routine? fade;

    /// <summary>Seconds of a fade.</summary>
    public float toggleTime;
    public EnvironmentController? environmentController;

    protected abstract IReadOnlyList<LanternController> Lanterns { get; }

    public void ToggleLantern(DayStages dayStage, bool isOnDayStageMode) => ToggleLantern(dayStage, isOnDayStageMode, false);

    public void ToggleLantern(DayStages dayStage, bool isOnDayStageMode, bool isToggleImmediately) =>
        ToggleLantern(isOnDayStageMode && dayStage == DayStages.Night, isToggleImmediately);

    public void ToggleLantern(bool isOn, bool isToggleImmediately)
    {
        // An earlier fade must end first, or two routines would pull the same lights toward
        // different levels.
        fade?.Stop();
        foreach (var lantern in Lanterns)
            if (isToggleImmediately) lantern.Toggle(isOn);
            else
            {
                lantern.ToggleFireParticleSystem(isOn);
                // A lantern going out keeps its light enabled here, or the fade could not be seen;
                // Finish switches it off.
                if (isOn) lantern.ToggleLight(true);
                lantern.UpdateCurrIntensity();
            }
        if (!isToggleImmediately) fade = StartRoutine(Easing.Over(toggleTime, Fade, Finish));

        void Fade(float step)
        {
            foreach (var lantern in Lanterns) lantern.ChangeLightIntensity(isOn, step);
        }

        void Finish()
        {
            foreach (var lantern in Lanterns) lantern.ToggleLight(isOn);
        }
    }

    protected override void SwitchedOn() => TypedBus.Listen<DayStages, bool>(EnvironmentEvents.DAY_STAGE_CHANGED, ToggleLantern);

    protected override void SwitchedOff() => TypedBus.Leave<DayStages, bool>(EnvironmentEvents.DAY_STAGE_CHANGED, ToggleLantern);

    protected override void Started()
    {
        // With no controller in the world this sets nothing, and the lanterns wait for the first
        // event.
        if ((environmentController ??= World.Find<EnvironmentController>()) is { } environment)
            ToggleLantern(environment.currDayStage, environment.isOnDayStageMode, isToggleImmediately: true);
    }
}

/// <summary>Works a list of lanterns together.</summary>
public sealed class LanternGroupController : LanternSwitch
{
    public List<LanternController> lanterns = [];

    public LanternGroupController() => toggleTime = 3;

    protected override IReadOnlyList<LanternController> Lanterns => lanterns;
}

/// <summary>Works the lantern on its own object.</summary>
public sealed class SingleLanternController : LanternSwitch
{
    public SingleLanternController() => toggleTime = 5;

    /// <summary>
    /// The lookup runs once, at first use, and its result is kept.
    /// </summary>
    protected override IReadOnlyList<LanternController> Lanterns => field ??= Object.GetAll<LanternController>();
}
