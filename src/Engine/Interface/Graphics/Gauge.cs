namespace Tavrel.Engine.Interface;

public enum GaugeKind
{
    Bar,

    /// <summary>A ring that fills clockwise from the top.</summary>
    Ring,

    /// <summary>A small dial with an icon, which turns red when it is low.</summary>
    Dial,

    /// <summary>The glass of the hero's health, with its number.</summary>
    Globe,
}

/// <summary>How much there is of something.</summary>
public sealed class Gauge : Graphic
{
    private GaugeKind kind;
    private SKColor color = Palette.Amber;
    private string icon = "energy";
    private float value, most = 1, lost, spoiled, coming;
    private int marks, shown = -1;

    public GaugeKind Kind
    {
        get => kind;
        set => Show(ref kind, value);
    }

    public SKColor Color
    {
        get => color;
        set => Show(ref color, value);
    }

    /// <summary>The interface icon of a dial.</summary>
    public string Icon
    {
        get => icon;
        set => Show(ref icon, value);
    }

    /// <summary>Divides a bar into so many parts.</summary>
    public int Marks
    {
        get => marks;
        set => Show(ref marks, value);
    }

    /// <summary>From 0 to <see cref="Max"/>. On a bar, what is lost stays behind in a pale tone for a moment.</summary>
    public float Value
    {
        get => value;
        set
        {
            if (this.value == value) return;
            float before = Fraction;
            this.value = value;
            if (kind == GaugeKind.Bar && Fraction < before - .01f && IsActive && !Painted.IsEmpty)
            {
                bool isUnderWay = lost > 0;
                lost = MathF.Max(lost, before);
                if (!isUnderWay) StartRoutine(CatchUp());
            }
            See();
        }
    }

    public float Max
    {
        get => most;
        set
        {
            most = value;
            See();
        }
    }

    /// <summary>How much of a globe can't be filled for now.</summary>
    public float Spoiled
    {
        get => spoiled;
        set => Show(ref spoiled, value);
    }

    /// <summary>How much more a globe is about to hold.</summary>
    public float Coming
    {
        get => coming;
        set => Show(ref coming, value);
    }

    public float Fraction => most > 0 ? Math.Clamp(value / most, 0, 1) : 0;

    protected internal override float Bleed => kind == GaugeKind.Bar ? 3 : 14;

    protected internal override void SwitchedOn()
    {
        base.SwitchedOn();
        lost = 0;
    }

    protected internal override void Paint(Painter painter, SKRect box)
    {
        float radius = MathF.Min(box.Width, box.Height) / 2;
        switch (kind)
        {
            case GaugeKind.Bar: painter.Bar(box, Fraction, color, lost, marks); break;
            case GaugeKind.Ring: painter.Ring(box.MidX, box.MidY, radius - radius * .09f, radius * .18f, Fraction, color); break;
            case GaugeKind.Dial: painter.Dial(box.MidX, box.MidY, radius, icon, Fraction, color); break;
            case GaugeKind.Globe: painter.HealthGlobe(box.MidX, box.MidY, radius, (int)MathF.Round(value), (int)MathF.Round(most), spoiled, coming); break;
        }
    }

    /// <summary>Paints anew only when the difference can be seen, since many values creep.</summary>
    private void See()
    {
        int now = kind == GaugeKind.Globe ? HashCode.Combine((int)MathF.Round(value), (int)MathF.Round(most)) : (int)(Fraction * 512);
        Show(ref shown, now);
    }

    private IEnumerator<Wait> CatchUp()
    {
        yield return Wait.RealSeconds(.35f);
        while (lost > Fraction)
        {
            lost -= GameTime.RealDelta * .8f;
            Redraw();
            yield return Wait.Frame;
        }
        lost = 0;
        Redraw();
    }
}
