using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;

namespace Tavrel.Inventory;

/// <summary>What lies in a station, since when it works, and what the lines of a workbench are making.</summary>
public partial class ObjectSaverLoader
{
    private const string Laid = " ItemsCollection", Made = " RewardItemsCollection", BridgeKey = "Bridge1RepairInteract";

    private ICraftingStation? Station => Object.Get<ICraftingStation>();
    private ICraftingTable? Table => Object.Get<ICraftingTable>();

    /// <summary>The first bridge can only be worked on once its task has begun.</summary>
    private CraftObject? Bridge => Station?.uniqueName == "Bridge 1" ? Object.Get<CraftObject>() : null;

    public string saveNameItemsCollection => GetNameItemsCollection(Station?.craftingItemsCollection?.collectionName ?? "");
    public string saveNameRewardItemsCollection => GetNameItemsCollection(Station?.craftingRewardItemsCollection?.collectionName ?? "");

    /// <summary>These two keep the blanks of the name.</summary>
    public string saveNameCraftingDat => Station is { } station ? station.uniqueName + "_Dat" : "";
    public string saveNameAssemblyLine => Table is { } table ? table.uniqueName + "_AssemblyLine_" : "";

    public void SaveCraftingProgress(long dat) => PlayerPrefsExtend.SetDate(saveNameCraftingDat, dat);
    public long LoadCraftingProgress() => PlayerPrefsExtend.GetDate(saveNameCraftingDat);

    /// <summary>In place of what it holds, each thing into the slot that it had.</summary>
    /// <param name="resize">To the station's grid.</param>
    public void LoadCollectionCrafting(string key, ItemCollectionBase? into, bool resize)
    {
        if (into == null || Read(key, "LoadCollectionCrafting") is not { Length: > 0 } entries) return;
        foreach (var old in into.Held.ToArray()) old.Object.Destroy();
        into.Touch();
        if (resize && Station is { } station) into.Resize(station.GridSize);
        Fill(into, entries.Where(entry => entry.index != 2 || !key.Contains("Homemade_Concrete_Mixer")), (entry, _, item) =>
            entry.index < into.collectionSize && into[entry.index].item == null && into.SetItem(entry.index, item));
    }

    public void SaveInventoryAssemblyProgress(AssemblyLine? line)
    {
        if (line is { num: >= 0 }) Write(saveNameAssemblyLine + line.num, $"num={line.num}&catID={line.catID}&ID={line.itemID}&dat={line.dat}");
    }

    public AssemblyLine? LoadInventoryAssemblyProgress(int num)
    {
        string record = PlayerPrefsExtend.GetString(saveNameAssemblyLine + num);
        return num < 0 || Field(record, "num") != num ? null
            : new() { num = num, catID = Field(record, "catID"), itemID = Field(record, "ID"), dat = Field(record, "dat", 0L) };
    }

    /// <summary>A bench that was moved has a new name, and takes its work along.</summary>
    /// <param name="nameOld">As it stands in keys, or with its blanks.</param>
    public void RemoveInventoryAssemblyProgress(string nameOld)
    {
        for (int line = 0; line < Table?.AssemblyLines; line++)
        {
            string oldKey = $"{nameOld.Replace('_', ' ')}_AssemblyLine_{line}";
            if (PlayerPrefsExtend.GetString(oldKey) is not { Length: > 0 } record) continue;
            PlayerPrefsExtend.DeleteKey(oldKey); // first, since the name may have stayed the same
            PlayerPrefsExtend.SetString(saveNameAssemblyLine + line, record);
        }
    }

    public bool BusyInventoryAssemblyProgress() =>
        Enumerable.Range(0, Table?.AssemblyLines ?? 0).Any(line => LoadInventoryAssemblyProgress(line) is { dat: > 0 });

    private static void NameStation(ICraftingStation station)
    {
        string before = station.uniqueName;
        station.uniqueName = Unique(before);
        if (station.uniqueName != before) EventManager.TriggerEvent("ChangeNameCraftingLayout");
        station.craftingItemsCollection?.collectionName = station.uniqueName + Laid;
        station.craftingRewardItemsCollection?.collectionName = station.uniqueName + Made;
    }

    private void SaveStation(ICraftingStation station)
    {
        if (station.craftingItemsCollection is { } laid) WriteCollection(saveNameItemsCollection, laid);
        if (station.craftingRewardItemsCollection is { } made) WriteCollection(saveNameRewardItemsCollection, made);
        if (Bridge is { } bridge) PlayerPrefsExtend.SetInt(BridgeKey, bridge.CanInteract ? 1 : 0);
    }

    private void LoadStation(ICraftingStation station, string uniqueName)
    {
        LoadCollectionCrafting(GetNameItemsCollection(uniqueName + Laid), station.craftingItemsCollection, resize: true);
        LoadCollectionCrafting(GetNameItemsCollection(uniqueName + Made), station.craftingRewardItemsCollection, resize: false);
        Bridge?.CanInteract = PlayerPrefsExtend.GetInt(BridgeKey) != 0;
    }
}
