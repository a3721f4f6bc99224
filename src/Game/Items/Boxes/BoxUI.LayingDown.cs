using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>What a full bag leaves for a task's thing that lies in no box.</summary>
public sealed partial class BoxUI
{
    /// <summary>The key of the template that holds it.</summary>
    public const string Satchel = "Containers/Satchel";

    /// <summary>As many things as the find needs slots: at home they go into a box, and elsewhere they stay here in a satchel.</summary>
    /// <param name="find">All of it is taken together.</param>
    /// <returns>Whether there is room for the find now.</returns>
    public bool MakeRoomFor(ItemAmountRow[] find, Vector3 place)
    {
        int missing = InventoryManager.CountLeftOver(find, []);
        uint[] kinds = [.. find.Select(static row => row.item.ID)];
        if (missing > 0 && !StowLeast(missing, kinds)) LayDown([.. Replaceable.Where(own => !kinds.Contains(own.ID)).Take(missing)], find, place);
        return InventoryManager.CanAddItems(find);
    }

    private void LayDown(InventoryItemBase[] least, ItemAmountRow[] find, Vector3 place)
    {
        if (least.Length == 0 || Catalogue.Template(Satchel) is not { } template) return;
        string[] left = [.. least.Select(InventoryWindow.WithReason)];
        foreach (var own in least) own.itemCollection!.RemoveItem(own);
        var satchel = template.Copy(place).Need<ContainerObject>();
        satchel.Object.Need<LocationSavingObject>().AssingID();
        satchel.boxTrigger!.items = [.. least];
        satchel.MarkSearched();
        satchel.IsFamiliar = true;
        satchel.Save();
        leftBehind.UnionWith(least);
        TellLeft(left, find.Select(static row => row.item));
    }
}
