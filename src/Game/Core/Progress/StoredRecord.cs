using System.Globalization;

namespace Tavrel.Game.Core;

/// <summary>
/// Reads stored records and numbers that may be damaged. What can't be read is kept under its key with <see cref="DamagedEnding"/>,
/// and the value from the last good copy of the progress takes its place when there is one.
/// </summary>
public static class StoredRecord
{
    public const string DamagedEnding = "_Damaged";

    /// <param name="parse">Throws when the text holds no such record. It must change nothing before it has succeeded.</param>
    /// <returns>None when nothing is stored, or nothing that can be read.</returns>
    public static T? Read<T>(string key, Func<string, T> parse) where T : class
    {
        string text = PlayerPrefsExtend.GetString(key);
        bool isOfOtherKind = Preferences.All.TryGetValue(key, out var stored) && stored.Kind != PreferenceKind.Text;
        if (text.Length == 0 && !isOfOtherKind) return null;
        if (TryParse(text, parse, out string why) is { } record) return record;

        string earlier = KeepDamaged(key, why).Text ?? "";
        var rescued = earlier.Length > 0 ? TryParse(earlier, parse, out _) : null;
        if (rescued is null) PlayerPrefsExtend.DeleteKey(key);
        else PlayerPrefsExtend.SetString(key, earlier);
        return rescued;
    }

    /// <summary>A stored float that must be finite and within its bounds.</summary>
    public static float ReadNumber(string key, float otherwise, float least = float.MinValue, float most = float.MaxValue)
    {
        if (!Preferences.All.TryGetValue(key, out var stored) || IsSound(stored)) return PlayerPrefsExtend.GetFloat(key, otherwise);
        var earlier = KeepDamaged(key, "It is no number within its bounds.");
        float value = IsSound(earlier) ? earlier.Float : otherwise;
        PlayerPrefsExtend.SetFloat(key, value);
        return value;

        bool IsSound(Preference number) => number.Kind == PreferenceKind.Float && number.Float >= least && number.Float <= most;
    }

    /// <summary>For a reader that goes on with the sound parts of a record. Reports the damage and keeps the text as it was found.</summary>
    /// <returns>What the last good copy of the progress holds under that key.</returns>
    public static Preference KeepDamaged(string key, string why)
    {
        Log.Error($"{key} can't be read and is kept as {key}{DamagedEnding}. {why}");
        var found = Preferences.All.GetValueOrDefault(key);
        PlayerPrefsExtend.SetString(key + DamagedEnding, found.Kind switch
        {
            PreferenceKind.Int => found.Int.ToString(CultureInfo.InvariantCulture),
            PreferenceKind.Float => found.Float.ToString(CultureInfo.InvariantCulture),
            _ => found.Text ?? "",
        });
        return Preferences.ReportDamage(key);
    }

    private static T? TryParse<T>(string text, Func<string, T> parse, out string why) where T : class
    {
        why = "It holds nothing.";
        try
        {
            return parse(text);
        }
        catch (Exception error)
        {
            why = $"{error.GetType().Name}: {error.Message}";
            return null;
        }
    }
}
