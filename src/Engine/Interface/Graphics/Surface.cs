namespace Tavrel.Engine.Interface;

public enum SurfaceKind
{
    /// <summary>A small dark plate that lies on the game picture and lets a little of it through.</summary>
    Plate,

    /// <summary>A recess in a panel for lists, grids and figures.</summary>
    Inset,

    /// <summary>A band of webbing, sewn down at both ends.</summary>
    Strap,

    /// <summary>Drafting paper, taped to the page, for everything that is still a plan.</summary>
    Paper,

    /// <summary>Pale writing paper, for letters and the diary. Its ink is <see cref="Palette.Print"/>.</summary>
    Letter,

    /// <summary>A slip of the same paper, for what is told about things. All that is written or drawn on it is ink, whatever its colour elsewhere.</summary>
    Slip,

    /// <summary>A page of a printed book, with the leaves below it. Its ink is <see cref="Palette.Print"/>.</summary>
    Page,

    /// <summary>A lamp on the wall of a recess, behind a person or a thing on show.</summary>
    Spot,

    /// <summary>Darkens the game behind a window.</summary>
    Veil,

    /// <summary>Darkens the foot of the picture while people talk.</summary>
    Dusk,

    /// <summary>Darkens what stands behind a speaker's portrait, so that nobody's head grows out of his.</summary>
    Shade,

    /// <summary>A thin line between two parts.</summary>
    Rule,
}

/// <summary>What other things lie on.</summary>
public sealed class Surface : Graphic
{
    private SurfaceKind kind;
    private float opacity = .82f, around;

    public SurfaceKind Kind
    {
        get => kind;
        set => Show(ref kind, value);
    }

    /// <summary>How opaque a plate or a veil is.</summary>
    public float Opacity
    {
        get => opacity;
        set => Show(ref opacity, value);
    }

    /// <summary>How far it reaches above and below its rectangle, in which words stand that lie on it. At the sides it is twice as far.</summary>
    public float Around
    {
        get => around;
        set => Show(ref around, value);
    }

    protected internal override float Bleed => 2 * around + (kind is SurfaceKind.Strap or SurfaceKind.Paper ? 16 : 12);

    protected internal override bool? IsPaper => kind switch
    {
        SurfaceKind.Slip => true,
        SurfaceKind.Rule or SurfaceKind.Spot or SurfaceKind.Shade => null,
        _ => false,
    };

    protected internal override void Paint(Painter painter, SKRect box)
    {
        box.Inflate(2 * around, around);
        switch (kind)
        {
            case SurfaceKind.Plate: painter.Plate(box, opacity); break;
            case SurfaceKind.Inset: painter.Inset(box); break;
            case SurfaceKind.Strap: painter.Strap(box); break;
            case SurfaceKind.Paper: painter.DraftingSheet(box); break;
            case SurfaceKind.Letter: painter.Letter(box); break;
            case SurfaceKind.Slip: painter.Slip(box); break;
            case SurfaceKind.Page: painter.Page(box); break;
            case SurfaceKind.Spot: painter.Spot(box); break;
            case SurfaceKind.Veil: painter.Box(box, Palette.Ink.Fade(opacity)); break;
            case SurfaceKind.Dusk: painter.Dusk(box); break;
            case SurfaceKind.Shade: painter.Shade(box); break;
            case SurfaceKind.Rule: painter.Rule(box.Left, box.MidY - 1, box.Width); break;
        }
    }
}
