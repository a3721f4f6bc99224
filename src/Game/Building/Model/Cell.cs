namespace Tavrel.Game.Building;

/// <summary>A square of the home's grid, or one of its sides. I grows to the east, J to the north; both begin at 1.</summary>
public sealed class Cell(int mapI, int mapJ, Cell.Positions position = Cell.Positions.Left)
{
    public enum Positions { Left, Right, Top, Bottom }

    public static readonly Positions[] Sides = Enum.GetValues<Positions>();

    public readonly int mapI = mapI, mapJ = mapJ;
    public Positions position = position;

    /// <summary>The cell's centre, relative to the grid's object.</summary>
    public float PosX, PosY, PosZ;

    /// <summary>From its centre to its sides.</summary>
    public float deltaX, deltaZ;
    public bool isPlacedSomeResource, isPlacedHero;

    public string Key => $"{mapJ},{mapI}_{position}";
    public Vector3 Centre => new(PosX, PosY, PosZ);

    /// <summary>Whether the chosen side runs from south to north.</summary>
    public bool IsVertical => position is Positions.Left or Positions.Right;

    /// <summary>From its centre to the middle of its side.</summary>
    public Vector3 DeltaPosition => new(Outward.I * deltaX, 0, Outward.J * deltaZ);

    /// <summary>Turns a wall so that its inner face looks into the cell.</summary>
    public Vector3 DeltaRotation => new(0, position switch { Positions.Left => 90, Positions.Right => -90, Positions.Top => 180, _ => 0 }, 0);

    /// <summary>The step to the neighbour beyond its side.</summary>
    public (int I, int J) Outward => position switch
    {
        Positions.Left => (-1, 0), Positions.Right => (1, 0), Positions.Top => (0, 1), Positions.Bottom => (0, -1), _ => (0, 0),
    };

    /// <summary>The same edge, seen as a side of the neighbouring cell.</summary>
    public Cell Opposite => new(mapI + Outward.I, mapJ + Outward.J, (Positions)((int)position ^ 1))
    {
        PosX = PosX + 2 * DeltaPosition.X, PosY = PosY, PosZ = PosZ + 2 * DeltaPosition.Z, deltaX = deltaX, deltaZ = deltaZ,
    };

    public Cell Clone() => (Cell)MemberwiseClone();

    /// <summary>A copy that means another side. The grid's own cells are never changed.</summary>
    public Cell With(Positions side)
    {
        var copy = Clone();
        copy.position = side;
        return copy;
    }

    public bool IsSameSide(Cell other) => mapI == other.mapI && mapJ == other.mapJ && position == other.position;

    public override string ToString() => Key;
}
