/*
 * Prepares the pictures, then reads the perks row by row and reports each missing picture or text
 * against its row.
 */
namespace Tavrel.Content.Check;

public sealed class EveryPerkHasItsPictureAndTexts : Rule
{
    public override IEnumerable<Fault> Check()
    {
        InterfaceAssets.Pictures.Prepare();
        foreach (var row in PerkTable.Rows)
        {
            var perk = PerkTable.Read(row);
            if (!InterfaceAssets.Pictures.Has(perk.icon)) yield return Fault.In(row, $"there is no picture \"{perk.icon}\"");
            // A nameKey "Thrift" needs both Perks/Thrift and Perks/Thrift_Saying.
            foreach (string key in new[] { perk.nameKey, perk.descriptionKey, perk.nameKey + "_Saying" })
                if (Translations.Find("Perks/" + key) is null) yield return Fault.In(row, $"there is no text Perks/{key}");
        }
    }
}
