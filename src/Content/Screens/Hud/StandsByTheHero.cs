namespace Tavrel.Content.Screens;

/// <summary>What is told beside the hero moves over the gauges as soon as an enemy is there instead, and back when there has been quiet for a while.</summary>
internal sealed class StandsByTheHero : Component
{
    private const float SecondsOfQuiet = 2;

    private float pressed;

    protected override void Started() => Place();

    protected override void LateFrame()
    {
        bool wasPressed = pressed > 0;
        pressed = PlayerMainCharacterController.Instance is { IsPressed: true } ? SecondsOfQuiet : MathF.Max(0, pressed - GameTime.Delta);
        if (pressed > 0 != wasPressed) Place();
    }

    private void Place()
    {
        if (pressed > 0) Object.Area().Place(Side.BottomLeft, 38, 240, 400, 40);
        else Object.Area().Place(Side.Center, 310, 20, 400, 40);
    }
}
