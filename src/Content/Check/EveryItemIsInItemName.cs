namespace Tavrel.Content.Check;

/// <summary>
/// The table and the enumeration hold the same items under the same numbers, without gaps. Both are written by hand, since the numbers stand in
/// people's saves: whoever moves a line by mistake is told so here.
/// </summary>
public sealed class EveryItemIsInItemName : Rule
{
    public override IEnumerable<Fault> Check()
    {
        var rows = Table.Read(Path.Combine(ContentFolder.Of("Items"), "items.tsv")).ToArray();
        foreach (var (id, row) in rows.Index())
        {
            if (row.Whole("id") != id) yield return Fault.In(row, $"{row["name"]} should have the number {id}, the next one");
            if ($"{(ItemName)id}" != row["name"]) yield return Fault.In(row, $"src/Game/Items/ItemName.cs lacks {row["name"]} = {id}");
        }
        foreach (var name in Enum.GetValues<ItemName>().Skip(rows.Length))
            yield return Fault.In(rows[^1], $"there is no line for {name}, which is in ItemName");
    }
}
