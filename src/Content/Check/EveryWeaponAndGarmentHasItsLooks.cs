/*
 * Looks up each row of items.tsv as a template that can be equipped, and reports garments without
 * a look in the Wardrobe and weapons without a fitting held template.
 */
namespace Tavrel.Content.Check;

public sealed class EveryWeaponAndGarmentHasItsLooks : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (var row in Table.Read(Path.Combine(ContentFolder.Of("Items"), "items.tsv")))
        {
            // A row without such a template is skipped, not reported.
            if (Catalogue.Template("Items/" + row["name"])?.Get<EquippableInventoryItem>() is not { } item) continue;
            // A weapon's tracers must agree with its type: above 0 for Range, otherwise not.
            if (item.equipmentType!.equipmentName != EquipmentName.Weapon)
            {
                if (Wardrobe.LookOf(item) is null) yield return Fault.In(row, $"Gear/clothes.tsv has no line for {item.icon}");
            }
            else if (Catalogue.Template(EquipmentHandler.Templates + item.name)?.Get<WeaponController>() is not { } held)
                yield return Fault.In(row, $"Gear/feel.tsv has no line for {row["family"]}");
            else if (held.Impact.Tracers > 0 != (item.weaponType == WeaponType.Range))
                yield return Fault.In(row, $"Gear/feel.tsv is of another mind on whether {row["family"]} shoots");
        }
    }
}
