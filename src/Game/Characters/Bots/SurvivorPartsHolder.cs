using Kestrin.Holdfast;

namespace Tavrel.Game.Characters;

/// <summary>One look of a bot: his body in any gear, and the hand that holds his weapon.</summary>
public sealed class SurvivorPartsHolder : Component
{
    public SceneObject WeaponEquipTransform = null!;

    /// <summary>Gives the body dressed in these pieces, each in place of the part that it covers.</summary>
    public Func<IReadOnlyList<InventoryItemBase>, CreatureModel> Dress = null!;
}
