/*
 * Plays half a second of electric shock on a creature, timed by left. Touch fills left, and
 * touching again renews it without adding up. Frame counts it down and throws bolts through the
 * arc, while Shake, hooked to the body's Manner once in Created, bends the pose by how much is
 * left. The component stays on afterwards, so both do nothing at 0 or below.
 */
namespace Tavrel.Content.Hazards;

/// <summary>Whom current runs through: bolts leap over his body, and he shakes. What struck him does the harm.</summary>
internal sealed class Shocked : Component
{
    private const float Seconds = 0.5f, BetweenBolts = 0.05f, FromTheBone = 0.2f, IntoTheAir = 0.65f;

    private static readonly Bone[] ends = [Bone.Head, Bone.HandL, Bone.KneeR, Bone.Chest, Bone.FootL, Bone.HandR, Bone.Neck, Bone.KneeL, Bone.FootR];

    private static readonly Pose stiff = new()
        { Chest = (-8, 0), Head = (-14, 0), ArmL = (6, 24), ArmR = (6, 24), ElbowL = 22, ElbowR = 22 };

    private Creature body = null!;
    private ElectricArc arc = null!;
    private float left, untilBolt;
    private int bolts;

    public static void Touch(SceneObject whom)
    {
        if (whom.GetInChildren<Creature>() is { } body) body.Object.GetOrAdd<Shocked>().left = Seconds;
    }

    protected override void Created()
    {
        body = Object.Need<Creature>();
        arc = ElectricArc.On(Object);
        body.Manner += Shake;
    }

    protected override void Frame()
    {
        if (left <= 0) return;
        left -= GameTime.Delta;
        if ((untilBolt -= GameTime.Delta) > 0) return;
        untilBolt = BetweenBolts;
        var from = Over(bolts++);
        // Two bolts in three leap into the air, the third to the next joint in the list: KneeR to
        // Chest, HandR to Neck, FootR to Head.
        arc.Leap(from, bolts % 3 == 0 ? Over(bolts) : from + Aside());
    }

    /// <summary>Away from him, as the player sees him.</summary>
    private static Vector3 Aside()
    {
        // A random angle in the plane of the screen, so the bolt shows its full length of 0.65
        // whichever way it goes.
        var (up, right) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
        return Camera.Main is { } camera ? (camera.Object.Right * right + camera.Object.Up * up) * IntoTheAir : Vector3.UnitY * IntoTheAir;
    }

    /// <summary>On the side of that joint towards the player, or the body would hide it.</summary>
    private Vector3 Over(int number)
    {
        var joint = body.Joint(ends[number % ends.Length]);
        return Camera.Main is { } camera ? joint + Euler.Direction(joint, camera.Position) * FromTheBone : joint;
    }

    private void Shake(Pose pose)
    {
        if (left <= 0) return;
        // The tremor swings about 15 times a second, by 5 at first and dying away with left.
        float share = left / Seconds, tremor = MathF.Sin(left * 95) * 5 * share;
        // Fully stiff for the first half, then easing out: with 0.125 seconds left, share is 0.25
        // and the pose is half applied.
        pose.Add(stiff, MathF.Min(1, share * 2));
        pose[Bone.Chest] += (tremor, -tremor);
        pose[Bone.Head] += (-tremor, tremor);
    }
}
