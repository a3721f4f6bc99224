using Tavrel.Game.Core;

namespace Tavrel.Game.Crafting;

/// <summary>A bench as it was when somebody last looked. From it and the date, its effect tells what it is doing now. Stored as XML.</summary>
public sealed class CraftingEffectState
{
    /// <param name="countForOne">What one craft uses or makes.</param>
    public struct Item(uint id, uint count, uint countForOne, uint maxStackSize)
    {
        public uint id = id, count = count, countForOne = countForOne, maxStackSize = maxStackSize;
    }

    public long timeStart;
    public float durationOneCraft;
    public List<Item> itemsForCraft = [], rewardsForCraft = [];

    public uint GetCountCraftLimitedTo_PastTime() =>
        durationOneCraft > 0 ? (uint)Math.Clamp((GameManager.CurrentDate - timeStart) / (double)durationOneCraft, 0, uint.MaxValue) : 0;

    public uint GetCountCraftLimitedTo_RawItems() => Least(itemsForCraft, item => item.count);

    public uint GetCountCraftLimitedTo_MaxStackRewards() =>
        Least(rewardsForCraft, item => item.maxStackSize - Math.Min(item.count, item.maxStackSize));

    public uint PossibleCrafts() => Math.Min(GetCountCraftLimitedTo_RawItems(), GetCountCraftLimitedTo_MaxStackRewards());

    /// <summary>How many of that item have been made since the snapshot.</summary>
    public uint MadeSince(uint id)
    {
        uint crafts = Math.Min(GetCountCraftLimitedTo_PastTime(), PossibleCrafts());
        return (uint)rewardsForCraft.Where(made => made.id == id).Sum(made => made.countForOne * crafts);
    }

    /// <summary>How many of that item lie there by now.</summary>
    public uint CountDone(uint id) => (uint)rewardsForCraft.Where(made => made.id == id).Sum(static made => made.count) + MadeSince(id);

    private static uint Least(List<Item> items, Func<Item, uint> units) =>
        items.Where(item => item.countForOne > 0).Select(item => units(item) / item.countForOne).DefaultIfEmpty().Min();
}
