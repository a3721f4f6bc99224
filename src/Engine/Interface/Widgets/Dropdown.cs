/*
 * Shows the chosen text and, when pressed, builds a list of rows on the canvas, held in one field
 * while it is open. Clicking a row closes the list first and then sets the value, which calls the
 * listeners if it changed. A click beside the list or switching the control off closes it too.
 */
namespace Tavrel.Engine.Interface;

/// <summary>One of several texts. Pressing it lists them all.</summary>
public sealed class Dropdown : Control
{
    private const float RowHeight = 40;

    private int value;
    private SceneObject? list;

    public Action<int>? Changed { get; set; }
    public List<string> Options { get; } = [];

    /// <summary>The number of the chosen one, from 0.</summary>
    public int Value
    {
        get => value;
        set
        {
            if (Show(ref this.value, value)) Changed.Call(this, value);
        }
    }

    /// <summary>
    /// A number outside the options is not refused by the setter; it reads as an empty text here.
    /// </summary>
    public string Chosen => value >= 0 && value < Options.Count ? Options[value] : "";

    protected override void Act()
    {
        if (Area.Canvas is not { } canvas || Options.Count == 0) return;
        bool isByKeys = HasFocus;
        Close();

        // A field over the whole canvas catches clicks beside the list.
        var behind = canvas.Put<Button>("Options of " + Object.Name, it => { it.Kind = ButtonKind.Bare; it.TakesFocus = false; });
        behind.Area.Fill();
        behind.Clicked += Close;
        list = behind.Object;

        var box = Area.Box;
        // With 3 options the plate is 3 * 40 + 12 = 132 high. It goes above the box only if fewer
        // than 140 remain below and there is more room above.
        float height = MathF.Min(Options.Count, 8) * RowHeight + 12, below = canvas.Room.Y - box.Bottom;
        float top = below < height + 8 && box.Top > below ? box.Top - height - 4 : box.Bottom + 4;
        var plate = behind.Put<Surface>("Plate", it => { it.Kind = SurfaceKind.Plate; it.Opacity = 1; });
        plate.Area.At(box.Left, top, box.Width, height);
        var scroll = plate.Put<ScrollView>("List");
        scroll.Area.Fill(6, 6, Options.Count > 8 ? 20 : 6, 6);
        scroll.Content.Object.Add<Column>();
        Button? chosen = null;
        for (int i = 0; i < Options.Count; i++)
        {
            // The loop has one i for all rows, so a click after it would read the final count;
            // each row needs its own copy.
            int number = i;
            var row = scroll.Content.Put<Button>(Options[i], it =>
            {
                it.Kind = ButtonKind.Row;
                it.Text = Options[number];
                it.IsSelected = number == value;
            });
            row.Area.Preferred = new(-1, RowHeight);
            row.Clicked += () =>
            {
                // Closing comes first, so that listeners of Changed find the list gone.
                GoBack();
                Value = number;
            };
            if (i == value) chosen = row;
        }
        InterfaceSystem.Current.Focus.Opened(list, GoBack);
        if (isByKeys) chosen?.Focus();

        void GoBack()
        {
            Close();
            if (isByKeys) Focus();
        }
    }

    protected internal override void SwitchedOff()
    {
        base.SwitchedOff();
        // The list hangs on the canvas, not under this control, so it has to be removed here.
        Close();
    }

    protected internal override void Paint(Painter painter, SKRect box)
    {
        painter.Button(box, "", ButtonKind.Plain, State);
        painter.Text(Chosen, new SKRect(box.Left + 16, box.Top, box.Right - 40, box.Bottom), TextStyle.Strong, IsUsable ? Palette.Bone : Palette.Ash);
        painter.Glyph("down", box.Right - 24, box.MidY - 1, 18, Palette.Dust);
    }

    private void Close()
    {
        list.OrNone()?.Destroy();
        list = null;
    }
}
