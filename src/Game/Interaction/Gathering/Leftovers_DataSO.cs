using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>The record of something from which the hero took only a part, because his bag was full.</summary>
public sealed class Leftovers_DataSO : Resource_LocationDataSO
{
    /// <summary>The id of each piece that is still there.</summary>
    public List<uint>? left;

    /// <returns>None for the record of an untouched thing.</returns>
    public static List<InventoryItemBase>? In(string? dataJson)
    {
        if (string.IsNullOrEmpty(dataJson) || JsonHelper.ReadRecord<Leftovers_DataSO>(dataJson).left is not { } ids) return null;
        var known = ItemManager.database.items;
        return [.. ids.Where(id => id < known.Length).Select(id => known[id])];
    }
}
