/*
 * Tests two places with rules of their own: crocodiles that answer a dinner bell, and a row of
 * cutters who leave one by one. Both first send the scene's enemies home and then copy in their
 * own at chosen spots, so that only these can react.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class QuarryAndFarmTests
{
    [Fact]
    public void The_dinner_bell_calls_the_crocodiles_to_the_bridge_and_lets_them_go()
    {
        using var game = new Playthrough(nameof(SceneName.Abandoned_Crocodile_Nursery));
        game.SendEnemiesHome();
        game.PutHero(new(-34, 0, -20));
        var crocodiles = new Vector3[] { new(-8.8f, 0, -12), new(8.8f, 0, 14), new(22, 0, 7.7f) }
            .Select(at => Catalogue.Template(Bestiary.Key(Breed.Crocodile, Tier.T4))!.Copy(at, Quaternion.Identity)
                .Need<EnemyCharacterController>()).ToArray();
        game.Wait(0.5f);
        // Taken after half a second, when the copies have settled, as these are the spots they
        // must return to.
        var homes = crocodiles.Select(one => one.Position).ToArray();
        World.Find<HandbagFarm.DinnerBell>()!.Ring();
        // They have 20 seconds to gather in the strip about the origin, then 45 to get back within
        // 1.5 units of where each began.
        game.Until(() => crocodiles.All(one => MathF.Abs(one.Position.Z) < 4 && MathF.Abs(one.Position.X) < 12), 20);
        game.Until(() => crocodiles.Zip(homes).All(pair => Vector3.Distance(pair.First.Position, pair.Second) < 1.5f), 45);
    }

    [Fact]
    public void Who_leaves_the_row_leaves_his_coat_and_only_a_guard_who_looks_whistles()
    {
        using var game = new Playthrough(nameof(SceneName.Stone_Quarry));
        game.SendEnemiesHome();
        var row = World.Find<TheQuarry.Sum>()!;
        Send(2);
        Assert.True(row.Places[2].Coat.IsActive);

        var at = row.Places[9].Cutter.Position;
        var guard = Catalogue.Template(Bestiary.Key(Breed.Guard, Tier.T4))!.Copy(at - Vector3.UnitZ * 5, Euler.Of(180))
            .Need<EnemyCharacterController>();
        game.Wait(0.3f);
        // Set again because he may have turned during the wait; he must have his back to the row
        // when number 9 goes.
        guard.Object.Yaw = 180;
        Send(9);
        Assert.False(guard.movementController!.isHunting);
        guard.Object.Yaw = 0;
        Send(10);
        Assert.True(guard.movementController.isHunting);

        game.Restart();
        game.Wait(1);
        // The row is looked up again after the restart, so the numbers come from what was saved.
        // Number 9 counts although no guard saw him go.
        Assert.Equal([2, 9, 10], World.Find<TheQuarry.Sum>()!.Gone.Order());
        Assert.False(World.FindObject("Number 9", inactiveToo: true)!.IsActive);

        void Send(int number)
        {
            var asks = row.Places[number].Cutter.Need<SimpleInteractionObject>();
            // With no time to hold, the single call below completes the interaction, and the hero
            // need not be near.
            asks.InteractionTime = 0;
            asks.ApplyInteraction(default, out _);
        }
    }
}
