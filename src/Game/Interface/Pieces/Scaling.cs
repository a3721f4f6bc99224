using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>Gives its rectangle one of three sizes, by the shape of the window.</summary>
public sealed class SetScaleOfRatio : Component
{
    public float scale_4x3 = 1, scale_16x9 = 1, scale_2n = 1;

    protected override void SwitchedOn() =>
        this.Area.Scale = GameManager.GetRatio() switch { Ratio._4x3 => scale_4x3, Ratio._2n => scale_2n, _ => scale_16x9 };
}

/// <summary>A window that is a little smaller on a wide screen, where it would touch the upper and the lower edge.</summary>
public sealed class WindowScale : Component
{
    public float newScale = .93f;

    internal static bool IsScreenWide => InterfaceSystem.Current.WindowSize is var size && size.X >= 2 * size.Y;

    protected override void Created() => this.Area.Scale = IsScreenWide ? newScale : 1;
}

/// <summary>A list that makes way on a wide screen. If it is a grid of two columns, it is as high as its rows.</summary>
public sealed class UIElementScale : Component
{
    private const float scale = .8f, delta = 60;

    protected override void Created()
    {
        if (!WindowScale.IsScreenWide) return;
        this.Area.Scale = scale;
        this.Area.AnchoredPosition += new Vector2(delta, 0);
        this.Area.SizeDelta -= new Vector2(delta, 0);
    }

    protected override void SwitchedOn()
    {
        if (Object.Get<Grid>() is { } grid) StartRoutine(Follow(grid));
    }

    private IEnumerator<Wait> Follow(Grid grid)
    {
        while (Enabled)
        {
            int rows = (Object.Children.Count(child => child.IsActiveSelf) + 1) / 2;
            this.Area.Height = grid.Padding.Top + (grid.CellSize.Y + grid.Spacing.Y) * rows;
            yield return Wait.RealSeconds(1);
        }
    }
}
