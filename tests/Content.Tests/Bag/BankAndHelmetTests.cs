/*
 * Checks two rules at the edge of the bag: what a bank accepts and gives back, and how a listed
 * piece of headgear stops an area's radiation. Both tests build their scene objects by hand and
 * call them directly.
 */
namespace Tavrel.Content.Tests.Bag;

public sealed class BankAndHelmetTests : AtTheBag
{
    [Fact]
    public void A_bank_refuses_what_may_not_be_stored_and_keeps_what_the_bag_has_no_room_for()
    {
        var bank = new SceneObject("BankWindow").Add<BankUI>();
        var axe = ItemPieces.Of(Axe, 1);
        axe.isStorable = false;
        Assert.False(bank.SetItem(0, axe));
        axe.isStorable = true;
        Assert.True(bank.SetItem(0, axe));
        FillBag();
        // The bag is full by now, so the axe has to stay in the bank: it counts as none without
        // the bank and as one with it.
        bank.OverrideUseMethod(axe);
        Assert.Equal(0u, InventoryManager.GetItemCount(Axe));
        Assert.Equal(1u, InventoryManager.GetItemCount(Axe, checkBank: true));

        var counter = new SceneObject("Counter").Add<Trigger>();
        counter.Object.Add<BankObject>();
        game.Step();
        counter.DoUse(null);
        Assert.True(bank.window.isVisible);
    }

    [Fact]
    public void A_listed_helmet_keeps_out_an_areas_radiation()
    {
        var area = new SceneObject("Pool").Add<AreaStatAffectorExtention>(area => area.excludEquippableItems = [Mask]);
        var hero = PlayerMainCharacterController.Instance!.Object;
        var radiation = hero.GetInChildren<InventoryPlayer>()!.stats.Get(ItemManager.database.Hero.statRadiation)!;
        area.ChangeStat(radiation, hero.GetInChildren<Collider>()!, 5);
        Wear(Mask);
        // The same call as before, now with the mask on. The first added 5, so a second that got
        // through would make 10.
        area.ChangeStat(radiation, hero.GetInChildren<Collider>()!, 5);
        Assert.Equal(5, radiation.currentValue);
    }
}
