/*
 * Turns rows of text tables into the store's packs, priced products, wheel prizes and offers.
 * Register hands the Catalogue two readers: ReadPacks, which fills one StorePacks from three
 * tables, and a lambda that maps ReadOffer over the offers. ReadPacks loads the gold rates first,
 * since ProductsOf looks dollar prices up in them. Product and item names go through Enum.Parse,
 * which throws on a name its enum lacks, so tables and enums must change together.
 */
namespace Tavrel.Content.Commerce;

/// <summary>Reads the store's packs, the wheel's prizes and the offers from the tables beside this file.</summary>
[ContentModule]
internal static class PackTables
{
    private const int Day = 86400;

    /// <summary>What five and ten loot boxes cost, in single ones.</summary>
    private static readonly float[] bundleFactors = [1, 4, 7];

    public static void Register()
    {
        Catalogue.Add(StorePacks.Key, ReadPacks);
        Catalogue.Add<Offer[]>(OfferController.Config, () => [.. Table.ReadAll("offers.tsv").Select(ReadOffer)]);
    }

    /// <summary>
    /// ProductsOf decides by this term how many sizes to sell, so rewording the description in the
    /// table turns three products into one.
    /// </summary>
    public static bool IsLootBox(PackData pack) => pack.description == "Store/PossibleReward";

    /// <summary>"Item*count@weight", with blanks between the entries.</summary>
    public static StoreItem[] ReadEntries(string text) => [.. text.Split(' ').Select(ReadEntry)];

    private static StorePacks ReadPacks()
    {
        Dictionary<string, PackData> packs = [];
        List<PackConfig> configs = [];
        // The key is the price as text, so a row must read "4.99", just as ProductsOf formats it.
        var rates = Table.ReadAll("rates.tsv").ToDictionary(row => row["usd"], row => row.Whole("gold"));
        foreach (var row in Table.ReadAll("packs.tsv"))
        {
            // "=key" shares the item array of a pack from an earlier row; a key further down is
            // not in the dictionary yet, and the lookup throws.
            string contents = row["contents"];
            var pack = new PackData
            {
                pack = contents.StartsWith('=') ? packs[contents[1..]].pack : ReadEntries(contents),
                namePack = row["name"], description = row["description"], group = row.Word<Group>("group"),
                number = Optional(row, "number"), gold = Optional(row, "gold"), fullPriceKey = row["fullPrice"], picture = row["picture"],
            };
            packs.Add(row["key"], pack);
            configs.AddRange(ProductsOf(row, pack, rates));
        }
        return new()
        {
            packs = packs,
            storePacksConfig = new(configs),
            pack0 = [.. Table.ReadAll("wheel.tsv").Select(row =>
                new StoreItem(row.Word<ItemName>("item"), 1, row.Real("chanceBox"), row.Real("chanceWin"), row.Word<SecretItemGroup>("group")))],
        };
    }

    /// <summary>What is sold for gold is a product only when an offer proposes it.</summary>
    private static IEnumerable<PackConfig> ProductsOf(TableRow row, PackData pack, Dictionary<string, int> rates)
    {
        bool isOffer = pack.group == Group.Offer, isPriceGold = row["usd"] == "";
        if (isPriceGold && !isOffer) return [];
        return bundleFactors.Take(IsLootBox(pack) ? bundleFactors.Length : 1).Select((factor, index) =>
        {
            // Each size is rounded up to a whole dollar less a cent: 4.99 gives 4.99 for one,
            // 19.96 becomes 19.99 for five, and 34.93 becomes 34.99 for ten.
            float dollars = isPriceGold ? 0 : MathF.Ceiling(row.Real("usd") * factor) - .01f;
            int gold = isPriceGold ? pack.gold : rates[FormattableString.Invariant($"{dollars:0.00}")];
            // Sizes are numbered from 1, so a loot box needs the Pack members key_1, key_2 and
            // key_3, and any other product key_1.
            return new PackConfig(Enum.Parse<Pack>($"{row["key"]}_{index + 1}"), dollars, Optional(row, "discount"), isOffer, isPriceGold, gold);
        });
    }

    private static StoreItem ReadEntry(string text)
    {
        // The weight is cut off first, so the count must stand before it: "Item*3@20" gives 3 and
        // 20, a bare "Item" gives 1 and StoreItem.Common. A doubled blank yields an empty entry,
        // which does not parse.
        string[] weighted = text.Split('@'), counted = weighted[0].Split('*');
        int count = counted.Length > 1 ? int.Parse(counted[1]) : 1;
        float weight = weighted.Length > 1 ? int.Parse(weighted[1]) : StoreItem.Common;
        return new(Enum.Parse<ItemName>(counted[0]), count, weight);
    }

    /// <summary>
    /// Days become seconds. An empty "rest" gives a cooldown of 1, not 0, and 2 gives 172800; an
    /// empty "shows" leaves the count practically unlimited.
    /// </summary>
    private static Offer ReadOffer(TableRow row) => new()
    {
        idOffer = row["id"], condition = row.Word<OffersCondition.Condition>("condition"), groupProgressive = row["group"],
        keyLocalizeMessage = row["message"], iconType = row.Word<Offer.IconType>("icon"),
        maxCountShow = Optional(row, "shows", int.MaxValue), maxTimeLifeInShop = row.Whole("days") * Day,
        cooldownIfBought = Math.Max(1, Optional(row, "rest") * Day), cooldownIfNotBought = Math.Max(1, Optional(row, "rest") * Day),
        tiersConvert = Tiers(row["conversion"]), tiersProgress = Tiers(row["progressive"]),
    };

    /// <summary>
    /// "3:small 5:large" becomes tier 3 with pack_small_1 and tier 5 with pack_large_1. An empty
    /// cell does not parse, so both columns need a tier.
    /// </summary>
    private static OffersTier[] Tiers(string text) => [.. text.Split(' ').Select(tier => tier.Split(':'))
        .Select(tier => new OffersTier(int.Parse(tier[0]), Enum.Parse<Pack>($"pack_{tier[1]}_1")))];

    private static int Optional(TableRow row, string column, int otherwise = 0) => row[column] == "" ? otherwise : row.Whole(column);
}
