namespace Tavrel.Desktop.Scenery;

/// <summary>
/// What a machine can afford: the best picture that keeps 30 frames a second. The player may choose its size; below the highest, its edges are
/// smooth whenever there is time.
/// </summary>
internal sealed class DynamicResolution
{
    /// <summary>
    /// Size of the 3D picture against the window's, and whether its edges are smoothed, each step cheaper than the last. A coarse picture
    /// needs smooth edges most, and has the fewest pixels to smooth. Coarser ones are for players who choose them.
    /// </summary>
    private static readonly (float Scale, bool IsSmooth)[] steps =
        [(1, true), (1, false), (0.85f, false), (0.72f, true)];

    /// <summary>The speed is judged over so many frames.</summary>
    private const int Frames = 24;

    /// <summary>How many measurements are ignored in a new place, whose first frames are slow for other reasons.</summary>
    private const int VerdictsOfGrace = 3;

    /// <summary>Seconds a frame above which the picture gets coarser.</summary>
    private const float TooSlow = 0.0325f;

    /// <summary>Seconds a frame below which it may get better. A step costs a sixth more at most.</summary>
    private const float RoomToSpare = 0.027f;

    private readonly float[] times = new float[Frames];
    private int at, step = SoftwarePainters.AreUsed ? 1 : 0, failed = -1, calm, grace = VerdictsOfGrace;

    public float Scale { get; private set; } = 1;
    public bool IsSmooth { get; private set; }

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
        if (LocationLoader.Instance is { IsShown: true }) failed = -1; // what was too slow while a place was made may do well in it
        bool isChosen = display.Quality != PictureQuality.Automatic;
        // A game that saves power is slow on purpose: its frames are measured against their own time.
        Judge(seconds * display.FramesPerSecond / 60, last: isChosen ? 1 : steps.Length - 1);
        (Scale, IsSmooth) = display.Quality switch
        {
            PictureQuality.High => steps[0],
            PictureQuality.Medium => (0.72f, steps[step].IsSmooth),
            PictureQuality.Low => (0.5f, steps[step].IsSmooth),
            _ => steps[step]
        };
    }

    private void Judge(float seconds, int last)
    {
        step = Math.Min(step, last);
        times[at++ % Frames] = seconds;
        if (at % Frames != 0 || grace > 0 && grace-- > 0) return;
        Array.Sort(times);
        float usual = times[Frames / 2];
        calm = usual < RoomToSpare ? calm + 1 : 0;
        if (usual > TooSlow && step < last) failed = step++;
        else if (step > 0 && calm > (step - 1 == failed ? 12 : 2))
        {
            step--;
            calm = 0;
        }
    }
}
