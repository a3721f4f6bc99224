using Kestrin.General;
using Tavrel.Game.Backend;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>A parcel: opening it puts what is in it into the bag.</summary>
public sealed class ItemPouchInventoryItem : InventoryItemBase
{
    public AudioClipInfo? audioClipWhenUsed { get; set; }

    /// <summary>What is in it. If it is to be generated, that is drawn when it is first asked whether it fits, and anew for the next of its stack.</summary>
    public ItemAmountRow[] contents { get; set; } = [];
    public bool generateItems { get; set; }
    public InventoryItemGeneratorFilterGroup[] filterGroups { get; set; } = [];
    public int minAmountTotal { get; set; } = 1;
    public int maxAmountTotal { get; set; } = 1;
    private bool isFilled;

    public string Listed => string.Join(", ", contents.Select(static row => row.item.nameLocalize));

    /// <summary>The pouch was opened. Hears what was in it, joined by commas.</summary>
    public static event Action<ItemPouchInventoryItem, string> Opened
    {
        add => listeners.Value.Add(value);
        remove => listeners.Value.Remove(value);
    }

    private static readonly PerRun<Callbacks<Action<ItemPouchInventoryItem, string>>> listeners = new(() => new());

    /// <summary>How many of the things in it find no room in the bag, once it has left that itself.</summary>
    public int PlacesMissing
    {
        get
        {
            if (!InventoryManager.IsInventoryCollection(itemCollection)) return 0;
            if (generateItems && !isFilled) Generate();
            return InventoryManager.CountLeftOver(contents, given: currentStackSize == 1 ? [ItemAmountRow.Whole(this)] : []);
        }
    }

    public override int Use()
    {
        int allowed = base.Use();
        if (allowed < 0) return allowed;
        if (!InventoryManager.IsInventoryCollection(itemCollection))
        {
            ItemSounds.Refuse(this, "Inventory/OpenInBag_Label");
            return Refused;
        }
        int left = PlacesMissing;
        string names = Listed;
        if (left > 0)
        {
            string missing = Translations.Fill(Translations.Format("Inventory/PlacesMissing"), ("count", left));
            if (InventoryManager.GetCountEmptySlotsInventory() == 0) missing = $"{InventoryLangDatabase.InventoriesAreFull} {missing}";
            bool IsStillShut() => !IsDestroyed && isFilled == generateItems && PlacesMissing > 0;
            InventoryManager.langDatabase.collectionFull.ShowWhile(IsStillShut, names, description, missing);
            return Refused;
        }
        isFilled = false;
        currentStackSize--;
        NotifyItemUsed(1, alsoNotifyCollection: true);
        InventoryManager.AddItems([.. contents.Select(static row => ItemPieces.Of(row.item, row.amount))]);
        AudioManager.AudioPlayOneShot(audioClipWhenUsed);
        InventoryManager.langDatabase.unpacked.Show(nameLocalize, description, string.Join(", ", contents.Select(static row => $"{row.item.nameLocalize} × {row.amount}")));
        GameAnaliticsManager.Instance?.OpenDealBox(names);
        listeners.Value.Call(listener => listener(this, names), "A parcel was opened");
        return 1;
    }

    private void Generate()
    {
        isFilled = true;
        var drawn = InventoryItemGenerator.Generate(filterGroups, minAmountTotal, maxAmountTotal);
        contents = Array.ConvertAll(drawn, item => new ItemAmountRow(ItemManager.database.items[item.ID], item.currentStackSize));
        foreach (var item in drawn) item.Object.Destroy();
    }
}
