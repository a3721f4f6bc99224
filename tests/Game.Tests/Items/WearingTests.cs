/*
 * Takes a survivor's items through Use and checks where each ends up, what it does to stats and
 * bag size, and when it is refused. In these tests Use returns 1 when it worked and
 * InventoryItemBase.Refused when it did not. xUnit builds the class anew for each test, so each
 * begins with its own Survivor and disposes it. The tests also look through the static
 * InventoryManager and PlayerPrefsExtend, which must agree with what the hero holds.
 */
namespace Tavrel.Game.Tests.Items;

public sealed class WearingTests : IDisposable
{
    private readonly Survivor hero = new();
    private readonly HeroStatDefinitions stats = ItemManager.database.Hero;

    public void Dispose() => hero.Dispose();

    [Fact]
    public void Worn_things_count_and_change_places_even_when_the_bag_is_full()
    {
        float bare = hero[stats.statDamage];
        var machete = hero.Give(ItemName.Weapons_Machete);
        var pistol = hero.Give(ItemName.Weapons_SmugglingPistol);
        Assert.Equal(1, machete.Use());
        float armed = hero[stats.statDamage];
        Assert.True(armed > bare);
        Assert.Equal(machete, InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon));

        while (hero.Bag.GetEmptySlotsCount() > 0) hero.Give(ItemName.Weapons_BoneHammer);
        // The pistol leaves a bag slot as the machete needs one, so the exchange works without a
        // free slot.
        Assert.Equal(1, pistol.Use());
        Assert.Equal(pistol, hero.Worn[4].item);
        Assert.Equal(hero.Bag, machete.itemCollection);
        // Using a worn item takes it off, and that needs an empty slot; the bag has none until the
        // machete is removed below.
        Assert.Equal(InventoryItemBase.Refused, pistol.Use());

        hero.Bag.RemoveItem(machete);
        Assert.Equal(1, pistol.Use());
        Assert.Equal(bare, hero[stats.statDamage]);

        pistol.Use();
        // Losing its whole durability clears the weapon slot and takes the damage bonus with it.
        pistol.ChangeDurability(-pistol.MaxDurability);
        Assert.Null(hero.Worn[4].item);
        Assert.Equal(bare, hero[stats.statDamage]);
    }

    [Fact]
    public void A_bag_stays_on_while_something_lies_in_its_slots()
    {
        var small = hero.Give(ItemName.Clothes_RegularBackpack);
        var large = hero.Give(ItemName.Clothes_MilitaryBackpack);
        Assert.Equal(1, small.Use());
        Assert.Equal(Belongings.BagSize + ((EquippableInventoryItem)small).extendBySlots, hero.Bag.collectionSize);
        while (hero.Bag.GetEmptySlotsCount() > 0) hero.Give(ItemName.Weapons_BoneHammer);
        // Taking the backpack off would remove slots in which hammers still lie.
        Assert.Equal(InventoryItemBase.Refused, small.Use());

        // A larger one takes its place all the same, and then nothing smaller does.
        Assert.Equal(1, large.Use());
        // The bonus of the new backpack replaces the old one; the two are not added up.
        Assert.Equal(Belongings.BagSize + ((EquippableInventoryItem)large).extendBySlots, hero.Bag.collectionSize);
        Assert.Equal(1, PlayerPrefsExtend.GetInt("HasMilitaryBag"));
        while (hero.Bag.GetEmptySlotsCount() > 0) hero.Give(ItemName.Weapons_BoneHammer);
        Assert.Equal(InventoryItemBase.Refused, small.Use());
        Assert.Equal(large, hero.Worn[5].item);

        InventoryManager.RemoveItem(ItemName.Weapons_BoneHammer, 99);
        Assert.Equal(1, large.Use());
        Assert.Equal(10u, hero.Bag.collectionSize);
        Assert.Equal(0, PlayerPrefsExtend.GetInt("HasMilitaryBag"));
        Assert.Equal(hero.Bag, large.itemCollection);
    }

    [Fact]
    public void Materials_have_no_use_and_found_gold_is_the_heros()
    {
        var wood = hero.Give(ItemName.Resources_Wood);
        Assert.Equal(InventoryItemBase.Refused, wood.Use());
        Assert.Contains("No use", Assert.Single(hero.Told));
        var gold = (CurrencyInventoryItem)ItemPieces.Of(ItemName.Resources_Gold, 1);
        gold.amount = 2.7f;
        Assert.Equal(2u, gold.currentStackSize);
        Assert.True(InventoryManager.AddItem(gold));
        // The stack shows 2.7 as 2, but the fraction is kept in the balance: 25 + 2.7 = 27.7.
        Assert.Equal(27.7f, InventoryManager.GetCurrencyCount(0));
        Assert.Equal(27.7f, hero.Game.gold);
        hero.Game.SaveGold(4);
        Assert.Equal(4, InventoryManager.GetCurrencyCount(0));
    }

    [Fact]
    public void A_parcel_is_emptied_into_the_bag_or_stays_closed()
    {
        var parcels = hero.Give(ItemName.Resources_LargeParcel, 2);
        while (hero.Bag.GetEmptySlotsCount() > 0) hero.Give(ItemName.Weapons_BoneHammer);
        Assert.Equal(InventoryItemBase.Refused, parcels.Use());
        Assert.Equal(2u, parcels.currentStackSize);
        InventoryManager.RemoveItem(ItemName.Weapons_BoneHammer, 99);
        Assert.Equal(1, parcels.Use());
        Assert.Equal(2, InventoryManager.GetCountFillSlotsInventory()); // what it held takes no more room than itself
        // ToArray fixes the list first, because the loop removes things from the bag it reads.
        foreach (var thing in hero.Bag.Held.Where(thing => thing != parcels).ToArray()) hero.Bag.RemoveItem(thing.ID, 99);
        Assert.Equal(1, parcels.Use());
        // The variable still holds its reference, so only the item's own == can report the used-up
        // stack as null; Assert.Null would look at the reference.
        Assert.True(parcels == null);
        Assert.Equal(1, InventoryManager.GetCountFillSlotsInventory());
    }
}
