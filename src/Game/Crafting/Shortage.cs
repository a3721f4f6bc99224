using Kestrin.Holdfast;

namespace Tavrel.Game.Crafting;

/// <summary>Says which things something lacks, and how many of each.</summary>
public static class Shortage
{
    /// <summary>Of what only the bag pays for; empty if nothing is missing.</summary>
    public static string InBag(IEnumerable<ItemAmountRow> needs) => Of(needs, static item => InventoryManager.GetItemCount(item));

    /// <summary>Of what is also taken out of the boxes at home; empty if nothing is missing.</summary>
    public static string AtHome(IEnumerable<ItemAmountRow> needs) => Of(needs, static item => HomeStock.Count(item));

    /// <summary>What building says when it can't be paid for.</summary>
    public static string ForBuilding(IEnumerable<ItemAmountRow> cost) => $"{Translations.Format("Building_Popup/ResourcesIsNotEnough")} {AtHome(cost)}";

    /// <summary>Empty if nothing is missing.</summary>
    public static string Of(IEnumerable<ItemAmountRow> needs, Func<uint, uint> has)
    {
        string lacking = Listed(needs.GroupBy(static row => row.item.ID)
            .Select(kind => (kind.First().item, kind.Sum(static row => row.amount) - has(kind.Key))));
        return lacking.Length == 0 ? "" : Translations.Fill(Translations.Format("Inventory/Missing"), ("items", lacking));
    }

    private static string Listed(IEnumerable<(InventoryItemBase Item, long Count)> lacks) =>
        string.Join(", ", lacks.Where(static lack => lack.Count > 0).Select(static lack => $"{lack.Item.nameLocalize} × {lack.Count}"));
}
