
namespace Tavrel.Content.Tests.Enemies;

public sealed class LureTests : OnTheLawn
{
    [Fact]
    public void Whoever_has_seen_to_a_lure_goes_back_to_his_post_and_is_as_watchful_as_before()
    {
        const float Drowsy = 0.3f;
        var guard = Put(Breed.Guard, 0, 14);
        game.Step();
        var post = guard.Position;
        guard.movementController!.searchMultiplayer = Drowsy;
        var lure = new SceneObject("Bell") { LocalPosition = new(5, 0, 16) }.Add<Lure>(static bell => (bell.Seconds, bell.Attention) = (2, 0.5f));
        lure.SetOff();
        Assert.InRange(guard.movementController.searchMultiplayer, 0, Drowsy - 0.1f);
        game.Until(() => Vector3.Distance(guard.Position, lure.Position) < 2, 10);
        game.Until(() => Vector3.Distance(guard.Position, post) < 0.6f, 20);
        Assert.Equal(Drowsy, guard.movementController.searchMultiplayer, 0.001f);
    }
}
