namespace Tavrel.Content.Sites;

/// <summary>Shows one of the HUD's first-time hints when the hero first comes upon somebody to try it on, until he has tried.</summary>
internal sealed class HintTrigger : Component
{
    private string key = "";
    private float range;
    private Action<Status> show = null!, end = null!;
    private Func<PlayerMainCharacterController, bool> hasTried = null!;
    private bool isShown;

    public static void ToStrike() => Give("Hint_Attack", 8, hud => hud.EnableAttackHint(), hud => hud.DisableAttackHint(), IsFighting);

    /// <summary>Shows how to sneak while an enemy is in the picture and hasn't noticed the hero.</summary>
    public static void ToSneak() => Give("Hint_Sneak", 9, hud => hud.EnableSneakHint(), hud => hud.DisableSneakHint(),
        hero => hero.IsSneaking || hero.HuntingEnemiesCount > 0 || IsFighting(hero));

    protected override void Started() => Enabled = !PlayerPrefsX.GetBool(key);

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { TakesOrders: true } hero || Status.Instance is not { } hud) return;
        if (!isShown && IsSomebodyNear())
        {
            isShown = true;
            show(hud);
        }
        if (!isShown || !hasTried(hero)) return;
        end(hud);
        Enabled = false;
    }

    private static void Give(string key, float range, Action<Status> show, Action<Status> end, Func<PlayerMainCharacterController, bool> hasTried) =>
        new SceneObject(key).Add<HintTrigger>(advice =>
        {
            advice.key = key;
            advice.range = range;
            advice.show = show;
            advice.end = end;
            advice.hasTried = hasTried;
        });

    private static bool IsFighting(PlayerMainCharacterController hero) =>
        hero.movementController.State == BaseMovementController.CharacterState.Attacking && hero.enemyTarget != null;

    private bool IsSomebodyNear()
    {
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
            if (enemy is EnemyCharacterController { IsDead: false,
                DistanceToPlayer: > 0 and var away } && away < range && IsInPicture(enemy.Position))
                return true;
        return false;
    }

    /// <summary>The camera sees nine metres up the screen, but only four down it.</summary>
    private static bool IsInPicture(Vector3 place) =>
        Camera.Main?.ToView(place + Vector3.UnitY) is { X: > 0.02f and < 0.98f, Y: > 0.02f and < 0.98f };
}
