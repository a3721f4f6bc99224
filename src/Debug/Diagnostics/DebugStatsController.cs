/*
 * Shows timing and memory figures in a debug window. Build makes the labels, which have to exist
 * before ResetFrame or Frame write to them. Frame averages the timing over short intervals, while
 * the memory figures are read when the window is switched on.
 */
namespace Tavrel.Debug;

/// <summary>Frame time, frame rate and memory.</summary>
public sealed class DebugStatsController : DebugWindow
{
    private const float Interval = 0.4f;
    private const int Megabyte = 1048576;

    public Label timeText = null!, fpsText = null!, nGpuMemoryText = null!, sysMemoryText = null!;
    public Label totalAllocatedMemoryText = null!, totalReservedMemoryText = null!, totalUnusedReservedMemoryText = null!;
    private float time;
    private int frameCount;

    public override string Title => "Stats";
    protected override SKRect Bounds => SKRect.Create(1400, 60, 480, 440);

    /// <summary>
    /// Reads the memory figures anew; the running time and frame count are left as they are.
    /// </summary>
    public void ResetFrame()
    {
        // Reserved is never taken as less than allocated, so the unused figure below can't be
        // negative.
        long allocated = GC.GetTotalMemory(false), reserved = Math.Max(allocated, GC.GetGCMemoryInfo().TotalCommittedBytes);
        nGpuMemoryText.Text = "n/a";
        sysMemoryText.Text = $"{PlatformServices.Device.MemoryMegabytes}";
        totalAllocatedMemoryText.Text = $"{allocated / Megabyte}";
        totalReservedMemoryText.Text = $"{reserved / Megabyte}";
        totalUnusedReservedMemoryText.Text = $"{(reserved - allocated) / Megabyte}";
    }

    protected override void Build()
    {
        timeText = AddFigure("Frame, ms");
        fpsText = AddFigure("Frames a second");
        nGpuMemoryText = AddFigure("Graphics memory, MB");
        sysMemoryText = AddFigure("System memory, MB");
        totalAllocatedMemoryText = AddFigure("Allocated, MB");
        totalReservedMemoryText = AddFigure("Reserved, MB");
        totalUnusedReservedMemoryText = AddFigure("Unused, MB");
    }

    protected override void SwitchedOn() => ResetFrame();

    protected override void Frame()
    {
        time += GameTime.RealDelta;
        frameCount++;
        // Nothing is written until more than the interval has passed, which keeps the figures
        // readable. With 25 frames in 0.5 s, the next two lines show 20 ms and 50 frames a second.
        if (time <= Interval) return;
        timeText.Text = (time * 1000 / frameCount).ToString("#.##", CultureInfo.InvariantCulture);
        fpsText.Text = (frameCount / time).ToString("#.##", CultureInfo.InvariantCulture);
        time = 0;
        frameCount = 0;
    }

    private Label AddFigure(string name)
    {
        var row = Body.Put<Row>(name);
        row.Put<Label>("Name", label => { label.Text = name; label.Color = Palette.Dust; });
        return row.Put<Label>("Figure", label => label.Alignment = Side.Right);
    }
}
