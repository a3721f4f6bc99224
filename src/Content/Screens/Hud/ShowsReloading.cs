namespace Tavrel.Content.Screens;

/// <summary>How soon a slow gun can be fired again: on the weapon's button, and at the hero's feet, where the player looks.</summary>
internal sealed class ShowsReloading : Component
{
    private Reloading? hands;

    public ReloadingBar bar = null!;

    protected override void LateFrame()
    {
        hands = hands.OrNone() ?? PlayerMainCharacterController.Instance?.Object.Get<Reloading>();
        float left = hands?.Left ?? 0;
        Object.Need<ActionButton>().Wait = left;
        bar.Show(left > 0 ? hands!.Object : null, 1 - left);
    }
}

/// <summary>It fills until the gun is ready, and goes.</summary>
internal sealed class ReloadingBar : WorldSign
{
    private const float Below = 20;

    private float ready;

    public void Show(SceneObject? hero, float ready)
    {
        Show(ref this.ready, MathF.Round(ready, 2));
        if (hero != Thing) Hang(hero);
    }

    protected override void Follow(SceneObject hero) => MoveTo(Seen(hero.Position, Area) - new Vector2(0, Below));

    protected override void Paint(Painter painter, SKRect box) => painter.Bar(box, ready, Palette.AmberLit);
}
