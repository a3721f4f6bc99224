using Tavrel.Game.Tutorial;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>Whatever has the green arrow changes places with what the hero wears or holds, at one press, out of a find or out of his bag.</summary>
public sealed partial class BoxUI
{
    /// <summary>What of the open find he could wear in place of something worn, the best first. <see cref="TakeAll"/> puts on the rest.</summary>
    public IEnumerable<EquippableInventoryItem> BetterGear =>
        isLoot ? BetterAmong(Held.Where(static item => InventoryManager.WornInPlaceOf(item) != null)) : [];

    /// <summary>One for each place of the body. A weapon is offered by itself, once there are no clothes to put on.</summary>
    public static IEnumerable<EquippableInventoryItem> BetterAmong(IEnumerable<InventoryItemBase> things)
    {
        EquippableInventoryItem[] better = [.. things.OfType<EquippableInventoryItem>()
            .Where(static gear => gear is { MaxDurability: > 0, DurabilityPercentage: > 0 } && InventoryManager.IsBetter(gear) && gear.GetBestEquipToCollection() != null)
            .OrderByDescending(static gear => gear.extendBySlots).ThenByDescending(InventoryManager.ArmourOf)
            .ThenByDescending(InventoryManager.DamageInASecond).DistinctBy(static gear => gear.equipmentType)];
        var clothes = Array.FindAll(better, InventoryManager.IsBetterThanWorn);
        return clothes.Length > 0 ? clothes : better;
    }

    /// <summary>
    /// The old ones go into the bag, or stay here if it is full. The weapon that he had in hand comes along even then, in the place of what he would miss least.
    /// </summary>
    public void WearBetter()
    {
        var weapon = InventoryManager.GetCurrentEquippableItem(EquipmentName.Weapon);
        WearAndTell(BetterGear);
        if (weapon?.itemCollection == this && IsSound(weapon))
        {
            if (!Take(weapon) && !(LeaveLeast(1, kept: []) && Take(weapon))) SayFull(weapon);
        }
        if (!Held.Any(item => contents.Contains(item) || item == weapon)) window.Hide();
    }

    /// <summary>With the place in sight, which the open bag hides.</summary>
    public static void WearAndTell(IEnumerable<EquippableInventoryItem> better)
    {
        var worn = InventoryManager.WornNow;
        WearBetter(better);
        TellPutOn(worn, []);
    }

    public static void WearBetter(IEnumerable<EquippableInventoryItem> better)
    {
        foreach (var gear in better.ToArray())
            if (InventoryWindow.Instance?.equipmentRules.PutOnOrOff(gear) == true) Lessons.Tell(lesson => lesson.ItemPutOn(gear));
    }
}
