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

    public void Dispose() => Array.ForEach(registrations, registration => registration.Dispose());

    private void Ask(PosixSignalContext context) => endAsked = context.Cancel = true;
}
