namespace Tavrel.Content.Check;

/// <summary>Only tiers of one family share a picture, since each tier is drawn in materials of its own.</summary>
public sealed class EveryItemHasItsPicture : Rule
{
    public override IEnumerable<Fault> Check()
    {
        InterfaceAssets.Pictures.Prepare();
        var shown = new Dictionary<(string Icon, int Tier), string>();
        foreach (var row in Table.Read(Path.Combine(ContentFolder.Of("Items"), "items.tsv")))
        {
            var look = (Icon: row["icon"], Tier: Math.Max(1, row.Whole("tier")));
            if (!InterfaceAssets.Pictures.Has(look.Icon)) yield return Fault.In(row, $"there is no picture \"{look.Icon}\"");
            if (!shown.TryAdd(look, row["name"])) yield return Fault.In(row, $"{row["name"]} looks the same as {shown[look]}");
        }
    }
}
