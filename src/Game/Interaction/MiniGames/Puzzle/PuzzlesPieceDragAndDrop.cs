using Kestrin.General;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interaction;

/// <summary>A piece of a torn picture. It lies small on the table, grows in the hand, and keeps to its place once it has found it.</summary>
public sealed class PuzzlesPieceDragAndDrop : DragAndDropPuzzle
{
    /// <summary>The piece's size on the table, as a share of that in the hand.</summary>
    public float scale = 0.75f;
    public PuzzlePieceFace face = null!;

    /// <summary>The piece's place in the picture, from 0.</summary>
    public int Number;

    /// <summary>Without a hand: it lay there already when the picture was left.</summary>
    public void PutInPlace()
    {
        Settle();
        Complete();
    }

    protected override void onPlay() => this.Area.Scale = scale;

    protected override bool DragnDropStarted()
    {
        Object.Order = Object.Parent!.Children.Count - 1;
        this.Area.Scale /= scale;
        AudioManager.AudioPlayOneShot(Audio.Info("piece-lift"));
        return true;
    }

    protected override bool DragnDropCanceled()
    {
        if (targetPositionTest(this.Area.AnchoredPosition))
        {
            AudioManager.AudioPlayOneShot(Audio.Info("piece-fits"));
            Settle();
            Complete();
        }
        else
        {
            AudioManager.AudioPlayOneShot(Audio.Info("piece-drop"));
            this.Area.Scale *= scale;
        }
        return false;
    }

    private void Settle()
    {
        Object.Order = 0; // below what still lies about
        this.Area.Scale = 1;
        this.Area.AnchoredPosition = targetPosition;
        face.TakesPointer = face.TakesFocus = face.IsUsable = false;
        if (face.HasFocus) InterfaceSystem.Current.Focus.Current = null;
    }
}

/// <summary>What one sees of a piece. With the keys or a gamepad it is picked up and put down, and moved in between.</summary>
public sealed class PuzzlePieceFace : Control
{
    private const float Step = 40;

    public PuzzlesPieceDragAndDrop Piece = null!;
    public Action<Painter, SKRect, PuzzlePieceFace> Draw = null!;

    protected override float Bleed => 44;

    public override void PointerClicked(PointerEvent pointer) => Piece.OnTappedShow();

    protected override void Act()
    {
        if (Piece.IsHeld) Piece.onPanCompleted();
        else Piece.onPanStarted();
    }

    protected override bool Steer(Vector2 way)
    {
        if (!Piece.IsHeld) return false;
        Area.AnchoredPosition += way * Step;
        return true;
    }

    protected override void FocusChanged(bool hasFocus)
    {
        if (!hasFocus) Piece.onPanCompleted();
        base.FocusChanged(hasFocus);
    }

    protected override void Paint(Painter painter, SKRect box) => Draw(painter, box, this);
}
