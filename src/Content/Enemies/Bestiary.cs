namespace Tavrel.Content.Enemies;

/// <summary>All who can be fought or hunted, each a template in the catalogue.</summary>
[ContentModule]
public static class Bestiary
{
    private static readonly Dictionary<string, Species> species = [];

    public static readonly Tier[] Tiers = [Tier.T1, Tier.T2, Tier.T3, Tier.T4, Tier.T5];

    /// <summary>Everybody once.</summary>
    public static IEnumerable<(Breed Breed, Tier Tier, Trade Trade)> All =>
        from breed in Enum.GetValues<Breed>()
        from trade in breed == Breed.Walker ? Enum.GetValues<Trade>() : [default]
        from tier in HasTiers(breed) ? Tiers : [Tier.T1]
        select (breed, tier, trade);

    /// <summary>Places remember their enemies by this, so it never changes. Only walkers have a trade, and the harmless have no tiers.</summary>
    public static string Key(Breed breed, Tier tier = Tier.T1, Trade trade = Trade.Woodcutter) =>
        $"Enemies/{NameOf(breed, trade)}_{(HasTiers(breed) ? tier : Tier.T1)}";

    /// <summary>The tier of enemies, and of their loot, that suits a hero of this tier.</summary>
    public static Tier TierFor(Tier hero, Islands island = Islands.First) => TierOn(island, hero switch
    {
        < Tier.T1 => Tier.T1,
        Tier.T1 => Tier.T2,
        Tier.T2 or Tier.T3 => Tier.T3,
        Tier.T4 => Tier.T4,
        _ => Tier.T5,
    });

    /// <summary>
    /// One tier serves heroes for twenty levels: the third on Little Lull, the fourth on Great Lull. For the last ten of them, every second is of the next.
    /// </summary>
    public static bool HasOutgrownThem(Tier hero, Islands island) => hero == (island == Islands.First ? Tier.T3 : Tier.T4);

    /// <summary>The tier of most who work in a place. Its loot may be ahead of them.</summary>
    public static Tier StaffFor(Tier hero, Islands island) => HasOutgrownThem(hero, island) ? hero : TierFor(hero, island);

    /// <summary>The same for whoever comes to his house, where most are no stronger than he is.</summary>
    public static Tier TierAtHome(Tier hero) => (Tier)Math.Clamp((int)hero, (int)Tier.T1, (int)Tier.T5);

    /// <summary>Among enemies of the second tier there are some of the first. Whoever has grown further has no use for easy ones.</summary>
    public static Tier JuniorOf(Tier tier) => tier == Tier.T2 ? Tier.T1 : tier;

    /// <summary>Whoever the hero has been warned of, or leads a wave, is a tier above the others.</summary>
    public static Tier SeniorTo(Tier tier) => tier < Tier.T5 ? tier + 1 : tier;

    /// <summary>Great Lull begins where Little Lull leaves off: whoever is below the fourth tier here is of the fourth there.</summary>
    public static Tier TierOn(Islands island, Tier tier)
    {
        if (island == Islands.First) return tier;
        return tier < Tier.T4 ? Tier.T4 : Tier.T5;
    }

    /// <summary>One who belongs to the scene, and is remembered there under a name of his own. His record replaces the loot rolled here.</summary>
    public static SceneObject Place(string key, float x, float z, float yaw, string uniqueName) =>
        Catalogue.Template(key)!.Copy(new(x, 0, z), Euler.Of(yaw), setup: made =>
        {
            made.Need<LocationSavingObject>().UniqueName = uniqueName;
            made.Need<LootCharacterController>().RollLoot();
        });

    public static void Register()
    {
        Signs.Register();
        foreach (var (breed, tier, trade) in All) Catalogue.Add(Key(breed, tier, trade), () => EnemyTemplate.Build(SpeciesOf(breed, tier, trade)));
    }

    internal static Species SpeciesOf(Breed breed, Tier tier, Trade trade = default) =>
        species.GetValueOrDefault(Key(breed, tier, trade)) ?? (species[Key(breed, tier, trade)] = new(breed, tier, trade));

    internal static string NameOf(Breed breed, Trade trade) => breed == Breed.Walker ? $"{trade}" : $"{breed}";

    /// <summary>All but those who never fight, and the bosses.</summary>
    public static bool HasTiers(Breed breed) => breed is not (Breed.Goat or Breed.Pig or Breed.Gull or Breed.Observer) && !IsBoss(breed);

    public static bool IsBoss(Breed breed) => breed is Breed.Tollman or Breed.Dancer or Breed.Volunteer;
}
