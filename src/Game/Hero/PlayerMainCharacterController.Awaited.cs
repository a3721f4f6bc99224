namespace Tavrel.Game.Hero;

/// <summary>Called by his legs and his frame. Each line goes when the file that holds the real one comes.</summary>
public sealed partial class PlayerMainCharacterController
{
    public void Attack(bool AttackFlag, bool disableAuto) { }
    public void DisableAuto() => AutoFlag = false;
    public void ResetAttackTriggers() { }
    public void Relax() { }
    public void ApplyForce(Vector3 forceVector, float force) { }
    public void StopAttack() { }
}
