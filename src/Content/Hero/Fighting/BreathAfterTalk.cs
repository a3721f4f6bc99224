namespace Tavrel.Content.Hero;

/// <summary>
/// Time creeps on during a talk, and with it an enemy's arm. When the player has his hands free again, whoever has raised a blow at him begins it
/// anew, and slowly.
/// </summary>
internal sealed class BreathAfterTalk : Component, IQuestListener
{
    private const float Slowness = 0.5f, Seconds = 1.2f;

    public void Heard(QuestMessage message)
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is EnemyCharacterController { IsDead: false, animator: { StateTag: "WindUp" or "Strike" } arm }) StartRoutine(Begin(arm));
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, TimeScaleForMessage.Unpause);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    private static IEnumerator<Wait> Begin(Animator arm)
    {
        arm.Play(arm.StateName.Replace("Strike", "WindUp"));
        arm.Speed = Slowness;
        yield return Wait.Seconds(Seconds);
        if (arm != null) arm.Speed = 1;
    }
}
