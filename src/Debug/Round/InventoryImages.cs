namespace Tavrel.Debug;

/// <summary>Shows whether item pictures arrive: that of the twelfth item, and five numbers for the log.</summary>
public sealed class InventoryImages : DebugWindow
{
    private const int Shown = 11;

    private static readonly int[] numbers = [1, 3, 5, 7, 9];

    public override string Title => "Item picture";

    protected override void Build()
    {
        foreach (var (index, number) in numbers.Index()) Log.Info($"{index}={number} !!!");
        Body.Put<Picture>("Image", picture =>
        {
            picture.Image = ItemManager.database.items[Shown].icon;
            picture.Style = PictureStyle.Item;
        }).Area.Preferred = new(Sizes.Slot, Sizes.Slot);
    }
}
