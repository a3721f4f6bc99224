/*
 * Tests the lessons at the plane, from the crash to the arrival at home and their continuation
 * there. Some tests let a Newcomer play the whole quest; others put the hero somewhere, press
 * single keys and look at what is said, ringed or stored. What must be so from the outset is
 * written in prepare, before the scene begins. Several tests restart the game to see that stored
 * progress is enough to go on from.
 */
namespace Tavrel.Content.Tests.FirstHour;

/// <summary>The training of those who begin at the plane.</summary>
public class PlaneTests
{
    private const string Statuses = LevelStartingTutorial.stepStatusNames, Untouched = "AQ";

    private static LevelStartingTutorial Lessons => LevelStartingTutorial.Instance!;

    [Fact]
    public void The_crash_hurts_once_and_its_numbers_are_stored_as_one_text()
    {
        using var game = new Playthrough("Tutorial", story: true);
        game.Until(() => PlayerPrefsExtend.HasKey(Statuses), 30);
        // The expected text is 60 characters long: the two of Untouched and then 58 times the
        // letter A.
        Assert.Equal(Untouched + new string('A', 58), PlayerPrefsExtend.GetString(Statuses));
        game.Wait(0.5f);
        Assert.Equal(70, GameManager.Instance!.HP);

        game.Restart();
        game.Wait(3);
        Assert.True(LevelStartingTutorial.FirstStartStatus);
        // A range, because his health may have risen a little by now. Being hurt a second time
        // would take it below 70.
        Assert.InRange(GameManager.Instance.HP, 70, 75);
    }

    [Fact]
    public void Nothing_is_heard_of_what_is_skipped()
    {
        using var game = new Playthrough("Tutorial", story: true);
        game.Click("Skip");
        game.Wait(0.5f);
        Assert.DoesNotContain(World.FindAll<SoundSource>(), source => source.IsPlaying && source.Clip == Audio.Clip("explosion"));
    }

    [Fact]
    public void Whoever_wants_no_lessons_gets_out_all_the_same()
    {
        using var game = new Playthrough("Tutorial", story: true);
        var player = new Newcomer(game, isCareful: true) { answer = Translations.Format("DefaultPattern/No") };
        player.Play(QuestBook.Find("Tutorial_Plane")!);
        game.Arrive("Home");
        // The default passed in is true, so a false here proves that the flag was stored and isn't
        // merely missing.
        Assert.False(PlayerPrefsX.GetBool(MiniQuestsController.flagTrainingNeed, true));
        Assert.True(GiftBoxPopup.IsWaiting, "the airline writes to him too");
    }

    [Fact]
    public void Whoever_stands_beside_Miss_Adair_as_she_asks_hears_the_rest_without_asking_again()
    {
        using var game = new Playthrough("Tutorial", story: true);
        game.Click("Skip");
        game.PutHero(World.FindObject(ThePlane.Adair)!.Position + Vector3.UnitZ);
        game.Until(static () => QuestWindows.IsAnyVisible, 10);
        game.Wait(1);
        // One key for the answer and nothing more. Settle would press on by itself and hide
        // whether the rest comes unasked.
        game.Press(Key.Digit1);
        game.Until(static () => QuestAlertUI.Instance is { IsVisible: true, view.messageText.Text: var said } && said.StartsWith("Please stay"), 3);
    }

    [Fact]
    public void Whoever_runs_ahead_of_the_steps_finishes_them_too()
    {
        using var game = new Playthrough("Tutorial", story: true);
        var player = new Newcomer(game, isCareful: true);
        player.Settle();
        game.PutHero(new(4.6f, 0, 0)); // past the galley, where the second of the late shift waits until the first is at rest
        game.Wait(8);
        Assert.Null(World.FindObject(ThePlane.Riser));
        Assert.False(World.FindObject(ThePlane.Rick)!.Need<NPC_InteractionObject>().CanInteract, "the marine's turn comes later");
        // Restarting between the leap ahead and the playing means that the remaining steps have to
        // be finished from what was stored.
        game.Restart();
        player.Play(QuestBook.Find("Tutorial_Plane")!);
        game.Arrive("Home");
    }

    [Fact]
    public void The_marine_has_his_word_before_the_battle_also_when_another_is_said_first()
    {
        using var game = new Playthrough("Tutorial", prepare: () => PlayerPrefsX.SetBool("firstCutScene", true), story: true);
        new Newcomer(game, isCareful: true).Settle();
        var talk = QuestAlertUI.Instance!;
        game.PutHero(World.FindObject(ThePlane.Rick)!.Position + new Vector3(-1.3f, 0, 0));
        Playthrough.Wear(ItemName.Weapons_SmugglingPistol);
        // Puts a strange line on the screen before Rick can speak. The first press of the use key
        // has to bring Rick's words and not the battle; only the second, after them, may start the
        // cut scene.
        talk.ShowAlert("Quest/NotEnough");
        game.Until(() => talk.IsVisible, 5);
        for (int times = 0; times < 2; times++) Lessons.UIWindowHide();
        game.Wait(1);
        game.Press(GameKeys.Interact);
        game.Until(() => talk is { IsVisible: true, Speaker: TypeCharacter.Rick }, 5);
        Assert.False(CutScene.IsPlaying);
        // Nothing may be queued behind Rick's line, or the next press would bring that instead of
        // the battle.
        Assert.Empty(talk.alertMessagesList);
        game.Wait(1);
        game.Press(GameKeys.Interact);
        game.Until(static () => CutScene.IsPlaying, 5);
    }

    [Fact]
    public void A_hint_to_close_an_emptied_find_does_not_wait_for_the_bag()
    {
        using var game = new Playthrough("Tutorial", prepare: () => PlayerPrefsX.SetBool("firstCutScene", true), story: true);
        new Newcomer(game, isCareful: true).Settle();
        // The event is raised while the bag is closed. A hint kept for later would show up as an
        // active arrow when the bag opens next.
        Lessons.OnEmpptyLootEvent(ThePlane.Raft);
        game.Wait(1);
        game.Press(GameKeys.Bag);
        game.Until(() => InventoryWindow.Instance!.window.isVisible, 2);
        Assert.DoesNotContain(Lessons.Inventory.arrows, static hint => hint.IsActiveSelf);
    }

    [Fact]
    public void The_bag_points_past_medicine_at_each_thing_to_wear_or_take_in_hand()
    {
        using var game = new Playthrough("Tutorial", prepare: () => PlayerPrefsX.SetBool("firstCutScene", true), story: true);
        new Newcomer(game, isCareful: true).Settle();
        // The order gives the expectations below: the medicine at 0 must be passed over, the shirt
        // at 1 is ringed first, and the pistol at 2 once the shirt has been used.
        ItemName[] finds = [ItemName.Heal_FirstAidKit, ItemName.Clothes_ReinforcedTshirt, ItemName.Weapons_SmugglingPistol];
        foreach (var find in finds) Playthrough.Give(find, 1);
        game.Press(GameKeys.Bag);
        game.Wait(1);
        Assert.Equal(finds[1], Ringed());
        InventoryWindow.Instance!.selected!.ChooseUse();
        game.Wait(1);
        Assert.Equal(finds[2], Ringed());

        // Turns the ringed cell into the item that lies in it. First throws if the cell is empty,
        // so a ring round nothing fails the test too.
        ItemName Ringed() => (ItemName)InventoryManager.GetItemInventory().First(item => item.index == Lessons.Inventory.Cell).ID;
    }

    /// <summary>
    /// Both conditions are needed: the stored exit and eleven numbers. Either one missing leaves
    /// the lessons without an instance.
    /// </summary>
    [Theory]
    [InlineData(false, 11, false)] // he didn't come from the plane
    [InlineData(true, 3, false)] // the numbers are those of other lessons
    [InlineData(true, 11, true)]
    public void At_home_the_lessons_go_on_for_whoever_has_left_the_plane(bool hasLeft, int steps, bool goOn)
    {
        using var game = new Playthrough(prepare: () =>
        {
            if (hasLeft) PlayerPrefsExtend.SetInt(LevelStartingTutorial.ExitKey, 1);
            PlayerPrefsX.SetIntArray(Statuses, new int[steps]);
        }, story: true);
        game.Wait(0.5f);
        Assert.Equal(goOn, LevelStartingTutorial.Instance != null);
        // The stored numbers must keep their length in each case, so three that belong to other
        // lessons are not replaced by eleven.
        Assert.Equal(steps, PlayerPrefsX.GetIntArray(Statuses).Length);
        if (!goOn) return;
        Assert.Equal(-1, Lessons.GetValueStep("22"));

        Playthrough.Give(ItemName.Furniture_Bonfire, 1);
        // The messages are sent directly, with no building done. The first sets the step to 1, and
        // the one about the placed bonfire sets it to -1.
        QuestBus.Send(Lessons, "Light a fire");
        Assert.Equal(1, Lessons.GetValueStep(LevelStartingTutorial.bonFire));
        QuestBus.Send(Lessons, "PlaceBuildingItem:Furniture_Bonfire");
        Assert.Equal(-1, Lessons.GetValueStep(LevelStartingTutorial.bonFire));
    }
}
