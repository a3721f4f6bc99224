using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;

namespace Tavrel.Inventory;

/// <summary>One line of a desk. Only its record lasts; all the rest follows from that and the date.</summary>
public sealed class InventoryAssemblyLine(ObjectSaverLoader oSL, int num, bool disabled)
{
    private AssemblyLine record = new();

    public int num { get; } = num;

    /// <summary>The desk's level doesn't reach it.</summary>
    public bool Disabled { get; } = disabled;

    /// <summary>Something is being made on it, or waits to be taken.</summary>
    public bool Busy => results.Length > 0;

    /// <summary>None for a free line, and for work whose blueprint the game no longer has.</summary>
    public CraftingBlueprint? blueprint { get; private set; }
    public ItemAmountRow[] results { get; private set; } = [];

    public float timeDuration => blueprint?.craftingTimeDuration ?? 0;
    public float counter { get; private set; }
    public float progress => timeDuration > 0 ? 1 - Math.Min(1, counter / timeDuration) : 1;

    /// <summary>A start that lies in the future becomes now. Work without a blueprint is finished.</summary>
    public void Init()
    {
        record = oSL.LoadInventoryAssemblyProgress(num) ?? new() { num = num };
        var database = ItemManager.database;
        var item = record.dat == 0 ? null : database.items.ElementAtOrDefault(record.itemID);
        blueprint = item is null ? null : database.craftingCategories.ElementAtOrDefault(record.catID)?.Making(item.ID);
        results = blueprint?.resultItems ?? (item is null ? [] : [new(item, 1)]);
        long now = GameManager.CurrentDate;
        if (Busy && record.dat > now) oSL.SaveInventoryAssemblyProgress(record = record with { dat = now });
        counter = Busy ? Math.Max(0, timeDuration - (now - record.dat)) : 0;
    }

    /// <summary>Starts the work now; without a blueprint, it frees the line.</summary>
    public void SaveAssemblyProgress(CraftingBlueprint? work, int catID) => Store(work?.resultItem is { } item
        ? new() { num = num, catID = catID, itemID = (int)item.ID, dat = GameManager.CurrentDate } : new() { num = num });

    public void Finish() => Store(record with { dat = GameManager.CurrentDate - (long)MathF.Ceiling(timeDuration) });

    public int CountCostSpeedUp() => CraftingTime.SpeedUpPrice(timeDuration, counter);

    /// <returns>Whether it has just finished.</returns>
    public bool CountDown(float seconds) => counter > 0 && (counter = Math.Max(0, counter - seconds)) == 0;

    private void Store(AssemblyLine line)
    {
        oSL.SaveInventoryAssemblyProgress(line);
        Init();
    }
}
