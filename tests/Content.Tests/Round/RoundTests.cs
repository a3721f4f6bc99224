using Tavrel.Game.Round;

namespace Tavrel.Content.Tests.Round;

/// <summary>Aunt Wilma's chart, and how the hero gets about between it and the printed map.</summary>
public sealed class RoundTests : IDisposable
{
    private const string Chart = nameof(SceneName.MapTest2D), Printed = nameof(SceneName.MapScene), Wood = nameof(SceneName.LevelJungleEasy);

    private readonly Playthrough game = new(onDisk: true, prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 12);
        PlayerPrefsExtend.SetInt("FreeEnergyForOldPlayers", 0);
    });

    private static GameManager State => GameManager.Instance!;

    private string? At => (game.OpenMap.GetCurrentLocation() as FindWayToLocation)?.nameID;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_goes_by_the_chart_comes_back_to_it_until_he_is_home()
    {
        Unfold();
        Assert.Equal("Home", At);
        Travel("Burnt Wood", "Run");
        Enter(Wood);
        Assert.Equal(DifficultyType.Hard, State.difficulty);
        game.Restart(); // he quits in the wood, and finds the chart outside
        game.SendEnemiesHome();
        game.Leave("Exit to MapScene", Chart);
        Assert.Equal("Burnt Wood", At);
        game.Restart();
        Assert.Equal("Burnt Wood", At);

        Travel("Home", "Walk");
        Enter("Home");
        game.Leave("Exit to MapScene", Printed);
        Assert.Equal(LocationNameKey.Home, game.Map.GetCurrentLocation()?.Key);
        game.Travel("Prop Wood", Wood);
        Assert.Equal(DifficultyType.None, State.difficulty);
        game.Leave("Exit to MapScene", Printed);
        Assert.Equal(LocationNameKey.Forest, game.Map.GetCurrentLocation()?.Key);
    }

    [Fact]
    public void A_journey_goes_on_through_a_quit_and_a_crash_and_is_paid_once()
    {
        Unfold();
        State.Energy = 50;
        SetOut("High Ridge", "Walk");
        int whole = (int)Left;
        game.Date.Pass(60);
        game.Crash();
        game.ReadNews();
        Assert.InRange(Left, whole - 75, whole - 59);
        game.Click("Hurry");
        int paid = 50 - State.EnergyInt;
        Assert.InRange(paid, 1, 10);
        State.Energy = 0;
        game.Restart();
        game.Until(() => At == "High Ridge", 20);
        Assert.Equal(0, State.EnergyInt);
        Assert.Equal("", FindWayToLocation.StoredTarget);

        SetOut("Home", "Walk");
        game.Date.Pass(3600);
        game.Restart();
        game.Until(() => At == "Home", 1);
    }

    private static long Left => World.Find<PlayerMarker>()!.timer.Seconds;

    /// <summary>By the button in the radio's window.</summary>
    private void Unfold()
    {
        OfferController.Open(RadioUI.Template);
        game.Wait(0.5f);
        game.Click("Buttons/Chart");
        game.Arrive(Chart);
        game.Wait(0.2f);
    }

    private void SetOut(string place, string way)
    {
        game.ReadNews();
        game.ReadCard(place);
        game.Click("Card/" + way);
        game.Wait(0.2f);
        Assert.Null(At);
    }

    private void Travel(string place, string way)
    {
        game.ReadNews();
        game.ReadCard(place);
        game.Journey(way);
        game.Until(() => game.Sees("Card/Enter"), 2);
    }

    private void Enter(string scene)
    {
        game.Click("Card/Enter");
        game.Arrive(scene);
        game.SendEnemiesHome();
    }
}
