using System.Xml.Serialization;
using Kestrin.Holdfast;

namespace Tavrel.Game.Building;

/// <summary>The record of one built thing. Its anchor is the corner of its footprint with the highest I and J.</summary>
public sealed class BuildingItem
{
    private CraftingBlueprint? blueprint;

    public string blueprintName = "";

    /// <summary>What it holds is stored under this name.</summary>
    public string uniqueName = "";
    public int cellI, cellJ;
    public float rotateAngle;
    public Cell.Positions position;
    public float durability;

    public BuildingItem() { }

    public BuildingItem(string uniqueName, CraftingBlueprint blueprint, Cell cell, float rotateAngle, float durability)
    {
        this.uniqueName = uniqueName;
        this.rotateAngle = rotateAngle;
        BuildingInventoryItem = blueprint;
        CellItem = cell;
        Durability = durability;
    }

    /// <summary>The <see cref="BuildingModel"/> hands out only records that have one.</summary>
    [XmlIgnore]
    public CraftingBlueprint BuildingInventoryItem
    {
        get => FindBlueprint() ?? throw new InvalidOperationException($"There is no blueprint {blueprintName}.");
        set
        {
            blueprint = value;
            blueprintName = value.name;
        }
    }

    [XmlIgnore]
    public float Durability
    {
        get => float.IsNaN(durability) ? BuildingInventoryItem.maxDurability : MathF.Min(durability, BuildingInventoryItem.maxDurability);
        set => durability = Math.Clamp(value, 0, BuildingInventoryItem.maxDurability);
    }

    /// <summary>A copy of its anchor cell with its side. Away from home it has no position in the world.</summary>
    [XmlIgnore]
    public Cell CellItem
    {
        get => BuildingAssistant.Instance?.CellAt(cellI, cellJ)?.With(position) ?? new(cellI, cellJ, position);
        set
        {
            cellI = value.mapI;
            cellJ = value.mapJ;
            position = value.position;
        }
    }

    public bool HasBlueprint => FindBlueprint() != null;
    public CraftingBlueprint.ConstructionTypes Kind => BuildingInventoryItem.constructionType;
    public bool IsRuin => BuildingInventoryItem.isCanBeRuined && Durability <= 0;
    public int OppositeCellI => cellI - (FindBlueprint()?.col ?? 1) + 1;
    public int OppositeCellJ => cellJ - (FindBlueprint()?.row ?? 1) + 1;
    public string Key => $"{blueprintName}_{cellJ}_{cellI}_{position}";

    public bool Covers(int i, int j) => i <= cellI && j <= cellJ && i >= OppositeCellI && j >= OppositeCellJ;

    public bool StandsOn(Cell side) => cellI == side.mapI && cellJ == side.mapJ && position == side.position;

    public override string ToString() => Key;

    private CraftingBlueprint? FindBlueprint() => blueprint ??= InventoryManager.GetBuildingBlueprint(blueprintName);
}
