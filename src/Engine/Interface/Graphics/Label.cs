namespace Tavrel.Engine.Interface;

/// <summary>Text in one of the styles of the design, with inline <see cref="Markup"/>.</summary>
public sealed class Label : Graphic, IHasContent
{
    private const float Legible = 13;

    private string text = "";
    private Dictionary<string, object>? values;
    private TextStyle style = TextStyle.Body;
    private SKColor color = Palette.Bone;
    private Vector2 alignment = Side.Left;
    private bool wraps, overflows, hasMarkup = true, isOnWorld;
    private int maxLines;
    private float smallest = Legible;

    public Label() => TakesPointer = false;

    public string Text
    {
        get => text;
        set
        {
            Term = null;
            Fit(ref text, value ?? "");
        }
    }

    /// <summary>Takes the place of <c>{[name]}</c> in the text of the term.</summary>
    public void SetValue(string name, object value)
    {
        (values ??= [])[name] = value;
        Translate();
    }

    public TextStyle Style
    {
        get => style;
        set => Fit(ref style, value);
    }

    /// <summary>Letters of another size than the style's.</summary>
    public float Size
    {
        get => style.Size;
        set => Style = style with { Size = value };
    }

    public SKColor Color
    {
        get => color;
        set => Show(ref color, value);
    }

    /// <summary>Where in the rectangle it stands, such as <see cref="Side.Center"/>.</summary>
    public Vector2 Alignment
    {
        get => alignment;
        set => Show(ref alignment, value);
    }

    /// <summary>Goes on in a new line where the rectangle ends; otherwise it is shortened.</summary>
    public bool Wraps
    {
        get => wraps;
        set => Fit(ref wraps, value);
    }

    /// <summary>Reaches beyond the rectangle instead of being shortened.</summary>
    public bool Overflows
    {
        get => overflows;
        set => Fit(ref overflows, value);
    }

    /// <summary>0 for as many as there is room for.</summary>
    public int MaxLines
    {
        get => maxLines;
        set => Fit(ref maxLines, value);
    }

    /// <summary>The letters shrink down to this size before anything is cut off.</summary>
    public float Smallest
    {
        get => smallest;
        set => Show(ref smallest, value);
    }

    /// <summary>Off for names and words that come from other players.</summary>
    public bool HasMarkup
    {
        get => hasMarkup;
        set => Fit(ref hasMarkup, value);
    }

    /// <summary>Lies directly on the game picture, with a dark rim to stay readable on snow and at night.</summary>
    public bool IsOnWorld
    {
        get => isOnWorld;
        set => Show(ref isOnWorld, value);
    }

    /// <summary>What the text needs on one line, and in the given width.</summary>
    public float PreferredWidth => MathF.Ceiling(Set(float.MaxValue, float.MaxValue).Width);
    public float PreferredHeight => Set(wraps ? Area.Width : float.MaxValue, float.MaxValue).Height;

    protected internal override float Bleed => 4 + (overflows ? Overflow : 0);

    /// <summary>How much larger the text is than its rectangle.</summary>
    private float Overflow => MathF.Max(0, MathF.Max(PreferredWidth - Area.SettledBox.Width, PreferredHeight - Area.SettledBox.Height));

    (float Least, float Wanted, float Stretch) IHasContent.Measure(int axis, float width)
    {
        if (axis == 0) return (wraps || !overflows ? 0 : PreferredWidth, PreferredWidth, 0);
        float height = Set(wraps ? width : float.MaxValue, float.MaxValue).Height;
        return (height, height, 0);
    }

    protected internal override void Created()
    {
        base.Created();
        Translate();
    }

    protected internal override void Paint(Painter painter, SKRect box)
    {
        if (text.Length == 0) return;
        var set = Set(overflows && !wraps ? float.MaxValue : box.Width, overflows ? float.MaxValue : box.Height);
        float top = box.Top + (box.Height - set.Height) * (1 - alignment.Y);
        var align = alignment.X switch { < .3f => Align.Left, > .7f => Align.Right, _ => Align.Center };
        bool needsRim = isOnWorld || painter.Backs < 1;
        painter.Paragraph(set, SKRect.Create(box.Left, top, box.Width, set.Height), color, align, needsRim ? style.Size * .2f : 0);
    }

    private Paragraph Set(float width, float height)
    {
        var shown = hasMarkup ? text : Markup.Plain(text);
        int most;
        if (!wraps) most = text.AsSpan().Count('\n') + 1;
        else if (maxLines > 0) most = maxLines;
        else most = int.MaxValue;
        bool isBound = width < 1e6f && height < 1e6f;
        float letters = Area.Canvas?.Letters ?? 1, largest = letters > 1 ? MathF.Round(style.Size * letters) : style.Size;
        TextStyle fitting;
        if (!isBound) fitting = style with { Size = largest };
        else if (smallest < largest) fitting = InterfaceAssets.Typesetter.Fit(shown, style, width, height, smallest, largest, most);
        else fitting = style;
        if (height < 1e6f) most = Math.Min(most, Math.Max(1, (int)((height + 2) / MathF.Round(fitting.Size * 1.42f))));
        return InterfaceAssets.Typesetter.Set(shown, fitting, width, most);
    }

    protected override void SetTerm(string words)
    {
        if (values != null) foreach (var (name, value) in values) words = Translations.Fill(words, (name, value));
        Fit(ref text, words);
    }
}
