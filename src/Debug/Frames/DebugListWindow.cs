namespace Tavrel.Debug;

/// <param name="Name">What the filter searches.</param>
/// <param name="Text">The button's label, where it is not the name.</param>
public sealed record DebugEntry(string Name, Action Pressed, string? Text = null, string? Picture = null);

/// <summary>A developer window that is a list of buttons, narrowed by a filter and by tabs. The list is made anew at each showing.</summary>
public abstract class DebugListWindow : DebugWindow
{
    public InputField filterField = null!;
    public Button clearFilterField = null!;
    public SceneObject itemsContainer = null!;

    /// <summary>The chosen one of <see cref="Tabs"/>.</summary>
    protected string Tab { get; private set; } = "";
    protected virtual IEnumerable<string> Tabs => [];
    protected virtual int Columns => 2;

    /// <summary>What the names of the entries' objects begin with.</summary>
    protected virtual string Prefix => "";

    protected abstract IEnumerable<DebugEntry> Entries();

    public void ClearFilterField() => filterField.Text = "";

    protected override void Build()
    {
        var row = Body.Put<Row>("Filter", row => { row.Spacing = 8; row.StretchesWidth = false; });
        filterField = row.Put<InputField>("FilterField", field => field.Placeholder = "Filter");
        filterField.Area.Flexible = new(1, 0);
        filterField.Changed = _ => Refill();
        clearFilterField = row.Put<Button>("ClearFilter", button => { button.Text = "Clear"; button.Clicked = ClearFilterField; });
        if (Tabs.Any()) BuildTabs();
        itemsContainer = PutGrid(Body, "Entries", Columns).Object;
    }

    protected override void SwitchedOn() => Refill();

    protected bool Matches(string name) => name.Contains(filterField.Text, StringComparison.OrdinalIgnoreCase);

    /// <summary>An entry that wipes progress: it asks first.</summary>
    protected DebugEntry Destructive(string name, Action pressed) => new(name, () => Confirm(name, pressed));

    protected void Refill()
    {
        DestroyChildren(itemsContainer);
        foreach (var entry in Entries().Where(entry => Matches(entry.Name)))
        {
            var button = itemsContainer.Put<Button>(Prefix + entry.Name, button =>
            {
                button.Text = entry.Text ?? entry.Name;
                button.Kind = ButtonKind.Row;
                button.Clicked = entry.Pressed;
            });
            if (entry.Picture == null) continue;
            var icon = button.Put<Picture>("Picture", picture => { picture.Image = entry.Picture; picture.Style = PictureStyle.Item; });
            icon.TakesPointer = false;
            icon.Area.Place(Side.Right, -6, 0, 40, 40);
        }
    }

    private void BuildTabs()
    {
        var group = PutGrid(Body, "Tabs", 4).Object.Add<ToggleGroup>();
        Tab = Tabs.First();
        foreach (string tab in Tabs)
        {
            var toggle = PutTab(group, tab);
            toggle.IsOn = tab == Tab;
            toggle.Changed = isOn => { if (isOn) Choose(tab); };
        }
    }

    private void Choose(string tab)
    {
        Tab = tab;
        if (filterField.Text == "") Refill();
        else ClearFilterField();
    }
}
