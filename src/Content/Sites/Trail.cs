namespace Tavrel.Content.Sites;

/// <summary>A path, for a place whose plan has to know of it as well as its ground.</summary>
internal sealed record Trail(float Width, params Vector2[] Points)
{
    /// <summary>Within that distance of its edge.</summary>
    public bool IsNear(Vector2 place, float distance) => Points.Zip(Points.Skip(1)).Any(piece =>
    {
        var along = piece.Second - piece.First;
        float part = Math.Clamp(Vector2.Dot(place - piece.First, along) / along.LengthSquared(), 0, 1);
        return Vector2.Distance(place, piece.First + along * part) < Width + distance;
    });
}
