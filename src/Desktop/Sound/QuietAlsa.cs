using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Sound;

/// <summary>Linux' sound library writes thirty lines about a machine without a sound card, unless somebody else listens to them.</summary>
internal static unsafe partial class QuietAlsa
{
    public static void Begin()
    {
        try
        {
            SetErrorHandler(&Ignore);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then it can't complain either.
        }
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(nint file, int line, nint function, int error, nint format) { }
}
