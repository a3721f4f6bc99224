using Kestrin.Holdfast;

namespace Tavrel.Game.Hero;

/// <summary>What a fighter tells the weapon in his hand, so that it can be seen and heard at work.</summary>
public interface IWeapon
{
    /// <summary>The moment of a blow or a shot.</summary>
    void OnHit(bool enemyWasAttacked);
    void OnAim();
    void OnRelax();
    void EnableModificationVisuals(IReadOnlyList<WeaponModification>? activeModifications);
}
