namespace Tavrel.Content.Screens;

/// <summary>Makes the panels that stand beside the bag: a box, a bench, a shop.</summary>
internal static class SidePanels
{
    /// <summary>Below the panel's strap.</summary>
    public const float Top = 96;

    /// <summary>The widest that leaves room for the hero, and the widest of all.</summary>
    public const float Narrow = BagLayout.Narrow, Wide = 1130;

    /// <summary>
    /// A window that opens beside the bag. <c>ItemWindows.Get&lt;T&gt;()</c> makes it, on an object that lives as long as the game;
    /// showing the window of its rules opens the bag with the panel.
    /// </summary>
    /// <param name="fill">Sets the window up, fills its panel, and says by which rules items move.</param>
    public static void Register<T>(string name, string term, string icon, float width, Func<T, Panel, WindowRules> fill) where T : Component, new() =>
        ItemWindows.Register(() =>
        {
            var main = InventoryMain.Instance!;
            var holder = new SceneObject(name + "Window", main.Object);
            holder.SetActive(false); // it is created with everything set
            var window = holder.Add<T>();
            var side = Put(main.uiRoot!.Need<BagScreen>(), name, term, icon, width);
            var rules = fill(window, side.Object.Need<Panel>());
            side.window = rules.window;
            holder.SetActive(true);
            InventoryWindow.Instance!.OpenWith(rules);
            return window;
        });

    /// <summary>An empty panel as high as the bag's, switched off.</summary>
    public static SidePanel Put(BagScreen screen, string name, string term, string icon, float width)
    {
        var panel = screen.panels.Put<Panel>(name, panel => { panel.Term = term; panel.Icon = icon; });
        panel.Object.SetActive(false);
        panel.Area.Size = new(width, BagCanvas.PanelHeight);
        var side = panel.Object.Add<SidePanel>(side => side.hidesHero = width > Narrow);
        screen.sides.Add(side);
        return side;
    }

    /// <summary>A slot for each place of the collection, from the upper left of the parent.</summary>
    public static SlotGrid Slots(Component parent, string name, ItemCollectionBase collection, int columns, int rows, float left, float top,
        Func<SceneObject, ItemCollectionSlot>? addSlot = null)
    {
        var grid = parent.Put<Grid>(name, grid => grid.Columns = columns);
        grid.Area.At(left, top, Sizes.Slots(columns), Sizes.Slots(rows));
        return grid.Object.Add<SlotGrid>(slots =>
        {
            if (addSlot != null) slots.addSlot = addSlot;
            slots.collection = collection;
        });
    }

    /// <summary>The arrows stay among the slots, so that the chosen one remains so: every button has a key of its own.</summary>
    /// <param name="key">An action of <see cref="GameKeys"/>; <see cref="GameKeys.TakeAll"/> is that of a panel's main button.</param>
    public static Button Button(Component parent, string name, string term, string? icon, string key, Action clicked) =>
        parent.Put<Button>(name, button =>
        {
            button.Term = term;
            button.Icon = icon;
            button.Action = key;
            button.Clicked = clicked;
            button.TakesFocus = false;
            button.IgnoresSecondClick = true;
        });
}
