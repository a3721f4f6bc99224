namespace Tavrel.Content.Screens;

/// <summary>Takes the colour out of the world while its object is on.</summary>
internal sealed class DrainsThePicture : Component
{
    private const float Most = 0.85f, Seconds = 1.6f;

    private float gone;

    protected override void SwitchedOn() => gone = 0;

    protected override void Frame()
    {
        gone = MathF.Min(1, gone + GameTime.RealDelta / Seconds);
        Camera.Main?.Drained = Most * gone;
    }

    protected override void SwitchedOff() => Camera.Main?.Drained = 0;
}
