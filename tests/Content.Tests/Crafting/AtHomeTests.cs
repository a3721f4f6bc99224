/*
 * Plays crafting at home with real keys and clicks: materials are given, a bench is crafted, built
 * and walked up to, work is laid in, and the result is taken. Helpers and the running game come
 * from InTheWorkshop. A built bench is remembered by its uniqueName and looked up again through
 * Built whenever it is needed, so no scene object is kept across time spent away.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Crafting;

/// <summary>The whole way: from the book to the grid, and from there to the result.</summary>
public sealed class AtHomeTests : InTheWorkshop
{
    [Fact]
    public void A_bonfire_is_made_put_up_and_cooks_while_he_is_away()
    {
        Give((Resources_Bamboo, 8), (Resources_Sandstone, 7), (Food_RawMeat, 3), (Resources_Wood, 3));
        game.Craft(Furniture_Bonfire);
        string name = game.Build(Furniture_Bonfire).uniqueName;
        WalkUpTo(name);
        game.Lay(Food_RawMeat, Resources_Wood);
        StayAway(60);
        // The arrows over the bench tell that the work is done; they appear without the bench
        // being opened.
        game.Until(() => Built(name).Need<CraftingEffect>().MarkArrows!.IsActive, 3);
        WalkUpTo(name);
        game.Wait(0.2f); // the key has just opened it
        game.Press(GameKeys.TakeAll);
        Assert.Equal(3, Count(Food_CookedMeat));
    }

    [Fact]
    public void The_radio_packs_what_the_trader_asks_for_once_all_of_it_is_at_home()
    {
        // The place of the trader's station on the dial: the number of his wave times the distance
        // between stations.
        const float Trader = (int)RadioWave.Trader * RadioUI.StationsApart;
        OfferController.Open(RadioUI.Template);
        game.Wait(0.5f);
        var radio = World.Find<RadioUI>()!;
        radio.Tune(Trader);
        var wanted = Assert.Single(radio.messages).items!;
        Assert.False(radio.CanPack);
        foreach (var row in wanted) StartBox.AddItem((int)row.item.ID, row.amount);
        // Tuned away and back, so that his message is received again now that the goods are in the
        // box.
        radio.Tune(0);
        radio.Tune(Trader);
        game.Step();
        game.Press(GameKeys.Interact);
        Assert.All(wanted, static row => Assert.Equal(row.amount, InventoryManager.GetItemCount(row.item.ID)));
    }

    [Fact]
    public void An_upgraded_desk_has_a_line_more_and_keeps_its_work()
    {
        GrowTo(18);
        Give((Furniture_WeaponsMeleeDeskTier2, 1), (Resources_IronBar, 3), (Resources_WoodPlank, 2), (Resources_Rope, 2));
        // Asks the dialog itself for the price, so the test follows the table when the costs of
        // the upgrade change.
        foreach (var (item, amount) in UpgradeDialog.NextLevel((int)Furniture_WeaponsMeleeDeskTier2)!.requiredItems)
            Give(((ItemName)item.ID, (int)amount));
        WalkUpTo(game.Build(Furniture_WeaponsMeleeDeskTier2).uniqueName);
        game.Choose(Weapons_IronAx);
        game.Press(GameKeys.TakeAll);
        Assert.False(Book.currentLine!.Busy, "pressed before he could notice that the desk has opened");
        game.Wait((float)PageTurns.SecondsToNotice);
        game.Press(GameKeys.TakeAll);
        game.Click("Pages/Upgrade");
        ItemWindows.Existing<UpgradeDialog>()!.Upgrade();
        game.Until(() => Book.table?.level == LevelTable.Level3, 3);
        // Pairs of Disabled and Busy for the four lines: the first still works on the ax, the
        // second is free, the last two remain locked.
        Assert.Equal([(false, true), (false, false), (true, false), (true, false)], Book.assemblyLines.Select(line => (line.Disabled, line.Busy)));
    }

    [Fact]
    public void Every_bench_can_be_built() => Assert.All(Benches.All, bench =>
        Assert.NotNull(Catalogue.Template(BuildingAssistant.TemplateKey(bench.Item))?.Get<BenchObject>()));

    /// <summary>
    /// Single fails if the name is unknown or given twice.
    /// </summary>
    private static SceneObject Built(string name) =>
        BuildingAssistant.Instance!.buildedItemsGO.Single(built => built.buildingItem.uniqueName == name).buildingItemGO;

    private void WalkUpTo(string name)
    {
        game.Wait(0.5f); // until the label that stood there before it was built is gone
        game.Use(Built(name).Need<BenchObject>(), () => Built(name).Need<ITriggerWindowContainer>().window!.isVisible);
    }
}
