using Jitter2.Dynamics;

namespace Tavrel.Engine.Physics;

/// <summary>
/// Lets a <see cref="Creature"/> drop as one who has lost his will: limbs on joints take over the pose that it has, and its bones follow
/// them. Once it lies still it is frozen and costs nothing; a push sets it free again.
/// </summary>
public sealed class Ragdoll : Component
{
    private const float LongestFall = 12;    // seconds after which it is frozen in any case
    private const float Pause = 0.4f;        // it lies still when for so long
    private const float StillBelow = 0.012f; // no limb has moved farther than this

    /// <summary>Between two that lie beside each other: how far apart they are, and how fast the later one slides off at most.</summary>
    private const float Length = 1.8f, Girth = 0.45f, Height = 0.7f, Fastest = 1.8f;

    /// <summary>How much it counts where the other's hips are, against where they touch: two that lie crosswise touch on all sides.</summary>
    private const float OffItsMiddle = 0.3f;

    /// <summary>How stiff a body is that still holds itself. Without this it flops for seconds.</summary>
    public const float Living = 0.15f;

    private readonly Matrix4x4[] rests = new Matrix4x4[Bones.Count];
    private readonly Vector3[] seen = new Vector3[Bones.Count];
    private RagdollPlan? plan;
    private RagdollGuard? guard;
    private Creature? creature;
    private float damping, angularDamping, stiffness = Living, age, nextLook;

    /// <summary>The simulation holds its bones, moving or frozen.</summary>
    public bool IsDown => plan != null;
    public bool IsFrozen { get; private set; } = true;

    /// <summary>Where its hips are: it may lie far from where its object is.</summary>
    public Vector3 Middle => plan?.Limbs[0].Place ?? Position;

    /// <summary>How far from where it lies the body is shown, for one that sinks into the ground.</summary>
    public Vector3 Shift { get; set; }

    /// <summary>The share of its speed that it loses in a second, on top of the stiffness of a living body.</summary>
    public float Damping
    {
        get => damping;
        set
        {
            damping = value;
            Damp();
        }
    }

    /// <summary>The share of their turning that its limbs lose in a second.</summary>
    public float AngularDamping
    {
        get => angularDamping;
        set
        {
            angularDamping = value;
            Damp();
        }
    }

    /// <summary>The share of its turning that a limb loses in half a step. The looser a body is, the more its limbs trail behind the trunk.</summary>
    public float Stiffness
    {
        get => stiffness;
        set
        {
            stiffness = value;
            Damp();
        }
    }

    /// <summary>Takes over from the animation.</summary>
    /// <param name="velocity">How fast the living body moved.</param>
    /// <returns>False when there are no bones to take over.</returns>
    public bool Drop(Vector3 velocity = default)
    {
        if (IsDown || !IsActive) return IsDown;
        creature = Object.GetInChildren<Creature>();
        if (creature.OrNone()?.Model is not { } model) return false;
        float size = model.Size * Object.Scale.Y;
        plan = new RagdollPlan(model, size);
        var bones = creature!.Skeleton;
        foreach (var limb in plan.Limbs) limb.Take(Matrix4x4.CreateScale(1 / size) * bones[(int)limb.Bone]);
        for (var bone = Bone.Hips; bone <= Bone.FootR; bone++)
        {
            // What has no body keeps its place on the limb that carries it; the others keep the size of the creature.
            var carrier = plan.Limbs.Find(limb => limb.Bone == RagdollPlan.Carrier(bone))!.Give(1);
            Matrix4x4.Invert(carrier, out var back);
            rests[(int)bone] = bones[(int)bone] * back;
        }
        creature.HeldBy = Hold;
        Thaw(velocity);
        return true;
    }

    /// <summary>Gives the bones back to the animation.</summary>
    /// <param name="seconds">In which they go over to it.</param>
    public void Release(float seconds = 0)
    {
        Freeze();
        World.System<PhysicsSystem>().Remove(this);
        creature.OrNone()?.LetGo(seconds);
        creature = null;
        plan = null;
    }

    /// <summary>A blow, in mass times velocity.</summary>
    public void Push(Bone bone, Vector3 impulse)
    {
        if (plan == null || !IsActive) return;
        if (IsFrozen) Thaw(default);
        Find(bone).Body!.ApplyImpulse(impulse.ToJitter());
    }

    /// <summary>Acts for one physics step.</summary>
    public void AddForce(Bone bone, Vector3 force) => Push(bone, force * GameTime.PhysicsDelta);

    public float MassOf(Bone bone) => plan == null ? 0 : Find(bone).Mass;

    public Vector3 VelocityOf(Bone bone) => plan != null && Find(bone).Body is { } body ? body.Velocity.ToVector() : default;

    /// <summary>In radians a second, about an axis of the world.</summary>
    public Vector3 SpinOf(Bone bone) => plan != null && Find(bone).Body is { } body ? body.AngularVelocity.ToVector() : default;

    /// <summary>Drives all of it that way, by so many metres a second more.</summary>
    public void Throw(Vector3 speed)
    {
        if (IsFrozen) return;
        foreach (var limb in plan!.Limbs) limb.Body!.Velocity += speed.ToJitter();
    }

    /// <summary>Turns all of it about its middle, by so many radians a second more.</summary>
    public void Turn(Vector3 spin)
    {
        if (IsFrozen) return;
        foreach (var limb in plan!.Limbs)
        {
            limb.Body!.AngularVelocity += spin.ToJitter();
            limb.Body.Velocity += Vector3.Cross(spin, limb.Place - Middle).ToJitter();
        }
    }

    /// <summary>Keeps the pose that it has now.</summary>
    public void Freeze()
    {
        if (IsFrozen) return;
        IsFrozen = true;
        var system = World.System<PhysicsSystem>();
        system.Rest(this);
        foreach (var limb in plan!.Limbs)
        {
            limb.Follow();
            system.Simulation.Remove(limb.Body!); // and with it its joints
            limb.Body = null;
        }
        guard?.Remove(system.Simulation);
    }

    protected internal override void Created()
    {
        plan = null;
        creature = null;
        guard = null;
        IsFrozen = true;
    } // even if it is a copy of one that is down

    protected internal override void SwitchedOff()
    {
        Freeze();
        World.System<PhysicsSystem>().Remove(this);
    }

    /// <summary>Moves the limbs out of solid things, so that no arm comes to rest in a chest.</summary>
    internal void KeepClear(float seconds) => guard!.KeepClear(plan!.Limbs, seconds);

    /// <summary>Slides all of this ragdoll off others on the ground that fell before it, on the shortest way that leads off them.</summary>
    /// <param name="before">How many of those that still fall have begun before this one.</param>
    internal void KeepClear(List<Ragdoll> resting, List<Ragdoll> falling, int before)
    {
        var push = Vector3.Zero;
        float nearest = Girth;
        foreach (var other in resting) Leave(other);
        for (int i = 0; i < before; i++) Leave(falling[i]);
        if (nearest == Girth) return;
        push = guard!.AlongTheWay(push.Length() > 0.01f ? Vector3.Normalize(push) : Vector3.UnitX);
        float speed = Fastest * MathF.Min(1, 2 * (1 - nearest / Girth));
        foreach (var limb in plan!.Limbs)
            if (speed - Vector3.Dot(limb.Body!.Velocity.ToVector(), push) is > 0 and var missing) limb.Body.Velocity += (push * missing).ToJitter();

        void Leave(Ragdoll other)
        {
            var apart = (Middle - other.Middle) with { Y = 0 };
            if (apart.Length() > Length) return;
            foreach (var limb in plan!.Limbs)
                foreach (var lying in other.plan!.Limbs)
                {
                    if (MathF.Abs(limb.Place.Y - lying.Place.Y) > Height) continue;
                    var way = (limb.Place - lying.Place) with { Y = 0 };
                    float gap = way.Length();
                    if (gap >= Girth) continue;
                    nearest = MathF.Min(nearest, gap);
                    push += way * (Girth / MathF.Max(gap, 0.01f) - 1) + apart * (OffItsMiddle * (1 - gap / Girth));
                }
        }
    }

    /// <summary>
    /// Comes after every step. The simulation's own sleep comes much later, because limbs that lie on each other tremble a little for seconds.
    /// </summary>
    internal void After(float seconds)
    {
        foreach (var limb in plan!.Limbs) limb.Follow();
        creature.OrNone()?.PoseAnew();
        if ((age += seconds) < nextLook) return;
        nextLook = age + Pause;
        bool isStill = true;
        for (int i = 0; i < plan.Limbs.Count; i++)
        {
            isStill &= Vector3.Distance(seen[i], plan.Limbs[i].Place) < StillBelow;
            seen[i] = plan.Limbs[i].Place;
        }
        if (isStill || age > LongestFall) Freeze();
    }

    private RagdollLimb Find(Bone bone)
    {
        bone = RagdollPlan.Carrier(bone);
        foreach (var limb in plan!.Limbs) if (limb.Bone == bone) return limb;
        throw new ArgumentOutOfRangeException(nameof(bone));
    }

    private void Thaw(Vector3 velocity)
    {
        var system = World.System<PhysicsSystem>();
        IsFrozen = false;
        age = 0;
        nextLook = Pause;
        foreach (var limb in plan!.Limbs) limb.Body = Make(system.Simulation, limb);
        plan.Join(system.Simulation, bone => Find(bone).Body!);
        foreach (var limb in plan.Limbs) limb.Embody(limb.Body!, velocity);
        (guard ??= new(this)).Raise(system.Simulation, Middle, Position.Y);
        Damp();
        system.Add(this);
    }

    private RigidBody Make(Jitter2.World world, RagdollLimb limb)
    {
        var body = world.CreateRigidBody();
        body.Tag = this;
        body.AddShape(limb.Shape);
        body.SetMassInertia(limb.Mass);
        body.Position = limb.Middle.ToJitter();
        body.Friction = 0.8f;
        body.EnableCcd = limb.Bone == Bone.Head; // for all limbs it would cost four times as much
        return body;
    }

    private void Damp()
    {
        if (IsFrozen) return;
        const float Step = GameTime.PhysicsDelta / 2;
        foreach (var limb in plan!.Limbs)
            limb.Body!.Damping = (Math.Clamp(0.003f + damping * Step, 0, 1), Math.Clamp(stiffness + angularDamping * Step, 0, 1));
    }

    private void Hold(Creature held, Matrix4x4[] bones)
    {
        float share = IsFrozen ? 1 : World.BetweenSteps;
        for (var bone = Bone.Hips; bone <= Bone.FootR; bone++)
        {
            bones[(int)bone] = rests[(int)bone] * Find(bone).Give(share);
            bones[(int)bone].Translation += Shift;
        }
    }
}
