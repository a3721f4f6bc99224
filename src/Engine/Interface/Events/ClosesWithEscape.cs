namespace Tavrel.Engine.Interface;

/// <summary>Makes its object a window that the keys stay inside of, and that going back closes.</summary>
public sealed class ClosesWithEscape : Component
{
    public Action? Close { get; set; }

    /// <summary>Closes it at once, where going back only undoes a step.</summary>
    public Action? CloseAtOnce { get; set; }

    /// <summary>Where the first arrow key puts the focus; above left, if there is none.</summary>
    public Func<Control?>? First { get; set; }

    /// <summary>Takes the arrows, the cross and the stick in place of the focus, for a window that steers something in the world.</summary>
    public Action<Vector2>? Steer { get; set; }

    /// <summary>Whether it lies beside other controls and not over them. Those then keep the keys that it doesn't use itself.</summary>
    public bool SharesKeys { get; set; }

    protected internal override void SwitchedOn() => InterfaceSystem.Current.Focus.Opened(Object, () =>
    {
        if (Close != null) Close();
        else Object.SetActive(false);
    }, CloseAtOnce);

    protected internal override void SwitchedOff() => InterfaceSystem.Current.Focus.Closed(Object);
}
