namespace Tavrel.Engine.Interface;

/// <summary>On a button for a number: held with the pointer, it takes step after step.</summary>
public sealed class GoesOnWhileHeld : Component
{
    private const double First = .4, Next = .08;

    /// <summary>When the next step is due; never, while it isn't held.</summary>
    private double next = double.PositiveInfinity;

    /// <summary>When it was let go after several steps. The click that follows at once isn't one more.</summary>
    private double endedAt = -1;

    private bool hasGoneOn;

    public Action Step = static () => { };

    protected internal override void Created()
    {
        var button = Object.Need<Button>();
        button.Clicked += () => { if (endedAt != GameTime.RealNow) Step(); };
        button.PointerDown += _ => (next, hasGoneOn) = (GameTime.RealNow + First, false);
        button.PointerUp += _ =>
        {
            if (hasGoneOn) endedAt = GameTime.RealNow;
            next = double.PositiveInfinity;
        };
    }

    protected internal override void SwitchedOff() => next = double.PositiveInfinity;

    protected internal override void Frame()
    {
        if (GameTime.RealNow < next || !Object.Need<Button>().IsUsable) return;
        next = GameTime.RealNow + Next;
        hasGoneOn = true;
        Step();
    }
}
