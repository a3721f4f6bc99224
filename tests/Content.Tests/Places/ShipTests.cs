/*
 * Checks that the ship's deck and laboratory can be walked in each layout the game may choose. The
 * tests switch ways or send quest messages, then measure the route from the hero to a goal with
 * WayFromHero, where infinity stands for no way at all. Upper bounds on the length also catch
 * routes that exist but lead too far round.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class ShipTests
{
    private const string Deck = nameof(SceneName.Cargo_Ship), Hold = nameof(SceneName.Cargo_Ship_Inside);

    private static float WayFromHero(Vector3 to)
    {
        // The tests switch objects on and off between calls, so the navigation data is brought up
        // to date before each search.
        NavQuery.Refresh();
        var way = new NavPath();
        // A route that stops short of the goal counts as none, and infinity then fails every upper
        // bound.
        return NavQuery.Find(PlayerMainCharacterController.Instance!.Position, to, way) && way.Status == NavPathStatus.Complete
            ? way.Length : float.PositiveInfinity;
    }

    [Fact]
    public void Each_of_the_six_ways_leads_to_the_stern_and_to_all_that_is_laid_out()
    {
        using var game = new Playthrough(Deck, prepare: () => PlayerPrefsExtend.SetFloat("LVL", 14));
        var manager = World.Find<Cargo_Ship_Outside_WayManager>()!;
        // The order has to match the manager's numbering, since its chosen index is looked up in
        // this array.
        SceneObject[] ways = [manager.RedWay, manager.GreenWay, manager.BlackWay, manager.WhiteWay, manager.OrangeWay, manager.PinkWay];
        Assert.Same(ways[manager.EventIntForeWay], Assert.Single(ways, way => way.IsActive));
        foreach (var open in ways)
        {
            foreach (var way in ways) way.SetActive(way == open);
            Assert.InRange(WayFromHero(World.FindObject("Hatchway")!.Position), 0, 130);
            LocationSettings.Instance!.TestOfInteraction();
        }
        // With all six active at once the hatchway is cut off, which shows that the ways also act
        // as barriers.
        foreach (var way in ways) way.SetActive(true);
        Assert.Equal(float.PositiveInfinity, WayFromHero(World.FindObject("Hatchway")!.Position));
    }

    [Fact]
    public void The_stern_opens_the_short_way_back_and_the_hatch_stays_open_once_a_quest_has_opened_it()
    {
        using var game = new Playthrough(Deck);
        game.SendEnemiesHome();
        var arrival = game.HeroObject.Position;
        game.WalkTo(World.FindObject("CargoShip_BackPart")!.Position);
        Assert.False(World.Find<OffBoxInWayEnd>()!.OffBox!.IsActive);
        // Gates that are switched off are included, and it is their parents that are turned on.
        foreach (var gate in World.FindAll<NavGate>(inactiveToo: true)) gate.Object.Parent!.SetActive(true);
        Assert.InRange(WayFromHero(arrival), 0, 70);
        var hatch = World.Find<LocationTransition>()!.Position;
        Assert.Equal(float.PositiveInfinity, WayFromHero(hatch));

        QuestBus.Send(null, "ShowLabEnter");
        // Opened by the message and checked after a restart, so the open hatch must have been
        // stored.
        game.Restart();
        Assert.InRange(WayFromHero(hatch), 0, 130);
    }

    [Fact]
    public void Each_way_of_the_laboratory_leads_to_the_director()
    {
        using var game = new Playthrough(Hold);
        game.SendEnemiesHome();
        foreach (var barrier in World.Find<KeypadObject>()!.objectsOff) barrier.SetActive(false); // whoever knows the code gets into the store too
        // All three ways are tried in one visit, each message replacing the way before.
        foreach (int way in (int[])[1, 2, 3])
        {
            QuestBus.Send(null, "ChangeWay:" + way);
            Assert.InRange(WayFromHero(World.FindObject("Director")!.Position), 0, 80);
            LocationSettings.Instance!.TestOfInteraction();
        }
    }
}
