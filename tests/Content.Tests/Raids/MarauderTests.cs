/*
 * Follows the marauders who rob the home while the player is away, and the two chances to fetch
 * the goods back. The constructor fills and counts the home, then leaves the hero on the map, and
 * Away lets time pass before he returns there. The state goes from the first event to an offer
 * and, once their address is bought, to a second event. OpenCrate plays the fight for the crate in
 * either event, and Stolen tells how much is still missing.
 */
namespace Tavrel.Content.Tests.Raids;

public sealed class MarauderTests : IDisposable
{
    private const int Hour = 3600;

    private readonly Playthrough game = new(prepare: () => PlayerPrefsExtend.SetFloat("LVL", 18), furnish: () =>
    {
        foreach (string id in (string[])["OperationSignalJammer", CautionFragile.QuestID, SecondNotice.QuestID])
            QuestBook.Find(id)!.Enlist(QuestSchedule.Current);
    });

    private readonly long before;

    public MarauderTests()
    {
        // Filled and counted before the first visit, while the home is still the open scene; Hoard
        // sees only the boxes there.
        Hoard.Fill();
        before = Hoard.Count;
        Assert.True(QuestUtilities.IsQuestActive("OperationSignalJammer"));
        game.Visit("MapScene");
        game.Visit("MapScene");
    }

    private static ReturnStolenState State => EventsReturnStolenController.Instance!.state;
    /// <summary>
    /// Read from the saved collection each time, so it shrinks as the hero takes things back.
    /// </summary>
    private static long Stolen => LootCollection.Load(EventsReturnStolenController.LootKey).stolenItems.Sum(item => item.amount);

    public void Dispose() => game.Dispose();

    [Fact]
    public void They_stay_away_while_the_game_runs_and_while_the_jammer_hums()
    {
        game.Date.Pass(Hour);
        game.Wait(61);
        // Together with the hour above this makes 7800 seconds, more than the 7260 that bring a
        // theft in other tests. The first hour passed with the game running, though, so it does
        // not count as absence.
        Away(Hour + 600);
        PlayerPrefsExtend.SetDate("GeneratorTime", GameManager.CurrentDate + 4 * Hour);
        // The current lasts 4 hours. The first return, after 3, falls within it; the second, after
        // 6, leaves only 2 hours uncovered, which is under the 7260 seconds used elsewhere.
        Away(3 * Hour);
        Away(3 * Hour);
        Assert.Equal(ReturnStolenState.ReturnStolenEvents, State);
        Assert.Equal(0, Stolen);
    }

    [Fact]
    public void Whoever_comes_back_to_the_game_at_home_is_told_of_them_before_he_leaves()
    {
        game.Date.Pass(2 * Hour + 60);
        // The same absence that costs goods on the map brings only a warning when the game reopens
        // at home, and nothing may be missing.
        game.Restart("Home");
        string words = SpokenLine.Read(Translations.Format("Raiders/MaraudersDue")).Text;
        game.Until(() => Status.Instance!.PassingTalk!.line.News.Text.Contains(words), seconds: 120);
        Assert.Equal(0, Stolen);
    }

    [Fact]
    public void What_they_take_can_be_had_back_once_over_both_events()
    {
        Away(2 * Hour + 60);
        long stolen = Stolen;
        Assert.True(stolen > 0);
        game.Listen();
        game.Until(() => World.Find<RaiderStealItemsPopup>() != null, 2);
        Assert.Equal(Hoard.Shown, stolen);
        game.Visit("Home");
        Assert.Equal(before - stolen, Hoard.Count);

        var box = OpenCrate(CautionFragile.QuestID, "LevelJungleEasy");
        Assert.Equal(stolen, box.items.Sum(item => item?.currentStackSize ?? 0));
        // Moves a single stack, so that part of the loot is carried and the rest stays for the
        // second event.
        InventoryManager.AddItemAndRemove(InventoryManager.instance!.box!.Held.First());
        long carried = Carried();
        Assert.True(carried > 0);

        // Five more hours end the first event. What was left in the crate is still owed, so Stolen
        // must be the whole less what he carries.
        Away(5 * Hour);
        Assert.Equal(ReturnStolenState.ReturnStolenEventsOffer, State);
        Assert.Equal(stolen - carried, Stolen);
        GameManager.Instance!.SaveGold(400);
        Assert.True(Store.BuyWithMoney("pack_147_1"));
        game.Step();
        // Refused although 275 gold would cover it: the first purchase cost 125 of the 400, and
        // the address is sold once.
        Assert.False(Store.BuyWithMoney("pack_147_1"));
        Assert.Equal(275, GameManager.Instance.gold);
        OpenCrate(SecondNotice.QuestID, "LevelRocksMedium");
        // One key takes everything from the open crate and the next closes it. Carried then equals
        // the whole theft, the first stack included.
        game.Press(GameKeys.Interact);
        game.Press(Key.Escape);
        game.Wait(2);
        Assert.Equal(stolen, Carried());
        Assert.Equal(0, Stolen);
        Assert.True(QuestUtilities.IsQuestSuccessful(SecondNotice.QuestID));

        // Worn and equipped things are counted too, because goods taken from a crate may end up
        // there and not in the bag.
        static long Carried() =>
            InventoryManager.GetItemInventory().Concat(InventoryManager.GetAllCurrentEquippableItemsInventory()).Sum(item => item.currentStackSize);
    }

    [Fact]
    public void Whoever_buys_their_address_weeks_later_can_still_fetch_his_things()
    {
        Away(2 * Hour + 60);
        Away(5 * Hour);
        long stolen = Stolen;
        // The offer has lain for ten days and the purchase is made at home; the second event still
        // begins on the map with the loot undiminished.
        game.Date.Pass(10 * GameManager.SECONDS_IN_DAY);
        game.Restart("Home");
        GameManager.Instance!.SaveGold(400);
        Assert.True(Store.BuyWithMoney("pack_147_1"));
        game.Visit("MapScene");
        Assert.Equal(ReturnStolenState.ReturnStolenEventsSecond, State);
        Assert.True(QuestUtilities.IsQuestActive(SecondNotice.QuestID));
        Assert.Equal(stolen, Stolen);
    }

    [Fact]
    public void The_event_lasts_while_the_hero_is_there()
    {
        Away(2 * Hour + 60);
        game.Visit("LevelJungleEasy");
        GlobalMapHandle.Instance.SetCurrentLocationOnTheMap(LocationNameKey.Forest);
        // Five hours would end the event, as they do when he is elsewhere. While the map places
        // him in the forest the quest stays active, and the same check ends it as soon as he is
        // home.
        game.Date.Pass(5 * Hour);
        MiniQuestsController.Instance!.CheckScenesActivity();
        Assert.True(QuestUtilities.IsQuestActive(CautionFragile.QuestID));
        GlobalMapHandle.Instance.SetCurrentLocationOnTheMap(LocationNameKey.Home);
        MiniQuestsController.Instance.CheckScenesActivity();
        Assert.False(QuestUtilities.IsQuestActive(CautionFragile.QuestID));
    }

    [Theory]
    [InlineData("OperationSignalJammer", ItemName.Furniture_SignalJammer)]
    [InlineData("OperationDistiller", ItemName.Furniture_Distiller)]
    [InlineData("OperationElectricGenerator", ItemName.Furniture_ElectricGenerator)]
    public void What_an_operation_asks_for_can_be_made_from_the_book(string id, ItemName piece)
    {
        game.Visit("Home");
        // Deleted and started anew, so each case begins the same way whether or not the
        // constructor had already set that quest going.
        QuestJournal.Instance!.DeleteQuest(id);
        QuestJournal.Instance.StartQuest(QuestDatabase.FindAnywhere(id));
        game.Listen();
        // Hands over just what the recipe lists, so the piece has to be craftable from the book's
        // own amounts.
        foreach (var part in ItemManager.database.Crafting(BlueprintCategory.Furniture)!.Making((uint)piece)!.requiredItems)
            Give((ItemName)part.item.ID, (int)part.amount);
        game.Craft(piece);
        game.Build(piece);
        game.Listen();
        Assert.Equal(QuestNodeState.True, QuestJournal.Instance.FindQuest(id)!.GetNode("Build")!.State);
    }

    /// <summary>He would have left the house before he heard what it is for.</summary>
    [Fact]
    public void The_next_thing_to_build_is_told_soon_after_the_last_although_he_has_another_task()
    {
        game.Visit("Home");
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere("Main_HelpForOwen"));
        game.Until(static () => QuestAlertUI.Instance!.About?.Id == "Main_HelpForOwen", 90);
        // The other task must have been told and its talk closed before the jammer is finished, or
        // the new message could not be told from the old one. IsLeftAlone presses the key itself
        // while a talk is open.
        game.Until(() => IsLeftAlone() && !QuestAlertUI.Instance!.Attention.IsAtPeace, 90);
        QuestJournal.Instance.FindQuest("OperationSignalJammer")!.SetState(QuestState.Successful);
        game.Until(static () => QuestUtilities.IsQuestActive("OperationDistiller"), 30);
        var start = game.HeroObject.Position;
        double since = GameTime.Now;
        // Walks 5 units away on even turns and back on odd ones for 25 seconds of game time, so
        // the message has to reach a hero who is busy moving.
        for (int i = 0; GameTime.Now - since < 25; i++) game.WalkTo(start + new Vector3(i % 2 == 0 ? -5 : 0, 0, 0));
        Assert.Contains("you need a distiller", QuestAlertUI.Instance!.view.messageText.Text);

        bool IsLeftAlone()
        {
            if (QuestWindows.IsTalk) game.Press(GameKeys.Interact);
            return !QuestWindows.IsTalk;
        }
    }

    [Theory]
    [InlineData(0, "silent")]
    [InlineData(2, "There is current")]
    public void The_jammer_tells_whether_it_hums(int hours, string words)
    {
        game.Visit("Home");
        // With 0 hours the current ends at this very moment, and the jammer is silent; with 2 it
        // has 7200 seconds left.
        PlayerPrefsExtend.SetDate("GeneratorTime", GameManager.CurrentDate + hours * Hour);
        game.Listen();
        Catalogue.Template(BuildingAssistant.TemplateKey(ItemName.Furniture_SignalJammer))!.Copy(new Vector3(-30, 0, 20))
            .Need<SignalJammerObject>().ApplyInteraction();
        var (_, said) = Status.Instance!.StateHeroList.Single();
        // Falls back to the text itself when it is no translation key.
        Assert.Contains(words, Translations.Find(said) ?? said);
    }

    private BoxTrigger OpenCrate(string quest, string scene)
    {
        game.Visit(scene);
        // Completing this node is what puts the crate into the level, so it must come after the
        // visit. Exactly one may appear.
        QuestJournal.Instance!.FindQuest(quest)!.GetNode("Marauders")!.SetState(QuestNodeState.True);
        game.Listen();
        game.SendEnemiesHome();
        var crate = Assert.Single(World.FindAll<StolenGoods>()).Object;
        game.PutHero(crate.Position + Vector3.UnitX);
        // The box counts as open once it is marked for saving on close. It is returned still open,
        // and callers rely on that to take things out.
        game.Use(crate.Need<ContainerObject>(), () => crate.Need<BoxTrigger>().needSaveOnClose);
        game.Wait(0.6f);
        return crate.Need<BoxTrigger>();
    }

    private void Away(int seconds)
    {
        // Time passes first and the restart follows, so the game sees the whole span as absence.
        game.Date.Pass(seconds);
        game.Visit("MapScene");
    }
}
