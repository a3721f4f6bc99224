using Kestrin.General;
using Kestrin.General.UI;
using Tavrel.Inventory;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;
using Tavrel.Game.Quests;

namespace Kestrin.Holdfast;

public sealed partial class InventoryManager
{
    public CapUI? capShop => ItemWindows.Get<CapUI>();
    public ReputationUI? reputationShop => ItemWindows.Get<ReputationUI>();
    public ScavengerUI? scavenger => ItemWindows.Get<ScavengerUI>();
    public TraderUI? trader => ItemWindows.Get<TraderUI>();
    public TraderUIC? traderC => ItemWindows.Get<TraderUIC>();
}
