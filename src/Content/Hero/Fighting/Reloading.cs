namespace Tavrel.Content.Hero;

/// <summary>Lets the player see and hear when a slow gun is ready again: on its button, in the hero's hands, and by a click.</summary>
internal sealed class Reloading : Component
{
    /// <summary>What shoots again sooner needs no telling.</summary>
    private const float LeastSeconds = 1;

    /// <summary>By so much more is left once he has begun to aim again.</summary>
    private const float Restarted = 0.2f;

    private readonly SoundClip ready = Audio.Clip("lock-shuts")!;
    private PlayerMainCharacterController hero = null!;
    private Recovery hands = null!;
    private InventoryItemBase? gun;
    private float whole, left;

    /// <summary>From 1 after a shot to 0 when the next can be fired.</summary>
    public float Left => gun != null && gun == hero.currentInventoryWeapon ? left / whole : 0;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        hands = Object.Need<Recovery>();
    }

    protected override void Frame()
    {
        if (gun != null) Follow();
        hero.currentWeaponGO.OrNone()?.Get<LaidIn>()?.Show(Left == 0);
    }

    private void Follow()
    {
        bool isHeld = gun == hero.currentInventoryWeapon;
        float before = left;
        left = hands.SecondsLeft;
        if (isHeld && left > 0 && left <= before + Restarted) return;
        if (!isHeld && left > 0) return;
        if (isHeld && !hero.AttackFlag) SoundSource.PlayAt(ready, Position);
        gun = null;
    }

    // ---- An event of his clips ----

    private void Shoot()
    {
        whole = left = hands.SecondsLeft;
        gun = whole < LeastSeconds ? null : hero.currentInventoryWeapon;
    }
}
