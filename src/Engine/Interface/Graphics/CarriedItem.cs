namespace Tavrel.Engine.Interface;

/// <summary>The thing that hangs on the pointer during a drag, above everything else.</summary>
internal sealed class CarriedItem : Graphic
{
    private static readonly PerRun<CarriedItem?> shared = new(() => null);

    private ItemFace? item;

    public CarriedItem() => TakesPointer = false;

    protected internal override float Bleed => 8;

    public static void Follow(PointerEvent? pointer)
    {
        if (pointer is null && shared.Value is null) return;
        var face = shared.Value.OrNone() ?? (shared.Value = Make());
        face.Object.SetActive(pointer != null);
        face.Show(ref face.item, pointer?.Carried);
        if (pointer != null) face.Area.ScreenPosition = pointer.Position;
    }

    protected internal override void Paint(Painter painter, SKRect box)
    {
        if (item != null) painter.ItemTile(box, item);
    }

    private static CarriedItem Make()
    {
        var canvas = new SceneObject("Carried").Add<Canvas>(canvas => canvas.Order = 29000);
        Scenes.Keep(canvas.Object);
        var face = canvas.Put<CarriedItem>("Item");
        face.Area.Size = new(Sizes.Slot);
        return face;
    }
}
