using Kestrin.Holdfast;
using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>What the hero has to make things from: his bag and, at home, the boxes that he has built and the one that he found there.</summary>
public static class HomeStock
{
    public const string StartBoxName = "box_home_init";

    /// <summary>With the name of a box: the kinds that are new to the hero there.</summary>
    private const string NewIn = "NewInBox_";

    /// <summary>The number under which the home's record files the first box.</summary>
    private const int StartBoxId = 918091144;

    /// <summary>What the boxes at home held when the hero came to this place. Nothing changes it while he is there, so it is read once.</summary>
    private static readonly PerRun<(Scene? Since, Dictionary<uint, uint> Counted)> leftAtHome = new(() => (null, []));

    /// <summary>In the order in which they give; none away from home.</summary>
    public static IEnumerable<BoxTrigger> Boxes =>
        Scenes.Active.Name != "Home" ? [] : BoxTriggerCache.Instance.GetAll().Where(IsOwn).OrderBy(box => box.uniqueName == StartBoxName);

    /// <summary>Those that can be opened. What lies in a ruin still serves for a craft, but nothing more is put there.</summary>
    public static IEnumerable<BoxTrigger> WholeBoxes =>
        Boxes.Where(static box => box.Object.GetInChildren<BuildingController>() is not { buildingItem.IsRuin: true });

    public static IEnumerable<InventoryItemBase> InBoxes => Boxes.SelectMany(box => box.items).Where(item => item != null)!;

    public static uint Count(uint itemID, bool checkBank = false) => InventoryManager.GetItemCount(itemID, checkBank) + InReach(itemID);

    /// <summary>How many lie in his boxes at home, wherever he is himself.</summary>
    public static uint Stored(uint itemID)
    {
        if (Scenes.Active.Name == nameof(SceneName.Home)) return InReach(itemID);
        if (leftAtHome.Value.Since != Scenes.Active) leftAtHome.Value = (Scenes.Active, []);
        var counted = leftAtHome.Value.Counted;
        if (!counted.TryGetValue(itemID, out uint stored)) counted[itemID] = stored = InBuiltBoxes(itemID) + InStartBox(itemID);
        return stored;
    }

    /// <summary>Whether the hero keeps things in it at home.</summary>
    public static bool IsOwn(BoxTrigger box) =>
        Scenes.Active.Name == nameof(SceneName.Home) && (box.uniqueName == StartBoxName || box.Object.Get<ObjectSaverLoader>() != null);

    /// <summary>The box of the open place that hands such things out, such as the crate in the garden. It isn't his, so he has to take them.</summary>
    public static BoxTrigger? Handout(uint itemID)
    {
        var all = BoxTriggerCache.Instance.GetAll();
        for (int i = 0; i < all.Count; i++)
            if (all[i].onlyGives && all[i].ExistItem((int)itemID)) return all[i];
        return null;
    }

    /// <summary>The name of the box at hand that holds such things; none if they lie in several.</summary>
    public static string? BoxWith(uint itemID) =>
        Boxes.Where(box => box.ExistItem((int)itemID)).Take(2).ToArray() is [var only] ? NameOf(only) : null;

    /// <summary>The names of the boxes at hand that hold such things, first that with most of them.</summary>
    public static IEnumerable<string> BoxesWith(uint itemID) => Boxes.Where(box => box.ExistItem((int)itemID))
        .OrderByDescending(box => box.items.Sum(item => item?.ID == itemID ? item.currentStackSize : 0)).Select(NameOf);

    /// <summary>Tells how many lie at home and, to whoever is there, in which box; null if there are none.</summary>
    public static string? WhereStored(uint itemID)
    {
        uint stored = Stored(itemID);
        if (stored == 0) return WhereFinished(itemID);
        BoxTrigger[] holders = [.. Boxes.Where(box => box.ExistItem((int)itemID))];
        string term = holders.Length switch { 0 => "Inventory/StoredAtHome", 1 => "Inventory/StoredIn", _ => "Inventory/StoredMostlyIn" };
        var fullest = holders.MaxBy(box => box.items.Sum(item => item?.ID == itemID ? item.currentStackSize : 0));
        return Translations.Fill(Translations.Format(term), ("count", stored), ("box", fullest == null ? "" : NameOf(fullest)));
    }

    /// <summary>The same in two words, for a slot that asks for it; null if there are none.</summary>
    public static string? NoteOf(uint itemID) => Stored(itemID) is > 0 and var stored ? string.Format(Translations.Format("Crafting/AtHome"), stored) : null;

    /// <summary>Tells how many lie done at a bench of his, from which nothing else takes them; null if there are none.</summary>
    /// <param name="term">Words a {count} and a {bench}.</param>
    public static string? WhereFinished(uint itemID, string term = "Inventory/Finished")
    {
        var (bench, count) = Scenes.Active.Name != nameof(SceneName.Home) ? BenchesLeft.WithMost(itemID)
            : World.FindAll<CraftingLayout>().Select(bench => (bench.craftingCategory.nameLocalize, bench.CountDone(itemID))).DefaultIfEmpty().MaxBy(static done => done.Item2);
        return count == 0 ? null : Translations.Fill(Translations.Format(term), ("count", count), ("bench", Translations.InSentence(bench)));
    }

    /// <summary>The title of one of his boxes. Where others have the same, it says beside what this one stands.</summary>
    public static string NameOf(BoxTrigger box)
    {
        string title = box.TitleInWords;
        BoxTrigger[] alike = [.. Boxes.Where(other => other.TitleInWords == title)];
        if (alike.Length < 2 || ThingBeside(box, alike) is not { } thing) return title;
        return Translations.Fill(Translations.Format("BoxTitle/Beside"), ("box", title), ("thing", Translations.InSentence(thing)));
    }

    /// <summary>
    /// The nearest piece of furniture of which the house has only one, and that stands nearer to this box than to those that are like it. A box
    /// without any gets one that is left over, so that no two have the same.
    /// </summary>
    private static string? ThingBeside(BoxTrigger box, BoxTrigger[] alike)
    {
        var single = BuildingAssistant.Instance?.buildedItemsGO
            .Where(static built => built.buildingItem.BuildingInventoryItem is { IsFurnitureLike: true, isBox: false, resultItem: not null })
            .GroupBy(static built => FirstTier(built.buildingItem.BuildingInventoryItem.resultItem!)).Where(static kind => kind.Count() == 1)
            .Select(static kind => (Name: kind.Key.nameLocalize, At: kind.First().buildingItemGO.Position)).ToArray() ?? [];
        var pairs = from thing in single
                    let nearest = alike.MinBy(other => Vector3.Distance(thing.At, other.Position))
                    from other in alike
                    orderby other != nearest, Vector3.Distance(thing.At, other.Position)
                    select (Box: other, thing.Name);
        List<(BoxTrigger Box, string Name)> beside = [];
        foreach (var pair in pairs)
            if (!beside.Exists(made => made.Box == pair.Box || made.Name == pair.Name)) beside.Add(pair);
        return beside.Find(pair => pair.Box == box).Name;
    }

    /// <summary>A better garden bed is still the garden bed.</summary>
    private static InventoryItemBase FirstTier(InventoryItemBase piece) =>
        Enum.TryParse(piece.name.Split("Tier")[0], out ItemName first) ? ItemManager.database[first] : piece;

    /// <summary>How many wait at home for a hero who is elsewhere.</summary>
    public static uint OutOfReach(uint itemID) => Stored(itemID) - InReach(itemID);

    public static bool Has(IEnumerable<ItemAmountRow> rows, uint times = 1) =>
        rows.GroupBy(row => row.item.ID).All(kind => Count(kind.Key) >= kind.Sum(row => row.amount) * times);

    /// <summary>From the bag first. Ask <see cref="Has"/> before: what isn't there is not missed.</summary>
    /// <param name="startBoxFirst">Building empties the starting box before the built ones; benches do it the other way round.</param>
    public static void Take(IEnumerable<ItemAmountRow> rows, bool startBoxFirst = false)
    {
        foreach (var (item, amount) in rows) TakeFromBoxes(item.ID, amount - InventoryManager.RemoveItem(item.ID, amount), startBoxFirst);
    }

    /// <summary>Whether such a thing would find room on its like.</summary>
    public static bool CanJoinAlike(uint itemID, BoxTrigger? except) => WholeBoxes.Any(box => box != except
        && Array.Exists(box.items, stack => stack?.ID == itemID && stack.currentStackSize < stack.maxStackSize));

    /// <summary>Moves the item out of the bag onto begun stacks of the same kind, as far as those have room.</summary>
    /// <returns>The boxes that they went into.</returns>
    public static List<BoxTrigger> JoinAlike(uint itemID, BoxTrigger? except)
    {
        List<BoxTrigger> takers = [];
        uint left = InventoryManager.GetItemCount(itemID);
        foreach (var box in WholeBoxes.Where(box => box != except).ToArray())
        {
            uint before = left;
            foreach (var stack in box.items)
            {
                if (stack == null || stack.ID != itemID || stack.currentStackSize >= stack.maxStackSize) continue;
                uint part = Math.Min(left, stack.maxStackSize - stack.currentStackSize);
                stack.currentStackSize += part;
                left -= part;
            }
            if (left == before) continue;
            InventoryManager.RemoveItem(itemID, before - left);
            WriteDown(box);
            takers.Add(box);
        }
        return takers;
    }

    public static bool HasFreeSlot(BoxTrigger? except) => WithRoom(except).Any();

    public static int CountFreeSlots() =>
        WholeBoxes.Sum(static box => Math.Max(box.BoxSize, box.items.Length) - box.items.Count(static item => item != null));

    /// <summary>The boxes with a free slot. A box that has never been opened has no slots yet, and counts.</summary>
    private static IEnumerable<BoxTrigger> WithRoom(BoxTrigger? except) =>
        WholeBoxes.Where(box => box != except && (box.items.Length < box.BoxSize || Array.Exists(box.items, static item => item == null)));

    /// <summary>A whole stack out of the bag, into a free slot of the box that suits it best.</summary>
    /// <returns>The box that has taken it.</returns>
    public static BoxTrigger PutAway(InventoryItemBase stack, BoxTrigger? except = null)
    {
        var box = BestFor(stack, WithRoom(except)) ?? Boxes.Last();
        stack.itemCollection!.RemoveItem(stack);
        box.AddItem(stack);
        WriteDown(box);
        return box;
    }

    /// <summary>Whether such a thing is kept in the open box, or no other box with room is a better place for it.</summary>
    /// <param name="isForAll">The player has opened it empty, so it takes whatever no other is kept for.</param>
    public static bool Suits(BoxTrigger open, InventoryItemBase item, bool isForAll) =>
        open.ExistItem((int)item.ID) || BestFor(item, WithRoom(except: open).Prepend(open), open, isForAll) == open;

    /// <summary>
    /// Where most is of its sort, and else where least is of another. Among those, an open box that holds mostly other things comes last: the
    /// player may have opened it for them. Nobody looks for anything but food in a sink or refrigerator.
    /// </summary>
    private static BoxTrigger? BestFor(InventoryItemBase item, IEnumerable<BoxTrigger> boxes, BoxTrigger? open = null, bool isForAll = false)
    {
        var sort = SortOf(item);
        return boxes.MaxBy(box =>
        {
            int alike = box.items.Where(static held => held != null).Sum(held => SortOf(held!) == sort ? 1 : -1);
            return (IsForIt: sort == ItemNameCategory.Food || !IsForFood(box), KeepsItsSort: alike > 0, IsMeant: box == open == isForAll, alike);
        });
    }

    private static bool IsForFood(BoxTrigger box) => box.Object.GetInChildren<FurnitureStatAffector>() != null;

    /// <summary>What one would keep in the same box.</summary>
    private static ItemNameCategory? SortOf(InventoryItemBase item) => (ItemNameCategory?)item.category?.ID switch
    {
        ItemNameCategory.MinedResources => ItemNameCategory.Resources,
        ItemNameCategory.CollectiveFood or ItemNameCategory.CookedFood => ItemNameCategory.Food,
        ItemNameCategory.WeaponUnique or ItemNameCategory.Modifiers => ItemNameCategory.Weapons,
        ItemNameCategory.HomeFurniture or ItemNameCategory.Building or ItemNameCategory.Mechanism => ItemNameCategory.Furniture,
        var other => other,
    };

    /// <summary>Whether somebody else has put such things into that box since the hero last looked into it.</summary>
    public static bool IsNewIn(BoxTrigger box, InventoryItemBase item) =>
        PlayerPrefsExtend.GetString(NewIn + box.uniqueName).Split(',').Contains($"{item.ID}");

    /// <summary>The hero has looked into it, or put something there himself.</summary>
    public static void Know(BoxTrigger box)
    {
        if (PlayerPrefsExtend.HasKey(NewIn + box.uniqueName)) PlayerPrefsExtend.DeleteKey(NewIn + box.uniqueName);
    }

    /// <summary>The hero hasn't put it there, and has yet to find it.</summary>
    public static void MarkNew(BoxTrigger box, uint item)
    {
        string key = NewIn + box.uniqueName;
        PlayerPrefsExtend.SetString(key, $"{PlayerPrefsExtend.GetString(key)},{item}");
    }

    /// <summary>Puts something into the hero's first box, as if somebody had brought it.</summary>
    public static void Bring(InventoryItemBase? find)
    {
        if (find == null) return;
        var box = Boxes.Last();
        if (!box.ExistItem((int)find.ID)) MarkNew(box, find.ID);
        var alike = Array.Find(box.items, stack => stack?.ID == find.ID && stack.currentStackSize + find.currentStackSize <= stack.maxStackSize);
        if (alike != null) alike.currentStackSize += find.currentStackSize;
        else box.AddItem(ItemPieces.Of(find, find.currentStackSize));
        WriteDown(box);
    }

    /// <summary>Out of the boxes into the bag, as far as that has room.</summary>
    public static void Fetch(InventoryItemBase item, uint amount)
    {
        amount = Math.Min(amount, Count(item.ID) - InventoryManager.GetItemCount(item.ID));
        while (amount > 0 && !InventoryManager.CanAddItem(new ItemAmountRow(item, amount))) amount--;
        if (amount == 0) return;
        TakeFromBoxes(item.ID, amount);
        while (amount > 0)
        {
            var stack = ItemPieces.Stack(item, amount);
            amount -= stack.currentStackSize;
            InventoryManager.AddItems([stack]);
        }
    }

    public static void TakeFromBoxes(uint itemID, uint amount, bool startBoxFirst = false)
    {
        foreach (var box in Boxes.OrderByDescending(box => startBoxFirst && box.uniqueName == StartBoxName).ToArray())
        {
            uint before = amount;
            foreach (var stack in box.items)
            {
                if (amount == 0 || stack == null || stack.ID != itemID) continue;
                uint part = Math.Min(amount, stack.currentStackSize);
                amount -= part;
                stack.currentStackSize -= part;
                if (stack.currentStackSize > 0) continue;
                box.items[Array.IndexOf(box.items, stack)] = null;
                stack.Object.Destroy();
            }
            if (amount == before) continue;
            WriteDown(box);
        }
    }

    private static uint InReach(uint itemID) => (uint)InBoxes.Where(item => item.ID == itemID).Sum(item => item.currentStackSize);

    private static uint InBuiltBoxes(uint itemID) =>
        (uint)(GameManager.Instance?.ItemsBuilding().Where(stack => stack.isBox && stack.ID == itemID).Sum(stack => stack.amount) ?? 0);

    private static uint InStartBox(uint itemID)
    {
        if (GlobalSettingsLocations.Instance?.GetSettingLocation(SceneName.Home) is not { } home) return 0;
        var record = new LocationSaver { keySavingPP = home.GetKeyPP(), sceneName = SceneName.Home };
        if (!record.Load() || record.staticObjects.GetValueOrDefault(StartBoxId) is not { Length: > 0 } text) return 0;
        Box_LocationDataSO? box = null;
        record.TryRead(StartBoxName, () => box = JsonHelper.ReadRecord<Box_LocationDataSO>(text));
        return (uint)(box?.itemsList.Where(item => item.id == itemID).Sum(item => item.amount) ?? 0);
    }

    private static void WriteDown(BoxTrigger box)
    {
        box.WriteDown();
        box.Object.Get<ObjectSaverLoader>()?.Save(anyway: true);
    }
}
