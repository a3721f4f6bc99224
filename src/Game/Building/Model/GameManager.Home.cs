using Tavrel.Game.Building;
using Tavrel.Inventory;

namespace Tavrel.Game.Core;

/// <summary>What the hero has built, as it is known everywhere.</summary>
public sealed partial class GameManager
{
    /// <summary>Read once in a run, when it is first wanted.</summary>
    public BuildingModel BuildingDataModel
    {
        get
        {
            if (field is null) CollectionSavers.Add(field = new(BuildingCollection.Load()));
            return field;
        }
    }

    /// <summary>The stored contents of all furniture at home.</summary>
    public ItemsLooting[] ItemsBuilding() =>
        [.. BuildingDataModel.GetBuiltFurniture().SelectMany(item => ObjectSaverLoader.GetSaved(item.uniqueName, item.BuildingInventoryItem.isBox))];
}
