using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>Whoever fights from afar sees to his wounds between two shots, before everybody's eyes. A blow makes him drop the bandage.</summary>
public sealed class WoundDressing : SpecialAttackController
{
    /// <summary>Triggers of his clips.</summary>
    public const string Begins = "Dresses", Drops = "DropsDressing";

    /// <summary>What it will give him back; 0 while he needs none.</summary>
    public float Health { get; set; }

    public override bool CanPerformAttack() => Health > 0 && characterController.animator.StateTag is "Idle" or "";

    public override void PerformAttack()
    {
        isPerforming = true;
        characterController.animator.SetTrigger(Begins);
    }

    public override void Hurt(int damage, DamageType kind)
    {
        if (!isPerforming) return;
        characterController.animator.SetTrigger(Drops);
        FloatingTextController.CreateFloatingText(Translations.Format("Fight/Loses"), Object);
        End();
    }

    /// <summary>Clip event: the last knot.</summary>
    public void Dressed()
    {
        if (!isPerforming) return;
        characterController.Health += (int)Health;
        FloatingTextController.CreateFloatingText($"+{Health:0.##}", Object);
        characterController.Save();
        End();
    }

    private void End()
    {
        Health = 0;
        SpecialCompleted();
    }
}
