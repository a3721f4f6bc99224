using System.Runtime.InteropServices;
using System.Text;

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

    /// <summary>
    /// Tells the system's libraries something, unless the player has set it himself. Call it before other threads do anything: the process
    /// dies when one reads its environment while this adds to it. The runtime's own way changes only what .NET sees.
    /// </summary>
    public static unsafe void SetVariable(string name, string value)
    {
        var set = (delegate* unmanaged<byte*, byte*, int, int>)Find("setenv");
        if (set == null) return;
        fixed (byte* nameAt = Encoding.UTF8.GetBytes(name + "\0"), valueAt = Encoding.UTF8.GetBytes(value + "\0")) set(nameAt, valueAt, 0);
    }
}
