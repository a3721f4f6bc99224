/*
 * Visits furnished places and uses what stands in them: lockers, doors, a bell and a letter. Each
 * test loads its place, brings the hero close where he has to act, and checks the change in the
 * world. Two tests restart the game to see whether the result also holds on the next visit.
 */
namespace Tavrel.Content.Tests.Places;

public class FurnishedPlaceTests
{
    [Fact]
    public void Of_the_five_lockers_in_Old_Station_two_hold_something_on_every_visit()
    {
        using var game = new Playthrough("Abandoned_observer_station");
        // The restart stands in the loop's step, so the second pass looks at the place after it
        // was loaded again.
        for (int visit = 0; visit < 2; visit++, game.Restart())
        {
            game.Wait(0.5f);
            var row = World.FindObject("Strikers' lockers")!.GetAllInChildren<ContainerObject>();
            Assert.Equal(5, row.Count);
            Assert.Equal(2, row.Count(locker => locker.CanInteract));
            // A locker that can't be opened must hold nothing, or its things would be out of
            // reach.
            Assert.All(row, locker => Assert.True(locker.CanInteract || locker.boxTrigger!.IsEmpty));
        }
    }

    [Fact]
    public void The_store_of_Old_Station_is_seen_once_it_is_open()
    {
        using var game = new Playthrough("Abandoned_observer_station");
        game.Wait(0.5f);
        Assert.NotNull(World.Find<HiddenRoom>());
        World.FindObject("Store door")!.Need<DoorObject>().OpenDoor();
        game.Wait(0.6f);
        // The object that hides the room exists only while the store is shut, so its absence means
        // that the room is seen.
        Assert.Null(World.Find<HiddenRoom>());
    }

    [Fact]
    public void A_watched_door_opens_for_whom_its_lamp_has_seen()
    {
        // The two escaped letters are the Cyrillic capital that looks like a Latin C. Typed as a
        // Latin C they would make a different name, and the place would not be found.
        using var game = new Playthrough("Station_\u0421ontrol_\u0421entre");
        game.SendEnemiesHome();
        var door = World.FindObject("Specimen room")!.Need<DoorObject>();
        Assert.False(door.Enabled);
        game.PutHero(door.Position - 1.2f * Vector3.UnitX);
        game.Use(door, () => door.IsOpen);
        Assert.Equal(0, door.Object.GetInChildren<PointLight>()!.Light.X);
    }

    [Fact]
    public void A_bell_is_answered_and_the_camera_comes_close_until_all_is_said()
    {
        using var game = new Playthrough("Small_Cave_2_T2");
        game.SendEnemiesHome();
        var counter = World.Find<DialogueOnApplyInteraction>()!;
        game.PutHero(counter.Position + 1.4f * Vector3.UnitX);
        game.Wait(4);
        // Taken after the camera had time to settle, as both the drop of more than 1 and the
        // return to within 0.1 are measured from it.
        float height = CameraController.Instance!.Position.Y;
        game.Use(counter.Object.Need<SimpleInteractionObject>(), () => QuestWindows.IsAnyVisible);
        game.Wait(1);
        Assert.True(CameraController.Instance.Position.Y < height - 1);
        while (QuestWindows.IsAnyVisible) game.Press(Key.Space);
        game.Wait(1.5f);
        Assert.Equal(height, CameraController.Instance.Position.Y, 0.1f);
    }

    [Fact]
    public void The_guides_list_begins_its_quest_and_lies_there_no_more()
    {
        using var game = new Playthrough("LevelJungleMedium", story: true);
        game.SendEnemiesHome();
        var list = World.Find<LetterObjectWithQuest>()!;
        game.PutHero(list.Position + Vector3.UnitX);
        game.Use(list, () => QuestUtilities.IsQuestActive(list.firstQuestt));
        game.Restart();
        // Reading it once is remembered, so the next visit has no list to offer.
        Assert.Null(World.Find<LetterObjectWithQuest>());
    }
}
