namespace Tavrel.Content.Loot;

/// <summary>What the hero has of everything that lies in stacks, also at home, and what the open place has for him.</summary>
internal sealed class Supplies
{
    /// <summary>
    /// In percent of what fills him. With so much to eat in his bag and at home he finds no more than boxes of food have for certain; the same for drink.
    /// </summary>
    private const float WellStocked = 200;

    private readonly Dictionary<uint, long> amounts = [];

    /// <summary>When he came.</summary>
    private readonly bool hasFood, hasDrink;

    /// <summary>How many his tasks take.</summary>
    private readonly Dictionary<uint, long> asked = QuestBook.AskedFor().GroupBy(static set => (uint)set.item)
        .ToDictionary(static kind => kind.Key, static kind => kind.Sum(static set => (long)set.amount));

    public Supplies()
    {
        foreach (var own in InventoryManager.GetItemInventory().Append(InventoryManager.GetCurrentSkillbarItem()).OfType<InventoryItemBase>()) Add(own);
        foreach (var stored in GameManager.Instance?.ItemsBuilding() ?? [])
            if (stored.isBox) Add((uint)stored.ID, stored.amount);
        hasFood = Gives(ItemManager.database.Hero.statHunger) >= WellStocked;
        hasDrink = Gives(ItemManager.database.Hero.statWater) >= WellStocked;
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
    public bool HasEnough(InventoryItemBase item)
    {
        if (item.Healing > 0) return false;
        if (Lacking.Contains(item.ID)) return amounts.GetValueOrDefault(item.ID) >= Enough(item.ID);
        return IsStockedWith(item) || amounts.GetValueOrDefault(item.ID) >= Math.Max(1, item.maxStackSize);
    }

    private bool IsStockedWith(InventoryItemBase item)
    {
        float hunger = Gives(item.ID, ItemManager.database.Hero.statHunger), thirst = Gives(item.ID, ItemManager.database.Hero.statWater);
        return MathF.Max(hunger, thirst) > 0 && (hunger > thirst ? hasFood : hasDrink);
    }

    private float Gives(StatDefinition? need) => amounts.Sum(kind => kind.Value * Gives(kind.Key, need));

    private static float Gives(uint kind, StatDefinition? need) =>
        MathF.Max(0, Array.Find(ItemManager.database.items[kind]!.stats, effect => effect.stat == need)?.floatValue ?? 0);

    /// <summary>Half a stack, or as many as his tasks take.</summary>
    private long Enough(uint kind) => Math.Max(Math.Max(1, ItemManager.database.items[kind].maxStackSize / 2), asked.GetValueOrDefault(kind));

    private void Add(uint kind, long amount) => amounts[kind] = amounts.GetValueOrDefault(kind) + amount;
}
