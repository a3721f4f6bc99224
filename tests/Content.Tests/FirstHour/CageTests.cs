/*
 * Frees the captives with the key in hand and checks that after four seconds all three have run
 * past the same corner.
 */
namespace Tavrel.Content.Tests.FirstHour;

public sealed class CageTests
{
    [Fact]
    public void All_three_from_the_cage_run_off_towards_the_bridge()
    {
        using var game = Outfitter.Begin("Main_adv_HuntTheHunters_I", "SaveTheCaptive", seed: 1);
        game.Restart($"{SceneName.LevelJungleEasy}");
        game.Wait(1);
        foreach (var enemy in World.FindAll<EnemyCharacterController>().ToArray()) enemy.Object.Destroy();
        game.PutHero(new(-26.6f, 0, 24.2f));
        Playthrough.Give(ItemName.Resources_SwallowedKey);
        game.Until(() =>
        {
            // Interact both opens the cage and turns the pages of the talk, so it is pressed until
            // someone is out and whenever words are showing.
            if (QuestAlertUI.Instance!.IsVisible || World.Find<NpcMovementController>() == null) game.Press(GameKeys.Interact);
            return World.FindAll<NpcMovementController>().Count == 3;
        }, 10);
        game.Wait(4);
        Assert.All(World.FindAll<NpcMovementController>(), legs => Assert.True(legs.Object.Position is { X: > -23, Z: > 22 }, $"{legs.Object.Position}"));
    }
}
