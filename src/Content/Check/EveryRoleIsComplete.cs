namespace Tavrel.Content.Check;

/// <summary>Whoever can speak can also stand in a place: he has a name, and a shape for every word of his two lines.</summary>
public sealed class EveryRoleIsComplete : Rule
{
    public override IEnumerable<Fault> Check() =>
        from role in Role.All
        where role.Outfit.Wear.Length == 0 || Translations.Find("NPCs/" + role.NameKey) is null || !Enum.IsDefined(role.Bearing)
        select Fault.In("cast.tsv", $"{role.Who}", $"{role.Who} has no name, clothes or bearing");
}
