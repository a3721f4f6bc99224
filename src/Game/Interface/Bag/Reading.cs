using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>Keeps something on the screen in step with two numbers, such as a value and its most. It only writes when they change.</summary>
public sealed class Reading : Component
{
    private (float, float)? shown;

    public Func<GameManager, (float Value, float Most)> read = null!;
    public Action<float, float> write = null!;

    protected override void SwitchedOn()
    {
        shown = null;
        LateFrame();
    }

    protected override void LateFrame()
    {
        if (GameManager.Instance is not { } game || read(game) is var now && now == shown) return;
        shown = now;
        write(now.Value, now.Most);
    }
}
