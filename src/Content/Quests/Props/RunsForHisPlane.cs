namespace Tavrel.Content.Quests;

/// <summary>Clegg strikes as strikers do until half of his health is gone. Then he hears his row called, and runs: there, and back.</summary>
internal sealed class RunsForHisPlane : Component
{
    private const float SecondsBetween = 2.5f;

    protected override void Frame()
    {
        var clegg = Object.Need<EnemyCharacterController>();
        if (clegg.IsDead || clegg.Health > clegg.StartHealth / 2 || Object.Get<RushAttack>() is not { } run) return;
        Enabled = false;
        Status.Instance?.AddQuestMessage("SixStrikers/Boarding");
        run.Trick = RunTrick.RunsBack;
        run.IsAnswer = false;
        run.SkillCooldown = SecondsBetween;
        run.SkillCooldownTimer = SecondsBetween + 1;
    }
}
