using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Tavrel.Services;

/// <summary>All that an operator tunes: <c>settings.json</c> in the data folder, read at the start.</summary>
public sealed record Settings
{
    private const int LongestSeason = 3650;

    private static readonly JsonSerializerOptions format = new()
    {
        WriteIndented = true, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true, UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    /// <summary>Older games are told to update, and don't start.</summary>
    public string MinimumVersion { get; init; } = "1.0.0";
    public string[] BlockedPlayers { get; init; } = [];

    /// <summary>Seasons follow each other from this day on.</summary>
    public DateTime FirstSeason { get; init; } = new(2026, 1, 5);
    public int SeasonDays { get; init; } = 35;

    /// <summary>Where a season begins at midnight. Games read its dates as local ones, so the server inside a game reckons by its device.</summary>
    [JsonIgnore]
    public TimeZoneInfo SeasonZone { get; init; } = TimeZoneInfo.Utc;

    public bool TournamentEnabled { get; init; } = true;
    public string TournamentName { get; init; } = "The Rest List";
    public int KillsToQualify { get; init; } = 10;

    /// <summary>Fills the list up with rivals who are named as practice.</summary>
    public bool PracticeRivals { get; init; }

    public Tier[] Prizes { get; init; } =
    [
        new("1st_place", 1, 1, 300, [new(24, 3, "Biostimulator"), new(22, 5, "First-aid kit")]),
        new("2nd_place", 2, 2, 200, [new(24, 2, "Biostimulator"), new(22, 4, "First-aid kit")]),
        new("3rd_place", 3, 3, 150, [new(24, 1, "Biostimulator"), new(22, 3, "First-aid kit")]),
        new("elite", 4, 10, 80, [new(22, 2, "First-aid kit")]),
        new("veteran", 11, 50, 40, [new(23, 5, "Bandages")]),
        new("participant", 51, 100, 20, [new(23, 2, "Bandages")]),
    ];

    /// <summary>No money changes hands: whoever opens a payment's page may press Pay.</summary>
    public bool TestPayments { get; init; } = true;

    /// <summary>Handed to every game as it stands.</summary>
    public JsonNode Tuning { get; init; } = JsonNode.Parse("""
        {"enemyScaling":{"healthMultiplier":1,"damageMultiplier":1,"tierScaling":[]},"questRewards":{"goldMultiplier":1},"shopPrices":[],"offers":[]}
        """)!;

    /// <summary>Of events, log lines and purchase reports, this many of the newest are kept.</summary>
    public int KeptRecords { get; init; } = 5000;

    /// <summary>What the copies of all players' progress may take together.</summary>
    public int MegabytesOfSaves { get; init; } = 2048;

    private string? Mistake
    {
        get
        {
            if (SeasonDays is < 1 or > LongestSeason) return $"SeasonDays must be from 1 to {LongestSeason}.";
            if (KeptRecords < 1) return "KeptRecords must be above 0.";
            if (MegabytesOfSaves < 0) return "MegabytesOfSaves can't be below 0.";
            if (KillsToQualify < 0) return "KillsToQualify can't be below 0.";
            bool areWhole = Prizes.All(tier => tier is { gold: >= 0 } && tier.items.All(item => item is { item_id: >= 0, count: > 0 }));
            return areWhole ? null : "Prizes must hold tiers, each with gold of 0 or more and items with a count above 0.";
        }
    }

    /// <summary>A missing file is written with the defaults.</summary>
    /// <exception cref="FormatException">Says what is wrong with the file.</exception>
    public static Settings Load(string folder)
    {
        string file = Path.Combine(Directory.CreateDirectory(folder).FullName, "settings.json");
        if (!File.Exists(file)) File.WriteAllText(file, JsonSerializer.Serialize(new Settings(), format));
        try
        {
            var settings = JsonSerializer.Deserialize<Settings>(File.ReadAllText(file), format)
                ?? throw new FormatException($"{file} holds nothing.");
            return settings.Mistake is { } mistake ? throw new FormatException($"{file}: {mistake}") : settings;
        }
        catch (JsonException error)
        {
            throw new FormatException($"{file}: {error.Message}");
        }
    }

    public Tier? PrizeFor(int place) => Array.Find(Prizes, tier => tier.place_from <= place && place <= tier.place_to);
}

/// <summary>What a range of places wins. The members are named as the game reads them.</summary>
public sealed record Tier(string tier_name, int place_from, int place_to, int gold, PrizeItem[] items);

/// <param name="item_id">0 is gold.</param>
public sealed record PrizeItem(int item_id, int count, string name);
