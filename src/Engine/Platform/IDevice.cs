namespace Tavrel.Engine.Platform;

public interface IDevice
{
    /// <summary>The device's clock, which the player may set. Timers ask the <c>TrustedClock</c>.</summary>
    DateTimeOffset Now { get; }

    /// <summary>In English: "Russian", "Chinese Simplified".</summary>
    string Language { get; }

    /// <summary>Two letters, or nothing.</summary>
    string Country { get; }
    string GameVersion { get; }

    /// <summary>Where the player's progress and settings live.</summary>
    string DataFolder { get; }

    /// <summary>Made up at the first start; says nothing about the machine or its owner.</summary>
    string Id { get; }
    string Model { get; }
    string System { get; }
    string Platform { get; }
    int MemoryMegabytes { get; }
    long FreeMegabytes { get; }
    bool IsMobile { get; }
    bool IsOnline { get; set; }
    Display Display { get; }

    /// <summary>The file that holds what the player has to tell the developers.</summary>
    string ReportFile { get; }

    /// <summary>Unlike anything drawn by <c>Chance</c>, it differs from run to run.</summary>
    Guid NewGuid();

    /// <returns>False when it could not be added to <see cref="ReportFile"/>.</returns>
    bool Report(string text);

    /// <summary>Shows a page in the player's browser.</summary>
    /// <returns>False for anything but a whole http or https address, which is not opened.</returns>
    bool Open(string address);
}
