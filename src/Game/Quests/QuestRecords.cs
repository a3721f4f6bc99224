/*
 * Reads saved text through a caller's parser, and treats a failed parse like a missing record: the
 * caller gets null, after the raw text was copied under a second key.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

internal static class QuestRecords
{
    public static T? Read<T>(string key, Func<string, T> parse) where T : class
    {
        try
        {
            return PlayerPrefsExtend.GetString(key) is { Length: > 0 } text ? parse(text) : null;
        }
        catch (Exception error)
        {
            KeepDamaged(key, error.Message);
            return null;
        }
    }

    public static void KeepDamaged(string key, string why)
    {
        Log.Error($"{key} can't be read and is kept aside. {why}");
        // A later failure of the same key overwrites this copy.
        PlayerPrefsExtend.SetString(key + "_Damaged", PlayerPrefsExtend.GetString(key));
    }
}
