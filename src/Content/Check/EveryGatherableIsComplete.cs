namespace Tavrel.Content.Check;

/// <summary>Whatever can be gathered has its words and a tool that bites, and the table of tools agrees with the table of items.</summary>
public sealed class EveryGatherableIsComplete : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (var row in Gatherables.Rows)
        {
            var thing = Catalogue.Template(Gatherables.KeyOf(row))!.Need<InteractionObject>();
            if (Translations.Find(thing.ObjectName) is null) yield return Fault.InTexts(thing.ObjectName, $"{thing.ObjectName} has no text");
            if (thing is StruckObject { RequiresTool: false }) yield return Fault.In(row, "no tool is good enough for it");
        }

        foreach (var line in WorkTools.All)
            if (ItemManager.database[line.Item] is EquippableInventoryItem held && held.instrument != (WorkTools.IsItself(line) ? line.Tool : RequiredInstrument.None))
                yield return Fault.In(line.Row, $"items.tsv says that {line.Item} is the tool {held.instrument}");
    }
}
