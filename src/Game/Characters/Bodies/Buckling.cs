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

    /// <summary>
    /// Once his hips are no higher than this, and no sooner than after so many seconds, he draws up one leg for a moment, and it falls aside: whoever lies
    /// as straight as a board looks like a doll.
    /// </summary>
    private const float Down = 0.3f, Sprawls = 0.7f, SprawlsFor = 0.3f;

    /// <summary>Metres a second, each second: his knee towards the head, a limb aside and off the ground, and his hips past his chest.</summary>
    private const float Up = 22, Aside = 13, Off = 7, SlidesOn = 14;

    /// <summary>
    /// For so long head and knees are driven apart, by so many metres a second each second, while both thighs are folded up to the trunk, or the trunk still
    /// rises from the ground: nobody is left sitting, or with his legs in the air. The last two are cosines.
    /// </summary>
    private const float LiesAfter = 2.8f, Opens = 32, Folded = -0.85f, Raised = 0.5f;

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
        float size = MathF.Max(1, body.GetInChildren<Creature>()?.Model?.Size ?? 1);
        stands *= size; // the heavier, the slower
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
            else if (time > Sprawls && time < Sprawls + SprawlsFor && ragdoll.Middle.Y < body.Position.Y + Down * size)
            {
                Sprawl(isLeft ? Bone.LegR : Bone.LegL, isLeft ? Bone.ArmL : Bone.ArmR);
                Push(Bone.Hips, slip * SlidesOn); // his legs go on to where they slid, or he would come to lie along the view after all
                Push(Bone.Chest, slip * -SlidesOn);
            }
            yield return Wait.PhysicsStep;
        }
        ragdoll.Stiffness = Ragdoll.Living;
        for (float time = SettleSeconds; time < LiesAfter * size && !ragdoll.IsFrozen; time += GameTime.PhysicsDelta)
        {
            Unfold();
            yield return Wait.PhysicsStep;
        }
    }

    private void Unfold()
    {
        if (body.GetInChildren<Creature>() is not { } creature) return;
        Vector3 hips = creature.Joint(Bone.Hips), neck = creature.Joint(Bone.Neck), left = creature.Joint(Bone.KneeL), right = creature.Joint(Bone.KneeR);
        var up = Vector3.Normalize(neck - hips);
        if (up.Y < Raised && MathF.Min(Vector3.Dot(up, Vector3.Normalize(left - hips)), Vector3.Dot(up, Vector3.Normalize(right - hips))) < Folded) return;
        var apart = Level(neck - (left + right) / 2) * Opens;
        Push(Bone.Chest, apart);
        Push(Bone.KneeL, -apart);
        Push(Bone.KneeR, -apart);
    }

    private void Sprawl(Bone leg, Bone arm)
    {
        if (body.GetInChildren<Creature>() is not { } creature) return;
        Vector3 hips = creature.Joint(Bone.Hips), along = Level(creature.Joint(Bone.Neck) - hips), aside = Level(creature.Joint(leg) - hips);
        Draw(leg + 1, Bone.Hips, along * Up + Vector3.UnitY * Off);
        Draw(leg, Bone.Hips, aside * Aside + Vector3.UnitY * Off);
        Draw(arm + 1, Bone.Chest, Level(creature.Joint(arm) - hips) * Aside + Vector3.UnitY * Off);

        // Whatever draws a limb holds on to the trunk, or all of him would turn.
        void Draw(Bone limb, Bone from, Vector3 force)
        {
            Push(limb, force);
            ragdoll.AddForce(from, -force * ragdoll.MassOf(limb));
        }
    }

    private static Vector3 Level(Vector3 way) => Vector3.Normalize(way with { Y = 0 });

    private void Push(Bone bone, Vector3 force) => ragdoll.AddForce(bone, force * ragdoll.MassOf(bone));
}
