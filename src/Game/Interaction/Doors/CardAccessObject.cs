using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Interaction;

/// <summary>A locked door. It opens for whoever carries its key or card, and keeps that; the others are told which one it is.</summary>
public sealed class CardAccessObject : DoorObject
{
    public InventoryItemBase accessKey = null!;
    public SoundClip? SoundLocked, SoundUnlocked;

    public CardAccessObject() => ObjectVerb = "Verb/Unlock";

    public override void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss)
    {
        instrumentDurabilityLoss = 0;
        if (IsOpen) return;
        bool hasKey = InventoryManager.RemoveItem(accessKey.ID, 1) == 1;
        SoundSource.PlayAt(hasKey ? SoundUnlocked : SoundLocked, Position);
        if (hasKey) OpenDoor();
        else Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("Refusal/Locked"), ("key", accessKey.nameLocalize)));
    }
}
