using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Game.Locations;

/// <summary>What the hero leaves behind where he dies.</summary>
public sealed partial class LocationManager
{
    public const string CorpseKey = "HeroLootWithoutMesh";

    private static readonly EquipmentName[] laidDown =
        [EquipmentName.Weapon, EquipmentName.Head, EquipmentName.Body, EquipmentName.Legs, EquipmentName.Boots, EquipmentName.Bag,
            EquipmentName.Skillbar];

    private SceneObject? heroLoot;

    private static bool HasRemains => Record?.dynamicObjects.Values.Any(thing => thing?.Contains(CorpseKey) == true) == true;

    /// <summary>A box with copies of all his things: he may yet get up again with his own.</summary>
    public void CreateHeroCorpse()
    {
        if (HasRemains) MarkRemains(true); // he fell on his way to them

        // What he wore comes first, so that taking all puts it on again, and not the spares.
        InventoryItemBase[] things =
            [.. laidDown.Select(InventoryManager.GetCurrentEquippableItem).OfType<InventoryItemBase>(), .. InventoryManager.GetItemInventory()];
        if (things.Length == 0 || PlayerManager.instance?.currentPlayer is not { } hero || Catalogue.Template(CorpseKey) is not { } template) return;
        heroLoot = template.Copy(hero.Position, hero.Object.Rotation);
        heroLoot.GetInChildren<Prop>()?.Enabled = false; // he lies there himself; it is seen when he comes back
        heroLoot.Need<LocationSavingObject>().AssingID();
        var box = heroLoot.Need<BoxTrigger>();
        box.uniqueName = $"Corpse{GameManager.CurrentDate}{Chance.Range(0, 1000)}";
        box.items = [.. things.Select(own =>
            ItemPieces.Restore((int)own.ID, own.currentStackSize, own.durability, own.repair, own.InstalledWeaponModifications))];
        heroLoot.Need<ISaveable>().Save();
        MarkRemains(true);
    }

    /// <summary>Removes the hero's corpse, because he has got up again. What he lost here on an earlier day still waits.</summary>
    public void DeleteHerosCorpse()
    {
        if (heroLoot == null) return;
        heroLoot.Get<ISaveable>()?.Remove();
        heroLoot.Destroy();
        MarkRemains(HasRemains);
    }
}
