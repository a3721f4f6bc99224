using System.Globalization;
using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>Makes the pieces that lie in slots.</summary>
public static class ItemPieces
{
    /// <summary>A new piece of a definition or of another piece, with its wear and modifications.</summary>
    public static InventoryItemBase Of(InventoryItemBase of, uint amount)
    {
        var piece = of.Object.Copy(ItemStorage.General, copy => copy.SetActive(false)).Need<InventoryItemBase>();
        piece.currentStackSize = amount;
        piece.itemCollection = null;
        piece.index = 0;
        if (piece is EquippableInventoryItem gear) gear.equippedToCollection = null;
        return piece;
    }

    public static InventoryItemBase Of(ItemName name, uint amount) => Of(ItemManager.database[name], amount);

    /// <summary>At least one, and at most a full stack.</summary>
    public static InventoryItemBase Stack(InventoryItemBase of, uint amount) => Of(of, Math.Clamp(amount, 1, Math.Max(1, of.maxStackSize)));

    /// <summary>A piece as it was stored, however large its stack. What would be worn out by now, since its kind lasts less long than it did, still holds once.</summary>
    /// <exception cref="FormatException">There is no such item.</exception>
    public static InventoryItemBase Restore(int id, uint amount, int durability, int repair, IReadOnlyList<WeaponModification>? mods)
    {
        var item = Of(Definition(id), Math.Max(1, amount));
        if (mods != null) item.InstalledWeaponModifications = mods;
        item.durability = item.MaxDurability is var most and > 0 ? Math.Min(durability, most - 1) : durability;
        item.repair = repair;
        return item;
    }

    /// <exception cref="FormatException">There is no such item.</exception>
    public static InventoryItemBase Definition(int id) =>
        ItemManager.database.items.ElementAtOrDefault(id) ?? throw new FormatException($"There is no item {id}.");

    /// <summary>Switches it off and lays it below a holder, whose life it shares from then on.</summary>
    public static void Park(InventoryItemBase item, SceneObject? holder = null)
    {
        item.Object.SetActive(false);
        item.Object.SetParent(holder ?? ItemStorage.General, keepPlace: false);
    }

    /// <summary>The numbers of the modifications, with commas between them.</summary>
    public static string ModsToText(IEnumerable<WeaponModification>? mods) => string.Join(',', (mods ?? []).Select(mod => (int)mod));

    /// <exception cref="FormatException">Something in it is no number.</exception>
    public static List<WeaponModification>? ModsFromText(string? text) =>
        string.IsNullOrEmpty(text) ? null : [.. text.Split(',').Select(number => (WeaponModification)Number<int>(number))];

    /// <exception cref="FormatException">It is no number, or too large a one.</exception>
    internal static T Number<T>(string text) where T : INumber<T> =>
        T.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number : throw new FormatException($"'{text}' is no number.");
}
