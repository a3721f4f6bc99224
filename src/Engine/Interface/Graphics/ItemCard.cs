namespace Tavrel.Engine.Interface;

/// <summary>What there is to know of an item. It takes the height that its text needs.</summary>
public sealed class ItemCard : Graphic, IHasContent
{
    private ItemFace? item;
    private string kind = "", description = "";
    private ItemFact[] facts = [];
    private (Key, string)[] keys = [];

    public ItemFace? Item
    {
        get => item;
        set => Fit(ref item, value);
    }

    /// <summary>The line below the name: "Blade · fine".</summary>
    public string Kind
    {
        get => kind;
        set => Fit(ref kind, value);
    }

    public string Description
    {
        get => description;
        set => Fit(ref description, value);
    }

    public ItemFact[] Facts
    {
        get => facts;
        set => Fit(ref facts, value);
    }

    /// <summary>What can be done with it, and by which keys.</summary>
    public (Key Key, string Text)[] Keys
    {
        get => keys;
        set => Fit(ref keys, value);
    }

    protected internal override float Bleed => 34;

    protected internal override bool? IsPaper => true;

    (float Least, float Wanted, float Stretch) IHasContent.Measure(int axis, float width)
    {
        float size = axis == 0 ? 384 : Painter.ItemCardHeight(width, description, facts.Length, keys.Length);
        return (size, size, 0);
    }

    protected internal override void Paint(Painter painter, SKRect box)
    {
        if (item != null) painter.ItemCard(box.Left, box.Top, box.Width, item, kind, description, facts, keys);
    }
}
