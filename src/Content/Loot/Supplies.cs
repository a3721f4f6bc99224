namespace Tavrel.Content.Loot;

/// <summary>What the hero has of everything that lies in stacks, also at home, and what the open place has for him.</summary>
internal sealed class Supplies
{
    private readonly Dictionary<uint, long> amounts = [];

    /// <summary>How many his tasks take.</summary>
    private readonly Dictionary<uint, long> asked = QuestBook.AskedFor().GroupBy(static set => (uint)set.item)
        .ToDictionary(static kind => kind.Key, static kind => kind.Sum(static set => (long)set.amount));

    public Supplies()
    {
        foreach (var own in InventoryManager.GetItemInventory().Append(InventoryManager.GetCurrentSkillbarItem()).OfType<InventoryItemBase>()) Add(own);
        foreach (var stored in GameManager.Instance?.ItemsBuilding() ?? [])
            if (stored.isBox) Add((uint)stored.ID, stored.amount);
        Plenty = [.. amounts.Keys.Where(kind => amounts[kind] >= Enough(kind))];
        Lacking = [.. asked.Keys.Where(kind => amounts.GetValueOrDefault(kind) < asked[kind])];
    }

    /// <summary>What he had enough of when he came: nobody is glad of more.</summary>
    public HashSet<uint> Plenty { get; }

    /// <summary>What his tasks asked for when he came, and he had too little of.</summary>
    public HashSet<uint> Lacking { get; }

    public void Add(InventoryItemBase item) => Add(item.ID, item.currentStackSize);

    /// <summary>
    /// Whether something else may lie in its place, since more of it would fill another slot, or his tasks have what they take. Of medicine he has enough
    /// when he could get well with it.
    /// </summary>
    public bool HasEnough(InventoryItemBase item) =>
        item.Healing <= 0 && amounts.GetValueOrDefault(item.ID) >= (Lacking.Contains(item.ID) ? Enough(item.ID) : Math.Max(1, item.maxStackSize));

    /// <summary>Half a stack, or as many as his tasks take.</summary>
    private long Enough(uint kind) => Math.Max(Math.Max(1, ItemManager.database.items[kind].maxStackSize / 2), asked.GetValueOrDefault(kind));

    private void Add(uint kind, long amount) => amounts[kind] = amounts.GetValueOrDefault(kind) + amount;
}
