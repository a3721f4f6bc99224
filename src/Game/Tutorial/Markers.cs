using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

// Components without behaviour: each says what its object is.

public sealed class ArrowAttack : Component;

public sealed class ArrowBag : Component;

public sealed class ArrowInteraction : Component;

public sealed class ArrowJoystick : Component;

public sealed class ArrowSneak : Component;

/// <summary>Where the things for first aid lie.</summary>
public sealed class FirstAidSpawnItems : Component;

public sealed class MedicalTableController : Component;

/// <summary>Somebody whose face is shown when he speaks.</summary>
public sealed class EnableIconNPC : Component
{
    public DialogueModelsNPC? modelNPC => DialogueModelsNPC.Instance;
}

/// <summary>A listener that has subscribed to nothing.</summary>
public sealed class MessageQuestListener : Component, IQuestListener
{
    public void Heard(QuestMessage message) { }
}
