/*
 * Starts the game in the middle of a quest. At launches the quest, marks the steps before the
 * wanted one as done and restarts in the right place; Pass can then carry it further while the
 * place is open. The tests check that people and things fit the step, both at once and after
 * another restart.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>The strikers' quests for somebody who comes back halfway, and what the last of them leaves standing.</summary>
public class HalfwayTests
{
    [Fact]
    public void The_pyre_waits_for_whoever_has_come_back_among_the_notebooks()
    {
        using var game = At("Notes2", WhoObservesTheObservers.QuestId, SceneName.AbandonedMinersVillage);
        Pass(WhoObservesTheObservers.QuestId, "Burn Body");
        game.Until(() => World.FindObject("Pyre in Shift End") != null, 5); // once all has been said
    }

    [Fact]
    public void The_Observer_burns_on_his_pyre_and_nothing_is_left_of_him()
    {
        using var game = At("Burn Body", WhoObservesTheObservers.QuestId, SceneName.AbandonedMinersVillage);
        // The fire and the body are looked up before the burning, so that the same body can be
        // asked later whether it is gone.
        var fire = World.Find<FireObject>()!;
        var body = World.FindObject("Missing Observer")!.Child("Body")!;
        fire.ApplyInteraction();
        game.Until(() => CutScene.IsPlaying, 2);
        game.Wait(2);
        Assert.InRange(Vector3.Distance(body.Position, fire.Position), 0, 0.5f);
        game.Until(() => body.IsDestroyed, 10);
    }

    [Fact]
    public void Kyle_is_no_longer_under_the_beam_once_he_walks_beside_the_hero()
    {
        using var game = At("Save Kayle", KyleAndRid.QuestId, SceneName.Abandoned_mine, AnyOtherBusiness.QuestId, UnderIt.QuestId);
        Assert.NotNull(World.FindObject(KyleAndRid.Waiting));
        Pass(KyleAndRid.QuestId, "Home");
        new Newcomer(game, isCareful: true).Settle();
        Assert.Null(World.FindObject(KyleAndRid.Waiting));
        game.Restart();
        // Kyle can be standing there under either of two names. The second is looked for when the
        // first isn't found, so null means that neither is there.
        Assert.Null(World.FindObject(KyleAndRid.Waiting) ?? World.FindObject(UnderIt.Kyle));
    }

    [Fact]
    public void Those_who_queue_at_the_counter_stand_on_dry_ground_and_leave_the_way_to_the_pier()
    {
        using var game = At("Success", DangerousDelicacies.QuestId, SceneName.Home);
        QuestJournal.Instance!.FindQuest(DangerousDelicacies.QuestId)!.SetState(QuestState.Successful);
        // The people are looked for after a new arrival, with the quest already successful.
        game.Restart();
        Assert.All(World.FindObject("People with letters")!.Children, person => Assert.InRange(person.Position.Y, -0.1f, 0.1f));
        Assert.True(Spot.IsReachable(game.HeroObject.Position, new(21, 0, -2.8f)));
    }

    /// <summary>The game begins in that place when the quest has come to that step.</summary>
    private static Playthrough At(string node, string quest, SceneName scene, params string[] done)
    {
        // The level and the mark that this place has been seen are written before the game starts.
        var game = new Playthrough(prepare: () =>
        {
            PlayerPrefsExtend.SetFloat("LVL", 34);
            PlayerPrefsX.SetBool(FirstSight.KeyOf(scene), true);
        });
        // Earlier quests are set to successful without informing listeners, so that nothing reacts
        // to their ending during the preparation.
        foreach (string earlier in done)
            QuestJournal.Instance!.AddQuest(QuestBook.Find(earlier)!.Definition)!.SetState(QuestState.Successful, informListeners: false);
        new LaunchQuestQuestAction(quest).Execute();
        // Comes after the launch, which puts the quest into the journal, and before the restart,
        // which sets up the place for the step reached.
        Pass(quest, node);
        game.Restart(GameManager.Scenes[scene]);
        game.SendEnemiesHome();
        return game;
    }

    /// <summary>All before that step is done.</summary>
    private static void Pass(string quest, string node)
    {
        // Goes through the nodes in their order and stops before the named one, which keeps its
        // state. An id that isn't in the quest would mark all of them as done.
        foreach (var done in QuestJournal.Instance!.FindQuest(quest)!.Nodes.TakeWhile(step => step.Id != node)) done.SetState(QuestNodeState.True);
    }
}
