using Tavrel.Game.Hero;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>Ground on which a blast is about to hurt, or still does, for as long as this is switched on. The hero is led to no place to stand there.</summary>
public sealed class BlastArea : Component
{
    /// <summary>So many seconds before a blast the player begins to watch it, and so many after it the dust has settled. No window comes over that.</summary>
    private const float SecondsBefore = 3, SecondsAfter = 3;

    private static readonly PerRun<List<BlastArea>> all = new(() => []);

    public float Radius;

    private double lit, blowsUp;

    public static bool IsCountingDown => all.Value.Exists(static area => area.SecondsLeft > 0);

    public float SecondsLeft => MathF.Max(0, (float)(blowsUp - GameTime.Now));

    /// <summary>How much of the fuse has burnt, from 0 to 1.</summary>
    public float Burnt => blowsUp > lit ? Math.Clamp((float)((GameTime.Now - lit) / (blowsUp - lit)), 0, 1) : 0;

    public static bool Holds(Vector3 spot)
    {
        foreach (var area in all.Value)
            if (Vector3.DistanceSquared(area.Position with { Y = spot.Y }, spot) < area.Radius * area.Radius) return true;
        return false;
    }

    public void CountDown(float seconds)
    {
        (lit, blowsUp) = (GameTime.Now, GameTime.Now + seconds);
        Status.Instance?.FuseSign?.Show(this);
    }

    protected override void Frame()
    {
        if (SecondsLeft is > 0 and < SecondsBefore) CameraController.Instance?.Witness(Position, SecondsLeft + SecondsAfter);
    }

    protected override void SwitchedOn() => all.Value.Add(this);
    protected override void SwitchedOff() => all.Value.Remove(this);
}
