namespace Tavrel.Game.Hero;

/// <summary>How far from its middle (0) to its edges (1) nothing lies over the picture.</summary>
public readonly record struct FreePart(float Left, float Right, float Down, float Up)
{
    /// <summary>Between the hero's pocket and the enemy's panel.</summary>
    public static readonly FreePart InPlay = new(0.66f, 0.66f, 0.67f, 0.72f);

    /// <summary>Between the portrait, the card of a task and the words.</summary>
    public static readonly FreePart InATalk = new(0.28f, 0.46f, 0.32f, 0.88f);
}

/// <summary>
/// Where in the picture the hero stands while he is played: always at the same place, whoever fights him and wherever he walks. Only what he is to witness
/// moves him a little aside.
/// </summary>
public static class HerosPlace
{
    /// <summary>
    /// So far above the middle: the bar of the HUD lies over the ground that is nearest to the player. Any higher, and whoever comes from above would be
    /// seen late, under the enemy's panel.
    /// </summary>
    private const float AboveTheMiddle = 0.2f;

    /// <summary>The part of the picture that the hero never leaves: its middle third, and half the way to the upper edge.</summary>
    private static readonly Vector2 low = new(-1 / 3f), high = new(1 / 3f, 1 / 2f);

    /// <summary>Of his body, which stands at that place.</summary>
    public const float Waist = 1;

    /// <summary>From the hero to where the view looks: as near to his usual place as that goes.</summary>
    /// <param name="yaw">Of the camera.</param>
    /// <param name="witnessed">The way from him to what is to be in the picture with him.</param>
    public static Vector3 Lead(Lens lens, float yaw, Vector3? witnessed = null)
    {
        const float Body = 0.8f;
        lens = CameraController.Seen(lens);
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw)), right = Vector3.Transform(Vector3.UnitX, Euler.Of(yaw));
        float look = -lens.Ground(AboveTheMiddle, Waist);
        if (witnessed is not { } way) return ahead * look;
        float along = Vector3.Dot(way, ahead), aside = Vector3.Dot(way, right), width = lens.HalfWidth;
        look = Between(along - lens.Ground(FreePart.InPlay.Up, Lens.Person), look, along - Body - lens.Ground(-FreePart.InPlay.Down, 0));
        look = Between(-lens.Ground(high.Y, Waist), look, -lens.Ground(low.Y, Waist));
        float there = width * lens.Breadth(along - look);
        float turn = Between(aside + Body - there * FreePart.InPlay.Right, 0, aside - Body + there * FreePart.InPlay.Left);
        return ahead * look + right * Between(-width * high.X, turn, -width * low.X);
    }

    /// <summary>How far outside his part of the picture somebody is seen there.</summary>
    public static Vector2 Outside(Vector2 seen) => seen - Vector2.Clamp(seen, low, high);

    private static float Between(float low, float value, float high) => MathF.Max(low, MathF.Min(value, high));
}
