/*
 * Plays through the beginnings of three cave quests and checks what is left in the scene after the
 * hero comes back. Each test prepares progress or level first, enters or restarts a cave, sends
 * the enemies home so that no fight gets in the way, and then looks up objects and quests by name.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>How the side quests of the caves begin, and what their scripts leave standing.</summary>
public class CaveScriptTests
{
    [Theory, InlineData(4, false), InlineData(5, true)]
    public void A_letter_in_the_Yawn_tells_of_the_cache_from_level_five(int level, bool isThere)
    {
        // The level is written in the prepare step: at 4 there is no letter and E starts nothing,
        // at 5 both are there.
        using var game = new Playthrough("CaveEntrance2", prepare: () => PlayerPrefsExtend.SetFloat("LVL", level));
        game.SendEnemiesHome();
        Assert.Equal(isThere, World.FindObject("Letter about a cache") != null);
        game.PutHero(new(11.8f, 0, -14));
        game.Wait(0.5f);
        game.Press(Key.E);
        game.Wait(1);
        Assert.Equal(isThere, QuestUtilities.IsQuestActive("Side_CacheInACave"));
    }

    [Fact]
    public void The_boxes_of_the_cache_are_put_out_afresh_and_never_pile_up()
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find("Side_CacheInACave")!));
        MiniQuestsController.Instance!.AddQuest("Side_CacheInACave");
        for (int visit = 0; visit < 3; visit++)
        {
            game.Restart("Far_Caves");
            game.SendEnemiesHome();
            game.Wait(6);
            // Three boxes on each of three visits: had the old ones been kept, the second would
            // count six.
            Assert.Equal(3, World.FindAll<ContainerObject>().Count(box => box.Object.Name == TheCacheInACaveHelper.Box));
        }
    }

    [Fact]
    public void The_treasurer_of_the_rainy_day_box_hands_out_his_quest_and_is_gone_once_he_has_died()
    {
        const string name = "Treasurer of the rainy-day box";
        using var game = new Playthrough("Cave1");
        game.SendEnemiesHome();
        game.PutHero(World.FindObject(name)!.Position + new Vector3(0, 0, 1.2f));
        game.Wait(0.5f);
        game.Press(Key.E);
        game.Until(() => QuestUtilities.IsQuestActive("Side_SurvivorCache"), 3);
        new Newcomer(game, isCareful: true).Settle();

        QuestBus.Send(this, "ItRainsInOldDrift");
        game.Wait(3.5f);
        // He can still be found here, but no longer be spoken to. He is missing only when the cave
        // is loaded again with the Item step done.
        Assert.False(World.FindObject(name)!.Need<NPC_InteractionObject>().CanInteract);
        var quest = QuestJournal.Instance!.FindQuest("Side_SurvivorCache")!;
        quest.GetNode("Item")!.SetState(QuestNodeState.True);
        game.Restart("Cave1");
        Assert.Null(World.FindObject(name));
    }
}
