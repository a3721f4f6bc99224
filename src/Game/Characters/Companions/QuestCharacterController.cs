/*
 * Moves a companion through one routine that every 0.3 seconds follows the hero, chooses a foe,
 * and either fights or walks on. The hero's touch can start it; stopping, death or removal of the
 * component ends it. canSwitchAttack ties it to the blows: Fight clears it as a blow begins,
 * AttackCompleted sets it again, and until then he doesn't walk. Save and Load carry his place,
 * loot, equipment and death in a JSON record.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Characters;

/// <summary>A companion who belongs to a scene: he joins the hero at a touch, can't be hurt, and dies only when a quest says so.</summary>
public sealed class QuestCharacterController : CompanionCharacterController
{
    public const string AssistantTag = "NPC_Assistant";

    private const float Reach = 1.5f, SecondsBetweenSteps = 0.3f, LagsBehind = 3, Hurry = 1.3f;

    private float pace;

    public bool CanFollowMainCharacter, CanFight;
    public int HitDamage = 5;

    /// <summary>How many of the attack triggers he picks from.</summary>
    public int AttackCount = 1;

    public override void StartFollowMainCharacter()
    {
        // Without this a second touch would leave two loops steering him at once.
        followMainCharacterRoutine?.Stop();
        followMainCharacterRoutine = StartRoutine(MovingToMainCharacter());
    }

    public void StopFollowMainCharacter()
    {
        followMainCharacterRoutine?.Stop();
        if (!IsDead) MovementController.ChangeState(CharacterState.Idle);
    }

    public override void Hit()
    {
        if (LivingTarget is not { } target) return;
        enemyAudioController?.PlayAtack(true);
        weaponController?.OnHit(true);
        Strike(target, HitDamage, DamageType.Hit);
    }

    public void AttackCompleted() => canSwitchAttack = true;

    public override void Die()
    {
        if (IsDead) return;
        MovementController.State = CharacterState.Dead;
        Collapse(forGood: true);
        questTrigger?.SetActive(false);
        OpenLoot();
        base.Die();
        // Set before Save, because CreateSaveState copies it, and Load makes a body of him only if
        // the record says so.
        isDied = true;
        Save();
    }

    public override void ActivateHowLootContainer()
    {
        base.ActivateHowLootContainer();
        Collapse(forGood: true);
    }

    public override void Save() => iSO?.SetSavedState(CreateSaveState(GetLootItems()));

    public override string CreateSaveState(List<SaveItem> lootItems) => JsonHelper.WriteRecord(new NPC_questSO
    {
        ID = iSO?.ID ?? 0, namePrefab = iSO?.namePrefab ?? "", position = Position, rotation = Object.Rotation, lootItems = lootItems,
        itemEqupNum = itemEquipNum, isDied = isDied,
    });

    public override void Load(string? dataJson)
    {
        if (string.IsNullOrEmpty(dataJson))
        {
            Object.Destroy();
            return;
        }

        var record = JsonHelper.ReadRecord<NPC_questSO>(dataJson);
        iSO?.namePrefab = record.namePrefab;
        iSO?.ID = record.ID;
        record.Place(Object);
        StartPosition = record.position;
        isDied = record.isDied;
        boxTrigger?.FillItems(record.lootItems);
        // A negative number equips nothing and must not reach the cast, where -1 could become
        // 4294967295.
        if (record.itemEqupNum >= 0) EquipItem((uint)record.itemEqupNum);
        if (isDied) ActivateHowLootContainer();
    }

    protected override void Started()
    {
        base.Started();
        JoinRecord();
        if (!IsDestroyed) StartRoutine(StationaryCalculateDistanceToPlayer());
    }

    /// <summary>A quest ends his following by removing this component; he must not walk on without it.</summary>
    protected override void Destroyed()
    {
        followMainCharacterRoutine?.Stop();
        if (navAgent.OrNone() is { IsActive: true, IsOnMesh: true }) navAgent.ResetPath();
    }

    protected override void VolumeEntered(Collider other)
    {
        // CanFollowMainCharacter bars only the touch; a direct call of StartFollowMainCharacter
        // works without it.
        if (CanFollowMainCharacter && !IsDead && other.Object.Tag == "Player") StartFollowMainCharacter();
    }

    private IEnumerator<Wait> MovingToMainCharacter()
    {
        yield return Wait.Frame;
        navAgent.Avoidance = Avoidance.High;
        // Read only once, since a stopped routine can leave the hurried speed on the agent. From 4
        // he hurries at 5.2; taken as the new pace, that would grow to 6.76.
        if (pace == 0) pace = navAgent.Speed;
        while (!IsDead && PlayerMainCharacterController.Instance is { } hero)
        {
            KeepUp(hero);
            // While a blow is under way a living target is kept, so that Hit strikes the one he
            // swung at.
            if (canSwitchAttack || LivingTarget is null) _enemy = CanFight ? NearestHunter() : null;
            if (_enemy != null) Fight(_enemy);
            else if (canSwitchAttack) MoveToCharacter();
            navAgent.Speed = Vector3.Distance(Position, hero.Position) > LagsBehind ? pace * Hurry : pace; // he runs as fast as the hero otherwise
            yield return Wait.Seconds(SecondsBetweenSteps);
        }
    }

    private void Fight(BaseCharacterController target)
    {
        bool isInReach = Vector3.Distance(Position, target.Position) < Reach;
        if (isInReach || !canSwitchAttack) Object.Yaw = Euler.Yaw(target.Position - Position);
        if (!canSwitchAttack) return;
        animator.SetBool(Attacking, isInReach);
        if (isInReach) MovementController.Attack(target.Object, AttackCount);
        else WalkTo(target.Position, 1);
        // At a distance of 1.2 he attacks and this turns false, so later passes only turn him
        // until AttackCompleted. At 4 he walks closer and it stays true, so the next pass may
        // choose another target.
        canSwitchAttack = !isInReach;
    }
}
