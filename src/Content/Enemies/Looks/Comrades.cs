namespace Tavrel.Content.Enemies;

/// <summary>
/// The living look out for one another: whoever stands beside a comrade that is hurt or shot joins the fight. One who falls at a single blow from
/// hiding is missed by nobody, and the dead go on with their work.
/// </summary>
internal sealed class Comrades : Component
{
    private const float Beside = 5, SecondsBetweenLooks = 0.4f;

    private EnemyMovementController? legs;

    protected override void Started()
    {
        legs = Object.Get<EnemyMovementController>();
        if (legs == null) return;
        legs.characterController.OnDeath += _ => Fallen();
        Every(SecondsBetweenLooks, LookRound);
    }

    private void LookRound()
    {
        if (legs is { isHunting: true, HasTakenDamage: true }) Alarm();
    }

    private void Fallen()
    {
        if (PlayerMainCharacterController.Instance is { currentWeaponType: UIWeaponDurabilityController.WeaponType.Range }) Alarm();
    }

    private void Alarm()
    {
        foreach (var other in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (other is EnemyCharacterController { IsDead: false, movementController: { isHunting: false, Enabled: true } mate }
                && other.Object.Get<Comrades>() != null && Vector3.Distance(other.Position, Position) < Beside) mate.HeroSpotted();
    }
}
