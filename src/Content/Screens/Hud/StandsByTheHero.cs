namespace Tavrel.Content.Screens;

/// <summary>
/// What is told beside the hero moves over the gauges as soon as an enemy is there instead, and back when there has been quiet for a while. It also makes
/// way for the window of a find.
/// </summary>
internal sealed class StandsByTheHero : Component
{
    private const float SecondsOfQuiet = 2;

    private float pressed;
    private bool isAside;

    protected override void Started() => Place();

    private static bool IsBehindAFind => InventoryWindow.Instance is { window.isVisible: true, ShowsFind: true };

    protected override void LateFrame()
    {
        pressed = PlayerMainCharacterController.Instance is { IsPressed: true } ? SecondsOfQuiet : MathF.Max(0, pressed - GameTime.Delta);
        if (isAside != (pressed > 0 || IsBehindAFind)) Place();
    }

    private void Place()
    {
        isAside = pressed > 0 || IsBehindAFind;
        if (isAside) Object.Area().Place(Side.BottomLeft, 38, 240, 400, 40);
        else Object.Area().Place(Side.Center, 310, 20, 400, 40);
    }
}
