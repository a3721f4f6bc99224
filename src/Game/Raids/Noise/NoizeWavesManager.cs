/*
 * Pairs each threshold with a randomly drawn group of enemies for the faction and tier;
 * NoiseController asks for this list when it starts.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Raids;

public sealed record WaveData(int startOnNoise, List<WaveEnemiesData.WaveEnemyInfo> enemies);

public sealed record WavesOnTier(Tier Tier, WaveEnemiesData[] waves);

/// <param name="Waves">The first to the fourth, each by tier.</param>
public sealed record AllWavesAreFaction(RaidFactions RaidFaction, WavesOnTier[][] Waves);

/// <summary>Who comes when a faction's store gets loud.</summary>
public sealed class NoizeWavesManager : Component
{
    public static readonly int[] Thresholds = [23, 49, 73, 100];

    public AllWavesAreFaction[] Waves = [];

    /// <summary>
    /// A faction without an entry gives an empty list. Two rows of one tier in the same group would
    /// give equal thresholds, such as 23 and 23, which IncreasedNoiseLevel rejects.
    /// </summary>
    public WaveData[] GetWaves(RaidFactions currentFaction, Tier tier) =>
    [
        .. from wave in Thresholds.Zip(Array.Find(Waves, entry => entry.RaidFaction == currentFaction)?.Waves ?? [])
           from row in wave.Second
           where row.Tier == tier
           select new WaveData(wave.First, Chance.Of(row.waves).GetWaveData()),
    ];
}
