namespace Tavrel.Game.Hero;

/// <summary>How far from its middle (0) to its edges (1) nothing lies over the picture.</summary>
public readonly record struct FreePart(float Left, float Right, float Down, float Up)
{
    /// <summary>Between the hero's pocket and the enemy's panel.</summary>
    public static readonly FreePart InPlay = new(0.66f, 0.66f, 0.67f, 0.72f);

    /// <summary>While nobody fights: beside the cards of the tasks, and up to the panel of whoever is near.</summary>
    public static readonly FreePart InCalm = InPlay with { Left = 0.54f, Up = 0.86f };

    /// <summary>Between the portrait, the card of a task and the words.</summary>
    public static readonly FreePart InATalk = new(0.28f, 0.46f, 0.32f, 0.88f);
}

/// <summary>
/// Where in the picture the hero stands while he is played: always at the same place near the middle. For somebody else who is to be seen he leaves it by a few
/// steps at most.
/// </summary>
public static class HerosPlace
{
    /// <summary>
    /// So far above the middle: the bar of the HUD lies over the ground that is nearest to the player. Any higher, and whoever comes from above would be
    /// seen late, under the enemy's panel.
    /// </summary>
    private const float AboveTheMiddle = 0.2f;

    /// <summary>The part of the picture that the hero never leaves.</summary>
    private static readonly Vector2 low = new(-0.2f, -0.16f), high = new(0.2f, 0.42f);

    /// <summary>Of his body, which stands at that place.</summary>
    public const float Waist = 1;

    /// <summary>From the hero to where the view looks, so that he stands at his place.</summary>
    /// <param name="yaw">Of the camera.</param>
    public static Vector3 Lead(Lens lens, float yaw) => Ahead(yaw) * -CameraController.Seen(lens).Ground(AboveTheMiddle, Waist);

    /// <summary>That view, moved on by as little as it takes to see somebody in the free part of the picture too, as far as the hero stays in its middle.</summary>
    public static Vector3 LeadClearOfPanels(Lens lens, float yaw, Vector3 way, Vector3 lead, float height, FreePart part)
    {
        Vector3 ahead = Ahead(yaw), right = Right(yaw);
        lead += Missing(lens, yaw, way, lead, height, part);
        return Kept(CameraController.Seen(lens), ahead, right, new(Vector3.Dot(lead, right), Vector3.Dot(lead, ahead)));
    }

    private static Vector3 Kept(Lens lens, Vector3 ahead, Vector3 right, Vector2 look) =>
        ahead * Between(-lens.Ground(high.Y, Waist), look.Y, -lens.Ground(low.Y, Waist))
            + right * Between(-lens.HalfWidth * high.X, look.X, -lens.HalfWidth * low.X);

    /// <summary>How far the view would have to move on so that somebody is in the free part of the picture; nothing if he is.</summary>
    /// <param name="part">None for that of a fight.</param>
    public static Vector3 Missing(Lens lens, float yaw, Vector3 way, Vector3 lead, float height = Lens.Person, FreePart? part = null)
    {
        var free = part ?? FreePart.InPlay;
        float body = 0.8f * height / Lens.Person;
        lens = CameraController.Seen(lens);
        Vector3 ahead = Ahead(yaw), right = Right(yaw);
        float along = Vector3.Dot(way, ahead), aside = Vector3.Dot(way, right), look = Vector3.Dot(lead, ahead), turn = Vector3.Dot(lead, right);
        float up = Between(along - lens.Ground(free.Up, height), look, along - body - lens.Ground(-free.Down, 0));
        float there = lens.HalfWidth * lens.Breadth(along - up);
        float over = Between(aside + body - there * free.Right, turn, aside - body + there * free.Left);
        return ahead * (up - look) + right * (over - turn);
    }

    /// <summary>How far outside his part of the picture somebody is seen there.</summary>
    public static Vector2 Outside(Vector2 seen) => seen - Vector2.Clamp(seen, low, high);

    private static Vector3 Ahead(float yaw) => Vector3.Transform(Vector3.UnitZ, Euler.Of(yaw));

    private static Vector3 Right(float yaw) => Vector3.Transform(Vector3.UnitX, Euler.Of(yaw));

    private static float Between(float low, float value, float high) => MathF.Max(low, MathF.Min(value, high));
}
