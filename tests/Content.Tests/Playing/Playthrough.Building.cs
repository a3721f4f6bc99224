namespace Tavrel.Content.Tests.Playing;

/// <summary>Building at home.</summary>
internal sealed partial class Playthrough
{
    /// <summary>Builds a part or puts up a piece of furniture from the bag, through the window, on that cell or the nearest that takes it.</summary>
    public BuildingItem Build(ItemName item, Game.Building.Cell? at = null)
    {
        var builder = BuildingAssistant.Instance!;
        var blueprint = InventoryManager.GetAllBuildingBlueprints().First(blueprint => blueprint.resultItem?.ID == (uint)item);
        int before = builder.GetAllBuldingsCount();
        Press(GameKeys.Build);
        if (blueprint.IsFurnitureLike) Press(Key.Tab);
        Click("Pieces/" + blueprint.name);
        if (at != null) builder.InitCell(at, false, false);
        if (builder.Refusal != null) builder.InitCell(builder.grid.First(cell => builder.IsBuildingPermitted(blueprint, cell, true)), false, false);
        Press(GameKeys.Interact);
        Click("Done");
        Assert.Equal(before + 1, builder.GetAllBuldingsCount());
        return builder.BuildingDataModel.GetAllBuildingItems()[^1];
    }

    /// <summary>Raises what stands there to its next level, in building mode.</summary>
    public void Improve(BuildingItemGameObject built)
    {
        Press(GameKeys.Build);
        built.Controller.SelectObject();
        Click("Upgrade");
        Click("Done");
    }
}
