using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Items;

/// <summary>What is heard when things are handled.</summary>
public static class ItemSounds
{
    public const string Lifted = "slot-lift", PutDown = "slot-drop", Taken = "item-take", Dropped = "item-drop",
        Refused = "refusal", Opened = "window-open", Closed = "window-close";

    public static void Play(string name) => AudioManager.AudioPlayOneShot(Audio.Info(name));

    /// <summary>Tells the player why it can't be done.</summary>
    public static void Refuse(InventoryItemBase item, string term, params object[] values) => InventoryManager.langDatabase.collectionFull
        .Show(item.nameLocalize, item.description, string.Format(Translations.Format(term), values));
}
