using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>When an enemy strikes. The clips do the rest: they deal the blow unless the flag "Dodged" is set, and tell when they are done.</summary>
public partial class EnemyMovementController
{
    private const float EyeHeight = 1.25f;

    /// <summary>Until this share of a wind-up it follows its victim. From then on the blow goes where its sign lies.</summary>
    private const float AimsUntil = 0.5f;

    /// <summary>Whoever shoots has aimed so many seconds before his shot, however slow he is, but never before he has turned to his victim.</summary>
    private const float SecondsToGetAway = 0.8f, SecondsToTurn = 0.25f;

    /// <summary>Half the angle of a blow, and half the width of the way of a shot, with the victim's own.</summary>
    public const float HalfOfABlow = 48, HalfOfALane = 0.55f;

    /// <summary>
    /// Whoever is so near the edge of the shown ground, in metres or degrees, has as good as left it. One step aside brings him there, also past a large
    /// enemy.
    /// </summary>
    private const float Edge = 0.12f, EdgeAngle = 12;

    /// <summary>What reaches further is a shot.</summary>
    private const float FarthestBlow = 3;

    /// <summary>Beyond that nobody has to get away from one.</summary>
    private const float FarthestSlam = RushAttack.Longest;

    /// <summary>So many seconds a blow is raised, however quick, over a hero who is in the middle of his own: he sees its sign only after that.</summary>
    private const float LeastOverASwing = 0.92f;

    /// <summary>So many seconds it still holds a raised blow when the hero sets out from under it, or his step would come too late.</summary>
    private const float TimeForAStep = 0.35f;

    /// <summary>A blow so few seconds from its victim lands. Slowed down, it would hang there: its clip would hardly move.</summary>
    private const float AsGoodAsLanded = 0.01f;

    /// <summary>
    /// So many seconds before it stands again it isn't called open any more, or for so large a share of a short miss: a blow that the player begins at the
    /// last moment ends early enough to step out of its next one.
    /// </summary>
    private const float OnGuardAgain = 0.55f, LargestShare = 0.35f;

    /// <summary>It does so once for each blow, or a hero who steps to and fro would never be struck.</summary>
    private bool hasWaited;

    /// <summary>It is bent over the hero whom it has run down. By the time he is up, it nearly is as well.</summary>
    private bool hasThrownHim;

    /// <summary>The last shot that it raised was lost under a blow of the hero's.</summary>
    public bool HasLostABlow { private get; set; }

    /// <summary>It has learnt from that: no blow makes it lose the one that it raises now.</summary>
    public bool IsBraced { get; private set; }

    /// <summary>The hero has set out from under the blow that is raised.</summary>
    private bool isLeft;

    public float CloseAttackRange = 1.25f;

    /// <summary>How much further a blow reaches that has begun: it takes a real step to get away from it.</summary>
    public float Lunge;

    /// <summary>From how far it shoots. Like the two below, only for subclasses that shoot now and then.</summary>
    public float ShootRange = 5;

    /// <summary>Seconds between two shots.</summary>
    public float shootCD = 10;

    /// <summary>Seconds until the next shot.</summary>
    public float shootCDTimer;

    /// <summary>How many of the three ordinary attacks it knows.</summary>
    public int AttacksCount = 1;

    /// <summary>
    /// The share of its attacks in which it strikes again at once after a miss, and is open only after that; always so once it has got up from a
    /// stumble. Only who is alone with the hero does it: beside others, their blow comes next.
    /// </summary>
    public float StrikesTwice;
    public List<SpecialAttackController> SpecialAttacksList = [];
    public bool performingSpecialAttack;

    /// <summary>No attack is under way.</summary>
    public bool canSwitchAttack = true;

    /// <summary>Its weight is in a blow until it stands again, so it doesn't turn. Whoever steps aside has its back before him.</summary>
    private bool IsCommitted => IsRooted || HasAimed;

    /// <summary>Not even one who stands in it makes it step aside.</summary>
    private bool IsRooted => animator.StateTag is "Strike" or "Open" or "Slam" || animator.StateTag == "WindUp" && IsWellUnderWay;

    /// <summary>Its blow is a shot, or flies as one.</summary>
    public bool Shoots => CloseAttackRange >= FarthestBlow;

    /// <summary>What it has raised goes where its sign lies now. A blow does so from the moment in which the hero sets out from under it.</summary>
    public bool HasAimed => animator.StateTag == "WindUp" && (isLeft || IsWellUnderWay);

    private bool IsWellUnderWay => animator.Progress > (!Shoots ? AimsUntil
        : MathF.Min(AimsUntil, MathF.Max(SecondsToTurn, animator.Length - SecondsToGetAway) / animator.Length));

    /// <summary>It is bent over a blow that has missed: now it is the hero's turn.</summary>
    public bool IsOpen => isHunting && !characterController.IsDead && animator.StateTag == "Open";

    /// <summary>
    /// What is left of the time in which the hero can strike it without haste, from 1 to 0. All that is seen of its being open goes by this, so that it ends
    /// together.
    /// </summary>
    public float TurnLeft
    {
        get
        {
            if (!IsOpen || hasThrownHim) return 0;
            float guarded = MathF.Min(LargestShare, OnGuardAgain / MathF.Max(animator.Length, OnGuardAgain));
            return MathF.Max(0, 1 - MathF.Min(animator.Progress, 1) / (1 - guarded));
        }
    }

    /// <summary>The blow under way is for a crate or a wall: it lands there, whoever walks by.</summary>
    public bool IsAtAThing { get; private set; }

    /// <summary>What it raises may hurt somebody.</summary>
    private bool IsAtSomebody => isHunting && !IsAtAThing && !characterController.IsDead;

    /// <summary>A blow or shot is raised at somebody.</summary>
    public bool IsRaised => IsAtSomebody && animator.StateTag == "WindUp";

    /// <summary>It stands with its arm ready until another's blow has landed.</summary>
    private bool IsPoised => animator.StateTag == "Poised";

    /// <summary>How much further off the hero may be once an attack has begun.</summary>
    private float Slack
    {
        get
        {
            if (canSwitchAttack) return 0;
            return IsPoised || stepsUp ? StepBack + WellInReach : MathF.Max(0, Lunge - Edge);
        }
    }

    private float Nimbleness => IsCommitted ? 0 : TurnSpeed;

    /// <summary>Whether somebody stands where its blow or its shot goes. What was raised before the hero fell goes over him.</summary>
    public bool IsInTheWay(BaseCharacterController victim) => victim is not PlayerMainCharacterController { IsDown: true } && IsInTheWay(victim.Position);

    private bool IsInTheWay(Vector3 place)
    {
        var way = (place - Position) with { Y = 0 };
        float ahead = Vector3.Dot(way, Object.Forward);
        if (!Shoots) return ahead >= way.Length() * MathF.Cos((HalfOfABlow - EdgeAngle) * Euler.Degree);
        return ahead >= 0 && MathF.Abs(Vector3.Dot(way, Object.Right)) < HalfOfALane;
    }

    /// <summary>Seconds until what it has raised will land; infinite when nothing is.</summary>
    public float LandsIn => IsAtSomebody && animator.StateTag is "WindUp" or "Slam"
        ? animator.Length * MathF.Max(0, 1 - animator.Progress) : float.PositiveInfinity;

    /// <summary>Whether somebody stands on the ground that its raised blow marks.</summary>
    public bool Reaches(BaseCharacterController one) =>
        Vector3.Distance(Position, one.Position) <= CloseAttackRange + Lunge && IsInTheWay(one);

    /// <summary>Whether its arm reaches somebody from here, also over what is lower than its eyes.</summary>
    public bool CanReachOver(BaseCharacterController one) => Reaches(one) && Sees(one);

    /// <summary>Whether somebody stands on ground where a blow will land that it has raised.</summary>
    public bool Threatens(BaseCharacterController one)
    {
        if (!IsAtSomebody) return false;
        return animator.StateTag switch
        {
            "WindUp" => Reaches(one),
            "Slam" => Vector3.Distance(Position, one.Position) <= FarthestSlam,
            _ => false,
        };
    }

    /// <summary>Whether a blow, a shot or a charge that is under way will land there.</summary>
    public bool Marks(Vector3 place)
    {
        if (!IsAtSomebody) return false;
        if (animator.StateTag == "WindUp") return Vector3.Distance(Position, place) <= CloseAttackRange + Lunge && IsInTheWay(place);
        foreach (var special in SpecialAttacksList) if (special.Marks(place)) return true;
        return false;
    }

    public virtual void CloseRangeAttack(bool value)
    {
        if (value && canSwitchAttack)
        {
            canSwitchAttack = IsAtAThing = false;
            animator.SetBool("Twice", StrikesTwice > 0 && characterToHunt.OrNone() is PlayerMainCharacterController { HuntingEnemiesCount: <= 1 }
                && (animator.GetBool("Steady") || Chance.Unit < StrikesTwice));
            Attack(Target, AttacksCount);
        }
        animator.SetBool("Attacking", value);
        animator.SetBool("Ready", value);
    }

    /// <summary>It strikes something that bars its way or that it has come for, and not the hero, unless he is in reach.</summary>
    protected void Batter()
    {
        bool isFree = canSwitchAttack;
        CloseRangeAttack(true);
        if (!isFree || isHunting && distanceToPlayer <= CloseAttackRange) return;
        IsAtAThing = true;
        animator.SetBool("Twice", false);
    }

    public virtual void AttackCompleted()
    {
        canSwitchAttack |= State != CharacterState.Dead;
        IsAtAThing = false;
        animator.SetBool("Steady", false);
    }

    /// <summary>Clip event: it has got up from a stumble, and its next miss won't carry it away.</summary>
    public void FoundItsFeet()
    {
        AttackCompleted();
        animator.SetBool("Steady", true);
    }

    /// <summary>A second blow comes if this one misses.</summary>
    public bool HasAnotherBlow => animator.GetBool("Twice");

    /// <summary>Clip event: its second blow follows.</summary>
    public void StrikesAgain() => animator.SetBool("Twice", false);

    /// <summary>Clip event: a blow is raised. It lands unless its victim is found out of reach before then.</summary>
    public void BlowBegun()
    {
        animator.SetBool("Dodged", IsAtAThing && Shoots); // what it throws at a thing falls short
        animator.SetFloat("BlowPace", 1);
        hasWaited = isLeft = false;
        (IsBraced, HasLostABlow) = (HasLostABlow, false);
        if (characterToHunt.OrNone() is not PlayerMainCharacterController { movementController.IsSwinging: true }) return;
        animator.SetFloat("BlowPace", MathF.Min(1, animator.Length / LeastOverASwing));
    }

    /// <summary>The hero has set out from where its raised blow will land, or from the lane that it is about to run down.</summary>
    public void LetHimStep()
    {
        isLeft |= !Shoots;
        if (hasWaited || Shoots || LandsIn is <= AsGoodAsLanded or >= TimeForAStep) return;
        hasWaited = true;
        animator.SetFloat("BlowPace", animator.GetFloat("BlowPace") * LandsIn / TimeForAStep);
    }

    /// <summary>
    /// Somebody speaks to the hero, who can't step aside meanwhile: what it has raised comes down and hits nobody. Whoever is under the ground stays there.
    /// </summary>
    public void CallOff()
    {
        if (!isHunting || characterController.IsDead || Object.Tag == FromBelowAttack.Below) return;
        var special = SpecialAttacksList.Find(one => one.isPerforming && (animator.StateTag == "Slam" || one.Marks(characterToHunt!.Position)));
        if (special == null && animator.StateTag is not ("WindUp" or "Strike") || !animator.Play("Lower")) return;
        special?.CancelAttack();
        special?.SpecialCompleted();
        AttackCompleted();
    }

    public bool isSpecialAttackAvailable() => performingSpecialAttack || ReadySpecialAttack() != null;

    public void SpecialAttack()
    {
        if (performingSpecialAttack || ReadySpecialAttack() is not { } special) return;
        performingSpecialAttack = true;
        IsAtAThing = false;
        special.OnSpecialAttackCompleted -= SpecialAttackCompleted;
        special.OnSpecialAttackCompleted += SpecialAttackCompleted;
        animator.SetBool("Twice", false);
        special.PerformAttack();
        Object.Yaw = Euler.Yaw(PlayerMainCharacterController.Instance!.Position - Position);
    }

    public void HasThrown() => hasThrownHim = true;

    public void SpecialAttackCompleted()
    {
        hasThrownHim = false;
        performingSpecialAttack = false;
        canSwitchAttack = true;
    }

    /// <summary>The enemy is free again once its clips are back to standing.</summary>
    protected void EndAttack()
    {
        if (State == CharacterState.Attacking && animator.StateTag == "Idle") ChangeState(CharacterState.Idle);
    }

    /// <returns>False when it can't get at its victim from here.</returns>
    protected bool Fight(BaseCharacterController victim, float distance)
    {
        if (!isJumping && isSpecialAttackAvailable())
        {
            ChangeState(CharacterState.Attacking);
            SpecialAttack();
            return true;
        }

        bool canStrike = !isJumping && distance <= CloseAttackRange + Slack && Sees(victim);
        if (canStrike)
        {
            ChangeState(CharacterState.Attacking);
            TurnTowards(victim.Position, Nimbleness);
            FindPlace();
        }
        CloseRangeAttack(canStrike && distance <= CloseAttackRange);
        animator.SetBool("Ready", canStrike); // a raised arm comes down only when its victim is well away
        if (!IsAtAThing) animator.SetBool("Dodged", !canStrike || IsCommitted && !IsInTheWay(victim));

        // Behind a corner it doesn't wait for its victim to come out.
        return canStrike || IsFree && Chase(victim);
    }

    /// <summary>Nothing solid stands between the two at the height of its eyes.</summary>
    public bool Sees(BaseCharacterController victim) => !PhysicsQuery.Ray(Position + Vector3.UnitY * EyeHeight,
        Euler.Direction(Position, victim.Position), Vector3.Distance(Position, victim.Position), out _, PhysicsQuery.AllLayers);

    private SpecialAttackController? ReadySpecialAttack()
    {
        foreach (var special in SpecialAttacksList) if (special.CanPerformAttack()) return special;
        return null;
    }
}
