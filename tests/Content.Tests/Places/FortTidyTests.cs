namespace Tavrel.Content.Tests.Places;

public sealed class FortTidyTests : IDisposable
{
    private const string Fort = nameof(SceneName.GRA_Outposts);

    private readonly Playthrough game = new(Fort, prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 26);
        PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.GRA_Outposts), true);
    });

    private static float Health => GameManager.Instance!.HP;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_guns_cover_the_road_and_not_the_short_cut()
    {
        game.SendEnemiesHome();
        float before = Health;
        game.WalkTo(new(-12, 0, -42), near: 1.2f);
        game.WalkTo(new(-17, 0, -30));
        Assert.Equal(before, Health);
        game.PutHero(new(0, 0, -41));
        game.WalkTo(new(0, 0, -25));
        Assert.InRange(before - Health, 20, 70);
    }
}
