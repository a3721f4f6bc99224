/*
 * Follows what the hero carried when he died, through later deaths, a crash and restarts, until he
 * takes it back. GoTo and DieAndWakeAtHome are the steps from which the tests build their
 * journeys; Carried and Remains read the bag and the box of the current scene at each use. Each
 * case has its own Playthrough, closed by Dispose.
 */
namespace Tavrel.Content.Tests.Places;

/// <summary>A death with a full bag, and the way back to it.</summary>
public sealed class RemainsTests : IDisposable
{
    private const string Forest = "LevelJungleEasy", Cave = "Small_Cave_1_T1", Pit = "LevelRocksEasy";

    private readonly Playthrough game = new(onDisk: true);

    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;
    /// <summary>
    /// Count and ID of each stack as sorted text, so two bags are equal whatever the order of their
    /// slots.
    /// </summary>
    private static string[] Carried => [.. InventoryManager.GetItemInventory().Select(item => $"{item.currentStackSize}x{item.ID}").Order()];
    /// <summary>
    /// Null where nothing lies in the scene; a second box of remains would make SingleOrDefault
    /// throw.
    /// </summary>
    private static BoxTrigger? Remains =>
        World.FindAll<BoxTrigger>().SingleOrDefault(box => box.Object.Get<LocationSavingObject>()?.namePrefab == LocationManager.CorpseKey);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Forest)]
    [InlineData(Cave)]
    public void His_things_wait_over_other_journeys_a_crash_and_more_deaths_until_he_has_been_back(string scene)
    {
        GoTo(scene);
        // Ten successive item numbers give ten separate stacks, which the length check confirms.
        for (int i = 0; i < 10; i++) InventoryManager.AddItem(ItemName.Resources_Wood + i);
        var bag = Carried;
        Assert.Equal(10, bag.Length);
        DieAndWakeAtHome();
        game.Crash();
        Assert.Empty(Carried);

        // A second death elsewhere leaves a rope in the pit, and must not cost him what lies in
        // the first place.
        game.Travel("The Steps", Pit);
        InventoryManager.AddItem(ItemName.Resources_Rope);
        DieAndWakeAtHome();

        GoTo(scene);
        DieAndWakeAtHome(); // with empty hands, short of his things

        GoTo(scene);
        game.SendEnemiesHome();
        game.Use(Remains!.Object.Need<ContainerObject>(), until: () => game.Sees("Take all"));
        game.Click("Take all");
        game.Wait(1);
        Assert.Equal(bag, Carried);

        game.Restart();
        Assert.Equal(bag, Carried);
        // The box may be gone or merely empty; either will do, so long as nothing in it could be
        // taken twice.
        Assert.Empty(Remains?.items.OfType<InventoryItemBase>() ?? []);
        Assert.False(Atlas.Entry(SceneName.LevelJungleEasy).HoldsRemains);
        // He has not been back to the pit, so its entry must still be set.
        Assert.True(Atlas.Entry(SceneName.LevelRocksEasy).HoldsRemains);
    }

    [Fact]
    public void Whoever_gets_up_again_beside_his_old_things_still_has_them()
    {
        GoTo(Forest);
        InventoryManager.AddItem(ItemName.Resources_Rope);
        DieAndWakeAtHome();

        GoTo(Forest);
        InventoryManager.AddItem(ItemName.Resources_Wood);
        // Allows the Reanimate choice, by which he rises on the spot instead of waking at home.
        // The rope of his first death must outlast this second fall.
        GameManager.Instance!.reanimator = 1;
        Hero.TakeDamage(999, DamageType.None);
        game.Wait(2);
        game.Click("Reanimate");
        game.Until(() => !Hero.IsDead, 4);
        Assert.True(LocationManager.HoldsRemains(SceneName.LevelJungleEasy));
        Assert.NotNull(Remains);
    }

    [Fact]
    public void Behind_the_loading_screen_he_neither_dies_nor_walks()
    {
        GameManager.Instance!.LoadScene(Forest);
        Hero.TakeDamage(999, DamageType.Hit);
        game.Until(() => game.Here == Forest);
        var arrival = Hero.Position;
        game.Do("hold W 1");
        Hero.TakeDamage(999, DamageType.Hit);
        Assert.False(Hero.IsDead);
        // Compared exactly: a second of holding W must not move him at all.
        Assert.Equal(arrival, Hero.Position);
    }

    private void GoTo(string scene)
    {
        game.Travel("Prop Wood", Forest);
        // The cave is entered from the forest, so the journey there goes on from here, and any
        // other name ends in the forest.
        if (scene != Cave) return;
        game.PutHero(World.FindObject("Return")!.Position);
        game.Leave("Way down to The Pantry", Cave);
    }

    private void DieAndWakeAtHome()
    {
        Hero.TakeDamage(999, DamageType.None);
        game.Wait(2);
        game.Click("Resurrect");
        game.Arrive("Home");
    }
}
