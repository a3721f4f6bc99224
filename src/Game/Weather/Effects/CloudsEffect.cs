namespace Tavrel.Game.Weather;

/// <summary>Low cloud that is driven through the picture. The renderer reads it.</summary>
public sealed class CloudsEffect : Component
{
    /// <summary>Its fourth value is how much it hides.</summary>
    public Vector4 color;

    /// <summary>The way it moves, in degrees from the north.</summary>
    public int cloudMapRotation = 315;
}
