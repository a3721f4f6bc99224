/*
 * Follows items through the preferences: the hero's collections, boxes standing in the world, and
 * the records of two older savers. Most tests put something in place, then either restart the
 * hero, which quits the world and starts another on the same folder, or build a second object with
 * the same name and load it. Objects from before a restart belong to the ended world, so they are
 * looked up or built again afterwards. Entries are joined by semicolons, their fields by
 * ampersands.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.Tests.Items;

public sealed class SavedItemsTests : IDisposable
{
    /// <summary>
    /// An empty slot as a collection stores it. The index stays 0 wherever the slot is, so here the
    /// position in the list tells the slot.
    /// </summary>
    private const string Nothing = "ID=-1&index=0&amount=0&durability=0&repair=0";

    private readonly Survivor hero = new();

    public void Dispose() => hero.Dispose();

    [Fact]
    public void Everything_on_the_hero_is_as_it_was_after_a_restart()
    {
        hero.Give(Clothes_MilitaryBackpack).Use();
        hero.Give(Clothes_MinersJacket).Use();
        InventoryManager.SetCurrentSkillbarItem(hero.Give(Heal_Bandages, 4));
        var gun = hero.Give(Weapons_HuntingRifle);
        gun.durability = 17;
        gun.repair = 10;
        gun.InstalledWeaponModifications = [WeaponModification.Optics, WeaponModification.Silencer];
        for (int i = 0; i < 17; i++) hero.Give(Weapons_Cudgel);
        var armour = ItemManager.database.Stat("Armor");
        // Taken while the jacket is worn, so the comparison after the restart fails if its bonus
        // is lost or counted twice.
        float worn = hero[armour];

        hero.Restart();
        string[] entries = PlayerPrefsExtend.GetString("Collection_Inventory").Split(';');
        Assert.Equal($"ID={(int)Weapons_HuntingRifle}&index=0&amount=1&durability=17&repair=10&weaponMods=2,4", entries[0]);
        Assert.Equal(Nothing, entries[19]);
        // Writing the loaded bag again must give the very text it was read from.
        Assert.Equal(string.Join(';', entries), ObjectSaverLoader.ItemsToString(hero.Bag.items));
        Assert.Equal(4u, InventoryManager.GetCurrentSkillbarItem()!.currentStackSize);
        Assert.True(hero.Worn[1].item is EquippableInventoryItem { isEquipped: true });
        Assert.Equal(worn, hero[armour]);
        Assert.True(InventoryManager.wasInventoryLoaded);
    }

    [Fact]
    public void What_was_stored_when_its_kind_lasted_longer_still_holds_once()
    {
        var gun = hero.Give(Weapons_HuntingRifle);
        // More wear than the kind allows today, as if its maximum had since been lowered. Loading
        // must leave one use: the item is not yet broken, but the next point of wear breaks it.
        gun.durability = gun.MaxDurability + 20;
        hero.Restart();
        gun = hero.Bag.Held.Single();
        Assert.InRange(gun.DurabilityPercentage, 0.001f, 0.5f);
        Assert.True(gun.ChangeDurability(-1));
    }

    [Fact]
    public void A_damaged_record_costs_only_its_damaged_entries_and_what_finds_no_place_is_mailed()
    {
        // The first entry survives: unknown and nameless fields are skipped and an amount of 0
        // counts as 1. The next two are dropped, for an unreadable amount and an unknown ID. The
        // rope comes eleventh, past the places the bag has without a backpack.
        string record = string.Join(';',
            ["ID=7&amount=0&later=1&=2&bare", "ID=10&amount=x", "ID=99999&amount=1", .. Enumerable.Repeat(Nothing, 7),
                $"ID={(int)Resources_Rope}&amount=6"]);
        // The savers must go first, or quitting the world would write the live collections over
        // the records set below.
        GameManager.CollectionSavers.Clear();
        foreach (var saver in World.FindAll<ObjectSaverLoader>()) saver.Destroy();
        PlayerPrefsExtend.SetString("Collection_Inventory", record);
        // Item 0 cannot be worn, so its two pieces find no place in the character's first slot and
        // are mailed.
        PlayerPrefsExtend.SetString("Collection_Character",
            string.Join(';', ["ID=0&amount=2", .. Enumerable.Repeat(Nothing, hero.Worn.items.Count - 1)]));

        hero.Restart();
        Assert.True(InventoryManager.wasInventoryLoaded);
        Assert.Equal([(7u, 1u)], hero.Bag.Held.Select(item => (item.ID, item.currentStackSize)));
        // The record is kept whole under a second key, so the dropped entries are not lost for
        // good.
        Assert.Equal(record, PlayerPrefsExtend.GetString("Collection_Inventory" + StoredRecord.DamagedEnding));

        // A second restart shows that the mails were themselves saved and that nothing is mailed
        // twice.
        hero.Restart();
        Assert.Equal([(0, 2), ((int)Resources_Rope, 6)], StoreSaver.Current.mails.Select(mail => (mail.idItem, mail.count)));
    }

    /// <summary>
    /// The box holds 5, nothing, 5. Taking 2 from a stack of 5 leaves 3 in the first match; 0 takes
    /// that whole stack; a stack of 4 is not there, so the call returns false and the record stays
    /// as it was.
    /// </summary>
    [Theory]
    [InlineData(5u, 2, "ID=12&index=0&amount=3&durability=0&repair=0;ID=12&index=2&amount=5&durability=0&repair=0")]
    [InlineData(5u, 0, "ID=12&index=2&amount=5&durability=0&repair=0")]
    [InlineData(4u, 1, null)]
    public void A_built_box_keeps_its_slots_and_can_be_taken_from_while_it_is_far_away(uint stack, int taken, string? left)
    {
        var (box, saver) = Built("Simple Box");
        saver.SetUniqueName();
        saver.LoadBuiltObject(box.uniqueName);
        box.items = [ItemPieces.Restore(12, 5, 0, 0, null), null, ItemPieces.Restore(12, 5, 0, 0, null)];
        // Nothing was reported as changed, so this save writes no key. ChangedBoxCollection makes
        // the next one write.
        saver.Save(false);
        Assert.False(PlayerPrefsExtend.HasKey(saver.saveName));
        box.ChangedBoxCollection();
        saver.Save(false);

        var (again, loader) = Built(box.uniqueName);
        loader.LoadBuiltObject(box.uniqueName);
        Assert.Equal([5u, 0u, 5u], again.items.Select(item => item?.currentStackSize ?? 0));
        Assert.Equal([box.uniqueName, box.uniqueName], ObjectSaverLoader.GetSaved(again.uniqueName, true).Select(found => found.nameCointainer));

        string before = PlayerPrefsExtend.GetString(saver.saveName);
        Assert.Equal(left != null, ObjectSaverLoader.CutItemFromSaved(box.uniqueName, 12, stack, taken, true));
        // Boxes leave empty slots out of the record, so the index must stay 2 after the first
        // stack is gone. In the key, spaces become underscores.
        Assert.Equal(left ?? before, PlayerPrefsExtend.GetString($"Container_{box.uniqueName.Replace(' ', '_')}"));

        static (BoxTrigger, ObjectSaverLoader) Built(string name)
        {
            var thing = new SceneObject("Box");
            return (thing.Add<BoxTrigger>(box => box.uniqueName = name), thing.Add<ObjectSaverLoader>());
        }
    }

    [Fact]
    public void What_is_added_to_a_full_box_is_there_when_it_is_opened()
    {
        // Two additions to a box of size 1: both must show when it is opened, the 500 cut to one
        // stack and the amount of 0 raised to 1.
        var box = new SceneObject("Box").Add<BoxTrigger>(box => box.BoxSize = 1);
        box.AddItem((int)Resources_Rope, 500);
        box.AddItem((int)Weapons_Cudgel, 0);
        box.OnTriggerUsed(null);
        Assert.Equal([ItemManager.database[Resources_Rope].maxStackSize, 1u], InventoryManager.instance!.box!.Held.Select(item => item.currentStackSize));
    }

    [Fact]
    public void The_older_saver_of_boxes_brings_back_what_lay_in_them()
    {
        var box = Box();
        box.items = [ItemPieces.Restore(12, 5, 0, 0, null), null];
        box.Object.Need<PlayerPrefsContainerSaverLoader>().Save();

        var again = Box();
        again.Object.Need<PlayerPrefsContainerSaverLoader>().Load();
        Assert.Equal(5u, again.items.OfType<InventoryItemBase>().Single().currentStackSize);

        static BoxTrigger Box()
        {
            var thing = new SceneObject("Box");
            thing.Add<PlayerPrefsContainerSaverLoader>();
            return thing.Add<BoxTrigger>(box => box.uniqueName = "Old Box");
        }
    }

    [Fact]
    public void The_older_saver_keeps_items_and_money_and_gives_way_to_the_newer_one()
    {
        var shelf = Shelf();
        shelf.collection.SetItem(3, ItemPieces.Restore((int)Weapons_Cudgel, 1, 9, 0, null));
        shelf.collection.AddCurrency(0, 12);
        hero.Restart();
        Assert.StartsWith("""{"items":[{"itemID":-1,"amount":0,"durability":0,"stats":[],"collectionName":""},""",
            PlayerPrefsExtend.GetString("Holdfast_Collection_top_shelf"));

        // The restart ended the old shelf's world, so a new one with the same name reads the
        // record. Loading twice must still leave one item and 12 coins, since a load replaces and
        // does not add.
        shelf = Shelf();
        shelf.Load();
        shelf.Load();
        Assert.Equal(9, shelf.collection.Held.Single().durability);
        Assert.Equal(12f, shelf.collection.GetCurrencyByID(0)!.amount);

        // With a record under the newer key and the newer saver on the same object, the older one
        // must leave the shelf alone, though its own record is still there.
        PlayerPrefsExtend.SetString("Collection_Top_Shelf", Nothing);
        shelf = Shelf();
        shelf.Object.Add<ObjectSaverLoader>();
        shelf.Load();
        Assert.True(shelf.collection.isEmpty);

        static PlayerPrefsCollectionSaverLoader Shelf()
        {
            var thing = new SceneObject("Shelf");
            thing.Add<ItemCollectionBase>(slots => { slots.collectionName = "Top Shelf"; slots.initialCollectionSize = 5; });
            return thing.Add<PlayerPrefsCollectionSaverLoader>();
        }
    }
}
