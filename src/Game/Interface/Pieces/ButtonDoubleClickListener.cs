namespace Tavrel.Game.Interface;

/// <summary>Beside a button: hears when it is clicked twice in a row.</summary>
public sealed class ButtonDoubleClickListener : Component, IClickTarget
{
    private double firstClick = double.NegativeInfinity;

    /// <summary>The longest time between the two, in seconds.</summary>
    public float doubleClickDuration = .4f;
    public Action? onDoubleClick;

    public void PointerClicked(PointerEvent pointer)
    {
        bool isSecond = GameTime.RealNow - firstClick <= doubleClickDuration;
        firstClick = isSecond ? double.NegativeInfinity : GameTime.RealNow;
        if (isSecond && Object.Get<Button>() is { IsUsable: true }) onDoubleClick.Call(this);
    }
}
