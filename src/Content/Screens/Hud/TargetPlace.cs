namespace Tavrel.Content.Screens;

/// <summary>
/// Where it is told whom the hero aims at: in calm beside the small map, and in a fight in the corner where his experience and his tasks were. That is
/// farthest from him, and so hides nobody whom he fights.
/// </summary>
internal sealed class TargetPlace : Component
{
    public const float Width = 520, Height = 96;

    private bool isAside;

    /// <summary>From the upper right corner.</summary>
    public Vector2 InCalm;

    protected override void Created() => Turn();

    protected override void LateFrame()
    {
        if (isAside != FightWatch.IsOn) Turn();
    }

    private void Turn()
    {
        isAside = FightWatch.IsOn;
        if (isAside) Object.Area().Place(Side.TopLeft, Gap.Screen, -Gap.Screen, Width, Height);
        else Object.Area().Place(Side.TopRight, InCalm.X, InCalm.Y, Width, Height);
    }
}
