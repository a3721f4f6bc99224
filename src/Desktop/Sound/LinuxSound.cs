using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Sound;

/// <summary>What Linux' sound libraries have to be told before they open a device.</summary>
internal static unsafe partial class LinuxSound
{
    /// <summary>The setting for how far ahead they ask for sound. Whoever has set a value of his own keeps it.</summary>
    private const string Latency = "PULSE_LATENCY_MSEC";

    /// <summary>On a busy machine the 20 ms that they take by themselves leave gaps.</summary>
    private const string Milliseconds = "100";

    public static void Prepare()
    {
        try
        {
            SetVariable(Latency, Milliseconds, overwrite: 0);
            SetErrorHandler(&Ignore);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without the library there are no messages to silence.
        }
    }

    /// <summary>The runtime's own way changes only what .NET sees.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    /// <summary>The sound library writes thirty lines about a machine without a sound card, unless somebody else takes them.</summary>
    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(nint file, int line, nint function, int error, nint format) { }
}
