/*
 * Reads clock_gettime from libc on Linux and macOS, and leaves other systems, and the date
 * everywhere, to the base TimeProvider.
 */
using System.Runtime.InteropServices;

namespace Tavrel.Engine.Timing;

/// <summary>The device's time, with ticks that also count while it sleeps with its lid closed.</summary>
public sealed partial class SteadyTime : TimeProvider
{
    private const int LinuxSinceBoot = 7, MacMonotonic = 6;

    private static readonly bool isLinux = OperatingSystem.IsLinux(), isMac = OperatingSystem.IsMacOS();

    /// <summary>
    /// Must match the unit of GetTimestamp, since elapsed time is the difference in ticks divided
    /// by this.
    /// </summary>
    public override long TimestampFrequency => isLinux || isMac ? 1_000_000_000 : base.TimestampFrequency;

    public override long GetTimestamp()
    {
        if (!isLinux && !isMac) return base.GetTimestamp();
        ReadClock(isLinux ? LinuxSinceBoot : MacMonotonic, out var time);
        // 2 s and 5 ns give 2,000,000,005.
        return time.Seconds * 1_000_000_000L + time.Nanoseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment time);

    [StructLayout(LayoutKind.Sequential)]
    private struct Moment
    {
        public nint Seconds, Nanoseconds;
    }
}
