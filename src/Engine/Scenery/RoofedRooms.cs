namespace Tavrel.Engine.Scenery;

/// <summary>The rooms of a house that is seen from above without its roof. No weather comes in. Its object stands in the house's corner.</summary>
public sealed class RoofedRooms : Component
{
    private readonly HashSet<(int, int)> cells = [];

    /// <summary>From side to side of a cell, in metres.</summary>
    public float Cell { get; set; } = 2;

    /// <summary>A roof that is lifted while somebody is inside. Until then rain falls on it.</summary>
    public SceneObject? Roof { get; set; }

    public bool IsOpenToSee => Roof is null || Roof.OrNone() is not { IsActive: true };

    public void Add(Vector2 place) => cells.Add(CellOf(place.X - Position.X, place.Y - Position.Z));

    public bool Holds(Vector3 place) => cells.Contains(CellOf(place.X - Position.X, place.Z - Position.Z));

    private (int, int) CellOf(float x, float z) => ((int)MathF.Floor(x / Cell), (int)MathF.Floor(z / Cell));
}
