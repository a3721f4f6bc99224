/*
 * Follows the ferryman's trips: how they are spent, how they are earned, and where and when he is
 * to be found. The trips left are a saved number under JohnnyFork2WayObject.Travel, and
 * "Bridge1Repaired" says whether there is a way on foot; tests write both and then restart, so
 * that the scene is built from them. Cross spends a trip through the talk with him, and
 * AgreeToTheLoads brings the quest to the point where the loads are wanted.
 */
namespace Tavrel.Content.Tests.Map;

/// <summary>Johnny takes the hero across the Rift and back, for a trip each way.</summary>
public sealed class FerryTests : IDisposable
{
    private const string Bay = nameof(SceneName.Second_Isle_Smugglers_bay);

    /// <summary>
    /// Two trips are just enough for one way there and one back, so the count has to go 2, 1, 0.
    /// </summary>
    private readonly Playthrough game = new(prepare: () =>
    {
        PlayerPrefsExtend.SetFloat("LVL", 24);
        PlayerPrefsExtend.SetInt(JohnnyFork2WayObject.Travel, 2);
        PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Second_Isle_Smugglers_bay), true);
    });

    private static JohnnyFork2WayObject? Johnny => World.Find<JohnnyFork2WayObject>();
    private static int Trips => PlayerPrefsExtend.GetInt(JohnnyFork2WayObject.Travel);

    /// <summary>
    /// Read from the saved text and not from the map, which isn't open in these scenes. Parse
    /// throws if nothing or an unknown name was saved.
    /// </summary>
    private static LocationNameKey Pin => (LocationNameKey)Enum.Parse(typeof(LocationNameKey), PlayerPrefsExtend.GetString("CurrentLocation"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_trip_each_way_costs_no_fuel_and_a_passenger_is_never_stranded()
    {
        Cross(Bay);
        Assert.Equal(1, Trips);
        Assert.Equal(LocationNameKey.SmugglersCove, Pin);

        // In the boat that has brought him, and after a restart in his berth.
        Assert.NotNull(Johnny);
        game.Restart();
        // He came in the boat and after the restart stands in his berth; exactly one of him may be
        // there, not one for each.
        Assert.Single(World.FindAll<JohnnyFork2WayObject>());
        Cross("Home");
        Assert.Equal(0, Trips);
        Assert.Equal(LocationNameKey.Home, Pin);
        Assert.Single(World.FindAll<JohnnyFork2WayObject>());
        game.Restart();
        // Without trips he is still at Home right after the landing, but no longer after a
        // restart.
        Assert.Null(Johnny);
    }

    /// <summary>
    /// Without a bridge he waits even at 0 trips, since the hero would have no way back. With the
    /// bridge he stays only while trips are left, here 3; at 0 he is gone and another has his
    /// berth.
    /// </summary>
    [Theory]
    [InlineData(0, 0, true, false)]
    [InlineData(1, 0, false, true)]
    [InlineData(1, 3, true, false)]
    public void In_the_bay_he_waits_while_he_is_needed_and_then_his_berth_is_taken(int bridge, int trips, bool isThere, bool isTaken)
    {
        PlayerPrefsExtend.SetInt("Bridge1Repaired", bridge);
        PlayerPrefsExtend.SetInt(JohnnyFork2WayObject.Travel, trips);
        game.Restart(Bay);
        game.Wait(0.2f);
        Assert.Equal(isThere, Johnny != null);
        Assert.Equal(isTaken, World.FindObject("Johnny's berth is taken") != null);
    }

    [Fact]
    public void Once_the_bridge_stands_he_calls_every_other_day_for_whom_has_no_boat()
    {
        PlayerPrefsExtend.SetInt("Bridge1Repaired", 1);
        PlayerPrefsExtend.SetInt(JohnnyFork2WayObject.Travel, 0);
        List<bool> visits = [];
        // The days add up, so the four visits fall on days 0, 1, 3 and 4, and only on day 3 is he
        // there. Each restart builds Home anew for that day.
        foreach (int days in (int[])[0, 1, 2, 1])
        {
            game.Date.Pass(days * 86400);
            game.Restart();
            visits.Add(Johnny != null);
        }
        Assert.Equal([false, false, true, false], visits);
    }

    [Fact]
    public void Four_signed_loads_earn_six_trips_each_time_that_he_is_asked()
    {
        // The second round starts from a quest that has already succeeded once, and must earn the
        // same again.
        for (int round = 0; round < 2; round++)
        {
            AgreeToTheLoads();
            foreach (string id in JohnnyFork2WayObject.quests)
            {
                // Checked before each load: nothing is paid out in part, the trips come only with
                // the last one.
                Assert.Equal(0, Trips);
                var (item, amount) = JohnnyFork2WayObject.DemandOf(QuestJournal.Instance!.FindQuest(id))!;
                HoldfastUtility.AddItem($"{(int)item}", amount);
                new Newcomer(game, isCareful: true).Settle(); // he asks before he takes
                game.PutHero(Johnny!.Position - Vector3.UnitZ);
                Johnny.TalkToJohnny();
                // Clicks through his talk until the window for handing over appears. The key is
                // pressed only while a talk is visible, so that it sets off nothing else.
                game.Until(() =>
                {
                    if (QuestWindows.IsAnyVisible) game.Press(GameKeys.Interact); // what he has to say comes first
                    return World.Find<GiveQuestItemsPopup>() != null;
                }, 20);
                World.Find<GiveQuestItemsPopup>()!.OnOk();
            }
            Assert.Equal(JohnnyFork2WayObject.MaxCountTravel, Trips);
            new Newcomer(game, isCareful: true).Settle();
            game.Wait(1);
            Assert.True(QuestUtilities.IsQuestSuccessful(JohnnyFork2WayObject.FerryQuest));
        }
    }

    [Fact]
    public void Whoever_pays_for_the_last_load_in_place_of_bringing_it_has_his_trips()
    {
        AgreeToTheLoads();
        foreach (string id in JohnnyFork2WayObject.quests)
        {
            Assert.Equal(0, Trips);
            // Ends the load without any goods or talk, as paying does. The trips must hang on the
            // state of the quests and not on the handing over.
            QuestJournal.Instance!.FindQuest(id)!.SetState(QuestState.Successful);
        }
        new Newcomer(game, isCareful: true).Settle();
        game.Wait(1);
        Assert.True(QuestUtilities.IsQuestSuccessful(JohnnyFork2WayObject.FerryQuest));
        Assert.Equal(JohnnyFork2WayObject.MaxCountTravel, Trips);
    }

    private void AgreeToTheLoads()
    {
        // The order matters: the trips are emptied first, then the quest is checked, and only
        // after the restart at Home is his offer answered with yes.
        PlayerPrefsExtend.SetInt(JohnnyFork2WayObject.Travel, 0);
        JohnnyFork2WayObject.ChekQuestTask();
        game.Restart("Home");
        QuestBus.Send(null, JohnnyFork2WayObject.FerryQuest + ":ConditionYes");
    }

    /// <summary>
    /// He must be in the present scene. The last wait lets the landing finish, so that the caller
    /// finds a hero who can act.
    /// </summary>
    private void Cross(string to)
    {
        game.PutHero(Johnny!.Position);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        game.Until(() => game.Sees("Answer 1"), 5);
        game.Wait(1);
        game.Click("Answer 1");
        game.Arrive(to);
        game.Until(() => !PlayerMainCharacterController.IsArriving, 20);
    }
}
