/*
 * Travels between home, a forest and a cave and compares what lies there before and after. Rummage
 * changes a place and returns its Survey, a sorted list of texts, which later surveys must equal.
 * The order of the journey matters: the forest is kept through the cave and a look at the map, but
 * is made anew after a stay at home.
 */
namespace Tavrel.Content.Tests.Places;

public sealed class JourneyTests : IDisposable
{
    private const string Forest = "LevelJungleEasy", Cave = "Small_Cave_1_T1";

    private readonly Playthrough game = new(onDisk: true);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_place_is_found_as_it_was_left_also_after_quitting()
    {
        var home = Rummage();
        game.Travel("Prop Wood", Forest);
        var forest = Rummage();
        game.Leave("Way down to The Pantry", Cave);
        var cave = Rummage();
        game.Restart();
        Assert.Equal(cave, Survey());

        game.Leave("Exit to " + Forest, Forest);
        Assert.InRange(Vector3.Distance(World.FindObject("Return")!.Position, game.HeroObject.Position), 0, 0.5f);
        Assert.Equal(forest, Survey());
        game.Travel("Prop Wood", Forest); // a look at the map is no journey
        Assert.Equal(forest, Survey());

        game.Travel("Home", "Home");
        Assert.Equal(home, Survey());
        var bag = Carried();
        game.Restart();
        Assert.Equal(home, Survey());
        Assert.Equal(bag, Carried());

        game.Travel("Prop Wood", Forest);
        // Coming from home is a new journey, so the forest must not be the one he left.
        Assert.NotEqual(forest, Survey());
    }

    /// <summary>Takes one thing from the ground, moves it into a box, and leaves the rest.</summary>
    private string[] Rummage()
    {
        game.SendEnemiesHome();
        var before = Survey();
        var find = game.Nearest<InteractionObject>(thing => thing.Name.StartsWith("Sticks") || thing.Name.StartsWith("Bottle"));
        game.Use(find, until: () => find == null);
        // The pattern also leaves out boxes without a BoxTrigger and those that only give, as the
        // find has to be put in.
        game.Use(game.Nearest<ContainerObject>(box => box.CanInteract && box.Object.Get<BoxTrigger>() is { onlyGives: false }), until: () => game.Sees("Box/Slot 1"));
        if (!game.Sees("Inventory/Slot 1")) game.Press(GameKeys.Bag); // a small find stands alone
        game.Do("double Inventory/Slot 1");
        game.Press(Key.Escape);
        var after = Survey();
        // Two lines vanish: the thing taken and the box with its old content. A second bottle
        // makes three. Only the box with its new content is added.
        Assert.InRange(before.Except(after).Count(), 2, 3); // of two bottles beside each other he takes both
        Assert.Single(after.Except(before));
        return after;
    }

    /// <summary>All that can be used here: what, where, and what is in it.</summary>
    private string[] Survey()
    {
        // Sorting and a single decimal keep the order of the list and tiny shifts from counting as
        // a change.
        game.Wait(0.2f);
        return
        [
            .. LocationSettings.Instance!.Interactables
                .Select(thing => $"{thing.Name} {thing.Position:0.0} {string.Join(' ', Name(thing.Object.Get<BoxTrigger>()?.items ?? []))}").Order(),
        ];
    }

    private static string[] Carried() => [.. Name(InventoryManager.GetItemInventory())];

    private static IEnumerable<string> Name(IEnumerable<InventoryItemBase?> items) =>
        items.OfType<InventoryItemBase>().Select(item => $"{item.currentStackSize}x{(ItemName)item.ID}");
}
