using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>A thing that is attacked like an enemy, has no armour, and takes no more damage once it is broken.</summary>
public abstract class BreakableController : BaseCharacterController
{
    public bool isBroken;
    public string LocalizationNameKey = "";

    public override string Name => Translations.Find("NPCs/" + LocalizationNameKey) ?? LocalizationNameKey;

    public override void SetStartHealth() => SetHealth(StartHealth);

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (isBroken) return 0;
        Health -= damage;
        FloatingTextController.CreateFloatingText($"{-damage}", Object);
        if (Health < 1) Die();
        Damaged();
        return damage;
    }

    /// <summary>After each blow, the breaking one too.</summary>
    protected virtual void Damaged() { }
}
