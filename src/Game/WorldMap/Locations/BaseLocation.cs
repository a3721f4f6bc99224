namespace GlobalMap;

/// <summary>A place at its spot on the map. Its object's position is in map units.</summary>
public abstract class BaseLocation : Component
{
    /// <summary>The place's cell of the path grid.</summary>
    public int GridCellId;

    /// <summary>The cell of the sea grid from which boats leave this place.</summary>
    public int SeaCellId;

    /// <summary>Shown while the hero stands here.</summary>
    public SceneObject? CurrentLocationMarker;

    public abstract BaseMapLocationConfiguration GetConfiguration { get; }

    public LocationNameKey Key => GetConfiguration.nameKey;
}

public sealed class StaticLocation : BaseLocation
{
    public StaticMapLocationConfiguration configuration = null!;

    public override BaseMapLocationConfiguration GetConfiguration => configuration;
}
