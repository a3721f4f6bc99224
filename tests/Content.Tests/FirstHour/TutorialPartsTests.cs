/*
 * Tries tutorial components inside a running game: a test starts a Playthrough, lets time pass
 * with Wait, Step or Until, moves the hero with Visit and then reads what the components have
 * done. Some components come with the scene, others are added by the test and set up in the
 * callback of Add. Preferences that a component is to find at its start are written in the prepare
 * callback, before the scene runs. After Restart, objects have to be looked up again, since the
 * scene is built anew.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.FirstHour;

/// <summary>The small components that tutorials are put together from.</summary>
public class TutorialPartsTests
{
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    [Fact]
    public void The_truck_is_pointed_at_for_half_a_minute_and_never_again_once_it_has_been_found()
    {
        using var game = new Playthrough(Rehearsal.Name, prepare: () =>
        {
            // The truck counts as not yet found; the same key is read below to tell a hint that
            // merely ran out from one that was followed.
            PlayerPrefsX.SetBool("HintFindBus", false);
            PlayerPrefsX.SetBool("Hint_Joystic", true);
        });
        game.Wait(2);
        var hint = BusHint.Instance!;
        var arrow = hint.BusArrow!.GetInChildren<TutorialMapArrowController>()!;
        // The foot of the arrow is half its width across and -dPos.Y down its own area. Turned
        // into screen coordinates it must lie within 2 of the spot where the camera shows the
        // target.
        var foot = arrow.Object.Area().ToScreen(new(arrow.Object.Area().Width / 2, -arrow.dPos.Y));
        Assert.InRange(Vector2.Distance(foot, Camera.Main!.ToScreen(arrow.target!.Position)), 0, 2);
        // With the 2 seconds above this makes 33, just past the half minute. The arrow goes, but
        // the key stays false, so running out of time doesn't count as finding the truck.
        game.Wait(31);
        Assert.False(hint.BusArrow.IsActive);
        Assert.False(PlayerPrefsX.GetBool("HintFindBus"));

        QuestJournal.Instance!.DeleteQuest(Rehearsal.Name);
        game.Restart();
        hint = BusHint.Instance!;
        Assert.True(hint.BusArrow!.IsActive);
        // Three units from the hint is near enough: the arrow to the truck gives way to the hint's
        // own arrow, and the find is stored.
        Visit(game, hint.Position + new Vector3(-3, 0, 0));
        Assert.False(hint.BusArrow.IsActive);
        Assert.True(hint.HintArrow!.IsActive);
        Assert.True(PlayerPrefsX.GetBool("HintFindBus"));
        // The default vector is the origin of the world, so this takes him away from the hint
        // again.
        Visit(game, default);
        Assert.False(hint.HintArrow.IsActive);
    }

    [Fact]
    public void A_laid_path_is_followed_point_by_point_and_its_end_hides_the_arrow()
    {
        using var game = new Playthrough("HospitalTutorial");
        var pointer = new SceneObject("Pointer").Add<PointerHandler>(made => made.sprite = new("Arrow"));
        var ways = new SceneObject("Ways").Add<WayPointsController>(made => made.pointer = pointer);
        var goal = new SceneObject("Hall") { Position = new(6, 0, -2) };
        ways.CreatePath(goal);
        // The number of points depends on the way found, so only a range is asked for. Names count
        // from "1", and the last point must lie within 0.2 of the goal.
        Assert.InRange(ways.points.Length, 2, 5);
        Assert.Equal("1", ways.points[0].Name);
        Assert.InRange(Vector3.Distance(goal.Position, ways.points[^1].Position), 0, 0.2f);

        pointer.SetpointerOnPath(ways.points);
        // The arrow must still show before each visit, so it is only the last point that may hide
        // it. The half second in Visit gives the pointer time to pass on to the next one.
        foreach (var point in ways.points)
        {
            Assert.Equal(point.Object, pointer.goal);
            Assert.True(pointer.sprite.IsActive);
            Visit(game, point.Position);
        }
        Assert.False(pointer.sprite.IsActive);

        // The object is named by a string, which must match the name given to goal. It goes off at
        // once and is back after 0.2 seconds.
        ways.StartRoutine(WayPointsController.ResetObject("Hall"));
        Assert.False(goal.IsActive);
        game.Wait(0.2f);
        Assert.True(goal.IsActive);
    }

    [Fact]
    public void The_locker_sparkles_from_afar_until_it_is_emptied()
    {
        using var game = new Playthrough("HospitalTutorial");
        // Looked up on each call and not kept, so that both helpers also work on the new locker
        // after Restart.
        static TargetTrigger Locker() => World.FindObject("Porter's locker")!.Need<TargetTrigger>();
        static bool Sparkles() => Locker().Object.GetInChildren<ParticleEmitter>()!.Enabled;
        game.Wait(0.5f);
        Assert.True(Sparkles());
        Assert.False(game.Sees(GameKeys.Store + "Button"));

        // One step in front of the locker. Nearness alone stops the sparkling here, as nothing has
        // been taken yet.
        Visit(game, Locker().Position + Locker().Object.Forward);
        Assert.False(Sparkles());
        game.Press(GameKeys.Interact);
        game.Click("TakeAll");
        game.Wait(0.5f);
        // Away from the locker again, so that nearness can't be what keeps it dark; the restart
        // then shows that the emptied state is kept.
        Visit(game, new(6, 0, -2));
        Assert.False(Sparkles());
        game.Restart();
        game.Wait(0.5f);
        Assert.False(Sparkles());
    }

    [Fact]
    public void The_morgue_is_only_heard_inside_and_the_birds_outside()
    {
        using var game = new Playthrough("HospitalTutorial");
        var cooling = World.Find<TutorialSoundDeactivator>()!.soundObject;
        var birds = World.Find<TutorialSoundTriggerActivator>()!.soundObject!;
        game.Wait(0.5f);
        // Compared with == on purpose: the variable is never assigned again, yet it must equal
        // null further down, because a destroyed object counts as null. Assert.Null would look at
        // the reference itself.
        Assert.True(cooling != null);
        Assert.False(birds.IsActive);

        Visit(game, new(6, 0, -2));
        Assert.True(cooling == null);
        // The birds are only switched on, whereas the cooling sound is destroyed for good.
        Assert.True(birds.IsActive);
    }

    [Fact]
    public void Whoever_walks_up_to_the_open_door_goes_through_it_and_never_behind_its_wing()
    {
        using var game = new Playthrough("HospitalTutorial");
        // The jammed door is taken out of the way so that the opening itself is measured; the test
        // also runs if there is no such door.
        World.FindObject("Jammed door")?.SetActive(false);
        game.Wait(0.5f);
        // Nothing within 0.15 of this place can be walked on, while the doorstep can, and a way
        // leads to it from inside the hall.
        Assert.False(NavQuery.Nearest(new(4.5f, 0, 2.5f), 0.15f, out _));
        Assert.True(NavQuery.Nearest(new(6, 0, 2.8f), 0.15f, out var doorstep));
        Assert.True(NavQuery.Find(new(6, 0, 0), doorstep, new()));
    }

    [Fact]
    public void A_target_with_a_key_is_shut_until_the_key_is_stored_and_the_craft_quest_opens_its_container()
    {
        using var game = new Playthrough(prepare: () => PlayerPrefsX.SetBool("NewTutorial", false));
        var crate = World.Find<PottingCrate>()!.Object;
        // The key names a preference. The test doesn't store "Allowed" itself, so the target has
        // to be shut at first.
        var target = crate.Add<TargetTrigger>(made => made.checkPPKey = "Allowed");
        game.Wait(0.2f);
        Assert.False(target.IsInteractable);

        var place = new SceneObject("Place") { Position = new(-13, 0, -4.4f) };
        // Added to the same object as the target: within 3 seconds it makes the target usable and
        // moves the hero to the given place.
        crate.Add<TutorialCraftQuest>(made => made.PlayerNewSpawnPosition = place);
        game.Until(() => target.IsInteractable, 3);
        Assert.InRange(Vector3.Distance(Hero.Position, place.Position), 0, 0.5f);
    }

    [Fact]
    public void Strict_guidance_dims_the_other_buttons_and_brings_a_hidden_hint_back()
    {
        using var game = new Playthrough();
        var canvas = new SceneObject("Window").Add<Canvas>(made => made.Order = 500);
        int clicks = 0;
        var element = canvas.Object.Add<TutorialUIElement>(made =>
        {
            // The order matters for the indexes below: 0 is the arrow and button for taking all, 1
            // those for choosing and using an item. The element supplies the names under which
            // they are made.
            made.arrows = [new(made.takeAllArrow), new(made.chooseItemArrow)];
            made.buttons = [canvas.Put<Button>(made.buttonTakeAll), canvas.Put<Button>(made.useButton, button => button.Clicked = () => clicks++)];
        });
        var use = element.buttons[1];
        use.Area.Place(Side.Center, 0, 0, 200, 50);
        game.Step();

        // While the arrow points at "take all", the use button fades to 0.2 and its press is
        // swallowed; the button that is pointed at stays usable.
        element.TakeAllArrowON();
        use.Press();
        Assert.Equal(0, clicks);
        Assert.Equal(0.2f, use.Object.Need<ElementGroup>().Opacity);
        Assert.True(element.buttons[0].IsUsable);
        // Cleaning up lets the press count again, but the hint is not done with: after 0.6 seconds
        // its arrow is back.
        element.AllClean();
        use.Press();
        game.Wait(0.6f);
        Assert.Equal(1, clicks);
        Assert.True(element.arrows[0].IsActive);

        // Time stands still, so the call has to set it going again, besides noting slot 7 and
        // hiding the first arrow.
        GameTime.Scale = 0;
        element.ChoseItemArrowONSlot(7);
        Assert.Equal(1f, GameTime.Scale);
        Assert.Equal(7u, element.Cell);
        Assert.False(element.arrows[0].IsActive);
        element.AllArrowsState(false);
        // With no hint left to choose an item, the hidden arrow must not come back, even after
        // twice the wait that brought the other one back.
        TutorialUIElement.hintToChooseItem = null;
        game.Wait(1.2f);
        Assert.False(element.arrows[1].IsActive);
    }

    [Fact]
    public void The_weather_falls_silent_at_the_message()
    {
        using var game = new Playthrough();
        var sky = World.Find<EnvironmentController>()!;
        // Changed without a smooth passage, so that the rain can be heard within the next half
        // second.
        sky.SetWeather(sky.weatherTypes.First(weather => weather.effectResource.Contains("Rain")), isToggleSmooth: false);
        sky.Object.Add<EventSoundDeactivator>(script => script.QuestMessage = "Hush");
        game.Wait(0.5f);
        var sound = sky.currEffect!.GetInChildren<SoundSource>()!;
        Assert.True(sound.Volume > 0.01f);
        // The same text as in QuestMessage above. The sound source must still be there afterwards,
        // only with its volume down to nearly nothing.
        QuestBus.Send(null, "Hush");
        game.Wait(0.5f);
        Assert.True(sound.Volume < 0.001f);
    }

    /// <summary>
    /// Three things are needed. With poison and canister but no flask the reminder comes; with the
    /// flask as well it stays away.
    /// </summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void The_lab_reminds_only_a_brewer_who_lacks_something(bool hasAll, bool isReminded)
    {
        using var game = new Playthrough();
        var quest = new Quest(nameof(QuestID.Main_adv_Island_Alchemy_5));
        // The condition waits for a message that this test doesn't send, so the quest is still
        // running when the reminder is looked for.
        quest.Nodes.Add(new("Wait") { Conditions = { new MessageQuestCondition("Never") } });
        QuestJournal.Instance!.StartQuest(quest);
        Playthrough.Give(Trash_RatPoison);
        Playthrough.Give(Resources_GasCanister);
        if (hasAll) Playthrough.Give(Resources_FlaskofDubiousLiquid);
        new SceneObject("Reminder").Add<QuestItemsMessage>(script => script.firstMessage = "Tutorial/BrewItems");
        game.Wait(3);
        Assert.Equal(isReminded, Status.Instance!.PassingTalk!.line.IsActive);
    }

    private static void Visit(Playthrough game, Vector3 place)
    {
        // The hero is set down at once, but the components notice him only as the game runs on;
        // without the wait a test would read the state from before the move.
        game.PutHero(place);
        game.Wait(0.5f);
    }
}
