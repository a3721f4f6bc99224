namespace Tavrel.Content.Check;

/// <summary>Of two texts for one term, the player would read only the last.</summary>
public sealed class EveryTermIsWrittenOnce : Rule
{
    public override IEnumerable<Fault> Check()
    {
        var texts = Directory.GetFiles(ContentFolder.Of("Texts/English")).Concat(ContentFolder.Named("English.tsv"));
        var twins = from file in texts from entry in Translations.Entries(file) group file by entry.Term into same where same.Count() > 1 select same;
        return twins.Select(same => Fault.InTexts(same.Key, $"{same.Key} stands in {string.Join(" and in ", same.Select(Path.GetFileName))}"));
    }
}
