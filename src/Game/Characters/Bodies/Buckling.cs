using Tavrel.Game.Core;

namespace Tavrel.Game.Characters;

/// <summary>
/// How the dead give way. Their legs carry less and less of them, one slips and the other bends; the arms come after the trunk, and all of it hangs
/// loose until it has settled. A shot takes the legs away at once, a blade turns its man round, and whatever burns or poisons him lets him sink.
/// </summary>
internal sealed class Buckling(Ragdoll ragdoll, SceneObject body)
{
    private const float SettleSeconds = 1.1f, Loose = 0.03f, Gravity = 9.81f;

    /// <summary>Of the trunk's weight: hips and chest bear head and arms too.</summary>
    private const float Load = 1.26f;

    /// <summary>Forces for each unit of mass, during one step of the physics.</summary>
    private const float Bend = 120, Raise = 75;

    /// <summary>Metres a second, each second.</summary>
    private const float Slips = 12, Follows = 8;

    private static readonly Bone[] trunk = [Bone.Hips, Bone.Chest];

    /// <param name="slip">Where his feet slide to.</param>
    public IEnumerator<Wait> Fall(DamageType felledBy, Vector3 slip)
    {
        var (stands, turn) = felledBy switch
        {
            DamageType.Hit => (0.6f, 70),
            DamageType.Shoot => (0.35f, 0),
            _ => (0.9f, 15),
        };
        stands *= MathF.Max(1, body.GetInChildren<Creature>()?.Model?.Size ?? 1); // the heavier, the slower
        bool isLeft = Vector3.Dot(slip, body.Right) < 0;
        Bone slipping = isLeft ? Bone.KneeL : Bone.KneeR, bending = isLeft ? Bone.KneeR : Bone.KneeL;
        Push(bending, body.Forward * Bend);
        Push(isLeft ? Bone.ElbowL : Bone.ElbowR, body.Forward * turn + Vector3.UnitY * Raise);
        Push(isLeft ? Bone.ElbowR : Bone.ElbowL, body.Forward * -turn + Vector3.UnitY * Raise);
        for (float time = 0; time < SettleSeconds && !ragdoll.IsFrozen; time += GameTime.PhysicsDelta)
        {
            ragdoll.Stiffness = float.Lerp(Loose, Ragdoll.Living, MathF.Pow(time / SettleSeconds, 2));
            if (time < stands)
            {
                foreach (var bone in trunk) Push(bone, Vector3.UnitY * (Gravity * Load * (1 - time / stands)));
                Push(slipping, slip * Slips);
                Push(bending, slip * Follows);
            }
            yield return Wait.PhysicsStep;
        }
        ragdoll.Stiffness = Ragdoll.Living;
    }

    private void Push(Bone bone, Vector3 force) => ragdoll.AddForce(bone, force * ragdoll.MassOf(bone));
}
