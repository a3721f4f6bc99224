namespace Tavrel.Content.Tests.Enemies;

public sealed class ComesInTests : Fight.InTheRing
{
    private static readonly Vector3 post = new(2, 0, 4);

    [Fact]
    public void Whoever_comes_before_the_players_eyes_begins_out_of_sight_and_walks_to_his_place()
    {
        var foes = Enumerable.Range(0, 3).Select(i => Put(post + new Vector3(i, 0, 0))).ToList();
        foreach (var foe in foes)
        {
            Assert.False(Camera.Main!.ToView(foe.Position + Vector3.UnitY) is { X: > 0 and < 1, Y: > 0 and < 1 }, $"he appears at {foe.Position}");
            Assert.All(foes, other => Assert.True(foe == other || Vector3.Distance(foe.Position, other.Position) > 0.6f));
        }
        game.Until(() => foes.TrueForAll(foe => Vector3.Distance(foe.Position, post) < 3), 25);
        Assert.Equal(post, foes[0].StartPosition);
    }

    [Fact]
    public void Whoever_has_a_fixed_place_is_made_there()
    {
        var foe = ComesIn.PutAt(Catalogue.Template(Bestiary.Key(Breed.Headcrab, Tier.T1))!, post);
        Assert.Equal(post, foe.Position);
        Assert.NotNull(foe.Get<ComesIn>());
    }

    [Fact]
    public void Whoever_comes_where_the_player_doesnt_look_is_there_at_once()
    {
        var far = new Vector3(0, 0, 38);
        Assert.Equal(far, Put(far).Position);
    }

    [Fact]
    public void Whoever_is_on_his_way_when_the_player_quits_has_arrived_at_the_next_visit()
    {
        Assert.NotEqual(post, Put(post).Position);
        game.Wait(0.2f);
        game.Restart();
        Assert.Equal(post, Assert.Single(World.FindAll<EnemyCharacterController>()).StartPosition);
    }

    private static EnemyCharacterController Put(Vector3 place) =>
        ComesIn.Put(Catalogue.Template(Bestiary.Key(Breed.Headcrab, Tier.T1))!, place).Need<EnemyCharacterController>();
}
