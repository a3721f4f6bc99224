using System.Runtime.InteropServices;

namespace Tavrel.Desktop;

/// <summary>Ctrl+C, a closed terminal and the end of the user's session end the game as its window's button does, with everything saved.</summary>
public sealed class EndSignals : IDisposable
{
    private volatile bool endAsked;
    private readonly PosixSignalRegistration[] registrations;

    public bool EndAsked => endAsked;

    public EndSignals() => registrations =
        [.. new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP }.Select(signal => PosixSignalRegistration.Create(signal, Ask))];

    /// <summary>On Windows they stay until the process ends: taking one away would wait for <see cref="Ask"/>.</summary>
    public void Dispose()
    {
        if (!OperatingSystem.IsWindows()) Array.ForEach(registrations, registration => registration.Dispose());
    }

    private void Ask(PosixSignalContext context)
    {
        endAsked = context.Cancel = true;

        // When its console is closed, Windows kills the game as soon as this returns, and after five seconds in any case. Until then it saves.
        if (OperatingSystem.IsWindows() && context.Signal != PosixSignal.SIGINT) Thread.Sleep(Timeout.Infinite);
    }
}
