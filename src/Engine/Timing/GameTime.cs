namespace Tavrel.Engine.Timing;

/// <summary>The time of the game, which can stand still, and the time of the player, which can't.</summary>
public static class GameTime
{
    public const float PhysicsDelta = 0.02f;

    private static double sceneStart;
    private static float slowed, pace;

    /// <summary>How fast the game runs; 0 is a standstill.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Seconds of this frame.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }

    /// <summary>
    /// For what is only seen, such as flames, birds and breath: slow motion doesn't hold it up, but a standstill does.
    /// </summary>
    public static float SceneryDelta { get; private set; }

    /// <summary>Seconds since the start.</summary>
    public static double Now { get; private set; }
    public static double RealNow { get; private set; }
    public static double SceneryNow { get; private set; }

    /// <summary>Game seconds since the active scene was loaded.</summary>
    public static float InScene => (float)(Now - sceneStart);
    public static long Frames { get; private set; }

    internal static void Begin()
    {
        Scale = 1;
        Delta = 0;
        RealDelta = 0;
        SceneryDelta = 0;
        Now = 0;
        RealNow = 0;
        SceneryNow = 0;
        sceneStart = 0;
        Frames = 0;
        slowed = 0;
    }

    /// <summary>Slow motion for a moment, whatever the <see cref="Scale"/>. Of two at once the longer one holds.</summary>
    /// <param name="seconds">Of the player's time.</param>
    public static void Slow(float seconds, float share)
    {
        if (seconds > slowed) (slowed, pace) = (seconds, share);
    }

    internal static void SceneBegins() => sceneStart = Now;

    internal static void Advance(float seconds)
    {
        RealDelta = seconds;
        RealNow += seconds;
        Delta = MathF.Min(seconds, World.LongestFrame) * Scale * (slowed > 0 ? pace : 1);
        slowed -= seconds;
        Now += Delta;
        SceneryDelta = Scale is > 0 and < 1 ? MathF.Min(seconds, World.LongestFrame) : Delta;
        SceneryNow += SceneryDelta;
        Frames++;
    }
}
