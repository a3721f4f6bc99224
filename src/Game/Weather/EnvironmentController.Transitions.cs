/*
 * Fades from one weather to the next and varies the cloud shadow in between. ToggleWeather notes
 * the present values, moves the old effect to prevEffects, copies in the new one, then runs Apply
 * through Easing.Over or goes straight to Finish. For light, ambience and clouds Apply sets
 * multipliers that Frame later uses; shadow strength, birds and sounds it writes directly. Finish
 * sets the end values and destroys the old effects. Before the call, currWeatherType must be the
 * new weather and prevWeatherType the old one.
 */
namespace Tavrel.Game.Weather;

/// <summary>Takes light, clouds, birds, effects and their sounds from one weather to the next.</summary>
public sealed partial class EnvironmentController
{
    private readonly record struct AudioEffect(SoundSource audio, float volume);

    private readonly List<SceneObject> prevEffects = [];
    private AudioEffect[] prevEffectAudio = [], currEffectAudio = [];
    private Routine? transition, dayStageClouds;
    private float lightIntensityMultiplier = 1, intensityCloudDayStageMultiplier = 1, intensityCloudToggleMultiplier = 1;
    private Vector3 ambienceColorMultiplier = Vector3.One;
    private bool isCloudChanged;

    public float toggleSmoothWeatherTime = 5;
    public CloudShadow? cloudShadow;
    public float rateChangingCloudIntensity = 0.01f, nightCloudIntensityMultiplier = 0.5f, normalCloudIntensityMultiplier = 1;
    public BirdFlock? seagullFlock;

    /// <summary>
    /// Replaced at each ToggleWeather, so TimelineSoundActivator can tell by comparing whether the
    /// effect it muffled is still the current one.
    /// </summary>
    public SceneObject? currEffect { get; private set; }

    private WeatherType Target => currWeatherType!;

    public void MultiplySoundEffectVolume(float multVal)
    {
        // Changes the sources but not the volumes kept in currEffectAudio, so a fade in progress
        // writes over the result at its next step.
        foreach (var source in currEffect.OrNone()?.GetAllInChildren<SoundSource>() ?? []) source.Volume *= multVal;
    }

    public void ToggleWeather(bool isToggleSmooth)
    {
        transition?.Stop();
        // Read after the old fade is stopped, so one broken off midway hands over its present
        // values.
        float lightFrom = lightIntensityMultiplier, cloudsFrom = intensityCloudToggleMultiplier, birdsFrom = seagullFlock?.ChildAmount ?? 0;
        var ambienceFrom = ambienceColorMultiplier;
        isCloudChanged = false;
        if (Target.isShowSeagull) seagullFlock?.Object.SetActive(true);
        StopEffect();
        StartEffect();
        if (isToggleSmooth) transition = StartRoutine(Easing.Over(toggleSmoothWeatherTime, Apply, Finish));
        else Finish();

        void Apply(float step)
        {
            float eased = Easing.Smooth(step);
            lightIntensityMultiplier = float.Lerp(lightFrom, Target.lightIntensityMultiplier, eased);
            ambienceColorMultiplier = Vector3.Lerp(ambienceFrom, Target.ambienceColor, step);
            light.ShadowStrength = float.Lerp(light.ShadowStrength, Target.lightShadowStrengthMultiplier, eased);
            ChangeShadowClouds(cloudsFrom, step);
            seagullFlock?.ChildAmount = (int)float.Lerp(birdsFrom, Target.seagullAmount, eased);
            foreach (var (audio, volume) in prevEffectAudio) audio.OrNone()?.Volume = volume * (1 - eased);
            foreach (var (audio, volume) in currEffectAudio) audio.OrNone()?.Volume = volume * eased;
        }

        void Finish()
        {
            // Easing.Over may end just short of 1, and without a fade nothing has been applied
            // yet; this step brings both to the end values.
            Apply(1);
            if (!Target.isShowClouds && cloudShadow != null)
            {
                cloudShadow.Object.SetActive(false);
                // A change from clear to clear leaves this factor alone, even at its starting 1;
                // from 0, the next clouds can fade in from nothing.
                intensityCloudToggleMultiplier = 0;
            }
            seagullFlock?.Object.SetActive(Target.isShowSeagull);
            foreach (var effect in prevEffects) effect.OrNone()?.Destroy();
            prevEffects.Clear();
        }
    }

    private void ChangeShadowClouds(float from, float step)
    {
        if (cloudShadow == null) return;
        float eased = Easing.Smooth(step);
        bool wasCloudy = prevWeatherType?.isShowClouds == true;
        // Cloudy to cloudy fades out and then in, so the pattern changes while it is invisible: at
        // step 0.5 eased is 0.5, the first half ends at from * 0 and the second begins at
        // Smooth(0) = 0. After a clear sky the clouds rise in one sweep.
        if (!Target.isShowClouds)
        {
            if (wasCloudy) intensityCloudToggleMultiplier = from * (1 - eased);
        }
        else if (wasCloudy && step <= 0.5f) intensityCloudToggleMultiplier = from * (1 - Easing.Smooth(2 * eased));
        else
        {
            // Once per toggle, or the random speed would be drawn anew each frame.
            if (!isCloudChanged) RollClouds(cloudShadow);
            intensityCloudToggleMultiplier = wasCloudy ? Easing.Smooth(2 * eased - 1) : float.Lerp(from, 1, eased);
        }
    }

    private void RollClouds(CloudShadow clouds)
    {
        isCloudChanged = true;
        clouds.Object.SetActive(true);
        clouds.SpeedMultiplier = Chance.Range(Target.minCloudsSpeedMultiplier, Target.maxCloudsSpeedMultiplier);
        clouds.Pattern = Target.cloudTex ?? clouds.Pattern;
    }

    private void StopEffect()
    {
        if (currEffect.OrNone() is { } effect)
        {
            foreach (var emitter in effect.GetAllInChildren<ParticleEmitter>()) emitter.Emits = false;
            // Kept until Finish destroys it. After a fade is broken off the list can hold several
            // effects, and all of them go on fading.
            prevEffects.Add(effect);
        }
        currEffect = null;
        prevEffectAudio = [.. prevEffects.Where(old => old != null).SelectMany(SoundsOf)];
    }

    private void StartEffect()
    {
        currEffect = Catalogue.Template(Target.effectResource)?.Copy(Object);
        currEffectAudio = currEffect is null ? [] : [.. SoundsOf(currEffect)];
    }

    /// <summary>
    /// Evaluated lazily, so both callers copy it into an array before the fade begins; otherwise
    /// the volumes would be read after the fade had changed them.
    /// </summary>
    private static IEnumerable<AudioEffect> SoundsOf(SceneObject effect) =>
        effect.GetAllInChildren<SoundSource>().Select(source => new AudioEffect(source, source.Volume));

    private void UpdateCloudShadowParams()
    {
        // At the default rate this climbs from minimum to maximum in 100 seconds and is back after
        // 200.
        float life = float.Lerp(Target.minCloudsIntensityMultiplier, Target.maxCloudsIntensityMultiplier,
            Easing.PingPong((float)GameTime.Now * rateChangingCloudIntensity, 1));
        cloudShadow?.IntensityMultiplier = intensityCloudDayStageMultiplier * intensityCloudToggleMultiplier * life;
    }

    private IEnumerator<Wait> ChangeDayStageCloudIntensityMultiplierRoutine(float time)
    {
        // Read at the call, as this method is no iterator itself; the target is looked up at each
        // step.
        float from = intensityCloudDayStageMultiplier;
        return Easing.Over(time, step => intensityCloudDayStageMultiplier = float.Lerp(from,
            currDayStage == DayStages.Night ? nightCloudIntensityMultiplier : normalCloudIntensityMultiplier, Easing.Smooth(step)));
    }
}
