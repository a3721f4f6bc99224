using System.Diagnostics;

namespace Tavrel.Engine.Hosting;

/// <summary>What the frames of a run cost. The first seconds don't count as long as others follow: the game is still warming up.</summary>
public sealed class FrameTimes
{
    private const double WarmUp = 3;

    private readonly record struct Frame(double At, double Milliseconds, double Logic, long Garbage, double ProcessorTime);

    private readonly List<Frame> frames = new(1 << 12);
    private long begun = Stopwatch.GetTimestamp(), garbage = GC.GetTotalAllocatedBytes();
    private TimeSpan processorTime;
    private long? memory;

    /// <summary>Begins a frame; what went before it, such as waiting for the screen, is left out.</summary>
    public void Begin()
    {
        begun = Stopwatch.GetTimestamp();
        garbage = GC.GetTotalAllocatedBytes();
        processorTime = Environment.CpuUsage.TotalTime;
    }

    public void End(double at, TimeSpan logic) => frames.Add(new(at, Stopwatch.GetElapsedTime(begun).TotalMilliseconds,
        logic.TotalMilliseconds, GC.GetTotalAllocatedBytes() - garbage, (Environment.CpuUsage.TotalTime - processorTime).TotalMilliseconds));

    /// <summary>While all that the game needs is still there.</summary>
    public void MeasureMemory() => memory = Environment.WorkingSet;

    public override string ToString()
    {
        var steady = frames.FindAll(frame => frame.At >= WarmUp);
        if (steady.Count == 0) steady = frames;
        if (steady.Count == 0) return "frames 0";
        double[] times = [.. steady.Select(frame => frame.Milliseconds).Order()];
        double[] logic = [.. steady.Select(frame => frame.Logic).Order()];
        double[] processor = [.. steady.Select(frame => frame.ProcessorTime).Order()];
        return FormattableString.Invariant($"frames {frames.Count}, median {times[times.Length / 2]:0.00} ms, ")
            + FormattableString.Invariant($"slowest 1% {times[times.Length * 99 / 100]:0.00} ms, logic {logic[logic.Length / 2]:0.00} ms, ")
            + FormattableString.Invariant($"all cores {processor[processor.Length / 2]:0.0} ms, memory {(memory ?? Environment.WorkingSet) >> 20} MB, ")
            + FormattableString.Invariant($"garbage {steady.Average(frame => frame.Garbage):0} B/frame");
    }
}
