namespace Tavrel.Content.Hero;

/// <summary>
/// Time creeps on during a talk, and with it an enemy's arm. When the player has his hands free again, whoever has raised a blow at him begins it
/// anew, and for a moment all of them raise their blows slowly.
/// </summary>
internal sealed class BreathAfterTalk : Component, IQuestListener
{
    private const float Slowness = 0.5f, Seconds = 1.2f;

    private float secondsLeft;

    public void Heard(QuestMessage message)
    {
        secondsLeft = Seconds;
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is EnemyCharacterController { IsDead: false, animator: { } arm } && IsRaised(arm)) arm.Play(arm.StateName.Replace("Strike", "WindUp"));
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, TimeScaleForMessage.Unpause);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Frame()
    {
        if (secondsLeft <= 0) return;
        secondsLeft -= GameTime.Delta;
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is EnemyCharacterController { animator: { } arm }) arm.Speed = secondsLeft > 0 && IsRaised(arm) ? Slowness : 1;
    }

    private static bool IsRaised(Animator arm) => arm.StateTag is "WindUp" or "Strike";
}
