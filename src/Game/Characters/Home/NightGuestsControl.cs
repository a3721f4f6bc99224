using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Weather;

namespace Tavrel.Game.Characters;

/// <summary>A hero who comes home by night may have a guest, who rings.</summary>
public sealed class NightGuestsControl : Component
{
    private const float ChancePerLevel = 0.02f, MostChance = 0.5f, Yard = 32, FromBuildings = 15, FloorWithin = 1;
    private const int Draws = 200;

    /// <summary>Keys of templates; the first is used.</summary>
    public List<string> typeOfEnemies = [];

    /// <summary>Where a guest leaves. The first point is the one that is used.</summary>
    public List<SceneObject> destroyPoints = [];

    /// <summary>Below this object.</summary>
    public SceneObject parentNG = null!;
    public SoundClip? bellSound;

    /// <summary>Where he appears when nothing is built.</summary>
    public Vector3 spawnPoint;

    /// <summary>The roll for a guest has succeeded.</summary>
    public bool chanceBool;

    /// <summary>Set from outside: a guest comes now.</summary>
    public bool startSpawnBool;

    public bool morning => DayNightController.Instance?.currentStage != DayStages.Night;

    public static bool CalculateChance() => Chance.Unit <= MathF.Min((GameManager.Instance?.LVL ?? 0) * ChancePerLevel, MostChance);

    public static List<SceneObject> FindDoorInBuildings() =>
    [
        .. from built in BuildingAssistant.Instance?.buildedItemsGO ?? []
           where built.buildingItem.Durability > 0 && built.buildingItem.BuildingInventoryItem.name.Contains("Door")
           select built.buildingItemGO,
    ];

    /// <summary>A spot clear of buildings from which the exit can be reached; failing that, the clearest that was drawn.</summary>
    public void FindPointForSpawn()
    {
        var buildings = World.FindAllTagged(Destructibles.Tag);
        var way = new NavPath();
        float clearest = -1;
        for (int i = 0; i < Draws && buildings.Count > 0 && clearest < FromBuildings; i++)
        {
            if (!NavQuery.Nearest(new(Chance.Range(-Yard, Yard), 0, Chance.Range(-Yard, Yard)), FloorWithin, out var point)) continue;
            float distance = Destructibles.Distance(point, buildings);
            if (distance <= clearest || !NavQuery.Find(point, destroyPoints[0].Position, way)) continue;
            clearest = distance;
            spawnPoint = point;
        }
    }

    public void SpawnNightGuests(string template, Vector3 point)
    {
        if (morning) return;
        Catalogue.Template(template)!.Copy(point, Quaternion.Identity, parentNG).Need<EnemyCharacterController>().RollLoot();
        if (Object.Get<SoundSource>() is not { } sound) return;
        AudioSettings.Instance?.SetMixerSound(sound);
        sound.PlayOnce(bellSound);
    }

    protected override void Started() => StartRoutine(Roll());

    protected override void Frame()
    {
        if (!chanceBool && !startSpawnBool) return;
        chanceBool = startSpawnBool = false;
        FindPointForSpawn();
        SpawnNightGuests(typeOfEnemies[0], spawnPoint);
    }

    /// <summary>Once in a visit, when the hour is known and what is built stands.</summary>
    private IEnumerator<Wait> Roll()
    {
        yield return Wait.For(WaveSpawner.UntilPlaceIsReady(1));
        chanceBool = !morning && CalculateChance();
    }
}
