/*
 * Walks through scenes of the game itself, each in a Playthrough of its own that is disposed
 * before another begins. The tests ask whether the scenes can be played through: whether goals can
 * be reached, whether what was drawn or broken outlasts a restart, and whether an inner place
 * leads back to where it was entered. The prepare callback stores the hero's level before the
 * scene starts, for places that are tried at level 24.
 */
namespace Tavrel.Content.Tests.West;

public sealed class WestPlaceTests
{
    public static TheoryData<SceneName> Places =>
    [
        SceneName.LevelRocksMedium, SceneName.CaveEntrance2, SceneName.Far_Caves, SceneName.Singing_Caves, SceneName.Alchimist,
        SceneName.Abandoned_observer_station, TheTower.Id, TheToll.Id, SceneName.Cave1, SceneName.Small_Cave_4_T1, SceneName.Small_Cave_2_T2,
        SceneName.Small_Cave_5_T2, SceneName.Second_Isle_Behind_the_bridge, SceneName.AbandonedMinersVillage, SceneName.Abandoned_mine,
        SceneName.Nameless_cave, SceneName.Flooded_Village, SceneName.Old_Ross_Cave, SceneName.Second_Isle_Smugglers_bay,
        SceneName.Smugglers_Cove_cave, SceneName.Town_of_Masters,
    ];

    [Theory, MemberData(nameof(Places))]
    public void All_that_can_be_used_and_every_way_out_can_be_walked_to(SceneName scene)
    {
        using var game = new Playthrough(GameManager.Scenes[scene], prepare: () => PlayerPrefsExtend.SetFloat("LVL", 24));
        // Closed doors would cut off what lies behind them. With the gates disabled, only the
        // ground and its fixed obstacles decide what can be reached.
        foreach (var door in World.FindAll<NavGate>()) door.Enabled = false;
        game.Wait(0.5f);
        Component[] goals = [.. LocationSettings.Instance!.Interactables, .. World.FindAll<LocationExit>(), .. World.FindAll<LocationTransition>()];
        // A cage is reached at its ObjectPoint where it has one, and anything else at its own
        // position. The goals out of reach are turned into names and positions, so a failure lists
        // them all at once.
        Assert.Empty(goals.Select(goal => (goal as CageIneractionObject)?.ObjectPoint ?? goal.Object)
            .Where(goal => !Content.Quests.Spot.IsReachable(game.HeroObject.Position, goal.Position))
            .Select(goal => $"{goal.Name} at {goal.Position}"));
    }

    [Fact]
    public void A_lesser_cave_is_open_in_some_layouts_and_stays_as_it_was_drawn()
    {
        HashSet<bool> drawn = [];
        // Tries seeds 1 to 8 and stops as soon as an open and a closed layout have both been seen.
        // Each seed is also restarted, and must give the same answer again.
        for (int seed = 1; seed < 9 && drawn.Count < 2; seed++)
        {
            using var game = new Playthrough("LevelRocksEasy", seed);
            bool isOpen = IsOpen();
            drawn.Add(isOpen);
            game.Restart();
            Assert.Equal(isOpen, IsOpen());
        }
        Assert.Equal(2, drawn.Count);

        // The cave counts as open when some transition leads to it.
        static bool IsOpen() => World.FindAll<LocationTransition>().Exists(way => way.moveToLocation!.sceneToLoad == SceneName.Small_Cave_4_T1);
    }

    [Fact]
    public void A_recorder_in_Old_Station_leaves_its_scrap_once_and_stays_broken()
    {
        using var game = new Playthrough($"{SceneName.Abandoned_observer_station}");
        int before = Things();
        World.Find<StationaryDeviceCharacterController>()!.TakeDamage(999, DamageType.Hit);
        game.Wait(1);
        game.Restart();
        // There must be exactly one broken recorder, which also rules out a whole one having taken
        // its place after the restart.
        Assert.Single(World.FindAll<StationaryDeviceCharacterController>(), recorder => recorder.isBroken);
        // Counted after the restart: the scrap was neither lost nor dropped a second time.
        Assert.Equal(before + 1, Things());

        static int Things() => World.FindAll<ResourceInteractionObject>().Count;
    }

    [Theory]
    [InlineData(SceneName.LevelRocksMedium, TheToll.Id), InlineData(SceneName.CaveEntrance2, SceneName.Far_Caves)]
    [InlineData(SceneName.LevelRocksEasy, SceneName.Cave1), InlineData(SceneName.Second_Isle_Smugglers_bay, SceneName.Smugglers_Cove_cave)]
    [InlineData(SceneName.Flooded_Village, SceneName.Old_Ross_Cave), InlineData(SceneName.AbandonedMinersVillage, SceneName.Town_of_Masters)]
    public void He_comes_back_from_an_inner_place_where_he_went_in(SceneName outer, SceneName inner)
    {
        using var game = new Playthrough($"{outer}", prepare: () => PlayerPrefsExtend.SetFloat("LVL", 24));
        game.SendEnemiesHome();
        // Single throws unless exactly one way leads to the inner place, so the choice can't be
        // ambiguous.
        var way = World.FindAll<LocationTransition>().Single(way => way.moveToLocation!.sceneToLoad == inner);
        // Both values are read now, since the transition belongs to a scene that the hero is about
        // to leave.
        var (name, back) = (way.Object.Name, way.returnPoint!.Position);
        game.PutHero(back);
        game.Leave(name, $"{inner}");
        game.Leave($"Exit to {outer}", $"{outer}");
        // HeroObject is read afresh in the reloaded outer scene, and 1.5 m leaves room for how he
        // is set down.
        Assert.InRange(Vector3.Distance(game.HeroObject.Position, back), 0, 1.5f);
    }
}
