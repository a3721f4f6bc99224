using System.Globalization;
using System.Text.Json;
using Tavrel.Game.Core;
using Tavrel.Game.LiveOps;

namespace Tavrel.Game.Startup;

/// <summary>What a server tells the game at its start: <c>{"items":[{"key":"min_ver_android","value":"2.4.0"}]}</c>.</summary>
internal sealed class StartParameters(Dictionary<string, string> values)
{
    /// <summary>Ends the names of the season's values in the answer, not in the store.</summary>
    private const string Season = "_s2";

    public string? MinimumVersion => values.GetValueOrDefault("min_ver_android");
    public string? UpdateMessage => values.GetValueOrDefault("msg_android");
    public string? UpdateAddress => values.GetValueOrDefault("url_android");

    /// <summary>Null for anything else, such as the login page of a public network. Of a key that stands twice, the last value counts.</summary>
    public static StartParameters? Read(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            var values = new Dictionary<string, string>();
            foreach (var item in document.RootElement.GetProperty("items").EnumerateArray())
                if ((item.GetProperty("key").GetString(), item.GetProperty("value").GetString()) is ({ } key, { } value)) values[key] = value;
            return new(values);
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            return null;
        }
    }

    /// <summary>A new season begins from nothing. An answer that names none leaves all as it is.</summary>
    public void ApplySeason()
    {
        if (!values.TryGetValue("BP_SeasonNumber" + Season, out string? number)) return;
        if (PlayerPrefsExtend.GetString("BP_SeasonNumber") != number)
        {
            BattlePassController.ClearSave();
            PlayerPrefsExtend.SetString("BP_SeasonNumber", number);
            PlayerPrefsX.SetBool("BP_firstInitTask", true);
        }
        UpdateDate_BP("BP_StartDate");
        UpdateDate_BP("BP_EndDate");
    }

    private void UpdateDate_BP(string key)
    {
        if (!values.TryGetValue(key + Season, out string? text)) return;
        if (DateTime.TryParseExact(text, "yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date))
            PlayerPrefsExtend.SetString(key, date.Ticks.ToString(CultureInfo.InvariantCulture));
        else Log.Warn(text + " is not in an acceptable format.");
    }
}
