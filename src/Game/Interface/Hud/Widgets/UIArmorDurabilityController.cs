namespace Tavrel.Game.Interface;

/// <summary>The sign of one piece of armour, with what is left of it below. Where nothing is worn, a shadow of the sign stays.</summary>
public class UIArmorDurabilityController : Graphic
{
    public enum State { None, Normal, Red }

    private const float RedLimit = .25f, AmberLimit = .5f;

    private string icon = "armour";
    private string? itemIcon;
    private State shown;
    private float left;

    public UIArmorDurabilityController() => TakesPointer = false;

    public State state => shown;

    public string Icon
    {
        get => icon;
        set => Show(ref icon, value);
    }

    public static SKColor ColorOf(float left) => left switch
    {
        > AmberLimit => Palette.Good,
        > RedLimit => Palette.Amber,
        _ => Palette.Bad,
    };

    /// <param name="value">What is left, from 1 to 0.</param>
    public void SetArmorState(float value, bool setNone)
    {
        var state = value > RedLimit ? State.Normal : State.Red;
        Show(ref shown, setNone ? State.None : state);
        Show(ref left, MathF.Round(value, 2));
    }

    /// <summary>Shown in place of the glyph. Of a thing that is nearly worn out, only the red outline.</summary>
    public void ShowItem(string? picture)
    {
        itemIcon = picture;
        Redraw();
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        var ink = shown switch { State.None => Palette.Ash.Fade(.35f), State.Red => Palette.Bad, _ => Palette.Bone };
        var square = SKRect.Create(box.Left, box.Top, box.Width, box.Width);
        if (shown == State.None || itemIcon == null) painter.Glyph(icon, square, ink);
        else if (shown == State.Red) painter.Silhouette(itemIcon, square, ink);
        else painter.ItemIcon(itemIcon, square);
        if (shown != State.None) painter.Bar(new(box.Left + 2, box.Bottom - 6, box.Right - 2, box.Bottom - 1), left, ColorOf(left));
    }
}
