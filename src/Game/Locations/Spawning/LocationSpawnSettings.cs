namespace Tavrel.Game.Locations;

/// <summary>
/// Everything that a place is filled with when it begins anew, and where. Stands on a template; its points are places in the world.
/// </summary>
public sealed class LocationSpawnSettings : Component
{
    /// <summary>Prepared sites, such as a cave with its own boxes.</summary>
    public SpawnSetting[] settingsInterestsPlaces = [];
    public SpawnPoint[] pointsInterestsPlaces = [];
    public EnemySpawnSetting[] settingsEnemy = [];
    public SpawnPoint[] pointsEnemies = [];
    public SpawnSetting[] settingsResources = [];
    public SpawnPoint[] pointsResources = [];
    public BoxSpawnSetting[] settingsBoxes = [];
    public SpawnPoint[] pointsBoxes = [];

    public static Vector3 RotateVectorY(Vector3 vector, float angle) => Vector3.Transform(vector, Euler.Of(angle));
}
