namespace Tavrel.Content.Check;

/// <summary>A name that fits under a slot, and a description that fits into the window beside it.</summary>
public sealed class EveryItemHasItsTexts : Rule
{
    public override IEnumerable<Fault> Check() =>
        from row in Table.Read(Path.Combine(ContentFolder.Of("Items"), "items.tsv"))
        from text in new[] { (Term: $"Items_Name/Item_{row["id"]}", Least: 2, Most: 24),
            (Term: $"Items_Desc/Item_{row["id"]}", Least: 10, Most: 110) }
        let length = Translations.Find(text.Term)?.Length ?? 0
        where length < text.Least || length > text.Most
        select Fault.InTexts(text.Term, length == 0 ? $"{row["name"]} has no {text.Term}"
            : $"{text.Term} has {length} characters, not {text.Least} to {text.Most}");
}
