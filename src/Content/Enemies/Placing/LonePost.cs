namespace Tavrel.Content.Enemies;

/// <summary>
/// Whoever has been posted without another gunman near by is the better shot, the more so the worse the place. Several have a little of it each: their
/// shots are more.
/// </summary>
internal sealed class LonePost : Component
{
    private const float Near = 12;

    protected override void Started()
    {
        var gunman = Object.Need<EnemyCharacterControllerShooting>();
        if (gunman.QuestEnemy) return;
        int posted = World.FindAll<EnemyCharacterControllerShooting>().Count(other => Vector3.Distance(other.Position, Position) < Near);
        gunman.HitDamage = PlaceStrength.ShotOf(gunman.HitDamage, posted);
    }
}
