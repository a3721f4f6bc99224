/*
 * Cuts parts off a body when the health left is at or below their threshold, at death, or, for
 * heads, on demand. Every way in ends in Cut, which does nothing while the component is disabled
 * and skips parts already marked active. Destroying the component destroys the pieces too.
 */
using Kestrin.Holdfast;

namespace Tavrel.Game.Characters;

/// <summary>Decides which limbs come off, and takes them along when their owner is gone.</summary>
public sealed class DismemberEnemyController : Component
{
    public const bool WITH_BLEEDING = true, IS_DIED = true;

    private static readonly Vector3 HeadPush = new(0, 100, -35), HeadSpin = new(-35, 0, 0);

    public List<PartOfEnemy> parts = [];

    /// <summary>Fists don't cut, nor do the three bluntest weapons.</summary>
    public static bool CanWeaponDismembering() =>
        InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon) is { ID: not (121 or 129 or 132) };

    /// <summary>
    /// Damage is the total so far: 30 of 120 leaves 75, which meets thresholds of 75 and up. Zero
    /// is answered first, or 0 of 0 would give NaN.
    /// </summary>
    public static float GetPercentHP(int takenDamage, int maxHP) => takenDamage == 0 ? 100 : 100 - takenDamage * 100f / maxHP;

    /// <summary>
    /// Zero damage leaves 100 percent, so apart from parts marked for death only thresholds of 100
    /// or more are met.
    /// </summary>
    public void DismemberPartsActiveOnDie() => DismemberParts(0, 1, !WITH_BLEEDING, IS_DIED);
    public void DismemberPartsFromLoot(int takenDamage, int maxHP) => DismemberParts(takenDamage, maxHP, !WITH_BLEEDING);

    public void DismemberParts(int takenDamage, int maxHP, bool withBleeding = WITH_BLEEDING, bool isDied = !IS_DIED)
    {
        float left = GetPercentHP(takenDamage, maxHP);
        foreach (var part in parts)
            if (part.activeOnPercentHP >= left || isDied && part.activeOnDie) Cut(part, withBleeding);
    }

    public void DismemberHead()
    {
        foreach (var part in parts)
        {
            if (!part.isHead) continue;
            part.forcePushOnRagdoll = HeadPush;
            part.torquePushOnRagdoll = HeadSpin;
            Cut(part, WITH_BLEEDING);
        }
    }

    protected override void Destroyed()
    {
        foreach (var part in parts) part.dismemberPart.OrNone()?.Object.Destroy();
    }

    private void Cut(PartOfEnemy part, bool withBleeding)
    {
        if (!Enabled || part.isActive) return;
        // Marked before the cut, so a repeated call passes it over.
        part.isActive = true;
        part.Dismember(Object, withBleeding);
        if (part.dismemberPart is { } piece) Object.Get<DissolveEnemyHelper>()?.visualMeshs.Add(piece);
    }
}
