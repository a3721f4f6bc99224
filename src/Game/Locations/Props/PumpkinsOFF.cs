namespace Tavrel.Game.Locations;

/// <summary>Destroys its object, except from the 22nd of October to the 14th of November by the player's calendar.</summary>
public sealed class PumpkinsOFF : Component
{
    private const int From = 1022, To = 1114;

    public int Day { get; private set; }
    public int Month { get; private set; }

    protected override void Created()
    {
        var today = TrustedClock.Device.GetLocalNow();
        (Day, Month) = (today.Day, today.Month);
        if (Month * 100 + Day is < From or > To) Object.Destroy();
    }
}
