using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Characters;

/// <summary>When the hero walks in, and a quest has armed it, a cut scene shows the turret rising and the battle begins.</summary>
public sealed class TurretBossEncounter : HeroTrigger, IQuestListener
{
    /// <summary>The stored flag that arms it, and the message that sets the flag.</summary>
    public const string ArmedKey = "StartTurretBossBattle";

    /// <summary>Seconds into the cut scene.</summary>
    public const float PadOpens = 1.8f, TurretRises = 4.8f, SceneEnds = 11.8f;

    private const float BattleBegins = SceneEnds + 3;

    private bool hasBegun;

    public TurretBossCharacterController Boss = null!;

    /// <summary>Switched off. It plays when it is shown.</summary>
    public CutScene scene = null!;

    private static bool BossDead => PlayerPrefsX.GetBool("TurretBossDead") || TurretBossCharacterController.IsWrecked;

    public void Heard(QuestMessage message) => PlayerPrefsX.SetBool(ArmedKey, true);

    protected override void SwitchedOn() => QuestBus.Listen(this, ArmedKey);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void HeroEntered()
    {
        if (hasBegun || !PlayerPrefsX.GetBool(ArmedKey) || BossDead || Boss.encounterState != default) return;
        hasBegun = true;
        scene.Object.SetActive(true);
        CutScene.Later(this, PadOpens, Boss.OpenTurretBase);
        CutScene.Later(this, TurretRises, Boss.ShowTurret);
        CutScene.Later(this, TurretRises, Boss.PreWarmBossBattle);
        CutScene.Later(this, BattleBegins, Boss.StartBossBattle);
    }
}
