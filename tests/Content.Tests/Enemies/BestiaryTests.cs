namespace Tavrel.Content.Tests.Enemies;

public sealed class BestiaryTests : OnTheLawn
{
    [Fact]
    public void Every_kind_notices_hurts_falls_and_is_found_again_as_a_body()
    {
        var kinds = Bestiary.All.Where(kind => kind.Tier == Tier.T1 && !Bestiary.IsBoss(kind.Breed))
            .Select(kind => Bestiary.Key(kind.Breed, kind.Tier, kind.Trade)).ToList();
        foreach (string key in kinds)
        {
            GameManager.Instance!.SaveHP(100);
            game.PutHero(default);
            var one = Catalogue.Template(key)!.Copy(new Vector3(0, 0, 2.4f)).Need<CreatureCharacterController>();
            if (one is EnemyCharacterController) game.Until(() => HeroHealth < 100, 5, $"{key} has hurt him");
            else game.Until(() => one.Position.Z > 4, 3, $"{key} has fled");
            FillPockets(one);
            Strike(one, 9999);
            game.Until(() => !Hero.IsDead && !Hero.forcedOut, 5); // some blows throw him down
        }
        GoAwayAndComeBack();
        Assert.Equal(kinds.Count, World.FindAll<MonsterLootObject>().Count);
    }

    [Fact]
    public void A_preacher_wakes_those_in_earshot_unless_he_is_taken_first()
    {
        EnemyCharacterController near = Put(Breed.Walker, 0, 17), far = Put(Breed.Walker, 0, 24), preacher = Put(Breed.Preacher, 0, 6);
        game.Until(() => preacher.animator.StateTag == "Special");
        Strike(preacher, 99);
        game.Wait(2);
        Assert.False(near.movementController!.isHunting);

        Put(Breed.Preacher, 1, 6);
        game.Until(() => near.movementController.isHunting, 3);
        Assert.False(far.movementController!.isHunting);
    }

    [Fact]
    public void A_blow_fired_by_its_trigger_alone_lands()
    {
        var walker = Put(Breed.Walker, 0, 1.6f);
        walker.movementController!.Enabled = false;
        game.Step();
        walker.animator.SetTrigger("Attack1Trigger");
        game.Until(() => HeroHealth < 100, 2);
    }
}
