/*
 * Checks the leaking cold store of the cargo ship from leak to repair and back to its first state,
 * and the gas mask that a message puts in a locker. The store's state must outlast a restart of
 * the scene, but not the clearing of the location's save.
 */
namespace Tavrel.Content.Tests.Quests;

public sealed class ColdStoreTests
{
    private const int Mask = (int)ItemName.Clothes_GasMask;

    /// <summary>
    /// Looked up anew at each use, because a restart loads the scene again and a kept reference
    /// would point to the old helper.
    /// </summary>
    private static CargoShipRepairQuestHelper Store => World.Find<CargoShipRepairQuestHelper>()!;
    private static TrapDamage Gas => Store.Object.Need<MementoMori_RQH_State3Action>().Trap!;

    [Fact]
    public void It_leaks_until_it_is_repaired_and_again_when_the_ship_has_sailed()
    {
        using var game = new Playthrough(nameof(SceneName.Cargo_Ship_Inside));
        var repair = Store.RepairObject!.Need<RepairObject>();
        QuestBus.Send(null, "ColdStoreLeaks");
        Assert.True(repair.Object.IsActive);
        Assert.False(repair.CanInteract);
        Assert.True(Gas.applyDamage);
        // The message alone opens the repair; the gas goes on until Repaired is called.
        QuestBus.Send(null, "ColdStoreMayBeMended");
        game.Restart();
        repair = Store.RepairObject!.Need<RepairObject>();
        Assert.True(repair.Object.IsActive);
        Assert.True(repair.CanInteract);
        Assert.True(Gas.applyDamage);

        repair.Repaired();
        Assert.False(Gas.applyDamage);
        game.Restart();
        Assert.Equal(3, Store.SaveInfo);
        Assert.False(Store.StandartObject!.IsActive);
        Assert.False(Gas.applyDamage);

        game.Restart("Home");
        // Cleared while the hero is at Home, so that the next entry finds no save and SaveInfo is
        // back from 3 to 0.
        LocationSaver.ClearSave(SceneName.Cargo_Ship_Inside);
        game.Restart(nameof(SceneName.Cargo_Ship_Inside));
        Assert.Equal(0, Store.SaveInfo);
        Assert.True(Store.StandartObject!.IsActive);
        Assert.False(Store.RepairObject!.IsActive);
    }

    [Fact]
    public void The_locker_gets_one_gas_mask_however_often_it_is_asked_for()
    {
        using var game = new Playthrough(nameof(SceneName.Cargo_Ship_Inside));
        for (int calls = 0; calls < 2; calls++)
        {
            QuestBus.Send(null, "MementoMori:GasMaskStatic");
            game.Wait(1);
        }
        var locker = World.FindObject(MementoMoriHelper.Laborant)!.GetInChildren<BoxTrigger>()!;
        // Slots may be null, hence the item?.ID.
        Assert.Equal(1, locker.items.Count(item => item?.ID == Mask));
    }
}
