using Tavrel.Game.Tutorial;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>Better clothes than the hero wears change places with those, at one press, out of a find or out of his bag.</summary>
public sealed partial class BoxUI
{
    /// <summary>What of the open find he could wear in place of something worn, the best first. <see cref="TakeAll"/> puts on the rest.</summary>
    public IEnumerable<EquippableInventoryItem> BetterClothes =>
        isLoot ? BetterAmong(Held).Where(static gear => InventoryManager.WornInPlaceOf(gear) != null) : [];

    /// <summary>One for each place of the body.</summary>
    public static IEnumerable<EquippableInventoryItem> BetterAmong(IEnumerable<InventoryItemBase> things) => things.OfType<EquippableInventoryItem>()
        .Where(static gear => gear is { MaxDurability: > 0, DurabilityPercentage: > 0 } && InventoryManager.IsBetterThanWorn(gear) && gear.GetBestEquipToCollection() != null)
        .OrderByDescending(static gear => gear.extendBySlots).ThenByDescending(InventoryManager.ArmourOf).DistinctBy(static gear => gear.equipmentType);

    /// <summary>The old ones go into the bag, or stay here if it is full.</summary>
    public void WearBetter()
    {
        var worn = InventoryManager.WornNow;
        WearBetter(BetterClothes);
        TellPutOn(worn, []);
        if (!Held.Any(contents.Contains)) window.Hide();
    }

    public static void WearBetter(IEnumerable<EquippableInventoryItem> clothes)
    {
        foreach (var gear in clothes.ToArray())
            if (InventoryWindow.Instance?.equipmentRules.PutOnOrOff(gear) == true) Lessons.Tell(lesson => lesson.ItemPutOn(gear));
    }
}
