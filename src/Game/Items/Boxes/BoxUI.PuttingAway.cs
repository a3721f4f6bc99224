using Tavrel.Game.Crafting;
using Tavrel.Game.Hero;

namespace Kestrin.Holdfast;

/// <summary>What the hero doesn't need on the way, and how it gets into his boxes.</summary>
public sealed partial class BoxUI
{
    /// <summary>With so many of a material at home, nobody misses what he throws away on the way.</summary>
    private const int Plenty = 20;

    /// <summary>In coins for one piece: a police badge is rubbish as well.</summary>
    private const float DearRubbish = 1;

    /// <summary>Also for one piece: stamps, a lipstick, whatever somebody has kept.</summary>
    private const float Dear = 3;

    private const float NearlyBroken = .25f, HalfWorn = .5f;

    /// <summary>Cards are of a kind of their own.</summary>
    private static readonly ItemName[] kept = [ItemName.Resources_SwallowedKey, ItemName.Resources_CageKey, ItemName.Resources_FishBait];

    /// <summary>What the hero carries and has no use for on the way: rubbish first, then what is nearly worn out, then the cheapest.</summary>
    public IEnumerable<InventoryItemBase> Surplus => InventoryManager.GetItemInventory().Where(IsSurplus)
        .OrderByDescending(own => IsJunk(own) || IsKnownPlan(own))
        .ThenByDescending(static own => own is EquippableInventoryItem { extendBySlots: 0 } && own.DurabilityPercentage < NearlyBroken)
        .ThenBy(static own => own.Worth());

    /// <summary>
    /// What he can do without for good, which is less: nothing dear or singular, nothing that his next tasks take, and no clothes that are better
    /// than those he wears.
    /// </summary>
    public IEnumerable<InventoryItemBase> LeastMissed
    {
        get
        {
            IReadOnlyDictionary<ItemName, int>? provisions = null;
            Dictionary<uint, long> left = [];
            foreach (var own in Surplus)
            {
                if (IsSingular(own) || own is { isDroppable: false } or { IsSpecial: true } || InventoryManager.IsBetterThanWorn(own) || IsNextToWear(own)) continue;
                if (PartUses.IsKeepsake(own)) continue;
                if (own is not EquippableInventoryItem && own.Coins >= Dear) continue;
                if (!left.TryGetValue(own.ID, out long all)) all = InventoryManager.GetItemCount(own.ID) + HomeStock.Stored(own.ID);
                long without = all - own.currentStackSize;
                if (without < (provisions ??= Provisions()).GetValueOrDefault((ItemName)own.ID)) continue;
                left[own.ID] = without;
                yield return own;
            }
        }
    }

    /// <summary>As the player would choose: rubbish, then gear that is worn out or of which he carries better, and materials last.</summary>
    public IEnumerable<InventoryItemBase> FirstToGo =>
        Rubbish.Concat(LeastMissed.Where(static own => own is EquippableInventoryItem)).Concat(WeakerTools).Concat(LeastMissed).Distinct();

    /// <summary>It protects as well as what he wears in its place, and that is wearing out.</summary>
    private static bool IsNextToWear(InventoryItemBase own) => InventoryManager.WornInPlaceOf(own) is { } worn && worn.categoryName == own.categoryName
        && worn.DurabilityPercentage < HalfWorn && own.DurabilityPercentage > worn.DurabilityPercentage && InventoryManager.ArmourOf(own) >= InventoryManager.ArmourOf(worn);

    /// <summary>Of those for the same work, all but the best sound one. The one in his hand isn't among them, but may be the best.</summary>
    private static IEnumerable<InventoryItemBase> WeakerTools
    {
        get
        {
            var held = InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon);
            return InventoryManager.GetItemInventory().Append(held).OfType<EquippableInventoryItem>().GroupBy(WorkOf)
                .Where(static work => work.Key != null)
                .SelectMany(static work => work.OrderBy(static own => own.DurabilityPercentage < NearlyBroken).ThenByDescending(static own => own.Worth()).Skip(1))
                .Where(own => own != held && own is { isUniqueQuestItem: false, isDroppable: true, IsSpecial: false }).OrderBy(static own => own.Worth());
        }
    }

    /// <summary>None if it is no tool.</summary>
    private static string? WorkOf(InventoryItemBase item) =>
        PlayerMainCharacterController.Instance?.Instruments.Find(tool => tool.InstrumentBase.ID == item.ID)?.Work;

    /// <summary>What can be thrown away at once, such as empty bottles and plans that he knows.</summary>
    public IEnumerable<InventoryItemBase> Rubbish => LeastMissed.Where(IsRubbish);

    /// <summary>Whether nobody would miss it: rubbish, a little of what grows everywhere, and materials of which there are plenty at home.</summary>
    public bool IsJunk(InventoryItemBase item) => !IsWanted((ItemName)item.ID) && (ItemNameCategory?)item.category?.ID switch
    {
        ItemNameCategory.Trash => item.Coins is > 0 and < DearRubbish,
        ItemNameCategory.MinedResources when item.Worth() < LittleWorth => true,
        ItemNameCategory.Resources or ItemNameCategory.MinedResources => HomeStock.Stored(item.ID) >= Plenty,
        _ => false,
    };

    /// <summary>Whether <see cref="PutAway"/> would move anything.</summary>
    public bool CanPutAway => Shown is { onlyGives: false } open
        && Surplus.Any(own => own.isStorable && (CanAddItem(own) || HomeStock.HasFreeSlot(except: open))
            || !open.ExistItem((int)own.ID) && HomeStock.CanJoinAlike(own.ID, except: open));

    /// <summary>All that is in the hero's bags, as far as there is room.</summary>
    public void GiveAll() => Give(static _ => true);

    /// <summary>
    /// What the hero has no use for on the way. At home it joins its like, in whichever box that lies; the rest goes into this one, and when that
    /// is full, into the others.
    /// </summary>
    public void PutAway()
    {
        if (Shown is not { onlyGives: false } open) return;
        List<(BoxTrigger Taker, uint Kind)> joined = [];
        foreach (uint kind in Surplus.Select(item => item.ID).Distinct().ToArray())
            if (!open.ExistItem((int)kind)) joined.AddRange(HomeStock.JoinAlike(kind, except: open).Select(taker => (taker, kind)));
        Give(IsSurplus);
        StowInFreeSlots(joined, except: open);
    }

    /// <summary>Whether <see cref="Stow"/> would move anything.</summary>
    public bool CanStow => HomeStock.Boxes.Any()
        && Surplus.Any(static own => own.isStorable && (HomeStock.HasFreeSlot(except: null) || HomeStock.CanJoinAlike(own.ID, except: null)));

    /// <summary>As <see cref="PutAway"/>, without opening a box: at home, each thing goes into whichever has its like, or room.</summary>
    public void Stow()
    {
        List<(BoxTrigger Taker, uint Kind)> stowed = [];
        foreach (uint kind in Surplus.Where(static own => own.isStorable).Select(static own => own.ID).Distinct().ToArray())
            stowed.AddRange(HomeStock.JoinAlike(kind, except: null).Select(taker => (taker, kind)));
        StowInFreeSlots(stowed, except: null);
    }

    /// <summary>Whatever still stays with him is named.</summary>
    private void StowInFreeSlots(List<(BoxTrigger Taker, uint Kind)> stowed, BoxTrigger? except)
    {
        int joined = except == null ? 0 : stowed.Count;
        foreach (var own in Surplus.Where(static own => own.isStorable).Reverse().ToArray())
            if (HomeStock.HasFreeSlot(except)) stowed.Add((HomeStock.PutAway(own, except), own.ID));
        var texts = InventoryManager.langDatabase;
        Tell(joined > 0 && joined == stowed.Count ? texts.joinedAlike : texts.stowed, stowed, except == null ? null : HomeStock.NameOf(except));
        string left = Listed(Surplus.Where(static own => own.isStorable).Select(static own => own.nameLocalize));
        if (left.Length > 0) InventoryManager.langDatabase.boxesFull.Show(left);
    }

    /// <summary>One line, since a second would lie over the title of the bag.</summary>
    private static void Tell(InventoryMessage notice, List<(BoxTrigger Taker, uint Kind)> moved, string? ownTitle = null)
    {
        const int MostNamed = 3;
        string[] boxes = [.. moved.Select(static one => HomeStock.NameOf(one.Taker)).Distinct()];
        if (boxes.Length == 0) return;
        string things = Listed(moved.Select(static one => ItemManager.database.items[one.Kind].nameLocalize), MostNamed), where = $"“{boxes[0]}”";
        if (boxes.Length > 1) where = Translations.Fill(Translations.Format("Inventory/SeveralBoxes"), ("count", boxes.Length));
        else if (boxes[0] == ownTitle) where = Translations.Format("Inventory/AnotherBox");
        notice.Show(things, where);
    }

    /// <summary>No more than can be read in passing.</summary>
    public static string Listed(IEnumerable<string> names, int most = 5)
    {
        string[] all = [.. names.Distinct()];
        if (all.Length <= most + 1) return string.Join(", ", all);
        return Translations.Fill(Translations.Format("Inventory/AndMore"), ("things", string.Join(", ", all[..most])), ("count", all.Length - most));
    }

    private void Give(Func<InventoryItemBase, bool> isMeant)
    {
        if (!takesThings) return;
        foreach (var item in InventoryManager.GetItemInventory())
            if (item.isStorable && isMeant(item) && CanAddItem(item)) AddItemAndRemove(item);
    }

    /// <summary>Food, medicine, weapons, tools, bags and keys stay with him, and so does what a task wants, what can be opened, and bait for his net.</summary>
    private bool IsSurplus(InventoryItemBase item) => !IsWanted((ItemName)item.ID) && !kept.Contains((ItemName)item.ID) && item is not ItemPouchInventoryItem && (ItemNameCategory?)item.category?.ID switch
    {
        ItemNameCategory.Clothes => item is EquippableInventoryItem { extendBySlots: 0 },
        ItemNameCategory.Resources or ItemNameCategory.MinedResources or ItemNameCategory.Trash or ItemNameCategory.Furniture
            or ItemNameCategory.HomeFurniture or ItemNameCategory.Building or ItemNameCategory.Mechanism => true,
        ItemNameCategory.Weapons => IsSpare(item),
        _ => false,
    };

    /// <summary>Unlike materials, which he may have gathered for something.</summary>
    private bool IsRubbish(InventoryItemBase item) => IsKnownPlan(item) || IsJunk(item) && item.categoryName == nameof(ItemNameCategory.Trash);

    /// <summary>He won't find another: a task's own thing, or a plan that he hasn't read yet.</summary>
    private static bool IsSingular(InventoryItemBase item) => item.isUniqueQuestItem || item is ConsumableInventoryItem { IsUnreadPlan: true };

    private static bool IsKnownPlan(InventoryItemBase item) => item is ConsumableInventoryItem { IsKnownPlan: true };

    /// <summary>
    /// Of several alike, the soundest stays with him. At home, a nearly broken weapon that is no tool goes too if his hand holds one that is sound and
    /// strikes as hard, but not the one that he draws next.
    /// </summary>
    private static bool IsSpare(InventoryItemBase item) =>
        HomeStock.Boxes.Any() && item.DurabilityPercentage < NearlyBroken && item != PlayerMainCharacterController.Instance?.WeaponTurns.Next
            && InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon) is { DurabilityPercentage: >= NearlyBroken } held
            && WeaponStats.Of(held).Damage >= WeaponStats.Of(item).Damage
            && PlayerMainCharacterController.Instance?.Instruments.Exists(tool => tool.InstrumentBase.ID == item.ID) == false
        || Array.Exists(InventoryManager.GetAllCurrentEquippableItemsInventory(), own => own.ID == item.ID && own.DurabilityPercentage >= item.DurabilityPercentage)
        || InventoryManager.GetItemInventory().Any(other => other.ID == item.ID
            && (other.DurabilityPercentage, item.index).CompareTo((item.DurabilityPercentage, other.index)) > 0);
}
