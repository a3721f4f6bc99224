namespace Tavrel.Content.Tests.Quests;

/// <summary>Whoever calls without being asked finds a quiet moment.</summary>
public sealed class CallersTests : IDisposable
{
    private readonly Playthrough game = new();
    private readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void They_wait_until_the_hero_has_settled_and_come_one_at_a_time()
    {
        Call("Nan");
        Call("The Alchemist");
        game.Wait(25);
        Assert.Empty(heard);
        game.Until(() => heard.Count > 0, 20);
        game.Wait(100);
        Assert.Equal(["Nan"], heard);
        game.Until(() => heard.Count > 1, 100);
    }

    [Fact]
    public void Nobody_speaks_over_an_open_window()
    {
        game.Wait(40);
        game.Press(GameKeys.Journal);
        Call("Nan");
        game.Wait(20);
        Assert.Empty(heard);
        game.Press(Key.Escape);
        game.Until(() => heard.Count > 0, 10);
    }

    private void Call(string who) => Callers.Add(() => heard.Add(who));
}
