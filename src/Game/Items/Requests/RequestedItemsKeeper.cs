using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Items;

/// <summary>What lies in a request window is saved with the bag. If the game ends meanwhile, it is back with the hero at the next start.</summary>
public sealed class RequestedItemsKeeper : Component
{
    private static readonly Type[] windows =
        [typeof(CardAccessUI), typeof(StoneHeadUI), typeof(ScavengerUI), typeof(TraderUIC), typeof(RaiderShareLootUI), typeof(RaiderUI)];

    public static void Store(Type window, IEnumerable<InventoryItemBase> held)
    {
        string record = string.Join(';', held.Select(ItemEntry.Of));
        if (record.Length > 0) PlayerPrefsExtend.SetString(KeyOf(window), record);
        else PlayerPrefsExtend.DeleteKey(KeyOf(window));
    }

    protected override void Started() => StartRoutine(GiveBack());

    private static string KeyOf(Type window) => "Collection_" + window.Name;

    private static IEnumerator<Wait> GiveBack()
    {
        yield return Wait.Until(() => InventoryManager.wasInventoryLoaded);
        foreach (var window in windows)
        {
            var items = StoredRecord.Read(KeyOf(window), record => record.Split(';').Select(entry => ItemEntry.Parse(entry).Make()).ToList());
            foreach (var item in items ?? [])
                if (!InventoryManager.CanAddItem(item) || !InventoryManager.AddItem(item))
                    StoreMailBox.NewMailItem((int)item.ID, (int)item.currentStackSize, true, item.InstalledWeaponModifications);
            PlayerPrefsExtend.DeleteKey(KeyOf(window));
        }
    }
}
