using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;

namespace Tavrel.Content.Npcs;

/// <summary>
/// Whoever has no part in a fight crouches with his hands over his head while one is on beside him, watches it, and gets up when it is over. Until then
/// he makes no small talk; only a task may have a word with him, and he is in nobody's way. Whoever is seen in a film stands as it wants him.
/// </summary>
internal sealed class TakesCover : Component
{
    private const float Within = 11, SecondsToTrust = 2.5f, Quickness = 9, Beside = 2, HeardWithin = 6.5f, AboutToArrive = 16;

    /// <summary>Beside the ears: the face is seen between the arms.</summary>
    private static readonly Vector3 hands = new(0.2f, 1.6f, 0.04f);

    private static readonly Pose crouched = Crouched();

    /// <summary>Soldiers, Jill, and those who may only watch.</summary>
    private static readonly HashSet<TypeCharacter> unmoved =
    [
        TypeCharacter.Rick, TypeCharacter.RickWithWeaponNew, TypeCharacter.Marina, TypeCharacter.Adventurer, TypeCharacter.Observer,
        TypeCharacter.Shepherd, TypeCharacter.Smith,
    ];

    private Animator animator = null!;
    private Demeanour manner = null!;
    private TimelineDirector? round;
    private NPC_InteractionObject? talk;
    private double until;
    private float amount;
    private NavObstacle? barrier;
    private bool hasSpoken;

    /// <summary>The term of what is heard from him when he first does, if anything.</summary>
    public string? Remark { get; set; }

    private bool CanCrouch => animator is { Enabled: true, StateTag: "Idle" } && manner.Bearing <= Bearing.Digging
        && !ReferenceEquals(TalkStance.Partner, manner) && !PausesThePlayer.IsAnyOn && !CutScene.IsPlaying;

    private bool IsSeen => Traveller.Hero is { } hero && Vector3.Distance(hero.Position, Position) < HeardWithin
        && Camera.Main?.ToView(Position) is { X: > 0.1f and < 0.9f, Y: > 0.1f and < 0.9f };

    protected override void Started()
    {
        animator = Object.Need<Animator>();
        manner = Object.Need<Demeanour>();
        if (unmoved.Contains(manner.Role.Who) || Object.Get<FollowerCharacterController>() != null || Object.Get<QuestCharacterController>() != null)
        {
            Destroy();
            return;
        }
        Object.Need<Creature>().Manner += Crouch;
        round = Object.Get<TimelineDirector>();
        talk = Object.Get<NPC_InteractionObject>();
        Every(0.2f, Listen);
    }

    protected override void LateFrame()
    {
        float wanted = GameTime.Now < until && CanCrouch ? 1 : 0;
        if (amount != wanted) amount = float.Lerp(amount, wanted, MathF.Min(1, Quickness * GameTime.SceneryDelta));
        if (MathF.Abs(amount - wanted) < 0.01f) amount = wanted;
    }

    /// <summary>Whoever goes about his day stops where he is, and goes on from there.</summary>
    private void Listen()
    {
        bool wasAfraid = until > 0;
        if (FightNear() is { } fight) (until, manner.Watches) = (GameTime.Now + SecondsToTrust, fight);
        else if (GameTime.Now > until) (until, manner.Watches) = (0, null);
        if (wasAfraid != until > 0) LetPass(until > 0);
        if (until > 0 && talk is { IsErrand: false }) talk.UnRegister();
        else if (wasAfraid && talk is { IsActive: true }) talk.Register();
        if (until > 0)
        {
            round?.Pause();
            if (round != null) Object.Need<CharacterCommandReceiver>().ApplyAnimation(AICommand.AnimationNames.Idle);
            if (!hasSpoken && Remark != null && IsSeen) Status.Instance?.AddQuestMessage(Remark);
            hasSpoken |= IsSeen;
        }
        else if (wasAfraid && Traveller.Hero is { } hero && Vector3.Distance(hero.Position, Position) > Beside) round?.Resume(); // or when the hero leaves
    }

    /// <summary>Whoever gets out of a blow gets past him: see <see cref="LeavesRoom"/>.</summary>
    private void LetPass(bool isAfraid)
    {
        if (isAfraid && Object.Get<NavObstacle>() is { Enabled: true } body)
        {
            barrier = body;
            body.Enabled = false;
        }
        else if (!isAfraid)
        {
            barrier?.Enabled = true;
            barrier = null;
        }
    }

    /// <returns>Where one fights, or comes to fight.</returns>
    private Vector3? FightNear()
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero || LocationSettings.Instance is not { } place) return null;
        bool isShooting = hero.currentWeaponType == Arms.Range && hero.movementController.State == BaseMovementController.CharacterState.Attacking;
        bool isHeroNear = IsNear(hero.Position);
        foreach (var enemy in place.EnemyBaseControllers)
        {
            if (enemy == null || enemy.IsDead || enemy.MovementController is not { IsOnHunt: true }) continue;
            if (IsNear(enemy.Position) || isHeroNear && Vector3.Distance(enemy.Position, hero.Position) < AboutToArrive) return enemy.Position;
        }
        return isShooting && isHeroNear ? hero.Position : null;
    }

    private bool IsNear(Vector3 fighter) => Vector3.DistanceSquared(fighter, Position) < Within * Within;

    /// <summary>On his heels, with his head up: from above, whoever bends over is a lump of hair and back.</summary>
    private static Pose Crouched()
    {
        var pose = new Pose
        {
            Hips = 14, Chest = 14, Neck = -6, Head = -14, LegL = (112, 10), KneeL = 128, FootL = 8, LegR = (92, 14), KneeR = 134, FootR = 30,
        };
        var joints = People.Model(new()).Skeleton.Joints;
        Limbs.Reach(pose, Bone.ArmR, hands, joints);
        Limbs.Reach(pose, Bone.ArmL, hands with { X = -hands.X }, joints);
        return pose;
    }

    private void Crouch(Pose pose)
    {
        if (amount > 0) pose.Mix(pose, crouched, amount);
    }
}
