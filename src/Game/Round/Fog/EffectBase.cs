namespace Tavrel.Game.Round;

/// <summary>Something that lies over the whole chart. Whoever paints it hears when it would look different, or is switched on or off.</summary>
public abstract class EffectBase : Component
{
    public event Action? Changed;

    protected void Tell() => Changed?.Invoke();

    protected override void SwitchedOn() => Tell();
    protected override void SwitchedOff() => Tell();
}
