using System.IO.Compression;
using System.Text;
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>A stack that lies in a stored record, told without making it.</summary>
public sealed class ItemsLooting
{
    public int ID;
    public string name = "";
    public uint amount;
    public int durability, repair;

    /// <summary>What it is worth to a thief.</summary>
    public float coins;
    public List<WeaponModification>? weaponModsList;

    /// <summary>The unique name of the box or bench that it is from.</summary>
    public string nameCointainer = "";
    public bool isBox;

    /// <summary>Sorts from the lowest worth to the highest.</summary>
    public static int OrderByDescending(ItemsLooting x, ItemsLooting y) => x.coins.CompareTo(y.coins);

    public ItemsLooting Clone()
    {
        var copy = (ItemsLooting)MemberwiseClone();
        copy.weaponModsList = weaponModsList?.ToList();
        return copy;
    }

    public override string ToString() => $"{name} (ID = {ID}, amount = {amount}, durability = {durability}, repair = {repair}, "
        + $"coins = {coins}, nameCointainer = {nameCointainer}, isBox = {isBox})";
}

/// <summary>What was carried off from somewhere, kept until it is found again. Stored as compressed XML.</summary>
public sealed class LootCollection
{
    public List<ItemsLooting> stolenItems = [];

    public static LootCollection Load(string key) => PlayerPrefsExtend.GetString(key) is { Length: > 0 } stored ? Parse(stored) : new();

    public static LootCollection Parse(string stored)
    {
        using var text = new StreamReader(new ZLibStream(new MemoryStream(Convert.FromBase64String(stored)), CompressionMode.Decompress));
        return XMLHelper.Deserialize<LootCollection>(text.ReadToEnd());
    }

    public void Save(string key)
    {
        var bytes = new MemoryStream();
        using (var packed = new ZLibStream(bytes, CompressionLevel.Optimal)) packed.Write(Encoding.UTF8.GetBytes(XMLHelper.Serialize(this)));
        PlayerPrefsExtend.SetString(key, Convert.ToBase64String(bytes.ToArray()));
    }
}
