/*
 * Drives a running game through linked quests and checks what their steps leave in the scene and
 * in the counters. The tests begin with At, which sets one quest to a step, loads a scene and lets
 * a Newcomer settle there. After that a test either plays on through the Newcomer or forces the
 * state of a quest or node by hand. Where the scene has to react, game time must pass or the scene
 * be reloaded before the assert. World, QuestBook and GameManager are reached as statics, so a
 * game is disposed before another is begun.
 */
using Tavrel.Content.Tests.Raids;

namespace Tavrel.Content.Tests.Quests;

/// <summary>The siege of Home, the register and the canteen.</summary>
public sealed class UniformsTests
{
    [Fact]
    public void What_the_errands_have_brought_decides_the_siege()
    {
        // Two separate games of the same length are compared, so only the errands differ. With 9
        // fallen against 4 the difference is 5 and passes; both ends of the range, 3 and 8, still
        // count.
        Assert.InRange(Fallen(isReady: true) - Fallen(isReady: false), 3, 8);

        static int Fallen(bool isReady)
        {
            using var game = At(AllShiftsAtOnce.QuestId, "FirstShift", SceneName.Home);
            // A ready Home keeps both objects, as the list is then empty. Otherwise they are
            // destroyed before the first second is played.
            foreach (string errand in isReady ? [] : new[] { "Siege works", "Guns and Jill" }) World.FindObject(errand)!.Destroy();
            game.PutHero(new(-10, 0, -4));
            for (int second = 0; second < 45; second++)
            {
                // Health is put back before each second, so that wounds don't add up over the 45
                // and end the run early.
                GameManager.Instance!.SaveHP(100);
                game.Wait(1);
                if (QuestWindows.IsAnyVisible) game.Listen(); // the siege stands still meanwhile
            }
            return QuestBook.Find(AllShiftsAtOnce.QuestId)!.Running!.GetCounter("FirstShift")!.Value;
        }
    }

    [Fact]
    public void A_task_that_waits_for_errands_leads_to_where_the_one_in_hand_goes_on()
    {
        using var game = At(AllShiftsAtOnce.QuestId, "Errands", SceneName.Home);
        var step = QuestBook.Find(AllShiftsAtOnce.QuestId)!.Running!.GetNode("Errands")!;
        Assert.Equal(SceneName.Home, ((Objective)step.Objective!).NextPlace);
        // Nothing but this quest's state changes between the two asserts, and the scene isn't
        // reloaded. NextPlace therefore has to be worked out anew at each reading.
        QuestBook.Find(StakesForEverybody.QuestId)!.Running!.SetState(QuestState.Successful);
        Assert.Equal(SceneName.GRA_Outposts, ((Objective)step.Objective!).NextPlace);
    }

    [Fact]
    public void Stakes_stand_in_the_lane_only_once_they_have_been_put_up()
    {
        using var game = At(StakesForEverybody.QuestId, "Stakes1", SceneName.Home);
        Assert.Null(World.FindObject(StakesForEverybody.QuestId + "/Scenery"));
        QuestBook.Find(StakesForEverybody.QuestId)!.Running!.GetNode("Stakes1")!.SetState(QuestNodeState.True);
        game.Wait(1);
        Assert.NotNull(World.FindObject(StakesForEverybody.QuestId + "/Scenery"));
    }

    [Fact]
    public void Each_plate_seats_one_guest_of_the_canteen()
    {
        using var game = At(LunchBreak.QuestId, "Wave_1", SceneName.Abandoned_mine);
        game.PutHero(new(-24, 0, 20));
        GameManager.Instance!.SaveHP(100);
        game.Until(() => QuestBook.Find(LunchBreak.QuestId)!.Running!.GetCounter("Wave_1")!.Value == 3, 25);
        // The dead are left out of the count, since they may still be found in the scene. Three
        // have been counted by now, and just one more may be up.
        Assert.Equal(1, World.FindAll<EnemyCharacterController>().Count(guest => guest.QuestName == LunchBreak.QuestId && !guest.IsDead));
    }

    [Fact]
    public void Jill_trades_until_she_wears_her_oilskins()
    {
        using var game = At(JillLendsAHand.QuestId, "GiveItems", SceneName.Adventurer);
        var jill = World.Find<CapTrigger>()!;
        game.PutHero(jill.Position + new Vector3(-0.6f, 0, -1.2f), jill.Object);
        game.Use(jill.Object.Need<TraderObject>(), () => QuestAlertUI.IsWindowOpen);
        new Newcomer(game, isCareful: true).Settle();
        game.Until(() => jill.window is { isVisible: true }, 3);
        jill.window!.Hide();

        Playthrough.Give(ItemName.Resources_GasCanister, 2);
        new Newcomer(game, isCareful: true).Play(QuestBook.Find(JillLendsAHand.QuestId)!);
        Assert.True(World.FindObject("Jill in oilskins")!.IsActive);
        Assert.Null(World.Find<CapTrigger>());
        // Her trigger is gone as soon as the quest has been played, but a reload brings it back.
        game.Restart();
        Assert.NotNull(World.Find<CapTrigger>());
    }

    [Fact]
    public void The_register_follows_the_road_back_and_the_canteen_the_register()
    {
        using var game = At(TheRoadBack.QuestId, "Report", SceneName.Old_Ross_Cave);
        var player = new Newcomer(game, isCareful: true);
        player.Play(QuestBook.Find(TheRoadBack.QuestId)!);
        // Nobody starts the register by hand: it has to follow from the Report step that was just
        // played.
        player.Linger(8, () => QuestUtilities.IsQuestActive(TheRegister.QuestId));
        Assert.True(QuestUtilities.IsQuestActive(TheRegister.QuestId));
        game.Restart();
        player.Settle();
        Assert.True(World.FindObject("Agata on item nine")!.IsActive);

        QuestBook.Find(TheRegister.QuestId)!.Running!.SetState(QuestState.Successful);
        player.Linger(8, () => QuestUtilities.IsQuestActive(LunchBreak.QuestId));
        Assert.True(QuestUtilities.IsQuestActive(LunchBreak.QuestId));
    }

    /// <summary>The quest has come to that step, and the hero to that place.</summary>
    private static Playthrough At(string id, string step, SceneName place)
    {
        // The step is written first and the scene loaded after it, so that the scene is built for
        // that step. Loading first would show the place as it was before.
        var game = Outfitter.Begin(id, step);
        game.Restart($"{place}");
        new Newcomer(game, isCareful: true).Settle();
        return game;
    }
}
