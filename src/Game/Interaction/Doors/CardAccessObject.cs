using Kestrin.Holdfast;

namespace Tavrel.Game.Interaction;

/// <summary>A locked door. Using it opens the window of its reader, which asks for one key or card.</summary>
public sealed class CardAccessObject : DoorObject
{
    public InventoryItemBase accessKey = null!;
    public SoundClip? SoundLocked, SoundUnlocked;

    public CardAccessObject() => ObjectVerb = "Verb/Unlock";

    private bool HasKey => InventoryManager.GetItemCount(accessKey.ID) > 0;

    protected internal override string Verb => HasKey ? base.Verb : "Verb/Locked";

    public override string Prompt =>
        HasKey ? base.Prompt : Translations.Fill(Translations.Format("Verb/Locked"), ("key", Translations.InSentence(accessKey.nameLocalize)));

    public override string KeyWords => Translations.Fill(Translations.Format("Lock/Key"), ("key", Translations.InSentence(accessKey.nameLocalize)));

    /// <summary>The reader's window tells which key it wants, and where that is to be had.</summary>
    public override bool OnlySaysNo => !HasKey;

    protected override void Used()
    {
        if (IsOpen || InventoryManager.instance?.cardAccess is not { } reader) return;
        SoundSource.PlayAt(SoundLocked, Position);
        reader.SetAccessCardID(accessKey, this);
        reader.window.Show();
    }

    public override void OpenDoor()
    {
        if (!IsOpen) SoundSource.PlayAt(SoundUnlocked, Position);
        base.OpenDoor();
    }
}
