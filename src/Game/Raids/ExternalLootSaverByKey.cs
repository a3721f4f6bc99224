using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>Keeps items that belong to no place yet, such as those that were taken from a prisoner.</summary>
public static class ExternalLootSaverByKey
{
    public static void SaveByKey(string key, IReadOnlyList<InventoryItemBase?> items) => PlayerPrefsExtend.SetString(
        key, JsonHelper.WriteRecord(new RaidBenchObject_DataSO { itemsList = ExtendsBoxTrigger.CreateSaveItemsFrom(items) }));

    public static void ClearSave(string key) => PlayerPrefsExtend.SetString(key, "");

    public static List<SaveItem> LoadByKey(string key) =>
        StoredRecord.Read(key, JsonHelper.ReadRecord<RaidBenchObject_DataSO>)?.itemsList ?? [];
}
