/*
 * Puts a hidden frame on a child object and switches it each LateFrame while Calls returns true;
 * by default it returns false.
 */
namespace Tavrel.Content.Screens;

/// <summary>A frame that beats around a button for as long as it calls.</summary>
internal sealed class BeatingFrame : Component
{
    private const float SecondsOfABeat = 0.55f, Width = 5;

    private SceneObject frame = null!;

    public Func<bool> Calls = static () => false;
    public SKColor Colour = Palette.Bad;
    public float Rounding = Corner.Slot;

    protected override void Created()
    {
        var drawn = Object.Put<CustomGraphic>("Call", drawn =>
        {
            drawn.TakesPointer = false;
            drawn.Draw = (painter, box) => painter.Frame(SKRect.Inflate(box, Width / 2, Width / 2), Colour, Width, Rounding);
        });
        drawn.Area.Fill();
        frame = drawn.Object;
        frame.SetActive(false);
    }

    protected override void LateFrame()
    {
        // Shown for 0.33 of every 0.55 seconds. The beat comes from the game clock, not from the
        // start of the call, so frames of this kind beat in step.
        bool isShown = Calls() && GameTime.Now % SecondsOfABeat < SecondsOfABeat * 0.6f;
        if (frame.IsActiveSelf != isShown) frame.SetActive(isShown);
    }
}
