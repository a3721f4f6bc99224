/*
 * Kills the hero and checks what the death popup offers, what each way out of it costs him, and
 * where he wakes. Die gives him three things to lose, kills him and returns with the popup open;
 * Carried then tells whether they were kept (3) or lost (0). A reanimator gets him up on the spot
 * with everything, while Resurrect, the H key or a restart of the game take him elsewhere with
 * nothing.
 */
namespace Tavrel.Content.Tests.Hud;

public sealed class DeathPopupTests : AtTheHud
{
    /// <summary>
    /// Counts entries and not pieces: after Die the cap, the bandages and the wood make 3.
    /// </summary>
    private static int Carried => InventoryManager.GetItemInventory().Length + InventoryManager.GetAllCurrentEquippableItemsInventory().Length;

    [Fact]
    public void A_reanimator_keeps_everything_and_is_spent_once()
    {
        State.reanimator = 2;
        // He is moved 8 from where he began, so that rising within 3 of the spot shows he got up
        // where he fell.
        game.PutHero(game.HeroObject.Position + new Vector3(8, 0, 0));
        var spot = game.HeroObject.Position;
        // TimeSpan(1, 0, 5, 3) is 1 day, 0 hours, 5 minutes and 3 seconds; the hours are zero and
        // so left out of the text.
        State.dateLiveInGame = TrustedClock.Now - new TimeSpan(1, 0, 5, 3);
        Die();
        Assert.Contains("1 d 5 m 3 s", Hud.deathPopup_aliveTime!.Text);
        Assert.EndsWith("1/2", Hud.deathPopup_ParamsManager!.Text);

        // Escape may not close the popup. The doubled action on the button after it must spend one
        // of the two reanimators, not both.
        game.Press(Key.Escape);
        game.Wait(0.5f);
        game.Press(Key.Escape);
        game.Wait(0.5f);
        game.Do("double Reanimate");
        game.Until(() => !Hero.IsDead, 8);
        Assert.Equal(1, State.reanimator);
        Assert.Equal("1", Hud.textReanimator!.Text);
        Assert.Equal(100, State.HP);
        Assert.Equal(3, Carried);
        Assert.False(Hud.deathPopUp!.IsActive);
        Assert.InRange(Vector3.Distance(spot, game.HeroObject.Position), 0, 3);
    }

    [Fact]
    public void Without_one_he_wakes_at_home_with_nothing_and_his_body_is_on_the_map()
    {
        State.reanimator = 0;
        State.LoadScene("LevelJungleEasy");
        game.Arrive("LevelJungleEasy");
        Die();
        Assert.False(Hud.reanimateButton!.IsUsable, "nothing is offered to an empty purse");
        // The gold is changed while the popup is open, so the popup is told to count again before
        // the key is tried.
        State.SaveGold(500);
        Hud.UpdateCountDroneDeadPopUp();
        game.Press(Key.U);
        Assert.True(Hero.IsDead);
        Assert.True(Hud.deathPopUp!.IsActive);
        Assert.False(Hud.textReanimator!.IsActive);
        Assert.True(game.Sees("BuyPack"), "the catalogue has one, and it is chosen");
        // The first Escape leaves the page of the pack open, and only the second closes the store.
        game.Press(Key.Escape);
        game.Wait(0.5f);
        Assert.True(game.Sees("pack_25/Buy"), "its page is open");
        game.Press(Key.Escape);
        game.Until(static () => !Store.Existing!.IsOpen, 3);

        game.Press(Key.H);
        game.Arrive("Home");
        Assert.False(Hero.IsDead);
        Assert.Equal(100, State.HP);
        Assert.Equal(0, Carried);
        Assert.Equal("Home", Hud.LocationName!.Text);
        Assert.True(PlayerPrefsX.GetBool("CaptiveQuest"));
        Assert.True(PlayerPrefsExtend.HasKey("TimeAtHome"));

        game.Leave("Exit to MapScene", "MapScene");
        game.Travel(SceneName.LevelJungleEasy);
        Assert.Single(MapCanvasController.Instance!.AllMarkers, marker => marker.markerSprite == "skull" && marker.isVisible());
    }

    [Fact]
    public void One_key_buys_what_he_needs_to_get_up_and_gets_him_up()
    {
        (State.reanimator, State.gold) = (0, 500);
        // With 500 gold and no reanimator, the first press of U opens the purchase, the second
        // pays 50 and leaves 450 and one reanimator, and the third spends that to get him up.
        Die();
        Assert.Contains("50", Hud.reanimateButton!.Text);
        game.Press(Key.U);
        game.Wait(0.5f);
        game.Press(Key.U);
        game.Until(static () => !Store.Existing!.IsOpen, 3);
        Assert.Equal((450f, 1), (State.gold, State.reanimator));
        game.Press(Key.U);
        game.Until(() => !Hero.IsDead, 8);
        Assert.Equal(3, Carried);
    }

    [Fact]
    public void The_living_can_buy_one_too_and_no_level_wakes_the_dead()
    {
        game.Click("Reanimators");
        Assert.True(game.Sees("pack_25/Buy"));
        game.Press(Key.Escape);
        Die();
        // 600 experience lift him to level 2, but the new level may not bring health to a dead
        // hero.
        State.AddExperience(600);
        Assert.Equal(2, State.LVL);
        Assert.Equal(0, State.HP);
    }

    [Theory]
    [InlineData(CallboardUI.Template)]
    [InlineData(RadioUI.Template)]
    public void It_names_the_cause_and_nothing_covers_it(string window)
    {
        // The window is open before he dies, so it has to be removed by the death; the alert is
        // asked for afterwards and has to be held back.
        var open = OfferController.Open(window);
        game.Wait(0.5f);
        Hero.Suffer(999, "Thirst");
        game.Wait(2);
        Assert.True(open.OrNone() is null);
        Assert.True(game.Sees("Resurrect"));
        Assert.EndsWith("Ended by: thirst.", Hud.deathPopup_aliveTime!.Text);

        QuestWindows.Alert!.ShowAlert("Quest/NotEnough");
        game.Wait(2);
        Assert.False(QuestWindows.IsAnyVisible);
    }

    [Fact]
    public void A_place_that_holds_him_takes_him_back()
    {
        // BlockedSceneName sends him to that place instead of Home, and CaptiveQuest stays unset,
        // which waking at Home would set.
        PlayerPrefsExtend.SetString("BlockedSceneName", "Small_Cave_1_T1");
        Die();
        game.Click("Resurrect");
        game.Arrive("Small_Cave_1_T1");
        Assert.False(Hero.IsDead);
        Assert.Equal(0, Carried);
        Assert.False(PlayerPrefsX.GetBool("CaptiveQuest"));
    }

    [Fact]
    public void Quitting_at_the_popup_is_going_home()
    {
        PlayerPrefsExtend.SetString("PlayerName", "Wilma");
        var errand = QuestOld.Instance!.taskList[10];
        QuestOld.Instance.AgreeQuest(errand);
        // The errand's item is lost with everything else, so after the restart the errand has to
        // stand at In.
        Give((ItemName)errand.Item!.ID);
        QuestOld.Instance.CheckItems();
        Die();
        game.Restart(GameContent.FirstScene);
        game.Click("Accept");
        game.Arrive("Home");
        Assert.False(Hero.IsDead);
        Assert.Equal(100, (int)State.HP);
        Assert.Equal(0, Carried);
        Assert.Equal(QuestStatus.In, QuestOld.Instance!.taskList[10].status);
        Assert.True(PlayerPrefsX.GetBool("CaptiveQuest"));
    }

    [Fact]
    public void The_dead_make_nothing()
    {
        var book = InventoryManager.instance!.craftingStandard!;
        var page = book.craftingCategories.First(page => book.Page(page).Any(plan => CraftingWindowStandard.BookOffer(plan).Action == CraftAction.Craft));
        var plan = book.Page(page).First(plan => CraftingWindowStandard.BookOffer(plan).Action == CraftAction.Craft);
        // He gets exactly what the plan requires, and it goes into the queue before he dies. Death
        // has to stop the work and leave him the materials. The check is for at least the amount,
        // since Die adds things of its own, wood among them.
        foreach (var (item, amount) in plan.requiredItems) Give((ItemName)item.ID, (int)amount);
        Assert.True(book.progressContainer.AddBlueprintToCraftingQueue(new(page, plan)));
        Die();
        Assert.False(book.progressContainer.isCrafting);
        Assert.All(plan.requiredItems, part => Assert.True(InventoryManager.GetItemCount(part.item.ID) >= part.amount, part.item.name));
    }

    [Theory]
    [InlineData(0, 0, "5 m 3 s")]
    [InlineData(2, 4, "2 d 4 h 5 m 3 s")]
    public void Days_and_hours_are_only_named_when_there_are_any(int days, int hours, string told) =>
        Assert.Equal(told, Status.GetText_LivedTime(days, hours, 5, 3));

    /// <summary>With something in the bag, on the head and in the pocket. A key that is hit as he falls chooses nothing.</summary>
    private void Die()
    {
        // One thing is worn, one is in the pocket and one in the bag, so a loss in any of these
        // places changes Carried. H is the key that takes him home from the popup; pressed one
        // step after the blow it must do nothing, so he is still dead two seconds later.
        Give(ItemName.Clothes_FlatCap).Use();
        Pocket(ItemName.Heal_Bandages);
        Give(ItemName.Resources_Wood);
        Hero.TakeDamage(999, DamageType.None);
        game.Step();
        game.Press(Key.H);
        game.Wait(2);
        Assert.True(Hero.IsDead);
        Assert.True(game.Sees("Resurrect"));
    }
}
