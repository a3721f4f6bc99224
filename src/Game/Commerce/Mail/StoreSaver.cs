using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Commerce;

/// <summary>What the store remembers: unopened loot boxes, the state of offers, and the mail.</summary>
public sealed class StoreSaver : IModuleSaver
{
    public const string keySavingPP = "StoreSaveKey";

    private DataStoreSaver record = new();
    private Dictionary<string, int> lootBoxes = [];
    private Dictionary<string, string> offers = [];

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

    /// <summary>The date at which the wheel can be spun again; 0 when it can.</summary>
    public static long SecretBoxTimer
    {
        get => PlayerPrefsExtend.GetDate(nameof(SecretBoxTimer));
        set => PlayerPrefsExtend.SetDate(nameof(SecretBoxTimer), value);
    }

    /// <summary>The end of the day in which spins are counted.</summary>
    public static long SecretBoxRestart
    {
        get => PlayerPrefsExtend.GetDate(nameof(SecretBoxRestart));
        set => PlayerPrefsExtend.SetDate(nameof(SecretBoxRestart), value);
    }

    public static int SecretBoxSpinNumber
    {
        get => PlayerPrefsExtend.GetInt(nameof(SecretBoxSpinNumber));
        set => PlayerPrefsExtend.SetInt(nameof(SecretBoxSpinNumber), value);
    }

    public IReadOnlyList<DataMailItem> mails => record.mails;
    public DataMailItemFree freeFood => record.freeFood;
    public DataMailItemFree freeWater => record.freeWater;

    /// <summary>Joins a mail of the same item that is worn as much; a weapon with modifications only one with the same.</summary>
    /// <param name="worn">In per cent.</param>
    /// <returns>How many wait in that mail now.</returns>
    public int AddMail(int idItem, int count, IReadOnlyList<WeaponModification>? modifications, int worn = 0)
    {
        string modList = ItemPieces.ModsToText(modifications);
        var mail = record.mails.Find(mail => mail.idItem == idItem && mail.worn == worn && (modList.Length == 0 || mail.modList == modList));
        if (mail is null) record.mails.Add(mail = new() { idItem = idItem, modList = modList, worn = worn });
        MailBadge.News++;
        return mail.count += count;
    }

    /// <summary>What waits now. These are the live records: whoever takes from one lowers its count.</summary>
    public DataMailItem[] GetMails() => [.. mails.Prepend(freeFood).Prepend(freeWater)
        .Where(mail => mail.count != 0 && (mail.timeEnd == 0 || mail.timeEnd > GameManager.CurrentDate))];

    public int GetLootBoxNumber(string ID) => lootBoxes.GetValueOrDefault(ID);

    /// <returns>The new count.</returns>
    public int AddLootBoxNumber(string ID, int count)
    {
        int number = lootBoxes[ID] = GetLootBoxNumber(ID) + count;
        if (number < 1) lootBoxes.Remove(ID);
        return number;
    }

    public void SetDataOffer(string ID, DataOffer dataOffer) => offers[ID] = JsonHelper.WriteRecord(dataOffer);

    public DataOffer? GetDataOffer(string ID) => offers.TryGetValue(ID, out string? text) ? JsonHelper.ReadRecord<DataOffer>(text) : null;

    public bool Load()
    {
        string found = PlayerPrefsExtend.GetString(keySavingPP);
        var stored = StoredRecord.Read(keySavingPP, Parse);
        bool wasDamaged = found != PlayerPrefsExtend.GetString(keySavingPP);
        record = stored ?? new();
        record.mails.RemoveAll(mail => mail is null);
        if (wasDamaged) MailSalvage.Into(record.mails, found);
        lootBoxes = Data_Dictionary<string, int>.Create(record.lootBoxes);
        offers = Data_Dictionary<string, string>.Create(record.offers);
        if (wasDamaged) Save();
        return stored != null;
    }

    public void Save()
    {
        record.mails.RemoveAll(mail => mail.count < 1);
        record.lootBoxes = Data_Dictionary<string, int>.Create(lootBoxes);
        record.offers = Data_Dictionary<string, string>.Create(offers);
        PlayerPrefsExtend.SetString(keySavingPP, XMLHelper.Serialize(record));
    }

    /// <summary>Reads the record and all that is nested in it, so that damage shows here and not at some later use.</summary>
    private static DataStoreSaver Parse(string text)
    {
        var record = XMLHelper.Deserialize<DataStoreSaver>(text);
        Data_Dictionary<string, int>.Create(record.lootBoxes);
        foreach (string offer in Data_Dictionary<string, string>.Create(record.offers).Values) JsonHelper.ReadRecord<DataOffer>(offer);
        return record;
    }
}
