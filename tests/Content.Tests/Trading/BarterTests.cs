/*
 * Checks what changes hands by swap: the traders' daily deals, the grid into which wares are laid,
 * and the errands of the adventurers' board. A test fills the bag with Put, opens a window through
 * a trigger or ShowWindow, closes the deal with the take-all key or Trade, and counts what the bag
 * holds afterwards. Saving the trader as 9001 pins the deal, so that the amounts in the tests
 * hold. Last comes the note on a box, which follows the errand now open.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Trading;

public sealed class BarterTests : AtTheCounter
{
    /// <summary>
    /// The state follows from the seconds since traderDat. Half a day is 43200: one second less is
    /// still on offer, exactly that gives None, one more gives Away. At 86401 a whole day is over
    /// and a new deal is due.
    /// </summary>
    [Theory]
    [InlineData(43199, TraderState.OnOffer)]
    [InlineData(43200, TraderState.None)]
    [InlineData(43201, TraderState.Away)]
    [InlineData(86401, TraderState.NewDealDue)]
    public void Mr_Penny_deals_for_half_a_day(int seconds, TraderState state)
    {
        State.traderDat = GameManager.CurrentDate - seconds;
        Assert.Equal(state, State.GetTrader(TraderUI.TraderKind));
    }

    /// <summary>
    /// The deal takes ten soap and two spoons for a gold bar. With eleven soap and three spoons one
    /// of each would stay behind, so no slot of the full bag comes free and nothing may be taken.
    /// With ten soap the first slot empties and the bar fits.
    /// </summary>
    [Fact]
    public void A_swap_is_made_whole_or_not_at_all()
    {
        State.SaveTrader(TraderUI.TraderKind, 9001);
        var deal = TraderUI.StoredDeal()!;
        Put(1, Resources_Soap, 11);
        Put(2, Resources_SilverSpoon, 3);
        // Must come after both Puts, as it leaves no slot for the bar.
        FillBag();
        new SceneObject("Penny").Add<TraderTrigger>().OnTriggerUsed(null);
        game.Wait(0.5f);
        game.Press(GameKeys.TakeAll);
        Assert.Equal(11, Count(Resources_Soap));
        Assert.Equal(0, Count(Resources_GoldBar));

        InventoryManager.RemoveItem(Resources_Soap, 1);
        game.Wait(0.5f);
        game.Press(GameKeys.TakeAll);
        Assert.Equal(0, Count(Resources_Soap));
        Assert.Equal(1, Count(Resources_SilverSpoon));
        Assert.Equal(1, Count(Resources_GoldBar));
        Assert.NotNull(InventoryManager.instance!.trader!.currentBlueprint);
        // The deal read before the swap still lists its three requirements, so trading hasn't used
        // up the stored one.
        Assert.Equal(3, deal.requiredItems.Length);
    }

    /// <summary>
    /// Of 14 soap the grid takes ten and leaves four, even though the whole stack is
    /// double-clicked.
    /// </summary>
    [Fact]
    public void The_grid_takes_only_what_it_lacks_and_deals_once_a_day()
    {
        State.SaveTrader(TraderUI.TraderKind, 9001);
        Put(1, Resources_Soap, 14);
        Put(2, Rope, 10);
        Put(3, Resources_SilverSpoon, 2);
        var trader = new SceneObject("Trader").Add<TraderTriggerC>();
        trader.OnTriggerUsed(null);
        game.Wait(0.5f);
        // Rope dropped on the first place of the grid is refused, so all ten stay in the bag. A
        // double click afterwards finds the right place.
        game.Do("drag Inventory/Slot 2 to BarterGrid/Slot 1");
        Assert.Equal(10, Count(Rope));
        foreach (int slot in (int[])[1, 2, 3])
        {
            Pause();
            game.Do($"double Inventory/Slot {slot}");
        }
        game.Press(GameKeys.TakeAll);
        Assert.Equal(4, Count(Resources_Soap));
        Assert.Equal(0, Count(Rope));
        Assert.Equal(1, Count(Clothes_AssaultPants));
        // The day's deal is done, so using the trader again opens no window.
        trader.OnTriggerUsed(null);
        Assert.False(Window.window.isVisible);
    }

    [Fact]
    public void An_errand_can_be_laid_into_the_grid_and_pays_with_a_meal()
    {
        var errand = InventoryManager.GetBlueprints(BlueprintCategory.Adventurer)[0];
        Put(1, (ItemName)errand.requiredItems[0].item.ID);
        var board = new SceneObject("Board").Add<QuestTriggerC>();
        board.OnTriggerUsed(null);
        Assert.False(Window.window.isVisible);

        // Using the board opened nothing; the window comes only when it is told which errand to
        // show.
        board.ShowWindow(errand._ID);
        game.Wait(0.5f);
        game.Do("double Inventory/Slot 1");
        game.Press(GameKeys.TakeAll);
        // Single also proves that the thing handed in is gone.
        Assert.Equal(Food_CookedMeat, (ItemName)Bag.Held.Single().ID);
    }

    [Fact]
    public void An_errand_pays_by_its_place_even_for_a_thing_that_he_had_already()
    {
        var giver = AdventurerGiverController.Instance!;
        giver.OpenTaskWnd();
        var errand = giver.GetCurrentAdveturerQuest()!;
        // The tag settles the pay: this place is worth 40 caps.
        errand.SetTag(AdventurerGiverController.PlaceTag, nameof(SceneName.LevelRocksMedium));
        Put(1, (ItemName)giver.GetCurrentItemID());
        new SceneObject("Board").Add<QuestTrigger>().ShowWindow(giver.GetCurrentItemID());
        InventoryManager.instance!.trader!.Trade();
        Assert.Equal(40, State.Cap);
        Assert.Equal(QuestState.Successful, errand.State);
        Assert.Empty(Bag.Held);
    }

    [Fact]
    public void Handing_in_what_the_story_asks_for_leaves_the_boards_errand_open()
    {
        var giver = AdventurerGiverController.Instance!;
        giver.OpenTaskWnd();
        var errand = giver.GetCurrentAdveturerQuest()!;
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(SteelBrackets.QuestId));
        var swap = QuestJournal.Instance.FindQuest(SteelBrackets.QuestId)!.GetNode("FindBlueprint2")!;
        // Set by hand, so that the quest needn't be played up to the swap.
        swap.SetState(QuestNodeState.Active);
        Put(1, Heal_FirstAidKit);
        // The window is opened for the board's errand, yet the trade must serve the story: the kit
        // becomes the blueprint and the errand stays active.
        new SceneObject("Board").Add<QuestTrigger>().ShowWindow(giver.GetCurrentItemID());
        InventoryManager.instance!.trader!.Trade();
        Assert.Equal(1, Count(Resources_BlueprintSteeldoganchor));
        Assert.Equal(QuestNodeState.True, swap.State);
        Assert.Equal(QuestState.Active, errand.State);
    }

    [Fact]
    public void A_box_is_marked_while_something_that_an_errand_asks_for_lies_in_it()
    {
        var giver = AdventurerGiverController.Instance!;
        giver.OpenTaskWnd();
        var box = Catalogue.Make(Containers.SupplyCrate)!.Need<BoxTrigger>();
        game.Wait(0.5f);
        // Empties the box first, since whatever it was filled with could set the mark by itself.
        box.items = [];
        box.AddItem((int)Heal_Hyperstimulator, 1);
        Assert.False(IsMarked());
        box.AddItem(giver.GetCurrentItemID(), 1);
        Assert.True(IsMarked());
        box.OnTriggerUsed(null);
        InventoryManager.instance!.box!.TakeAll();
        game.Wait(0.5f);
        Assert.False(IsMarked());

        bool IsMarked() => box.Object.GetAllInChildren<UpDownMotion>().Exists(note => note.IsActive);
    }
}
