namespace Tavrel.Game.Interaction;

/// <summary>Complete once it has been dragged to its place. Otherwise it goes back to where the drag began.</summary>
public class DragAndDropPuzzle : Gameplay, IDragSource
{
    private bool isHeld;

    /// <summary>From the pointer to where the thing is held.</summary>
    private Vector2 grip;

    /// <summary>In the measures of its parent, from its middle to that of the board.</summary>
    public Vector2 targetPosition;

    /// <summary>How large the place is on which it counts as dropped there.</summary>
    public Vector2 targetBox;

    public Vector2 startPosition { get; private set; }
    public bool IsHeld => isHeld;

    public void DragBegan(PointerEvent pointer)
    {
        grip = this.Area.ScreenPosition - pointer.PressPosition;
        onPanStarted();
    }

    public void Dragged(PointerEvent pointer)
    {
        if (isHeld) this.Area.ScreenPosition = pointer.Position + grip;
    }

    public void DragEnded(PointerEvent pointer)
    {
        Dragged(pointer);
        onPanCompleted();
    }

    public void onPanStarted()
    {
        if (gameplayStatus != Status.InProcess || isHeld || !DragnDropStarted()) return;
        isHeld = true;
        startPosition = this.Area.AnchoredPosition;
    }

    public void onPanCompleted()
    {
        if (gameplayStatus != Status.InProcess || !isHeld) return;
        isHeld = false;
        if (DragnDropCanceled()) this.Area.AnchoredPosition = startPosition;
    }

    /// <summary>Whether a piece there lies in the target box. The very edge doesn't count.</summary>
    public bool targetPositionTest(Vector2 position) =>
        MathF.Abs(position.X - targetPosition.X) < targetBox.X / 2 && MathF.Abs(position.Y - targetPosition.Y) < targetBox.Y / 2;

    /// <returns>Whether it may be dragged.</returns>
    protected virtual bool DragnDropStarted() => true;

    /// <returns>Whether it goes back.</returns>
    protected virtual bool DragnDropCanceled() => true;

    protected override void onComplete() => coreGameplay.OrNone()?.Complete();
}
