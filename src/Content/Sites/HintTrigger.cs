using Arms = Tavrel.Game.Interface.UIWeaponDurabilityController.WeaponType;

namespace Tavrel.Content.Sites;

/// <summary>Shows one of the HUD's first-time hints when the hero first has an occasion to try it, until he has tried.</summary>
internal sealed class HintTrigger : Component
{
    private const int LogsByHand = 4;

    private string key = "";
    private Action<Status> show = null!, end = null!;
    private Func<PlayerMainCharacterController, bool> isOccasion = null!, hasTried = null!;
    private bool isShown;

    public static void ToStrike() => Give("Hint_Attack", _ => IsSomebodyWithin(8), hud => hud.EnableAttackHint(),
        hud => hud.DisableAttackHint(), IsFighting);

    /// <summary>Shows how to sneak while an enemy is in the picture and hasn't noticed the hero. It does nothing for a shot.</summary>
    public static void ToSneak() => ToSneak(static _ => IsSomebodyWithin(9));

    /// <summary>At once, since the hero has just been told of somebody.</summary>
    public static void ToSneakUp() => ToSneak(static _ => true);

    private static void ToSneak(Func<PlayerMainCharacterController, bool> isOccasion) => Give("Hint_Sneak", isOccasion, hud =>
        {
            bool hasGun = PlayerMainCharacterController.Instance?.currentWeaponType == Arms.Range;
            hud.SneakTutorial?.Need<KeyAdvice>().Term = hasGun ? "Hud/Hint_SneakWithGun" : "Hud/Hint_Sneak";
            hud.EnableSneakHint();
        },
        hud => hud.DisableSneakHint(), hero => hero.IsSneaking || hero.HuntingEnemiesCount > 0 || IsFighting(hero));

    /// <summary>Once he has felled some trees by hand, shows how he can go on by himself.</summary>
    public static void ToLetHimWork() => Give("Hint_Auto",
        hero => hero.HuntingEnemiesCount == 0 && InventoryManager.GetItemCount(ItemName.Resources_Wood) >= LogsByHand,
        hud => hud.EnableAutoHint(), hud => hud.DisableAutoHint(), hero => hero.AutoFlag);

    protected override void Started() => Enabled = !PlayerPrefsX.GetBool(key);

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { TakesOrders: true } hero || Status.Instance is not { } hud) return;
        if (!isShown && isOccasion(hero))
        {
            isShown = true;
            show(hud);
        }
        if (!isShown || !hasTried(hero)) return;
        end(hud);
        Enabled = false;
    }

    private static void Give(string key, Func<PlayerMainCharacterController, bool> isOccasion, Action<Status> show, Action<Status> end,
        Func<PlayerMainCharacterController, bool> hasTried) =>
        new SceneObject(key).Add<HintTrigger>(advice =>
        {
            advice.key = key;
            advice.isOccasion = isOccasion;
            advice.show = show;
            advice.end = end;
            advice.hasTried = hasTried;
        });

    private static bool IsFighting(PlayerMainCharacterController hero) =>
        hero.movementController.State == BaseMovementController.CharacterState.Attacking && hero.enemyTarget != null;

    private static bool IsSomebodyWithin(float range)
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
