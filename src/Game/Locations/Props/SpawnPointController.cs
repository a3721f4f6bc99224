namespace Tavrel.Game.Locations;

/// <summary>Knows whether an enemy stands in its volume. One who dies there leaves it free.</summary>
public sealed class SpawnPointController : Component
{
    private const float Memory = 0.1f;

    private double lastSeen = double.NegativeInfinity;

    public bool AreaFree => GameTime.Now > lastSeen + Memory;

    protected override void VolumeStayed(Collider other)
    {
        if (other.Object.Tag == "Enemy") lastSeen = GameTime.Now;
    }
}
