namespace Tavrel.Inventory;

/// <summary>Moves its object into the free middle of the bag's strap while the bag is open: what the hero says about a find is read there.</summary>
public sealed class StandsOverTheBag : Component
{
    private static readonly Vector2 inStrap = new(-60, -26);

    private (Vector2 Side, Vector2 Position) usual;
    private bool isMoved;

    protected override void SwitchedOn() => LateFrame();

    protected override void LateFrame()
    {
        if (isMoved == InventoryWindow.Instance is { window.isVisible: true }) return;
        var area = this.Area;
        isMoved = !isMoved;
        if (isMoved) usual = (area.Pivot, area.AnchoredPosition);
        var (side, position) = isMoved ? (Side.Top, inStrap) : usual;
        area.Place(side, position.X, position.Y, area.SizeDelta.X, area.SizeDelta.Y);
    }
}
