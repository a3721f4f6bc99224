namespace Tavrel.Content.Screens;

/// <summary>
/// What is told beside the hero stands over the gauges during a fight, and before the window of a find.
/// </summary>
internal sealed class StandsByTheHero : Component
{
    private bool isAside;

    protected override void Started() => Place();

    private static bool IsBehindAFind => InventoryWindow.Instance is { window.isVisible: true, ShowsFind: true };

    protected override void LateFrame()
    {
        if (isAside != (FightWatch.IsOn || IsBehindAFind)) Place();
    }

    private void Place()
    {
        isAside = FightWatch.IsOn || IsBehindAFind;
        if (isAside) Object.Area().Place(Side.BottomLeft, 38, 240, 400, 40);
        else Object.Area().Place(Side.Center, 310, 20, 400, 40);
    }
}
