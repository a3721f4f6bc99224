using Kestrin.General;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>Storage beside the bag, for whatever may be stored. It counts wherever items are looked for in banks too.</summary>
public sealed class BankUI : ItemCollectionBase
{
    /// <summary>Using an item that lies here sends it to the bag.</summary>
    public bool useMoveToInventory = true;

    public BankUI() => initialCollectionSize = 80;

    public override bool VerifyFilters(InventoryItemBase item) => item.isStorable && base.VerifyFilters(item);

    public override bool OverrideUseMethod(InventoryItemBase item)
    {
        if (useMoveToInventory) InventoryManager.AddItemAndRemove(item);
        return useMoveToInventory;
    }

    public override List<ItemUsability> GetExtraItemUsabilities(List<ItemUsability> usabilities) =>
        [.. usabilities, new("To inventory", item => InventoryManager.AddItemAndRemove(item))];

    protected override void Created()
    {
        base.Created();
        InventoryManager.AddBankCollection(this);
    }
}

/// <summary>Makes the trigger beside it open the bank, where there is one.</summary>
public sealed class BankObject : Component
{
    /// <summary>For whoever has a full bag: empty in a place without such a counter.</summary>
    public static string Hint => World.Find<BankObject>() == null ? ""
        : " " + Translations.Format(MapCanvasController.Instance is { HasSignal: true } ? "Inventory/LeftLuggage" : "Inventory/LeftLuggageNoMap");

    protected override void Started() => StartRoutine(Bind());

    /// <summary>The bag's screen, beside which the bank stands, may come later than the place.</summary>
    private IEnumerator<Wait> Bind()
    {
        while (InventoryMain.Instance is { uiRoot: null }) yield return Wait.Frame;
        ItemWindows.Get<BankUI>();
        if (World.FindObject("BankWindow", inactiveToo: true)?.Get<BankUI>() is { } bank) Object.Need<Trigger>()._window._window = bank.window;
    }
}
