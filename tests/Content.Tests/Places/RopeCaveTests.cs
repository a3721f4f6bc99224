/*
 * Checks the rope crossing and the breakable bridges through what the player would notice and what
 * is stored: whether a route exists, which object is active and what the preferences hold. Two
 * tests play in the cave scene, steering the hero with key presses and waiting for the game to
 * answer. The theory sets up its own controller with three worn bridges, so that chance and the
 * one-at-a-time rule can be fixed. Route checks come in pairs, before and after the deed, so that
 * a way that was open from the start can't pass.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Places;

public sealed class RopeCaveTests
{
    [Fact]
    public void Two_of_three_ropes_lay_the_way_across_and_the_hero_climbs_down_and_up_again()
    {
        Vector3 landing = new(17, 0, 17), far = new(-18, 0, 21);
        using var game = new Playthrough("Cave 2.0");
        game.SendEnemiesHome();
        Assert.False(Leads());
        // Counts by two, so ropes 1 and 3 are used and rope 2 is left alone.
        for (int number = 1; number <= 3; number += 2)
        {
            var rope = World.FindObject("Rope " + number)!;
            game.PutHero(rope.Position + new Vector3(0, 0, 0.8f));
            // The key is pressed only once this rope is the interaction target, or the press could
            // go to something else.
            game.Until(() => PlayerMainCharacterController.Instance!.interactionTarget == rope, 2);
            game.Press(GameKeys.Interact);
            game.Wait(3);
        }
        Assert.True(Leads());
        game.Restart();
        game.SendEnemiesHome();
        Assert.True(Leads()); // the place remembers

        game.PutHero(far);
        // No key is pressed for the climb: standing here is enough, and Z falls from 16.6 to below
        // -10. The same goes for the way back, from -30 to above 10.
        game.PutHero(new(-19.6f, 0, 16.6f));
        game.Until(() => game.HeroObject.Position.Z < -10, 4);
        game.Until(() => PlayerMainCharacterController.Instance!.TakesOrders, 3);
        Assert.Equal(2, ShiftHeroPosition.floor);
        game.PutHero(new(1.6f, 0, -30));
        game.Until(() => game.HeroObject.Position.Z > 10, 4);

        bool Leads() => NavQuery.Find(landing, far, new NavPath());
    }

    /// <summary>
    /// The stored text holds index/broken pairs. With chance 1 and only one allowed, index 0 breaks
    /// and the text ends in a colon; without that limit all three are listed and no colon follows
    /// the last. With chance 0 nothing is written.
    /// </summary>
    [Theory]
    [InlineData(0f, false, "")]
    [InlineData(1f, true, "0/true:")]
    [InlineData(1f, false, "0/true:1/true:2/true")]
    public void Bridges_break_by_chance_and_a_mended_one_stays_whole(float chance, bool onlyOne, string stored)
    {
        const string Key = "Home/BrokenBridges";
        RepairObjectsController controller = null!;
        using var game = With(site =>
        {
            controller = new SceneObject("Worn").Add<RepairObjectsController>(worn =>
                { worn.EnableBrokenProbability = chance; worn.OnlyOneAtTime = onlyOne; });
            for (int i = 0; i < 3; i++)
            {
                var broken = new SceneObject("Broken").Off();
                broken.Add<UseInteractionObject>();
                controller.ListOfObjects.Add(new(new("Whole"), broken));
            }
        });
        Assert.Equal(stored, PlayerPrefsExtend.GetString(Key));
        if (chance == 0) return;

        var first = controller.ListOfObjects[0];
        Assert.False(first.Repaired.IsActive);
        Assert.True(first.Broken.IsActive);
        Assert.True(first.Broken.Need<InteractionObject>().CanInteract);
        controller.OnRepair(first.Broken);
        // A mended bridge keeps its entry with the flag turned, so "0/true:1/true:2/true" becomes
        // "0/false:1/true:2/true".
        stored = stored.Replace("0/true", "0/false");
        Assert.Equal(stored, PlayerPrefsExtend.GetString(Key));
        // The chance is still 1 on return, so only the stored entry can keep the first bridge
        // whole.
        game.ComeBack();
        Assert.Equal(stored, PlayerPrefsExtend.GetString(Key));
        Assert.True(controller.ListOfObjects[0].Repaired.IsActive);
        Assert.False(controller.ListOfObjects[0].Broken.IsActive);
        Assert.Equal(!onlyOne, controller.ListOfObjects[2].Broken.IsActive);
    }

    [Fact]
    public void A_broken_bridge_is_mended_with_rope_and_branches_and_can_be_walked_on()
    {
        using var game = new Playthrough("Cave 2.0");
        game.SendEnemiesHome();
        var controller = World.Find<RepairObjectsController>()!;
        var bridge = controller.ListOfObjects[0];
        // The scene may have left this bridge whole, so it is broken by hand to give the test a
        // fixed start.
        if (!bridge.Broken.IsActive) controller.EnableBroken(bridge);
        game.Step();
        Vector3 camp = new(-4, 0, -23), store = new(-17, 0, -19);
        Assert.False(NavQuery.Find(camp, store, new NavPath()));

        Playthrough.Give(ItemName.Resources_Rope, 3);
        Playthrough.Give(ItemName.Resources_Branches, 4);
        game.PutHero(new(-6, 0, -22.8f));
        game.Until(() => PlayerMainCharacterController.Instance!.interactionTarget == bridge.Broken, 2);
        game.Press(GameKeys.Interact);
        // The key only opens a dialog; the mending waits for its positive button.
        game.Until(() => game.Sees("PositiveButton"), 4);
        game.Click("PositiveButton");
        game.Wait(1);
        Assert.True(bridge.Repaired.IsActive);
        Assert.False(bridge.Broken.IsActive);
        Assert.True(NavQuery.Find(camp, store, new NavPath()));
    }
}
