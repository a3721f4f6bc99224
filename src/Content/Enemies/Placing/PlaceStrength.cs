namespace Tavrel.Content.Enemies;

/// <summary>
/// The blows of common enemies grow with the danger of the place, which the player has seen on the map: by a fifth for each skull after the second.
/// </summary>
internal sealed class PlaceStrength : Component
{
    private const int Mild = (int)DifficultyLevels.D2, Most = (int)DifficultyLevels.D5;
    private const float PerSkull = 0.2f;

    protected override void Started()
    {
        int skulls = Math.Clamp(LocationManager.Instance?.GetTierDiffucult() ?? Mild, Mild, Most);
        var enemy = Object.Need<EnemyCharacterController>();
        enemy.HitDamage = (int)MathF.Round(enemy.HitDamage * (1 + PerSkull * (skulls - Mild)));
    }
}
