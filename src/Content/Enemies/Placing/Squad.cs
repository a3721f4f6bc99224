namespace Tavrel.Content.Enemies;

/// <summary>
/// A number of one kind in a wave, in the tier that suits the hero. A tuple will do: <c>(Breed.Runner, 2)</c>, <c>(Trade.Miner, 3)</c>.
/// </summary>
/// <param name="Key">The key of the template in a tier.</param>
public sealed record Squad(Func<Tier, string> Key, int Count)
{
    /// <summary>One of the cast, if he has talked to the hero until now. He begins where he stood.</summary>
    public TypeCharacter? Who { get; init; }

    /// <summary>What each has on him beside the finds of his kind.</summary>
    public ItemSet[] Carries { get; init; } = [];

    /// <summary>Bots of a faction, with gear of their own.</summary>
    public static Squad Armed(Breed faction, int count) => new(tier => Bots.Key(faction, tier), count);

    /// <summary>One who is a tier above the others.</summary>
    public static Squad Senior(Breed breed) => new(tier => Bestiary.Key(breed, Bestiary.SeniorTo(tier)), 1);

    public static implicit operator Squad(Breed breed) => (breed, 1);

    public static implicit operator Squad(Trade trade) => (trade, 1);

    public static implicit operator Squad((Breed Breed, int Count) group) => new(tier => Bestiary.Key(group.Breed, tier), group.Count);

    public static implicit operator Squad((Trade Trade, int Count) group) => new(tier => Bestiary.Key(Breed.Walker, tier, group.Trade), group.Count);
}
