namespace Tavrel.Debug;

/// <summary>The own window of any other place: shows or hides all of its props that have one name, to find what costs frames.</summary>
public sealed class CaveDebug : DebugListWindow
{
    public override string Title => "Props";
    protected override int Columns => 3;

    protected override IEnumerable<DebugEntry> Entries() =>
        from prop in World.FindAll<Prop>(inactiveToo: true)
        group prop by prop.Name into props
        orderby props.Count() descending
        select new DebugEntry(props.Key, () => Toggle([.. props.Where(prop => prop != null)]), $"{props.Key} ({props.Count()})");

    private static void Toggle(Prop[] props)
    {
        bool isShown = props.Any(prop => prop.Enabled);
        foreach (var prop in props) prop.Enabled = !isShown;
    }
}
