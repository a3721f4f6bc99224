/*
 * Tries the rules of single items and stats on the small database: price, breaking, modifications,
 * caps and levels. xUnit makes a new instance for each test, so the constructor gives every test a
 * freshly built world and database. Throughout, `durability` counts wear upwards from zero, and
 * the item breaks when it reaches the maximum.
 */
using static Tavrel.Game.Tests.Items.SmallDatabase;

namespace Tavrel.Game.Tests.Items;

public sealed class ItemTests
{
    public ItemTests() => Begin();

    [Fact]
    public void Wear_lowers_the_price_of_a_weapon_and_not_of_food()
    {
        var axe = Piece(Axe, 1, wear: 25);
        Assert.Equal(90, axe.CapCoins);
        Assert.Equal(720, axe.CreditCoins);
        Assert.Equal(66, Piece(Beans, 4, wear: 60).CapCoins);
        var hero = new StatsCollection();
        hero.Add("Default", new Stat(Prices));
        hero.Get(Prices)!.SetCurrentValueRaw(10);
        ItemUser.Stats = hero;
        Assert.Equal(81, axe.CapCoins);
        TimedSale.From(() => new(1, true, 50, 0, null, []));
        // The price stat of 10 took a tenth off, 90 to 81; the sale of 50 halves that to 40.5,
        // which is cut to 40.
        Assert.Equal(40, axe.CapCoins);
        Assert.Equal(0, Piece(Wood).CapCoins);
    }

    [Fact]
    public void A_broken_item_leaves_its_slot()
    {
        var bag = Collection(1);
        var axe = Piece(Axe, 1, wear: 98);
        bag.AddItem(axe);
        // Wear goes from 98 to 99, then to 100, the axe's maximum; true reports the break.
        Assert.False(axe.ChangeDurability(-1));
        Assert.True(axe.ChangeDurability(-1));
        Assert.Equal("-", bag.Text());
        axe.ChangeDurability(200);
        Assert.Equal(0, axe.durability);
    }

    [Fact]
    public void One_modification_fits_each_place()
    {
        var axe = Piece(Axe);
        Assert.True(axe.AddWeaponModification(WeaponModification.Silencer));
        // Silencer and Barrel share one slot, which is now taken, while Optics is not among the
        // axe's modifications.
        Assert.False(axe.AddWeaponModification(WeaponModification.Barrel));
        Assert.False(axe.AddWeaponModification(WeaponModification.Optics));
        Assert.Equal(120, axe.MaxDurability);
        Assert.Equal(120, ItemPieces.Of(axe, 1).MaxDurability);
        Assert.Equal(100, Piece(Axe).MaxDurability);
    }

    [Fact]
    public void Stats_are_capped_and_levels_follow_experience()
    {
        var health = new Stat(Health);
        health.SetCurrentValueRaw(80);
        health.ChangeCurrentValueRaw(50);
        Assert.Equal(100, health.currentValue);
        health.SetMaxValueRaw(120, false);
        Assert.Equal(100, health.currentValue);
        // With true, the current value rises by as much as the maximum: 100 + (130 - 120) = 110.
        health.SetMaxValueRaw(130, true);
        Assert.Equal(110, health.currentValue);
        var skill = new Stat(new() { statName = "Skill", levels = [new(10, 0), new(20, 100), new(30, 250)] });
        Assert.Equal(1, skill.GetLevelIndexForExperience(150));
        Assert.Equal(-1, skill.GetLevelIndexForExperience(0));
        skill.ChangeExperience(150);
        Assert.Equal(20, skill.currentMaxValue);
    }
}
