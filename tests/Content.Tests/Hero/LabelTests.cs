/*
 * Sets up a few things around the hero and checks which of them the label names, when that
 * changes, and what the use key then does. Scenery is written as a kind followed by x and z, with
 * the hero starting at the origin. The tests wait until the label settles, change something
 * nearby, and compare interactionObject or the new label after a press. The waits are part of what
 * is tested, as some rules hold only for a moment after a change.
 */
using static Tavrel.Content.Tests.Gathering.Clearing;

namespace Tavrel.Content.Tests.Hero;

public sealed class LabelTests : AmongThings
{
    [Fact]
    public void What_the_use_key_names_is_seen_through_the_plate_over_it()
    {
        using var game = Among("crate 3.2 -3.2");
        var belt = Status.Instance!.Object.FindDescendant("Belt")!.Need<ElementGroup>();
        game.Until(() => belt.Backs < 0.5f, 3);
        // Only the backs of the plate fade; what is written on it stays fully visible.
        Assert.Equal(1, belt.Opacity);
        World.FindObject("crate")!.Destroy();
        game.Until(() => belt.Backs == 1, 4);
    }

    [Fact]
    public void No_plant_is_named_over_whom_he_creeps_up_to()
    {
        using var game = Among("sticks 0 4");
        game.Until(static () => Prompted.Contains("Take "), 1);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Rat, Tier.T1))!.Copy(new Vector3(1, 0, 4.5f)).Need<EnemyCharacterController>();
        foe.movementController!.searchMultiplayer = 0;
        game.Press(GameKeys.Sneak);
        game.Until(static () => Prompted.Length == 0, 1);
        // A second look after a second shows that the label stays away and doesn't flicker. It
        // comes back once the rat is gone, so the rat was the reason.
        game.Wait(1);
        Assert.Empty(Prompted);
        foe.Object.Destroy();
        game.Until(static () => Prompted.Contains("Take "), 1);
    }

    [Fact]
    public void Whoever_stands_by_a_box_gets_what_its_label_says_though_a_task_begins_to_ask_for_another()
    {
        using var game = Among("crate 0 1.9, crate 0 -5");
        game.Wait(0.5f);
        // Sorted into a list before the errand is set, so boxes[0] remains the near one at 1.9
        // metres and boxes[1] the one at 5.
        var boxes = World.FindAll<ContainerObject>().OrderBy(box => Vector3.Distance(box.Position, TheHero.Position)).ToList();
        boxes[1].IsErrand = true;
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        Assert.Equal(boxes[0], TheHero.interactionObject);
    }

    [Fact]
    public void When_what_the_label_named_goes_away_the_key_means_nothing_else_for_a_moment()
    {
        using var game = Among("person 0 1.4, crate 0 3.2");
        game.Until(() => Prompted.StartsWith("Talk to Johnny"), 2);
        game.Wait(0.5f);
        World.Find<NPC_InteractionObject>()!.Object.Destroy();
        // Shorter than the pause in which the key means nothing. The second press comes more than
        // 0.8 seconds after Johnny has gone and may turn to the crate.
        game.Wait(0.3f);
        game.Press(GameKeys.Interact);
        game.Wait(0.5f);
        Assert.Null(TheHero.interactionObject);
        game.Press(GameKeys.Interact);
        game.Until(static () => TheHero.interactionObject is ContainerObject, 1);
    }

    [Fact]
    public void The_key_does_what_its_label_says_however_new_that_is()
    {
        using var game = Among("emptied crate 0 1, person -1.2 1");
        var johnny = World.Find<NPC_InteractionObject>()!;
        // Takes Johnny out of the choice until the label has settled on the crate, so that his
        // return makes it change. The press follows that change without a wait.
        johnny.UnRegister();
        game.Until(() => Prompted.StartsWith("Open empty"), 2);
        johnny.Register();
        game.Until(() => Prompted.StartsWith("Talk to Johnny"), 2);
        game.Press(GameKeys.Interact);
        Assert.Equal(johnny, TheHero.interactionObject);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    [InlineData(0.25f)]
    public void Whoever_has_just_fallen_is_searched_as_the_label_says_though_there_is_something_to_read(float secondsToRead)
    {
        using var game = With(site => site.Put(Stock.Books[1], 1, 0.4f).Reusable("Verb/Read", "Thing/Books", seconds: 0));
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(new Vector3(0, 0, 2)).Need<EnemyCharacterController>();
        foe.RollLoot();
        game.Step();
        // One point of health lets the first hit kill.
        foe.Health = 1;
        game.Hold(GameKeys.Attack, () => foe.IsDead, 6);
        game.Until(() => Prompted == "Search pockets", 2);
        // Whether he presses at once or a quarter of a second later, the key must mean the body
        // and not the book beside him.
        game.Wait(secondsToRead);
        game.Press(GameKeys.Interact);
        game.Until(() => TheHero.interactionObject != null, 2);
        Assert.IsType<MonsterLootObject>(TheHero.interactionObject);
    }

    [Fact]
    public void What_was_named_before_the_bag_was_open_is_still_meant_right_after_it()
    {
        using var game = Among("crate 0 2.4");
        var crate = World.Find<ContainerObject>()!;
        crate.boxTrigger!.FillUpTo(new(ItemName.Heal_Bandages, 1));
        LeaveRoom(ItemName.Resources_Rope, 0);
        // The stones lie nearer than the crate, 1.2 metres against 2.4, but don't fit into the
        // bag, so the label passes on to the crate.
        game.Grow(Gatherables.Stones, 1.2f, 0);
        game.Press(GameKeys.Interact); // he says that they don't fit
        game.Until(() => Prompted == "Search supply crate", 2);
        game.Wait(0.5f);
        game.Press(GameKeys.Bag);
        // With the bag empty the stones would fit again and are the nearer choice. The press must
        // still go to the crate that was named before the bag was opened.
        InventoryManager.RemoveAllItemsInventory();
        game.Wait(1);
        game.Press(GameKeys.Bag);
        game.Press(GameKeys.Interact);
        Assert.Equal(crate, TheHero.interactionObject);
    }

    [Fact]
    public void Whoever_takes_half_a_step_to_something_else_gets_that_at_once()
    {
        using var game = Among("crate 0 1.8, crate 0 -1.9");
        game.Wait(0.5f);
        var north = TheHero.interactionTarget;
        // The condition also steers, so he keeps walking south until the target changes. The boxes
        // lie 1.8 and 1.9 metres away, so a few centimetres make the other one the nearer; 0.3
        // metres is the most he may need.
        game.Until(() =>
        {
            game.Steer(new(0, 0, -1.9f));
            return TheHero.interactionTarget != north;
        }, 1);
        game.Halt();
        Assert.InRange(TheHero.Position.Length(), 0, 0.3f);
        game.Press(GameKeys.Interact);
        Assert.Equal(-1.9f, TheHero.interactionObject!.Position.Z, 0.1f);
    }
}
