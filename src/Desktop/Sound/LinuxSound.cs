using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Sound;

/// <summary>What Linux' sound libraries have to be told before they open a device.</summary>
internal static unsafe partial class LinuxSound
{
    /// <summary>How far ahead they ask for sound. On a busy machine the 20 ms that they take by themselves leave gaps.</summary>
    public static void SetLatency() => SystemFunctions.SetVariable("PULSE_LATENCY_MSEC", "100");

    public static void Prepare()
    {
        try
        {
            SetErrorHandler(&Ignore);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without the library there are no messages to silence.
        }
    }

    /// <summary>The sound library writes thirty lines about a machine without a sound card, unless somebody else takes them.</summary>
    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(nint file, int line, nint function, int error, nint format) { }
}
