namespace Tavrel.Content.Screens;

/// <summary>Closes a window that can wait as soon as somebody strikes the hero behind it.</summary>
internal sealed class GivesWayToBlows : Component
{
    private PlayerMainCharacterController? hero;

    public Action Close = null!;

    protected override void SwitchedOn()
    {
        hero = PlayerMainCharacterController.Instance;
        if (hero != null) hero.OnWounded += Struck;
    }

    protected override void SwitchedOff()
    {
        if (hero is { } one) one.OnWounded -= Struck;
        hero = null;
    }

    private void Struck(int amount, DamageType kind)
    {
        if (kind is DamageType.Hit or DamageType.Shoot) Close();
    }
}
