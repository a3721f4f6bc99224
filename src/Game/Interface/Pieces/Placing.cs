namespace Tavrel.Game.Interface;

/// <summary>A long text in a scroll view: as high as it needs, with some room after its last line.</summary>
public sealed class ResizeScrollText : Component
{
    private const float RoomBelow = 100;

    protected override void Created() => Resize();

    /// <summary>Once more, when whoever made it has written the text.</summary>
    protected override void Started() => After(0, Resize);

    private void Resize()
    {
        this.Area.AnchoredPosition = this.Area.AnchoredPosition with { Y = 0 };
        this.Area.Height = Object.Need<Label>().PreferredHeight + RoomBelow;
    }
}

/// <summary>Goes back onto its anchors each time it is shown, after the layout has had its say.</summary>
public sealed class SetLocalPositionToZerosBehaviour : Component
{
    /// <summary>The area that goes back; this object's own if none is set.</summary>
    public Area? _rectTransform;

    protected override void SwitchedOn() => StartRoutine(Return());

    private IEnumerator<Wait> Return()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        (_rectTransform.OrNone() ?? this.Area).AnchoredPosition = default;
    }
}

/// <summary>An arrow or a mark at the beginning of a line: on the right and turned round where people read from there.</summary>
public sealed class RectFlip : Component
{
    public void Flip()
    {
        bool isTurned = Translations.IsRightToLeft;
        this.Area.AnchorMin = this.Area.AnchorMax = isTurned ? Side.Right : Side.Left;
        this.Area.Angle = isTurned ? 180 : 0;
    }

    protected override void SwitchedOn() => Flip();
}

/// <summary>Beside a list of languages: its header follows the one that is chosen.</summary>
public sealed class RectFlipDropdown : Component
{
    public RectFlip? header;

    protected override void SwitchedOn() => Object.Need<Dropdown>().Changed += Flip;

    protected override void SwitchedOff() => Object.Get<Dropdown>()?.Changed -= Flip;

    private void Flip(int chosen) => header.OrNone()?.Flip();
}
