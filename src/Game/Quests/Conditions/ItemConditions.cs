/*
 * Quest conditions that compare what the hero owns with a required number: items, currency or a
 * stat. The item conditions share a base class whose Start listens to the loot collections, and
 * whose Test compares the subclass's Count by the given mode. Where changes have to be looked for,
 * QuestTimer calls Tick. Each Start also tests at once, so what the hero already has counts, and
 * nothing here turns a condition false again.
 */
using Kestrin.Holdfast;

namespace Tavrel.Game.Quests;

/// <summary>Compares a count of items with a required one, at the start and whenever the hero's bag changes.</summary>
public abstract class BagQuestCondition(QuestNumber requiredValue, CountMode mode) : QuestCondition
{
    /// <summary>
    /// Kept from Start so that Stop detaches from the very collections it attached to. It stays
    /// empty when Start gives up early, and Stop then has nothing to do.
    /// </summary>
    private ItemCollectionBase[] m_collections = [];

    protected abstract bool NamesAnItem { get; }

    /// <summary>Then it looks each second: his boxes at home and his pocket tell nobody, and on arrival the boxes aren't filled yet.</summary>
    protected virtual bool CountsOutsideTheBag => false;

    protected abstract long Count();

    protected override void Start()
    {
        if (!NamesAnItem)
        {
            Log.Warn($"Quest {Quest}: no item is specified.");
            return;
        }

        m_collections = [.. InventoryManager.GetLootToCollections()];
        foreach (var collection in m_collections)
        {
            collection.OnAddedItem += Added;
            collection.OnRemovedItem += Removed;
            collection.OnUsedItem += Removed;
        }
        if (CountsOutsideTheBag) QuestTimer.Register(this);
        Test();
    }

    protected override void Tick()
    {
        // Once the condition is true, ticks no longer count anything. The bag events go straight
        // to Test, without this check.
        if (!IsTrue) Test();
    }

    protected override void Stop()
    {
        foreach (var collection in m_collections)
        {
            collection.OnAddedItem -= Added;
            collection.OnRemovedItem -= Removed;
            collection.OnUsedItem -= Removed;
        }
    }

    private void Added(IReadOnlyList<InventoryItemBase> items, uint amount, bool cameFromCollection) => Test();

    private void Removed(InventoryItemBase item, uint itemID, uint slot, uint amount) => Test();

    private void Test()
    {
        if (mode.IsMet(Count(), requiredValue.ValueFor(Quest))) SetTrue();
    }
}

public sealed class HoldfastItemQuestCondition(string itemName, QuestNumber requiredValue, CountMode mode = CountMode.AtLeast)
    : BagQuestCondition(requiredValue, mode)
{
    protected override bool NamesAnItem => itemName.Length > 0;

    protected override long Count() => HoldfastUtility.GetItemCount(itemName);
}

/// <summary>Counts an item in the bag and in the boxes at home.</summary>
public sealed class HoldfastHomeItemQuestCondition(string itemName, QuestNumber requiredValue, CountMode mode = CountMode.AtLeast)
    : BagQuestCondition(requiredValue, mode)
{
    protected override bool NamesAnItem => itemName.Length > 0;

    protected override bool CountsOutsideTheBag => true;

    /// <summary>
    /// The count needs the item's ID, so the name is looked up on each test. An unknown name gives
    /// 0, which the mode still compares with the required value.
    /// </summary>
    protected override long Count() => HoldfastUtility.GetItemFromID(itemName) is { } item ? QuestItems.Count((int)item.ID, withHome: true) : 0;
}

/// <summary>Counts several kinds together, and tells the sum each time.</summary>
public sealed class HoldfastItemsQuestCondition(ItemName[] itemsName, QuestNumber requiredValue, CountMode mode = CountMode.AtLeast)
    : BagQuestCondition(requiredValue, mode)
{
    protected override bool NamesAnItem => itemsName.Length > 0;

    protected override long Count()
    {
        // With 2 of one kind and 3 of another the sum is 5, and "PutInBag:Item:5" goes out before
        // the comparison, whether or not that is enough. A kind listed twice is counted twice.
        long sum = itemsName.Sum(item => InventoryManager.GetItemCount(item));
        QuestBus.Send(this, $"PutInBag:Item:{sum}");
        return sum;
    }
}

public sealed class HoldfastCurrencyQuestCondition(string currencyName, QuestNumber requiredValue, CountMode mode = CountMode.AtLeast)
    : QuestCondition
{
    protected override void Start()
    {
        if (currencyName.Length == 0)
        {
            Log.Warn($"Quest {Quest}: no currency name is specified.");
            return;
        }
        // Currency is polled, not listened to. The direct call to Tick spares the first comparison
        // the wait for the timer.
        QuestTimer.Register(this);
        Tick();
    }

    protected override void Tick()
    {
        if (!IsTrue && mode.IsMet(HoldfastUtility.GetCurrencyCount(currencyName), requiredValue.ValueFor(Quest))) SetTrue();
    }
}

public sealed class HoldfastStatQuestCondition(QuestNumber requiredValue, CountMode mode = CountMode.AtLeast) : QuestCondition
{
    public string player = "", statCategory = HoldfastUtility.HeroStats, statName = "Level";

    /// <summary>
    /// Null until Start finds the stat, and still null if there is none, so Stop must check it
    /// before detaching.
    /// </summary>
    private Stat? stat;

    protected override void Start()
    {
        stat = HoldfastUtility.GetStat(player, statCategory, statName);
        if (stat == null)
        {
            Log.Warn($"Quest {Quest}: the stat {statCategory}/{statName} does not exist.");
            return;
        }
        stat.OnValueChanged += Test;
        Test(stat);
    }

    protected override void Stop()
    {
        if (stat != null) stat.OnValueChanged -= Test;
    }

    private void Test(Stat changed)
    {
        if (mode.IsMet(changed.currentValue, requiredValue.ValueFor(Quest))) SetTrue();
    }
}
