namespace Tavrel.Content.Check;

/// <summary>The bar of the hero's target can say who it is and what class it belongs to.</summary>
public sealed class EveryEnemyHasItsWords : Rule
{
    public override IEnumerable<Fault> Check() =>
        from one in Bestiary.All
        let character = Catalogue.Template(Bestiary.Key(one.Breed, one.Tier, one.Trade))!.Need<CreatureCharacterController>()
        from term in character.Classifications.Select(kind => $"Classification/{kind}").Append($"NPCs/{character.LocalizationNameKey}")
        where Translations.Find(term) is null
        select Fault.InTexts(term, $"{one.Breed} has no text for {term}");
}
