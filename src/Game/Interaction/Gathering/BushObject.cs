using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>A plant that gives the same to everybody. What doesn't fit into the bag stays on it.</summary>
public sealed class BushObject : PlantObject
{
    private bool isBegun;

    public override string CreateSaveState() => isBegun
        ? JsonHelper.WriteRecord(Describe(new Leftovers_DataSO { left = [.. Enumerable.Repeat(pickupItem.ID, (int)itemCount)] }))
        : base.CreateSaveState();

    public override void Load(string? dataJson)
    {
        base.Load(dataJson);
        if (Leftovers_DataSO.In(dataJson) is { } left)
        {
            itemCount = (uint)left.Count;
            isBegun = true;
        }
    }

    protected override bool Pick()
    {
        itemCount -= Give(pickupItem, itemCount);
        isBegun = true;
        if (itemCount > 0) Save();
        return itemCount == 0;
    }
}
