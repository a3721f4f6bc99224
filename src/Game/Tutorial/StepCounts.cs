using Tavrel.Game.Core;

namespace Tavrel.Game.Tutorial;

/// <summary>How often each step of a tutorial was done, kept under a key.</summary>
public sealed class StepCounts<TStep>(string key) where TStep : struct, Enum
{
    private readonly Dictionary<TStep, int> counts =
        StoredRecord.Read(key, text => Data_Dictionary<TStep, int>.Create(XMLHelper.Deserialize<Data_Dictionary<TStep, int>>(text)))
        ?? Enum.GetValues<TStep>().ToDictionary(step => step, _ => 0);

    public int this[TStep step] => counts.GetValueOrDefault(step);

    /// <summary>One more of each, and saves.</summary>
    public void Count(params TStep[] steps)
    {
        foreach (var step in steps) counts[step] = this[step] + 1;
        Save();
    }

    public void Save() => PlayerPrefsExtend.SetString(key, XMLHelper.Serialize(Data_Dictionary<TStep, int>.Create(counts)));
}
