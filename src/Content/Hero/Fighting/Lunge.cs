namespace Tavrel.Content.Hero;

/// <summary>A blow counts from further away than an arm is long, so the hero's body goes the rest of the way. He himself stays where he is.</summary>
internal sealed class Lunge : Component
{
    private const float Arm = 0.85f, Longest = 0.55f, SpeedIn = 6, SpeedOut = 1.8f;

    private PlayerMainCharacterController hero = null!;
    private float wanted, ahead;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        Object.Need<Creature>().Manner += pose => pose.Ahead += ahead;
    }

    protected override void Frame()
    {
        if (hero.animator.StateTag != FightStates.AttackTag) wanted = 0;
        ahead += Math.Clamp(wanted - ahead, -SpeedOut * GameTime.Delta, SpeedIn * GameTime.Delta);
    }

    // Events of his clips.
    private void BeginTrail()
    {
        if (hero.enemyTargetCharacterController.OrNone() is not { } foe || hero.GapTo(foe) is var gap && gap > hero.currentWeaponRange) return;
        float blade = hero.currentWeaponGO.OrNone()?.Get<WeaponController>()?.Tip?.LocalPosition.Y ?? 0;
        wanted = Math.Clamp(gap - Arm - blade * 0.8f, 0, Longest);
    }

    private void EndTrail() => wanted = 0;
}
