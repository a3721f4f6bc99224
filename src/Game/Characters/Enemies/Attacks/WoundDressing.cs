using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>
/// Whoever fights from afar and has patched himself up is seen at it: he kneels over the bandage in place of his next shot. A blow makes him drop it.
/// </summary>
public sealed class WoundDressing : SpecialAttackController
{
    /// <summary>Triggers of his clips.</summary>
    public const string Begins = "Dresses", Drops = "DropsDressing";

    public bool IsDue { get; set; }

    public override bool CanPerformAttack() => IsDue && characterController.animator.StateTag is "Idle" or "";

    public override void PerformAttack()
    {
        isPerforming = true;
        characterController.animator.SetTrigger(Begins);
    }

    public override void Hurt(int damage, DamageType kind)
    {
        if (!isPerforming) return;
        characterController.animator.SetTrigger(Drops);
        Dressed();
    }

    /// <summary>Clip event: the last knot.</summary>
    public void Dressed()
    {
        if (!isPerforming) return;
        IsDue = false;
        SpecialCompleted();
    }
}
