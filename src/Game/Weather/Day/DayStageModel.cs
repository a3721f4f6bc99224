/*
 * Holds the four limits that split a day and derives the stage, the sun's factor and the ambient
 * colour from the last time given. Setting CurrDayTime drives it: that picks the stage and, when
 * it differs from the one before, sends DAY_STAGE_CHANGED over TypedBus. Factor and colour are
 * worked out at each read, so they need no update call. The colours start as zero, so
 * SetAmbienceColor has to come before AmbientLightColor is read.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Weather;

/// <summary>Turns the time of day, a fraction from 0 to 1, into a stage, a factor for the sun and an ambient colour.</summary>
public sealed class DayStageModel
{
    private const float _eigthDay = 0.125f, _quarterDay = 0.25f;

    private readonly float dawnTime = 0.17f, dayTime = 0.25f, duskTime = 0.75f, nightTimePost = 0.85f;
    private Vector3 duskAmbience, dayAmbience, dawnAmbience, nightAmbience;
    private DayStages prevDayStage;
    private bool isOnDayStageMode;
    private float currDayTime;

    public DayStageModel(float timeOfDay, bool isOnDayStageMode)
    {
        this.isOnDayStageMode = isOnDayStageMode;
        // Stands last because it announces the first stage at once, prevDayStage being None, and
        // the message carries isOnDayStageMode.
        CurrDayTime = timeOfDay;
    }

    public DayStageModel(WorldTime dawn, WorldTime day, WorldTime dusk, WorldTime night, float timeOfDay, bool isOnDayStageMode)
    {
        dawnTime = WorldTimeToInt(dawn);
        dayTime = WorldTimeToInt(day);
        duskTime = WorldTimeToInt(dusk);
        nightTimePost = WorldTimeToInt(night);
        this.isOnDayStageMode = isOnDayStageMode;
        CurrDayTime = timeOfDay;
    }

    public DayStages DayStage { get; private set; }

    public float CurrDayTime
    {
        get => currDayTime;
        set
        {
            currDayTime = value;
            // The outer limits themselves belong to Night: by default 0.17 is Night, 0.2 Dawn,
            // 0.25 Day, 0.75 Dusk and 0.85 Night again.
            if (value <= dawnTime || value >= nightTimePost) DayStage = DayStages.Night;
            else if (value >= duskTime) DayStage = DayStages.Dusk;
            else if (value >= dayTime) DayStage = DayStages.Day;
            else if (value > dawnTime) DayStage = DayStages.Dawn;
            if (DayStage != prevDayStage) Announce();
            prevDayStage = DayStage;
        }
    }

    public bool IsOnDayStageMode
    {
        set
        {
            isOnDayStageMode = value;
            Announce();
        }
    }

    public float LightIntensityMultiplier => !isOnDayStageMode ? 1 : DayStage switch
    {
        DayStages.Dawn => Part(dawnTime, dayTime),
        DayStages.Dusk => 1 - Part(duskTime, nightTimePost),
        DayStages.Night => 0,
        _ => 1,
    };

    /// <summary>
    /// By day the dawn colour gives way over 0.375 of a day, by default from 06:00 to 15:00, and
    /// then the day colour stays. Dusk passes through its own colour, which stands alone at x =
    /// 0.5.
    /// </summary>
    public Vector3 AmbientLightColor => !isOnDayStageMode ? Vector3.One : DayStage switch
    {
        DayStages.Dawn => Vector3.Lerp(nightAmbience, dawnAmbience, Part(dawnTime, dayTime)),
        DayStages.Day => Vector3.Lerp(dawnAmbience, dayAmbience, Part(dayTime, dayTime + _eigthDay + _quarterDay)),
        DayStages.Dusk => Part(duskTime, nightTimePost) is var x && x < 0.5f
            ? Vector3.Lerp(dayAmbience, duskAmbience, 2 * x) : Vector3.Lerp(duskAmbience, nightAmbience, 2 * x - 1),
        DayStages.Night => nightAmbience,
        _ => Vector3.One,
    };

    /// <summary>
    /// Gives a fraction of the day, not a whole number: 20:24 becomes 20.4 / 24 = 0.85.
    /// </summary>
    public static float WorldTimeToInt(WorldTime time) => (time.Hours + time.Minutes / 60f) / 24;

    public void SetAmbienceColor(Vector3 dusk, Vector3 day, Vector3 dawn, Vector3 night)
    {
        duskAmbience = dusk;
        dayAmbience = day;
        dawnAmbience = dawn;
        nightAmbience = night;
    }

    /// <summary>
    /// Equal neighbours pass: the stage between them never occurs, so Part is not asked to divide
    /// by their span of 0.
    /// </summary>
    public bool IsSettingValid() => nightTimePost >= duskTime && duskTime >= dayTime && dayTime >= dawnTime;

    private float Part(float from, float to) => Math.Clamp((currDayTime - from) / (to - from), 0, 1);

    private void Announce() => TypedBus.Send(EnvironmentEvents.DAY_STAGE_CHANGED, DayStage, isOnDayStageMode);
}
