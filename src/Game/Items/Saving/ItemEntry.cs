using System.Globalization;
using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>One slot in the stored record of a collection or a box. A record is its slots' entries, joined by ";".</summary>
/// <param name="ID">-1 for an empty slot.</param>
public readonly record struct ItemEntry(int ID, uint index, uint amount, int durability, int repair, IReadOnlyList<WeaponModification>? weaponMods)
{
    public static readonly ItemEntry Empty = new(-1, 0, 0, 0, 0, null);

    public static ItemEntry Of(InventoryItemBase? item, int index) =>
        item == null ? Empty : new((int)item.ID, (uint)index, item.currentStackSize, item.durability, item.repair, item.InstalledWeaponModifications);

    /// <summary>Fields that are missing keep their defaults, and unknown ones are passed over.</summary>
    /// <exception cref="FormatException">A value is no number.</exception>
    public static ItemEntry Parse(string text)
    {
        var entry = Empty;
        foreach (string field in text.Split('&'))
            entry = field.Split('=') switch
            {
                ["ID", var value, ..] => entry with { ID = ItemPieces.Number<int>(value) },
                ["index", var value, ..] => entry with { index = ItemPieces.Number<uint>(value) },
                ["amount", var value, ..] => entry with { amount = ItemPieces.Number<uint>(value) },
                ["durability", var value, ..] => entry with { durability = ItemPieces.Number<int>(value) },
                ["repair", var value, ..] => entry with { repair = ItemPieces.Number<int>(value) },
                ["weaponMods", var value, ..] => entry with { weaponMods = ItemPieces.ModsFromText(value) },
                _ => entry,
            };
        return entry;
    }

    /// <exception cref="FormatException">There is no such item.</exception>
    public InventoryItemBase Make() => ItemPieces.Restore(ID, amount, durability, repair, weaponMods);

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"ID={ID}&index={index}&amount={amount}&durability={durability}&repair={repair}")
        + (weaponMods is { Count: > 0 } ? "&weaponMods=" + ItemPieces.ModsToText(weaponMods) : "");
}
