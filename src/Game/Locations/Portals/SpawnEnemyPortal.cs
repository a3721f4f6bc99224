/*
 * Brings things through a portal in a timed series, and plays the portal's effect, which
 * SpawnNearPortalFX and ShiftHeroPosition also call by itself. HeroEntered starts Series unless
 * the last one began too recently. Series draws settings by chance, plays the effect if asked to,
 * finds a free point and hands it to Spawn, which copies the template and sets it up. Created has
 * to come first, as it gathers the smoke and fits the emitters to the length of the sound.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>When the hero walks in, a portal brings enemies or things, one after the other. Others only borrow its effect.</summary>
public sealed class SpawnEnemyPortal : HeroTrigger
{
    /// <summary>
    /// A collider with this tag within 1 m rules a point out, whatever the list of tags says.
    /// </summary>
    public const string NotForSpawn = "NotForSpawn";

    private const string Triggered = "_spawnTrigger", LateSoundScene = "bunker_03_floor1";
    private const int Attempts = 100;

    private readonly List<Collider> near = [];
    private ParticleEmitter[] teleportSmokeEffect = [];

    /// <summary>Game time of the last series; 0 for never.</summary>
    public float lastSponTime { get; private set; }

    /// <summary>How many come in each series.</summary>
    public int spawnEnemySum;

    /// <summary>Seconds before the first, and after each.</summary>
    public float spawnDelay = 10;
    public bool isTeleportSpawn;

    /// <summary>Seconds from one series to the next, at least.</summary>
    public float rangeTriggerActivate;

    /// <summary>What they face instead of the hero.</summary>
    public SceneObject? LookAt;

    /// <summary>The sound of the effect, which lasts as long as this does.</summary>
    public SoundSource? sound;
    public ParticleEmitter? portalRing;
    public SceneObject? parentTeleportSmokeEffect;
    public PointLight? lightEffect;
    public float minIntensity, maxIntensity = 1;
    public SpawnSettingsDifficulty[] spawnSettingsDifficultyArray = [];

    /// <summary>Whatever has one of these keeps them away, the last one three times as far.</summary>
    public List<string> tags = ["Enemy", "Resource", "DoorOpen", "Decorations"];

    /// <summary>The square of the distance that is kept.</summary>
    public float spawnDistance = 3;

    /// <summary>
    /// Also times the emitters, the pulse of light and the wait before a thing appears; without a
    /// clip all of these are 0.
    /// </summary>
    private float Length => sound?.Clip?.Length ?? 0;
    /// <summary>
    /// Built from the object's name, so portals of the same name share one entry, and a new name
    /// starts another.
    /// </summary>
    private string Key => Name + Triggered;

    public void ClearKey() => PlayerPrefsX.SetBool(Key, false);

    /// <summary>The ring, smoke, a sound and a pulse of light.</summary>
    public void TeleporEffect()
    {
        if (sound is null)
        {
            Log.Error($"{Name} has no sound source");
            return;
        }

        portalRing?.Play();
        foreach (var smoke in teleportSmokeEffect) smoke.Play();
        After(Scenes.Active.Name == LateSoundScene ? 0.5f : 0, sound.Play);
        // Half the length for the rise and half for the fall, so the light is done about when the
        // sound is.
        if (lightEffect != null) StartRoutine(Pulse(lightEffect, Length / 2));
    }

    public void Spawn(SpawnSettings settings, Vector3 point)
    {
        if (Catalogue.Template(settings.path) is not { } template)
        {
            Log.Error($"Resource {settings.path} not exitst");
            return;
        }

        var view = LookAt.OrNone() ?? Traveller.Hero;
        // Faces LookAt, or else the hero; with neither it keeps the portal's own direction. A
        // random turn on top makes any direction possible.
        float yaw = view is null ? Object.Yaw : Euler.Yaw(view.Position - point);
        if (settings.randomRotate) yaw += Chance.Range(0f, 360f);
        template.Copy(point, Euler.Of(yaw), GameManager.GetParentOfTag(settings.Type), thing =>
        {
            // The factor starts at 1, so a copy only grows: a coeffScale of 1 allows up to twice
            // the size, and 0 or less leaves it alone.
            if (settings.coeffScale > 0) thing.LocalScale *= Chance.Range(1, settings.coeffScale + 1);
            if (thing.Get<EnemyCharacterController>() != null) thing.Get<EnemyMovementController>()?.SearchRange = settings.SearchRange;
            // The setup ends here for whatever is no box. A box gets a name with a new id, so that
            // copies of one template can be told apart.
            if (thing.Get<BoxTrigger>() is not { } box || LocationManager.Instance is null) return;
            box.isGenDynamic = true;
            box.uniqueName = "BoxDyn" + LocationManager.GetNewId();
        });
        PlayerPrefsX.SetBool(Key, true);
    }

    /// <summary>Looks for a free point around the portal.</summary>
    /// <returns>The number of attempts that failed; with all of them there is none.</returns>
    public int WhenRadiusNotZero(SpawnSettings settings, out Vector3 point)
    {
        // Starts at -1 because the loop counts before it tries, so success at once returns 0. At
        // 100 the loop stops without checking its last point, so a caller must compare with
        // Attempts before using it.
        int failed = -1;
        do
        {
            failed++;
            // A square around the portal at its own height, not a circle: with a radius of 4 a
            // corner is 5.7 m away.
            point = Position + new Vector3(Chance.Range(-settings.radius, settings.radius), 0, Chance.Range(-settings.radius, settings.radius));
        } while (failed < Attempts && !CheckEmptySpawnPoint(point));
        return failed;
    }

    public bool CheckEmptySpawnPoint(Vector3 point)
    {
        if (!NavQuery.Nearest(point, 0.5f, out _, NavQuery.Walkable)) return false;
        near.Clear();
        PhysicsQuery.Overlap(point, 1, near);
        if (near.Exists(thing => thing.Object.Tag == NotForSpawn)) return false;
        foreach (string tag in tags)
        {
            // Compared with squared distances, so the factor 3 applies to the square: by default 3
            // keeps things 1.73 m away, and 9 keeps decorations 3 m away.
            float room = tag == "Decorations" ? spawnDistance * 3 : spawnDistance;
            if (World.FindAllTagged(tag).Exists(thing => Vector3.DistanceSquared(thing.Position, point) < room)) return false;
        }
        return true;
    }

    protected override void Created()
    {
        teleportSmokeEffect = [.. parentTeleportSmokeEffect?.GetAllInChildren<ParticleEmitter>() ?? []];
        if (isTeleportSpawn && teleportSmokeEffect.Length == 0) Log.Error($"{Name} has no smoke");
        if (portalRing != null) Limit(portalRing);
        foreach (var smoke in teleportSmokeEffect)
        {
            smoke.Stop();
            Limit(smoke);
        }

        void Limit(ParticleEmitter effect)
        {
            effect.Loops = false;
            effect.Seconds = Length;
        }
    }

    protected override void HeroEntered()
    {
        // Counted from the start of the last series, not its end: with a range of 60 and a start
        // at 100, entering at 160 does nothing, and just after it starts another.
        if (spawnSettingsDifficultyArray.Length == 0 || lastSponTime != 0 && GameTime.Now - lastSponTime <= rangeTriggerActivate) return;
        lastSponTime = (float)GameTime.Now;
        StartRoutine(Series());
    }

    private IEnumerator<Wait> Series()
    {
        yield return Wait.Seconds(spawnDelay);
        foreach (var series in spawnSettingsDifficultyArray)
        {
            spawnEnemySum = Math.Min(spawnEnemySum, series.spawnSettingsArray.Length);
            for (int i = 0; i < spawnEnemySum; i++)
            {
                var settings = Chance.Of(series.spawnSettingsArray);
                if (isTeleportSpawn)
                {
                    TeleporEffect();
                    // The thing appears only once the sound has run out.
                    yield return Wait.Seconds(Length);
                }

                // A radius of 0 means the portal itself, with no check for room. If no free point
                // turns up, this one is skipped, and the delay still follows.
                if (settings.radius == 0) Spawn(settings, Position);
                else if (WhenRadiusNotZero(settings, out var point) < Attempts) Spawn(settings, point);
                portalRing?.Stop();
                yield return Wait.Seconds(spawnDelay);
            }
        }
    }

    private IEnumerator<Wait> Pulse(PointLight light, float seconds)
    {
        foreach (float target in (float[])[maxIntensity, minIntensity])
        {
            // Read anew for each target, so the fall begins where the rise ended. With 0 seconds
            // neither loop runs, and the light stays as it was.
            float start = light.Intensity;
            for (float passed = 0; passed < seconds;)
            {
                passed += GameTime.Delta;
                light.Intensity = float.Lerp(start, target, Math.Clamp(passed / seconds, 0, 1));
                yield return Wait.Frame;
            }
        }
    }
}
