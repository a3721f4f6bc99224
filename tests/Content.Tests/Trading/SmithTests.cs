
/*
 * Plays the smith's counter through with a hero of level 33 and a save on disk, so that quitting
 * and crashing can be tried as well as paying. Enter walks the hero up, clears the greeting and
 * opens the window; after that Choose picks the plan for an item and HandParts gives the parts
 * which that plan asks for. Smith and Window look their objects up at each use, so they stay valid
 * after a restart has loaded new ones.
 */
namespace Tavrel.Content.Tests.Trading;

/// <summary>Gudrun's counter: three ways to pay, and an order that is never lost.</summary>
public sealed class SmithTests : IDisposable
{
    private const ItemName Spear = ItemName.Weapons_TitaniumSpear;

    private readonly Playthrough game = new(nameof(SceneName.Town_of_Masters), onDisk: true, prepare: () => PlayerPrefsExtend.SetFloat("LVL", 33));

    private static SmithOrders Smith => SmithOrders.Instance!;
    private static SmithWindowUI Window => ItemWindows.Get<SmithWindowUI>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Payment_and_weapon_change_hands_in_one_save()
    {
        Enter();
        GameManager.Instance!.SaveGold(5000);
        Choose(Spear);
        Assert.False(Window.CanBuy);
        Assert.True(Window.CanPayExtra);
        int withParts = Window.priceExtraPay;
        game.Do("move Smith/Plan 1");
        Assert.Contains(InfoBox.Instance!.card.Facts, fact => fact.Name == "Damage");
        HandParts();
        // Chosen again once the parts are in the bag: the flags and prices read below must reflect
        // the new stock, not that of the first choice.
        Choose(Spear);
        Assert.True(Window.CanBuy);
        Assert.False(Window.CanPayExtra);
        Assert.InRange(Window.priseToBuy, 1, withParts - 1);

        // Worked out before the click, while the window still shows the price that is about to be
        // paid.
        float left = GameManager.Instance.gold - Window.priseToBuy;
        game.Click("Smith/Buy");
        // The crash follows the click at once, so the spear, the spent bars and the gold checked
        // below must have been stored together by the purchase itself.
        game.Crash();
        Assert.Equal(1, Playthrough.Count(Spear));
        Assert.Equal(0, Playthrough.Count(ItemName.Resources_TitanBar));
        Assert.Equal(left, GameManager.Instance!.gold);
    }

    [Fact]
    public void An_order_stands_in_the_journal_over_a_quit_until_it_is_bought_or_five_days_have_passed()
    {
        Enter();
        Choose(Spear);
        game.Click("Smith/Order");
        game.Restart();
        game.Wait(1);
        var quest = QuestJournal.Instance!.FindQuest(SmithOrders.smithOrderQuest)!;
        Assert.Equal(QuestState.Active, quest.State);
        Assert.Contains("(3)", quest.GetTag("{0}"));

        game.Restart();
        Assert.Equal((uint)Spear, Smith.Ordered!.resultItem!.ID);
        // One more than the limit, so that the order has certainly run out when the next start
        // looks at it.
        game.Date.Pass(SmithOrders.questLifeLimit + 1);
        game.Restart();
        game.Wait(1);
        Assert.Null(Smith.Ordered);
        Assert.Null(QuestJournal.Instance!.FindQuest(SmithOrders.smithOrderQuest));

        Enter();
        GameManager.Instance!.SaveGold(5000);
        Choose(Spear);
        game.Click("Smith/Order");
        HandParts();
        Choose(Spear);
        game.Click("Smith/Buy");
        Assert.Null(Smith.Ordered);
    }

    private static void HandParts()
    {
        foreach (var row in Smith.Plans.First(plan => plan.resultItem!.ID == (uint)Spear).requiredItems)
            HoldfastUtility.AddItem($"{row.item.ID}", (int)row.amount);
    }

    private static void Choose(ItemName item) => Window.Select(Smith.Plans.First(plan => plan.resultItem!.ID == (uint)item));

    private void Enter()
    {
        game.PutHero(World.FindObject(WindowsUITrigger.Smith)!.Position);
        Settle();
        Smith.Show();
        game.Wait(0.5f);
    }

    /// <summary>She greets whoever comes near.</summary>
    private void Settle()
    {
        game.Wait(2);
        // At most 20 lines are skipped, so a dialogue that never closes can't hang the test.
        for (int lines = 0; lines < 20 && QuestWindows.IsAnyVisible; lines++)
        {
            game.Press(QuestWindows.Journal is { IsVisible: true } ? Key.Escape : Key.Space);
            game.Wait(1);
        }
    }
}
