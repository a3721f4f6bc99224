using Kestrin.Holdfast;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;

namespace Tavrel.Inventory;

/// <summary>Fills the box beside it from a loot table, when its owner says so.</summary>
public sealed class InventoryItemPercentageLootGenerator : Component, IInventoryItemContainerGenerator
{
    /// <summary>A container with a table of its own puts it here before the loot is drawn.</summary>
    public LootGeneratorSettings? GeneratorSettings;

    public IInventoryItemContainer? container => Object.Get<IInventoryItemContainer>();
    public bool isGenerated { get; private set; }

    /// <summary>Of everything that lay in the box before, one piece stays behind what is drawn.</summary>
    public void GenerateLoot()
    {
        if (GeneratorSettings is null)
        {
            Log.Error("Не указана таблица с настройками генератора лута. Обьект: " + Name);
            return;
        }
        if (container is not { } box) return;
        var before = box.items.Where(item => item != null).ToArray();
        box.items = [.. GeneratorSettings.Draw(), .. before.Select(item => ItemPieces.Stack(item!, 1))];
        foreach (var item in before) if (item!.IsInstanceObject()) item.Object.Destroy();
        isGenerated = true;
    }

    /// <summary>Wears each of them by up to a half.</summary>
    public static InventoryItemBase[] SetRandomDurability(InventoryItemBase[] items)
    {
        foreach (var item in items) LootGeneratorSettings.WearDownTo(item, 1 - Chance.Range(0f, 51f) / 100);
        return items;
    }
}
