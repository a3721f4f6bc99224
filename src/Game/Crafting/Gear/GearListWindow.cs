using Kestrin.General.UI;
using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>A window that lists some of the hero's items and works on the chosen one. The items stay where they are.</summary>
public abstract class GearListWindow : Component
{
    private readonly List<ItemCollectionSlotStatic> views = [];

    /// <summary>Parent of the list's cells.</summary>
    public SceneObject container = null!;

    /// <summary>Shown while the list is empty.</summary>
    public Label nothingListed = null!;

    public UIWindow window => field ??= Object.Need<UIWindow>();
    public InventoryItemBase? currentItem { get; protected set; }
    public IEnumerable<InventoryItemBase> Listed => views.Select(view => view.shownItem).OfType<InventoryItemBase>();

    protected override void Created() => window.OnShow += OnWindowShown;

    protected abstract void OnWindowShown();

    /// <summary>Lists these in place of what was listed. Cells are kept for the next list.</summary>
    protected void ShowList(IReadOnlyList<InventoryItemBase> items, Action<InventoryItemBase> clicked)
    {
        while (views.Count < items.Count) views.Add(container.Put<Slot>($"Listed {views.Count + 1}").Object.Add<ItemCollectionSlotStatic>());
        foreach (var (index, view) in views.Index())
        {
            var item = view.shownItem = items.ElementAtOrDefault(index);
            view.face.Clicked = () => clicked(item!);
            view.Object.SetActive(item != null);
            view.Repaint();
        }
        nothingListed.Enabled = items.Count == 0;
    }

    protected void Highlight(Func<InventoryItemBase, bool> isSelected)
    {
        foreach (var view in views) view.face.IsSelected = view.shownItem is { } item && isSelected(item);
    }
}
