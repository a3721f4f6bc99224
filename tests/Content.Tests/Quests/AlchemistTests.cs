/*
 * Plays the alchemist's and the medic's requests in a running game, from finding the alchemist to
 * replacing what the Brew lacks. xUnit builds the class anew for each test, so each has its own
 * Playthrough and Newcomer. Tests either let the quests run by themselves or write to
 * Quests.saved, move the clock, and then restart or call the controller directly. Quests reads
 * Instance on each use, so it still reaches the controller after a restart, and Request turns its
 * items into plain values that can be compared across one.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Quests.AlchimistQuestController;

namespace Tavrel.Content.Tests.Quests;

/// <summary>The search for the alchemist, his requests and the medic's, and the quests that replace what his Brew needs.</summary>
public sealed class AlchemistTests : IDisposable
{
    private readonly Playthrough game = new(story: true, furnish: () => QuestSchedule.Current = new(),
        prepare: () => Outfitter.WriteProgress(QuestBook.Find(alchemistFindQuest)!));
    private readonly Newcomer player;

    public AlchemistTests()
    {
        player = new(game, isCareful: true);
        Outfitter.Equip();
    }

    private static AlchimistQuestController Quests => Instance!;
    private static ItemSet[] Request => [.. Quests.QuestItems.Select(item => new ItemSet((ItemName)item.ID, (int)item.currentStackSize))];

    public void Dispose() => game.Dispose();

    [Fact]
    public void He_is_found_behind_his_wall_asks_pays_and_asks_again()
    {
        player.Play(QuestBook.Find(alchemistFindQuest)!);
        Assert.Equal("Singing_Caves", game.Here);
        Assert.Equal(FindAlchemistQuestState.Done, Quests.saved.alchemistFindQuestState);
        Assert.Null(Held(alchemistFindQuest));

        player.TravelTo("Alchimist");
        var counter = World.Find<WindowsUITrigger>()!;
        // The hero stands about 1.4 units from the counter, and Settle gives the request time to
        // begin before it is read.
        game.PutHero(counter.Position + new Vector3(-1, 0, -1));
        player.Settle();
        var first = Request;
        Assert.NotEmpty(first);
        Assert.Contains(ItemManager.database[first[0].item].nameLocalize, Held(alchemistSupplyQuest)!.GetContents(QuestContentCategory.HUD)
            .OfType<BodyContent>().Single().Text);

        Quests.SetQuestItemsInTheBag();
        game.Use(counter, () => ItemWindows.Existing<AlchimistUI>() is { window.isVisible: true });
        game.Wait(0.1f);
        game.Press(GameKeys.TakeAll);
        Assert.Equal(1, Count((ItemName)Quests.GotRewardID.Single()));
        Assert.Empty(Quests.saved.alchemistQuestItemsID);
        game.Press(Key.Escape);
        player.Settle();
        // The saved list was empty a moment ago, so whatever Request holds now is a new request,
        // and it came without any hours being passed.
        Assert.NotEmpty(Request);

        // He comes out at the door, which opens again only for somebody who walks up to it.
        player.TravelTo("Singing_Caves");
        var door = World.Find<AlchemistLabEnter>()!;
        Assert.InRange(Vector3.Distance(door.Position, game.HeroObject.Position), 0, 3);
        Assert.False(door.isDoorOpen);
        Assert.False(Quests.saved.toSpawnNearAlchemistDoor);
    }

    [Fact]
    public void A_request_outlasts_a_restart_ends_after_two_hours_and_the_next_is_due_four_hours_later()
    {
        Quests.StartSupplyQuest(TypeCharacter.Alchemist, broadcastAlert: false);
        var asked = Request;
        StayAway(hours: 1);
        // The restart in StayAway comes before this, so the character is chosen again before
        // Request is read.
        Quests.character = TypeCharacter.Alchemist;
        Assert.Equal(asked, Request);
        // The counter runs in seconds: two hours are 7200, one hour away leaves 3600, and the
        // seconds played after the restart account for the rest of the range.
        Assert.InRange(Held(alchemistSupplyQuest)!.GetCounter(TimeLimitCounter)!.Value, 3500, 3600);

        Quests.Alerts(TypeCharacter.Medic);
        // The alchemist's request is now 2.1 hours old and over, while the medic's, begun an hour
        // later, is only 1.1 hours old.
        StayAway(hours: 1.1);
        Assert.Null(Held(alchemistSupplyQuest));
        Assert.Equal(QuestState.Active, Held(medicSupplyQuest)!.State);

        // Counted from the start this makes 5.9 hours, just short of the six (two for the request,
        // four of pause). The next 0.3 make 6.2, and the alchemist asks again.
        StayAway(hours: 3.8);
        Assert.Null(Held(alchemistSupplyQuest) ?? Held(medicSupplyQuest));
        StayAway(hours: 0.3);
        Assert.Equal(QuestState.Active, Held(alchemistSupplyQuest)!.State);
    }

    [Fact]
    public void Away_from_whoever_asked_the_task_still_lists_what_to_bring_and_the_bag_keeps_it()
    {
        HearEverybodyOut();
        Quests.StartSupplyQuest(TypeCharacter.Medic, broadcastAlert: false);
        game.Wait(0.2f);
        string task = World.FindAll<TrackQuestPanel>().Find(panel => panel.questID == medicSupplyQuest)!.DescriptionText.Text;
        foreach (var (item, _) in Request) Assert.Contains(ItemManager.database[item].nameLocalize, task);
        foreach (var (item, _) in Request) Assert.True(InventoryManager.instance!.box!.IsWanted(item));
    }

    [Fact]
    public void After_six_days_without_a_visit_he_reminds_once_and_then_asks_though_no_request_is_due()
    {
        HearEverybodyOut();
        Quests.saved.alchemistFindQuestState = FindAlchemistQuestState.Done;
        Quests.saved.alchemistSupplyQuestState = SupplyQuestState.InActive;
        Quests.saved.alchemistQuestTimeStarted = GameManager.CurrentDate;
        // The last visit lies 60 seconds short of six days back, so the first check stays silent.
        // Passing 120 seconds puts it 60 over. The request counts as started just now, so only the
        // long absence can bring him to speak.
        Quests.saved.timeLastVizitAlchemist = GameManager.CurrentDate - 6 * oneDayInSeconds + 60;
        Quests.TimeToStartQuests();
        game.Wait(0.1f);
        Assert.False(QuestWindows.IsAnyVisible);

        game.Date.Pass(120);
        Quests.TimeToStartQuests();
        game.Until(() => QuestWindows.IsAnyVisible, 60);
        // The first check after the limit only reminds; it takes the second to start the request.
        Assert.Null(Held(alchemistSupplyQuest));
        Quests.TimeToStartQuests();
        Assert.NotNull(Held(alchemistSupplyQuest));
    }

    [Fact]
    public void A_stored_item_that_he_no_longer_asks_for_is_left_out_of_the_request()
    {
        // The two lists belong together by index. Once the rifle is dropped, the herbs must keep
        // their own 5 and not take over the 1.
        Quests.saved.alchemistQuestItemsID = [(uint)Weapons_AK74, (uint)Resources_Herbs];
        Quests.saved.alchemistQuestItemsSize = [1, 5];
        Quests.Save();
        Quests.LoadSavedData();
        Quests.character = TypeCharacter.Alchemist;
        Assert.Equal([new(Resources_Herbs, 5)], Request);
    }

    [Theory]
    [InlineData("Main_adv_Island_Alchemy_3", AnotherCollar.QuestId, Resources_SensorMetalCollar)]
    [InlineData("Main_adv_Island_Alchemy_5", BackToTheValley.QuestId, Trash_RatPoison, Resources_GasCanister, Resources_FlaskofDubiousLiquid)]
    public void What_the_Brew_needs_is_replaced_as_often_as_it_is_lacking(string main, string spare, params ItemName[] items)
    {
        MiniQuestsController.Instance!.AddQuest(main);
        foreach (var item in items) Give(item);
        StayAway(hours: 0);
        Assert.Null(Held(spare));

        // The loop never gives the item back, so once the spare quest is Successful the lack
        // remains and the next restart has to begin it again.
        InventoryManager.RemoveItem(items[0], 1);
        for (int times = 0; times < 2; times++)
        {
            StayAway(hours: 0);
            Assert.Equal(QuestState.Active, Held(spare)!.State);
            Held(spare)!.SetState(QuestState.Successful);
        }
    }

    private static Quest? Held(string id) => QuestJournal.Instance!.FindQuest(id);

    private void StayAway(double hours)
    {
        game.Date.Pass(TimeSpan.FromHours(hours));
        game.Restart();
        HearEverybodyOut();
    }

    /// <summary>Some seconds, in which the quests that are due begin and everybody says his piece.</summary>
    private void HearEverybodyOut()
    {
        for (int second = 0; second < 7; second++) player.Settle();
    }
}
