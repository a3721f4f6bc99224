using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Tavrel.Engine.Physics;

/// <summary>What space knows of a collider while it is switched on: its shape in the world, and where it is.</summary>
internal sealed class ColliderProxy(Collider collider, Body? body, int number) : IDynamicTreeProxy, IUpdatableBoundingBox, IRayCastable
{
    private readonly SceneObject thing = collider.Object;
    private int seenMoves;
    private Vector3 scale;
    private ColliderShape form = null!;
    private JVector centre;
    private JQuaternion turn;

    public Collider Collider => collider;
    public bool IsVolume { get; } = collider.IsVolume;
    public int Layer => thing.Layer;

    /// <summary>The loose body that it is a part of.</summary>
    public Body? Body => body;

    /// <summary>Stays the same when only its shape is changed.</summary>
    public int Number => number;

    /// <summary>What it is among the bodies that fall: a shape of a loose one, or a body of its own that stands still.</summary>
    public RigidBodyShape? Shape { get; set; }
    public RigidBody? Still { get; set; }

    public ColliderShape Form => form;
    public JVector Centre => centre;
    public JQuaternion Turn => turn;
    public JBoundingBox WorldBoundingBox { get; private set; }

    JVector IDynamicTreeProxy.Velocity => default;
    int IDynamicTreeProxy.NodePtr { get; set; }
    int Jitter2.DataStructures.IPartitionedSetIndex.SetIndex { get; set; } = -1;

    /// <summary>Returns whether its object has moved since it was last asked.</summary>
    public bool Follow()
    {
        if (seenMoves == thing.Moves && form != null) return false;
        var position = thing.ToWorld(collider.Centre);
        var rotation = thing.Rotation;
        seenMoves = thing.Moves; // after its place has been looked at: only then its next move is counted
        if (scale != thing.Scale || form == null) form = (scale = thing.Scale) == Vector3.One ? collider.Form : collider.Form.Times(scale);
        centre = position.ToJitter();
        turn = rotation.ToJitter();
        UpdateWorldBoundingBox();
        if (Still != null)
        {
            Still.Position = centre;
            Still.Orientation = turn;
        }
        return true;
    }

    public void UpdateWorldBoundingBox(float time = 0)
    {
        var half = form.HalfExtent(turn);
        WorldBoundingBox = new JBoundingBox(centre - half, centre + half);
    }

    /// <summary>A ray that starts inside goes out unhindered.</summary>
    public bool RayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        var start = JVector.ConjugatedTransform(origin - centre, turn);
        var way = JVector.ConjugatedTransform(direction, turn);
        bool isHit = form.RayCast(start, way, out normal, out lambda) && lambda > 0;
        normal = JVector.Transform(normal, turn);
        return isHit;
    }

    public bool Touches(ColliderProxy other) => NarrowPhase.Overlap(form, other.form, turn, other.turn, centre, other.centre);

    public bool Touches(ColliderShape other, JVector place) => NarrowPhase.Overlap(form, other, turn, JQuaternion.Identity, centre, place);

    /// <summary>Whether one hangs on the other: a character takes no notice of its own parts.</summary>
    public bool IsRelatedTo(ColliderProxy other) =>
        thing.IsWithin(other.thing) || other.thing.IsWithin(thing) || (body is not null && ReferenceEquals(body, other.Body));
}
