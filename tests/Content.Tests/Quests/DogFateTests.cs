/*
 * Plays Marina's talks at the kennel, from her first request to the handing over of the stamps,
 * and checks where the postman is while his own quest runs. Both tests write the progress that
 * leads up to a quest before the game begins, and then read the outcome from the journal and the
 * scene.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>What Marina's script does besides the steps that the story's run plays.</summary>
public class DogFateTests
{
    private static readonly string decision = DogsFate.QuestId, home = WalkingPostmanHome.QuestId;

    [Fact]
    public void Marina_asks_for_help_herself_and_sends_nobody_to_her_dog_who_has_brought_no_stamps()
    {
        using var game = new Playthrough("LevelJungleMedium", prepare: () => Outfitter.WriteProgress(QuestBook.Find(decision)!));
        game.SendEnemiesHome();
        var player = new Newcomer(game, isCareful: true);
        var marina = World.FindObject("Marina at the kennel")!;
        Assert.True(marina.Child("Exclamation note")!.IsActive);
        Talk();
        Assert.True(QuestUtilities.IsQuestActive(decision));
        Assert.False(marina.Child("Exclamation note")!.IsActive);

        var quest = QuestJournal.Instance!.FindQuest(decision)!;
        // Jumps to the step that wants the stamps, without telling listeners, so that the jump
        // sets off none of the quest's own actions.
        foreach (var node in quest.Nodes) node.SetState(node.Id == "Bring Item" ? QuestNodeState.Active : QuestNodeState.Inactive, false);
        Talk();
        // She was spoken to without stamps, so the walk home must not have started. The same talk
        // with stamps ends this quest and begins that one.
        Assert.Null(QuestJournal.Instance.FindQuest(home));

        Outfitter.Hand(ItemName.Resources_Stamps);
        Talk();
        Assert.True(QuestUtilities.IsQuestSuccessful(decision));
        Assert.True(QuestUtilities.IsQuestActive(home));
        Assert.False(marina.IsActive);

        void Talk()
        {
            game.PutHero(marina.Position + new Vector3(0.6f, 0, -1));
            game.Wait(1);
            game.Press(Key.E);
            game.Wait(2);
            player.Settle();
        }
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Postman_is_not_at_the_post_office_while_he_waits_to_be_walked_home(bool isWaiting)
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(home)!));
        if (isWaiting) TestQuests.Journal.StartQuest(QuestDatabase.FindAnywhere(home)!);
        // The scene is loaded again after the quest has started, as the follower is counted in the
        // scene put up on entry: none while he waits elsewhere, one otherwise.
        game.Restart("Home");
        Assert.Equal(isWaiting ? 0 : 1, World.FindAll<FollowerCharacterController>().Count);
    }
}
