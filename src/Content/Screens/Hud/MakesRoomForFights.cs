namespace Tavrel.Content.Screens;

/// <summary>
/// What is said and told stands in the middle over the belt, and at the left edge while the player has eyes for enemies or sees one: there it hides nobody.
/// Once a line is at the edge it stays there, so that it moves once at most.
/// </summary>
internal sealed class MakesRoomForFights : Component
{
    /// <summary>From the corner.</summary>
    private const float SecondsToTurn = 0.15f, Narrow = 420, Left = 38, OverTheGauges = 240;

    private ElementGroup group = null!;
    private bool isAside, isWanted;
    private float wide;

    public PassingLine line = null!;

    /// <summary>Of the place in the middle.</summary>
    public float height;

    protected override void Started()
    {
        group = Object.GetOrAdd<ElementGroup>();
        wide = line.Widest;
        Turn();
    }

    protected override void LateFrame()
    {
        float step = GameTime.RealDelta / SecondsToTurn;
        isWanted = isAside && line.IsActive || FightWatch.IsWatchful || FightsOnScreen.IsAnyInView;
        if (isAside == isWanted) group.Opacity = MathF.Min(1, group.Opacity + step);
        else if (line.IsActive && group.Opacity > step) group.Opacity -= step;
        else Turn();
        if (isAside) Object.Area().AnchoredPosition = new(Left + line.Area.Width / 2, OverTheGauges);
    }

    private void Turn()
    {
        isAside = isWanted;
        line.Widest = isAside ? Narrow : wide;
        line.Align = isAside ? Align.Left : Align.Center;
        Object.Area().Place(isAside ? Side.BottomLeft : Side.Bottom, 0, height, 0, 0);
    }
}
