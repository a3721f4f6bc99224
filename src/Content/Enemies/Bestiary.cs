namespace Tavrel.Content.Enemies;

/// <summary>A body and a way to fight; a row of bestiary.tsv.</summary>
public enum Breed { Walker, Runner, Cook, Spitter, Bruiser, Rat, Wolf, Crocodile, Goat }

/// <summary>What a walker turns up for.</summary>
public enum Trade { Woodcutter, Miner, Storeman, Patient, Clerk, Bather }

/// <summary>All who can be fought or hunted, each a template in the catalogue.</summary>
[ContentModule]
public static class Bestiary
{
    public static readonly Tier[] Tiers = [Tier.T1, Tier.T2, Tier.T3];

    /// <summary>Everybody once.</summary>
    public static IEnumerable<(Breed Breed, Tier Tier, Trade Trade)> All =>
        from breed in Enum.GetValues<Breed>()
        from trade in breed == Breed.Walker ? Enum.GetValues<Trade>() : [default]
        from tier in breed == Breed.Goat ? [Tier.T1] : Tiers
        select (breed, tier, trade);

    /// <summary>Places remember their enemies by this, so it never changes. Only walkers have a trade, and goats have no tiers.</summary>
    public static string Key(Breed breed, Tier tier = Tier.T1, Trade trade = Trade.Woodcutter) =>
        $"Enemies/{NameOf(breed, trade)}_{(breed == Breed.Goat ? Tier.T1 : tier)}";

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
        foreach (var (breed, tier, trade) in All)
        {
            var species = new Lazy<Species>(() => new(breed, tier, trade));
            Catalogue.Add(Key(breed, tier, trade), () => EnemyTemplate.Build(species.Value));
        }
    }

    internal static string NameOf(Breed breed, Trade trade) => breed == Breed.Walker ? $"{trade}" : $"{breed}";
}
