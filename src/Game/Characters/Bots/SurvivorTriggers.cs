using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Switches an object on at a quest's message, and so releases the bots below it.</summary>
public sealed class SurvivorSpawner : Component, IQuestListener
{
    public string QuestMessage = "";
    public SceneObject trigger = null!;

    public void Heard(QuestMessage message) => trigger.OrNone()?.SetActive(true);

    protected override void SwitchedOn() => QuestBus.Listen(this, QuestMessage);

    protected override void SwitchedOff() => QuestBus.Leave(this);
}

/// <summary>Switches a character off when the hero leaves its volume.</summary>
public sealed class SurvivorDestroyer : Component
{
    public SceneObject NPC = null!;

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Get<PlayerMainCharacterController>() != null) NPC.OrNone()?.SetActive(false);
    }
}
