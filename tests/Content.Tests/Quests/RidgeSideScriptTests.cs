/*
 * Checks single moments of the side quests: a letter under a mailbag, a cave with two key holders,
 * and guards who take their leave. Where a quest has to be in the middle already, Begin writes a
 * journal with its earlier steps done into the saved settings, and the game then loads it as if it
 * had been played so far. Other tests begin with messages on the QuestBus or let a Newcomer play
 * the story to its end.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>What the side quests that begin on Crooked Ridge do beyond what the story's run shows.</summary>
public class RidgeSideScriptTests
{
    private const string Ridge = "LevelRocksMedium";

    [Fact]
    public void The_second_letter_can_be_read_once_the_mailbag_over_it_has_fallen_to_pieces()
    {
        using var game = new Playthrough(Ridge);
        QuestBus.Send(this, WellWishersQuestHelper.MESSAGE, WellWishersQuestHelper.PARAMETR_StartQuest);
        // The quest has to be running before the bag is reported found, so the order of these two
        // messages counts.
        QuestBus.Send(this, WellWishersQuestHelper.MESSAGE, WellWishersQuestHelper.PARAMETR_FIND_BAG);
        var letter = World.FindObject("Letter from the mailbag")!.Need<InteractionObject>();
        // The letter is still out of reach after 1.8 seconds and must come free within one more,
        // which leaves the bag its time to fall apart.
        game.Wait(1.8f);
        Assert.False(letter.CanInteract);
        game.Until(() => letter.CanInteract, seconds: 1);
    }

    [Theory, InlineData("FoundKey2", "Late assistant"), InlineData("Open", "")]
    public void Only_assistants_who_still_have_their_key_are_in_the_cave_and_it_takes_both_to_open_the_container(string step, string there)
    {
        using var game = Begin("Side_ContainerOfDoom", step, "CaveEntrance2");
        game.Wait(1);
        // The names of those present are joined, so an empty string means that nobody is there,
        // and an assistant too many would also spoil the comparison.
        Assert.Equal(there, string.Concat(new[] { "Assistant with a key", "Late assistant" }.Where(name => World.FindObject(name) != null)));
        // The container can be used in the case where nobody is left, that is when both keys have
        // been handed over.
        Assert.Equal(there.Length == 0, World.FindObject("Container that hums")!.Need<UseInteractionObject>().CanInteract);
    }

    [Fact]
    public void Guards_who_find_that_they_are_visitors_see_each_other_off()
    {
        using var game = Begin("LocationQuest_UnwelcomeGuests", "Ore", Ridge);
        var story = QuestBook.Find("LocationQuest_UnwelcomeGuests")!;
        new Newcomer(game, isCareful: true) { Hand = Outfitter.Hand }.Play(story);
        var guards = story.Things.OfType<QuestPerson>().ToList();
        // All guards must still be there when the story ends, or their going could not be told
        // from never having come.
        Assert.All(guards, guard => Assert.True(guard.Object is { IsActive: true }));
        // A guard counts as gone if his object is missing or merely inactive.
        game.Until(() => guards.TrueForAll(guard => guard.Object is not { IsActive: true }), seconds: 8);
    }

    [Fact]
    public void Only_the_Ridge_lets_the_guards_with_their_forms_turn_up()
    {
        using var game = new Playthrough(Ridge);
        Assert.Contains(Allowed, quest => quest.Id == "LocationQuest_UnwelcomeGuests");
        game.Restart("LevelJungleEasy");
        // The same list is empty in another place, so it is the place that lets the quest in.
        Assert.Empty(Allowed);
    }

    /// <summary>
    /// The quests that may begin in the present place; it is asked for anew at each use, also after
    /// a restart.
    /// </summary>
    private static List<Quest> Allowed => MiniQuestsController.Instance!.locationQuestsCompletedConditionForStart;

    /// <summary>The quest has come to that step, and all before it is done.</summary>
    private static Playthrough Begin(string id, string step, string scene) => new(scene, story: true, prepare: () =>
    {
        Outfitter.WriteProgress(QuestBook.Find(id)!);
        var journal = new QuestListContainer();
        var quest = journal.AddQuest(QuestBook.Find(id)!.Definition)!;
        // Listeners are not told of these changes, since the steps are only written down here and
        // their effects must not run before the game is there.
        quest.SetState(QuestState.Active, informListeners: false);
        // Takes the nodes in the order of the quest's definition and stops before the wanted step,
        // so later ones keep their first state.
        foreach (var node in quest.Nodes.TakeWhile(node => node.Id != step)) node.SetState(QuestNodeState.True, informListeners: false);
        quest.GetNode(step)!.SetState(QuestNodeState.Active, informListeners: false);
        // The record has to be stored within prepare, before the scene loads and the real journal
        // reads it.
        PlayerPrefsExtend.SetString(QuestJournal.Key, journal.ToRecord());
        journal.DeleteQuest(id); // or this copy would go on listening
    });
}
