namespace Tavrel.Content.Tests.Places;

public sealed class BunkerNineTests
{
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    [Fact]
    public void The_beams_behind_the_herbs_wake_when_the_hero_comes_and_strike_only_while_shown()
    {
        using var game = new Playthrough(nameof(SceneName.Military_bunker));
        game.SendEnemiesHome();
        game.PutHero(new(-17, 0, 2));
        Assert.Null(World.Find<LazerHandler>());
        game.PutHero(new(-23, 0, 2));
        game.Until(() => World.Find<LazerHandler>() != null, 1);

        var laser = World.Find<LazerHandler>()!;
        laser.LazerReset();
        laser.LazerShow();
        game.Wait(7);
        Assert.True(laser.isShown);
        laser.LazerReset();
        game.Until(() => !laser.isShown, 7);
        game.PutHero(laser.Position);
        game.Wait(1);
        Assert.Equal(100, GameManager.Instance!.HP);
        game.Until(() => Hero.IsDead, 4);
        Assert.True(laser.isShown);
    }
}
