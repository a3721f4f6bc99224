namespace Tavrel.Content.Check;

/// <summary>The settings list every action that has keys, so each needs a name that the player can read.</summary>
public sealed class EveryActionHasAName : Rule
{
    public override IEnumerable<Fault> Check() => Controls.Actions.Names.Select(action => "Keys/" + action)
        .Where(term => Translations.Find(term) is null).Select(term => Fault.InTexts(term, $"{term} has no text"));
}
