using Tavrel.Debug;

namespace Tavrel.Content.Tests.Developing;

public class DeveloperPanelTests
{
    [Fact]
    public void Without_the_development_configuration_there_is_no_panel_store_or_advert()
    {
        using var play = new Playthrough();
        play.Press(DebugUIController.HubKey);
        Assert.Null(World.Find<DebugWindow>(inactiveToo: true));
        Assert.False(PlatformServices.Store.IsOpen || PlatformServices.Adverts.IsReady(Advert.Rewarded));
    }

    [Theory]
    [InlineData("Buy", PurchaseResult.Bought), InlineData("Fail", PurchaseResult.Failed), InlineData("Cancel", PurchaseResult.Cancelled)]
    public async Task A_test_purchase_ends_as_the_developer_chooses(string button, PurchaseResult expected)
    {
        using var play = new Playthrough(furnish: Development.Enable);
        var purchase = PlatformServices.Store.Buy("gold_pack");
        play.Click($"DebugPrompt/{button}");
        Assert.Equal(expected, await purchase);
    }

    [Fact]
    public async Task A_test_advert_counts_as_watched_only_after_its_five_seconds()
    {
        using var play = new Playthrough(furnish: Development.Enable);
        var skipped = PlatformServices.Adverts.Show(Advert.Rewarded);
        play.Wait(4);
        play.Click("DebugPrompt/Skip");
        var watched = PlatformServices.Adverts.Show(Advert.Rewarded);
        play.Until(() => watched.IsCompleted, seconds: 6);
        Assert.Equal((false, true), (await skipped, await watched));
    }

    [Fact]
    public void The_hub_gives_a_stack_of_a_filtered_item_and_spawns_an_enemy()
    {
        using var play = new Playthrough(furnish: Development.Enable);
        play.Press(DebugUIController.HubKey);
        play.Click("inventoryBtn");
        play.Click("Tabs/All");
        var rope = ItemManager.database[ItemName.Resources_Rope];
        World.Find<DebugInventoryController>()!.filterField.Text = rope.name.ToUpperInvariant();
        play.Click($"Entries/{rope.name}");
        Assert.Equal((int)rope.maxStackSize, Count(ItemName.Resources_Rope));

        play.Click("enemiesBtn");
        int before = World.FindAll<EnemyCharacterController>().Count;
        play.Click("Entries/Cook_T1");
        Assert.Equal(before + 1, World.FindAll<EnemyCharacterController>().Count);
    }

    [Fact]
    public void A_reset_asks_first_and_nothing_writes_the_old_progress_back()
    {
        using var play = new Playthrough(furnish: Development.Enable);
        play.Press(DebugUIController.HubKey);
        play.Click("commonBtn");
        play.Click("addCapsBtn");
        play.Click("resetGameBtn");
        play.Click("DebugPrompt/Cancel");
        Assert.Equal(50, GameManager.Instance!.Cap);

        play.Click("resetGameBtn");
        play.Click("DebugPrompt/Confirm");
        Assert.True(Session.EndAsked);
        play.Restart("Home");
        Assert.Equal(0, GameManager.Instance!.Cap);
    }
}
