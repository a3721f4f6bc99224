using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Tavrel.Engine.Physics;

/// <summary>
/// Keeps one ragdoll from coming to rest on a chair, a fence or the rim of a well. Above each such thing near it stands a block that it alone falls
/// against, so that it slides to the ground, and there it moves off the thing. It moves off walls too, or they would hold it up half upright. Nor does it
/// get into people at their posts, or into a <see cref="NavDetour"/>: whoever wants something of it had better not go in there. And wherever a blow throws
/// it, it comes down where one can walk, not in a hedge or a rock.
/// </summary>
internal sealed class RagdollGuard(Ragdoll of)
{
    private const float Reach = 3.5f, Height = 1.6f;

    /// <summary>
    /// Nobody lies on what is narrower than he is long, or as high as a table, but on a low stage. What is higher than the last of these he can't fall on.
    /// </summary>
    private const float Broad = 1.9f, Lowest = 0.15f, Stage = 0.6f, Highest = 2.2f;

    /// <summary>The least cosine of what stands level: ramps and stairs are ground.</summary>
    private const float Level = 0.99f;

    /// <summary>How far from such a thing the middles of its limbs come to lie, how strongly they are pushed there, and how fast they go at most.</summary>
    private const float Room = 0.3f, SlidesOff = 45, Fastest = 0.9f;

    /// <summary>So much more of it a head needs, with its hair and hat.</summary>
    private const float ForAHead = 0.2f;

    /// <summary>How high the hips of somebody on the ground are at most, how long his back is at least, and how broad he is.</summary>
    private const float LowHips = 0.45f, LeastBack = 0.4f, Breadth = 0.6f;

    /// <summary>How far his limbs may be from where one can walk, which ends a step before each wall.</summary>
    private const float Beside = 0.2f;

    /// <summary>So far ahead the ground has to be free for it to be moved on, straight or so many degrees to either side.</summary>
    private const float AStep = 0.4f, Aside = 60;

    private readonly List<RigidBody> blocks = [];
    private readonly List<(Vector3 Middle, Quaternion Turn, Vector3 Half)> things = [];

    /// <summary>Where one can walk from where he fell, as near to his hips as can be.</summary>
    private Vector3? way;

    public Ragdoll Of => of;

    /// <param name="hips">Whoever sits on something falls from it as he may.</param>
    public void Raise(Jitter2.World world, Vector3 hips, float ground)
    {
        way = NavQuery.Nearest(hips with { Y = ground }, Breadth, out var foot) ? foot : null;
        List<Collider> near = [];
        PhysicsQuery.Overlap(hips, Reach, near, volumesToo: false);
        foreach (var thing in near)
        {
            if (thing.ColliderProxy is not { Still: not null } presence) continue;
            var size = presence.Form.Extent;
            var middle = presence.Centre.ToVector();
            var turn = presence.Turn.ToQuaternion();
            float top = middle.Y + size.Y / 2 - ground;
            bool isStage = MathF.Min(size.X, size.Z) > Broad && top < Stage;
            if (!isStage && top > Lowest && Vector3.Transform(Vector3.UnitY, turn).Y > Level) Keep(middle, turn, size, isWall: top > Highest);
        }
        foreach (var detour in World.FindAll<NavDetour>())
            if (detour.FreeFor == 0) Keep(detour.Object.ToWorld(detour.Centre) with { Y = ground }, detour.Object.Rotation, detour.Size with { Y = 0 });
        foreach (var one in World.FindAll<Creature>())
        {
            if (one.HeldBy != null || one.Model == null || Vector3.Distance(one.Position, hips) > Reach || one.Object.IsWithin(of.Object)) continue;
            if (one.Object.Get<NavObstacle>() is { Enabled: true } && one.Object.Get<NavAgent>() == null) // he stays there
                Keep(one.Position with { Y = ground }, Quaternion.Identity, new(Breadth, 0, Breadth));
            Vector3 seat = one.Joint(Bone.Hips), head = one.Joint(Bone.Head), feet = (one.Joint(Bone.FootL) + one.Joint(Bone.FootR)) / 2;
            if (seat.Y - one.Position.Y > LowHips || Vector3.Distance(seat, head) < LeastBack) continue;
            var along = (feet - head) with { Y = 0 };
            float top = MathF.Max(head.Y, seat.Y);
            Keep(((head + feet) / 2) with { Y = (ground + top) / 2 }, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(along.X, along.Z)),
                new(Breadth, top - ground, along.Length() + Breadth / 2));
        }

        void Keep(Vector3 middle, Quaternion turn, Vector3 size, bool isWall = false)
        {
            var away = Vector3.Abs(Vector3.Transform(hips - middle, Quaternion.Conjugate(turn)));
            if (away.X < size.X / 2 && away.Z < size.Z / 2) return;
            things.Add((middle, turn, size / 2));
            if (isWall) return;
            var block = world.CreateRigidBody();
            block.MotionType = MotionType.Static;
            block.Tag = this;
            block.AddShape(new BoxShape(size.X, Height, size.Z));
            block.Friction = 0;
            block.Position = (middle with { Y = middle.Y + size.Y / 2 + Height / 2 }).ToJitter();
            block.Orientation = turn.ToJitter();
            blocks.Add(block);
        }
    }

    /// <summary>Where it can be moved to when it is pushed that way: along the edge of the ground on which one can walk, and not over it.</summary>
    public Vector3 AlongTheWay(Vector3 push)
    {
        if (way is not { } from) return push;
        foreach (float turn in (ReadOnlySpan<float>)[0, Aside, -Aside])
        {
            var on = Vector3.Transform(push, Euler.Of(turn));
            if (NavQuery.IsClear(from, from + on * AStep, out _)) return on;
        }
        return default;
    }

    public void KeepClear(List<RagdollLimb> limbs, float seconds)
    {
        KeepOnTheWay(limbs, seconds);
        SlideOff(limbs, seconds);
    }

    /// <summary>All of it moves back together, so that a narrow way holds it between its sides.</summary>
    private void KeepOnTheWay(List<RagdollLimb> limbs, float seconds)
    {
        if (way is not { } from) return;
        NavQuery.IsClear(from, limbs[0].Place, out from);
        way = from;
        var beyond = Vector3.Zero;
        foreach (var limb in limbs)
        {
            NavQuery.IsClear(from, limb.Place, out var end);
            var off = (limb.Place - end) with { Y = 0 };
            if (off.Length() > Beside) beyond += Vector3.Normalize(off) * (off.Length() - Beside);
        }
        if (beyond.Length() < 0.01f) return;
        var back = -Vector3.Normalize(beyond);
        if (Vector3.Dot(limbs[0].Body!.Velocity.ToVector(), back) > Fastest) return;
        foreach (var limb in limbs) limb.Body!.ApplyImpulse((back * (limb.Mass * SlidesOff * MathF.Min(1, beyond.Length() / Room) * seconds)).ToJitter());
    }

    /// <summary>All of it moves to the side on which its hips are.</summary>
    private void SlideOff(List<RagdollLimb> limbs, float seconds)
    {
        foreach (var (middle, turn, half) in things)
        {
            var back = Quaternion.Conjugate(turn);
            float nearest = Room;
            foreach (var limb in limbs)
            {
                if (limb.Place.Y > middle.Y + half.Y) continue;
                var outside = Vector3.Max(Vector3.Abs(Vector3.Transform(limb.Place - middle, back)) - half, default) with { Y = 0 };
                nearest = MathF.Min(nearest, MathF.Max(0, outside.Length() - (limb.Bone == Bone.Head ? ForAHead : 0)));
            }
            if (nearest == Room) continue;
            var hips = Vector3.Transform(limbs[0].Place - middle, back);
            bool isAtItsEnd = MathF.Abs(hips.X) - half.X > MathF.Abs(hips.Z) - half.Z;
            var way = Vector3.Transform(isAtItsEnd ? new(MathF.CopySign(1, hips.X), 0, 0) : new(0, 0, MathF.CopySign(1, hips.Z)), turn);
            if (Vector3.Dot(limbs[0].Body!.Velocity.ToVector(), way) > Fastest) continue;
            foreach (var limb in limbs) limb.Body!.ApplyImpulse((way * (limb.Mass * SlidesOff * (1 - nearest / Room) * seconds)).ToJitter());
        }
    }

    public void Remove(Jitter2.World world)
    {
        things.Clear();
        foreach (var block in blocks) world.Remove(block);
        blocks.Clear();
    }
}
