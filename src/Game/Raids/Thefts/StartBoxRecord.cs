/*
 * Reads the start box out of the home scene's saved record and offers its contents as loot stacks.
 * The constructor picks the record, parses the box and maps each stack it makes to the saved item
 * behind it. Cut looks up that item, lowers its amount and writes the box back into the same
 * record.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Raids;

/// <summary>The stored contents of the box that the hero found at home. Unlike those that he has built, it lies in the place's record.</summary>
internal sealed class StartBoxRecord
{
    private readonly int id = new LocationSavingObject { UniqueName = HomeStock.StartBoxName }.ID;
    private readonly Dictionary<ItemsLooting, SaveItem> stacks = [];
    private readonly LocationSaver? home;
    private Box_LocationDataSO? box;

    public StartBoxRecord()
    {
        // An open home scene lends its live record; otherwise the stored one is loaded. With
        // neither, home stays null and there are no stacks.
        if (LocationManager.Record is { sceneName: SceneName.Home } open) home = open;
        else if (GlobalSettingsLocations.Instance?.GetSettingLocation(SceneName.Home) is { } setting
            && LocationSaver.Create(setting) is { } stored && stored.Load())
            home = stored;
        if (home?.staticObjects.GetValueOrDefault(id) is { Length: > 0 } text)
            home.TryRead(HomeStock.StartBoxName, () => box = JsonHelper.ReadRecord<Box_LocationDataSO>(text));
        foreach (var saved in box?.itemsList ?? [])
            stacks.Add(new()
            {
                ID = (int)saved.id, amount = saved.amount, durability = saved.durability, repair = saved.repair, isBox = true,
                coins = ItemPieces.Definition((int)saved.id).Coins, weaponModsList = ItemPieces.ModsFromText(saved.instaledMod)?.ToList(),
                nameCointainer = HomeStock.StartBoxName,
            }, saved);
    }

    public IEnumerable<ItemsLooting> Stacks => stacks.Keys;

    /// <returns>False for a stack that is not one of its own.</returns>
    public bool Cut(ItemsLooting stack, int amount)
    {
        if (!stacks.TryGetValue(stack, out var saved)) return false;
        // A known stack exists only if both the box and its record were read, so neither can be
        // null here.
        box!.itemsList.Remove(saved);
        // Cutting 3 of 10 puts back 7; cutting 10 or more leaves nothing, and the unsigned
        // subtraction can't wrap round.
        if (amount < saved.amount) box.itemsList.Add(new(saved.id, saved.amount - (uint)amount, saved.durability,
            saved.repair, saved.index, saved.instaledMod));
        home!.staticObjects[id] = JsonHelper.WriteRecord(box);
        home.Save();
        return true;
    }
}
