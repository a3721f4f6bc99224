namespace Tavrel.Content.Check;

public sealed class EveryItemHasItsPicture : Rule
{
    public override IEnumerable<Fault> Check()
    {
        InterfaceAssets.Pictures.Prepare();
        return Table.Read(Path.Combine(ContentFolder.Of("Items"), "items.tsv"))
            .Where(row => !InterfaceAssets.Pictures.Has(row["icon"]))
            .Select(row => Fault.In(row, $"there is no picture \"{row["icon"]}\""));
    }
}
