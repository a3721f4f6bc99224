namespace Tavrel.Game.Core;

/// <summary>A dictionary as two lists side by side, which is how records hold one.</summary>
public struct Data_Dictionary<TKey, TValue> where TKey : notnull
{
    public List<TKey>? keys;
    public List<TValue>? values;

    public static Data_Dictionary<TKey, TValue> Create(Dictionary<TKey, TValue> dictionary) =>
        new() { keys = [.. dictionary.Keys], values = [.. dictionary.Values] };

    /// <summary>The later of two equal keys wins.</summary>
    /// <exception cref="ArgumentOutOfRangeException">A key has no value.</exception>
    public static Dictionary<TKey, TValue> Create(Data_Dictionary<TKey, TValue> record)
    {
        var dictionary = new Dictionary<TKey, TValue>();
        if (record.keys == null || record.values == null) return dictionary;
        for (int i = 0; i < record.keys.Count; i++) dictionary[record.keys[i]] = record.values[i];
        return dictionary;
    }
}
