/*
 * Checks the timed sales: when one may begin, how they follow each other, and what the errands of
 * a sale unlock. Begin starts a game at a given level and scene with just the given sales in the
 * schedule. Time moves only as the tests pass it, and UpdateShare must be called for a sale to
 * begin or end. Where a sale has to be in a certain state, it is written to the stored progress
 * and read back by a restart.
 */
namespace Tavrel.Content.Tests.Trading;

public sealed class SaleTests
{
    private const int Day = 86400;

    private static ShareManager Sales => ShareManager.Instance!;

    /// <summary>
    /// Each case breaks one condition and keeps the other: level nine on the map, level ten at
    /// home.
    /// </summary>
    [Theory]
    [InlineData(9, "MapScene")]
    [InlineData(10, "Home")]
    public void None_begins_below_level_ten_or_off_the_map(int level, string scene)
    {
        using var game = Begin(level, scene, JillsSale.Kinds);
        Assert.False(Sales.UpdateShare());
    }

    [Fact]
    public void Each_runs_once_in_a_cycle_and_a_week_lies_before_the_next()
    {
        using var game = Begin(10, "MapScene", JillsSale.Kinds);
        List<(int Day, int Sale)> starts = [];
        for (int day = 0; day < 27; day++)
        {
            // UpdateShare returns true only on the day a sale begins. The quest must be in the
            // journal exactly while a sale runs.
            if (Sales.UpdateShare()) starts.Add((day, Sales.CurrentShare));
            Assert.Equal(Sales.CurrentShare != 0, QuestJournal.Instance!.FindQuest(ShareQuestManager.shareQuest) != null);
            // A restart amid the cycle must not forget which sales have been.
            if (day == 10) game.Restart();
            // Two seconds over a day, so that no limit of whole days is met only just.
            game.Date.Pass(Day + 2);
            game.Step();
        }
        // Seven sales begin three days apart, the last on day 18; the next cycle opens a week
        // after that, on day 25.
        Assert.Equal([0, 3, 6, 9, 12, 15, 18, 25], starts.Select(start => start.Day));
        Assert.Equal(7, starts.Take(7).Select(start => start.Sale).Distinct().Count());
    }

    [Fact]
    public void Three_errands_open_the_shop_at_its_lower_prices()
    {
        using var game = Begin(10, "MapScene", JillsSale.Kinds[0]);
        var kit = ItemManager.database[ItemName.Resources_WeaponRepairKit];
        int price = kit.CapCoins;
        Sales.UpdateShare();
        for (int errands = 0; errands < 3; errands++)
        {
            Assert.True(InventoryManager.instance!.capShop!.IsLockedBySale);
            Assert.Equal(price, kit.CapCoins);
            Sales.CountErrand();
        }
        Assert.False(InventoryManager.instance!.capShop!.IsLockedBySale);
        // The price falls by 30 percent in whole coins, and only with the third errand; until then
        // the shop is locked and the price unchanged.
        Assert.Equal(price * 70 / 100, kit.CapCoins);
    }

    [Fact]
    public void Its_goods_keep_their_price_while_the_hero_stands_at_the_counter()
    {
        using var game = Begin(10, "MapScene", JillsSale.Kinds[0]);
        var shop = InventoryManager.instance!.capShop!;
        Sales.UpdateShare();
        shop.Show(TypeShop.CapShop);
        game.Date.Pass(Day + 2);
        // The sale's time is up, but the open window holds it; the same call ends it once the
        // window is hidden.
        Sales.UpdateShare();
        Assert.NotNull(TimedSale.Current);
        shop.window.Hide();
        Sales.UpdateShare();
        Assert.Null(TimedSale.Current);
    }

    [Fact]
    public void The_third_errand_of_the_last_sale_fills_the_scavengers_tin()
    {
        using var game = Begin(10, "MapScene", JillsSale.Kinds);
        var buyer = new Scavenger(isCapCoins: true);
        // Uses up 40 of the allowance of 200, which leaves the 160 seen before each errand.
        buyer.Pay(40);
        PlayerPrefsExtend.SetInt("CurrentShare", ShareManager.ScavengerSale);
        PlayerPrefsExtend.SetDate("CurrentShareDat", GameManager.CurrentDate);
        game.Restart();
        for (int errand = 0; errand < 3; errand++)
        {
            Assert.Equal(160, buyer.AllowanceLeft);
            Sales.CountErrand();
        }
        // The third errand lifts it above what a full day normally allows.
        Assert.True(buyer.AllowanceLeft > 200);
    }

    [Fact]
    public void A_stored_sale_that_no_longer_exists_is_none()
    {
        // Level one at home, so that no new sale can begin in place of the stored one.
        using var game = Begin(1, "Home", JillsSale.Kinds);
        PlayerPrefsExtend.SetInt("CurrentShare", 9);
        game.Restart();
        Assert.Null(TimedSale.Current);
    }

    [Theory]
    [InlineData(3661, "1 h 01 m 01 s")]
    [InlineData(3600, "1 h")]
    [InlineData(5, "05 s")]
    public void Durations_leave_out_what_is_zero(int seconds, string text)
    {
        using var game = new Playthrough();
        Assert.Equal(text, ShareQuestManager.ConvertSecondsInTime(seconds));
    }

    private static Playthrough Begin(int level, string scene, params ShareData[] kinds) =>
        new(scene, prepare: () => PlayerPrefsExtend.SetFloat("LVL", level), furnish: () => QuestSchedule.Current.Sales.AddRange(kinds));
}
