/*
 * Checks item filters, the splitting of rows into stacks and the reuse of pooled objects, all
 * against the four items of the small database. Filter tests go through Passing, which names the
 * items let through in database order, so the expected texts depend on that order.
 */
using static Kestrin.Holdfast.ItemFilter.FilterType;
using static Tavrel.Game.Tests.Items.SmallDatabase;

namespace Tavrel.Game.Tests.Items;

public sealed class RowAndFilterTests
{
    public RowAndFilterTests() => Begin();

    /// <summary>
    /// Beans have 3 coins and the axe 10; wood and chest have no such stat. Equal and NotEqual ask
    /// whether the stat is there at all, as neither item has the 5 compared with, while the other
    /// two kinds compare the number.
    /// </summary>
    [Theory]
    [InlineData(Equal, "Beans Axe")]
    [InlineData(NotEqual, "Wood Chest")]
    [InlineData(GreatherThan, "Axe")]
    [InlineData(LessThan, "Wood Beans Chest")] // who lacks the stat has less of it
    public void A_filter_tells_items_by_a_stat(ItemFilter.FilterType kind, string passing) =>
        Assert.Equal(passing, Passing(new() { filters = [new(RestrictionType.Stat, kind) { statDefinitionValue = Coins, floatValue = 5 }] }));

    [Fact]
    public void Filters_hold_all_together_or_one_by_one()
    {
        ItemFilter[] two =
        [
            new(RestrictionType.Weight, Equal) { floatValue = 2 },
            new(RestrictionType.Category, Equal) { categoryValue = Piece(Axe).category },
        ];
        // Wood alone weighs 2 and the axe alone is a weapon, so no item meets both. An empty list
        // lets everything through, even under MatchAny.
        Assert.Equal("", Passing(new() { filters = two }));
        Assert.Equal("Wood Axe", Passing(new() { filters = two, matchType = FiltersMatchType.MatchAny }));
        Assert.Equal("Wood Beans Axe Chest", Passing(new() { matchType = FiltersMatchType.MatchAny }));
    }

    [Theory]
    [InlineData(true, new uint[] { 10, 10, 5 })]
    [InlineData(false, new uint[] { 25 })]
    public void A_row_becomes_stacks(bool keepsToSize, uint[] stacks) => Assert.Equal(stacks,
        InventoryItemUtility.RowsToItems([new(ItemManager.database.items[Wood], 25)], keepsToSize).Select(item => item.currentStackSize));

    [Fact]
    public void A_pool_grows_and_hands_out_what_came_back_as_new()
    {
        var pool = new ComponentPool<InventoryItemBase>(ItemManager.database.items[Wood].Object, 2);
        var taken = Enumerable.Range(0, 3).Select(_ => pool.Get()!).ToArray();
        // The pool began with two and grew for the third Get, so all three are out and nothing is
        // left to give without creating.
        Assert.Null(pool.Get(createWhenNoneLeft: false));
        foreach (var used in taken) used.Object.LocalScale = new(3);
        pool.DestroyAll();
        Assert.DoesNotContain(taken, item => item.IsActive);

        var again = pool.Get()!;
        Assert.Contains(again, taken);
        Assert.Equal(3, pool.startSize);
        // The scale of 3 set by the former user must be gone when an object is handed out again.
        Assert.Equal(Vector3.One, again.Object.LocalScale);
    }

    private static string Passing(InventoryItemFilters filters) =>
        string.Join(' ', ItemManager.database.items.Where(filters.IsItemAbidingFilters).Select(item => item.name));
}
