/*
 * Plays one fight twice and compares the resting places exactly, so any chance or timing that does
 * not come from the seed fails the test.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class RepeatTests
{
    [Fact]
    public void The_same_seed_plays_the_same_game_down_to_where_the_dead_lie() => Assert.Equal(Brawl(), Brawl());

    private static Vector3[] Brawl()
    {
        using var game = new Playthrough("MobTest");
        game.Wait(3);
        var enemies = World.FindAll<EnemyCharacterController>().ToList();
        foreach (var enemy in enemies.Take(12)) enemy.TakeDamage(9999, DamageType.Hit, isPlayerHit: true);
        game.Wait(3);
        // Without a body on the ground the comparison would say nothing about how the dead fall.
        Assert.Contains(enemies, enemy => enemy.Object.GetInChildren<Ragdoll>() is { IsDown: true });
        return [.. enemies.Select(enemy => enemy.Object.GetInChildren<Ragdoll>()?.Middle ?? enemy.Position)];
    }
}
