namespace Tavrel.Engine.Animation;

/// <summary>
/// What a joint does, in degrees. Forward swings a limb forward, nods a head, bends a knee or an elbow;
/// Out lifts a limb from the body (or leans the body to its left); Aim turns about the vertical, to the creature's left
/// (for right limbs: to its right, so that both sides of a table look alike).
/// </summary>
public readonly record struct Bend(float Forward, float Out = 0, float Aim = 0)
{
    public static implicit operator Bend(float forward) => new(forward);
    public static implicit operator Bend((float Forward, float Out) t) => new(t.Forward, t.Out);
    public static implicit operator Bend((float Forward, float Out, float Aim) t) => new(t.Forward, t.Out, t.Aim);
    public static Bend operator +(Bend a, Bend b) => new(a.Forward + b.Forward, a.Out + b.Out, a.Aim + b.Aim);
    public static Bend operator *(Bend a, float k) => new(a.Forward * k, a.Out * k, a.Aim * k);

    public Matrix4x4 Matrix(Bone bone)
    {
        float side = bone.IsRight() ? 1 : -1, lean = bone.IsLeft() ? -1 : 1;
        return Matrix4x4.CreateRotationZ(Out * lean * Euler.Degree)
            * Matrix4x4.CreateRotationX(Forward * Ahead(bone) * Euler.Degree)
            * Matrix4x4.CreateRotationY(Aim * side * Euler.Degree);
    }

    /// <summary>Arms and legs hang down and bend one way, backs and knees the other; this makes "forward" and "bend" positive for all.</summary>
    private static int Ahead(Bone bone) => bone is >= Bone.ArmL and not (Bone.KneeL or Bone.KneeR) ? -1 : 1;
}
