using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;

namespace Tavrel.Game.Locations;

/// <param name="durability">Its wear; 0 is new.</param>
/// <param name="repair">The percentage that no repair gives back.</param>
public sealed record ItemInit(InventoryItemBase item, uint amount = 1, int durability = 0, int repair = 0)
{
    /// <summary>Fills the box with these items, in place of all that it held.</summary>
    internal static void Fill(BoxTrigger box, ItemInit[] list) =>
        box.FillItems([.. list.Select((entry, slot) => new SaveItem(entry.item.ID, entry.amount, entry.durability, entry.repair, slot, ""))]);
}

/// <summary>Lays hand-picked things into the box beside it, once, when the place is new.</summary>
public sealed class BoxInit : Component
{
    public ItemInit[] itemsArray = [];

    public bool isInitialized { get; private set; }

    public void Init()
    {
        if (isInitialized)
        {
            Log.Error("Вызов инициализации ящика повторно");
            return;
        }
        isInitialized = true;
        var box = Object.Need<BoxTrigger>();
        ItemInit.Fill(box, itemsArray);
        if (box is { isLoot: false, onlyGives: false }) // it will be the hero's, and these things are somebody's welcome
            foreach (var thing in itemsArray) HomeStock.MarkNew(box, thing.item.ID);

        // Filed without a number, it would never be found again.
        Object.Get<LocationSavingObject>()?.AssingID();
        Object.Get<ISaveable>()?.Save();
    }

    protected override void Started()
    {
        if (!isInitialized && LocationManager.Instance is { isNew: true }) Init();
    }
}

/// <summary>Lays the same things into the box beside it on every visit, whatever it held. Stands after the container.</summary>
public sealed class BoxInitReplace : Component
{
    public ItemInit[] itemsArray = [];

    protected override void Started() => ItemInit.Fill(Object.Need<BoxTrigger>(), itemsArray);
}
