namespace Tavrel.Content.Tests.FirstHour;

/// <summary>The higher a desk, the better the floor that it needs under it.</summary>
internal sealed partial class Newcomer
{
    /// <summary>What the floor under the desk has to become before it can be upgraded to this one, and what that takes.</summary>
    public static IEnumerable<(CraftingBlueprint Floor, ItemAmountRow[] Cost)> FloorsFor(Bench upgraded)
    {
        var model = State.BuildingDataModel;
        var lower = Story.Bill.Below(upgraded)!;
        int level = UpgradeDialog.NextLevel((int)lower.Item)!.needConstructionLevel;
        for (var floor = FloorUnder(lower)?.BuildingInventoryItem; floor?.level < level;)
        {
            if (model.GetNextLevelBuildingBleprint(floor) is not { } next) yield break;
            yield return (next, BuildingModel.UpgradeCost(floor, next));
            floor = next;
        }
    }

    private static BuildingItem? FloorUnder(Bench desk) =>
        State.BuildingDataModel.GetBuiltFurniture().Find(built => built.BuildingInventoryItem.resultItem!.ID == (uint)desk.Item) is { } standing
            ? State.BuildingDataModel.GetBuiltFloors().Find(floor => (floor.cellI, floor.cellJ) == (standing.cellI, standing.cellJ)) : null;

    private void LayFloors(Bench upgraded)
    {
        foreach (var (floor, _) in FloorsFor(upgraded).ToArray())
        {
            var under = FloorUnder(Story.Bill.Below(upgraded)!);
            Diary.Note($"lays {floor.resultItem!.nameLocalize}");
            game.Improve(Builder.buildedItemsGO.Find(built => built.buildingItem == under)!);
        }
    }
}
