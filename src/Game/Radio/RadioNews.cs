using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>Marks a station as unheard when its event begins, wherever the hero is.</summary>
public sealed class RadioNews : Component, IQuestListener
{
    public void Heard(QuestMessage message)
    {
        if (message.Values is not [null, nameof(QuestState.Active)]) return;
        foreach (var wave in Enum.GetValues<RadioWave>())
            if (RadioUI.EventOf(wave) == message.Parameter) GameManager.Instance?.RadioMsg(wave, 1);
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, QuestMessages.StateChanged);

    protected override void SwitchedOff() => QuestBus.Leave(this);
}
