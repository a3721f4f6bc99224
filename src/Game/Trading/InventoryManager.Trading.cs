/*
 * Looks up each trading window by its type on every read; the result may be null, so callers such
 * as ShareManager test it first.
 */
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

public sealed partial class InventoryManager
{
    public CapUI? capShop => ItemWindows.Get<CapUI>();
    public ReputationUI? reputationShop => ItemWindows.Get<ReputationUI>();
    public ScavengerUI? scavenger => ItemWindows.Get<ScavengerUI>();
    public TraderUI? trader => ItemWindows.Get<TraderUI>();
    public TraderUIC? traderC => ItemWindows.Get<TraderUIC>();
}
