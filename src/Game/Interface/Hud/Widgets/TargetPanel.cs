namespace Tavrel.Game.Interface.Hud;

/// <summary>The name, the level and the health of the enemy at whom the hero aims.</summary>
public sealed class TargetPanel : Component
{
    public void Show(EnemyCharacterController? enemy) => Object.SetActive(enemy != null);
}
