namespace Tavrel.Content.Sites;

/// <summary>Circles on the ground that are in use, sorted into a grid.</summary>
internal sealed class TakenSpots
{
    private const float Cell = 4;

    private readonly Dictionary<(int, int), List<(Vector2 Place, float Radius)>> cells = [];

    public void Add(Vector2 place, float radius)
    {
        for (int z = Index(place.Y - radius); z <= Index(place.Y + radius); z++)
            for (int x = Index(place.X - radius); x <= Index(place.X + radius); x++)
            {
                if (!cells.TryGetValue((x, z), out var cell)) cells[(x, z)] = cell = [];
                cell.Add((place, radius));
            }
    }

    public bool IsFree(Vector2 place, float radius)
    {
        for (int z = Index(place.Y - radius); z <= Index(place.Y + radius); z++)
            for (int x = Index(place.X - radius); x <= Index(place.X + radius); x++)
                if (cells.TryGetValue((x, z), out var cell))
                    foreach (var spot in cell)
                        if (Vector2.Distance(spot.Place, place) < spot.Radius + radius) return false;
        return true;
    }

    private static int Index(float x) => (int)MathF.Floor(x / Cell);
}
