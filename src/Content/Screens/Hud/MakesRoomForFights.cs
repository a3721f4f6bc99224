namespace Tavrel.Content.Screens;

/// <summary>
/// What is said and told stands in the middle over the belt, and if there is anybody in view to fight as it begins, at the left edge: nobody reads it over an
/// enemy, and there it would hide him. A line stays where it began, unless a fight begins too.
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
        isWanted = FightWatch.IsOn || (line.IsActive ? isAside : FightsOnScreen.IsAnyInView);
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
