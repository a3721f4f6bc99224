/*
 * Lends a stand's contents to the shared window and copies them back. Opening passes the items to
 * StandUI through Hold and subscribes to its changes; Follow then copies the slots into _items and
 * redraws. Closing copies once more before the slots are released, and the items setter takes the
 * pieces back.
 */
using Kestrin.General;
using Kestrin.General.UI;
using Kestrin.Holdfast;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

public enum StandType { None, Armor, Shooting }

/// <summary>
/// Furniture that shows what it holds. While it is open its items lie in the one <see cref="StandUI"/>, and it follows each change.
/// </summary>
public abstract class StandTrigger : Component, IInventoryItemContainer, ITriggerWindowContainer, ITriggerCallbacks
{
    private InventoryItemBase?[] _items = [];
    private StandUI? shownIn;

    public int standSize = 1;
    public StandType standType;

    /// <summary>The term over its window.</summary>
    public string standName = "";

    public string uniqueName { get; set; } = "";

    public InventoryItemBase?[] items
    {
        get
        {
            // Grows a short array to standSize, the new places being null; a longer one keeps its
            // length.
            if (_items.Length < standSize) Array.Resize(ref _items, standSize);
            return _items;
        }
        // Takes the pieces over: each loses its collection and is parked with this object. Empty
        // places are skipped.
        set
        {
            _items = value;
            foreach (var item in value.OfType<InventoryItemBase>())
            {
                item.itemCollection = null;
                ItemPieces.Park(item, Object);
            }
        }
    }

    public UIWindow? window => ItemWindows.Get<StandUI>()?.window;

    public abstract void VisualizeItems();

    public void OnLoaded() => VisualizeItems();

    public bool OnTriggerUsed(Player? player)
    {
        if (shownIn != null || ItemWindows.Get<StandUI>() is not { } view) return false;
        view.Hold(this);
        shownIn = view;
        // Subscribed after Hold, so filling the slots is not followed.
        view.Changed += Follow;
        view.window.Show();
        return false;
    }

    public bool OnTriggerUnUsed(Player? player)
    {
        if (shownIn is not { } view) return false;
        view.Changed -= Follow;
        // The last copy must come before shownIn is cleared, or Follow does nothing, and before
        // Release, which leaves no slots to copy.
        Follow();
        shownIn = null;
        view.Release();
        items = _items;
        view.OrNone()?.window.Hide();
        return false;
    }

    protected override void SwitchedOff() => OnTriggerUnUsed(null);

    private void Follow()
    {
        if (shownIn == null) return;
        _items = [.. shownIn.items.Select(slot => slot.item)];
        Object.Get<ObjectSaverLoader>()?.objectWasChanged = true;
        VisualizeItems();
    }
}

/// <summary>A dummy that wears a hat, a top, trousers and boots.</summary>
public sealed class ArmorStandTrigger : StandTrigger
{
    public Creature dummy = null!;
    public Func<IEnumerable<EquippableInventoryItem>, CreatureModel> dress = null!;

    public override void VisualizeItems() => dummy.Model = dress(items.OfType<EquippableInventoryItem>());

    protected override void Started() => VisualizeItems();
}

/// <summary>A rack with a place for each gun.</summary>
public sealed class WeaponStandTrigger : StandTrigger
{
    public Prop[] Positions = [];

    public override void VisualizeItems()
    {
        // With four items and three Positions the fourth is not shown. An empty place gets a null
        // model, which takes away the gun shown before.
        for (int i = 0; i < Math.Min(items.Length, Positions.Length); i++)
            Positions[i].Model = items[i] is { } gun
                ? Catalogue.Template(EquipmentHandler.Templates + (ItemName)gun.ID)?.GetInChildren<Prop>()?.Model : null;
    }
}
