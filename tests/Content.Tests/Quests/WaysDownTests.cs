/*
 * Shuts a cave by its saved data, then starts a quest that leads there and checks that the way
 * opens and the map marks the valley before it.
 */
namespace Tavrel.Content.Tests.Quests;

public sealed class WaysDownTests
{
    [Fact]
    public void A_cave_that_is_shut_by_chance_is_open_while_a_quest_leads_there()
    {
        using var game = new Playthrough(nameof(SceneName.LevelRocksMedium));
        // Looked up anew at each call, as a restart replaces the scene's objects. Inactive ones
        // are included, or a shut way couldn't be found.
        SceneObject Way() => World.FindAll<LocationTransition>(inactiveToo: true)
            .Find(way => way.moveToLocation?.sceneToLoad == SceneName.Small_Cave_5_T2)!.Object;
        LocationManager.SetAdditionalData(Way().Name, bool.FalseString);
        game.Restart();
        Assert.False(Way().IsActive);

        new LaunchQuestQuestAction("Side_RottenPrayers").Execute();
        game.Restart();
        Assert.True(Way().IsActive);
        game.Restart("MapScene");
        Assert.Contains(World.FindAll<MapTaskSign>(), sign => sign.Badge.IsActive && sign.Place.sceneToLoad == SceneName.LevelRocksMedium);
    }
}
