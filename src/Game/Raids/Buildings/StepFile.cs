using Tavrel.Game.Core;

namespace Neighbor;

/// <summary>A building on a grid of 30 by 30 cells. Floors and room cells give column and row; walls and benches give row and column.</summary>
public sealed class Location
{
    public List<Floor> Floors = [];
    public List<Wall> Walls = [];
    public List<Bench> Benches = [];
    public List<Room> Rooms = [];
}

public sealed class Floor
{
    public int PosX, PosZ;
    public string Name = "";
}

public sealed class Wall
{
    public string Name = "";
    public int PosX, PosZ;

    /// <summary>The side of its cell: Top, Left, Right or Bottom.</summary>
    public string Rotation = "";

    public string UniqueName = "";

    /// <summary>The rooms whose roofs come off when it is broken.</summary>
    public List<int> Roofs = [];
}

public sealed class Bench
{
    public string Name = "";
    public int PosX, PosZ;
    public float Rotation;
    public string UniqueName = "";
}

public sealed class Room
{
    public int MinimumWallLevel;
    public bool IsOuterWall;
    public int RoomNumber;
    public List<Cell> RoomCells = [];
}

/// <summary>The unique names of what stands on a cell and around it.</summary>
public sealed class Cell
{
    public int cellI, cellJ;
    public string TopWall = "", LeftWall = "", RightWall = "", BottomWall = "", Blueprint = "";
}

/// <summary>A <see cref="Location"/> as JSON, in the catalogue.</summary>
public sealed record StepFile(string Text);

public static class NeighborLocationFileHelper
{
    public static Location GetLocationFile(string path, int number, int step) => JsonHelper.ReadRecord<Location>(
        Catalogue.Find<StepFile>($"{path}{number}/Step{step}")?.Text ?? throw new InvalidDataException($"There is no {path}{number}/Step{step}."));
}
