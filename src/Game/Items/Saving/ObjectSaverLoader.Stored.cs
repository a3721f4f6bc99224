using Tavrel.Game.Core;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>Looking into, and taking from, the boxes and benches of a home that is far away.</summary>
public partial class ObjectSaverLoader
{
    /// <param name="box">Otherwise a bench: what was laid into it, then what it has made.</param>
    public static ItemsLooting[] GetSaved(string uniqueName, bool box) =>
    [
        .. from key in KeysOf(uniqueName, box)
           from entry in Read(key, "GetSaved")
           where entry.ID >= 0
           let kind = ItemPieces.Definition(entry.ID)
           select new ItemsLooting
           {
               ID = entry.ID, name = kind.name, amount = entry.amount, durability = entry.durability, repair = entry.repair, coins = kind.Coins,
               weaponModsList = entry.weaponMods?.ToList(), nameCointainer = uniqueName, isBox = box,
           },
    ];

    /// <summary>Takes from the first stack of that item and that size.</summary>
    /// <param name="kolvo">How many; 0 for all.</param>
    /// <returns>Whether there was such a stack.</returns>
    public static bool CutItemFromSaved(string uniqueName, int itemID, uint itemAmount, int kolvo, bool box) =>
        Cut(uniqueName, entry => entry.ID == itemID && entry.amount == itemAmount, itemAmount, kolvo, box);

    /// <summary>Takes from that very stack, and not from one of the same item that is worn or fitted otherwise.</summary>
    public static bool CutItemFromSaved(ItemsLooting stack, int kolvo) => Cut(stack.nameCointainer, entry =>
        entry.ID == stack.ID && entry.amount == stack.amount && entry.durability == stack.durability && entry.repair == stack.repair
        && (entry.weaponMods ?? []).SequenceEqual(stack.weaponModsList ?? []), stack.amount, kolvo, stack.isBox);

    private static bool Cut(string uniqueName, Predicate<ItemEntry> isWanted, uint itemAmount, int kolvo, bool box)
    {
        foreach (string key in KeysOf(uniqueName, box))
        {
            var entries = Read(key, "GetSaved").Where(entry => entry.ID >= 0).ToList();
            int match = entries.FindIndex(isWanted);
            if (match < 0) continue;
            if (kolvo > 0 && kolvo < itemAmount) entries[match] = entries[match] with { amount = itemAmount - (uint)kolvo };
            else entries.RemoveAt(match);
            string record = string.Join(';', entries);
            PlayerPrefsExtend.SetString(key, record);
            Log.Detail($"CutItemFromSaved {key}  :  {record}");
            return true;
        }
        return false;
    }

    private static string[] KeysOf(string uniqueName, bool box)
    {
        string[] names = box ? ["Container_" + uniqueName] : [uniqueName + Laid, uniqueName + Made];
        return Array.ConvertAll(names, GetNameItemsCollection);
    }
}
