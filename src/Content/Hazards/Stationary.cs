/*
 * Assembles two kinds of target that stay in place: a plant that puffs spores and a device that
 * breaks. Both start from Target, which gives the tag, obstacle and components they have in
 * common, then add models, an Animator and, last, their own controller. The state machines are
 * shared by all plants and all devices, and their clips reach the scene through child positions
 * and event names, so the order of the models and the names of the methods matter.
 */
using static Tavrel.Content.Hazards.HazardParts;

namespace Tavrel.Content.Hazards;

/// <summary>What stands still and can be attacked.</summary>
internal static class Stationary
{
    /// <summary>Seconds. A puff that has begun reaches the hero wherever he is, so it is quick: he is still in the ring when it does.</summary>
    private const float Swelling = 0.25f, Sinking = 0.3f;

    /// <summary>Of its ring: it only puffs at who is well inside.</summary>
    private const float PuffsWithin = 0.64f;

    private static readonly ParticleStyle spores = new(Paints.Slime, Paints.Violet, 0.1f, 0.3f, 1.3f)
        { Alpha = 0.5f, Soft = 0.6f, Spread = 4.4f, Glows = true };

    /// <summary>
    /// The puff swells to about 1.45 times its width in 0.25 seconds, drops at once to about 0.67
    /// as the spores leave, and recovers over the remaining 0.3. GetHit leads on only from Idle, so
    /// a blow doesn't cut a puff short, but Dead is reached from any state. The Tag is what
    /// SporeReach watches to fill the ring.
    /// </summary>
    private static readonly StateMachine plant = new()
    {
        States =
        [
            new("Idle", new() { Name = "breathe", Seconds = 3, Loops = true, Moves = (root, t) => Swell(root, 0.04f * MathF.Sin(t * MathF.Tau)) }),
            new("Puff", Move(Swelling + Sinking, (root, t) => Swell(root, t * (Swelling + Sinking) < Swelling ? t : (t - 1) * 0.6f), (Swelling, "Puffed")))
                { Tag = SporeReach.Swelling },
            new("Hit", Move(0.3f, (root, t) => Swell(root, -0.2f * MathF.Sin(t * MathF.PI)))),
            new("Dead", Move(0.6f, (root, t) => root.Children[0].LocalScale = new(1 + 0.2f * t, 1 - 0.82f * t, 1 + 0.2f * t))),
        ],
        Transitions =
        [
            new("*", "Dead", "Dead", 0), new("Idle", "Puff", "Attack1Trigger", 0), new("Hit", "Puff", "Attack1Trigger", 0),
                new("Idle", "Hit", "GetHit", 0),
            new("Puff", "Idle"), new("Hit", "Idle"),
        ],
        Triggers = ["Attack1Trigger", "GetHit", "Dead"],
    };

    /// <summary>
    /// The model rocks wider and wider, up to 9 degrees. Its two events are found by name on
    /// EventRelay: the sound at the start, the swap to the broken model at the end.
    /// </summary>
    private static readonly StateMachine breaking = new()
    {
        States =
        [
            new("Whole", null),
            new("Breaking", Move(0.6f, (model, t) => model.LocalAngles = new(0, 0, 9 * t * MathF.Sin(t * 40)), (0, "BreakSoundStart"),
                (0.6f, "SwapContainer"))),
        ],
        Transitions = [new("Whole", "Breaking", "Die", 0)], Triggers = ["Die"],
    };

    /// <summary>
    /// Puffs at a hero within its ring: keep out, or cut it down while it breathes in again.
    /// </summary>
    public static SporePlantController SporePlant(this Site site, Vector2 at, int health = 40, int damage = 6, float range = 3.4f)
    {
        var root = site.Target("Spore plant", at, 0.5f);
        // The bulb has to come before the leaves, because the clips scale the root's first child.
        root.Shows(HazardModels.SporeBulb);
        root.Shows(HazardModels.SporeLeaves);
        root.Add<Animator>(animator => animator.Controller = plant);
        root.Mark(MarkerKind.Enemy);
        // SporeReach looks for the plant's controller only in Started, so it can be added ahead of
        // it.
        root.Add<SporeReach>(reach =>
        {
            // The same range sizes the ring, so what is drawn on the ground agrees with the
            // distance at which it appears.
            reach.range = range;
            reach.ring = new(Signs.Filled(root, "Breath"),
                Signs.Hidden(root, "Reach", Signs.Border, Signs.OverGrass + 0.02f).Object) { Size = new(range, 1, range) };
        });
        return root.Add<SporePlantController>(spore =>
        {
            spore.LocalizationNameKey = "SporePlant";
            spore.StartHealth = health;
            spore.sporePlantDamage = damage;
            // With the default range of 3.4 this is about 2.2, which leaves a hero some 1.2 to run
            // before he is out of the ring.
            spore.TargetingDistance = range * PuffsWithin;
            // Equal to the time of the clip's Puffed event, so keep both on Swelling or the shot
            // and its picture drift apart.
            spore.delayTimeShoot = Swelling;
            spore.minPeriod = 3;
            spore.maxPeriod = 4;
            spore.sporaGazzEffect = [Signs.Burst(root, "Spores", spores, 40, 1.3f), Breath(root, "Breath of spores", range)];
            spore.sound = root.Sounds("spore-puff");
            spore.sporaAudioClips = Array.ConvertAll(["spore-puff", "plant-bursts", "leaves"], EnemyTemplate.Sound);
            spore.bloodFX = Breath(root, "Last breath", range).Object;
            Signs.Burst(spore.bloodFX, "Sap", Signs.Puddle with { Spread = 1 }, 8, -1);
            // Has to follow the sap, which hangs under the same object, so that its emitter is
            // included. All of them are then switched off together and wait for the object to be
            // switched on.
            foreach (var part in spore.bloodFX.GetAllInChildren<ParticleEmitter>()) part.PlaysOnStart = true;
            spore.bloodFX.SetActive(false);
        });
    }

    private static ParticleEmitter Breath(SceneObject plant, string name, float range) =>
        Signs.Outburst(plant, name, Paints.Rgb(0xE4F0A8), Paints.Rgb(0xA9B978), Signs.Puddle, range * 0.8f, 1);

    /// <summary>A machine to break, which sends "EnemyDead:key:scene". Without models it is a loudspeaker on a cabinet.</summary>
    /// <param name="key">Its name is the term "NPCs/" + key.</param>
    public static StationaryDeviceCharacterController Device(this Site site, Vector2 at, string uniqueName, string key = "Amplifier", int health = 80,
        Model? whole = null, Model? broken = null)
    {
        var root = site.Target(key, at, 0.45f);
        root.Yaw = 160;
        root.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName);
        root.Sounds("item-breaks");
        var model = root.Shows(whole ?? HazardModels.Amplifier);
        // The relay sits on the model, beside the Animator, because the clip's events are raised
        // there and not on the root.
        model.Add<EventRelay>();
        return root.Add<StationaryDeviceCharacterController>(device =>
        {
            device.LocalizationNameKey = key;
            device.StartHealth = health;
            device.BreakingState = model.Add<Animator>(animator => animator.Controller = breaking);
            device.BrokenState = root.Shows(broken ?? HazardModels.BrokenAmplifier);
            // Hangs on the broken model, so it stays hidden with it until the swap, though it is
            // set to run always.
            device.BrokenState.Emits(ParticleStyle.Smoke, 5, new(0, 0.9f, 0), always: true);
            device.BrokenState.SetActive(false);
        });
    }

    internal static SceneObject Target(this Site site, string name, Vector2 at, float radius)
    {
        var root = site.Hazard(name, at);
        root.Tag = BaseCharacterController.HostileTag;
        root.Add<NavObstacle>(obstacle => obstacle.Radius = radius);
        root.Add<ResourceController>();
        root.Add<StationaryMovementController>();
        return root;
    }

    /// <summary>
    /// Height changes by a third as much as width: 0.45 gives 1.45 wide and 1.15 high. A negative
    /// value shrinks it.
    /// </summary>
    private static void Swell(SceneObject root, float by) => root.Children[0].LocalScale = new(1 + by, 1 + by / 3, 1 + by);

    /// <summary>Hands the events of the breaking model's clip up to the device.</summary>
    private sealed class EventRelay : Component
    {
        /// <summary>
        /// Looked up afresh at each event. The model must stay below the object that carries the
        /// device.
        /// </summary>
        private StationaryDeviceCharacterController Device => Object.GetInParent<StationaryDeviceCharacterController>()!;

        /// <summary>
        /// Called by the names given in the clip, so renaming either method means changing its
        /// string in the state machine too.
        /// </summary>
        private void BreakSoundStart() => Device.BreakSoundStart();
        private void SwapContainer() => Device.SwapContainer();
    }
}
