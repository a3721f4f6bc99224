/*
 * Feeds the game's clock to a DayStageModel every frame and passes each change of stage to the
 * listeners of OnChangedDayStage. Started builds and checks the model, then makes this the shared
 * Instance, or destroys the object if its scene already has one. Frame does nothing until the
 * model and a GameManager exist. The listeners are static, so subscribers need no reference to a
 * controller. The model also sends its own changes over TypedBus.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Weather;

/// <summary>Tells the stage of the day to whoever asks. Given a sun, it also moves that by the clock, without any weather.</summary>
public sealed class DayNightController : Component
{
    private static readonly PerRun<DayNightController?> instance = new(() => null);
    private static readonly PerRun<Callbacks<Action<DayStages>>> listeners = new(() => new());

    private DayStageModel? dayNightModel;

    public WorldTime DawnTime = new(4, 5), DayTime = new(6, 0), DuskTime = new(18, 0), NightTime = new(20, 24);
    public Vector3 DuskAmbience, DayAmbience, DawnAmbience, NightAmbience, Center;
    public float SunMoonRotationRadius = 20, MaxLightIntensity = 1.2f;
    public SunLight? Sun;

    public static event Action<DayStages> OnChangedDayStage
    {
        add => listeners.Value.Add(value);
        remove => listeners.Value.Remove(value);
    }

    /// <summary>That of the present place, or of the next one during a journey. There is none underground.</summary>
    public static DayNightController? Instance => instance.Value.OrNone();

    /// <summary>
    /// None until the first stage is taken over; the model has a real stage from its constructor
    /// on, so the first working Frame calls the listeners.
    /// </summary>
    public DayStages currentStage { get; private set; }

    protected override void Started()
    {
        if (GameManager.Instance is not { } game) return;
        dayNightModel = new(DawnTime, DayTime, DuskTime, NightTime, game.CurrentTimeOfDay, isOnDayStageMode: true);
        dayNightModel.SetAmbienceColor(DuskAmbience, DayAmbience, DawnAmbience, NightAmbience);
        if (!dayNightModel.IsSettingValid())
        {
            Log.Error("Day stages have not been correctly setup, disabling script.");
            Enabled = false;
        }
        if (Instance?.Object.Scene == Object.Scene) Object.Destroy();
        else instance.Value = this;
    }

    protected override void Frame()
    {
        if (dayNightModel is null || GameManager.Instance is not { } game) return;
        dayNightModel.CurrDayTime = game.CurrentTimeOfDay;
        if (dayNightModel.DayStage != currentStage) ChangeStage(dayNightModel.DayStage);
        if (Sun == null) return;

        Sun.Intensity = MaxLightIntensity * dayNightModel.LightIntensityMultiplier;
        if (World.Find<Daylight>() is { } daylight) daylight.Ambient = dayNightModel.AmbientLightColor;
        // One turn a day: at 0.2, which is 04:48, the angle is 0 and the sun stands one radius
        // from the pivot towards minus x, at the same height.
        var (sine, cosine) = MathF.SinCos((game.CurrentTimeOfDay - 0.2f) * MathF.Tau);
        var pivot = Center - Vector3.UnitY * 0.5f;
        Sun.Object.Position = pivot - new Vector3(cosine, sine, 0) * SunMoonRotationRadius;
        Sun.Object.LookAt(pivot);
    }

    private void ChangeStage(DayStages stage)
    {
        // Set before the call, so a listener that reads currentStage gets the new one.
        currentStage = stage;
        listeners.Value.Call(listener => listener(stage), nameof(OnChangedDayStage));
    }
}
