using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>A limb on its own: it flies, rolls, bleeds, and after a while lies still for good.</summary>
public sealed class DismembersPart : Component
{
    /// <summary>Degrees a second for one unit of torque: the same for all limbs, or the small ones would whirl.</summary>
    public const float SpinPerTorque = 14;

    private const float timeFade = 10, drag = 0.3f, startAngularDrag = 0.4f, AngularDragGrowth = 0.8f, BloodDelay = 0.5f;

    private Body body = null!;

    public PartOfEnemy? partOfEnemy { get; private set; }
    public bool withBleeding;

    /// <summary>The piece is the same creature again with nothing but that limb, in the pose that it had.</summary>
    public static DismembersPart CutFrom(Creature owner, PartOfEnemy part, bool withBleeding)
    {
        float size = owner.Model!.Size * owner.Object.Scale.Y;
        var joint = owner.Joint(part.limb);
        var end = part.isHead ? owner.Point(Bone.Head, owner.Model.Skeleton.Joints[(int)Bone.Head] + Vector3.UnitY * 0.44f)
            : owner.Joint(Tip(part.limb));
        var piece = new SceneObject(part.name, GameManager.GetParentOfTag("PartsOfEnemy"))
        {
            Position = (joint + end) / 2, Rotation = Euler.Towards(end - joint), Layer = PhysicsQuery.HiddenLayer,
        };
        float girth = (part.isHead ? 0.34f : 0.15f) * size;
        piece.Add<Collider>(shape => shape.Size = new(girth, girth, MathF.Max(girth, Vector3.Distance(joint, end))));
        piece.Add<Body>(body => { body.Damping = drag; body.AngularDamping = startAngularDrag; body.IsDebris = true; });
        owner.Sever(part.limb, piece.Add<Creature>());
        if (withBleeding) ParticleQueue.Emit(ParticleStyle.Blood, joint, 10, Vector3.UnitY);
        return piece.Add<DismembersPart>(made => { made.partOfEnemy = part; made.withBleeding = withBleeding; });
    }

    public Body GetMainRigidbody() => body;

    protected override void Created()
    {
        body = Object.Need<Body>();
        if (withBleeding)
            After(BloodDelay, () => ParticleQueue.Emit(ParticleStyle.Stain, NavQuery.Nearest(Position, 2, out var ground) ? ground : Position));
        After(timeFade, Destroy);
    }

    protected override void LateFrame() => body.AngularDamping += AngularDragGrowth * GameTime.Delta;

    protected override void Destroyed()
    {
        Object.Get<Collider>()?.Destroy();
        body.Destroy();
    }

    private static Bone Tip(Bone limb)
    {
        if (limb.IsLeg()) return limb.IsLeft() ? Bone.FootL : Bone.FootR;
        if (limb.IsLeft()) return Bone.HandL;
        return Bone.HandR;
    }
}
