namespace Tavrel.Game.Quests;

/// <summary>True once so many of one piece stand at home.</summary>
/// <param name="itemName">The name of the piece's blueprint.</param>
public sealed class BuildingCounterQuestCondition(string itemName, int itemMin) : QuestCondition, IQuestListener
{
    public void Heard(QuestMessage message) => Test();

    protected override void Start()
    {
        QuestBus.Listen(this, "PlaceBuildingItem");
        Test();
    }

    private void Test()
    {
        if (QuestBuildings.CountByName(itemName) >= itemMin) SetTrue();
    }
}

/// <summary>Waits for a message, and makes its node active again afterwards, so that it answers every time.</summary>
public sealed class ContinuousMessageQuestCondition(string message, string parameter = "", string? value = null)
    : MessageQuestCondition(message, parameter, value)
{
    public override void SetTrue()
    {
        QuestBus.Delivered += Reactivate;
        base.SetTrue();
    }

    private void Reactivate()
    {
        QuestBus.Delivered -= Reactivate;
        if (Node is { State: QuestNodeState.True } && Quest.IsRunning) Node.SetState(QuestNodeState.Active);
    }
}
