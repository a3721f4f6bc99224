namespace Tavrel.Content.Tests.Enemies;

/// <summary>The moves by which one kind is told from another, and what answers them.</summary>
public sealed class OwnMovesTests : OnTheLawn
{
    [Theory, InlineData(Breed.Wolf), InlineData(Breed.Cook), InlineData(Breed.Wildman)]
    public void Who_jumps_throws_down_whoever_stays_on_the_spot(Breed breed)
    {
        var foe = UntilItIsRaised(Bestiary.Key(breed, Tier.T3));
        game.Until(() => Hero.forcedOut, 2);
        Assert.True(HeroHealth < 100);
        Assert.Equal("Special", foe.animator.StateName);
    }

    [Theory, InlineData(Breed.Wolf), InlineData(Breed.Cook), InlineData(Breed.Wildman)]
    public void Whoever_runs_towards_one_who_jumps_is_missed_and_finds_it_open(Breed breed)
    {
        var foe = UntilItIsRaised(Bestiary.Key(breed, Tier.T3));
        game.Wait(0.3f);
        var ahead = -foe.Object.Forward;
        game.Until(() =>
        {
            if (foe.movementController!.Marks(Hero.Position)) game.Steer(Hero.Position + ahead * 2);
            else game.Halt();
            return foe.movementController.IsOpen;
        }, 3);
        Assert.Equal(100, HeroHealth);
        Assert.InRange(foe.movementController!.TurnLeft, 0.5f, 1);
    }

    [Theory, InlineData(1.2f, true), InlineData(-0.8f, false)]
    public void A_storeman_sweeps_what_is_before_him_and_nothing_behind_him(float ahead, bool hits)
    {
        var storeman = UntilItIsRaised(Bestiary.Key(Breed.Walker, Tier.T2, Trade.Storeman));
        game.PutHero(storeman.Position + storeman.Object.Forward * ahead);
        game.Until(() => storeman.animator.StateName == "Special", 2);
        game.Step();
        Assert.Equal(hits, HeroHealth < 100);
    }

    private EnemyCharacterController UntilItIsRaised(string key)
    {
        var foe = Catalogue.Template(key)!.Copy(new Vector3(0, 0, 5), Euler.Of(180)).Need<EnemyCharacterController>();
        game.Step();
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => foe.animator.StateTag == "Slam", 6);
        return foe;
    }
}
