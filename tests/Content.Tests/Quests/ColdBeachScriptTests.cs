/*
 * Starts side quests at a chosen step on Cold Beach and checks which objects that step leaves in
 * the scene.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>How the scripts of its side quests leave Cold Beach when the hero comes back.</summary>
public class ColdBeachScriptTests
{
    [Fact]
    public void The_waiter_fetches_his_bag_once_somebody_follows_him()
    {
        // Without the quest the bag lies there, which gives the second game something to differ
        // from.
        using (new Playthrough("ColdBeach")) Assert.NotNull(World.FindObject("Beach bag"));
        using var game = WestScriptTests.Begin("Side_RedGrenadine", "Follow", "ColdBeach", out _);
        Assert.Null(World.FindObject("Beach bag"));
        Assert.NotNull(World.FindObject("Footprints"));
    }

    /// <summary>
    /// A null for canDig means that the heap itself is missing, as the lookup below then yields
    /// null instead of true or false.
    /// </summary>
    [Theory, InlineData("FirstWave", false, false), InlineData("DigUpFirstPit", true, false), InlineData("HealFirstMan", null, true)]
    public void The_buried_man_is_dug_up_once_he_is_left_in_peace(string step, bool? canDig, bool isUp)
    {
        using var game = WestScriptTests.Begin("Side_PickAxeOfFreedom", step, "ColdBeach", out _);
        Assert.Equal(canDig, World.FindObject("First heap")?.Need<SimpleInteractionObject>().CanInteract);
        Assert.Equal(isUp, World.FindObject("BuriedAliveFirst")!.Position.Y > -0.2f);
    }
}
