namespace Tavrel.Content.Tests.Fight;

public sealed class SurroundedTests : InTheRing
{
    [Fact]
    public void One_arm_goes_up_at_a_time_and_everybody_gets_his_turn()
    {
        EnemyCharacterController[] foes = [.. Enumerable.Range(0, 4).Select(i => Enemy(5 + i % 2, Breed.Runner, i * 1.5f - 2))];
        HashSet<EnemyCharacterController> struck = [];
        foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
        for (float passed = 0; passed < 12; passed += Playthrough.Frame)
        {
            State.SaveHP(100);
            game.Step();
            var raised = Array.FindAll(foes, IsRaised);
            Assert.True(raised.Length < 2, $"{raised.Length} strike at once after {passed:0.0} s");
            struck.UnionWith(raised);
        }
        Assert.Equal(4, struck.Count);
        foreach (var foe in foes)
        {
            float apart = foes.Where(other => other != foe).Min(other => Vector3.Distance(other.Position, foe.Position));
            Assert.True(apart > 0.75f, $"two stand {apart:0.00} m from each other");
        }
    }

    [Fact]
    public void Whoever_was_thrown_down_finds_his_feet_before_the_next_arm_goes_up()
    {
        var foe = Enemy(2, Breed.Runner);
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => IsRaised(foe), 5);
        Hero.ApplyForce(Vector3.UnitZ, 300);
        game.Until(() => !IsRaised(foe), 2);
        while (Hero.forcedOut)
        {
            game.Step();
            Assert.False(IsRaised(foe), "he is struck at while he lies there");
        }
        game.Until(() => IsRaised(foe), 5);
    }

    [Fact]
    public void A_step_back_over_the_end_of_the_road_can_be_taken_back_in_a_fight()
    {
        int left = 0;
        void Left() => left++;
        LocationExit.PlayerLeftTheLocation += Left;
        var road = new SceneObject("Road out") { Position = new(0, 0, -8) };
        road.Add<Collider>(volume => { volume.Size = new(6, 3, 4); volume.IsVolume = true; });
        road.Add<LocationExit>(exit => exit.SceneNameTo = GameManager.Scenes[SceneName.MapScene]);
        game.PutHero(new(0, 0, -4));
        Enemy(1.5f, Breed.Runner).movementController!.HasTakenDamage = true;
        game.Wait(0.5f);

        game.PutHero(new(0, 0, -6.4f));
        game.Wait(0.5f);
        game.PutHero(new(0, 0, -4));
        game.Wait(1.5f);
        Assert.Equal(0, left);

        game.PutHero(new(0, 0, -6.4f));
        game.Wait(1.5f);
        LocationExit.PlayerLeftTheLocation -= Left;
        Assert.Equal(1, left);
    }

    private static bool IsRaised(EnemyCharacterController foe) => foe.animator.StateTag == "WindUp";
}
