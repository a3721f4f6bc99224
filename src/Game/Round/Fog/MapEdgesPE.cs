namespace Tavrel.Game.Round;

/// <summary>The edges of the sheet have gone brown.</summary>
public sealed class MapEdgesPE : EffectBase
{
    public SKColor edgeColor = new(255, 140, 10);

    /// <summary>Where that begins, in parts of the way from the middle to the corners.</summary>
    public float threshold = .7f;
}
