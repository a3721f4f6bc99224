/*
 * Runs a boss who stays in one place and whose death is remembered in the stored preferences.
 * TakeDamage replaces each blow with a fixed amount chosen by the weapon in the hero's hand, and
 * the blow that uses up his health leads into Die. Die pays out the experience, quest progress and
 * mailed gifts, and stores DeadKey, which makes Started remove him the next time he is set up. His
 * movement controller only switches between idling and the special attack.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Raids;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.Characters;

/// <summary>A boss of one season, who dies once in a whole game. Only the ceremonial sword counts against him; his gifts come by post.</summary>
public sealed class HalloweenDancerCharacterController : EnemyCharacterController
{
    public const string DeadKey = "HalloweenBossDead";

    private const int CeremonialSwordID = (int)Weapons_CeremonialSword, SwordDamage = 100;

    private static readonly (int Item, int Count)[] gifts = [(153, 1), (134, 1), (71, 2), (275, 1), (276, 1), (277, 1)];

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (IsDead) return 0;
        // The damage passed in is dropped. From 100 health the sword needs one blow, and any other
        // weapon, or an empty hand, needs a hundred.
        damage = InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon)?.ID == CeremonialSwordID ? SwordDamage : 1;
        Health -= damage;
        ShowBlow(damage, tDamage, isPlayerHit);
        if (Health <= 0) Die();
        else enemyAudioController?.PlayTakeDamage();
        return damage;
    }

    public override void Die()
    {
        // A second call must stop here, or the experience and the gifts would be given again.
        if (IsDead) return;
        Health = 0;
        MovementController.Die();
        Object.Tag = SceneObject.Untagged;
        GetResourceController?.SetOff();
        mapMarker.OrNone()?.hide();
        GameManager.Instance?.AddExperience(Experience);
        QuestOld.Instance?.RaiderQuestKillFinish(LocalizationNameKey);
        enemyAudioController?.PlayDie();
        Object.Get<FallingObject>()?.Activate();
        Status.Instance?.AddZombyMessage(HeroRemarks.Kill, LocalizationNameKey);
        OnDeathEvent();
        UnRegister();
        EventManager.TriggerEvent("EnemyDied");
        PlayerPrefsExtend.SetInt(DeadKey, 1);
        Status.Instance?.AddQuestMessage("Celebrate/Helloween/GiftOnMail");
        foreach (var (item, count) in gifts) StoreMailBox.NewMailItem(item, count, _saveStore: true);
    }

    protected override void Started()
    {
        base.Started();
        // Runs after the base start, so a dancer who was already killed is first set up and then
        // destroyed.
        if (PlayerPrefsExtend.GetInt(DeadKey) == 1) Object.Destroy(1);
    }
}

/// <summary>Keeps the dancer where he is: he never walks, and has no ordinary blow.</summary>
public sealed class HalloweenDancerMovementController : EnemyMovementController
{
    public override void HauntPlayer(BaseCharacterController characterToHunt, float distanceToHunt)
    {
        // Asked once, so that the state and the attack follow the same answer.
        bool attacks = isSpecialAttackAvailable();
        ChangeState(attacks ? CharacterState.Attacking : CharacterState.Idle);
        if (attacks) SpecialAttack();
    }
}
