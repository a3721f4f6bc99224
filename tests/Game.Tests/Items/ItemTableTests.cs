/*
 * Reads the tables of items and texts as they are shipped and checks them against the names the
 * code knows and against each other. No world is needed, as the tests work on plain lines and
 * share one reading of the items. Messages name the item or family at fault, so that a designer
 * can find the line.
 */
using Tavrel.Content;
using Tavrel.Content.Items;
using Tavrel.Content.Tables;

namespace Tavrel.Game.Tests.Items;

/// <summary>What a designer can get wrong in the tables of items.</summary>
public class ItemTableTests
{
    private static readonly string Folder = ContentFolder.Of("Items");
    /// <summary>
    /// Static fields are set in the order they are written, so Folder has to stay above this line.
    /// </summary>
    private static readonly IReadOnlyList<ItemLine> Items = ItemTables.Read(Folder);

    [Fact]
    public void Every_item_has_its_place_and_known_words()
    {
        var stats = Table.Read(Path.Combine(Folder, "stats.tsv")).Select(row => row["name"]).ToHashSet();
        // Each stat the code asks for by name must be in the table; further down, each stat an
        // item uses must be there too.
        Assert.Empty(HeroStatDefinitions.Names.Except(stats));
        Assert.All(Items, item =>
        {
            Assert.True(Enum.TryParse<ItemNameCategory>(item.Category, out _), item.Category);
            Assert.Contains(item.Tier, (int[])[0, 1, 2, 3, 4, 5, 9]);
            Assert.Empty(item.Stats.Keys.Except(stats));
            Assert.True(item.Stack > 0, item.Name);
            Assert.True(item.Number("Coins") >= 0, item.Name);
            Are<ItemName>("teaches");
            Are<EquipmentName>("slot");
            Are<WeaponSubtype>("weapon");
            Are<WeaponModification>("takes");
            Are<BodyParts>("covers");
            Are<RaidFactions>("faction");

            // Checks each word of one trait against the names of an enum, so a typing error shows
            // up with its item.
            void Are<T>(string trait) where T : struct, Enum =>
                Assert.All(item.List(trait), word => Assert.True(Enum.TryParse<T>(word, out _), $"{item.Name}: {word}"));
        });
    }

    [Fact]
    public void Each_tier_of_a_family_is_a_clear_step()
    {
        // Tiers 0 and 9 stand outside the ladder and are not compared.
        foreach (var family in Items.Where(item => item.Kind == "Equippable" && item.Tier is > 0 and < 9).GroupBy(item => item.Family))
        {
            double below = 0;
            foreach (var tier in family.GroupBy(item => item.Tier).OrderBy(tier => tier.Key))
            {
                double best = tier.Max(Strength);
                // The best of a tier has to beat the best of the next lower one present by more
                // than a fifth: after 10, 12 fails and 12.5 passes. The lowest tier is held
                // against 0, so it needs some strength at all.
                Assert.True(best > below * 1.2, $"{family.Key}: tier {tier.Key} has {best}, the one below {below}");
                below = best;
            }
        }

        // One sum for all kinds, so that weapons are measured by damage over time, clothes by
        // armor and bags by their room.
        static double Strength(ItemLine item) =>
            item.Number("Damage") * item.Number("Attack Speed") + item.Number("Armor") + item.List("room").Sum(int.Parse);
    }

    [Fact]
    public void Every_kind_and_number_can_be_named_and_no_two_items_share_a_description()
    {
        // ToDictionary throws when a term occurs twice, so a repeated term fails here as well.
        var texts = Directory.GetFiles(Path.Combine(ContentFolder.Of("Texts"), "English")).Concat(ContentFolder.Named("English.tsv"))
            .SelectMany(Translations.Entries).ToDictionary(entry => entry.Term, entry => entry.Text);
        // Groups the descriptions by their text; a group of two or more is a text that was copied
        // and not changed.
        Assert.Empty(texts.Where(text => text.Key.Contains("_Desc")).GroupBy(text => text.Value)
            .Where(same => same.Count() > 1).Select(same => same.Key));
        Assert.All(Enum.GetNames<ItemNameCategory>(), name => Assert.Contains($"Category_Name/{name}_Label", texts.Keys));
        // Only stats marked as shown need a label, as the player does not see the others.
        var shown = Table.Read(Path.Combine(Folder, "stats.tsv")).Where(row => row["shown"] == "1");
        Assert.All(shown, row => Assert.Contains("Inventory/StatsDefinition/Stat_" + row["name"], texts.Keys));
    }

    [Fact]
    public void What_the_traders_must_have_has_a_price()
    {
        // The numbers are used as positions in Items, so this holds only while each item stands at
        // the place of its number.
        int[] offered =
        [
            167, 469, 162, 168, 150, 131, 135, 323, 324, 325, 148, 149, 151, 153, 152, 156, 159, 160, 166, 472, 471, 470, 473, 463, 464, 465, 466,
            72, 74, 75, 76, 77, 54, 78, 79, 264, 265, 266, 261, 258, 95, 241, 242, 245, 246, 249, 250, 267, 268, 269, 293, 294, 84, 29, 345, 349,
            444, 449, 443,
        ];
        // An item fails if it has no chance to be offered or costs nothing, and the message lists
        // such items by name.
        Assert.Empty(offered.Where(id => Items[id].Number("Probability CreditShop") < 1 || Items[id].Number("Coins") <= 0)
            .Select(id => Items[id].Name));
        Assert.True(Items[84].Number("Probability CapShop") > 0);
        Assert.True(Items.Count(item => item.Number("Reputation Coins") > 0) >= 16);
    }
}
