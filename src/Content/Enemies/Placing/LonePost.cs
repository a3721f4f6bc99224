namespace Tavrel.Content.Enemies;

/// <summary>A gunman without another one near him is the better shot, the more so the worse the place. Several who shoot are hard enough.</summary>
internal sealed class LonePost : Component
{
    private const float Near = 12;

    private EnemyCharacterControllerShooting gunman = null!;
    private int usual;

    protected override void Started()
    {
        gunman = Object.Need<EnemyCharacterControllerShooting>();
        usual = gunman.HitDamage;
    }

    // Event of his clips: he raises his gun.
    private void BlowBegun()
    {
        if (!gunman.QuestEnemy) gunman.HitDamage = IsAlone() ? PlaceStrength.LoneShotOf(usual) : usual;
    }

    private bool IsAlone()
    {
        if (LocationSettings.Instance is not { } place) return true;
        foreach (var other in place.EnemyBaseControllers)
            if (other is EnemyCharacterControllerShooting { IsDead: false } && other != gunman && Vector3.Distance(other.Position, Position) < Near)
                return false;
        return true;
    }
}
