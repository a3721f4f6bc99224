using System.Runtime.InteropServices;

namespace Tavrel.Desktop;

/// <summary>Functions of the system that only Linux has, or only some of its C libraries. Where one is missing, its address is 0.</summary>
internal static class SystemFunctions
{
    public static nint Find(string name) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), name, out nint function) ? function : 0;

    /// <param name="library">Loaded when nobody has done so yet.</param>
    public static nint Find(string library, string name) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryLoad(library, out nint loaded) && NativeLibrary.TryGetExport(loaded, name, out nint function)
            ? function : 0;
}
