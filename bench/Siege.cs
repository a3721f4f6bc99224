/*
 * Measures what the game logic costs per frame while a large wave hunts the hero. Print sets up
 * the wave and the companion, then calls Play twice on the same world, first for the arrival and
 * then for the fight. Only the median of the fight decides the result; the other figures are just
 * printed.
 */
using System.Diagnostics;
using Tavrel.Content.Enemies;
using Tavrel.Content.Npcs;

namespace Tavrel.Bench;

/// <summary>Forty enemies come in as a wave and hunt the hero and his companion past the traps of Blind Drift. Nobody may die.</summary>
internal static class Siege
{
    private const float Frame = 1 / 60f;
    private const double Bar = 2;

    /// <returns>Whether the logic of a frame keeps the bar.</returns>
    public static bool Print()
    {
        PlaceSheets.Enter("Cave1TEST2");
        var wave = World.Find<SimpleWaveSpawn>()!;
        Breed[] kinds = [Breed.Walker, Breed.Walker, Breed.Walker, Breed.Runner, Breed.Cook, Breed.Spitter, Breed.Bruiser, Breed.Guard, Breed.Rat];
        // Nine entries and the smuggler make ten groups of four, 40 enemies, 12 of them walkers.
        wave.WaveSpawnSettings = [new() { EnemySettings = [.. kinds.Select(kind => Bestiary.Key(kind)).Append(Bots.Key(Breed.Smuggler))
            .Select(key => new WaveEnemySettings { Enemy = key, Count = 4 })] }];
        wave.Preload(wave.WaveSpawnSettings[0].EnemySettings.Select(group => group.Enemy));
        var companion = Catalogue.Template(Followers.Key(TypeCharacter.Rick))!.Copy(new Vector3(28, 0, 1)).Need<FollowerCharacterController>();
        World.Advance(Frame);
        companion.StartFollowMainCharacter();
        companion.EnableAsTarget();

        wave.StartWave();
        double[] coming = Play(seconds: 13), fighting = Play(seconds: 60);
        double median = fighting[fighting.Length / 2];
        Console.WriteLine($"the wave comes in   slowest frame {coming[^1]:0.0} ms, slowest 1% {coming[coming.Length * 99 / 100]:0.00} ms");
        Console.WriteLine($"{PlayerMainCharacterController.Instance!.HuntingEnemiesCount} hunt             logic {median:0.00} ms, "
            + $"slowest 1% {fighting[fighting.Length * 99 / 100]:0.00} ms; the bar is {Bar} ms");
        return median <= Bar;
    }

    /// <returns>The milliseconds of each frame, sorted.</returns>
    private static double[] Play(int seconds)
    {
        var hero = PlayerMainCharacterController.Instance!;
        var times = new double[(int)(seconds / Frame)];
        for (int i = 0; i < times.Length; i++)
        {
            // Health is refilled before each frame, for those who have just spawned too, so that
            // the crowd stays whole and the load steady.
            GameManager.Instance!.SaveHP(100);
            foreach (var one in World.FindAll<LootCharacterController>())
            {
                one.Health = one.StartHealth = 9999;
                (one as EnemyCharacterController)?.HitDamage = 1;
            }
            // Every 600 frames, ten seconds of game time, the hero is sent to the other end: X 4
            // at frame 0, X 30 at 600, X 4 again at 1200.
            if (i % 600 == 0) hero.movementController.MoveTo(new(i % 1200 == 0 ? 4 : 30, 0, 2), 0.5f);
            // The clock covers World.Advance alone; the refilling above stays out, and nothing is
            // drawn.
            long start = Stopwatch.GetTimestamp();
            World.Advance(Frame);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return [.. times.Order()];
    }
}
