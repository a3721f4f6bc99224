namespace Tavrel.Content.Quests;

/// <summary>Spin the reels of a slot machine until so many in a row have stopped without gold.</summary>
internal sealed record LosingStreak : Objective
{
    public override Vector3? Target => World.Find<SlotMachineInteractionObject>()?.Position;
}

/// <summary>Never true. While it waits, somebody else pays for the spins.</summary>
internal sealed class StakesArePaidCondition : QuestCondition, IQuestListener
{
    public void Heard(QuestMessage message)
    {
        if (message.Value is int gold) GameManager.Instance?.EarnGold(gold);
    }

    protected override void Start() => QuestBus.Listen(this, SlotMachine.Staked);
}

internal abstract partial class QuestStory
{
    /// <summary>Have so many reels of a slot machine stop without gold, one after the other.</summary>
    protected Step Lose(string node, int reels) => Counted(
        Step(node, new LosingStreak(), new CounterQuestCondition(node)).OnStart(new SetCounterQuestAction(node, 0)), new(node, reels)
        {
            Messages = [new(SlotMachine.Stopped, SlotMachine.Lost), new(SlotMachine.Stopped, SlotMachine.Won, CounterChange.SetToValue)],
            WhileNode = node,
        });
}
