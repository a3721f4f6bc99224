namespace Tavrel.Content.Screens;

/// <summary>A red frame beats around the pocket while the hero has little health left and a cure lies in it.</summary>
internal sealed class CallsForACure : Component
{
    private const float SecondsOfABeat = 0.55f, Width = 5;

    private SceneObject frame = null!;

    protected override void Created()
    {
        var drawn = Object.Put<CustomGraphic>("Call", drawn =>
        {
            drawn.TakesPointer = false;
            drawn.Draw = static (painter, box) => painter.Frame(SKRect.Inflate(box, Width / 2, Width / 2), Palette.Bad, Width, Corner.Slot);
        });
        drawn.Area.Fill();
        frame = drawn.Object;
        frame.SetActive(false);
    }

    protected override void LateFrame()
    {
        bool isShown = Status.NeedsACure && GameTime.Now % SecondsOfABeat < SecondsOfABeat * 0.6f;
        if (frame.IsActiveSelf != isShown) frame.SetActive(isShown);
    }
}
