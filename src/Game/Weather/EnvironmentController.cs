/*
 * Sets sun, ambient light and the hero's lamp every frame from the clock, the stage of the day and
 * the weather's multipliers. Started fetches the Daylight, builds the DayStageModel and then calls
 * InitWeather; switching on again keeps the model but restores the weather anew. Frame gives the
 * model the time, and a change of stage comes back over TypedBus to DayStageChanged, which updates
 * currDayStage, lamp and clouds. Frame then moves the light, takes the model's colour and factor,
 * applies the weather and clamps the result.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Weather;

/// <summary>The sky of a place in the open: drives the sun, the ambient light and the hero's lamp by the clock and the weather.</summary>
public sealed partial class EnvironmentController : Component
{
    private DayStageModel? dayStageModel;
    private Daylight daylight = null!;
    private Vector3 initLightPos;

    /// <summary>
    /// A write to this field reaches neither the model nor the listeners; the property
    /// IsOnDayStageMode tells both.
    /// </summary>
    public bool isOnDayStageMode = true;
    public Vector3 DuskAmbience, DayAmbience, DawnAmbience, NightAmbience;
    public SunLight light = null!;

    /// <summary>The light circles the origin, and looks at this point.</summary>
    public Vector3 center;
    public float lightRotationRadius = 20, duskLightAngle = 20, dawnLightAngle = 160, minNightLightAngle = 70, maxNightLightAngle = 110;
    public float minLightIntensity = 0.1f, maxLightIntensity = 1.26f;

    public DayStages currDayStage { get; private set; }
    public Vector3 ambientLightColor { get; private set; }

    public bool IsOnDayStageMode
    {
        get => isOnDayStageMode;
        set
        {
            isOnDayStageMode = value;
            dayStageModel?.IsOnDayStageMode = value;
            if (value) ResetEnvironment();
        }
    }

    public void DayStageChanged(DayStages dayStage, bool isOnDayStageMode)
    {
        currDayStage = dayStage;
        FlashlightToggle(isOnDayStageMode);
        // The model announces its first stage from its constructor, before this field is set: the
        // lamp follows, but no cloud fade starts.
        if (dayStageModel is null) return;
        dayStageClouds?.Stop();
        dayStageClouds = StartRoutine(ChangeDayStageCloudIntensityMultiplierRoutine(5));
    }

    public void FlashlightToggle(bool isOnDayStageMode)
    {
        bool isOn = isOnDayStageMode && currDayStage != DayStages.Day;
        float strength = currDayStage == DayStages.Night ? 1 : 0.5f;
        PlayerMainCharacterController.Instance?.FlashlightState(isOn, isOn, isOn ? strength : 0);
    }

    public void ResetEnvironment()
    {
        FlashlightToggle(false);
        light.ShadowStrength = 1;
        light.Intensity = maxLightIntensity;
        light.Object.Position = initLightPos;
        daylight.Ambient = DayAmbience;
    }

    protected override void SwitchedOn()
    {
        TypedBus.Listen<DayStages, bool>(EnvironmentEvents.DAY_STAGE_CHANGED, DayStageChanged);
        if (dayStageModel != null) InitDayStageModel();
    }

    /// <summary>The first stage is announced only now, when the hero and all lanterns of the scene exist.</summary>
    protected override void Started()
    {
        daylight = Object.Need<Daylight>();
        // Read before Frame first moves the light, because ResetEnvironment puts it back here.
        initLightPos = light.Position;
        InitDayStageModel();
    }

    protected override void SwitchedOff() => TypedBus.Leave<DayStages, bool>(EnvironmentEvents.DAY_STAGE_CHANGED, DayStageChanged);

    protected override void Frame()
    {
        if (dayStageModel is null || GameManager.Instance is not { } game) return;
        float intensity = maxLightIntensity;
        ambientLightColor = DayAmbience;
        daylight.Hour = isOnDayStageMode ? game.CurrentTimeOfDay * 24 : 12;
        if (isOnDayStageMode)
        {
            // Comes first: the message it may send changes currDayStage, which MoveLight reads,
            // and the colour and factor below depend on this time.
            dayStageModel.CurrDayTime = game.CurrentTimeOfDay;
            // Passed on each frame, so changes to the public colours take effect at once.
            dayStageModel.SetAmbienceColor(DuskAmbience, DayAmbience, DawnAmbience, NightAmbience);
            MoveLight(Easing.Smooth(game.CurrentTimeOfDay));
            ambientLightColor = dayStageModel.AmbientLightColor;
            intensity *= dayStageModel.LightIntensityMultiplier;
        }
        if (currWeatherType != null)
        {
            intensity *= lightIntensityMultiplier;
            ambientLightColor *= ambienceColorMultiplier;
            UpdateCloudShadowParams();
        }
        // At night the model's factor is 0, so the minimum is what remains. It must not exceed the
        // maximum, or Math.Clamp throws.
        light.Intensity = Math.Clamp(intensity, minLightIntensity, maxLightIntensity);
        daylight.Ambient = ambientLightColor;

        if (!isOnDayStageMode) return;
        float range = maxLightIntensity - minLightIntensity;
        // The lamp weakens as the sun grows: with the default limits an intensity of 0.68 gives 1
        // - 0.58 / 1.16 = 0.5. Equal limits would mean dividing by 0, so they give a full lamp
        // instead.
        PlayerMainCharacterController.Instance?.ChangeFlashlightIntensity(1 - (range == 0 ? 0 : (light.Intensity - minLightIntensity) / range));
    }

    private void InitDayStageModel()
    {
        if (GameManager.Instance is not { } game)
        {
            Enabled = false;
            return;
        }
        dayStageModel ??= new(game.CurrentTimeOfDay, isOnDayStageMode);
        // A model kept from before still holds the time at which this was switched off.
        dayStageModel.CurrDayTime = game.CurrentTimeOfDay;
        // Read directly, since the model does not announce a stage that has stayed the same.
        currDayStage = dayStageModel.DayStage;
        InitWeather();
    }

    private void MoveLight(float part)
    {
        // At noon part is 0.5, and by default both ranges then give 90 degrees, straight above the
        // origin; at night the light keeps to the narrower 70 to 110.
        float lightAngle = currDayStage == DayStages.Night
            ? float.Lerp(minNightLightAngle, maxNightLightAngle, part) : float.Lerp(duskLightAngle, dawnLightAngle, part);
        var (sine, cosine) = MathF.SinCos(lightAngle * Euler.Degree);
        light.Object.Position = new Vector3(cosine, sine, 0) * lightRotationRadius;
        light.Object.LookAt(center);
    }
}
