namespace Tavrel.Game.Quests;

/// <summary>Slows the game nearly to a halt while somebody speaks.</summary>
public sealed class TimeScaleForMessage : Component, IQuestListener
{
    public const string Pause = "Pause Player", Unpause = "Unpause Player";

    private const float PausedScale = 0.01f;

    private static readonly InstanceHolder<TimeScaleForMessage> only = new();

    /// <summary>The time scale that it set or saw last.</summary>
    public float timeScaleQuests = 1;

    public static TimeScaleForMessage? Instance => only.Value;

    public void Heard(QuestMessage message) => timeScaleQuests = GameTime.Scale = message.Name == Pause ? PausedScale : 1;

    protected override void Created()
    {
        only.Value = this;
        timeScaleQuests = GameTime.Scale;
        QuestBus.Listen(this, Pause);
        QuestBus.Listen(this, Unpause);
    }

    protected override void Destroyed() => QuestBus.Leave(this);
}
