using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tavrel.Desktop;

/// <summary>A message box of the operating system, for when the game can't open a window of its own.</summary>
internal static class SystemAlert
{
    private const uint ErrorIcon = 0x10;

    public static void Show(string text)
    {
        if (OperatingSystem.IsWindows()) _ = MessageBoxW(0, text, "Lull", ErrorIcon);
        else if (OperatingSystem.IsMacOS()) Run("osascript", "-e", "on run argv", "-e", "display alert (item 1 of argv)", "-e", "end run", text);
        else _ = Run("zenity", "--error", "--text", text) || Run("kdialog", "--error", text) || Run("xmessage", "-center", text);
    }

    /// <returns>Whether the program is installed.</returns>
    private static bool Run(string program, params string[] arguments)
    {
        try
        {
            Process.Start(program, arguments).Dispose();
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    [DllImport("user32", CharSet = CharSet.Unicode)]
    private static extern int MessageBoxW(nint owner, string text, string title, uint style);
}
