/*
 * Checks in which order the barman, Harry and Jim hand out their wishes, and what happens to a
 * wish that fails or is given up. Each host has an ordered array of quests; SpeakWith talks to him
 * through to the end, and Running shows what the journal holds afterwards. Finish closes quests
 * directly, so a test can jump ahead without playing them. Hosts are looked up in the World on
 * each use, which keeps them valid after a restart.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>Who in the bar wants what, and when.</summary>
public sealed class BarTests : IDisposable
{
    private readonly Playthrough game = new(nameof(SceneName.Smugglers_Cove_cave), prepare: () => PlayerPrefsExtend.SetFloat("LVL", 24));

    private static BarmenQuestHelper Barman => World.Find<BarmenQuestHelper>()!;
    private static HarryQuestHelper Harry => World.Find<HarryQuestHelper>()!;
    private static JimQuestHelper Jim => World.Find<JimQuestHelper>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_barman_tells_one_wish_at_a_time_and_a_failed_one_again()
    {
        Assert.True(Barman.exclamationNote!.IsActiveSelf);
        SpeakWith(Barman);
        // Speaking with him again while the first wish is open must not bring the second.
        SpeakWith(Barman);
        Assert.Equal(Barman.quests[..1], Running());
        Assert.False(Barman.exclamationNote!.IsActiveSelf);

        Finish(Barman.quests[0]);
        SpeakWith(Barman);
        Assert.Equal(Barman.quests[1..2], Running());
        Assert.Equal("Bar_BoneCollector", Barman.Object.Need<NPC_BarObject>().questID);

        QuestJournal.Instance!.FindQuest(Barman.quests[1])!.SetState(QuestState.Failed);
        SpeakWith(Barman);
        Assert.Equal(Barman.quests[1..2], Running());
    }

    [Fact]
    public void Whoever_gives_a_wish_up_keeps_nothing_of_what_was_lent_for_it()
    {
        SpeakWith(Barman);
        // The soup is lent on taking the wish and removed on giving it up. The second round would
        // count 2 if any were left over.
        for (int times = 0; times < 2; times++)
        {
            Assert.Equal(1, Playthrough.Count(ItemName.Food_Soup));
            QuestJournal.Instance!.FindQuest(Barman.quests[0])!.SetState(QuestState.Abandoned);
            Assert.Equal(0, Playthrough.Count(ItemName.Food_Soup));
            SpeakWith(Barman);
        }
    }

    [Fact]
    public void The_others_wait_for_a_dish_and_a_dish_that_was_served_once_is_enough()
    {
        SpeakWith(Jim);
        Assert.Empty(Running());
        SpeakWith(Harry);
        Assert.Equal(Harry.quests[..1], Running());
        // With three wishes done, Harry's fourth waits for a dish of the barman's, so he has
        // nothing to offer.
        foreach (string quest in Harry.quests[..3]) Finish(quest);
        SpeakWith(Harry);
        Assert.Empty(Running());

        // After the last dish the barman begins again.
        foreach (string dish in Barman.quests) Finish(dish);
        game.Restart();
        Assert.Equal(QuestState.Successful, StateOf(Barman.quests[2]));
        // The fourth dish is waiting again after the restart while the third stays Successful.
        // Harry and Jim still go on, because it was served before.
        Assert.Equal(QuestState.WaitingToStart, StateOf(Barman.quests[3]));
        SpeakWith(Harry);
        SpeakWith(Jim);
        Assert.Equal([Harry.quests[3], Jim.quests[0]], Running());
        Assert.Contains(Barman.quests, dish => World.FindObject("Trace of " + dish) != null);
    }

    [Fact]
    public void Harry_pays_for_each_spin_until_three_in_a_row_are_lost_and_gold_breaks_the_row()
    {
        new LaunchQuestQuestAction("Bar_ShortOdds").Execute();
        var want = QuestJournal.Instance!.FindQuest("Bar_ShortOdds")!.GetNode("Want")!;
        game.Until(() => want.State == QuestNodeState.Active);
        // Cap and credit are two losses, gold sets the row back to none, and the last three make
        // it full. Without that reset the row would be full at the fourth spin, and the check
        // before the fifth would fail.
        foreach (var item in (ItemName[])[ItemName.Resources_Cap, ItemName.Resources_Credit, ItemName.Resources_Gold,
            ItemName.Resources_Cap, ItemName.Resources_Credit, ItemName.Resources_Cap])
        {
            Assert.Equal(QuestNodeState.Active, want.State);
            Assert.Equal(10, Refund());
            // The result is written to the reel beforehand, so the payout doesn't depend on
            // chance.
            PlayerPrefsExtend.SetInt("SlotMachineReel_0", -SlotMachine.rewards[0].Values.First(slot => slot.item == item).id);
            SlotMachine.Pay(0);
            game.Wait(0.2f);
        }
        Assert.Equal(QuestNodeState.True, want.State);
        Assert.Equal(0, Refund());

        static float Refund()
        {
            // Reports a stake of 10 and returns how much gold came in: 10 while the wish is open,
            // 0 once it is fulfilled.
            float before = GameManager.Instance!.gold;
            QuestBus.Send(null, SlotMachine.Staked, "", 10);
            return GameManager.Instance.gold - before;
        }
    }

    private static QuestState StateOf(string quest) => MiniQuestsController.Instance!.GetJournalQuestState(quest);

    private static string[] Running() => [.. QuestJournal.Instance!.ActiveQuests.Select(quest => quest.Id)];

    private static void Finish(string quest) => TestQuests.Finish(quest, informListeners: false);

    /// <summary>With the use key, and to the last word.</summary>
    private void SpeakWith(BarQuestHelper host)
    {
        host.Object.Need<NPC_InteractionObject>().ApplyInteraction();
        game.Wait(0.2f);
        new Newcomer(game, isCareful: true).Settle();
        game.Wait(1);
    }
}
