using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>The boat or the quad bike as it stands: its baggage is the grid, and the one slot for results takes the fuel.</summary>
public sealed class TransportTrigger : CraftingLayoutTrigger
{
    public const string BoatName = "Boat 1000", AtvName = "ATV 1";

    public Transport transport;

    /// <summary>The objects with the mechanisms of its two upgrades.</summary>
    public SceneObject? upgradeTrigger1, upgradeTrigger2;

    /// <summary>From 0 to 2: how many upgrades it has had.</summary>
    public int Upgrades => Math.Clamp(transport == Transport.ATV ? MechanismTrigger.ATVUpgrade : MechanismTrigger.BoatRepaired - 1, 0, 2);

    /// <summary>The slots of the grid that can be used.</summary>
    public uint baggageSize => (uniqueName, Upgrades) switch
    {
        (BoatName, 0) => 3, (BoatName, 1) or (AtvName, 0) => 4, (AtvName, 1) => 8, (AtvName, 2) => 10, _ => 6,
    };

    public override uint GridSize => 12;
    public override CraftingWindowLayoutUI? craftingWindow => InventoryManager.instance?.transport;

    public override bool OnTriggerUsed(Player? player)
    {
        InventoryManager.instance?.transport?.vehicle = this;
        craftingRewardItemsCollection!.canPutItemsInCollection = true;
        return base.OnTriggerUsed(player);
    }

    protected override void Started()
    {
        base.Started();
        if (uniqueName == BoatName) Object.SetActive(MechanismTrigger.BoatRepaired > 0);
    }
}
