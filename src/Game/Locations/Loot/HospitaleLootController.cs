/*
 * Decides once, in a new place, which lockers of each group hold loot, and restores the hidden
 * ones on later visits. Begin waits for the place to be ready, then either draws through
 * ApplyLootSettings or, if models are hidden, calls LoadSaveData. The two share the string under
 * saveKey, a list of the hidden lockers' names. Each group brings its own table and its own number
 * of lockers to fill.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Inventory;

namespace Tavrel.Game.Locations;

/// <summary>A group of lockers, its children, of which only some hold anything.</summary>
public sealed class HospitaleLootHelper : Component
{
    public LootLevelDependingSettings? LootSettings;

    /// <summary>Used without <see cref="LootSettings"/>.</summary>
    public LootGeneratorSettings? Loot;
    public int NeedCount;

    public LootGeneratorSettings? GetTierBaseLoot() => LootSettings?.Current;
}

/// <summary>Fills the groups of lockers below it in a fresh place. The other lockers are locked, or hidden.</summary>
public sealed class HospitaleLootController : Component
{
    public bool HideLootModels;
    public string saveKey = "LootSave";

    /// <summary>
    /// Each name ends with a slash, so the groups' strings join without a separator: "a/b/" and
    /// "c/" give "a/b/c/".
    /// </summary>
    public void ApplyLootSettings() => PlayerPrefsExtend.SetString(saveKey, string.Concat(Object.GetAllInChildren<HospitaleLootHelper>()
        .Select(group =>
            ApplyLootSetting(group.Object.GetAllInChildren<ContainerObject>(), group.GetTierBaseLoot() ?? group.Loot, group.NeedCount))));

    /// <returns>The unique names of those that it has hidden, each followed by a slash.</returns>
    public string ApplyLootSetting(List<ContainerObject> containers, LootGeneratorSettings? setting, int needCount)
    {
        // Lockers that generate their own loot are neither closed, filled nor hidden here.
        List<ContainerObject> candidates = containers.FindAll(locker => !locker.GenerateLoot), left = [.. candidates];
        foreach (var locker in candidates) Offer(locker, false);
        // Without repeats, so a NeedCount of 5 with 3 candidates fills all 3.
        for (; needCount > 0 && left.Count > 0; needCount--)
        {
            var locker = Chance.Of(left);
            left.Remove(locker);
            var generator = locker.Object.GetInChildren<InventoryItemPercentageLootGenerator>()!;
            // The generator only logs an error without a table, so this comes before the draw.
            generator.GeneratorSettings = setting;
            generator.GenerateLoot();
            Offer(locker, true);
        }
        // Only now is it settled which of them are open, and a later visit doesn't draw again.
        foreach (var locker in candidates) locker.Save();
        if (!HideLootModels) return "";
        foreach (var locker in left) locker.Object.SetActive(false);
        return string.Concat(left.Select(locker => locker.iSO?.UniqueName + "/"));
    }

    public void LoadSaveData()
    {
        string[] hidden = PlayerPrefsExtend.GetString(saveKey).Split('/', StringSplitOptions.RemoveEmptyEntries);
        foreach (var saving in Object.GetAllInChildren<LocationSavingObject>())
            if (hidden.Contains(saving.UniqueName)) saving.Object.SetActive(false);
    }

    protected override void Started() => StartRoutine(Begin());

    private static void Offer(ContainerObject locker, bool isOffered)
    {
        locker.CanInteract = isOffered;
        if (isOffered) locker.Object.Get<MapMarker>()?.show();
        else locker.Object.Get<MapMarker>()?.hide();
    }

    /// <summary>The lockers have to start first.</summary>
    private IEnumerator<Wait> Begin()
    {
        yield return Wait.Seconds(3 * GameTime.Delta);
        yield return Wait.Until(() => LocationManager.Instance is { isInitializationCompleted: true });
        if (LocationManager.Instance!.isNew) ApplyLootSettings();
        else if (HideLootModels) LoadSaveData();
    }
}
