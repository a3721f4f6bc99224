using Rooms = System.Collections.Generic.Dictionary<string, System.Collections.Generic.List<Tavrel.Game.Building.Cell>>;
using Roofs = System.Collections.Generic.Dictionary<string, System.Collections.Generic.List<Tavrel.Game.Building.RoofShingleItem>>;

namespace Tavrel.Game.Building;

/// <summary>One tile of a roof, with those of its sides that lie on the roof's edge.</summary>
public sealed record RoofShingleItem(int cellJ, int cellI, float posX, float posZ, List<Cell.Positions> positions);

/// <summary>A room, and the one that it lies in.</summary>
public sealed record RAInternalRoomKey(string key, string parentKey);

/// <summary>Roof tiles tell which cells a room covers. Only the developer panels draw them.</summary>
public sealed partial class BuildingAssistant
{
    public const string RoofShingleTemplate = "Built/RoofShingle";

    public SceneObject roofShingleCont = null!;

    public Rooms GetRoomBranches() => BuildingDataModel.GetRoomBranches();
    public Rooms GetAllRooms() => BuildingDataModel.CalculateRooms();

    /// <summary>An inner room is covered by the roof of the room around it.</summary>
    public Rooms DrawRoofs()
    {
        var rooms = BuildingModel.ReorganizeRooms(GetAllRooms());
        var roofs = CreateRoofShingle(rooms);
        foreach (var inner in GetInternalRoomKeys(roofs)) roofs.Remove(inner.key);
        DrawRoofShingle(roofs);
        return rooms;
    }

    public RoofShingleItem CreateRoofShingle(int j, int i, List<Cell.Positions> positions) =>
        new(j, i, cellWidth * i + cellOffsetX, cellHeight * j + cellOffsetZ, positions);

    /// <summary>A tile for each cell that carries a wall of the room, and for those between its walls, row by row.</summary>
    public Roofs CreateRoofShingle(Rooms rooms) => rooms.ToDictionary(room => room.Key, room =>
    {
        var edge = room.Value.GroupBy(wall => (wall.mapJ, wall.mapI))
            .Select(walls => CreateRoofShingle(walls.Key.mapJ, walls.Key.mapI, [.. walls.Select(wall => wall.position)]));
        var inside = from span in BuildingModel.Spans(room.Value, vertical: true)
            from i in Enumerable.Range(span.Low.mapI + 1, Math.Max(0, span.High.mapI - span.Low.mapI - 1))
            select CreateRoofShingle(span.Low.mapJ, i, []);
        return edge.Concat(inside).DistinctBy(tile => (tile.cellJ, tile.cellI)).ToList();
    });

    /// <summary>The smaller of two rooms that overlap lies inside the larger.</summary>
    public static List<RAInternalRoomKey> GetInternalRoomKeys(Roofs roofs)
    {
        List<RAInternalRoomKey> found = [];
        foreach (var (one, tiles) in roofs)
        {
            var covered = tiles.Select(tile => (tile.cellJ, tile.cellI)).ToHashSet();
            foreach (var (other, its) in roofs)
                if (its.Count != tiles.Count && !found.Exists(known => known.key == other)
                    && its.Exists(tile => covered.Contains((tile.cellJ, tile.cellI))))
                    found.Add(its.Count < tiles.Count ? new(other, one) : new(one, other));
        }
        return found;
    }

    public void DrawRoofShingle(Roofs roofs)
    {
        roofShingleCont.SetActive(true);
        RemoveRoofShingles();
        foreach (var tile in roofs.Values.SelectMany(tiles => tiles))
            Catalogue.Template(RoofShingleTemplate)?.Copy(roofShingleCont, drawn =>
            {
                drawn.Name = $"roofShingle_{tile.cellJ},{tile.cellI}_{string.Join(',', tile.positions)}";
                drawn.LocalPosition = drawn.LocalPosition with { X = tile.posX, Z = tile.posZ };
                drawn.Need<RoofShingleController>().roofShingleItem = tile;
            });
    }

    public void RemoveRoofShingles()
    {
        if (roofShingleCont.IsActiveSelf) DestroyChildren(roofShingleCont);
    }

    public void HideRoofs()
    {
        RemoveRoofShingles();
        roofShingleCont.SetActive(false);
    }
}
