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

    /// <summary>Without its key, nobody is led there.</summary>
    public override bool IsByTheWay
    {
        get => base.IsByTheWay || !HasKey;
        set => base.IsByTheWay = value;
    }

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
