namespace Tavrel.Game.Characters;

/// <summary>
/// How beasts go down. Their forelegs fold, then the haunches, and they roll onto a flank; small ones, and those that are broader than high, roll onto
/// their backs. The head is held up longest: it lands last, and springs back a little.
/// </summary>
internal sealed class Toppling(Ragdoll ragdoll, SceneObject body)
{
    private const float SettleSeconds = 1.7f, Loose = 0.05f, Gravity = 9.81f;

    /// <summary>Seconds for which forelegs, haunches and neck still carry a part of their load.</summary>
    private const float Forelegs = 0.3f, Haunches = 0.42f, Neck = 0.8f;

    /// <summary>The height of a back, in metres. What is lower comes to lie on it.</summary>
    private const float Low = 0.45f;

    /// <summary>Metres a second: what is low has to throw itself up and over, all others are swept off their feet.</summary>
    private const float Throes = 1.4f, Sweeps = 1.8f;

    /// <summary>Radians a second, each second, and the fastest it turns.</summary>
    private const float Rolls = 26, FastestRoll = 4.6f;

    /// <summary>The share of its turning that it loses in a step once it is over.</summary>
    private const float Brakes = 0.25f;

    /// <summary>How far its back still points up once it lies on its flank, or on the back itself, and while something holds it up; so do hips at half its height.</summary>
    private const float OnItsFlank = 0.1f, OnItsBack = -0.85f, Propped = 0.35f;

    /// <summary>Metres a second: a head that lands faster than the first springs up with the second.</summary>
    private const float Lands = 1.1f, Springs = 1.3f;

    /// <summary>A beast that comes to rest on its feet, or rises on a leg that lies under it, is swept off them again.</summary>
    private const float TriesAgainAfter = 0.9f, SecondsBetweenTries = 0.5f, LongestFall = 3.6f;

    private static readonly Bone[] feet = [Bone.ElbowL, Bone.ElbowR, Bone.KneeL, Bone.KneeR],
        limbs = [Bone.Hips, Bone.Chest, Bone.Head, Bone.ArmL, Bone.ArmR, Bone.LegL, Bone.LegR, .. feet];

    /// <param name="push">The way it is driven, which says on which flank it comes to lie.</param>
    public IEnumerator<Wait> Fall(Vector3 push)
    {
        if (body.GetInChildren<Creature>() is not { Model: { } model } beast) yield break;
        var joints = model.Skeleton.Joints;
        float height = model.Size * joints[(int)Bone.Chest].Y;
        bool isLow = height < Low || joints[(int)Bone.ArmR].X * 2 > joints[(int)Bone.Chest].Y, hasSlipped = isLow;
        float lies = isLow ? OnItsBack : OnItsFlank;
        float slower = isLow ? 1 : MathF.Sqrt(height);
        float side = Vector3.Dot(push, body.Right) < 0 ? 1 : -1, falls = 0, nextTry = TriesAgainAfter;
        bool hasSprung = false;
        if (isLow) ThrowUp();
        for (float time = 0; time < LongestFall && !ragdoll.IsFrozen; time += GameTime.PhysicsDelta)
        {
            ragdoll.Stiffness = float.Lerp(Loose, Ragdoll.Living, MathF.Min(1, MathF.Pow(time / SettleSeconds, 2)));
            float passed = time / slower;
            Carry(Bone.Chest, 1 - passed / Forelegs);
            Carry(Bone.Hips, 1 - passed / Haunches);
            Carry(Bone.Head, 1 - passed / Neck);
            var trunk = beast.Skeleton[(int)Bone.Hips];
            var along = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, trunk) with { Y = 0 }) * side;
            if (!hasSlipped && passed > Forelegs / 2)
            {
                hasSlipped = true;
                Sweep(body.Right * side);
            }
            float turns = Vector3.Dot(ragdoll.SpinOf(Bone.Hips), along);
            float up = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitY, trunk)).Y;
            bool isDown = up <= lies, isPropped = up > Propped || beast.Joint(Bone.Hips).Y - body.Position.Y > height / 2, rolls = isPropped || time < SettleSeconds * MathF.Max(1, slower);
            if (isDown && turns > 0) ragdoll.Turn(along * (-turns * Brakes)); // or it would come round to its feet again
            else if (hasSlipped && !isDown && rolls && turns < FastestRoll / slower) ragdoll.Turn(along * (Rolls / slower * GameTime.PhysicsDelta));

            if (isPropped && passed > nextTry)
            {
                nextTry = passed + SecondsBetweenTries;
                if (isLow) ThrowUp();
                else Sweep(Vector3.Cross(Vector3.UnitY, along) + Vector3.UnitY / 2);
            }

            float speed = ragdoll.VelocityOf(Bone.Head).Y;
            if (!hasSprung && falls < -Lands && speed > falls / 2)
            {
                hasSprung = true;
                ragdoll.Push(Bone.Head, Vector3.UnitY * (Springs * ragdoll.MassOf(Bone.Head)));
            }
            falls = speed;
            yield return Wait.PhysicsStep;
        }
        ragdoll.Stiffness = Ragdoll.Living;
    }

    private void ThrowUp()
    {
        foreach (var bone in limbs) ragdoll.Push(bone, Vector3.UnitY * (Throes * ragdoll.MassOf(bone)));
    }

    private void Sweep(Vector3 way)
    {
        foreach (var bone in feet) ragdoll.Push(bone, way * (Sweeps * ragdoll.MassOf(bone)));
    }

    private void Carry(Bone bone, float share)
    {
        if (share > 0) ragdoll.AddForce(bone, Vector3.UnitY * (Gravity * share * ragdoll.MassOf(bone)));
    }
}
