/*
 * Builds stand-alone windows on demand and offers the small builders that fill them. Register
 * hands ItemWindows a factory; when that runs, it makes a canvas under the InventoryMain object,
 * then window, veil and panel, adds the T component, and lets the caller's fill lay out the panel
 * and keep its widgets in T. Text, Paragraph, Inset and MainButton each place one widget and
 * return it for further changes.
 */
namespace Tavrel.Content.Workshop;

/// <summary>Makes windows that stand alone in the middle of the screen, above the bag.</summary>
internal static class ServiceWindows
{
    private const int Order = BagCanvas.Order + 10;

    /// <summary><c>ItemWindows.Get&lt;T&gt;()</c> makes it, and keeps it as long as the game runs.</summary>
    public static void Register<T>(string name, string term, string icon, Vector2 size, Action<T, Panel> fill) where T : Component, new() =>
        ItemWindows.Register(() =>
        {
            // InventoryMain has to exist by the time the factory runs, but not yet when Register
            // is called.
            var canvas = new SceneObject(name + "Canvas", InventoryMain.Instance!.Object).Add<Canvas>(canvas => canvas.Order = Order);
            canvas.Object.SetActive(false); // it is created with everything set
            var window = canvas.Put<UIWindow>(name, window =>
            {
                window.windowName = name;
                window.blockPlayerInput = true;
                window.showAudioClip = Audio.Info("window-open");
                window.hideAudioClip = Audio.Info("window-close");
            });
            window.Area.Fill();
            window.PutVeil();
            var panel = window.Put<Panel>("Background", panel => { panel.Term = term; panel.Icon = icon; });
            panel.Area.Place(Side.Center, 0, 0, size.X, size.Y);
            panel.AddClose(window.Hide);
            // The check makes Close do nothing while the window is already hidden.
            window.Object.Add<GivesWayToBlows>(gives => gives.Close = () => { if (window.isVisible) window.Hide(); });
            // T sits on the window's own object and has to exist before fill, which writes the
            // panel's widgets into it.
            var content = window.Object.Add<T>();
            fill(content, panel);
            canvas.Object.SetActive(true);
            return content;
        });

    public static Label Text(this Component parent, string name, TextStyle style, SKRect box, string? term = null)
    {
        var label = parent.Put<Label>(name, label => { label.Style = style; label.Alignment = Side.Left; label.Term = term; label.Smallest = 14; });
        label.Area.At(box.Left, box.Top, box.Width, box.Height);
        return label;
    }

    public static Label Paragraph(this Component parent, string name, SKRect box, string? term = null)
    {
        // Text aligns to the left, so the alignment is set again below to make wrapped lines start
        // at the top of the box.
        var label = parent.Text(name, TextStyle.Body, box, term);
        label.Wraps = true;
        label.Alignment = Side.TopLeft;
        label.Color = Palette.Dust;
        return label;
    }

    public static Surface Inset(this Component parent, string name, SKRect box)
    {
        var inset = parent.Put<Surface>(name, inset => inset.Kind = SurfaceKind.Inset);
        inset.Area.At(box.Left, box.Top, box.Width, box.Height);
        return inset;
    }

    /// <summary>The window's main button, in its lower right corner.</summary>
    public static Button MainButton(this Panel panel, string name, string term, string icon, float width = 300)
    {
        // The action passed here is empty: what a press does has to be given to the returned
        // button by the window that asked for it.
        var button = SidePanels.Button(panel, name, term, icon, GameKeys.TakeAll, () => { });
        button.Kind = ButtonKind.Main;
        button.Area.Place(Side.BottomRight, -Gap.Inside, Gap.Inside, width, Sizes.Button);
        return button;
    }
}
