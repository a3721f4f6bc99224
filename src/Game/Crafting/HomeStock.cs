using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>What the hero has to make things from: his bag and, at home, the boxes that he has built and the one that he found there.</summary>
public static class HomeStock
{
    public const string StartBoxName = "box_home_init";

    /// <summary>The number under which the home's record files the first box.</summary>
    private const int StartBoxId = 918091144;

    /// <summary>Nobody touches his boxes while he stays in another place, so their records are read once there.</summary>
    private static readonly PerRun<(Scene? Since, Dictionary<uint, uint> Counted)> leftAtHome = new(() => (null, []));

    /// <summary>In the order in which they give; none away from home.</summary>
    public static IEnumerable<BoxTrigger> Boxes => Scenes.Active.Name != "Home" ? [] : BoxTriggerCache.Instance.GetAll()
        .Where(box => box.uniqueName == StartBoxName || box.Object.Get<ObjectSaverLoader>() != null).OrderBy(box => box.uniqueName == StartBoxName);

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

    /// <summary>
    /// The title of the box at hand that holds such things; none if they lie in several. Where others have the same title, it says beside what this one
    /// stands.
    /// </summary>
    public static string? BoxWith(uint itemID)
    {
        if (Boxes.Where(box => box.ExistItem((int)itemID)).Take(2).ToArray() is not [var only]) return null;
        string title = only.TitleInWords;
        if (Boxes.Count(box => box.TitleInWords == title) == 1 || ThingBeside(only) is not { } thing) return title;
        return Translations.Fill(Translations.Format("BoxTitle/Beside"), ("box", title), ("thing", thing.ToLowerInvariant()));
    }

    /// <summary>The nearest piece of furniture of which the house has only one.</summary>
    private static string? ThingBeside(BoxTrigger box) => GameManager.Instance?.BuildingDataModel.GetBuiltFurniture()
        .Where(static piece => !piece.BuildingInventoryItem.isBox)
        .GroupBy(static piece => piece.BuildingInventoryItem.resultItem?.nameLocalize ?? "")
        .Where(static kind => kind.Key.Length > 0 && kind.Count() == 1)
        .MinBy(kind => Vector3.Distance(kind.First().CellItem.Centre, box.Position))?.Key;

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
    public static bool CanJoinAlike(uint itemID, BoxTrigger? except) => Boxes.Any(box => box != except
        && Array.Exists(box.items, stack => stack?.ID == itemID && stack.currentStackSize < stack.maxStackSize));

    /// <summary>Such things leave the bag as far as the stacks of their like have room.</summary>
    /// <returns>The boxes that they went into.</returns>
    public static List<BoxTrigger> JoinAlike(uint itemID, BoxTrigger? except)
    {
        List<BoxTrigger> takers = [];
        uint left = InventoryManager.GetItemCount(itemID);
        foreach (var box in Boxes.Where(box => box != except).ToArray())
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

    public static bool HasFreeSlot(BoxTrigger? except) => FirstWithRoom(except) != null;

    private static BoxTrigger? FirstWithRoom(BoxTrigger? except) =>
        Boxes.FirstOrDefault(box => box != except && Array.Exists(box.items, static item => item == null));

    /// <summary>A whole stack out of the bag, into a free slot of a box.</summary>
    /// <returns>That box.</returns>
    public static BoxTrigger PutAway(InventoryItemBase stack, BoxTrigger? except = null)
    {
        var box = FirstWithRoom(except) ?? Boxes.Last();
        stack.itemCollection!.RemoveItem(stack);
        box.AddItem(stack);
        WriteDown(box);
        return box;
    }

    /// <summary>Somebody else has put it into the first box for him.</summary>
    public static void Bring(InventoryItemBase? find)
    {
        if (find == null) return;
        var box = Boxes.Last();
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
        var box = record.Load() ? ContainerObject.Read<Box_LocationDataSO>(record.staticObjects.GetValueOrDefault(StartBoxId)) : null;
        return (uint)(box?.itemsList.Where(item => item.id == itemID).Sum(item => item.amount) ?? 0);
    }

    private static void WriteDown(BoxTrigger box)
    {
        box.WriteDown();
        box.Object.Get<ObjectSaverLoader>()?.Save(anyway: true);
    }
}
