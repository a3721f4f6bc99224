namespace Tavrel.Content.Enemies;

/// <summary>A way that ends where it begins, for people who walk it for ever.</summary>
internal sealed class WalkingRoute(params Vector2[] corners)
{
    public float Length { get; } = corners.Index().Sum(corner => Vector2.Distance(corner.Item, corners[(corner.Index + 1) % corners.Length]));

    /// <returns>The point so far along, and the direction there.</returns>
    public (Vector2 At, Vector2 Ahead) this[float along]
    {
        get
        {
            along %= Length;
            for (int i = 0; ; i = (i + 1) % corners.Length)
            {
                Vector2 from = corners[i], leg = corners[(i + 1) % corners.Length] - from;
                float length = leg.Length();
                if (along <= length) return (from + leg * (along / length), leg / length);
                along -= length;
            }
        }
    }
}
