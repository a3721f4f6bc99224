using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;

namespace Kestrin.Holdfast;

/// <summary>What makes room when the bag is full. One order holds for a find, for the boxes at home and for the bin.</summary>
public sealed partial class BoxUI
{
    /// <summary>Places that should be free. Nobody reads a list of more things before he agrees to it.</summary>
    private const int FreePlaces = 5;

    /// <summary>How much the hero would miss something. Of what counts alike, the cheapest goes first.</summary>
    private enum Missed
    {
        /// <summary>It can be thrown away at once, such as empty tins and plans that he knows.</summary>
        Rubbish,
        SpareGear,
        SpareFood,

        /// <summary>It grows everywhere, or there is plenty at home.</summary>
        Common,

        /// <summary>He has more of it.</summary>
        OneOfMany,
        Material,
        Food,

        /// <summary>Something that he has learned to make lacks it.</summary>
        Part,

        /// <summary>However worn it is, a kit makes it as good as new.</summary>
        SpareFineGear,

        /// <summary>A task has use for it.</summary>
        Planned,

        /// <summary>With this he fights, works or dresses.</summary>
        Gear,
    }

    private Missed RankOf(InventoryItemBase own) => own switch
    {
        _ when IsRubbish(own) => Missed.Rubbish,
        EquippableInventoryItem when !IsDispensable(own) || HasUseFor((ItemName)own.ID) => Missed.Gear,
        EquippableInventoryItem => IsFine(own) ? Missed.SpareFineGear : Missed.SpareGear,
        _ when HasUseFor((ItemName)own.ID) => Missed.Planned,
        _ when IsFood(own) => IsSpareFood(own) ? Missed.SpareFood : Missed.Food,
        _ when PartUses.IsLacking(own, Owned(own) - own.currentStackSize) => Missed.Part,
        _ when IsJunk(own) => Missed.Common,
        _ when HasMoreOf(own) => Missed.OneOfMany,
        _ => Missed.Material,
    };

    private IEnumerable<InventoryItemBase> InOrder(IEnumerable<InventoryItemBase> things) => things.OrderBy(RankOf).ThenBy(static own => own.Worth());

    private static bool HasMoreOf(InventoryItemBase own) => Owned(own) > own.currentStackSize;

    /// <summary>What may be thrown away: nothing that he takes to a buyer.</summary>
    public IEnumerable<InventoryItemBase> LeastMissed => Dispensable.Except(ForSale);

    /// <summary>Also what he has taken by hand: he may not have seen that it is no better than his own.</summary>
    private static IEnumerable<InventoryItemBase> SpareGear => InventoryManager.GetItemInventory().Where(IsDispensable);

    /// <summary>What he can do without for good: nothing dear or singular, nothing that his tasks take, and no gear that he needs.</summary>
    private IEnumerable<InventoryItemBase> Dispensable
    {
        get
        {
            IReadOnlyDictionary<ItemName, int>? provisions = null;
            Dictionary<uint, long> left = [];
            foreach (var own in InOrder(Surplus.Union(Carried.Where(IsSpareFood)).Union(SpareGear)))
            {
                if (RankOf(own) >= Missed.Planned || IsSingular(own) || own is { isDroppable: false } or { IsSpecial: true } || PartUses.IsKeepsake(own)) continue;
                if (own is not EquippableInventoryItem && own.Coins >= Dear) continue;
                if (!left.TryGetValue(own.ID, out long all)) all = Owned(own);
                long without = all - own.currentStackSize;
                if (without < (provisions ??= Provisions()).GetValueOrDefault((ItemName)own.ID)) continue;
                left[own.ID] = without;
                yield return own;
            }
        }
    }

    /// <summary>What may stay in a find. After what he can do without for good comes what he can eat and drink again soon, then what he has gathered.</summary>
    private IEnumerable<InventoryItemBase> Replaceable => Dispensable.Union(FoodForLater).Union(Surplus.Where(own => !IsSingular(own)));

    /// <summary>Unless he is hungry or thirsty already; what he needs less comes first.</summary>
    private IEnumerable<InventoryItemBase> FoodForLater => GameManager.Instance is not { } game ? []
        : Carried.Where(own => IsFood(own) && !HasUseFor((ItemName)own.ID) && NeedOf(own) >= WellFed).OrderByDescending(NeedOf)
            .ThenBy(static own => own.Worth());

    /// <summary>How full he is of what such food gives.</summary>
    private static float NeedOf(InventoryItemBase food) => IsDrink(food) ? GameManager.Instance!.water : GameManager.Instance!.hunger;

    /// <summary>He is on the map, before his home or on his way there. His boxes are better than the bin.</summary>
    public static bool IsOutsideHome => Scenes.Active.Name == nameof(SceneName.MapScene) && GlobalMap.GlobalMap.CheckCurrentLocation(LocationNameKey.Home);

    /// <summary>
    /// All rubbish. While few places are free, also gear that only fills a slot; or if that leaves a full bag, the one thing that he would miss least.
    /// </summary>
    public IEnumerable<InventoryItemBase> FirstToBin
    {
        get
        {
            int free = (int)InventoryManager.GetCountEmptySlotsInventory();
            if (IsOutsideHome || free >= FreePlaces) return LeastMissed.Where(IsRubbish);
            InventoryItemBase[] least = [.. LeastMissed], useless = [.. least.Where(own => RankOf(own) <= Missed.SpareGear).Take(FreePlaces - free)];
            return useless.Length > 0 || free > 0 ? useless : least.Take(1);
        }
    }

    /// <summary>Nobody has to be asked twice about that.</summary>
    public bool BinsOnlyRubbish => FirstToBin.All(IsRubbish);

    /// <summary>What stays in an open find so that more of it fits into his bag: something for each thing that he would rather have.</summary>
    public IEnumerable<(InventoryItemBase Own, InventoryItemBase Find)> Swaps
    {
        get
        {
            if (!isLoot || !takesThings) return [];
            List<(InventoryItemBase, InventoryItemBase)> swaps = [];
            List<InventoryItemBase> carried = [.. Replaceable.Where(own => !HasUseFor((ItemName)own.ID) && IsNoFind(own))];
            foreach (var find in WithoutRoom)
            {
                if (carried.Find(own => IsAskedFor((ItemName)find.ID) || GivesWayTo(find, own)) is not { } first) continue;
                carried.Remove(first);
                swaps.Add((first, find));
            }
            return swaps;
        }
    }

    public IEnumerable<InventoryItemBase> FirstToLeave => Swaps.Select(static swap => swap.Own);

    /// <summary>
    /// What the hero has no use for does so at once, and gear that he needs never. Anything else has to be worth much less, or cheap and of no use for
    /// what he lacks the find for.
    /// </summary>
    private bool GivesWayTo(InventoryItemBase find, InventoryItemBase own) => RankOf(own) switch
    {
        Missed.Rubbish or Missed.SpareGear => true,
        Missed.Gear => false,
        <= Missed.Material when IsLacking(find) && own.Coins < Dear => true,
        _ => own.Worth() * WorthASwap < find.Worth(),
    };

    /// <summary>Whether a task has use for it, or a plan that he has learned.</summary>
    private bool IsLacking(InventoryItemBase find) => HasUseFor((ItemName)find.ID) || PartUses.IsLacking(find, Owned(find));

    /// <summary>What may stay in a find without a button that names it.</summary>
    private IEnumerable<InventoryItemBase> LeftUnasked => Replaceable.Where(own => RankOf(own) != Missed.Gear);

    /// <summary>More of what lies there joins it in the bag.</summary>
    private bool IsNoFind(InventoryItemBase own) => !Held.Any(find => find.ID == own.ID);

    /// <summary>What of the open find needs a slot that the bag doesn't have, apart from what is no use to him and what he can wear from here.</summary>
    private IEnumerable<InventoryItemBase> WithoutRoom => Held.Except(leftBehind).Except(BetterGear)
        .Where(find => FreePlaceFor(find) == null && RoomOnStacks(find) < find.currentStackSize)
        .Where(find => IsAskedFor((ItemName)find.ID) || !IsJunk(find) && !IsRubbish(find) && !IsSpare(find))
        .OrderByDescending(find => IsAskedFor((ItemName)find.ID)).ThenByDescending(IsLacking).ThenByDescending(static find => find.Worth()).Skip(InventoryManager.GetCountEmptySlotsInventory());

    private static long RoomOnStacks(InventoryItemBase find) =>
        InventoryManager.FindAll(find.ID).Append(InventoryManager.GetCurrentSkillbarItem()).Sum(own => own?.ID == find.ID ? (long)own.maxStackSize - own.currentStackSize : 0);
}
