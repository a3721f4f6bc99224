using Tavrel.Game.Characters;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>
/// His legs give way under him, away from who struck him. Before he is down, the animation takes him over: he always comes to lie flat on his back, across
/// the view and where there is room, as he will get up again.
/// </summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>Seconds for which he falls as he may, and in which he then comes to lie.</summary>
    private const float GivesWay = 0.3f, ComesToLie = 0.45f;

    /// <summary>Metres from his hips to his head and to his feet, how far off his killer is at most, and how far he falls away from him.</summary>
    private const float ToHead = 0.9f, ToFeet = 1, AtHisSide = 3, Aside = 1;

    /// <summary>Metres that nobody else stands in.</summary>
    private const float RoomToLie = 0.45f;

    private void FallDead()
    {
        var others = LocationSettings.Instance is { } place ? place.EnemyBaseControllers.FindAll(one => one is { IsDead: false }) : [];
        var killer = others.FindAll(one => Vector3.Distance(one.Position, Position) < AtHisSide).MinBy(one => Vector3.Distance(one.Position, Position));
        var away = killer == null ? -Object.Forward : Euler.Direction(killer.Position, Position);
        ragdollDie?.TipOver(away * DeathPush);
        lying = StartRoutine(ComeToLieDead(away, others));
    }

    private IEnumerator<Wait> ComeToLieDead(Vector3 away, List<BaseCharacterController> others)
    {
        yield return Wait.Seconds(GivesWay);
        FollowBody();
        var (middle, head) = PlaceToLie(away, others);
        navAgent.Warp(middle);
        Object.Yaw = Euler.Yaw(-head);
        ragdollDie?.DisableRagdoll(ComesToLie);
        animator.Play("Down");
    }

    /// <summary>Straight across the view if there is room, else the nearest to it that has some.</summary>
    private (Vector3 Middle, Vector3 Head) PlaceToLie(Vector3 away, List<BaseCharacterController> others)
    {
        var across = Camera.Main.OrNone()?.Object.Right ?? Object.Right;
        across = Vector3.Normalize(across with { Y = 0 });
        if (Vector3.Dot(across, away) < 0) across = -across;
        var (best, least) = ((Middle: Position, Head: across), float.MaxValue);
        foreach (float aside in (ReadOnlySpan<float>)[Aside, Aside / 2, 0])
            foreach (float turn in (ReadOnlySpan<float>)[0, 25, -25, 180, 155, 205, 55, -55, 125, 235])
            {
                var head = Vector3.Transform(across, Euler.Of(turn));
                NavQuery.IsClear(Position, Position + away * aside, out var middle, navAgent.Areas);
                float missing = Missing(middle, head * ToHead) + Missing(middle, head * -ToFeet);
                foreach (var other in others) missing += MathF.Max(0, RoomToLie - Gap(other.Position, middle + head * ToHead, middle - head * ToFeet));
                if (missing >= least - 0.05f) continue;
                (best, least) = ((middle, head), missing);
            }
        return best;

        float Missing(Vector3 middle, Vector3 way) =>
            NavQuery.IsClear(middle, middle + way, out var end, navAgent.Areas) ? 0 : way.Length() - Vector3.Distance(middle, end);

        static float Gap(Vector3 from, Vector3 head, Vector3 feet)
        {
            var length = feet - head;
            float along = Math.Clamp(Vector3.Dot(from - head, length) / length.LengthSquared(), 0, 1);
            return ((from - head - length * along) with { Y = 0 }).Length();
        }
    }
}
