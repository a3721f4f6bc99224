using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Sends a whole shift across the home when the arrival that the map has announced comes while the hero is there.</summary>
public sealed class ZombieWaveControl : Component
{
    public enum StateOfWave { Approaching, Began }

    public const string SetOutKey = "ZombiesIsComming", ArrivalKey = "ZombiesIsCommingPlusTwentyFourHours", UnderWayKey = "isZombieWaveComeIn",
        PassedKey = "isZombieWavePassed";
    private const float Day = 86400, FromBuildings = 20, Spread = 5;

    /// <summary>The hero has left home once, so an announced wave may come.</summary>
    private bool firstGameExcept;

    /// <summary>Keys of templates; one is drawn for each of the wave.</summary>
    public string[] typeOfEnemies = [];
    public int countZombiesForSpawn;

    /// <summary>Four entries: the first faces the third, the second the fourth.</summary>
    public SceneObject[] spawnerPoints = [];
    public SceneObject parentZombies = null!;
    public SoundClip? screamZombies;

    /// <summary>Set from outside: the wave begins now.</summary>
    public bool startSpawnZombies;

    /// <summary>Set from outside: all of them are removed.</summary>
    public bool destroyAllZombiesBool;

    public List<SceneObject> spawnedEnemies { get; } = [];
    public StateOfWave state { get; private set; }
    public double timeLeftToAttack { get; private set; } = Day;

    /// <summary>Where the wave is marching to.</summary>
    public Vector3 tmpPointDirection { get; private set; }

    private SoundSource? music => Object.Get<SoundSource>();

    public void ClearListEnemies(SceneObject deadEnemy) => spawnedEnemies.Remove(deadEnemy);

    public void DestroyAllZombies()
    {
        spawnedEnemies.Clear();
        foreach (var zombie in parentZombies.Children.ToArray()) zombie.Destroy();
    }

    protected override void Started()
    {
        if (PlayerPrefsExtend.GetString(ArrivalKey) == "") return;
        var now = TrustedClock.UtcNow;
        timeLeftToAttack = (long)(GameManager.ReadTimestamp(ArrivalKey, now.AddSeconds(Day)).ToUniversalTime() - now).TotalSeconds;
        firstGameExcept = !PlayerPrefsX.GetBool("isHomeLocationFirstExit");
        this.Preload(typeOfEnemies);
    }

    /// <summary>A wave that a quit game has interrupted begins again.</summary>
    private bool IsWaveDue() => state == StateOfWave.Approaching && firstGameExcept || PlayerPrefsX.GetBool(UnderWayKey);

    protected override void Frame()
    {
        timeLeftToAttack -= GameTime.Delta;
        if (startSpawnZombies || timeLeftToAttack <= 0 && IsWaveDue()) BeginWave();
        if (spawnedEnemies.Count == 0 && state == StateOfWave.Began)
        {
            state = StateOfWave.Approaching;
            EndMarch();
            music?.Stop();
        }

        bool isHeroDead = PlayerMainCharacterController.Instance is { IsDead: true, Health: < 1 };
        if (isHeroDead)
        {
            PlayerPrefsX.SetBool(PassedKey, true);
            EndMarch();
        }
        if (isHeroDead || timeLeftToAttack is <= 0 or > Day) timeLeftToAttack = Day;
        if (destroyAllZombiesBool) DestroyAllZombies();
        destroyAllZombiesBool = false;
    }

    /// <summary>The attack doesn't come again at the next visit. One that is still on its way stays announced.</summary>
    private static void EndMarch()
    {
        PlayerPrefsX.SetBool(UnderWayKey, false);
        var now = TrustedClock.UtcNow.AddSeconds(1); // it comes up to a second early
        if (GameManager.ReadTimestamp(ArrivalKey, now).ToUniversalTime() > now) return;
        PlayerPrefsExtend.DeleteKey(SetOutKey);
        PlayerPrefsExtend.DeleteKey(ArrivalKey);
    }

    private void BeginWave()
    {
        PlayerPrefsX.SetBool(UnderWayKey, true);
        state = StateOfWave.Began;
        startSpawnZombies = false;
        if (music is { } scream)
        {
            AudioSettings.Instance?.SetMixerMusic(scream);
            scream.Clip = screamZombies;
            scream.Loop = true;
            scream.Play();
        }

        if (!NavQuery.Nearest(FindPointForSpawn(), Spread, out var entry)) return;
        for (int i = 0; i < countZombiesForSpawn; i++)
        {
            // Never beyond a fence that runs past the entry.
            NavQuery.IsClear(entry, entry + new Vector3(Chance.Range(-Spread, Spread), 0, Chance.Range(-Spread, Spread)), out var place);
            var zombie = Catalogue.Template(Chance.Of(typeOfEnemies))!.Copy(place, Euler.Of(Euler.Yaw(tmpPointDirection - place)), parentZombies);
            zombie.Need<EnemyCharacterController>().RollLoot();
            spawnedEnemies.Add(zombie);
        }
    }

    /// <summary>The first entry that is clear of buildings, or else the origin. Sets the target too.</summary>
    private Vector3 FindPointForSpawn()
    {
        var buildings = World.FindAllTagged(Destructibles.Tag);
        int entry = buildings.Count == 0 ? Chance.Range(0, 4)
            : Array.FindIndex(spawnerPoints, point => Destructibles.Distance(point.Position, buildings) > FromBuildings);
        tmpPointDirection = spawnerPoints[entry < 0 ? Chance.Range(0, 4) : (entry + 2) % 4].Position;
        return entry < 0 ? Vector3.Zero : spawnerPoints[entry].Position;
    }
}
