namespace Tavrel.Game.Weather;

/// <summary>Low cloud that is driven through the picture. The renderer reads it.</summary>
public sealed class CloudsEffect : Component
{
    /// <summary>The clouds' colour; the fourth value is how much they hide.</summary>
    public Vector4 color;

    /// <summary>The way it moves, in degrees from the north.</summary>
    public int cloudMapRotation = 315;
}
