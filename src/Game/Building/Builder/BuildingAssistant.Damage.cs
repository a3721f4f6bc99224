using Rooms = System.Collections.Generic.Dictionary<string, System.Collections.Generic.List<Tavrel.Game.Building.Cell>>;

namespace Tavrel.Game.Building;

/// <summary>A wall that raiders may break, and the one that they must have come through first.</summary>
public sealed record RaiderAttackedConstruction(Cell cell, int level, Cell? parentCell);

/// <summary>Decay, storms, waves and raiders.</summary>
public sealed partial class BuildingAssistant
{
    public enum WaveDirections { FromTop, FromBottom, FromRight, FromLeft }

    /// <summary>Durability lost for each day away.</summary>
    public int damageValue = 1;
    public int tornadoDamageCellsCount = 15, tornadoDamageChance = 60, tornadoDamge = 60;
    public int zwDamageCellsCount = 5, zwDamageChance = 80, zwDamge = 40;

    /// <summary>The chance, in 100, that raiders break a wall of level 1; the next ones are those of the higher levels.</summary>
    public int raDamageL1Chances = 100;

    public int raDamageL2Chances = 75, raDamageL3Chances = 50, raDamageL4Chances = -1;

    private static int Roll => Chance.Range(0, 100);

    private List<BuildingItem> Ruinable => BuildingDataModel.GetAllBuildingItems().FindAll(item => item.BuildingInventoryItem.isCanBeRuined);
    private List<BuildingItem> Standing => Ruinable.FindAll(item => item.Durability > 0);
    private IEnumerable<BuildingItem> Ruins => Ruinable.Where(item => item.Durability <= 0);

    public void DaylyDamageForBuiltItems(int days)
    {
        foreach (var item in Standing) item.Durability -= days * damageValue;
        BuildingDataModel.SaveCollection();
    }

    public void RunTornadoAttack(int days)
    {
        if (Roll <= tornadoDamageChance) AttackBuiltItems(tornadoDamageCellsCount, tornadoDamageChance, tornadoDamge, days);
    }

    public void RunZombieWaveAttack(int days) => AttackBuiltItems(zwDamageCellsCount, zwDamageChance, zwDamge, days);

    /// <summary>Each day the attack comes from one side, and strikes what stands outermost in each line of a band across the grid.</summary>
    public void AttackBuiltItems(int width, int chance, int damage, int days)
    {
        int startJ = Chance.Range(1, Math.Max(1, lastJ - width) + 1), startI = Chance.Range(1, Math.Max(1, lastI - width) + 1);
        for (int day = 0; day < days; day++)
        {
            var from = Chance.Of(Enum.GetValues<WaveDirections>());
            bool alongRows = from is WaveDirections.FromLeft or WaveDirections.FromRight;
            int start = alongRows ? startJ : startI, sign = from is WaveDirections.FromLeft or WaveDirections.FromBottom ? 1 : -1;
            var band = Standing.FindAll(item => Line(item) >= start && Line(item) <= start + width);
            var outermost = band.GroupBy(Line).ToDictionary(line => line.Key, line => line.Min(Depth));
            foreach (var item in band)
                if (Roll <= chance && Depth(item) == outermost[Line(item)]) item.Durability -= damage;

            int Line(BuildingItem item) => alongRows ? item.cellJ : item.cellI;
            int Depth(BuildingItem item) => sign * (alongRows ? item.cellI : item.cellJ);
        }
        BuildingDataModel.SaveCollection();
    }

    /// <summary>One hit. At 0 the thing falls down.</summary>
    public void BringDamageBuilding(BuildingItem item, float damage)
    {
        bool stood = item.Durability > 0;
        item.Durability -= damage;
        BuildingDataModel.SaveCollection();
        if (!stood || Drawn(item) is not { } built) return;
        built.Parts.ForEach(part => part.Flash = 0.6f);
        if (item.Durability > 0) return;
        if (currentBuildingItemGameObject == built) Deselect();
        built.buildingItemGO.Get<Kestrin.General.TriggerBase>()?.UnUse();
        Disuse(built.buildingItemGO);
        built.Controller.PlayDesoroyingAnim();
    }

    /// <summary>For the developer panels: a fifth becomes ruins, the rest is worn at random.</summary>
    public void DamageBuildings() =>
        SetDurability(Ruinable, item => Chance.Unit is var part and >= 0.2f ? part * item.BuildingInventoryItem.maxDurability : 0);

    /// <summary>For the developer panels.</summary>
    public void RepairBuildings() => SetDurability(Ruinable, item => item.BuildingInventoryItem.maxDurability);

    // ---- Raiders ----

    /// <summary>Breaks into each room through its weakest wall, and wrecks the defences before it.</summary>
    /// <returns>The furniture that stands outside every closed room afterwards, but for safe boxes.</returns>
    public List<BuildingItem> RunRaiderAttack()
    {
        var model = BuildingDataModel;
        foreach (var side in TestRaiderAttack())
        {
            model.GetAllConstructions().Find(wall => wall.StandsOn(side) && wall.Durability > 0)?.Durability = 0;
            model.AnchoredAt(side.Opposite.mapI, side.Opposite.mapJ)
                .Find(item => item.BuildingInventoryItem.isDefenceFurn && item.Durability > 0)?.Durability = 0;
        }
        model.SaveCollection();
        IsRaiderAttackPassed = false;
        var rooms = model.CalculateRooms().Values;
        return model.GetBuiltFurniture()
            .FindAll(item => !item.BuildingInventoryItem.isSafeBox && !rooms.Any(room => BuildingModel.IsBuildingItemInRoom(item, room)));
    }

    /// <summary>The walls that an attack would break.</summary>
    public List<Cell> TestRaiderAttack() =>
        CheckRaiderAttackConstructions(GetPotentionaCellForRaiderAttack(GetPotentionalRoomsForRaiderAttack(), null));

    /// <summary>The closed rooms; one that lies inside another is part of it.</summary>
    public Rooms GetPotentionalRoomsForRaiderAttack()
    {
        var rooms = BuildingDataModel.CalculateRooms();
        foreach (var (key, parentKey) in GetInternalRoomKeys(CreateRoofShingle(rooms)))
            if (rooms.TryGetValue(parentKey, out var outer) && rooms.Remove(key, out var inner)) outer.AddRange(inner);
        return rooms;
    }

    /// <summary>The weakest wall of each room, followed by those of the rooms behind it.</summary>
    public List<RaiderAttackedConstruction> GetPotentionaCellForRaiderAttack(Rooms rooms, Cell? parentCell)
    {
        var walls = BuildingDataModel.GetAllConstructions().FindAll(wall => wall.BuildingInventoryItem.isCanBeRuined && wall.Durability > 0);
        List<RaiderAttackedConstruction> found = [];
        foreach (var (key, sides) in rooms)
        {
            var outline = BuildingModel.CutOffInternalRoomCell(new() { [key] = sides }).Values.FirstOrDefault() ?? [];
            var weakest = outline.Select(side => walls.Find(wall => wall.StandsOn(side))).OfType<BuildingItem>()
                .MinBy(wall => wall.BuildingInventoryItem.level);
            if (weakest is null) continue;
            var entry = sides.Find(weakest.StandsOn)!;
            found.Add(new(entry, weakest.BuildingInventoryItem.level, parentCell));
            sides.Remove(entry);
            found.AddRange(GetPotentionaCellForRaiderAttack(BuildingModel.CutOffExtraCell(new() { [key] = sides }), entry));
        }
        return found;
    }

    public List<Cell> CheckRaiderAttackConstructions(List<RaiderAttackedConstruction> candidates)
    {
        List<Cell> broken = [];
        foreach (var (cell, level, parentCell) in candidates)
        {
            int chance = level switch { 1 => raDamageL1Chances, 2 => raDamageL2Chances, 3 => raDamageL3Chances, 4 => raDamageL4Chances, _ => -1 };
            if (Roll < chance && (parentCell is null || broken.Contains(parentCell))) broken.Add(cell);
        }
        return broken;
    }

    private void SetDurability(List<BuildingItem> items, Func<BuildingItem, float> durability)
    {
        foreach (var item in items) item.Durability = durability(item);
        BuildingDataModel.SaveCollection();
        ReDrawBuiltItems(items);
    }
}
