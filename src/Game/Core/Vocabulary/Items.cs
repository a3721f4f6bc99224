namespace Tavrel.Game.Core;

/// <summary>A stack of items, as it is stored. Durability counts the wear up.</summary>
public sealed class SaveItem(uint id, uint amount, int durability, int repair, int index, string instaledMod)
{
    public uint id = id;
    public uint amount = amount;
    public int durability = durability;
    public int repair = repair;
    public int index = index;
    public string instaledMod = instaledMod;
}

public sealed class ItemData(uint ID, int count)
{
    public uint ID = ID;
    public int count = count;
}
