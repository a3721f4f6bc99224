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
        Travel("Top Wood", "Run");
        game.Click("Card/Enter");
        game.Arrive(Wood);
        game.SendEnemiesHome();
        game.Leave("Exit to MapScene", Chart);
        Assert.Equal("Top Wood", At);

        Travel("Home", "Walk");
        game.Click("Card/Enter");
        game.Arrive("Home");
        game.Leave("Exit to MapScene", Printed);
        Assert.Equal(LocationNameKey.Home, game.Map.GetCurrentLocation()?.Key);
    }

    /// <summary>By the button in the radio's window.</summary>
    private void Unfold()
    {
        OfferController.Open(RadioUI.Template);
        game.Wait(0.5f);
        game.Click("Buttons/Chart");
        game.Arrive(Chart);
        game.Wait(0.2f);
    }

    private void Travel(string place, string way)
    {
        game.ReadCard(place);
        game.Journey(way);
        game.Until(() => game.Sees("Card/Enter"), 2);
    }
}
