using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>An attack that an enemy makes between its ordinary ones, whenever it is ready.</summary>
public abstract class SpecialAttackController : Component
{
    protected EnemyCharacterController characterController = null!;

    public event Action OnSpecialAttackCompleted = delegate { };

    /// <summary>Seconds from the end of one attack to the next.</summary>
    public float SkillCooldown = 5;

    /// <summary>The seconds that have passed since the last one.</summary>
    public float SkillCooldownTimer;

    public bool isPerforming;

    /// <summary>What it does to whoever it hits.</summary>
    public virtual int Damage => 0;

    public abstract bool CanPerformAttack();
    public abstract void PerformAttack();
    public virtual void CancelAttack() => isPerforming = false;

    /// <summary>Whether it is about to land there, or runs down a lane on which that place lies.</summary>
    public virtual bool Marks(Vector3 place) => false;

    protected bool IsOnLane(Vector3 place, float length, float halfWidth)
    {
        var way = place - Position;
        return Vector3.Dot(way, Object.Forward) is >= 0 and var ahead && ahead <= length && MathF.Abs(Vector3.Dot(way, Object.Right)) < halfWidth;
    }

    /// <summary>Whoever makes it has been hurt, and lives.</summary>
    public virtual void Hurt(int damage, DamageType kind) { }

    /// <summary>The end of its clip.</summary>
    public virtual void SpecialCompleted()
    {
        isPerforming = false;
        SkillCooldownTimer = 0;
        OnSpecialAttackCompleted();
    }

    protected override void Created() => characterController = Object.Need<EnemyCharacterController>();

    protected override void Frame() => SkillCooldownTimer += GameTime.Delta;
}
