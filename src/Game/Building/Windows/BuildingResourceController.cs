using Kestrin.Holdfast;
using Tavrel.Game.Crafting;

namespace Tavrel.Game.Building;

/// <summary>One resource of a cost: its icon and its amount. Under the pointer it asks for a tip that names it.</summary>
public sealed class BuildingResourceController : Component, IHoverTarget
{
    public const float Height = 36, NoteHeight = 20;

    private Picture itemIcon = null!;
    private Label countText = null!;
    private bool isPointedAt;

    public InventoryItemBase? resourceItem { get; private set; }

    /// <summary>Replaces the lines in a row by those of a cost: what the home has of each, and what is needed.</summary>
    public static void ShowCost(SceneObject row, IEnumerable<ItemAmountRow> cost)
    {
        BuildingAssistant.DestroyChildren(row);
        foreach (var (item, amount) in cost) Make(row).FillItemInfo(item, (int)amount, (int)HomeStock.Count(item.ID));
    }

    public static BuildingResourceController Make(SceneObject row)
    {
        var line = row.Put<Picture>("Resource").Object.Add<BuildingResourceController>();
        line.itemIcon = line.Put<Picture>("Icon", picture => picture.Style = PictureStyle.Item);
        line.itemIcon.Area.Place(Side.Left, 0, 0, Height, Height);
        line.countText = line.Put<Label>("Count", label => { label.Style = TextStyle.Count; label.Alignment = Side.Left; });
        line.countText.Area.Fill(left: Height + 4);
        return line;
    }

    /// <param name="inBoxes">How many more lie in the boxes. If they are needed, a line below says so.</param>
    public void FillItemInfo(InventoryItemBase item, int amount, int countItems, int inBoxes = 0)
    {
        resourceItem = item;
        itemIcon.Image = item.icon;
        countText.Text = $"{countItems}/{amount}";
        if (countItems >= amount) countText.Color = Palette.Bone;
        else countText.Color = countItems + inBoxes >= amount ? Palette.AmberLit : Palette.Bad;
        float width = countText.PreferredWidth;
        if (countItems < amount && inBoxes > 0)
        {
            var note = this.Put<Label>("InBoxes", label => { label.Style = TextStyle.Key; label.Color = Palette.AmberLit; label.Alignment = Side.Left; });
            note.Text = Translations.Fill(Translations.Format("Building_Popup/InBoxes"), ("count", inBoxes));
            note.Area.Place(Side.BottomLeft, Height + 4, -NoteHeight, note.PreferredWidth, NoteHeight);
            width = MathF.Max(width, note.PreferredWidth);
        }
        Object.Area().Size = new(Height + 8 + width, Height);
    }

    public void PointerEntered(PointerEvent pointer)
    {
        if (resourceItem == null) return;
        isPointedAt = true;
        TypedBus.Send(UIEvent.SHOW_RESOURCE_INF, resourceItem, Object.Area().ToScreen(default));
    }

    public void PointerLeft(PointerEvent pointer) => SwitchedOff();

    protected override void SwitchedOff()
    {
        if (isPointedAt) TypedBus.Send(UIEvent.HIDE_RESOURCE_INF);
        isPointedAt = false;
    }
}

/// <summary>Names and describes the resource under the pointer.</summary>
public sealed class BuildingResourceTipController : Component
{
    public Label resourceName = null!, resourceDescription = null!;
    public Vector2 offset = new(20, 40);

    /// <param name="position">On the screen.</param>
    public void ShowResourceItemTip(InventoryItemBase item, Vector2 position)
    {
        resourceName.Term = item.nameKeyLocalize;
        resourceDescription.Term = item.descriptionKeyLocalize;
        Object.SetActive(true);
        Object.Area().AnchoredPosition = Object.Parent!.Area().ToLocal(position) + offset;
    }
}
