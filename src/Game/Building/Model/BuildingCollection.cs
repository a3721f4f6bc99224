using System.IO.Compression;
using System.Text;
using System.Xml.Serialization;
using Tavrel.Game.Core;

namespace Tavrel.Game.Building;

/// <summary>The stored form of the home: XML, compressed with zlib, as Base64.</summary>
public sealed class BuildingCollection
{
    public const string StoredUnder = "buildingCollection";

    /// <summary>The catalogue's key of a function that makes the house of a new game.</summary>
    public const string DefaultLayout = "Building/DefaultLayout";

    [XmlArray("BuildingItems")]
    public List<BuildingItem> buildingItems = [];

    /// <summary>A record that is damaged beyond rescue gives way to the first house, whose boxes still find their contents.</summary>
    public static BuildingCollection Load() => StoredRecord.Read(StoredUnder, FromText)
        ?? (PlayerPrefsExtend.HasKey(StoredUnder) ? null : Catalogue.Find<Func<BuildingCollection>>(DefaultLayout)?.Invoke()) ?? new();

    public void Save() => PlayerPrefsExtend.SetString(StoredUnder, ToText());

    public string ToText()
    {
        using var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, CompressionLevel.Fastest)) zlib.Write(Encoding.UTF8.GetBytes(XMLHelper.Serialize(this)));
        return Convert.ToBase64String(packed.ToArray());
    }

    public static BuildingCollection FromText(string text)
    {
        using var xml = new StreamReader(new ZLibStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress));
        return XMLHelper.Deserialize<BuildingCollection>(xml.ReadToEnd());
    }
}
