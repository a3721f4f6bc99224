using Tavrel.Game.Characters;

namespace Tavrel.Game.Interface;

/// <summary>Whom the hero would strike, and what he would use.</summary>
public sealed partial class Status
{
    public TargetPanel? EnemyPanel;
    public Prompt? UsePrompt;
    public WaySign? WaySign;
    public StrikeSign? StrikeSign;
    public AutoSign? AutoSign;
    public FuseSign? FuseSign;

    /// <summary>Only a living enemy is shown, and a plant that fights. A gun has its name and health over itself. What else can be struck has its key on it.</summary>
    public void ShowEnemyTargetStat(BaseCharacterController? enemy)
    {
        EnemyPanel?.Show(enemy.OrNone() is EnemyCharacterController or SporePlantController ? enemy : null);
        if (enemy is GunController { isBroken: false } gun) EnemyPanel?.ShowOver(gun);
        StrikeSign?.Show(enemy.OrNone());
    }

    public bool IsEnemyTargetVisible() => EnemyPanel is { IsActive: true };

    /// <summary>Hangs the key and what it would do on a thing; none takes it away.</summary>
    public void ShowPrompt(SceneObject? thing, string text = "", bool isRefusal = false) =>
        UsePrompt?.Show(thing, Translations.Format(text), isRefusal);
}
