using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Items;

/// <summary>
/// What lies in a request window is saved with the bag. If the game ends meanwhile, it is back with the hero at the next start. What his bag
/// has no room for waits here: mail would forget its wear.
/// </summary>
public sealed class RequestedItemsKeeper : Component
{
    private static readonly Type[] windows =
        [typeof(CardAccessUI), typeof(StoneHeadUI), typeof(ScavengerUI), typeof(TraderUIC), typeof(RaiderShareLootUI), typeof(RaiderUI)];

    /// <summary>Holds what waits for room in the bag.</summary>
    private const string WaitingKey = "Collection_Waiting";

    /// <summary>Into the bag, or on to where it waits for room.</summary>
    public static void Return(InventoryItemBase item)
    {
        if (InventoryManager.AddItems([item])) return;
        string waiting = PlayerPrefsExtend.GetString(WaitingKey), entry = ItemEntry.Of(item, 0).ToString();
        PlayerPrefsExtend.SetString(WaitingKey, waiting.Length > 0 ? $"{waiting};{entry}" : entry);
        Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("Inventory/WaitsForRoom"), ("key", Controls.Actions.Shown(GameKeys.Bag).Cap()),
            ("item", Translations.InSentence(item.nameLocalize))));
        item.Object.Destroy();
    }

    public static void Store(Type window, IEnumerable<InventoryItemBase> held)
    {
        string record = string.Join(';', held.Select(ItemEntry.Of));
        if (record.Length > 0) PlayerPrefsExtend.SetString(KeyOf(window), record);
        else PlayerPrefsExtend.DeleteKey(KeyOf(window));
    }

    protected override void Started() => StartRoutine(GiveBack());

    private static List<InventoryItemBase> Read(string key) =>
        StoredRecord.Read(key, record => record.Split(';').Select(entry => ItemEntry.Parse(entry).Make()).ToList()) ?? [];

    private static string KeyOf(Type window) => "Collection_" + window.Name;

    private static IEnumerator<Wait> GiveBack()
    {
        yield return Wait.Until(() => InventoryManager.wasInventoryLoaded);
        foreach (var window in windows)
        {
            var items = Read(KeyOf(window));
            PlayerPrefsExtend.DeleteKey(KeyOf(window));
            items.ForEach(Return);
        }
        while (true)
        {
            if (PlayerPrefsExtend.HasKey(WaitingKey) && PlayerMainCharacterController.Instance is { IsDead: false }) HandOver();
            yield return Wait.Seconds(1);
        }
    }

    private static void HandOver()
    {
        var items = Read(WaitingKey);
        var taken = items.FindAll(item => InventoryManager.AddItems([item]));
        var left = items.Except(taken).ToList();
        if (taken.Count > 0)
        {
            if (left.Count > 0) PlayerPrefsExtend.SetString(WaitingKey, string.Join(';', left.Select(item => ItemEntry.Of(item, 0))));
            else PlayerPrefsExtend.DeleteKey(WaitingKey);
        }
        foreach (var item in left) item.Object.Destroy();
        PlayerMainCharacterController.Instance?.NewGear.Add(taken);
    }
}
