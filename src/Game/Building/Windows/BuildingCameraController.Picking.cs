using static Kestrin.Holdfast.CraftingBlueprint;

namespace Tavrel.Game.Building;

/// <summary>
/// Choosing cells and built things. The preview follows the pointer, and a click builds it or selects; a drag moves the view.
/// By keys a cursor steps from cell to cell.
/// </summary>
public sealed partial class BuildingCameraController
{
    /// <summary>Pixels that a press may wander and still be a click.</summary>
    private const float ClickRadius = 5;

    private static readonly (string Action, Vector2 Way)[] steps =
        [("Left", new(-1, 0)), ("Right", new(1, 0)), ("Up", new(0, 1)), ("Down", new(0, -1))];
    private static readonly Cell.Positions[] clockwise = [Cell.Positions.Top, Cell.Positions.Right, Cell.Positions.Bottom, Cell.Positions.Left];

    private bool isMouseDown, isDraging, followsPointer;
    private Vector2 startTouch, lastPointer;
    private Vector3 grabbed;
    private Cell? cursor, pointedCell;
    private BuildingItemGameObject? pointed;

    /// <summary>What a click on the preview does.</summary>
    public Action? Confirm;

    private static BuildingAssistant Builder => BuildingAssistant.Instance!;
    private static bool IsFixed => Builder.currentBlueprint?.constructionType == ConstructionTypes.FurnitureFixed;

    /// <summary>
    /// Begins placing at the cell nearest to the middle of the view, so that this hardly moves, or at the cursor of the keys. A pointer that is over the plot
    /// takes the preview on at once.
    /// </summary>
    public void SetCentralCell()
    {
        var first = followsPointer ? Central() : cursor ?? Central();
        followsPointer &= !InterfaceSystem.Current.Pointer.IsOverInterface && CellUnderPointer() != null;
        pointedCell = null;
        isTakingInHand = true;
        Builder.InitCell(first, true, true);
        isTakingInHand = false;
        if (followsPointer) FollowPointer();
    }

    /// <summary>One cell further, by the keys: the preview if there is one, else the selection.</summary>
    public void Step(Vector2 way)
    {
        if (IsFixed) return;
        followsPointer = false;
        var from = Builder.currentCell ?? cursor ?? Central();
        if (Builder.currentBlueprint != null && cursor != null && cursor.Opposite.IsSameSide(from)) from = cursor;
        cursor = Builder.CellAt(from.mapI + (int)way.X, from.mapJ + (int)way.Y)?.With(from.position) ?? from;
        if (Builder.currentBlueprint != null) Builder.InitCell(cursor, false, false);
        else SelectNext(after: null);
    }

    /// <summary>Moves the preview of a wall to the next side of its cell.</summary>
    public void NextSide()
    {
        if (Builder.currentCell is not { } cell) return;
        if (cursor != null && cursor.Opposite.IsSameSide(cell)) cell = cursor;
        Builder.InitCell(cursor = cell.With(clockwise[(Array.IndexOf(clockwise, cell.position) + 1) % clockwise.Length]), false, false);
    }

    /// <summary>Selects the next of the things in the cursor's cell; the fixed furniture comes after them.</summary>
    public void SelectNext()
    {
        followsPointer = false;
        SelectNext(Builder.currentBuildingItemGameObject?.buildingItem, withFixed: true);
    }

    protected override void Frame()
    {
        if (BuildingAssistant.Instance is not { isBuildingMode: true } || !IsOnTop) return;
        foreach (var (action, way) in steps)
            if (Controls.WasPressed(action)) Step(way);
        bool isOverWorld = !InterfaceSystem.Current.Pointer.IsOverInterface, hasMoved = Controls.Pointer != lastPointer;
        lastPointer = Controls.Pointer;
        if (Controls.PointerWasPressed && isOverWorld)
        {
            isMouseDown = true;
            isDraging = false;
            startTouch = Controls.Pointer;
            grabbed = Ground();
        }

        if (isMouseDown && (isDraging |= Vector2.Distance(Controls.Pointer, startTouch) > ClickRadius))
            SetCameraPosition(Position + grabbed - Ground());
        else if (hasMoved && isOverWorld) FollowPointer();
        if (Controls.WasPressed(Key.MouseRight)) Builder.ResetCurrentBuildingItem();
        if (!isMouseDown || Controls.PointerIsHeld) return;
        isMouseDown = false;
        if (!isDraging && isOverWorld) BuildingClick();
    }

    /// <summary>No popup lies over the building window.</summary>
    private static bool IsOnTop => InterfaceSystem.Current.Focus.TopWindow?.Get<BuildingWndController>() != null;

    private void FollowPointer()
    {
        followsPointer = true;
        if (Builder.currentBlueprint is null) PointAt(Picked());
        else if (IsFixed) return;
        else if (CellUnderPointer() is not { } cell)
        {
            pointedCell = null;
            Builder.ShowOffGrid(Ground());
        }
        else if (pointedCell is null || !cell.IsSameSide(pointedCell)) Builder.InitCell(pointedCell = cursor = cell, false, false);
    }

    /// <summary>The preview is built where the pointer is, wherever the automatic choice has put it meanwhile.</summary>
    private void BuildingClick()
    {
        followsPointer = true;
        PointAt(null);
        if (Builder.currentBlueprint is null)
        {
            cursor = CellUnderPointer();
            if (Picked() is { } built) built.Controller.SelectObject();
            else Builder.Deselect();
        }
        else if (IsFixed) return;
        else if (CellUnderPointer() is { } cell)
        {
            Builder.InitCell(pointedCell = cursor = cell, false, false);
            Confirm?.Invoke();
        }
        else Builder.buildingHint?.ShowBuildingHint("Building_Popup/OutsideThePlot", 0);
    }

    private void SelectNext(BuildingItem? after, bool withFixed = false)
    {
        var cell = cursor ??= Central();
        var model = Builder.BuildingDataModel;
        var beyond = Cell.Sides.Select(side => cell.With(side).Opposite).SelectMany(side => model.AnchoredAt(side.mapI, side.mapJ)
            .Where(item => item.Kind == ConstructionTypes.Construction && item.StandsOn(side)));
        var hanging = model.GetAllBuildingItems().Where(item => withFixed && item.Kind == ConstructionTypes.FurnitureFixed);
        var there = model.Covering(cell.mapI, cell.mapJ).OrderBy(item => item.Kind is ConstructionTypes.Floor or ConstructionTypes.FloorCovering)
            .Concat(beyond).Concat(hanging).Select(Builder.Drawn).OfType<BuildingItemGameObject>().Where(built => built.Controller.IsSelectable)
                .ToList();
        if (there.Count > 0) there[(there.FindIndex(built => built.buildingItem == after) + 1) % there.Count].Controller.SelectObject();
        else
        {
            Builder.Deselect();
            Builder.ShowSelectedIndicator(Builder.WorldPosition(cell), new(Builder.cellWidth - 0.3f, 0, Builder.cellHeight - 0.3f));
            Show(Builder.WorldPosition(cell));
        }
    }

    /// <summary>What a click would select is a little brighter.</summary>
    private void PointAt(BuildingItemGameObject? built)
    {
        if (pointed == built) return;
        if (pointed?.Controller.OrNone() is { IsSelectable: true }) BuildingAssistant.SetUnmarkMaterial(pointed);
        pointed = built;
        if (built != null) BuildingAssistant.SetMarkMaterial(built);
    }

    private static BuildingItemGameObject? Picked()
    {
        var (from, way) = Camera.Main!.Ray(Controls.Pointer);
        return Builder.buildedItemsGO.Where(built => built.Controller.IsSelectable).Select(built => (built, Away: built.Controller.Hit(from, way)))
            .Where(hit => hit.Away != null).OrderBy(hit => hit.Away).FirstOrDefault().built;
    }

    /// <summary>Only walls care for the side.</summary>
    private static Cell? CellUnderPointer()
    {
        var point = Ground(Builder.floorHeight);
        if (Builder.HeightAt(point) == 0) point = Ground();
        if (Builder.CellAt(point) is not { } cell) return null;
        return Builder.currentBlueprint?.constructionType == ConstructionTypes.Construction
            ? Builder.gridCont.Children[Builder.grid.IndexOf(cell)].Need<CellController>().GetCell(point) : cell;
    }

    private Cell Central() => Builder.grid.MinBy(cell => Vector3.DistanceSquared(Builder.WorldPosition(cell), Focus))!;

    /// <summary>What the pointer shows at that height.</summary>
    private static Vector3 Ground(float height = 0)
    {
        var (from, way) = Camera.Main!.Ray(Controls.Pointer);
        return from + way * ((from.Y - height) / MathF.Max(-way.Y, 0.01f));
    }
}
