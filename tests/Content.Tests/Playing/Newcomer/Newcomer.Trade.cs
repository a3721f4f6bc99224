/*
 * Handles dealings with the errand board, the boat, the slot machine, the offering box and the two
 * traders. Most methods share one pattern: UseOn walks up and opens a window, items are moved by
 * double clicks, and CloseBag ends it. RunErrand ties the errands together, from taking one at the
 * board through finding its item to handing it in. Windows may fail to open, so they are checked
 * before anything is clicked in them.
 */
using Tavrel.Content.Tests.Story;

namespace Tavrel.Content.Tests.Playing;

/// <summary>He sells, buys, runs errands and lays down offerings.</summary>
internal sealed partial class Newcomer
{
    private const string Boat = nameof(SceneName.Adventurer);

    private static Quest? Errand => AdventurerGiverController.Instance!.GetCurrentAdveturerQuest();

    /// <summary>Reads the board, and hands in what it asks for if he has it.</summary>
    public void VisitErrandBoard()
    {
        if (!TravelTo(Boat)) return;
        var before = Errand;
        // Taking an errand may change it without opening the bag, so either sign ends the use. The
        // old errand has to be read first for that comparison.
        UseOn(QuestObject.Instance!, () => IsBagOpen || Errand != before);
        game.Wait(0.5f);
        if (IsBagOpen) game.Press(GameKeys.TakeAll);
        CloseBag();
        Settle();
    }

    /// <summary>Long enough for the calendar of sales to look.</summary>
    public void WaitOnTheMap()
    {
        TravelTo(Map);
        game.Wait(6);
        Settle();
    }

    /// <summary>The boat is gone for one hour in three.</summary>
    private void WaitForTheBoat()
    {
        bool IsThere() => game.Map.AllLocations.Exists(place => place.GetConfiguration.sceneToLoad == SceneName.Adventurer);
        using var waiting = Ledger?.Spend(Expense.Waiting);
        // One round passes 300 seconds, which is the 5 minutes added to the count. Fourteen rounds
        // make 70 minutes, enough to outlast the hour that the boat is away.
        for (int minutes = 0; minutes < 70 && !IsThere(); minutes += 5)
        {
            game.Date.Pass(300);
            game.Wait(1.5f);
            Settle();
        }
    }

    /// <summary>One reel after the other. Without gold he waits for the free spins.</summary>
    private void PlayTheMachine(Func<bool> until)
    {
        UseOn(World.Find<SlotMachineInteractionObject>()!, () => World.Find<SlotMachineUI>() != null);
        game.Wait(0.3f);
        for (int spin = 0; spin < 60 && !until() && World.Find<SlotMachineUI>() is { } machine; spin++)
        {
            // The reels take turns, and the keys follow them: reel 0 is Digit1, reel 1 is Digit2.
            int reel = spin % SlotMachine.Reels;
            // Under 10 gold, a remaining time on this reel means that its free spin isn't ready,
            // so half an hour is passed first.
            if (State.gold < 10 && machine.GetFreeTimespanString(reel).Length > 0)
            {
                game.Date.Pass(1800);
                game.Wait(1.1f);
            }
            game.Press(Key.Digit1 + reel);
            game.Until(() => machine == null || !machine.reels[reel].is_moving, 10);
        }
        if (World.Find<SlotMachineUI>() != null) game.Press(Key.Escape);
        Linger(2, until);
    }

    private void LayDown(OfferingObjective offering)
    {
        UseOn(World.Find<QuestContainerObject>()!, () => IsBagOpen);
        // The item is looked up again before each double click, so the loop ends early if he runs
        // out or the window closes.
        for (int i = 0; i < offering.Gift.amount && IsBagOpen && Bag.Find((uint)offering.Gift.item) is { } item; i++) Handle("double", item);
        if (IsBagOpen) game.Press(GameKeys.TakeAll);
        CloseBag();
    }

    private void Sell()
    {
        var rows = InventoryManager.instance!.scavenger!;
        UseOn(World.Find<ScavengerTrigger>()!.Object.Need<TraderObject>(), () => IsBagOpen);
        // False sorts before true, so what he doesn't want goes first, the dearest leading; wanted
        // things follow only if slots remain. Adding stops as soon as the row is worth one cap.
        foreach (var item in Bag.Held.OrderBy(IsWanted).ThenByDescending(Scavenger.GetCoins).Take(ScavengerUI.RowSlots).ToArray())
            if (rows.window.isVisible && rows.CalculateCap(1) < 1) Handle("double", item);
        if (rows.window.isVisible) game.Click("Row 1/Sell");
        CloseBag();
    }

    private void Buy()
    {
        var shop = InventoryManager.instance!.capShop!;
        UseOn(World.Find<CapTrigger>()!.Object.Need<TraderObject>(), () => IsBagOpen);
        if (!shop.window.isVisible) return;
        game.Wait(0.5f);
        Diary.Note($"has {State.Cap} caps; the cheapest costs {shop.shopCollection.Held.Min(shop.PriceOf)}");
        // The index counts from 0 and the slot names from 1, so index 0 is Slot 1.
        game.Do($"double Offers/Slot {shop.shopCollection.Held.MinBy(shop.PriceOf)!.index + 1}");
        game.Press(GameKeys.TakeAll);
        CloseBag();
    }

    /// <summary>Whatever the running errand lacks next, until the step is over.</summary>
    private void RunErrand(Func<bool> isOver)
    {
        if (Errand == null) VisitErrandBoard();
        // The board may have given him no errand, or the visit may itself have finished the step.
        if (Errand is not { } errand || isOver()) return;
        var item = (ItemName)AdventurerGiverController.ItemOf(errand);
        // Marked as needed so that he neither stores it nor gives it up on the way back.
        needed.Add(item);
        if (Playthrough.Count(item) == 0)
        {
            if (!TravelTo(GameManager.Scenes[Enum.Parse<SceneName>(errand.GetTag(AdventurerGiverController.PlaceTag))])) return;
            Linger(5, () => ErrandObjective.Hiding != null);
            if (isOver()) return;
            // The pattern fails on null, which means that no hiding place has turned up; the place
            // is then begun anew for a later call. The owner may be null even when there is a box.
            if (ErrandObjective.Hiding is not var (box, owner)) Renew();
            else
            {
                // The owner is fought before the box is touched, and the list of foes becomes
                // empty once he is dead.
                if (owner != null) Slay(() => owner.IsDead ? [] : [owner], () => owner.IsDead);
                UseOn(box.Object.Need<ContainerObject>(), () => IsBagOpen);
                if (IsBagOpen) Loot(item);
                Linger(2, isOver);
            }
        }
        if (Playthrough.Count(item) > 0 && !isOver() && !Hero.IsDead) VisitErrandBoard();
    }
}
