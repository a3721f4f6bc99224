using System.Xml.Serialization;
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>The journey that is under way, as it is stored.</summary>
public sealed class PathToSave
{
    public const string Key = "GlobalMapPath";

    private const int LongestJourney = 7 * GameManager.SECONDS_IN_DAY;

    [XmlType("Vector3")]
    public record struct Point(float x, float y, float z);

    public long startTime, arrivalTime;

    /// <summary>The name of a <see cref="LocationNameKey"/>.</summary>
    public string targetLocation = "";
    public Point[] pathPoints = [];
    public PlayerPathType type;

    /// <summary>
    /// None when no journey is stored. A damaged one is dropped, so the hero stays at his last place.
    /// An earlier copy doesn't take its place, because that may hold a journey that has long ended.
    /// </summary>
    public static PathToSave? Load()
    {
        string text = PlayerPrefsExtend.GetString(Key), why = "Its target or its times make no sense.";
        if (text.Length == 0) return null;
        try
        {
            if (XMLHelper.Deserialize<PathToSave>(text) is { MakesSense: true } record) return record;
        }
        catch (InvalidOperationException error)
        {
            why = error.Message;
        }
        StoredRecord.KeepDamaged(Key, why);
        PlayerPrefsExtend.DeleteKey(Key);
        return null;
    }

    public void Save() => PlayerPrefsExtend.SetString(Key, XMLHelper.Serialize(this));

    private bool MakesSense => Enum.IsDefined(typeof(LocationNameKey), targetLocation ?? "") && startTime > 0
        && arrivalTime - startTime is >= 0 and < LongestJourney && arrivalTime < GameManager.CurrentDate + LongestJourney;
}
