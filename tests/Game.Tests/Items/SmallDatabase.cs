/*
 * Builds a world with four simple items whose numbers the tests can work out by hand, and gives
 * short ways to make collections and pieces from them. Begin must run first, because it sets the
 * static database that Piece reads. Each item is registered as a catalogue template, and its
 * component becomes the definition; tests work on pieces made from it.
 */
namespace Tavrel.Game.Tests.Items;

/// <summary>A handful of items to try the rules on.</summary>
internal static class SmallDatabase
{
    /// <summary>
    /// These serve both as item IDs and as indexes into the database's items, so the list in Begin
    /// must keep this order.
    /// </summary>
    public const uint Wood = 0, Beans = 1, Axe = 2, Chest = 3;

    public static readonly StatDefinition Durability = new() { ID = 1, statName = "Durability" }, Coins = new() { ID = 2, statName = "Coins" },
        CapShop = new() { ID = 3, statName = "Probability CapShop" }, CreditShop = new() { ID = 4, statName = "Probability CreditShop" },
        Prices = new() { ID = 5, statName = "communicationPerk_TradersPrices" }, Health = new() { ID = 6, statName = "Health", baseValue = 100 };

    public static void Begin()
    {
        // The world comes first, as the templates below are scene objects made for it. The fixed
        // seed makes random draws repeatable.
        World.Begin(seed: 1);
        ItemCategory weapons = new(0, "Weapons"), food = new(2, "Food"), resources = new(5, "Resources"), furniture = new(8, "Furniture");
        ItemManager.database = new()
        {
            statDefinitions = [Durability, Coins, CapShop, CreditShop, Prices, Health],
            items =
            [
                Item(Wood, "Wood", resources, item => { item.maxStackSize = 10; item.weight = 2; }),
                Item(Beans, "Beans", food, item => { item.maxStackSize = 10; item.stats = [new(Coins, "3"), new(CapShop, "1")]; }),
                Item(Axe, "Axe", weapons, item =>
                {
                    item.stats = [new(Coins, "10"), new(CapShop, "1"), new(CreditShop, "1"), new(Durability, "100")];
                    // Both share one slot so that fitting one shuts out the other; their different
                    // durability bonuses show which was fitted.
                    item.WeaponModifications =
                    [
                        new() { WeaponMod = WeaponModification.Silencer, ModificationSlot = WeaponModificationSlot.Barrel, Durability = 20 },
                        new() { WeaponMod = WeaponModification.Barrel, ModificationSlot = WeaponModificationSlot.Barrel, Durability = 30 },
                    ];
                }),
                Item(Chest, "Chest", furniture, item => { item.layoutSizeCols = 2; item.layoutSizeRows = 2; }),
            ],
        };
    }

    public static ItemCollectionBase Collection(uint size, Action<ItemCollectionBase>? setup = null) =>
        new SceneObject("collection").Add<ItemCollectionBase>(made =>
        {
            made.initialCollectionSize = size;
            setup?.Invoke(made);
        });

    public static InventoryItemBase Piece(uint id, uint amount = 1, int wear = 0)
    {
        var piece = ItemPieces.Of(ItemManager.database.items[id], amount);
        // Wear goes on the new piece, not on the definition, which other pieces are made from.
        piece.durability = wear;
        return piece;
    }

    /// <summary>What lies in each slot, such as "Wood 8, -, Axe 1".</summary>
    public static string Text(this ItemCollectionBase collection) =>
        string.Join(", ", collection.Select(slot => slot.item is { } item ? $"{item.name} {item.currentStackSize}" : "-"));

    private static InventoryItemBase Item(uint id, string name, ItemCategory category, Action<InventoryItemBase> setup)
    {
        // The catalogue gets a recipe rather than a finished object; Template then returns the
        // object whose component serves as the definition.
        Catalogue.Add("Test/" + name, () =>
        {
            var made = new SceneObject(name);
            made.Add<InventoryItemBase>(item =>
            {
                item.ID = id;
                item.name = name;
                item.category = category;
                setup(item);
            });
            return made;
        });
        return Catalogue.Template("Test/" + name)!.Need<InventoryItemBase>();
    }
}
