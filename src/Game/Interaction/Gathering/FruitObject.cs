using Kestrin.Holdfast;

namespace Tavrel.Game.Interaction;

/// <summary>A plant with fruit, of which a practised hand finds more.</summary>
public sealed class FruitObject : PlantObject
{
    protected override bool Pick()
    {
        Give(pickupItem, WithLuck(itemCount, ItemManager.database.Hero.survivalPerk_AdvancedFruitGather));
        return true;
    }
}
