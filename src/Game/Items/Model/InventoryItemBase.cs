namespace Kestrin.Holdfast;

/// <summary>
/// An item: a definition of the database, or one piece of it that lies in a slot, in the world or in a window.
/// Wear, repairs, stack and modifications belong to the piece.
/// </summary>
public partial class InventoryItemBase : Component
{
    protected internal static readonly PerRun<Dictionary<uint, float>> lastUses = new(() => []);

    /// <summary>Conditions that every item asks before it is used.</summary>
    public static readonly PerRun<List<Func<InventoryItemBase, bool>>> canUseItemConditionals = new(() => []);

    /// <summary>The slot that holds it.</summary>
    public uint index { get; set; }
    public ItemCollectionBase? itemCollection { get; set; }

    public uint ID { get; set; }
    public virtual string name { get; set; } = "";
    protected internal string plainDescription = "";
    public ItemCategory? category { get; set; }
    public bool useCategoryCooldown { get; set; } = true;
    public string? overrideDropObjectPrefab { get; set; }

    /// <summary>The key of its picture.</summary>
    public string icon { get; set; } = "";
    public uint layoutSizeCols { get; set; } = 1;
    public uint layoutSizeRows { get; set; } = 1;
    public uint layoutSize => layoutSizeCols * layoutSizeRows;
    public float weight { get; set; }
    public uint requiredLevel { get; set; }

    /// <summary>The item's tier: the number of the rarity.</summary>
    public ItemRarity? rarity { get; set; }
    public StatDecorator[] stats { get; set; } = [];
    public StatRequirement[] usageRequirement { get; set; } = [];
    public CurrencyDecorator? buyPrice { get; set; }
    public CurrencyDecorator? sellPrice { get; set; }
    public bool isDroppable { get; set; } = true;
    public bool isSellable { get; set; } = true;
    public bool isStorable { get; set; } = true;
    public uint maxStackSize { get; set; } = 1;
    public virtual uint currentStackSize { get; set; } = 1;
    protected float ownCooldownTime;

    public RaidFactions ItemFaction { get; set; } = RaidFactions.None;
    public bool baseForCraft { get; set; }
    public bool fuel { get; set; }
    public bool isUniqueQuestItem { get; set; }
    public Keeping Keeping { get; set; }
    public BodyParts[] UsedBodyParts { get; set; } = [];

    // ---- Who it is ----

    public string nameKeyLocalize => "Items_Name/Item_" + ID;
    public string descriptionKeyLocalize => "Items_Desc/Item_" + ID;
    public virtual string nameLocalize => Translations.Find(nameKeyLocalize) ?? name;
    public virtual string description => Translations.Find(descriptionKeyLocalize) ?? plainDescription;
    public virtual string description2 => Translations.Find("Items_Desc2/Item_" + ID) ?? "";
    public string categoryName => category?.name ?? "";
    public virtual string categoryNameLocalize => Translations.Find($"Category_Name/{categoryName}_Label") ?? categoryName;

    /// <summary>Whether it is a piece in the game and not a definition.</summary>
    public bool IsInstanceObject() => Object.IsInWorld;

    public bool Equals(InventoryItemBase? other, bool checkLocation) =>
        other != null && other.ID == ID && (!checkLocation || other.itemCollection == itemCollection && other.index == index);

    public bool HasStat(StatDefinition? stat) => Decorator(stat) != null;

    protected internal StatDecorator? Decorator(StatDefinition? stat) => stat is null ? null : Decorator(stat.statName);

    protected internal StatDecorator? Decorator(string statName)
    {
        foreach (var decorator in stats) if (decorator.stat?.statName == statName) return decorator;
        return null;
    }

    // ---- Cooldown ----

    public virtual float cooldownTime
    {
        get => useCategoryCooldown ? category?.cooldownTime ?? 0 : ownCooldownTime;
        set => ownCooldownTime = value;
    }

    public virtual float lastUsageTime
    {
        get => useCategoryCooldown && category != null ? category.lastUsageTime : lastUses.Value.GetValueOrDefault(ID);
        set
        {
            if (useCategoryCooldown && category != null) category.lastUsageTime = value;
            else lastUses.Value[ID] = value;
        }
    }

    public bool isInCooldown => GameTime.InScene - lastUsageTime < cooldownTime && lastUsageTime > 0;
    public float cooldownFactor => (GameTime.InScene - lastUsageTime) / cooldownTime;

    /// <summary>A second during which nothing of its kind is used again by mistake.</summary>
    public bool isInCooldown2 => GameTime.InScene - lastUsageTime < 1 && lastUsageTime > 0;
    public float cooldownFactor2 => GameTime.InScene - lastUsageTime;

    public override string ToString() => $"{name} #{ID}";
}
