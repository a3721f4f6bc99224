namespace Kestrin.Holdfast;

/// <summary>A parcel: opening it puts what is in it into the bag.</summary>
public sealed class ItemPouchInventoryItem : InventoryItemBase
{
    public AudioClipInfo? audioClipWhenUsed { get; set; }

    /// <summary>What is in it; drawn at the first opening if it is to be generated.</summary>
    public InventoryItemBase[] contents { get; set; } = [];
    public bool generateItems { get; set; }
    public InventoryItemGeneratorFilterGroup[] filterGroups { get; set; } = [];
    public int minAmountTotal { get; set; } = 1;
    public int maxAmountTotal { get; set; } = 1;
    private bool isFilled;

    /// <summary>It was opened. Hears what was in it, joined by commas.</summary>
    public static event Action<ItemPouchInventoryItem, string> Opened
    {
        add => listeners.Value.Add(value);
        remove => listeners.Value.Remove(value);
    }

    private static readonly PerRun<Callbacks<Action<ItemPouchInventoryItem, string>>> listeners = new(() => new());

    public override int Use()
    {
        int allowed = base.Use();
        if (allowed < 0) return allowed;
        if (generateItems && !isFilled) Generate();
        string names = string.Join(", ", contents.Select(item => item.nameLocalize));
        if (!InventoryManager.IsInventoryCollection(itemCollection)) return Refused;
        if (!InventoryManager.RemoveItemsThenAdd(contents, new ItemAmountRow(this, 1)))
        {
            InventoryManager.langDatabase.collectionFull.Show(names, description, InventoryLangDatabase.InventoriesAreFull);
            return Refused;
        }
        AudioManager.AudioPlayOneShot(audioClipWhenUsed);
        listeners.Value.Call(listener => listener(this, names), "A parcel was opened");
        return 1;
    }

    private void Generate()
    {
        isFilled = true;
        contents = InventoryItemGenerator.Generate(filterGroups, minAmountTotal, maxAmountTotal);
        foreach (var item in contents) item.Object.SetParent(Object, keepPlace: false);
    }
}
