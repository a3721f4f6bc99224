/*
 * Plays timed events through a running game. Begin spawns the event and lets a newcomer settle;
 * the tests then send bus messages or empty a box, and restart the place to see whether the same
 * state comes back. The blocks of a test build on one another: each relies on the quest state that
 * the block before it has left, so their order matters.
 */
namespace Tavrel.Content.Tests.Quests;

/// <summary>What the scripts of timed events put into their places, and what of it a restart brings back.</summary>
public sealed class EventScriptTests
{
    [Fact]
    public void The_pump_room_is_as_far_as_the_hero_has_come_with_it_and_shut_again_after_the_event()
    {
        using var game = new Playthrough(nameof(SceneName.Cargo_Ship_Inside));
        ToTheBottomHelper Room() => World.Find<ToTheBottomHelper>()!;
        // Judges by the walkable ground instead of the door objects. Both ends must be found on it
        // and the path must be Complete, so a way that leads only part of the distance counts as
        // shut. Each call also moves the game on, by settling and one second.
        bool IsOpenTo(float x)
        {
            new Newcomer(game, isCareful: true).Settle();
            game.Wait(1);
            var way = new NavPath();
            return NavQuery.Nearest(new(11, 0, 5), 1, out var from) && NavQuery.Nearest(new(x, 0, 5), 1, out var to)
                && NavQuery.Find(from, to, way) && way.Status == NavPathStatus.Complete;
        }

        Begin(game, ToTheBottomHelper.Quest);
        QuestBus.Send(null, "ToTheBottom:ShowDoor");
        game.Restart();
        Assert.False(Room().StandartDoor!.IsActive);
        Assert.True(Room().Water!.IsActive);
        Assert.True(Room().PumpConsole!.IsActive);
        Assert.False(IsOpenTo(14));

        // The finished deal opens the way to 14 but not yet to 17, which takes the pump. The
        // checks are repeated after a restart, since a door opened by the message alone would be
        // shut again by then.
        QuestBus.Send(null, $"{NpcEvents.MESSAGE_NpcDealComplete}:{ToTheBottomHelper.Quest}");
        Assert.True(IsOpenTo(14));
        Assert.False(IsOpenTo(17));
        game.Restart();
        Assert.True(IsOpenTo(14));
        Assert.False(IsOpenTo(17));
        Assert.True(Room().PumpConsole!.IsActive);

        QuestBus.Send(null, "ToTheBottom:StartPump");
        Assert.True(IsOpenTo(17));
        game.Restart();
        Assert.True(IsOpenTo(17));
        Assert.True(Room().Crack!.Need<RepairObject>().CanInteract);

        // Deleting the quest stands for the end of the event. The restart is needed before
        // looking, because the room is checked as it is set up on arrival.
        QuestJournal.Instance!.DeleteQuest(ToTheBottomHelper.Quest);
        game.Restart();
        Assert.True(Room().StandartDoor!.IsActive);
        Assert.False(Room().Crack!.IsActive);
        Assert.False(IsOpenTo(14));
    }

    [Theory]
    [InlineData("Event_JillIsOnTouch", nameof(SceneName.Cargo_Ship), ItemName.Weapons_AlienShockBaton)]
    [InlineData("Event_BiogelForTony", nameof(SceneName.Cargo_Ship_Inside), ItemName.Heal_BiogelObservers)]
    public void An_events_item_lies_in_one_box_of_the_place_on_each_visit(string quest, string scene, ItemName item)
    {
        using var game = new Playthrough(scene);
        int Hidden()
        {
            game.Wait(2);
            // Adds up the matches in all boxes, so two in one box and one in each of two boxes
            // both give 2 and fail.
            return World.FindAll<ContainerObject>().Sum(box => box.boxTrigger!.items.Count(inside => inside?.ID == (uint)item));
        }

        Begin(game, quest);
        Assert.Equal(1, Hidden());
        game.Restart();
        Assert.Equal(1, Hidden());

        var holder = World.FindAll<ContainerObject>().Find(box => box.boxTrigger!.ExistItem((int)item))!;
        // Emptying the box and saving it makes the loss part of the stored place. The event has to
        // put its item in again on the next visit.
        holder.boxTrigger!.items = [];
        holder.Save();
        game.Restart();
        Assert.Equal(1, Hidden());

        game.Restart("Home");
        // With the stored place cleared while the hero is at Home, the boxes are set up without
        // their saved contents, and there must still be one item, not none or two.
        LocationSaver.ClearSave(Enum.Parse<SceneName>(scene));
        game.Restart(scene);
        Assert.Equal(1, Hidden());
    }

    [Theory, InlineData(9, QuestState.WaitingToStart), InlineData(10, QuestState.Active)]
    public void The_notice_board_opens_by_itself_at_its_level(int level, QuestState expected)
    {
        // The level is written before the game starts. 9 leaves the opening quest waiting, 10
        // makes it active without anybody using the board.
        using var game = new Playthrough(story: true, prepare: () => PlayerPrefsExtend.SetFloat("LVL", level));
        new Newcomer(game, isCareful: true).Settle();
        game.Wait(3);
        Assert.Equal(expected, MiniQuestsController.Instance!.GetJournalQuestState(CallboardController.OpeningQuest));
    }

    private static void Begin(Playthrough game, string quest)
    {
        MiniQuestsController.Instance!.SpawnLocationEvent(quest);
        new Newcomer(game, isCareful: true).Settle();
    }
}
