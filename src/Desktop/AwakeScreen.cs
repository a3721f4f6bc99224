/*
 * Holds off the system's idle timers while the game runs. On Windows and Linux the owner has to
 * keep calling Frame, which acts at most every 30 seconds; on macOS the constructor starts a
 * helper program, and Frame has nothing to tell the system.
 */
using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tavrel.Desktop;

/// <summary>Keeps computer and screen on while the game is played: to the system, whoever holds a gamepad or watches a film isn't there.</summary>
internal sealed partial class AwakeScreen
{
    private const double SecondsBetween = 30;
    /// <summary>
    /// Without the flag for a lasting state, Windows only restarts its idle timers, so the call has
    /// to be repeated.
    /// </summary>
    private const uint ComputerIsNeeded = 1, ScreenIsNeeded = 2;

    private readonly nint screen;
    /// <summary>
    /// Zero means not yet, so the first Frame acts at once.
    /// </summary>
    private long told;

    public AwakeScreen()
    {
        try
        {
            // caffeinate ends by itself with the process given after -w; Dispose only lets go of
            // the handle.
            if (OperatingSystem.IsLinux()) screen = XOpenDisplay(0);
            else if (OperatingSystem.IsMacOS()) Process.Start("caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]).Dispose();
        }
        catch (Exception error) when (error is DllNotFoundException or Win32Exception)
        {
            Log.Detail("The screen may go dark: " + error.Message);
        }
    }

    public void Frame()
    {
        if (told != 0 && Stopwatch.GetElapsedTime(told).TotalSeconds < SecondsBetween) return;
        told = Stopwatch.GetTimestamp();
        if (OperatingSystem.IsWindows()) _ = SetThreadExecutionState(ComputerIsNeeded | ScreenIsNeeded);
        if (screen == 0) return;
        _ = XResetScreenSaver(screen);
        _ = XFlush(screen);
    }

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XResetScreenSaver(nint screen);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint screen);
}
