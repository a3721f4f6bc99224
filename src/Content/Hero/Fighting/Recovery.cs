namespace Tavrel.Content.Hero;

/// <summary>
/// Lets the hero walk out of the rest of an attack that has landed, such as the loading of a slow gun.
/// That rest passes while he walks: his next attack waits for it, so no weapon is quicker than its card says.
/// </summary>
internal sealed class Recovery : Component
{
    /// <summary>For his state machine: the tag of all attacks, and the flag that holds the next one back.</summary>
    public const string AttackTag = "Attack", Flag = "Recovering";

    /// <summary>Seconds that he stands after a blow or a shot in any case, and those that he will wait for a weapon on his way.</summary>
    private const float FollowThrough = 0.3f, Patience = 0.4f;

    private PlayerMainCharacterController hero = null!;
    private InventoryItemBase? weapon;
    private double landed, ready;

    private double SecondsLeft => hero.currentInventoryWeapon == weapon ? ready - GameTime.Now : 0;

    protected override void Started() => hero = Object.Need<PlayerMainCharacterController>();

    protected override void Frame()
    {
        var legs = hero.movementController;
        if (legs is { State: BaseMovementController.CharacterState.Attacking, IsSteered: true, hitPerformed: false } && !hero.AttackFlag && LetsGo())
        {
            hero.ResetAttackTriggers();
            legs.AttackCompleted();
            hero.animator.SetTrigger("InstantSwitchTrigger");
        }
        hero.animator.SetBool(Flag, SecondsLeft > 0);
    }

    private bool LetsGo()
    {
        if (hero.animator.StateTag != AttackTag) return SecondsLeft > Patience;
        double whole = 1 / hero.currentAttackSpeed, passed = hero.animator.Progress * whole, sinceLanding = GameTime.Now - landed;
        if (sinceLanding < FollowThrough || sinceLanding > passed) return false;
        weapon = hero.currentInventoryWeapon;
        ready = GameTime.Now + whole - passed;
        return true;
    }

    // Events of his clips.
    private void Hit() => landed = GameTime.Now;
    private void Shoot() => Hit();
}
