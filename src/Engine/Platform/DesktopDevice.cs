/*
 * Answers the game's questions about a desktop machine and opens web pages on it. Language and
 * country come from one locale name, which SystemLocale reads at the first question and which
 * stays split in memory afterwards. The id is kept in Preferences, and reports are added to a file
 * in the data folder.
 */
using System.Diagnostics;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Tavrel.Engine.Platform;

public sealed class DesktopDevice : IDevice
{
    /// <summary>
    /// "de_CH.UTF-8" splits into "de", "CH", "UTF" and "8"; only the first two are used. A split
    /// yields at least one piece, so index 0 exists.
    /// </summary>
    private readonly Lazy<string[]> locale = new(() => SystemLocale.Read().Split('-', '_', '.', '@'));

    public DateTimeOffset Now => DateTimeOffset.Now;

    public string Language => locale.Value[0].ToLowerInvariant() switch
    {
        "ar" => "Arabic",
        "zh" => "Chinese",
        "fr" => "French",
        "de" => "German",
        "it" => "Italian",
        "ja" => "Japanese",
        "ko" => "Korean",
        "pt" => "Portuguese",
        "ru" => "Russian",
        "es" => "Spanish",
        "th" => "Thai",
        "tr" => "Turkish",
        _ => "English",
    };

    /// <summary>
    /// The length check turns away what is no two-letter code: "es-419" and "de.UTF-8" both give an
    /// empty country.
    /// </summary>
    public string Country => locale.Value.Length > 1 && locale.Value[1].Length == 2 ? locale.Value[1].ToUpperInvariant() : "";

    public string GameVersion { get; } =
        (Assembly.GetEntryAssembly() ?? typeof(DesktopDevice).Assembly).GetName().Version?.ToString(3) ?? "1.0.0";

    public string DataFolder { get; init; } =
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Lull");

    public string Id
    {
        get
        {
            // The id is stored at the first reading, so it stays the same for as long as the
            // preferences do.
            if (!Preferences.Has("DeviceId")) Preferences.SetText("DeviceId", Guid.NewGuid().ToString("N"));
            return Preferences.GetText("DeviceId");
        }
    }

    public string Model => $"{RuntimeInformation.OSArchitecture} desktop";
    public string System => RuntimeInformation.OSDescription;
    public string Platform
    {
        get
        {
            if (OperatingSystem.IsWindows()) return "Windows";
            if (OperatingSystem.IsMacOS()) return "macOS";
            return "Linux";
        }
    }

    /// <summary>
    /// Shifting by 20 bits divides by 1,048,576, so 8 GiB gives 8192.
    /// </summary>
    public int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public long FreeMegabytes => new DriveInfo(DataFolder).AvailableFreeSpace >> 20;
    public bool IsMobile => false;
    public bool IsOnline { get; set; } = true;
    public Display Display { get; } = new();
    public string ReportFile => Path.Combine(DataFolder, "reports.txt");

    public Guid NewGuid() => Guid.NewGuid();

    public bool Report(string text)
    {
        try
        {
            File.AppendAllText(ReportFile, text);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https"))
        {
            Log.Warn($"Not a web address, so it is not opened: {address}");
            return false;
        }

        try
        {
            // Windows finds the browser by itself; the others have a program for it, which gets the address as it is, without a shell.
            string finder = OperatingSystem.IsMacOS() ? "open" : "xdg-open";
            // Disposing lets go of the process handle only; the browser stays open.
            using var browser = OperatingSystem.IsWindows()
                ? Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })
                : Process.Start(finder, [page.AbsoluteUri]);
            return true;
        }
        catch (Exception error)
        {
            // A missing finder program ends here as an exception from Process.Start.
            Log.Error(error, $"Opening {page}");
            return false;
        }
    }
}
