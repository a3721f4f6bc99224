using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Tavrel.Engine.Physics;

/// <summary>
/// Makes its object fall, roll and be pushed, together with all solid colliders on it and below it. A kinematic one goes only where
/// its object is put, and pushes others.
/// </summary>
public sealed class Body : Component
{
    private float mass = 1, damping = 0.05f, angularDamping = 0.05f;
    private bool isKinematic, usesGravity = true;
    private Vector3 velocity, spin;
    private int seenMoves;

    internal RigidBody? Simulated { get; private set; }

    public float Mass
    {
        get => mass;
        set => Set(ref mass, value);
    }

    /// <summary>The share of its speed that it loses in a second.</summary>
    public float Damping
    {
        get => damping;
        set => Set(ref damping, value);
    }

    /// <summary>The share of its turning that it loses in a second.</summary>
    public float AngularDamping
    {
        get => angularDamping;
        set => Set(ref angularDamping, value);
    }

    public bool IsKinematic
    {
        get => isKinematic;
        set => Set(ref isKinematic, value);
    }

    public bool UsesGravity
    {
        get => usesGravity;
        set => Set(ref usesGravity, value);
    }

    /// <summary>Lands on what stands still, and passes through all else that is loose. To be set before it is switched on.</summary>
    public bool IsDebris { get; set; }

    public Vector3 Velocity
    {
        get => Simulated is { } body ? body.Velocity.ToVector() : velocity;
        set
        {
            velocity = value;
            if (Simulated is not { } body || isKinematic) return;
            body.Velocity = value.ToJitter();
            body.SetActivationState(true);
        }
    }

    /// <summary>Degrees a second about each axis of the world.</summary>
    public Vector3 Spin
    {
        get => Simulated is { } body ? body.AngularVelocity.ToVector() / Euler.Degree : spin;
        set
        {
            spin = value;
            if (Simulated is not { } body || isKinematic) return;
            body.AngularVelocity = (value * Euler.Degree).ToJitter();
            body.SetActivationState(true);
        }
    }

    /// <summary>Acts for one physics step; call it in each step for as long as it shall last.</summary>
    public void AddForce(Vector3 force) => Push(force * GameTime.PhysicsDelta);

    /// <summary>Acts for one physics step and turns it about each axis of the world.</summary>
    public void AddTorque(Vector3 torque)
    {
        if (Simulated is not { } body || isKinematic) return;
        body.AngularVelocity += JVector.Transform((torque * GameTime.PhysicsDelta).ToJitter(), body.InverseInertia);
        body.SetActivationState(true);
    }

    /// <summary>A blow, in mass times velocity.</summary>
    public void Push(Vector3 impulse)
    {
        if (!isKinematic) Simulated?.ApplyImpulse(impulse.ToJitter());
    }

    protected internal override void Created() => Simulated = null; // even if it is a copy of one that has it

    protected internal override void SwitchedOn()
    {
        var system = World.System<PhysicsSystem>();
        Simulated = system.Simulation.CreateRigidBody();
        Simulated.Friction = 0.8f;
        Simulated.Tag = this;
        Place(Simulated);
        system.Add(this);
        RenewColliders();
        Apply(Simulated);
        Velocity = velocity;
        Spin = spin;
    }

    protected internal override void SwitchedOff()
    {
        if (Simulated is not { } body) return;
        var system = World.System<PhysicsSystem>();
        velocity = Velocity;
        spin = Spin;
        Simulated = null;
        system.Remove(this);
        RenewColliders();
        system.Simulation.Remove(body);
    }

    internal void Add(ColliderProxy presence)
    {
        var body = Simulated!;
        var place = JVector.ConjugatedTransform(presence.Centre - body.Position, body.Orientation);
        var turn = JQuaternion.Conjugate(body.Orientation) * presence.Turn;
        presence.Shape = new TransformedShape(presence.Form.MakeShape(), place, JMatrix.CreateFromQuaternion(turn));
        body.AddShape(presence.Shape);
        body.SetMassInertia(mass);
    }

    internal void Remove(ColliderProxy presence)
    {
        Simulated?.RemoveShape(presence.Shape!);
        Simulated?.SetMassInertia(mass);
    }

    /// <summary>Takes over where its object was put by others.</summary>
    internal void Before(float seconds)
    {
        if (seenMoves == Object.Moves) return;
        var body = Simulated!;
        var last = Simulated!.Position;
        Place(body);
        if (isKinematic) body.Velocity = (body.Position - last) * (1 / seconds);
        body.SetActivationState(true);
    }

    internal void After()
    {
        var body = Simulated!;
        if (isKinematic) body.Velocity = default;
        else if (body.IsActive)
        {
            Object.Position = body.Position.ToVector();
            Object.Rotation = body.Orientation.ToQuaternion();
        }
        See();
    }

    private void Place(RigidBody body)
    {
        body.Position = Object.Position.ToJitter();
        body.Orientation = Object.Rotation.ToJitter();
        See();
    }

    private void See()
    {
        _ = Object.Position; // only a place that has been looked at counts its next move
        seenMoves = Object.Moves;
    }

    private void Set<T>(ref T field, T value)
    {
        field = value;
        if (Simulated is { } body) Apply(body);
    }

    private void Apply(RigidBody body)
    {
        body.MotionType = isKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        body.AffectedByGravity = usesGravity;
        // Jitter2 asks for what is lost in each of its steps, of which there are two in each of ours.
        const float Step = GameTime.PhysicsDelta / 2;
        body.Damping = (Math.Clamp(damping * Step, 0, 1), Math.Clamp(angularDamping * Step, 0, 1));
        body.SetMassInertia(mass);
        if (!isKinematic) body.SetActivationState(true);
    }

    private void RenewColliders()
    {
        foreach (var collider in Object.GetAllInChildren<Collider>()) collider.Renew();
    }
}
