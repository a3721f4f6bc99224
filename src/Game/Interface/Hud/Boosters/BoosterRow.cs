/*
 * Keeps and paints what the rows of boosts share, while subclasses decide on the content and on
 * when a row goes. Fill sets sign, name and strength and switches the object on; the timer changes
 * by itself, and IsOpen sets the width. Paint draws from these fields.
 */
namespace Tavrel.Game.Interface;

/// <summary>One boost: its sign and the time that is left, and when unfolded its name and strength.</summary>
public abstract class BoosterRow : Graphic
{
    public const float Folded = 132, Unfolded = 352, Height = 36;

    private string icon = "", title = "", strength = "", time = "";
    private bool isOpen;

    protected BoosterRow() => TakesPointer = false;

    public string parameter => strength;

    public string timer
    {
        get => time;
        protected set => Show(ref time, value);
    }

    public bool IsOpen
    {
        get => isOpen;
        set => Area.Width = (isOpen = value) ? Unfolded : Folded;
    }

    protected override float Bleed => 12;

    /// <summary>
    /// Without a translation the unit's key stands in: 5 and "min" give "5 min".
    /// </summary>
    protected static string Amount(int number, string unit) => $"{number} {Translations.Find("Hud/Unit_" + unit) ?? unit}";

    protected void Fill(string picture, string term, string bonus)
    {
        icon = picture;
        title = Translations.Find(term) ?? "";
        strength = bonus;
        Object.SetActive(true);
        Redraw();
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box, .74f);
        var sign = SKRect.Create(box.Left + 8, box.MidY - 14, 28, 28);
        // Signs named "ui-" are tinted and drawn 3 smaller on each side, so 22 across instead of
        // 28.
        if (icon.StartsWith("ui-", StringComparison.Ordinal)) painter.Tinted(icon, SKRect.Inflate(sign, -3, -3), Palette.Good);
        else painter.ItemIcon(icon, sign);
        painter.Text(time, new SKRect(box.Right - 92, box.Top, box.Right - 12, box.Bottom), TextStyle.Count, Palette.Bone, Align.Right);
        if (!isOpen) return;
        var room = new SKRect(sign.Right + 8, box.Top, box.Right - 88, box.Bottom);
        // The strength is painted first, as its width decides how much room the title has left.
        room.Right -= painter.Text(strength, room, TextStyle.Count, Palette.Good, Align.Right) + 8;
        painter.Text(title, room, TextStyle.Body, Palette.Dust);
    }
}
