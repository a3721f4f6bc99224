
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

    [Fact]
    public void One_blow_beside_whoever_sees_to_a_lure_is_lost_on_him_and_the_second_fetches_him() =>
        FetchesHim(static place => LooksRound.AtABlow(place), static place => LooksRound.AtABlow(place));

    [Fact]
    public void Whoever_falls_beside_him_fetches_him_at_once() => FetchesHim(null, static place => LooksRound.AtAFall(place));

    private void FetchesHim(Action<Vector3>? isLost, Action<Vector3> fetches)
    {
        var guard = Put(Breed.Guard, 0, 14);
        game.Step();
        new SceneObject("Bell") { LocalPosition = new(0, 0, 14) }.Add<Lure>(static bell => (bell.Seconds, bell.Attention) = (60, 0.3f)).SetOff();
        game.PutHero(new(0, 0, 8));
        var beside = guard.Position + new Vector3(2, 0, -1);
        isLost?.Invoke(beside);
        game.Wait(5);
        Assert.False(guard.movementController!.isHunting);
        Assert.InRange(guard.Object.Forward.Z, 0.9f, 1);
        fetches(beside);
        game.Wait(0.7f);
        Assert.False(guard.movementController.isHunting); // whoever is quick has time for one more
        game.Until(() => guard.movementController.isHunting, 1);
    }
}
