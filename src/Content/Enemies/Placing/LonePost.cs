namespace Tavrel.Content.Enemies;

/// <summary>Whoever has been posted without another gunman near by is the better shot, the more so the worse the place. Several who shoot are hard enough.</summary>
internal sealed class LonePost : Component
{
    private const float Near = 12;

    protected override void Started()
    {
        var gunman = Object.Need<EnemyCharacterControllerShooting>();
        if (gunman.QuestEnemy || World.FindAll<EnemyCharacterControllerShooting>()
            .Exists(other => other != gunman && Vector3.Distance(other.Position, Position) < Near)) return;
        gunman.HitDamage = PlaceStrength.LoneShotOf(gunman.HitDamage);
    }
}
