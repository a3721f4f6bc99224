using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Game.Characters;

/// <summary>What followers and quest characters share: they keep near the hero, and go for the hunter who is nearest to him.</summary>
public abstract class CompanionCharacterController : LootCharacterController
{
    protected const string Attacking = "Attacking";

    private const float TooFar = 2.2f, TooNear = 1, Beside = 2, DefendedRadius = 6;

    /// <summary>Metres a second at which he gets out of the hero's way: faster than a hero who runs from a blow.</summary>
    private const float GivesWay = 6;

    /// <summary>A goal has to move this far before a new way to it is sought.</summary>
    private const float GoalSlack = 0.3f;

    /// <summary>If there is no way to the hero for so long, he catches up by other means.</summary>
    private const float SecondsCutOff = 3;

    /// <summary>If he is farther behind the hero than this, he does so too.</summary>
    private const float LeftBehind = 24;

    private readonly NavPath wayToHero = new();
    private double cutOffSince = -1, nextLook;

    protected Routine? followMainCharacterRoutine;
    protected BaseCharacterController? _enemy;

    /// <summary>The part of him that can be used; off once he is dead for good.</summary>
    public SceneObject? questTrigger;
    public EnemyAudioController? enemyAudioController;
    public WeaponController? weaponController;
    public bool isDied, canSwitchAttack = true;

    /// <summary>The companion was given something to wear.</summary>
    public event Action<InventoryItemBase>? ItemEquipped;

    /// <summary>The id of the item that he wears; -1 for none.</summary>
    public int itemEquipNum { get; protected set; } = -1;

    protected BaseCharacterController? LivingTarget => _enemy is { IsDead: false } ? _enemy : null;

    public abstract void StartFollowMainCharacter();

    public void EquipItem(uint itemBaseNum)
    {
        itemEquipNum = (int)itemBaseNum;
        ItemEquipped?.Invoke(ItemPieces.Definition(itemEquipNum));
        Save();
    }

    public void EquipItemEvent(int itemBaseNum) => EquipItem((uint)itemBaseNum);

    public override void ActivateHowLootContainer()
    {
        Enabled = false;
        Object.Tag = SceneObject.Untagged;
        MovementController.State = CharacterState.Dead;
        questTrigger?.SetActive(false);
        OpenLoot();
        LootContainer?.SetActive(true);
    }

    public void MoveToCharacter()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        float distance = Vector3.Distance(Position, hero.Position);
        if (distance > TooFar) WalkTo(hero.Position, Beside);
        else if (distance < TooNear) WalkTo(hero.Position + Beside * (distance > 1e-3f ? (Position - hero.Position) / distance : Object.Right), 0.5f);
        else if (MovementController.State == CharacterState.Attacking) MovementController.ChangeState(CharacterState.Idle);
        MovementController.UpdateMovingSpeed();
        animator.SetBool(Attacking, false);
    }

    /// <summary>Puts him where the hero can reach him, a step behind.</summary>
    public void JoinHero()
    {
        if (PlayerMainCharacterController.Instance is not { } hero || !NavQuery.Nearest(hero.Position, 2, out var footing)) return;
        var best = footing;
        for (int turn = 150; turn < 510 && Vector3.Distance(best, footing) < TooNear; turn += 60)
        {
            NavQuery.IsClear(footing, footing + Vector3.Transform(hero.Object.Forward, Euler.Of(turn)) * 1.6f, out var end);
            if (Vector3.Distance(end, footing) > Vector3.Distance(best, footing) && !IsTaken(end)) best = end;
        }
        if (MovementController.State == CharacterState.Moving) MovementController.ChangeState(CharacterState.Idle);
        MovementController.TeleportTo(best);
        cutOffSince = -1;
    }

    /// <summary>Several may arrive at once, and each takes a side of his own.</summary>
    private bool IsTaken(Vector3 place) =>
        World.FindAll<CompanionCharacterController>().Exists(other => other != this && Vector3.Distance(other.Position, place) < TooNear);

    protected override void Created()
    {
        base.Created();
        enemyAudioController = Object.Get<EnemyAudioController>();
    }

    /// <summary>While somebody hunts the hero, no companion bars his way out of a blow.</summary>
    protected override void Frame()
    {
        base.Frame();
        if (IsDead || PlayerMainCharacterController.Instance is not { IsDead: false, HuntingEnemiesCount: > 0 } hero) return;
        var away = (Position - hero.Position) with { Y = 0 };
        float missing = TooNear - away.Length();
        if (missing <= 0) return;
        var step = Vector3.Normalize(away.LengthSquared() > 1e-4f ? away : Object.Right) * MathF.Min(missing, GivesWay * GameTime.Delta);
        NavQuery.IsClear(Position, Position + step, out var end);
        if (navAgent is { Enabled: true }) navAgent.Move(end - Position);
        else Object.Position = end;
    }

    /// <summary>Of the enemies who hunt the hero, the one with the shortest way to him, if that way is short enough.</summary>
    protected static BaseCharacterController? NearestHunter()
    {
        if (LocationSettings.Instance is not { } place) return null;
        BaseCharacterController? nearest = null;
        foreach (var enemy in place.EnemyBaseControllers)
        {
            if (enemy.IsDead || enemy.MovementController is not EnemyMovementController { isHunting: true }) continue;
            if (enemy.DistanceToPlayer <= DefendedRadius && enemy.DistanceToPlayer < (nearest?.DistanceToPlayer ?? Unreachable)) nearest = enemy;
        }
        return nearest;
    }

    protected void WalkTo(Vector3 goal, float stoppingDistance)
    {
        var legs = MovementController;
        bool isOnHisWay = legs.State == CharacterState.Moving && Vector3.Distance(legs.moveToPosition, goal) < GoalSlack;
        if (!isOnHisWay) legs.MoveTo(goal, stoppingDistance);
    }

    /// <summary>Neither a shut door nor a lift parts him from the hero for long.</summary>
    protected void KeepUp(PlayerMainCharacterController hero)
    {
        if (GameTime.Now < nextLook || hero.IsDead || PlayerMainCharacterController.IsArriving) return;
        nextLook = GameTime.Now + 0.5;
        bool hasWay = Vector3.Distance(Position, hero.Position) < LeftBehind && NavQuery.Nearest(Position, 1, out var footing)
            && NavQuery.Find(footing, hero.Position, wayToHero) && wayToHero.Status == NavPathStatus.Complete;
        if (hasWay) cutOffSince = -1;
        else if (cutOffSince < 0) cutOffSince = GameTime.Now;
        else if (GameTime.Now - cutOffSince >= SecondsCutOff) JoinHero();
    }

    protected static void Strike(BaseCharacterController target, int damage, DamageType type) =>
        target.TakeDamage(damage, type, playSound: true, isPlayerHit: false, headshotChance: 0);
}
