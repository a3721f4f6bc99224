namespace Tavrel.Content.Check;

/// <summary>Each place on the chart of the round leads somewhere, and has its name, a remark and a drawing. So has each on the map.</summary>
public sealed class EveryPinIsComplete : Rule
{
    public override IEnumerable<Fault> Check()
    {
        var drawings = Table.Read(ContentFolder.Of("Round/Sheet/drawings.tsv")).Select(row => row["name"]).ToHashSet();
        foreach (var spot in Chart.Spots)
            if (spot.Kind != "printed" && !drawings.Contains(spot.Row["drawing"])) yield return Fault.In(spot.Row, $"{spot.Key} has no drawing");
        foreach (var pin in Pin.All)
        {
            var place = pin.Configuration();
            if (!place.IsBuilt) yield return Fault.In(pin.Row, $"{pin.Id} leads to \"{pin.Row["scene"]}\", which is no place");
            foreach (string term in (string[])[place.NameTerm, place.DescriptionTerm])
                if (Translations.Find(term) is null) yield return Fault.InTexts(term, $"{pin.Id} has no text for {term}");
            if (!drawings.Contains(pin.Row["drawing"])) yield return Fault.In(pin.Row, $"{pin.Id} has no drawing");
        }
    }
}
