using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Tavrel.Engine.Physics;

/// <summary>
/// Colliders notice touches and rays; loose bodies and ragdolls are moved by Jitter2, which gets a copy of every solid for them to fall on.
/// </summary>
public sealed class PhysicsSystem : WorldSystem
{
    /// <summary>Joints grow soft and limbs sink in when a step is too long, so long ones are done in parts.</summary>
    private const float LongestPart = 1 / 60f;

    private readonly List<Body> bodies = [];
    private readonly List<Ragdoll> ragdolls = [], resting = [];
    private int count;

    internal Contacts Contacts { get; } = new();

    /// <summary>The solver's ordinary order differs from one start of the program to the next, and with it how the dead come to lie.</summary>
    internal Jitter2.World Simulation { get; } = new() { BroadPhaseFilter = new LooseBodies(), SolveMode = Jitter2.SolveMode.Deterministic };

    /// <param name="number">Given when it has only changed its shape.</param>
    internal void Add(Collider collider, int? number = null)
    {
        var body = collider.Object.GetInParent<Body>();
        if (body is { Simulated: null }) body = null;
        var presence = collider.ColliderProxy = new ColliderProxy(collider, body, number ?? ++count);
        Contacts.Add(presence);
        if (presence.IsVolume) return;
        if (body is not null) body.Add(presence);
        else
        {
            var still = presence.Still = Simulation.CreateRigidBody();
            still.MotionType = MotionType.Static;
            still.AddShape(presence.Form.MakeShape());
            still.Friction = 0.8f;
            still.Position = presence.Centre;
            still.Orientation = presence.Turn;
        }
    }

    internal void Remove(Collider collider)
    {
        if (collider.ColliderProxy is not { } presence) return;
        collider.ColliderProxy = null;
        Contacts.Remove(presence);
        if (presence.Still is { } still) Simulation.Remove(still);
        if (presence.Shape is not null) presence.Body!.Remove(presence);
    }

    internal void Add(Body body) => bodies.Add(body);

    internal void Remove(Body body) => bodies.Remove(body);

    internal void Add(Ragdoll ragdoll)
    {
        resting.Remove(ragdoll);
        ragdolls.Add(ragdoll);
    }

    internal void Rest(Ragdoll ragdoll)
    {
        ragdolls.Remove(ragdoll);
        resting.Add(ragdoll);
    }

    /// <summary>Forgets a ragdoll that has got up or is gone.</summary>
    internal void Remove(Ragdoll ragdoll) => resting.Remove(ragdoll);

    protected internal override void PhysicsStep(float seconds)
    {
        if (seconds <= 0) return;
        if (bodies.Count + ragdolls.Count > 0)
        {
            Contacts.Follow();
            foreach (var body in bodies) body.Before(seconds);
            for (int i = 0; i < ragdolls.Count; i++)
            {
                ragdolls[i].KeepClear(seconds);
                ragdolls[i].KeepClear(resting, ragdolls, i);
            }
            int parts = Math.Max(1, (int)MathF.Ceiling(seconds / LongestPart - 0.01f));
            for (int part = 0; part < parts; part++) Simulation.Step(seconds / parts, false);
            foreach (var body in bodies) body.After();
            for (int i = ragdolls.Count - 1; i >= 0; i--) ragdolls[i].After(seconds); // one that lies still leaves the list
        }
        Contacts.Update();
    }

    protected internal override void End() => Simulation.Dispose();

    /// <summary>
    /// Limbs do not push each other: joints keep those of one ragdoll in place, and another's would come to rest on them. Debris pushes nothing, and a guard
    /// only its ragdoll.
    /// </summary>
    private sealed class LooseBodies : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy one, IDynamicTreeProxy other)
        {
            if (one is not RigidBodyShape { RigidBody.Tag: { } owner } || other is not RigidBodyShape { RigidBody.Tag: { } second }) return true;
            if (owner is RagdollGuard first) return ReferenceEquals(first.Of, second);
            if (second is RagdollGuard last) return ReferenceEquals(last.Of, owner);
            return !(owner is Ragdoll && second is Ragdoll) && owner is not Body { IsDebris: true } && second is not Body { IsDebris: true };
        }
    }
}
