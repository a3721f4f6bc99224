namespace Tavrel.Game.Interface;

/// <summary>How far a search or another piece of work has come: a bar above the thing.</summary>
public sealed class InteractionProgressUI : WorldSign
{
    private const float MetresAbove = 1.4f;

    private static readonly InstanceHolder<InteractionProgressUI> only = new();

    private float part;

    public static InteractionProgressUI? Instance => only.Value;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => part;
        set => Show(ref part, Math.Clamp(value, 0, 1));
    }

    /// <summary>Begins empty.</summary>
    public void Show(SceneObject thing)
    {
        Value = 0;
        Hang(thing);
    }

    protected override void Created()
    {
        base.Created();
        only.Claim(this);
        Hide();
    }

    protected override void Follow(SceneObject thing) => MoveTo(Seen(thing.Position + new Vector3(0, MetresAbove, 0), Area));

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box);
        painter.Glyph("hourglass", box.Left + 20, box.MidY, 18, Palette.Dust);
        painter.Bar(new(box.Left + 38, box.MidY - 6, box.Right - 12, box.MidY + 6), part, Palette.Amber);
    }
}
