using System.Runtime.InteropServices;

namespace Tavrel.Desktop;

/// <summary>
/// Gives back to the system what building a place has left over. It takes some frames' time, so it is done behind the loading screen.
/// </summary>
internal static class MemoryTrim
{
    public static unsafe void Run()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

        // The usual C library of Linux keeps freed memory until it is asked.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out nint trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }
}
