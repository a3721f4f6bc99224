/*
 * Holds the shop's list in its given order and finds one entry by its pack.
 */
namespace Tavrel.Game.Commerce;

public sealed class StorePacksConfig(IReadOnlyList<PackConfig> packs)
{
    public static readonly PackConfig defaultPack = new(Pack._unknown);
    /// <summary>
    /// The first of two entries with the same pack wins; without DistinctBy the second would make
    /// ToDictionary throw.
    /// </summary>
    private readonly Dictionary<Pack, PackConfig> dictPacks = packs.DistinctBy(config => config.pack).ToDictionary(config => config.pack);

    public IReadOnlyList<PackConfig> packs { get; } = packs;

    public PackConfig Get(Pack pack)
    {
        if (dictPacks.TryGetValue(pack, out var config)) return config;
        Log.Error("Not found pack " + pack);
        return defaultPack;
    }
}
