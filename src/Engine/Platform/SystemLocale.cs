/*
 * Finds the locale name by a system call on Windows, the defaults program on macOS and environment
 * variables elsewhere. The form differs by system, "de-CH" or "de_CH.UTF-8", so the caller has to
 * split it.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tavrel.Engine.Platform;

/// <summary>Language and region of the player's system ("de-CH"). The class library can't say, as the game runs without its culture data.</summary>
internal static class SystemLocale
{
    private const int LongestName = 85;

    public static string Read()
    {
        try
        {
            if (OperatingSystem.IsWindows()) return ReadWindows();
            if (OperatingSystem.IsMacOS()) return ReadMac();
            // The first variable that is set and not empty wins, so LC_ALL overrides LANG.
            return new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(Environment.GetEnvironmentVariable)
                .FirstOrDefault(name => !string.IsNullOrEmpty(name)) ?? "en";
        }
        catch (Exception error)
        {
            Log.Error(error, "Reading the language of the system");
            return "en";
        }
    }

    private static string ReadWindows()
    {
        char[] name = new char[LongestName];
        int length = GetUserDefaultLocaleName(name, name.Length);
        // The length counts the closing zero: "de-CH" comes back as 6 and 5 characters are kept.
        // On failure it is 0.
        return length > 1 ? new string(name, 0, length - 1) : "en";
    }

    private static string ReadMac()
    {
        using var settings = Process.Start(new ProcessStartInfo("defaults", ["read", "-g", "AppleLocale"]) { RedirectStandardOutput = true })!;
        return settings.StandardOutput.ReadToEnd().Trim();
    }

    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)]
    private static extern int GetUserDefaultLocaleName([Out] char[] name, int length);
}
