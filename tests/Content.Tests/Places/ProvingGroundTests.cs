/*
 * Sends the hero up to the floor at height 2.4 and waits for an enemy above 2.3, so that both the
 * climb and the pursuit are shown.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class ProvingGroundTests
{
    [Fact]
    public void The_hero_climbs_to_the_upper_floor_and_is_followed_there()
    {
        using var game = new Playthrough("MobTest");
        game.Click("SlotWindow/Close");
        game.PutHero(new(-3.4f, 0, 8));
        game.WalkTo(new(-12, 2.4f, 8));
        Assert.Equal(2.4f, game.HeroObject.Position.Y, 0.05f);
        game.Until(() => LocationSettings.Instance!.EnemyBaseControllers.Exists(enemy => enemy.Position.Y > 2.3f));
    }
}
