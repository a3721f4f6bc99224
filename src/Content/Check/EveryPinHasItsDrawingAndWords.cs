using Tavrel.Game.Round;

namespace Tavrel.Content.Check;

/// <summary>On the chart of the round, where nothing written or drawn is cut off by the edge either, and the sheet can be drawn.</summary>
public sealed class EveryPinHasItsDrawingAndWords : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (var pin in Pin.All)
        {
            if (!Sketches.Has(pin.Row["drawing"])) yield return Fault.In(pin.Row, $"there is no drawing \"{pin.Row["drawing"]}\"");
            foreach (string term in new[] { "Round_Name/" + pin.Id, "Round_Words/" + pin.Id })
                if (Translations.Find(term) is null) yield return Fault.In(pin.Row, $"there is no text {term}");
        }
        foreach (var row in SheetDrawing.Remarks)
        {
            if (row["drawing"] is { Length: > 0 } drawing && !Sketches.Has(drawing)) yield return Fault.In(row, $"there is no drawing \"{drawing}\"");
            if (Translations.Find("Round_Remarks/" + row["term"]) is null)
                yield return Fault.In(row, $"there is no text Round_Remarks/{row["term"]}");
            if (!SheetDrawing.Holds(row)) yield return Fault.In(row, $"{row["term"]} reaches beyond the sheet");
        }
        using var sheet = SheetDrawing.Draw(.1f, new MapEdgesPE(), []);
    }
}
