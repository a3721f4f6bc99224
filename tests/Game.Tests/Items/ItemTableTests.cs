using System.Text.RegularExpressions;
using Kestrin.Holdfast;
using Tavrel.Content;
using Tavrel.Content.Items;
using Tavrel.Content.Tables;

namespace Tavrel.Game.Tests.Items;

/// <summary>What a designer can get wrong in the tables of items.</summary>
public class ItemTableTests
{
    private static readonly string Folder = ContentFolder.Of("Items");
    private static readonly IReadOnlyList<ItemLine> Items = ItemTables.Read(Folder);
    private static readonly HashSet<string> Stats = [.. Table.Read(Path.Combine(Folder, "stats.tsv")).Select(row => row["name"])];

    [Fact]
    public void Every_item_has_its_place_name_and_known_words()
    {
        Assert.Equal(Enum.GetValues<ItemName>().Select(name => ((int)name, name.ToString())), Items.Select(item => (item.Id, item.Name)));

        string[] categories =
        [
            "Weapons", "Clothes", "Food", "CollectiveFood", "CookedFood", "Resources", "MinedResources", "Heal", "Furniture", "Building", "FurnitureCompleted",
            "VehiclesCompleted", "Mechanism", "CardAccess", "Trash", "Modifiers", "HomeFurniture", "WeaponUnique",
        ];
        Assert.All(Items, item =>
        {
            Assert.Contains(item.Category, categories);
            Assert.Contains(item.Tier, (int[])[0, 1, 2, 3, 4, 5, 9]);
            Assert.Empty(item.Stats.Keys.Except(Stats));
            Assert.True(item.Stack > 0 && item.Number("Coins") >= 0, item.Name);
            if (item.Traits.TryGetValue("teaches", out var made)) Assert.True(Enum.IsDefined(Enum.Parse<ItemName>(made)));
        });
    }
}
