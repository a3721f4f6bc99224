using System.Diagnostics;

namespace Tavrel.Desktop;

/// <summary>The same game without a window: as fast as the machine can, unless a speed is asked for.</summary>
public static class HeadlessRun
{
    public static void Run(Session session, Options options, FrameTimes times)
    {
        using var signals = new EndSignals();
        long begun = Stopwatch.GetTimestamp();
        do
        {
            times.Begin();
            var logic = session.Advance(Session.LongestFrame);
            times.End(session.Now, logic);
            double early = session.Now / options.Speed ?? 0;
            if (early > 0) early -= Stopwatch.GetElapsedTime(begun).TotalSeconds;
            if (early > 0.001) Thread.Sleep(TimeSpan.FromSeconds(early));
        } while (!signals.EndAsked && !Session.EndAsked && session.Now < options.End);
    }
}
