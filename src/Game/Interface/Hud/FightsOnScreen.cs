using Tavrel.Game.Characters;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interface;

/// <summary>Whom the hero fights, where the player sees them. Parts of the HUD make way for them.</summary>
public static class FightsOnScreen
{
    public static bool AreUnder(Area[] parts)
    {
        if (Camera.Main is not { } camera || PlayerMainCharacterController.Instance is not { } hero) return false;
        foreach (var enemy in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (enemy != null && !enemy.IsDead && (enemy == hero.enemyTargetCharacterController || enemy.MovementController is EnemyMovementController { IsOnHunt: true })
                && IsUnder(parts, enemy.Position, camera)) return true;
        return false;
    }

    /// <summary>From the feet of what stands there to its head.</summary>
    public static bool IsUnder(Area[] parts, Vector3 place, Camera camera)
    {
        for (float height = 0; height < 2; height += 0.6f)
        {
            var point = camera.ToScreen(place + Vector3.UnitY * height);
            foreach (var part in parts) if (part.IsActive && part.Contains(point)) return true;
        }
        return false;
    }
}
