/*
 * Each property looks its window up in ItemWindows on access, and may give null.
 */
using Tavrel.Game.Interface;

namespace Kestrin.Holdfast;

public sealed partial class InventoryManager
{
    public CardAccessUI? cardAccess => ItemWindows.Get<CardAccessUI>();
    public StoneHeadUI? stoneHead => ItemWindows.Get<StoneHeadUI>();
    public AlchimistUI? alchimist => ItemWindows.Get<AlchimistUI>();
}
