using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

public readonly record struct LootLevelDepending(Tier QuestTier, LootGeneratorSettings Generator);

/// <summary>A loot table for each tier of the hero.</summary>
public sealed class LootLevelDependingSettings
{
    public LootLevelDepending[] Loot = [];

    public LootGeneratorSettings Current => For(GameManager.Instance?.Tier ?? Tier.T1);

    /// <summary>The first one stands in for those that are missing.</summary>
    public LootGeneratorSettings For(Tier tier) => Loot.FirstOrDefault(entry => entry.QuestTier == tier, Loot[0]).Generator;
}
