using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Tavrel.Engine.Physics;

/// <summary>How a creature comes apart into limbs, and how far its joints bend. It fits whatever goes on two legs or on four.</summary>
internal sealed class RagdollPlan
{
    private readonly Vector3[] joints;
    private readonly float width, size;
    private readonly bool isUpright;

    /// <param name="size">How much larger than its model the creature is.</param>
    public RagdollPlan(CreatureModel model, float size)
    {
        this.size = size;
        joints = Array.ConvertAll(model.Skeleton.Joints, joint => joint * size);
        width = Math.Abs(this[Bone.ArmR].X - this[Bone.ArmL].X);
        var trunk = this[Bone.Neck] - this[Bone.Hips];
        isUpright = Math.Abs(trunk.Y) > Math.Abs(trunk.Z);

        Trunk(Bone.Hips, (this[Bone.LegL] + this[Bone.LegR]) / 2, this[Bone.Chest], 12);
        Trunk(Bone.Chest, this[Bone.Chest], this[Bone.Neck], 22);
        Add(Bone.Head, this[Bone.Head] + (isUpright ? Vector3.UnitY : Vector3.UnitZ) * width * 0.4f, new SphereShape(width * 0.38f), 5);
        foreach (var (bone, mass, girth) in new[]
        {
            (Bone.ArmL, 2.5f, 0.2f), (Bone.ElbowL, 1.8f, 0.2f), (Bone.ArmR, 2.5f, 0.2f), (Bone.ElbowR, 1.8f, 0.2f),
            (Bone.LegL, 8, 0.21f), (Bone.KneeL, 4, 0.18f), (Bone.LegR, 8, 0.21f), (Bone.KneeR, 4, 0.18f),
        }) Segment(bone, this[bone], this[bone + 1], mass, girth);
    }

    public List<RagdollLimb> Limbs { get; } = [];

    private Vector3 this[Bone bone] => joints[(int)bone];

    /// <summary>The limb that a bone is a part of: hands, feet, neck, tail and eyelids have no body of their own.</summary>
    public static Bone Carrier(Bone bone) => bone switch
    {
        Bone.Neck => Bone.Chest,
        Bone.Tail => Bone.Hips,
        Bone.Lids => Bone.Head,
        Bone.HandL or Bone.HandR or Bone.FootL or Bone.FootR => bone - 1,
        _ => bone,
    };

    /// <summary>Joins the bodies, which have to stand at rest.</summary>
    public void Join(Jitter2.World world, Func<Bone, RigidBody> body)
    {
        Swing(Bone.Hips, Bone.Chest, 15, 35, 25);
        Swing(Bone.Chest, Bone.Head, 0, 40, 50);
        foreach (var arm in new[] { Bone.ArmL, Bone.ArmR })
        {
            Swing(Bone.Chest, arm, isUpright ? -60 : 0, isUpright ? 100 : 60, 45);
            Hinge(arm, arm + 1, -140, 0);
        }
        foreach (var leg in new[] { Bone.LegL, Bone.LegR })
        {
            Swing(Bone.Hips, leg, isUpright ? -35 : 0, 62, 25);
            Hinge(leg, leg + 1, 0, 130);
        }

        // The lower limb may swing around a middle that lies some degrees off its rest: legs and arms reach farther forward than back.
        void Swing(Bone upper, Bone lower, float middle, float swing, float twist)
        {
            var (one, other) = Socket(upper, lower);
            var rest = JVector.Normalize(other.Position - this[lower].ToJitter());
            var centre = JVector.Transform(rest, JQuaternion.CreateRotationX(middle * Euler.Degree));
            world.CreateConstraint<ConeLimit>(one, other).Initialize(centre, rest, AngularLimit.FromDegree(0, swing));
            world.CreateConstraint<TwistAngle>(one, other).Initialize(rest, rest, AngularLimit.FromDegree(-twist, twist));
        }

        void Hinge(Bone upper, Bone lower, float from, float to)
        {
            var (one, other) = Socket(upper, lower);
            if (!isUpright)
            {
                from = -70;
                to = 70;
            }
            world.CreateConstraint<HingeAngle>(one, other).Initialize(JVector.UnitX, AngularLimit.FromDegree(from, to));
        }

        (RigidBody, RigidBody) Socket(Bone upper, Bone lower)
        {
            RigidBody one = body(upper), other = body(lower);
            world.CreateConstraint<BallSocket>(one, other).Initialize(this[lower].ToJitter());
            return (one, other);
        }
    }

    private void Trunk(Bone bone, Vector3 from, Vector3 to, float mass)
    {
        var length = Vector3.Abs(to - from);
        // A beast is higher than broad, so that it comes to rest on its side.
        var girth = isUpright ? new Vector3(width * 0.85f, 0.2f * size, width * 0.5f) : new Vector3(width * 0.9f, (from + to).Y * 0.5f, width * 0.6f);
        Add(bone, (from + to) / 2, new BoxShape(Vector3.Max(length, girth).ToJitter()), mass);
    }

    private void Segment(Bone bone, Vector3 from, Vector3 to, float mass, float girth)
    {
        float length = Vector3.Distance(from, to), radius = length * girth;
        var way = ((to - from) / length).ToJitter();
        // Capsules stand upright: lean it over to where the limb points.
        var lean = JMatrix.CreateFromQuaternion(JQuaternion.CreateFromToRotation(JVector.UnitY, way));
        Add(bone, (from + to) / 2, new TransformedShape(new CapsuleShape(radius, length - radius), default, lean), mass);
    }

    private void Add(Bone bone, Vector3 middle, RigidBodyShape shape, float mass) =>
        Limbs.Add(new RagdollLimb(bone, middle, shape, mass * size * size * size));
}
