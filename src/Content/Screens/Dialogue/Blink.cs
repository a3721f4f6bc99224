/*
 * Flips the lids whenever a countdown in real time runs out: closed they wait 0.11 seconds, opened
 * 1.8 to 5, or one time in five 0.11 again, which makes the second blink.
 */
namespace Tavrel.Content.Screens;

/// <summary>Lowers the lids of a portrait for a moment, now and then twice.</summary>
internal sealed class Blink : Component
{
    private const float Closed = 0.11f, AtLeast = 1.8f, AtMost = 5;

    private float untilNext;

    public SceneObject Lids = null!;

    protected override void SwitchedOn()
    {
        Lids.SetActive(false);
        untilNext = AtLeast;
    }

    protected override void Frame()
    {
        if ((untilNext -= GameTime.RealDelta) > 0) return;
        Lids.SetActive(!Lids.IsActiveSelf);
        if (Lids.IsActiveSelf) untilNext = Closed;
        else untilNext = Random.Shared.Next(5) == 0 ? Closed : float.Lerp(AtLeast, AtMost, Random.Shared.NextSingle());
    }
}
