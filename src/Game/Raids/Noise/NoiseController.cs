/*
 * Turns noise points into queued enemies. Started draws the waves for the current faction and
 * tier; until then Waves is empty and noise brings nobody. IncreasedNoiseLevel moves the level,
 * hands the next wave to the spawner through RunWave, shows the bar and saves. The level and
 * activatedWaves belong together: both are recorded, and Quieten resets both, so the waves begin
 * again from the first. The hunt after a reanimation runs apart from all this.
 */
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>How loud the hero has been. Each threshold brings a wave; two minutes after the top it is quiet again, with a lower ceiling.</summary>
public sealed class NoiseController : RaidSceneRecord<RaidNoiseController_DataSO>
{
    public const int TIME_LOOP_WAVE = 120;

    private static readonly InstanceHolder<NoiseController> only = new();

    private bool isClearStart;

    public NoiseBarView? noiseBarView;

    public static NoiseController? Instance => only.Value;

    public int noiseLevel { get; private set; }
    public int maxNoiseLevel { get; private set; } = 100;
    public int activatedWaves { get; private set; }

    /// <summary>In the order of their thresholds; drawn anew on every visit.</summary>
    public WaveData[] Waves { get; set; } = [];

    /// <summary>One wave at most starts with each noise.</summary>
    public void IncreasedNoiseLevel(int value)
    {
        // Thresholds have to rise strictly, because waves are started by index; otherwise the
        // noise is dropped whole, without a save.
        if (Waves.Zip(Waves.Skip(1)).Any(pair => pair.First.startOnNoise >= pair.Second.startOnNoise))
        {
            Log.Warn("Wave`s level noise must be increasing");
            return;
        }
        if (noiseLevel < maxNoiseLevel)
        {
            noiseLevel = Math.Clamp(noiseLevel + value, 0, maxNoiseLevel);
            // The index moves on before the wave runs. A leap from 0 to 60 passes 23 and 49 but
            // starts only the first wave; the second waits for the next noise.
            if (activatedWaves < Waves.Length && noiseLevel >= Waves[activatedWaves].startOnNoise) RunWave(Waves[activatedWaves++]);
            noiseBarView?.Show(noiseLevel / 100f);
        }
        if (noiseLevel >= maxNoiseLevel && !isClearStart)
        {
            // With a second threshold of 49 the ceiling drops to 50, so later rounds reach the
            // first two waves but not those at 73 and 100.
            if (Waves.Length > 1) maxNoiseLevel = Waves[1].startOnNoise + 1;
            // Keeps further noise during the countdown from starting a second one.
            isClearStart = true;
            After(TIME_LOOP_WAVE, Quieten);
        }
        Save();
    }

    public void Quieten()
    {
        noiseLevel = activatedWaves = 0;
        isClearStart = false;
        Save();
    }

    /// <summary>After a reanimation they take up the hunt again, one after the other.</summary>
    public void ActivateHuntEnemies() => StartRoutine(Hunt(World.FindAll<EnemyMovementController>()));

    protected override RaidNoiseController_DataSO CreateSaveState() => new() { noise = noiseLevel, countActivatedWaves = activatedWaves };

    protected override void Read(RaidNoiseController_DataSO record)
    {
        noiseLevel = record.noise;
        activatedWaves = Math.Max(0, record.countActivatedWaves);
    }

    protected override void Created()
    {
        base.Created();
        only.Value = this;
    }

    protected override void Started() =>
        Waves = Object.Get<NoizeWavesManager>()?.GetWaves(NeighborLocationFromRaiders.CurrentFaction, GameManager.Instance!.Tier) ?? [];

    private static void RunWave(WaveData wave)
    {
        if (World.Find<RaidEnemySpawnerBehaviour>() is not { } spawner) return;
        Status.Instance?.AddQuestMessage("Raiders/Message_Heard");
        foreach (var (count, enemy) in wave.enemies)
            for (int i = 0; i < count; i++) spawner.AddEnemyToSpawn(enemy);
    }

    private static IEnumerator<Wait> Hunt(List<EnemyMovementController> enemies)
    {
        while (true)
        {
            // The null test stands first, since the others reach into the enemy.
            enemies.RemoveAll(enemy => enemy == null || enemy.Object.Need<EnemyCharacterController>().IsDead || enemy.isHunting);
            if (enemies.Count == 0) yield break;
            Chance.Of(enemies).isHunting = true;
            yield return Wait.Seconds(Chance.Range(5, 15));
        }
    }
}
