/*
 * Draws loot from settings, flat tables, chance lists and saved stolen goods, and checks what
 * comes out. The items are the real ones, which Survivor registers along with a world and a
 * preferences folder, so Dispose must run after each test to remove that folder. Since draws are
 * random, the tables are built so that the outcome is certain: fixed amounts, a single choice of
 * cell count, or weights of zero.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.Tests.Items;

public sealed class LootDrawTests : IDisposable
{
    private readonly Survivor hero = new();

    public void Dispose() => hero.Dispose();

    [Fact]
    public void A_group_draws_from_one_and_nothing_twice()
    {
        // Three cells are asked for, but Nails has weight 0 and a drawn entry is not drawn again,
        // so two items come out. Thirty rounds make a chance pass unlikely.
        ItemSettings[] pool =
            [Entry(Resources_Rope), new() { DatabaseItem = ItemManager.database[Resources_Nails], DropWeight = 0 }, Entry(Resources_Cloth)];
        for (int i = 0; i < 30; i++) Assert.Equal([Resources_Cloth, Resources_Rope], Grouped(3, pool).GetLoot().Select(item => (ItemName)item.ID));
    }

    [Fact]
    public void Stacks_wear_and_modifications_stay_within_their_bounds()
    {
        // GetLoot cuts the 50 asked for to what one stack may hold; GetLootID reports the drawn
        // amount uncut.
        Assert.Equal(20u, Grouped(1, Entry(Resources_Cap, 50)).GetLoot()[0].currentStackSize);
        Assert.Equal(50u, Grouped(1, Entry(Resources_Cap, 50)).GetLootID()[0].currentStackSize);
        Assert.Equal(5u, Grouped(1, Entry(Heal_StrongArmTier1, 50)).GetLoot()[0].currentStackSize);

        var worn = Entry(Clothes_ReinforcedJeans);
        worn.DurabilityPercentageMin = 0;
        worn.DurabilityPercentageMax = 0;
        // A range of 0 to 0 percent still leaves about one hundredth, so the loot does not arrive
        // broken.
        Assert.Equal(0.01f, Grouped(1, worn).GetLoot()[0].DurabilityPercentage, 0.006f);

        var gun = Entry(Weapons_AssaultRifle);
        gun.CountOfModsMin = 1;
        gun.CountOfModsMax = 2;
        Assert.Single(Grouped(1, gun).GetLoot()[0].InstalledWeaponModifications!);
        // Thirty modifications cannot fit: one goes in each slot, so the number of different slots
        // is the limit.
        gun.CountOfModsMin = 30;
        gun.CountOfModsMax = 30;
        Assert.Equal(gun.DatabaseItem.WeaponModifications.DistinctBy(mod => mod.ModificationSlot).Count(),
            Grouped(1, gun).GetLoot()[0].InstalledWeaponModifications!.Count);
    }

    [Fact]
    public void A_flat_table_gives_each_entry_once_in_front_of_what_lay_in_the_box()
    {
        // Five cells meet two possible entries. Nails has 0 where the others have 1 as fifth value
        // and stays out; the cudgel's amount of 0 to 0 becomes 1; item 7 asks for 50 and is cut to
        // its stack size.
        var table = new LootGeneratorSettings
        {
            IsNewTable = false, CellChanceArray = [new(0, 0), new(5, 1)],
            ItemIds = [new((uint)Weapons_Cudgel, 1, 0, 0, 1, 0, 0), new((uint)Resources_Nails, 1, 1, 1, 0, 0, 0), new(7, 1, 50, 50, 1, 0, 0)],
        };
        var box = new SceneObject("Box").Add<BoxTrigger>();
        box.AddItem((int)Resources_Rope, 10);
        box.Object.Add<InventoryItemPercentageLootGenerator>(generator => generator.GeneratorSettings = table).GenerateLoot();
        // Sorting makes the comparison independent of the order of the draw; the last place is
        // left out because the rope that was there before has moved behind the loot.
        Assert.Equal([(7u, ItemManager.database.items[7].maxStackSize, 0), ((uint)Weapons_Cudgel, 1u, 0)], box.items[..^1].Select(item =>
            (item!.ID, item.currentStackSize, item.durability)).Order());
        Assert.Equal((uint)Resources_Rope, box.items[^1]!.ID);
        Assert.Equal(1u, box.items[^1]!.currentStackSize);
        // The draw itself, looked up by item ID, still says 50, so the cut to a stack happens
        // later, on the way into the box.
        Assert.Equal(50u, GroupBaseLootGenerator.GenerateLoot(table)[7]);
    }

    [Fact]
    public void A_list_of_chances_stops_at_its_amount()
    {
        var generator = new PercentageItemLootGenerator();
        generator.SetItems(ItemManager.database.items[..9], 0);
        Assert.Empty(generator.Generate(4, true));
        // Four of nine candidates must come out, all different, although each has a chance above
        // zero.
        generator.SetItems(ItemManager.database.items[..9], 2);
        Assert.Equal(4, generator.Generate(4, true).DistinctBy(item => item.ID).Count());
    }

    [Fact]
    public void Stolen_things_are_found_again_as_they_were()
    {
        new LootCollection { stolenItems = [new() { ID = (int)Weapons_HuntingRifle, durability = 8, weaponModsList = [WeaponModification.Optics] }] }
            .Save("EventStolenLootCollection");
        var box = new SceneObject("Box").Add<BoxTrigger>();
        box.Object.Add<InventoryItemLootCollectionGenerator>().GenerateLoot();
        Assert.True(box.items is [{ currentStackSize: 1, durability: 8, InstalledWeaponModifications: [WeaponModification.Optics] }]);
    }

    private static ItemSettings Entry(ItemName item, uint amount = 1) =>
        new() { DatabaseItem = ItemManager.database[item], StackSizeMin = amount, StackSizeMax = amount };

    private static LootGeneratorSettings Grouped(uint cells, params ItemSettings[] pool) =>
        new() { LootGroups = [new() { LootGroupCells = [new(cells, 1)] }], LootItems = [.. pool] };
}
