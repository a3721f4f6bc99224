using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>An open box takes and gives anything. Gear that leaves it is put on if its place is free.</summary>
public sealed class BoxRules(BoxUI box) : WindowRules(box)
{
    public override bool TakesItems => box.takesThings;

    public override bool Allows(UIDragModel drag) =>
        (box.takesThings || drag.endItemCollection != box || drag.startItemCollection == box) && base.Allows(drag);

    public override bool Move(UIDragModel drag)
    {
        bool isTaken = drag.startItemCollection == box && IsHeros(drag.endItemCollection);
        if (isTaken && drag.startItem is { } taken) box.Choose(taken);
        return isTaken && BoxUI.PutOn(drag.startItem) || base.Move(drag);
    }

    public override bool Release(InventoryItemBase item)
    {
        box.Choose(item);
        return box.Take(item.index);
    }

    public override bool MayHandle(InventoryItemBase item) => true;
}
