/*
 * Follows goods through the letterbox: NewMailItem or an overflowing reward puts them into
 * StoreSaver.Current.mails, and the store's mail tab hands them to the bag, the boxes at home or
 * the pocket. Free food and water appear beside the mails but aren't stored among them, which is
 * why badges count them and the lists checked here don't. Bags are often filled with cudgels until
 * a known number of slots is free, since room decides where a thing goes. Restarts, crashes and
 * cut records then show that pieces are neither lost nor doubled.
 */
namespace Tavrel.Content.Tests.Commerce;

public class MailboxTests
{
    private const ItemName Water = ItemName.Food_WaterBottle, Rope = ItemName.Resources_Rope;
    /// <summary>
    /// Both are in seconds, like the game's dates: Life is 5 * 86400 = 432000.
    /// </summary>
    private const int Day = 86400, Life = 5 * Day;

    private static string Take(ItemName item) => $"{ItemManager.database[item].name}/Take";

    [Fact]
    public void Mail_is_taken_a_stack_at_a_time_as_far_as_there_is_room_and_a_crash_leaves_each_piece_once()
    {
        using var game = new Playthrough(onDisk: true);
        int stack = (int)ItemManager.database[Rope].maxStackSize;
        StoreMailBox.NewMailItem((int)Rope, 3 * stack, true);
        // The three stacks of rope count as one entry; free food and free water are the other two.
        Assert.Equal(3, Status.Instance!.ShopButton!.Badge);
        // Leaves room for 4 ropes on the started stack and one whole stack in the last free slot.
        // The first take brings one stack, the second only the 4 that still fit, so 3 stacks less
        // those leave 2 stacks less 4 in the mail.
        Give(Rope, stack - 4);
        while (InventoryManager.GetCountEmptySlotsInventory() > 1) Give(ItemName.Weapons_Cudgel);

        game.Press(GameKeys.Store);
        game.Click(Take(Rope));
        game.Wait(1);
        game.Click(Take(Rope));
        Assert.Equal(2 * stack, Count(Rope));
        // Nothing is saved explicitly before this, so bag and mail must have been stored together
        // by the taking itself.
        game.Crash();
        Assert.Equal(2 * stack, Count(Rope));
        Assert.Equal(2 * stack - 4, StoreSaver.Current.mails.Single().count);
    }

    [Fact]
    public void The_store_opens_on_the_letterbox_only_while_something_lies_in_it()
    {
        using var game = new Playthrough();
        game.Press(GameKeys.Store);
        // Free food and water are waiting at the start, so the first visit opens on the mail tab.
        Assert.Equal(Store.MAILLIST_INDEX_TAB, Shown());
        game.Press(Key.R);
        game.Press(GameKeys.Store);
        game.Press(GameKeys.Store);
        Assert.Equal(Store.BEST_INDEX_TAB, Shown());

        static int Shown() => Store.Instance!.categories.FindIndex(static category => category.IsOn);
    }

    [Fact]
    public void Take_all_leaves_only_what_has_no_room()
    {
        using var game = new Playthrough("LevelRocksEasy");
        int stack = (int)ItemManager.database[Rope].maxStackSize;
        StoreMailBox.NewMailItem((int)Rope, 2 * stack, true);
        StoreMailBox.NewMailItem((int)ItemName.Resources_Nails, 9, true);
        Give(ItemName.Resources_Nails, 1);
        while (InventoryManager.GetCountEmptySlotsInventory() > 3) Give(ItemName.Weapons_Cudgel); // free food and water come first
        game.Press(GameKeys.Store);
        game.Press(GameKeys.Interact);
        Assert.Equal(stack, Count(Rope));
        Assert.Equal(10, Count(ItemName.Resources_Nails));
        Assert.Equal([((int)Rope, stack)], StoreSaver.Current.mails.Select(mail => (mail.idItem, mail.count)));
    }

    [Fact]
    public void At_home_take_all_puts_into_his_boxes_what_he_does_not_need_on_the_way()
    {
        using var game = new Playthrough();
        StoreMailBox.NewMailItem((int)Rope, 2, true);
        StoreMailBox.NewMailItem((int)ItemName.Heal_Bandages, 2, true);
        game.Press(GameKeys.Store);
        game.Press(GameKeys.Interact);
        // Rope goes to the boxes and must be missing from the bag, while bandages and water are
        // kept on him.
        Assert.Equal(0, Count(Rope));
        Assert.Equal(2u, HomeStock.Stored((uint)Rope));
        Assert.Equal(2, Count(ItemName.Heal_Bandages));
        Assert.Equal(3, Count(Water));
    }

    [Fact]
    public void A_fallen_hero_takes_nothing_with_which_he_would_not_wake()
    {
        using var game = new Playthrough();
        StoreMailBox.NewMailItem((int)Rope, 1, true);
        PlayerMainCharacterController.Instance!.TakeDamage(999, DamageType.None);
        game.Wait(2);
        Store.Instance!.OpenShop(null, Store.MAILLIST_INDEX_TAB);
        game.Wait(0.5f);
        game.Click(Take(Rope));
        Assert.Equal(0, Count(Rope));
        // A reward while he is down goes to the mail instead of the bag, where the ropes would be
        // missing after he wakes.
        HoldfastUtility.AddItem($"{(int)Rope}", 2); // for a task that his last enemy has finished
        Assert.Equal(0, Count(Rope));
        Status.Instance!.ResurrectPlayer();
        HoldfastUtility.AddItem($"{(int)Rope}", 1); // he hears of a last kill as he leaves
        game.Arrive("Home");
        // 1 mailed, 2 given while he was down and 1 given before he was home make 4. Only after
        // the arrival does a reward land in the bag again.
        Assert.Equal(4, StoreSaver.Current.mails.Single(mail => mail.idItem == (int)Rope).count);
        HoldfastUtility.AddItem($"{(int)Rope}", 1);
        Assert.Equal(1, Count(Rope));
    }

    [Fact]
    public void Medicine_that_is_earned_with_a_full_bag_joins_what_is_in_the_pocket()
    {
        const ItemName Bandages = ItemName.Heal_Bandages;
        using var game = new Playthrough();
        Give(Bandages, 2);
        InventoryManager.SetCurrentSkillbarItem(InventoryManager.FindItemInventory(Bandages)!);
        while (InventoryManager.GetCountEmptySlotsInventory() > 0) Give(ItemName.Weapons_Cudgel);
        HoldfastUtility.AddItem($"{(int)Bandages}", 3);
        Assert.Equal(5u, InventoryManager.GetCurrentSkillbarItem()!.currentStackSize);
        Assert.Empty(StoreSaver.Current.mails);
    }

    [Fact]
    public void What_arrives_while_the_letterbox_is_open_lies_in_it_at_once()
    {
        using var game = new Playthrough();
        game.Press(GameKeys.Store);
        StoreMailBox.NewMailItem((int)Rope, 1, true);
        game.Wait(0.2f);
        Assert.True(game.Sees(Take(Rope)));

        StoreMailBox.NewMailItem((int)Rope, 2, true); // joins the first
        game.Wait(0.2f);
        // The second delivery must raise the row already shown from 1 to 3 rather than add
        // another. Mail that arrives in plain view doesn't count as news.
        Assert.Equal("x3", World.FindAll<MailItem>().Single(row => row.dataMailItem.idItem == (int)Rope).number.Text);
        Assert.Equal(0, MailBadge.News);
    }

    [Fact]
    public void The_parcel_for_seat_14C_holds_what_it_shows_and_comes_once()
    {
        // The key has to be set before the game starts, hence in prepare and not after the
        // playthrough exists.
        using var game = new Playthrough(prepare: () => PlayerPrefsX.SetBool(PlayerPositionOnStart.LeftKey, true));
        var letterbox = World.Find<OpenLetterboxOnApplyInteraction>()!;
        letterbox.OnApply();
        game.Wait(0.5f);
        // Noted before the click, while the popup is still open, and kept in cell order, since the
        // mails are compared in the same order.
        var shown = World.Find<GiftBoxPopup>()!.items_9.Select(cell => cell.Entry).OfType<StoreItem>()
            .Select(entry => ((int)entry.item, entry.number)).ToList();
        game.Click("Take");
        Assert.NotEmpty(shown);
        Assert.Equal(shown, StoreSaver.Current.mails.Select(mail => (mail.idItem, mail.count)));

        game.Press(Key.Escape);
        letterbox.OnApply();
        game.Wait(0.5f);
        Assert.Null(World.Find<GiftBoxPopup>());
    }

    [Fact]
    public void A_mailed_weapon_keeps_its_modifications()
    {
        using var game = new Playthrough();
        StoreMailBox.NewMailItem((int)ItemName.Weapons_AK74, 1, true, [WeaponModification.Optics]);
        game.Press(GameKeys.Store);
        game.Click(Take(ItemName.Weapons_AK74));
        Assert.Equal([WeaponModification.Optics], InventoryManager.FindItemInventory(ItemName.Weapons_AK74)!.InstalledWeaponModifications);
    }

    [Fact]
    public void Free_water_comes_again_after_a_day()
    {
        using var game = new Playthrough();
        game.Press(GameKeys.Store);
        game.Click(Take(Water));
        Assert.Equal(3, Count(Water));
        Assert.Equal(1, Status.Instance!.ShopButton!.Badge); // the food still waits

        game.Press(Key.Escape);
        // Two seconds over a full day, so the test doesn't hang on the exact limit.
        game.Date.Pass(Day + 2);
        game.Press(GameKeys.Store);
        Assert.True(game.Sees(Take(Water)));
    }

    [Fact]
    public void Days_of_double_experience_that_have_no_room_wait_in_the_mail()
    {
        using var game = new Playthrough();
        const ItemName booster = ItemName.Resources_XpBoosters;
        Store.AddXP(13);
        Store.AddXP(3);
        game.Press(GameKeys.Store);
        game.Click(Take(booster));
        // 13 and 3 make 16 days, but only 14 fit, so 2 wait. Two days later there is room for
        // exactly those 2, and none afterwards.
        Assert.Equal(2, StoreSaver.Current.mails.Single().count);
        game.Press(Key.Escape);
        game.Date.Pass(2 * Day);
        game.Click(Take(booster));
        Assert.Empty(StoreSaver.Current.mails);
        Assert.Equal(0, Store.RoomForDays);
        // The days take effect on being taken; no booster may lie in the bag.
        Assert.Equal(0, Count(booster));
    }

    [Theory]
    [InlineData(0, 0, false), InlineData(0, Life - 1, false), InlineData(0, Life + 1, false), InlineData(0, Life + Day, true)]
    [InlineData(3600, 3600, false), InlineData(3600, 3600 + Day - 1, false), InlineData(3600, 3600 + Day + 1, true)]
    [InlineData(430000, 430000 + Day + 1, false)]
    public void Free_food_keeps_its_rhythm(int takenAfter, int askedAfter, bool isGiven)
    {
        using var game = new Playthrough();
        long received = GameManager.CurrentDate - askedAfter;
        // A timeTaken of 0 stands for food that was not taken, so the offset is added only when
        // there is one.
        var food = new DataMailItemFree { timeReceived = received, timeTaken = takenAfter == 0 ? 0 : received + takenAfter };
        Assert.Equal(isGiven, StoreMailBox.TryGiveFree(food));
    }

    [Fact]
    public void A_damaged_record_is_kept_aside_and_its_readable_mail_is_delivered()
    {
        using var game = new Playthrough();
        StoreMailBox.NewMailItem((int)Rope, 7, true);
        StoreMailBox.NewMailItem((int)ItemName.Resources_Nails, 9, true);
        string whole = PlayerPrefsExtend.GetString(StoreSaver.keySavingPP);
        // Cuts the text inside the entry for the nails, leaving the rope's entry whole and the
        // record as such unreadable.
        PlayerPrefsExtend.SetString(StoreSaver.keySavingPP, whole[..whole.IndexOf("<count>9")]);
        // Drops the saver held in memory, so that the next access has to read the damaged text.
        GameSaver.storeSaver = null;
        // The second restart shows that the rescued rope was stored properly and isn't delivered
        // again.
        for (int start = 0; start < 2; start++)
        {
            game.Restart();
            Assert.Equal([((int)Rope, 7)], StoreSaver.Current.mails.Select(mail => (mail.idItem, mail.count)));
        }
        game.ExpectError("StoreSaveKey_Damaged");
    }

    [Fact]
    public void Readable_mail_of_a_damaged_record_joins_that_of_the_last_good_copy()
    {
        using var game = new Playthrough(onDisk: true);
        StoreMailBox.NewMailItem((int)Rope, 7, true);
        StoreMailBox.NewMailItem((int)ItemName.Resources_Nails, 9, true);
        // The restarts leave a good copy with 7 ropes and 9 nails. The extra rope afterwards is
        // only in the newer record, which is then cut.
        game.Restart();
        game.Restart();
        StoreMailBox.NewMailItem((int)Rope, 1, true);
        string whole = PlayerPrefsExtend.GetString(StoreSaver.keySavingPP);
        PlayerPrefsExtend.SetString(StoreSaver.keySavingPP, whole[..whole.IndexOf("<count>9")]);
        GameSaver.storeSaver = null;
        // The damaged record still yields 8 ropes and the copy supplies the 9 nails. The copy's 7
        // ropes must not be added on top, which would make 15.
        Assert.Equal([8, 9], StoreSaver.Current.mails.Select(mail => mail.count));
        game.ExpectError("StoreSaveKey_Damaged");
    }
}
