using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tavrel.Desktop;

/// <summary>
/// Listens to what the drawing library complains about. Where there is no screen or no OpenGL it says so and then crashes,
/// so the game says what helps and leaves first.
/// </summary>
public static unsafe class WindowTrouble
{
    // No screen; no OpenGL; only an older one; no fitting colours.
    private static readonly string[] fatal = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    public static void Watch()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* values)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)values);
        if (message.StartsWith("AUDIO:")) return; // no sound device is no trouble
        Console.Error.WriteLine(message);
        if (!Array.Exists(fatal, message.StartsWith)) return;
        string advice = "Lull can't open its window: it needs a screen and OpenGL 3.3. " + (OperatingSystem.IsWindows()
            ? "Installing the newest driver of the graphics card should help."
            : "On Debian and Ubuntu, installing libgl1 and libgl1-mesa-dri brings OpenGL, also without a graphics card.");
        Console.Error.WriteLine(advice);
        SystemAlert.Show(advice);
        Environment.Exit(3);
    }
}
