/*
 * Plays whole games whose storage lies on disk and ends them badly, once by a crash and once by
 * spoiling the stored progress. The first test changes several things, lets a save interval pass,
 * notes the figures and compares them after the crash. The second checks that a notice stays until
 * the hero has been elsewhere.
 */
namespace Tavrel.Content.Tests.Places;

/// <summary>The power fails, or the disk does.</summary>
public sealed class SuddenEndTests
{
    [Fact]
    public void Whoever_never_saves_finds_bag_place_hero_and_hour_of_one_moment_not_long_ago()
    {
        using var game = new Playthrough(onDisk: true);
        game.SendEnemiesHome();
        game.Use(game.Nearest<ContainerObject>(box => box.CanInteract), until: () => game.Sees("Box/Slot 1"));
        game.Press(Key.Escape);
        var find = game.Nearest<InteractionObject>(thing => thing.Name.StartsWith("Sticks") || thing.Name.StartsWith("Bottle"));
        // The variable is not assigned again, so this turns true only because a removed object
        // compares equal to null.
        game.Use(find, until: () => find == null);
        game.Use(game.Nearest<BoxTrigger>(box => box.items.Any(item => item != null)).Object.Need<ContainerObject>(),
            until: () => game.Sees("Box/Slot 1"));
        game.Do("double Box/Slot 1"); // and the box stays open
        GameManager.Instance!.AddExperience(7);
        GameManager.Instance.CurrentTimeOfDay = 0.75f;
        // One second beyond the interval leaves room for a save after the last change; the figures
        // are read only then.
        game.Wait(GameManager.SecondsBetweenSaves + 1);
        string bag = Bag();
        int things = Things(), inBoxes = InBoxes(), experience = GameManager.Instance.Experience;

        game.Crash();
        game.Wait(0.2f);
        Assert.Equal(things, Things());
        Assert.Equal(bag, Bag());
        Assert.Equal(experience, GameManager.Instance.Experience);
        Assert.Equal(inBoxes, InBoxes());
        // 0.75 of a day is 0.75 × 24 = 18 hours.
        Assert.Equal(18, GameManager.Instance.LocalTime.Hours);

        static int Things() => LocationSettings.Instance!.Interactables.Count();

        // Order and stack sizes count too, so a moved or split stack makes the texts differ.
        static string Bag() => string.Join(' ', InventoryManager.GetItemInventory().Select(item => $"{item.currentStackSize}x{item.name}"));

        static int InBoxes() => World.FindAll<BoxTrigger>().Sum(box => box.items.Count(item => item != null));
    }

    [Fact]
    public void That_the_copy_was_needed_is_said_until_it_has_been_read()
    {
        using var game = new Playthrough(onDisk: true);
        GameManager.Instance!.AddExperience(7);
        game.Restart();
        game.Restart();
        game.SpoilProgress();
        game.ExpectError("Reading");
        Assert.Equal(7, GameManager.Instance.Experience);
        Assert.True(game.Sees("StorageNotice"));

        game.Travel("Prop Wood", "LevelJungleEasy");
        game.SendEnemiesHome();
        game.Until(() => !game.Sees("StorageNotice"), 15);
    }
}
