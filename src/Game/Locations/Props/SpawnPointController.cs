namespace Tavrel.Game.Locations;

/// <summary>Knows whether an enemy stands in its volume.</summary>
public sealed class SpawnPointController : Component
{
    public bool AreaFree { get; private set; } = true;

    protected override void VolumeStayed(Collider other) => AreaFree &= other.Object.Tag != "Enemy";

    protected override void VolumeLeft(Collider other) => AreaFree |= other.Object.Tag == "Enemy";
}
