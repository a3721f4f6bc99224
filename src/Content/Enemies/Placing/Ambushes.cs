/*
 * Sets up an enemy who waits, lying or seated, until he is triggered to rise. Ambush puts a
 * spherical volume and an animator on a root object, hangs the enemy from it, and hands the
 * animator and the marked ground to the EnemyStandUpController it returns. Both state machines are
 * built once and shared by all ambushes.
 */
namespace Tavrel.Content.Enemies;

/// <summary>People who pass for bodies until the hero comes near.</summary>
internal static class Ambushes
{
    /// <summary>Who sits is placed on the floor so far in front of his seat, and comes forward as he rises.</summary>
    private const float BeforeTheSeat = 0.82f;

    private static readonly Pose lying = new()
        { Hips = -90, Chest = -14, Head = (10, 0, 30), ArmL = (-30, 40), ArmR = (-10, 50), LegL = (3, 10), LegR = (0, 14) },
        rising = new() { Hips = 20, Chest = 30, Head = -30, ArmL = 40, ArmR = 40, LegL = (90, 8), KneeL = 96, FootL = 16, LegR = (70, 8),
            KneeR = 100 };

    private static readonly (Model, Model) wakesHim = Bounds.Of(Paints.Mustard, 180);

    /// <summary>
    /// Static fields are initialised in textual order, so these must stay below the two poses that
    /// Machine reads.
    /// </summary>
    private static readonly StateMachine fromTheFloor = Machine(lying, 1.6f), fromTheSeat = Machine(Sitting(), 1.6f);

    /// <param name="key">Of somebody on two legs.</param>
    /// <param name="within">Metres from which he gets up.</param>
    public static EnemyStandUpController Ambush(this Site site, string key, float x, float z, float yaw, string uniqueName, bool sits = false,
        float within = 3)
    {
        var root = site.Point("Ambush", new(x, z));
        root.Add<Collider>(volume => { volume.Form = ColliderShape.Sphere(within); volume.IsVolume = true; });
        var poser = root.Add<Animator>(animator => animator.Controller = sits ? fromTheSeat : fromTheFloor);
        Bestiary.Place(key, x, z, yaw, uniqueName).SetParent(root);
        var ground = Bounds.Put(root, "Ground on which he gets up", wakesHim);
        ground.LocalScale = new(within + HeroTemplate.Radius, 1, within + HeroTemplate.Radius);
        return root.Add<EnemyStandUpController>(ambush => (ambush.StandUpAnimator, ambush.ground) = (poser, ground));
    }

    private static Pose Sitting()
    {
        // Both later keys of the rising clip leave Ahead unset, so he has come forward those 0.82
        // by the second key.
        var pose = new Pose { Ahead = -BeforeTheSeat };
        pose.Add(Postures.SunkBack);
        return pose;
    }

    /// <summary>
    /// Rising opens on the waiting pose, so the transition of length 0 causes no jump. With 1.6
    /// seconds, the middle pose falls at 0.96, and the neutral pose and OnStand together at 1.6.
    /// </summary>
    private static StateMachine Machine(Pose waiting, float seconds) => new()
    {
        States =
        [
            new("Waiting", new() { Name = "waiting", Seconds = 1, Loops = true, Keys = [(0, waiting)] }),
            new("Rising", new()
            {
                Name = "rising", Seconds = seconds, Events = [(seconds, "OnStand")],
                    Keys = [(0, waiting), (seconds * 0.6f, rising), (seconds, new())],
            }),
        ],
        Transitions = [new("Waiting", "Rising", "StandUp", 0)], Triggers = ["StandUp"],
    };
}
