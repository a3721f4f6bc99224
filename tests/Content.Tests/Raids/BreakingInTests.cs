/*
 * Plays the raid on a neighbour's building: walls and furniture are broken, noise grows, enemies
 * come in waves, and all of it has to outlast a restart. The game opens straight in the raided
 * place and keeps its data on disk, so that Restart and Crash can read it back. Smash does the
 * breaking for most tests, while Noise and Spawner are looked up afresh because a restart replaces
 * them.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Raids;

public sealed class BreakingInTests : IDisposable
{
    /// <summary>
    /// The number is set beforehand so that the tests meet a known building, which matters where a
    /// part is picked by its name. The last test deletes the key to get a new one.
    /// </summary>
    private readonly Playthrough game =
        new("TipOffFromRaiders", onDisk: true, prepare: () => PlayerPrefsExtend.SetInt(NeighborLocationFromRaiders.NumberKey, 0));

    private static NoiseController Noise => NoiseController.Instance!;
    private static RaidEnemySpawnerBehaviour Spawner => World.Find<RaidEnemySpawnerBehaviour>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_neighbour_notices_the_first_blow_and_complains_once()
    {
        const string key = "isPlayerBeganRaidingRipley";
        GameManager.Instance!.CurrentNeighbor = "Ripley";
        new SceneObject("Flag").Add<RaidFlag>();
        Give(Weapons_IronAx);
        Smash(game.Nearest<RaidBuildingObject>());
        Assert.Equal(1, PlayerPrefsExtend.GetInt(key));
        // Put back to 0 so that a second complaint would show as a 1.
        PlayerPrefsExtend.SetInt(key, 0);
        // Without the filter the nearest wall could be the one already broken; Smash would then do
        // nothing and the check would prove nothing.
        Smash(game.Nearest<RaidBuildingObject>(wall => !wall.IsBroken));
        Assert.Equal(0, PlayerPrefsExtend.GetInt(key));
    }

    [Fact]
    public void What_is_broken_and_taken_stays_so_after_a_crash()
    {
        var axe = Give(Weapons_IronAx);
        int whole = axe.durability, parts = World.FindAll<RaidEmptyObject>().Count, roofs = RoofManagerBehaviour.instance!.Standing.Count;
        var door = game.Nearest<RaidBuildingObject>(wall => wall.Name.StartsWith("Door (level 2) Top 14"));
        game.PutHero(door.Position - Vector3.UnitZ);
        game.Use(door, () => door.IsBroken);
        // Wear counts upwards: the axe's number is 3 higher once the door is down.
        Assert.Equal(3, axe.durability - whole);
        Assert.Equal(5, Noise.noiseLevel);

        var box = game.Nearest<RaidBenchObject>();
        Assert.False(box.LootInteractionObject.CanInteract);
        int blows = 0, breaches = 0;
        // Hooked up only after the door has fallen, so its blows and its breach stay out of the
        // counts. The box then gives two blows and no breach, since furniture is no part of the
        // walls.
        RaidBenchObject.OnHit += () => blows++;
        RaidBuildingObject.BuildingDestroyed += () => breaches++;
        Smash(box);
        Assert.Equal(2, blows);
        Assert.Equal(0, breaches);
        game.Wait(2);
        game.Use(box.LootInteractionObject, () => box.LootInteractionObject.boxTrigger!.needSaveOnClose);
        game.Wait(0.5f);
        game.Press(GameKeys.Interact);
        int held = InventoryManager.GetItemInventory().Length;
        string[] rest = Contents();
        // Whatever is to outlive the crash has to be written by now; the counts above were taken
        // just before it.
        PlayerPrefsExtend.Save();

        game.Crash();
        // Two parts are gone, the door and the box, and one roof fell with them. The noise of 8 is
        // the door's 5 and 3 more from the box.
        Assert.Equal(parts - 2, World.FindAll<RaidEmptyObject>().Count);
        Assert.Equal(roofs - 1, RoofManagerBehaviour.instance!.Standing.Count);
        Assert.Equal(8, Noise.noiseLevel);
        Assert.Equal(held, InventoryManager.GetItemInventory().Length);
        Assert.True(held > 1);
        Assert.True(World.FindAll<RaidBenchObject>().Single(bench => bench.IsBroken).LootInteractionObject.boxTrigger!.IsEmpty);
        Assert.Equal(rest, Contents());

        // Empty slots drop out and the entries are sorted, so the order in which boxes are found
        // after the crash does not matter.
        static string[] Contents() => [.. World.FindAll<RaidBenchObject>().SelectMany(bench => bench.LootInteractionObject.boxTrigger!.items)
            .OfType<InventoryItemBase>().Select(item => $"{item.ID}x{item.currentStackSize}").Order()];
    }

    [Fact]
    public void The_watchman_talks_until_the_first_wall_breaks_and_has_left_by_the_next_visit()
    {
        game.Restart();
        var talk = Watchman().Need<NPC_InteractionObject>();
        Smash(game.Nearest<RaidBenchObject>());
        game.PutHero(talk.Position - new Vector3(1, 0, 1));
        game.Use(talk, () => QuestWindows.IsAnyVisible);
        Assert.True(talk.CanInteract);
        // Breaking furniture left him talking; the first wall silences him. His object is still
        // found afterwards, with its collider off, and is gone only after the restart.
        Smash(game.Nearest<RaidBuildingObject>());
        game.Wait(1);
        Assert.False(talk.CanInteract);
        Assert.False(Watchman().Need<Collider>().Enabled);
        game.Restart();
        Assert.Null(World.Find<RemoveObjectByEventBehaviour>());

        static SceneObject Watchman() => World.Find<RemoveObjectByEventBehaviour>()!.Object;
    }

    [Fact]
    public void One_of_the_nailed_crates_holds_the_strongbox_also_after_a_restart()
    {
        game.Restart();
        foreach (var crate in World.FindAll<RaidBuildingObject>().Where(part => part.GeneratorSelection != null)) Smash(crate);
        game.Restart();
        // Empty containers are passed over, and what remains must be exactly one box of goods and
        // one strongbox.
        Assert.Equal(["ObjectName/RaidGoods", "ObjectName/RaidStrongbox"], World.FindAll<ContainerObject>()
            .Where(box => box.ObjectName is "ObjectName/RaidGoods" or "ObjectName/RaidStrongbox" && !box.boxTrigger!.IsEmpty)
            .Select(box => box.ObjectName).Order());
    }

    [Fact]
    public void Each_noise_brings_one_wave_at_most_three_come_at_a_time_and_the_ceiling_drops()
    {
        // The steps add up to 10, 50, 51, 95 and 125, and the level ends at 100. The first brings
        // no wave and each later one brings a single wave, even the step of 1.
        int[] waves = [.. ((int[])[10, 40, 1, 44, 30]).Select(noise =>
        {
            Noise.IncreasedNoiseLevel(noise);
            return Noise.activatedWaves;
        })];
        Assert.Equal([0, 1, 2, 3, 4], waves);
        Assert.Equal(100, Noise.noiseLevel);
        Assert.Equal(50, Noise.maxNoiseLevel);
        Assert.Equal(3, Spawner.CurrentCount);
        Assert.All(World.FindAll<EnemyCharacterController>(), enemy => Assert.True(Vector3.Distance(enemy.Position, game.HeroObject.Position) > 3));

        game.Step();
        int waiting = Spawner.EnemiesQueue.Count;
        game.Restart();
        // One of the three falls, and the next in the queue takes his place: still three on the
        // field, one fewer waiting.
        game.Nearest<EnemyCharacterController>().TakeDamage(999, DamageType.None, isPlayerHit: true);
        game.Wait(1);
        Assert.Equal(3, Spawner.CurrentCount);
        Assert.Equal(waiting - 1, Spawner.EnemiesQueue.Count);

        // With nobody waiting and nobody on the field, a whole wave interval passes quietly, and
        // both the noise and the wave count return to 0.
        Spawner.EnemiesQueue.Clear();
        game.SendEnemiesHome();
        Noise.IncreasedNoiseLevel(1);
        game.Wait(NoiseController.TIME_LOOP_WAVE + 1);
        Assert.Equal(0, Noise.noiseLevel);
        Assert.Equal(0, Noise.activatedWaves);
    }

    [Fact]
    public void A_new_building_replaces_one_that_the_record_has_kept()
    {
        PlayerPrefsExtend.DeleteKey(NeighborLocationFromRaiders.NumberKey);
        game.Restart();
        game.Restart();
        var parts = World.FindAll<RaidEmptyObject>().FindAll(part => part is not RaidRoofObject);
        // Two parts in one place would mean that the old building still stands inside the new one.
        // Floors are moved down by one, so that a floor and a part sharing its position are not
        // taken for a pair.
        Assert.Equal(parts.Count, parts.DistinctBy(part => part.Position + Vector3.UnitY * (part.Name.Contains("Floor") ? -1 : 0)).Count());
    }

    private static void Smash(RaidBreakableObject part)
    {
        while (!part.IsBroken) part.ApplyInteraction();
    }
}
