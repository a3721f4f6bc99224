using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Kestrin.Holdfast;

/// <summary>A box while it is open: its window, and what is taken out or put in.</summary>
public sealed partial class BoxTrigger
{
    private BoxUI? shownIn;

    /// <summary>None until the box has been emptied.</summary>
    private string? tagWhileFull;

    /// <summary>Set by the upgrade dialog: the box's window then stays open when the box is closed next.</summary>
    public bool upgradeBox;

    /// <summary>Whether the box is open.</summary>
    public bool needSaveOnClose => shownIn is not null;

    /// <summary>The last word of the term of its name: "Pockets", "Carcass".</summary>
    private string Kind => Object.Get<InteractionObject>()?.ObjectName.Split('/')[^1] ?? "";

    /// <summary>Its task has words of its own. Whoever has left it may just have died, and that is no moment for a joke.</summary>
    private bool IsOfATask => !string.IsNullOrEmpty(Object.Get<InteractionObject>()?.QuestName);

    public bool OnTriggerUsed(Player? player)
    {
        if (boxUI is not { } view || needSaveOnClose) return false;
        view.Shown?.OnTriggerUnUsed(player);
        shownIn = view;
        upgradeBox = false;
        LayOut();
        view.window.Show();
        if (!view.isBuilding && !IsOfATask && Scenes.Active.Name != nameof(SceneName.Home)) Status.Instance?.AddRemark(HeroRemarks.OfBox(IsEmpty, Kind));
        return false;
    }

    public bool OnTriggerUnUsed(Player? player)
    {
        if (shownIn is not { } view) return false;
        Follow();
        shownIn = null;
        Object.Get<ContainerObject>()?.Leave(view.HoldsOnlyHisOwn);
        view.Release();
        items = _items;
        BoxElementsChanged.Call(this);
        Remember();
        if (!upgradeBox && view != null) view.window.Hide();
        upgradeBox = false;
        return false;
    }

    /// <summary>What the window holds now is what is in it, and is handed to whoever remembers it.</summary>
    internal void WriteDown()
    {
        Follow();
        Remember();
    }

    internal void Follow()
    {
        if (shownIn == null) return;
        _items = [.. shownIn.items.Select(slot => slot.item)];
        foreach (var money in currencies) money.amount = shownIn.GetCurrency(money.currency!)?.amount ?? 0;
        ChangedBoxCollection();
        SearchingForQuestItem();
    }

    internal void ItemTaken(InventoryItemBase item, uint itemID, uint slot, uint amount)
    {
        Follow();
        OnBoxedItem?.Invoke(item, itemID, slot, amount);
        if (!IsEmpty) return;
        OnEmpty.Call(this);
        var marker = Object.Get<MapMarker>();
        if (marker is { markerCategory: MapMarker.CategoryOfMarkers.zombie }) marker.hide();
        if (isLoot) StopCalling();
        if (_destroyWhenEmpty && Array.TrueForAll(currencies, money => money.amount <= 0)) Vanish();
    }

    internal void MoneyChanged()
    {
        Follow();
        if (_destroyWhenEmpty && IsEmpty && Array.TrueForAll(currencies, money => money.amount <= 0)) Vanish();
    }

    /// <summary>With nothing to give, it is marked neither on the ground nor on the map.</summary>
    internal void StopCalling()
    {
        if (tagWhileFull != null) return;
        tagWhileFull = Object.Tag;
        Object.Tag = SceneObject.Untagged;
        Object.Get<ResourceController>()?.SetOff();
        Object.Get<MapMarker>()?.hide();
    }

    /// <summary>Something has been put into it again, as a quest does that still needs what was in it.</summary>
    private void CallAgain()
    {
        if (tagWhileFull == null || IsEmpty) return;
        Object.Tag = tagWhileFull;
        tagWhileFull = null;
        Object.Get<ResourceController>()?.SetOn();
        Object.Get<MapMarker>()?.show();
    }

    /// <summary>After the move that emptied it has come to its end.</summary>
    private void Vanish() => After(0, () =>
    {
        if (!IsEmpty) return;
        OnTriggerUnUsed(null);
        Object.Destroy();
    });

    private void LayOut()
    {
        BoxSize = Math.Max(BoxSize, Array.FindLastIndex(_items, item => item != null) + 1);
        Array.Resize(ref _items, BoxSize);
        shownIn!.Hold(this);
    }

    private void Remember()
    {
        if (saveableObject is not Destroyable { IsDestroyed: true }) saveableObject?.Save();
    }
}
