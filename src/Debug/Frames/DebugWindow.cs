/*
 * Builds the shared frame of a developer window and gives its subclasses helpers to fill it. Make
 * attaches the window to a switched-off object; Created later lays out the panel, status line and
 * scroll view, then calls the subclass's Build. Build calls Section to begin a grid and AddButton
 * to fill it, so buttons land in the section begun last. DebugLog, DebugLogError and Report share
 * the one status line, so a new text replaces the old.
 */
namespace Tavrel.Debug;

/// <summary>The frame of every developer window: a panel with a close button, a status line, and a scrolling column of controls.</summary>
public abstract class DebugWindow : Component
{
    protected const float RowHeight = 44;
    private static readonly SKColor good = new(0, 255, 0), bad = new(255, 0, 0);

    public Button closeBtn = null!;
    public Label someDebugText = null!;
    private Grid? buttons;

    public abstract string Title { get; }
    protected virtual SKRect Bounds => SKRect.Create(520, 60, 1000, 940);

    /// <summary>The scrolling column that holds the controls.</summary>
    protected SceneObject Body { get; private set; } = null!;
    protected ScrollView Scroll { get; private set; } = null!;

    /// <summary>Makes a window that is switched off; it builds its controls when it is first shown.</summary>
    public static T Make<T>(SceneObject layer) where T : DebugWindow, new()
    {
        var root = new SceneObject(typeof(T).Name, layer);
        // Switched off before the component is added, so that Created waits for the first showing.
        // Until then closeBtn, someDebugText and Body are null, while Title can be read.
        root.SetActive(false);
        return root.Add<T>();
    }

    public void DebugLog(string text) => ShowStatus(text, good);
    public void DebugLogError(string text) => ShowStatus(text, bad);

    protected sealed override void Created()
    {
        Object.Area().At(Bounds.Left, Bounds.Top, Bounds.Width, Bounds.Height);
        var panel = Object.Add<Panel>(panel => { panel.Title = Title; panel.Icon = "gear"; });
        closeBtn = panel.AddClose(Close);
        someDebugText = this.Put<Label>("Status", label => label.Smallest = 12);
        someDebugText.Area.Place(Side.Bottom, 0, 16, Bounds.Width - 2 * Gap.Inside, 32);
        Scroll = this.Put<ScrollView>("Body");
        Scroll.Area.Fill(Gap.Inside, 92, Gap.Inside, 56);
        Scroll.Content.FitsHeight = true;
        Body = Scroll.Content.Object;
        Body.Add<Column>(column => { column.Spacing = 8; column.StretchesHeight = false; column.Padding = new(0, 0, 16, 0); });
        // Comes last, because Build puts its controls into Body.
        Build();
    }

    protected abstract void Build();

    protected virtual void Close() => DebugUIController.CloseWnd(Object);

    /// <summary>Begins a group of buttons under a heading.</summary>
    protected void Section(string heading, int columns = 3)
    {
        if (heading != "")
            Body.Put<Label>(heading, label => { label.Text = heading; label.Style = TextStyle.Overline; label.Color = Palette.Thread; });
        buttons = PutGrid(Body, heading + " buttons", columns);
    }

    protected Grid PutGrid(SceneObject parent, string name, int columns) => parent.Put<Grid>(name, grid =>
    {
        grid.Columns = columns;
        grid.Spacing = new(6);
        // A row of n cells has n - 1 gaps of 6, so 6 is added before the division and taken off
        // each cell after it. With 900 left after the margins and the column's padding of 16,
        // three columns give 906 / 3 - 6 = 296, and 3 * 296 + 2 * 6 = 900.
        grid.CellSize = new(MathF.Floor((Bounds.Width - 2 * Gap.Inside - 16 + 6) / columns) - 6, RowHeight);
    });

    protected Button AddButton(string name, string text, Action clicked)
    {
        // A button added before any Section goes into a grid without a heading.
        if (buttons == null) Section("");
        return buttons!.Put<Button>(name, button => { button.Text = text; button.Clicked = clicked; });
    }

    /// <summary>A button for what wipes progress: it asks first.</summary>
    protected Button AddDestructiveButton(string name, string text, Action clicked)
    {
        var button = AddButton(name, text, () => Confirm(text, clicked));
        button.Kind = ButtonKind.Danger;
        return button;
    }

    /// <summary>
    /// Cancel stands first so that Escape picks it. The prompt goes on the parent, over the sibling
    /// windows too.
    /// </summary>
    protected void Confirm(string action, Action confirmed) =>
        DebugPrompt.Show(Object.Parent!, action, "This wipes progress and can't be undone.", ("Cancel", () => { }), ("Confirm", confirmed));

    protected Label AddLine(string name) => Body.Put<Label>(name, label => label.Wraps = true);

    /// <summary>Shows a result in the status line and writes it to the log.</summary>
    protected void Report(string text)
    {
        DebugLog(text);
        Log.Info(text);
    }

    protected static void Switch(SceneObject? thing) => thing.OrNone()?.SetActive(!thing!.IsActiveSelf);

    protected static Toggle PutTab(ToggleGroup group, string name) =>
        group.Put<Toggle>(name, toggle => { toggle.Text = name; toggle.Kind = ButtonKind.Tab; toggle.Group = group; });

    protected static void DestroyChildren(SceneObject parent)
    {
        // Walks a copy, because destroying a child may change Children during the loop.
        foreach (var child in parent.Children.ToArray()) child.Destroy();
    }

    private void ShowStatus(string text, SKColor color)
    {
        someDebugText.Text = text;
        someDebugText.Color = color;
    }
}
