using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Characters;

/// <summary>When the hero walks in, and a quest has armed it, the camera shows the turret rising and the battle begins.</summary>
public sealed class TurretBossEncounter : HeroTrigger, IQuestListener
{
    /// <summary>The stored flag that arms it, and the message that sets the flag.</summary>
    public const string ArmedKey = "StartTurretBossBattle";

    private bool hasBegun;

    public TurretBossCharacterController Boss = null!;

    private static bool BossDead => PlayerPrefsX.GetBool("TurretBossDead")
        || PlayerPrefsExtend.GetInt(TurretBossCharacterController.StateKey) == (int)TurretBossCharacterController.Encounter.Destroyed;

    public void Heard(QuestMessage message) => PlayerPrefsX.SetBool(ArmedKey, true);

    protected override void SwitchedOn() => QuestBus.Listen(this, ArmedKey);

    protected override void SwitchedOff()
    {
        QuestBus.Leave(this);
        InputManager.RemovePlayerLimitInput(Object);
    }

    protected override void HeroEntered()
    {
        if (hasBegun || !PlayerPrefsX.GetBool(ArmedKey) || BossDead || Boss.encounterState != default) return;
        hasBegun = true;
        StartRoutine(Show(CameraController.Instance!, Status.Instance?.Object.Child("UI")));
    }

    private IEnumerator<Wait> Show(CameraController camera, SceneObject? hud)
    {
        InputManager.LimitPlayerInputTo(Object);
        hud?.SetActive(false);
        camera.isFollowTarget = false;
        var before = camera.Position;
        yield return Wait.For(Glide(camera, Boss.Position + camera.offset * 0.8f, 1.8f));
        Boss.OpenTurretBase();
        yield return Wait.Seconds(3);
        Boss.ShowTurret();
        Boss.PreWarmBossBattle();
        yield return Wait.Seconds(6);
        yield return Wait.For(Glide(camera, before, 1));
        camera.isFollowTarget = true;
        hud?.SetActive(true);
        InputManager.RemovePlayerLimitInput(Object);
        yield return Wait.Seconds(3);
        Boss.StartBossBattle();
    }

    private static IEnumerator<Wait> Glide(CameraController camera, Vector3 to, float seconds)
    {
        var from = camera.Position;
        for (float part = 0; part < 1; part += GameTime.Delta / seconds)
        {
            camera.Object.Position = Vector3.Lerp(from, to, part * part * (3 - 2 * part));
            yield return Wait.Frame;
        }
    }
}
