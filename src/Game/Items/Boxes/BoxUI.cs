using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>The slots of whichever box is open. There is one for all boxes.</summary>
public sealed partial class BoxUI : ItemCollectionBase, ICollectionSaver
{
    private const string CarHint = "Inventory_HintBox_TakeAll";
    private const int MostInSmallFind = 5;

    /// <summary>What lies in it isn't his, and he hasn't yet taken what he has room for.</summary>
    private bool isFound;

    /// <summary>What lay in it when it was opened.</summary>
    private readonly HashSet<InventoryItemBase> contents = [];

    /// <summary>What he has put into finds, or has left there for something that he took. Whoever looks in again doesn't want it back for the next thing.</summary>
    private readonly HashSet<InventoryItemBase> leftBehind = [];

    /// <summary>
    /// What others have put into a box of his own, or a task has sent him there for, as long as he hasn't taken it or closed the box; away from home, all
    /// that lies in somebody's box.
    /// </summary>
    private readonly HashSet<InventoryItemBase> news = [];

    /// <summary>The box that is open, or none.</summary>
    public BoxTrigger? Shown { get; private set; }

    /// <summary>What stands over it: a term, or the name by which the hero tells his own from each other.</summary>
    public string title { get; private set; } = "";
    public bool isLoot => Shown?.isLoot == true;
    public string uniqueName => Shown?.uniqueName ?? "";

    /// <summary>The saver of a box that was built at home.</summary>
    public ObjectSaverLoader? oSL => Shown?.Object.Get<ObjectSaverLoader>();
    public bool isBuilding => oSL != null;

    /// <summary>The item of a built storage box, which can be upgraded and labelled; -1 for any other.</summary>
    public int itemID => Shown?.Object.Get<BuildingController>()?.buildingItem?.BuildingInventoryItem.resultItem is { } item
        && (ItemName)item.ID is ItemName.Furniture_Box or ItemName.Furniture_MiddleBox or ItemName.Furniture_BigBox or ItemName.Furniture_Rack
        ? (int)item.ID : -1;

    public bool isBox => itemID >= 0;

    /// <summary>Whether anything can be taken out, be it money.</summary>
    public bool HasSomething => !isEmpty || currenciesGroup.lookups.Exists(static money => money.amount > 0);

    /// <summary>What he has put into it since it was opened.</summary>
    private IEnumerable<InventoryItemBase> PutIn => Held.Where(item => !contents.Contains(item));

    /// <summary>Whether all that lies in a find he has put in or left there himself.</summary>
    internal bool HoldsOnlyHisOwn => isLoot && !isEmpty && Held.All(item => leftBehind.Contains(item) || !contents.Contains(item));

    /// <summary>Whether he keeps things in a find, or has left them there for others. A held key doesn't take all of that.</summary>
    public bool HoldsHisOwn => isLoot && Held.Any(leftBehind.Contains);

    /// <summary>A few things that were found.</summary>
    public bool IsSmallFind => isLoot && Held.Count() is > 0 and <= MostInSmallFind;

    /// <summary>Whether a task now asks for such an item.</summary>
    public Func<ItemName, bool> IsAskedFor = static _ => false;

    /// <summary>Whether a task will want such an item of the hero, now or later.</summary>
    public Func<ItemName, bool> IsWanted = static _ => false;

    /// <summary>Whether a running task wants such an item, or has the hero make something of it; or he has said that somebody will.</summary>
    public Func<ItemName, bool> HasUseFor = static _ => false;

    /// <summary>The name of the task that has use for such an item, if any does.</summary>
    public Func<ItemName, string?> TaskFor = static _ => null;

    /// <summary>Whether tasks have wanted such an item, and none will any more.</summary>
    public Func<ItemName, bool> IsDoneWith = static _ => false;

    /// <summary>Whether a task now has the hero use such an item.</summary>
    public Func<ItemName, bool> IsToBeUsed = static _ => false;

    /// <summary>Whether a task has the hero sell what he can spare.</summary>
    public Func<bool> HasHimSell = static () => false;

    /// <summary>Whether a task now sends the hero to that box for such an item.</summary>
    public Func<BoxTrigger, ItemName, bool> IsSentFor = static (_, _) => false;

    /// <summary>What tasks will take from the hero, those that come next among them, and how many of each.</summary>
    public Func<IReadOnlyDictionary<ItemName, int>> Provisions = static () => new Dictionary<ItemName, int>();

    /// <summary>Whether anything may be put in.</summary>
    public bool takesThings => Shown is { onlyGives: false };

    /// <summary>Whether something lies in it that isn't his, and he hasn't yet taken what he has room for.</summary>
    public bool IsForTheTaking => HasSomething && isFound;

    /// <summary>The use key has opened a box of his own, and closes it again: it never empties one.</summary>
    public bool ClosesByUse => Shown is { isLoot: false, onlyGives: false } && !IsForTheTaking;

    /// <summary>Whether taking all leaves his own things there, and takes only what others have put to them or a task has sent him for.</summary>
    public bool TakesOnlyNews => news.Count > 0 && !Held.All(news.Contains);

    /// <summary>Whether a task has sent him for what he takes here.</summary>
    public bool IsForATask => Shown is { } box && news.Any(item => IsSentFor(box, (ItemName)item.ID));

    /// <summary>
    /// As <see cref="TakeAll"/>, for one slot. Better clothes that a full bag has no room for change places with what is worn.
    /// </summary>
    public bool Take(uint slot)
    {
        if (this[slot].item is not { } item) return false;
        PutOn(item);
        if (item.itemCollection != this || Take(item)) return true;
        if (InventoryManager.IsBetterThanWorn(item) && InventoryWindow.Instance?.equipmentRules.PutOnOrOff((EquippableInventoryItem)item) == true) return true;
        SayFull(item);
        return false;
    }

    /// <summary>Whether <see cref="Take(uint)"/> puts it on him or into his hand.</summary>
    public static bool WouldPutOn(InventoryItemBase item) =>
        FreePlaceFor(item) != null || InventoryManager.IsBetterThanWorn(item) && !InventoryManager.CanAddItemLight(item);

    public void SortAll() => SortCollection();

    /// <summary>Money takes no slot.</summary>
    public override bool SetItem(uint slot, InventoryItemBase? item)
    {
        if (item is not CurrencyInventoryItem { currency: { } currency } money) return base.SetItem(slot, item);
        return AddCurrency(currency, money.amount);
    }

    public override List<ItemUsability> GetExtraItemUsabilities(List<ItemUsability> usabilities) =>
        [new("Box", item => InventoryManager.AddItemAndRemove(item)), .. usabilities];

    void ICollectionSaver.Save(bool anyway) => Shown.OrNone()?.WriteDown();

    /// <summary>Takes over what is in the box, without a word to anybody.</summary>
    internal void Hold(BoxTrigger box)
    {
        Shown = null;
        Clear(fireEvents: false);
        Resize((uint)box.items.Length, force: true);
        for (uint i = 0; i < collectionSize; i++)
        {
            if (box.items[i].OrNone() is not { } item) continue;
            item.currentStackSize = Math.Min(item.currentStackSize, Math.Max(1, item.maxStackSize));
            ItemPieces.Park(item);
            this[i].item = item;
            this[i].Repaint();
        }
        foreach (var money in box.currencies) AddCurrency(money);
        Shown = box;
        title = HomeStock.IsOwn(box) ? HomeStock.NameOf(box) : box.Title;
        news.Clear();
        bool isAway = Scenes.Active.Name != nameof(SceneName.Home);
        if (!box.isLoot && !box.onlyGives)
            news.UnionWith(Held.Where(item => isAway || HomeStock.IsNewIn(box, item) || IsSentFor(box, (ItemName)item.ID)));
        leftBehind.RemoveWhere(static left => left.OrNone() == null || InventoryManager.IsInventoryCollection(left.itemCollection));
        bool isLeft = box.isLoot && !isEmpty && Held.All(leftBehind.Contains);
        isFound = !isLeft && (box.isLoot || box.onlyGives || news.Count > 0);
        contents.Clear();
        contents.UnionWith(Held);
        NotifyResized(collectionSize, collectionSize);
    }

    /// <summary>Without a box it has no slots, so nothing can be put where nobody keeps it.</summary>
    internal void Release()
    {
        if (isLoot) leftBehind.UnionWith(PutIn);
        if (Shown is { } seen) HomeStock.Know(seen);
        Shown = null;
        if (IsDestroyed) return;
        Clear(fireEvents: false);
        Resize(0, force: true);
    }

    protected override void Created()
    {
        base.Created();
        GameManager.CollectionSavers.Add(this);
        Changed += () => Shown?.Follow();
        OnAddedItem += (items, _, _) =>
        {
            isFound &= Held.Any(isLoot ? contents.Contains : news.Contains); // the key is still for those
            TakeBack(items);
        };
        OnRemovedItem += (item, id, slot, amount) => Shown?.ItemTaken(item, id, slot, amount);
        OnCurrencyChanged += (_, _) => Shown?.MoneyChanged();
    }

    /// <summary>Only if nothing is worn in its place.</summary>
    internal static bool PutOn(InventoryItemBase? item) => FreePlaceFor(item) is { } place && ((EquippableInventoryItem)item!).Equip(place);

    private bool Take(InventoryItemBase item)
    {
        if (JoinsPocket(item)) return true;
        bool hasSlot = InventoryManager.GetCountEmptySlotsInventory() > 0 && InventoryManager.GetBestLootCollectionForItem(item) != null;
        if (FillUp(item, alsoPocket: !hasSlot)) return true;
        return hasSlot ? InventoryManager.AddItemAndRemove(item) : InventoryManager.PutIntoPocket(item);
    }
}
