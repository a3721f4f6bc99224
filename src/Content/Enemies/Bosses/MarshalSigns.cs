using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Enemies;

/// <summary>What the Marshal lets the player know: a ring of lamps for its health, and a lane to the hero while it takes aim.</summary>
internal sealed class MarshalSigns : Component
{
    /// <summary>Its marks last less than a second, which is too short to end a swing and run.</summary>
    private const float SecondsOfAiming = 1.1f;

    private const int LampCount = 16;

    private static readonly Model lamp = new(() =>
        new MeshKit(2116).Shine(Rgb(0x40E0E8) * 1.2f).Blob(default, new(0.42f, 0.3f, 0.42f), 0, 0), loose: true);

    private readonly List<SceneObject> lamps = [];
    private TurretBossCharacterController boss = null!;
    private SceneObject lane = null!, alarm = null!;

    public bool IsAiming => boss.SecondsToNextAttack < SecondsOfAiming;

    protected override void Created()
    {
        boss = Object.Need<TurretBossCharacterController>();
        lane = Signs.Hidden(Object, "Aim", Signs.Lane, 0.14f).Object;
        alarm = new("Alarm", Object) { LocalPosition = new(0, 4.4f, 0) };
        alarm.SetActive(false);
        alarm.Add<PointLight>(light => { light.Light = new(9, 1, 0.6f); light.Reach = 11; });
        HazardParts.Sounds(alarm, "alarm").PlaysOnStart = true;
        for (int i = 0; i < LampCount; i++)
        {
            lamps.Add(Signs.Hidden(Object, "Lamp", lamp, 0).Object);
            lamps[i].LocalPosition = Vector3.Transform(new Vector3(0, 0.12f, 3.55f), Euler.Of(i * 360f / LampCount));
        }
    }

    protected override void LateFrame()
    {
        bool isFought = boss.encounterState == TurretBossCharacterController.Encounter.Battle;
        for (int i = 0; i < LampCount; i++) lamps[i].SetActive(isFought && boss.Health * LampCount > i * boss.StartHealth);

        bool warns = isFought && (IsAiming || boss.TurretAnimator.StateName == "GunShoot");
        alarm.SetActive(warns);
        lane.SetActive(warns);
        if (!warns || Traveller.Hero is not { } hero) return;
        lane.Yaw = Euler.Yaw(hero.Position - Position);
        lane.LocalScale = new(3, 1, Vector3.Distance(hero.Position, Position) + 1.5f);
    }
}
