namespace Tavrel.Engine.Interface;

/// <summary>Pages side by side, of which one is seen. They are turned by dragging, by the wheel, and by the numbers or dots below them.</summary>
public sealed class PageView : Component, IWheelTarget, IDragSource
{
    private const float NumberWidth = 54, PagesASecond = 5, DragThatTurns = .15f;

    private Area strip = null!;
    private ToggleGroup numbers = null!;
    private float shown;
    private bool isDragged;

    /// <summary>The height of the row below the pages.</summary>
    public float NumberSize { get; set; } = 36;

    /// <summary>Dots need less room, and say less, than numbers. They lie on the lower edge of the pages, which leave them room.</summary>
    public bool HasDots { get; set; }

    /// <summary>Hears the index of the page that was turned to.</summary>
    public Action<int>? Turned { get; set; }

    public int Count => strip.Object.Children.Count;
    public SceneObject this[int index] => strip.Object.Children[index];

    /// <summary>The row of numbers, for who wants to hide it.</summary>
    public SceneObject Pagination => numbers.Object;

    /// <summary>Setting it lets the pages glide there.</summary>
    public int Selected
    {
        get;
        set
        {
            int before = field;
            field = Math.Clamp(value, 0, Math.Max(0, Count - 1));
            if (Count > 0) Pagination.Children[field].Need<Toggle>().IsOn = true;
            if (field != before) Turned.Call(this, field);
        }
    }

    /// <summary>A copy of the template becomes a page, the last one unless a place is named.</summary>
    public SceneObject Add(SceneObject template, int index = int.MaxValue)
    {
        var page = template.Copy(strip.Object);
        page.Order = index;
        int number = Count - 1;
        var toggle = numbers.Put<Toggle>($"Page {Count}", made => { made.Text = $"{Count}"; made.Kind = HasDots ? ButtonKind.Bare : ButtonKind.Tab; made.Group = numbers; });
        if (HasDots) PutDot(toggle);
        toggle.Changed += isOn =>
        {
            if (isOn) Selected = number;
        };
        Arrange();
        return page;
    }

    public void Remove(int index)
    {
        this[index].Destroy();
        Pagination.Children[^1].Destroy();
        Arrange();
    }

    public void WheelTurned(PointerEvent pointer) => Selected -= MathF.Sign(pointer.Wheel);

    public void DragBegan(PointerEvent pointer) => isDragged = true;

    public void Dragged(PointerEvent pointer) =>
        Show(Math.Clamp(shown - pointer.Delta.X / (strip.Canvas?.Factor ?? 1) / strip.Width, 0, Math.Max(0, Count - 1)));

    public void DragEnded(PointerEvent pointer)
    {
        isDragged = false;
        if (MathF.Abs(shown - Selected) > DragThatTurns) Selected += MathF.Sign(shown - Selected);
    }

    protected internal override void Created()
    {
        var viewport = Object.Put<Picture>("Viewport"); // takes the pointer beside the things on a page too
        viewport.Area.Fill(bottom: HasDots ? 0 : NumberSize).Clips = true;
        strip = new SceneObject("Pages", viewport.Object).Area().Fill();
        var row = Object.Put<Row>("Pagination", made => made.Alignment = Side.Center);
        row.Pack();
        row.Area.Place(Side.Bottom, 0, 0, 0, NumberSize).FitsWidth = true;
        numbers = row.Object.Add<ToggleGroup>();
    }

    protected internal override void LateFrame()
    {
        float step = PagesASecond * GameTime.RealDelta;
        if (!isDragged && shown != Selected) Show(Math.Clamp(Selected, shown - step, shown + step));
    }

    private static void PutDot(Toggle toggle)
    {
        const float Size = 6;
        var dot = toggle.Put<CustomGraphic>("Dot", dot => dot.TakesPointer = false);
        dot.Draw = (painter, box) =>
            painter.Box(SKRect.Create(box.MidX - Size / 2, box.MidY - Size / 2, Size, Size), toggle.IsOn ? Palette.Bone : Palette.Ash.Fade(.6f), Size / 2);
        dot.Area.Fill();
        toggle.Changed += _ => dot.Redraw();
    }

    private void Arrange()
    {
        float width = Object.Area().Width; // none before it has been laid out
        for (int i = 0; i < Count; i++)
        {
            Pagination.Children[i].Area().Size = new(MathF.Min(HasDots ? NumberSize : NumberWidth, width > 0 ? width / Count : float.MaxValue), NumberSize);
            var page = this[i].Area().Fill();
            page.AnchorMin = new(i, 0);
            page.AnchorMax = new(i + 1, 1);
        }
        Selected = Selected;
    }

    private void Show(float page)
    {
        shown = page;
        strip.AnchorMin = new(-page, 0);
        strip.AnchorMax = new(1 - page, 1);
    }
}
