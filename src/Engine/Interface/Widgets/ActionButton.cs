namespace Tavrel.Engine.Interface;

/// <summary>A round action of the game view with its key below. The ring shows what it uses up, such as the wear of the weapon.</summary>
public sealed class ActionButton : Button
{
    private ItemFace? item;
    private float ring, wait;
    private SKColor ringColor = Palette.Good;

    /// <summary>Shown in place of the icon.</summary>
    public ItemFace? Item
    {
        get => item;
        set => Show(ref item, value);
    }

    /// <summary>From 0 (no ring) to 1.</summary>
    public float Ring
    {
        get => ring;
        set => Show(ref ring, MathF.Round(value, 2));
    }

    public SKColor RingColor
    {
        get => ringColor;
        set => Show(ref ringColor, value);
    }

    /// <summary>How long it takes until it can be used again: from 1 down to 0, when it is ready.</summary>
    public float Wait
    {
        get => wait;
        set => Show(ref wait, MathF.Round(value, 2));
    }

    protected internal override float Bleed => 20;

    protected internal override void Paint(Painter painter, SKRect box) =>
        painter.ActionButton(box.MidX, box.MidY, box.Width / 2, ShownKey.Cap(), item is null ? Icon : null, item, State, ring, ringColor, wait);
}
