using Tavrel.Game.Tutorial;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>Better clothes than the hero wears change places with those, straight out of a find.</summary>
public sealed partial class BoxUI
{
    /// <summary>What he can wear now, the best first, and what he would take off for it.</summary>
    public IEnumerable<(EquippableInventoryItem Better, InventoryItemBase Worn)> BetterClothes =>
        from gear in isLoot ? Held.OfType<EquippableInventoryItem>() : []
        where gear is { MaxDurability: > 0, DurabilityPercentage: > 0 } && InventoryManager.IsBetterThanWorn(gear) && gear.GetBestEquipToCollection() != null
        let worn = InventoryManager.WornInPlaceOf(gear)
        where worn != null
        orderby gear.extendBySlots descending, InventoryManager.ArmourOf(gear) descending
        select (gear, worn);

    /// <summary>The old ones go into the bag, or stay here if it is full.</summary>
    public void WearBetter()
    {
        var worn = InventoryManager.WornNow;
        foreach (var (gear, _) in BetterClothes.ToArray())
            if (InventoryManager.IsBetterThanWorn(gear) && InventoryWindow.Instance?.equipmentRules.PutOnOrOff(gear) == true) Lessons.Tell(lesson => lesson.ItemPutOn(gear));
        TellPutOn(worn, []);
        if (!Held.Any(contents.Contains)) window.Hide();
    }
}
