namespace Tavrel.Content.Tests.Enemies;

/// <summary>What a clerk of the second tier throws on his way to the hero.</summary>
public class ThrowTests : OnTheLawn
{
    [Theory, InlineData(0, true), InlineData(0.4f, true), InlineData(0.9f, false)]
    public void Who_has_left_the_lane_before_it_flies_is_not_hit_and_the_thrower_is_open(float aside, bool isHit)
    {
        var clerk = Catalogue.Template(Bestiary.Key(Breed.Walker, Tier.T2, Trade.Clerk))!.Copy(new(0, 0, 6), Euler.Of(180)).Need<EnemyCharacterController>();
        clerk.movementController!.HasTakenDamage = true;
        game.Until(() => clerk.animator is { StateTag: "Slam", Progress: > 0.5f }, 6);
        Assert.InRange(Vector3.Distance(Hero.Position, clerk.Position), 2, 4.5f);
        Assert.True(clerk.movementController.Marks(Hero.Position));
        float before = HeroHealth;
        game.PutHero(clerk.Position - Vector3.UnitZ * 3.5f + clerk.Object.Right * aside);
        Assert.Equal(isHit, clerk.movementController.Marks(Hero.Position));
        game.Until(() => clerk.animator.StateTag == "Open", 2);
        game.Wait(0.6f);
        Assert.Equal(isHit, HeroHealth < before);
        Assert.Equal("Open", clerk.animator.StateTag);
    }
}
