using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>
/// The ground on which an enemy who suspects nothing would see a hero who walks low, as it is shown. It notices only whoever has a short way to it, so
/// that ground ends at walls and shut doors, and goes on behind what one is quick to walk round.
/// </summary>
public sealed class GroundInView
{
    public const int Rays = 37;

    /// <summary>What sees his middle ends half a body further in on all sides, so whoever touches the ground is seen.</summary>
    private const float HalfOfHim = 0.35f;

    private static readonly float ahead = HalfOfHim / MathF.Sin(EnemyMovementController.HalfOfView * Euler.Degree);

    private readonly EnemyMovementController legs;
    private readonly SceneObject mark;
    private readonly Fan fan = new(EnemyMovementController.HalfOfView, Rays);
    private readonly NavPath way = new();

    /// <summary>How far each ray reaches behind what stands in its way, since one is quick to walk round that; 0 for no farther. One is measured a frame.</summary>
    private readonly float[] round = new float[Rays];
    private int next;

    /// <param name="mark">On the ground, one metre far.</param>
    public GroundInView(EnemyMovementController legs, SceneObject mark)
    {
        (this.legs, this.mark) = (legs, mark);
        foreach (var part in mark.GetAllInChildren<Prop>()) part.Fan = fan;
    }

    /// <param name="yaw">Where it looks, or is about to.</param>
    public void Show(PlayerMainCharacterController hero, float yaw)
    {
        float noticed = legs.RangeFor(hero), shown = MathF.Max(0.1f, noticed - HalfOfHim - ahead);
        mark.LocalScale = new(shown, 1, shown);
        mark.Yaw = yaw;
        mark.Position = (legs.Position + mark.Forward * ahead) with { Y = mark.Position.Y };
        bool hasMeasured = false;
        for (int i = 0, first = next; i < Rays; i++)
        {
            int ray = (first + i) % Rays;
            var end = EndOf(ray, shown);
            if (NavQuery.IsClear(legs.Position, end, out var stop, legs.navAgent.Areas))
            {
                fan[ray] = 1;
                continue;
            }
            if (!hasMeasured)
            {
                hasMeasured = true;
                round[ray] = Round(ray, shown, noticed);
                next = ray + 1;
            }
            float clear = (Vector3.Distance(legs.Position, stop) + HalfOfHim) / Vector3.Distance(legs.Position, end);
            fan[ray] = Math.Clamp(MathF.Max(clear, round[ray]), 0, 1);
        }
    }

    private Vector3 EndOf(int ray, float length) =>
        mark.Position with { Y = legs.Position.Y } + Vector3.Transform(new(0, 0, length), Euler.Of(mark.Yaw + fan.AngleOf(ray)));

    /// <summary>The longer his way would be, the less far he is noticed there.</summary>
    private float Round(int ray, float shown, float noticed)
    {
        if (!NavQuery.Find(legs.Position, EndOf(ray, shown), way, legs.navAgent.Areas)) return 0;
        float part = 1 - MathF.Max(0, way.Length - noticed) / shown;
        if (part is <= 0 or 1) return MathF.Max(0, part);
        return NavQuery.Find(legs.Position, EndOf(ray, shown * part), way, legs.navAgent.Areas) && way.Length <= noticed ? part : 0;
    }
}
