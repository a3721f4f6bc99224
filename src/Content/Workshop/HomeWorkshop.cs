/*
 * Fits the built templates of four kits and two weapon benches with what makes them work. Register
 * names the items, and Kit and Bench pass BuiltTemplates a function that adds the components to
 * the template's root.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Workshop;

/// <summary>The workings of the kits and of the two weapon benches that can be built at home.</summary>
[ContentModule]
internal static class HomeWorkshop
{
    public static void Register()
    {
        Kit(Mechanism_ATVKit, "ATV", VehiclesCompleted_ATVCompleted);
        Kit(Mechanism_BathhouseKit, "Bathhouse", FurnitureCompleted_Bathhouse);
        Kit(Mechanism_GreenhouseKit, "Greenhouse", FurnitureCompleted_Greenhouse);
        Kit(Mechanism_ImprovedRadioKit, "ImprovedRadio", FurnitureCompleted_ImprovedRadio);
        Bench<ModificationTableInteractionObject, ModificationTableTrigger>(Furniture_WeaponModificationTable);
        Bench<UpgradeObject, UpgradeTrigger>(Furniture_UpgradeTable);
    }

    /// <summary>
    /// Ties a kit to its result twice, in the mechanism on the template and in OpenKits, so both
    /// have to name the same item.
    /// </summary>
    private static void Kit(ItemName kit, string name, ItemName result)
    {
        BuiltTemplates.Fit(kit, root => root.Mechanism(name, result, isBuilt: true));
        OpenKits.Add(kit, result);
    }

    /// <summary>
    /// TUse is what the hero interacts with and TWindow the trigger of the matching window. Both go
    /// on the same root.
    /// </summary>
    private static void Bench<TUse, TWindow>(ItemName item) where TUse : InteractionObject, new() where TWindow : WindowTrigger, new() =>
        BuiltTemplates.Fit(item, root =>
        {
            // The item's name is looked up inside the function, so the database is read when the
            // template is fitted.
            root.Opens<TUse>("Verb/WorkAt", ItemManager.database[item].nameKeyLocalize, reach: 1.9f);
            root.Add<TWindow>();
        });
}
