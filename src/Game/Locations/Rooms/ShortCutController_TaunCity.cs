namespace Tavrel.Game.Locations;

/// <summary>Numbers the shortcuts of a scene. Add new ones at the end: the numbers are stored.</summary>
public sealed class ShortCutController_TaunCity : Component
{
    private static readonly InstanceHolder<ShortCutController_TaunCity> only = new();

    public ShortCutData[] ShortCutInfo = [];

    public static ShortCutController_TaunCity? Instance => only.Value;

    public ShortCutData? GetShortCutData(int index) => ShortCutInfo.ElementAtOrDefault(index);

    public void UpdateInstance() => only.Value = this;

    protected override void Created() => only.Claim(this);
}
