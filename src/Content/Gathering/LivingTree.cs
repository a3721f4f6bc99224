/*
 * Gives each crown its own look and lets it shudder at every blow. Started makes the choices and
 * hooks Shudder to the Struck event of the FellingObject above; Shudder gives way once TreeFelling
 * sets flagFall.
 */
namespace Tavrel.Content.Gathering;

/// <summary>No two trees are alike, though each is the same on every visit; and each shudders under the axe.</summary>
internal sealed class LivingTree : Component
{
    private const float ShudderSeconds = 0.55f, ShudderAngle = 3.2f, SwingsASecond = 5;

    private Quaternion upright;

    public Looks.Tree Look = null!;

    protected override void Started()
    {
        // Seeded by the spot in steps of a seventh: x 10.5, z 4 gives 73 * 1009 + 28 = 73685. The
        // order of the draws below matters too, as changing it alters existing trees.
        var own = new Random((int)(Position.X * 7) * 1009 + (int)(Position.Z * 7));
        var prop = Object.Need<Prop>();
        var fall = Object.Need<TreeFelling>();
        (prop.Model, fall.fallingModel) = Look.Crowns[own.Next(Look.Crowns.Length)];
        prop.Paint = new(0.92f + own.NextSingle() * 0.16f);
        Object.LocalScale = new(1, 0.88f + own.NextSingle() * 0.22f, 1);
        upright = Object.Rotation;
        Object.GetInParent<FellingObject>()!.Struck += way => StartRoutine(Shudder(way, fall));
    }

    private IEnumerator<Wait> Shudder(Vector3 way, TreeFelling fall)
    {
        ParticleQueue.Emit(Look.Leaves, Position + Vector3.UnitY * 2, 7);
        // A blow without direction would give a hinge of no length, hence the fixed axis.
        var hinge = way == default ? Vector3.UnitX : Vector3.Cross(Vector3.UnitY, way);
        for (float passed = 0; !fall.flagFall; passed += GameTime.Delta)
        {
            float left = MathF.Max(0, 1 - passed / ShudderSeconds);
            float angle = ShudderAngle * left * left * MathF.Cos(passed * SwingsASecond * MathF.Tau);
            // Turned from upright, not from the last frame, so swings never add up and the last
            // one ends exactly upright.
            Object.Rotation = Quaternion.CreateFromAxisAngle(hinge, angle * Euler.Degree) * upright;
            if (left == 0) yield break;
            yield return Wait.Frame;
        }
    }
}
