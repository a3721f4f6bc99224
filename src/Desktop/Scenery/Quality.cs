namespace Tavrel.Desktop.Scenery;

/// <summary>What a machine can afford: unless the player has chosen, it is found from the time that frames take.</summary>
internal sealed class Quality
{
    /// <summary>Size of the 3D picture against the window's.</summary>
    private static readonly float[] scales = [1, 0.85f, 0.72f, 0.6f, 0.5f];

    private const int Frames = 24;

    private readonly float[] times = new float[Frames];
    private int at, level, failed = int.MaxValue, calm;

    public float Scale => scales[level];

    /// <param name="seconds">From one picture to the next.</param>
    public void Tell(float seconds)
    {
        var display = Surroundings.Device.Display;
        if (display.Quality != PictureQuality.Automatic)
        {
            level = display.Quality switch { PictureQuality.High => 0, PictureQuality.Medium => 2, _ => scales.Length - 1 };
            return;
        }
        // A game that saves power is slow on purpose: its frames are measured against their own time.
        times[at++ % Frames] = seconds * display.FramesPerSecond / 60;
        if (at % Frames != 0) return;
        Array.Sort(times);
        float usual = times[Frames / 2];
        if (usual > 0.031f && level < scales.Length - 1)
        {
            failed = level++;
            calm = 0;
        }
        else if (usual < 0.021f && level > 0 && ++calm > (level - 1 == failed ? 40 : 6))
        {
            level--;
            calm = 0;
        }
    }
}
