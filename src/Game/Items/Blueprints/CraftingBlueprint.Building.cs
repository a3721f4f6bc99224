namespace Kestrin.Holdfast;

/// <summary>What it says about the thing that is built from it at home.</summary>
public sealed partial class CraftingBlueprint
{
    public enum ConstructionTypes
    {
        Floor, Construction, Furniture, Vehicle, FurnitureCompleted, Ground, GroundOrFloor, Ladder, FurnitureFixed, FloorCovering,
    }

    public ConstructionTypes constructionType { get; set; }

    /// <summary>The piece's footprint in cells, along J and along I.</summary>
    public int row { get; set; } = 1;
    public int col { get; set; } = 1;
    public bool isRotate { get; set; }

    /// <summary>How many may stand at once; 0 for any number.</summary>
    public int maxCount { get; set; }

    /// <summary>The level of the piece in its chain of upgrades.</summary>
    public int level { get; set; }

    /// <summary>What must stand where it is built, and its lowest level.</summary>
    public ConstructionTypes needConstructionType { get; set; }
    public int needConstructionLevel { get; set; }

    /// <summary>Whether the piece has a next level. All levels of one chain share the name.</summary>
    public bool isCanImproved { get; set; }
    public string improveName { get; set; } = "";

    /// <summary>Whether the piece is a kit. Kit and assembled thing share the name.</summary>
    public bool isCanAssembled { get; set; }
    public string assembledName { get; set; } = "";

    /// <summary>Whether the piece is a box, whose contents count as the home's stock. Those of a safe one are never stolen.</summary>
    public bool isBox { get; set; }
    public bool isSafeBox { get; set; }
    public bool isCanBeRuined { get; set; }
    public bool isDefenceFurn { get; set; }
    public float maxDurability { get; set; }

    /// <summary>The blueprint's name in the record of the home, where that is not its result's. The player never sees it.</summary>
    public string? storedName { get; set; }

    /// <summary>Whether the piece is placed from the bag and managed on the furniture tab.</summary>
    public bool IsFurnitureLike => constructionType is ConstructionTypes.Furniture or ConstructionTypes.FurnitureFixed
        or ConstructionTypes.FurnitureCompleted or ConstructionTypes.Vehicle or ConstructionTypes.FloorCovering;

    public bool isLimitedCount => maxCount > 0;

    /// <summary>Where it can be placed, in words. The braces are part of the term.</summary>
    public string hintLocalize
    {
        get
        {
            bool needsLevel = needConstructionLevel >= 1 && needConstructionType is not (ConstructionTypes.Ground or ConstructionTypes.GroundOrFloor);
            string term = "Building_Popup/PlaceOn" + needConstructionType + (needsLevel ? "_LVL{level}" : "")
                + (isLimitedCount ? "_Max{maxCount}" : "");
            return (Translations.Find(term) ?? term).Replace("{level}", $"{needConstructionLevel}").Replace("{maxCount}", $"{maxCount}");
        }
    }
}
