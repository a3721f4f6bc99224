using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Tavrel.Engine.Physics;

/// <summary>One of the bodies that a ragdoll is made of. It links a bone of the creature to the simulation.</summary>
/// <param name="Middle">Of the limb, while the creature stands at rest.</param>
internal sealed record RagdollLimb(Bone Bone, Vector3 Middle, RigidBodyShape Shape, float Mass)
{
    private Vector3 place, lastPlace;
    private Quaternion turn, lastTurn;

    /// <summary>Null while the ragdoll is frozen.</summary>
    public RigidBody? Body { get; set; }

    public Vector3 Place => place;

    /// <summary>Takes over where a bone is.</summary>
    /// <param name="bone">From the creature at rest to the world.</param>
    public void Take(in Matrix4x4 bone)
    {
        place = lastPlace = Vector3.Transform(Middle, bone);
        Matrix4x4.Decompose(bone, out _, out turn, out _);
        lastTurn = turn;
    }

    /// <summary>Where the bone is now, between the last two steps of the simulation.</summary>
    public Matrix4x4 Give(float share)
    {
        var matrix = Matrix4x4.CreateFromQuaternion(Quaternion.Slerp(lastTurn, turn, share));
        matrix.Translation = Vector3.Lerp(lastPlace, place, share) - Vector3.TransformNormal(Middle, matrix);
        return matrix;
    }

    /// <summary>Puts its body where the limb is.</summary>
    public void Embody(RigidBody body, Vector3 velocity)
    {
        Body = body;
        body.Position = place.ToJitter();
        body.Orientation = turn.ToJitter();
        body.Velocity = velocity.ToJitter();
    }

    public void Follow()
    {
        lastPlace = place;
        lastTurn = turn;
        if (Body is { } body)
        {
            place = body.Position.ToVector();
            turn = body.Orientation.ToQuaternion();
        }
    }
}
