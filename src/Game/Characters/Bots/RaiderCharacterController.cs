/*
 * Gives a survivor bot the raider's resilience and a second weapon for breaking buildings.
 * TakeDamage tops his health up when it runs low, and Hit damages whatever obstruction the
 * movement controller reports. That controller also decides which of the two weapons is shown.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>A bot who can't be killed. His shots are for the hero, his blows for what the hero has built.</summary>
public sealed class RaiderCharacterController : SurvivorCharacterController
{
    private const int TopUp = 50, WreckingDamage = 50;
    private const float RangeShare = 0.6f;

    public ItemName WrekingWeaponPrefab;
    public SceneObject? wreckingWeaponGO;

    public override void SetStartHealth() => SetHealth(StartHealth);

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        damage = Absorb(damage, tDamage, isPlayerHit);
        enemyAudioController?.PlayTakeDamage();
        // Checked after the blow has been absorbed. If it leaves him at 40 he goes up to 90, and
        // at 51 he gets nothing.
        if (Health > TopUp) return damage;
        Health += TopUp;
        FloatingTextController.CreateFloatingText($"+{TopUp:0}", Object);
        return damage;
    }

    public override void Hit()
    {
        // Looked up again when the blow lands, since the part may have been broken or left behind
        // since the swing began.
        if (Destructibles.Breakable(((RaiderMovementController)survivorMovement).Obstruction) is not { } item) return;
        BuildingAssistant.Instance?.BringDamageBuilding(item, WreckingDamage);
        enemyAudioController?.PlayJumpLand();
    }

    public void ActivateWreckingWeapon() => ShowWreckingWeapon(true);
    public void DeactivateWreckingWeapon() => ShowWreckingWeapon(false);

    protected override void Started()
    {
        base.Started();
        // The base start may have destroyed him, and then there is nobody to hold a weapon.
        if (IsDestroyed) return;
        wreckingWeaponGO = Hold(WrekingWeaponPrefab);
        DeactivateWreckingWeapon();
        // Brings him closer before he fires: a range of 20 becomes 12.
        currentWeaponRange *= RangeShare;
    }

    private void ShowWreckingWeapon(bool isShown)
    {
        weaponGO?.SetActive(!isShown);
        wreckingWeaponGO?.SetActive(isShown);
    }
}
