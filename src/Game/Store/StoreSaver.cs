using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Store;

/// <summary>What the store remembers, the mail among it.</summary>
public sealed class StoreSaver : IModuleSaver
{
    public const string keySavingPP = "StoreSaveKey";

    private DataStoreSaver record = new();

    public static StoreSaver Current
    {
        get
        {
            if (GameSaver.storeSaver is StoreSaver known) return known;
            var made = new StoreSaver();
            made.Load();
            GameSaver.storeSaver = made;
            return made;
        }
    }

    public IReadOnlyList<DataMailItem> mails => record.mails;

    /// <summary>Joins a mail of the same item; a weapon with modifications only one with the same.</summary>
    /// <returns>How many wait in that mail now.</returns>
    public int AddMail(int idItem, int count, IReadOnlyList<WeaponModification>? modifications)
    {
        string modList = ItemPieces.ModsToText(modifications);
        var mail = record.mails.Find(mail => mail.idItem == idItem && (modList.Length == 0 || mail.modList == modList));
        if (mail is null) record.mails.Add(mail = new() { idItem = idItem, modList = modList });
        return mail.count += count;
    }

    public bool Load()
    {
        var stored = StoredRecord.Read(keySavingPP, XMLHelper.Deserialize<DataStoreSaver>);
        record = stored ?? new();
        return stored != null;
    }

    public void Save()
    {
        record.mails.RemoveAll(mail => mail is not { count: > 0 });
        PlayerPrefsExtend.SetString(keySavingPP, XMLHelper.Serialize(record));
    }
}
