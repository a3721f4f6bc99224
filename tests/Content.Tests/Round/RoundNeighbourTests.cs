/*
 * Covers the two neighbours on the round chart: when they appear, what stays the same between
 * restarts and when a new tenant moves in. Hear gives the hero the improved radio and reloads,
 * which brings the pins out. A tenant's name is stored under the key of his pin, and his building,
 * step and finished flag under keys made from that name. A tenant is replaced on a reload, and
 * only once his house is finished and neither the hero nor his things are there.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Tests.Round;

/// <summary>Those who live next door, as far as the radio reaches.</summary>
public sealed class RoundNeighbourTests : IDisposable
{
    private const string Chart = nameof(SceneName.MapTest2D), Joe = "NairborName1", Ed = "NairborName2";

    private readonly Playthrough game = new(Chart);

    private static NeirbornModelAndName[] Pins => World.Find<NairborShow>()!.NeirborGameobject;

    public void Dispose() => game.Dispose();

    [Fact]
    public void They_appear_with_the_improved_radio_and_stay_where_they_are()
    {
        Assert.DoesNotContain(Pins, pin => pin.Object.IsActive);
        Hear();
        Assert.All(Pins, pin => Assert.True(pin.Object.IsActive));
        Assert.All(Pins, pin => Assert.True(pin.NairbIconName.IsActive));
        Assert.All(Pins, pin => Assert.Single(pin.NairbornModelsHouse, house => house.IsActive));
        Assert.StartsWith(Name(Joe) + " at Joe's", Pins[0].LocationNameText.Text);
        string[] before = Look();
        // Place, tenant and house model are joined into one text for each pin, so the two must
        // differ in at least one of them.
        Assert.Equal(2, before.Distinct().Count());
        game.Restart();
        game.Wait(0.2f);
        Assert.Equal(before, Look());

        static string[] Look() => Array.ConvertAll(Pins, pin =>
            $"{pin.Object.LocalPosition} {Name(pin.KeyPrefsName)} {Array.FindIndex(pin.NairbornModelsHouse, house => house.IsActive)}");
    }

    [Fact]
    public void The_hero_visits_one_and_the_next_tenant_comes_when_the_house_was_finished()
    {
        Hear();
        string joe = Name(Joe), ed = Name(Ed);
        game.ReadCard(Pins[0].LocationNameText.Text);
        game.Click("Card/Walk");
        // An hour is enough for the walk, and the restart lets the chart bring him to the door.
        game.Date.Pass(3600);
        game.Restart();
        game.Wait(0.5f);
        World.Find<EnterCurrentLocation>()!.LevelEnter();
        game.Arrive("LuckyJoe");
        Assert.Equal(joe, GameManager.Instance!.CurrentNeighbor);
        Assert.Equal("FirstStart", NeighborLocation.Chosen!.Name);

        // Years later the house is finished. As long as he stands before it, so it stays.
        PlayerPrefsExtend.SetInt(NeighborLocation.StepKey + joe, 9);
        // The step is beyond the end of the house, so this reload marks it as completely passed.
        game.Restart();
        game.SendEnemiesHome();
        game.Leave("Exit to MapScene", Chart);
        game.Wait(0.5f);
        Assert.True(NeighborLocation.IsCompletelyPassed(joe));
        // The hero still counts as standing at Joe's, so the finished tenant keeps his place.
        Assert.Equal(joe, Name(Joe));

        // With the hero at home nothing holds the tenant any longer, and the next reload replaces
        // him.
        CurrentLocation.StoredName = CurrentLocation.AtHome;
        game.Restart();
        game.Wait(0.5f);
        Assert.NotEqual(joe, Name(Joe));
        Assert.Equal(ed, Name(Ed));
        Assert.StartsWith(Name(Joe), Pins[0].LocationNameText.Text);
        // The old tenant's keys are cleared with him, so his name could come up again with a fresh
        // house.
        Assert.False(PlayerPrefsExtend.HasKey(NeighborLocation.BuildingKey + joe));
        Assert.False(NeighborLocation.IsCompletelyPassed(joe));
    }

    [Fact]
    public void Nobody_moves_out_while_the_heros_things_lie_there()
    {
        Hear();
        string joe = Name(Joe);
        // The finished visit is written straight into the store, which spares playing the house
        // through. Only the remains set below then keep him there.
        PlayerPrefsExtend.SetString(NairborShow.LastKey, joe);
        PlayerPrefsExtend.SetInt(joe + "LocationIsCompletelyPassed", 1);
        PlayerPrefsExtend.SetInt("HeroRemains_LuckyJoe", 1);
        game.Restart();
        Assert.Equal(joe, Name(Joe));
        PlayerPrefsExtend.DeleteKey("HeroRemains_LuckyJoe");
        game.Restart();
        game.Wait(0.1f);
        Assert.NotEqual(joe, Name(Joe));
    }

    private static string Name(string key) => PlayerPrefsExtend.GetString(key);

    /// <summary>
    /// The pins are set up when the chart loads, so the key must be written before the restart.
    /// </summary>
    private void Hear()
    {
        PlayerPrefsX.SetBool(NairborShow.RadioKey, true);
        game.Restart();
        game.Wait(0.2f);
    }
}
