namespace Tavrel.Inventory;

/// <summary>What is heard when things are handled.</summary>
public static class ItemSounds
{
    public const string Lifted = "Audio/slot-lift", PutDown = "Audio/slot-drop", Taken = "Audio/item-take", Dropped = "Audio/item-drop",
        Refused = "Audio/refusal", Opened = "Audio/window-open", Closed = "Audio/window-close";

    public static void Play(string key) => AudioManager.AudioPlayOneShot(new() { audioClip = Catalogue.Find<SoundClip>(key) });

    /// <summary>Tells the player why it can't be done.</summary>
    public static void Refuse(InventoryItemBase item, string term, params object[] values) => InventoryManager.langDatabase.collectionFull
        .Show(item.nameLocalize, item.description, string.Format(Translations.Say(term), values));
}
