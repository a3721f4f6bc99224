/*
 * Swings the gun each frame towards the closest living enemy by a limited step, then sets this
 * component's object behind it; without a target it leaves both as they are.
 */
namespace Tavrel.Content.Hazards;

/// <summary>Turns a gun to the nearest enemy within its range. If that is somebody, he stays behind it.</summary>
internal sealed class Gunner : Component
{
    private const float DegreesInASecond = 110, Behind = 0.95f;

    public TurretDefenseController Gun = null!;

    protected override void Started() => StandBehind();

    protected override void Frame()
    {
        if (Nearest() is not { } target) return;
        // At 0.02 seconds a frame the gun turns by 2.2 degrees at most, to either side.
        float most = DegreesInASecond * GameTime.Delta, way = Euler.Between(Gun.Object.Yaw, Euler.Yaw(target.Position - Gun.Position));
        Gun.Object.Yaw += Math.Clamp(way, -most, most);
        StandBehind();
    }

    private void StandBehind()
    {
        // If the gun itself carries this component, the step back would move the gun.
        if (Object == Gun.Object) return;
        Object.Yaw = Gun.Object.Yaw;
        Object.Position = Gun.Position - Gun.Object.Forward * Behind;
    }

    private BaseCharacterController? Nearest()
    {
        BaseCharacterController? nearest = null;
        // Shrinks with each closer enemy, so of two equally far the earlier stays, and one at
        // exactly TargetingDistance is out.
        float least = Gun.TargetingDistance;
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
        {
            if (one == null || one.IsDead || Vector3.Distance(one.Position, Gun.Position) is var distance && distance >= least) continue;
            (nearest, least) = (one, distance);
        }
        return nearest;
    }
}
