namespace Tavrel.Content.Screens;

/// <summary>Closes a window that can wait as soon as somebody strikes the hero behind it.</summary>
internal sealed class GivesWayToBlows : Component
{
    private PlayerMainCharacterController? hero;

    public Action Close = null!;

    /// <summary>It says itself that the hero is hurt, and only closes when he is struck again.</summary>
    public bool WarnsFirst;

    private bool hasWarned;

    protected override void SwitchedOn()
    {
        hasWarned = false;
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
        if (kind is not (DamageType.Hit or DamageType.Shoot)) return;
        if (hasWarned || !WarnsFirst) Close();
        hasWarned = true;
    }
}
