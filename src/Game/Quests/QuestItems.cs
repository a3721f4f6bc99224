using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>What the hero owns, as quests count it.</summary>
public static class QuestItems
{
    /// <summary>The number under which the home's record files the first box.</summary>
    private const int StartBoxId = 918091144;

    /// <summary>Nobody touches his boxes while he stays in another place, so their records are read once there.</summary>
    private static readonly PerRun<(Scene? Since, Dictionary<int, uint> Counted)> leftAtHome = new(() => (null, []));

    /// <param name="withHome">Also what lies in the boxes at home, wherever he is.</param>
    public static uint Count(int itemID, bool withHome = false)
    {
        uint carried = InventoryManager.GetItemCount((uint)itemID);
        if (!withHome) return carried;
        if (Scenes.Active.Name == nameof(SceneName.Home)) return carried + InBoxes(itemID);
        if (leftAtHome.Value.Since != Scenes.Active) leftAtHome.Value = (Scenes.Active, []);
        var counted = leftAtHome.Value.Counted;
        if (!counted.TryGetValue(itemID, out uint stored)) counted[itemID] = stored = InBuiltBoxes(itemID) + Stored(itemID);
        return carried + stored;
    }

    public static bool Has(IEnumerable<ItemSet> sets, bool withHome = false) => sets.All(set => Count((int)set.item, withHome) >= set.amount);

    /// <summary>Some of these are missing in his bag, and in his pocket there are some. The pocket doesn't count.</summary>
    public static bool AreInPocket(IEnumerable<ItemSet> sets, bool withHome = false) => InventoryManager.GetCurrentSkillbarItem() is { } pocketed
        && sets.Any(set => (uint)set.item == pocketed.ID && Count((int)set.item, withHome) < set.amount);

    /// <summary>He takes out of his pocket what is asked for, if his bag has room.</summary>
    public static void TakeOutOfPocket(IEnumerable<ItemSet> sets)
    {
        if (AreInPocket(sets) && InventoryManager.GetCurrentSkillbarItem() is { } pocketed && InventoryManager.CanAddItem(pocketed))
            InventoryManager.AddItemAndRemove(pocketed);
    }

    private static uint InBoxes(int itemID) => (uint)HomeStock.InBoxes.Where(item => item.ID == itemID).Sum(item => item.currentStackSize);

    private static uint InBuiltBoxes(int itemID) =>
        (uint)(GameManager.Instance?.ItemsBuilding().Where(stack => stack.isBox && stack.ID == itemID).Sum(stack => stack.amount) ?? 0);

    private static uint Stored(int itemID)
    {
        if (GlobalSettingsLocations.Instance?.GetSettingLocation(SceneName.Home) is not { } home) return 0;
        var record = new LocationSaver { keySavingPP = home.GetKeyPP(), sceneName = SceneName.Home };
        var box = record.Load() ? ContainerObject.Read<Box_LocationDataSO>(record.staticObjects.GetValueOrDefault(StartBoxId)) : null;
        return (uint)(box?.itemsList.Where(item => item.id == itemID).Sum(item => item.amount) ?? 0);
    }
}
