namespace Tavrel.Desktop.Scenery;

/// <summary>What a machine can afford: unless the player has chosen, the sharpest picture that keeps 30 frames a second.</summary>
internal sealed class DynamicResolution
{
    /// <summary>Size of the 3D picture against the window's.</summary>
    private static readonly float[] scales = [1, 0.85f, 0.72f, 0.6f, 0.5f];

    /// <summary>The speed is judged over so many frames.</summary>
    private const int Frames = 24;

    /// <summary>So many judgements don't count in a new place, whose first frames are slow for other reasons.</summary>
    private const int VerdictsOfGrace = 3;

    /// <summary>Seconds a frame above which the picture gets coarser.</summary>
    private const float TooSlow = 0.0325f;

    /// <summary>Seconds a frame below which it may get sharper. One step sharper costs about a sixth more.</summary>
    private const float RoomToSpare = 0.027f;

    private readonly float[] times = new float[Frames];
    private int at, level, failed = -1, calm, grace = VerdictsOfGrace;

    public float Scale => scales[level];

    /// <summary>Another place has come, which may be lighter than the last.</summary>
    public void Reset()
    {
        failed = -1;
        grace = VerdictsOfGrace;
    }

    /// <param name="seconds">From one picture to the next.</param>
    public void Measure(float seconds)
    {
        var display = PlatformServices.Device.Display;
        if (display.Quality != PictureQuality.Automatic)
        {
            level = display.Quality switch { PictureQuality.High => 0, PictureQuality.Medium => 2, _ => scales.Length - 1 };
            return;
        }
        // A game that saves power is slow on purpose: its frames are measured against their own time.
        times[at++ % Frames] = seconds * display.FramesPerSecond / 60;
        if (at % Frames != 0 || grace > 0 && grace-- > 0) return;
        Array.Sort(times);
        float usual = times[Frames / 2];
        calm = usual < RoomToSpare ? calm + 1 : 0;
        if (usual > TooSlow && level < scales.Length - 1) failed = level++;
        else if (level > 0 && calm > (level - 1 == failed ? 12 : 2))
        {
            level = level - 1;
            calm = 0;
        }
    }
}
