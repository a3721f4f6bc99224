/*
 * Describes boxes and round forms in their own frame, so that contacts, rays and falling bodies
 * work from one description. A ColliderProxy holds the place and turn: it passes them with the
 * form to NarrowPhase for overlaps, and brings rays into the form's frame before RayCast.
 * HalfExtent sizes the world box by which the search tree finds candidates. A form does not change
 * once made; Times returns another.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Tavrel.Engine.Physics;

/// <summary>The shape of a collider around its own centre. Capsules stand upright.</summary>
public abstract class ColliderShape : ISupportMappable
{
    public static ColliderShape Box(Vector3 size) => new BoxForm(size / 2);

    /// <summary>
    /// A capsule whose middle segment has no length.
    /// </summary>
    public static ColliderShape Sphere(float radius) => new CapsuleForm(radius, 0);

    /// <param name="height">From end to end, the round caps included.</param>
    public static ColliderShape Capsule(float radius, float height) => new CapsuleForm(radius, Math.Max(0, height / 2 - radius));

    /// <summary>The size of the box around it.</summary>
    public abstract Vector3 Extent { get; }

    /// <summary>The radius of a sphere or capsule; 0 for a box.</summary>
    public virtual float Radius => 0;

    /// <summary>Grown with its object. What is round stays round, and takes the largest of the three.</summary>
    internal abstract ColliderShape Times(Vector3 scale);

    public abstract void SupportMap(in JVector direction, out JVector result);

    public void GetCenter(out JVector point) => point = default;

    /// <summary>Makes this shape for the simulation of bodies.</summary>
    internal abstract RigidBodyShape MakeShape();

    internal abstract JVector HalfExtent(in JQuaternion orientation);

    /// <summary>In the collider's own frame. The direction need not have the length 1.</summary>
    internal abstract bool RayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda);

    private sealed class BoxForm(Vector3 half) : ColliderShape
    {
        private readonly JVector half = new(half.X, half.Y, half.Z);

        public override Vector3 Extent => new Vector3(half.X, half.Y, half.Z) * 2;

        /// <summary>
        /// Without Abs a mirroring scale would give negative half sizes, and the comparisons in
        /// RayCast would fail.
        /// </summary>
        internal override ColliderShape Times(Vector3 scale) => new BoxForm(Extent * Vector3.Abs(scale) / 2);

        public override void SupportMap(in JVector direction, out JVector result) => result = new JVector(
            MathF.CopySign(half.X, direction.X), MathF.CopySign(half.Y, direction.Y), MathF.CopySign(half.Z, direction.Z));

        internal override RigidBodyShape MakeShape() => new BoxShape(half * 2);

        internal override JVector HalfExtent(in JQuaternion orientation)
        {
            // Each turned axis adds its reach along the world's axes. Half sizes (1, 2, 3) turned
            // 90 degrees about Z give (2, 1, 3).
            JVector x = JVector.Abs(orientation.GetBasisX()), y = JVector.Abs(orientation.GetBasisY()), z = JVector.Abs(orientation.GetBasisZ());
            return x * half.X + y * half.Y + z * half.Z;
        }

        internal override bool RayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
        {
            float enter = float.MinValue, leave = float.MaxValue;
            normal = default;
            lambda = 0;
            for (int axis = 0; axis < 3; axis++)
            {
                float from = origin[axis], way = direction[axis], size = half[axis];
                // Parallel to these two faces: dividing by 0 must be avoided, and the ray misses
                // unless it already runs between them.
                if (way == 0)
                {
                    if (Math.Abs(from) > size) return false;
                    continue;
                }
                // Distances are in multiples of the direction. With size 1, from -3 and way 2, it
                // enters at 1 and leaves at 2.
                float near = (-MathF.CopySign(size, way) - from) / way, far = (MathF.CopySign(size, way) - from) / way;
                // The ray is inside only after entering on all axes, so the last entry gives both
                // distance and normal.
                if (near > enter)
                {
                    enter = near;
                    normal = default;
                    normal[axis] = -MathF.Sign(way);
                }
                leave = Math.Min(leave, far);
            }
            if (leave < enter || leave < 0) return false;
            if (enter < 0) normal = default; // it starts inside
            // A start inside gives 0, which ColliderProxy.RayCast does not count as a hit.
            lambda = Math.Max(enter, 0);
            return true;
        }
    }

    private sealed class CapsuleForm(float radius, float half) : ColliderShape
    {
        public override Vector3 Extent => new Vector3(radius, half + radius, radius) * 2;

        public override float Radius => radius;

        internal override ColliderShape Times(Vector3 scale)
        {
            scale = Vector3.Abs(scale);
            float most = Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
            // Radius 0.5 and half 0.5 under scale (2, 1, 1) become 1 and 0.5: the height grows
            // from 2 to 3, though Y is unscaled.
            return new CapsuleForm(radius * most, half * scale.Y);
        }

        public override void SupportMap(in JVector direction, out JVector result)
        {
            // A direction without length would divide by 0, so the top is taken.
            float length = direction.Length();
            result = length > 0 ? direction * (radius / length) : new JVector(0, radius, 0);
            result.Y += MathF.CopySign(half, direction.Y);
        }

        /// <summary>
        /// CapsuleShape wants the length between the caps, not from end to end.
        /// </summary>
        internal override RigidBodyShape MakeShape() =>
            half == 0 ? new SphereShape(radius) : new CapsuleShape(radius, 2 * half);

        /// <summary>
        /// The turned segment's reach, plus the radius on every side.
        /// </summary>
        internal override JVector HalfExtent(in JQuaternion orientation) =>
            JVector.Abs(orientation.GetBasisY()) * half + new JVector(radius);

        internal override bool RayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda) =>
            NarrowPhase.RayCast(this, origin, direction, out lambda, out normal);
    }
}
