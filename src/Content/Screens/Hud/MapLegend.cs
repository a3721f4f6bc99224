/*
 * Keeps a legend in step with the markers of a MapCanvasController. A few times a second Frame
 * gathers the lines that are needed as bits of one number, and only when that number changes does
 * it set the height and ask for a redraw. Paint then walks the same bits in the order of the table
 * and draws a sign and a term for each. The table, the bits and PaintSign share one numbering, so
 * they have to be changed together.
 */
namespace Tavrel.Content.Screens;

/// <summary>Printed in the margin of the large map: the name of the place, and what the signs stand for that are on the sheet now.</summary>
internal sealed class MapLegend : Graphic
{
    /// <summary>
    /// MostRows limits the height, not the number of lines: with more than 16, Paint moves the rows
    /// closer together.
    /// </summary>
    private const float Heading = 118, Row = 42, MostRows = 16, Margin = 16, Sign = 30, SecondsBetweenLooks = .25f;

    /// <summary>The first lines are those of the hero, of the arrow and of what a task asks for, which can be signs of any kind.</summary>
    private const int You = 0, Led = 1, Sought = 2;

    /// <summary>
    /// The index of an entry is its bit in shown, so the first three must keep the order of You,
    /// Led and Sought, and the 22 entries must stay within the 32 bits of an int. Those three have
    /// no kind, so LineOf cannot find them. Quest markers share a kind and are told apart by icon.
    /// </summary>
    private static readonly (MarkerKind? Kind, string? Icon, string Term)[] lines =
    [
        (null, null, "Hud/Marker_You"), (null, null, "Hud/Marker_Led"), (null, null, "Hud/Marker_Sought"),
        (MarkerKind.Quest, QuestUtilities.MainIcon, "Journal/MainTask"), (MarkerKind.Quest, QuestUtilities.SideIcon, "Hud/Marker_Quest"),
        (MarkerKind.Quest, QuestUtilities.EventIcon, "Hud/Marker_Event"), (MarkerKind.Quest, QuestUtilities.NoticeIcon, "Hud/Marker_Notice"),
        (MarkerKind.Quest, "talk", "Hud/Marker_Offer"), (MarkerKind.Quest, "home", "Hud/Marker_Home"),
        .. ((ReadOnlySpan<MarkerKind>)
        [
            MarkerKind.Cross, MarkerKind.Corpse, MarkerKind.Exit, MarkerKind.Descent, MarkerKind.Enemy, MarkerKind.Friend, MarkerKind.Animal,
            MarkerKind.Loot, MarkerKind.Bench, MarkerKind.Tree, MarkerKind.Rock, MarkerKind.Pickup, MarkerKind.Door,
        ]).ToArray().Select(static kind => ((MarkerKind?)kind, MarkerKinds.Look(kind).Icon, "Hud/Marker_" + kind)),
    ];

    private double lookedAt = double.NegativeInfinity;

    /// <summary>A bit for each of the lines.</summary>
    private int shown;

    public MapCanvasController map = null!;

    /// <summary>
    /// Forgetting the last look makes the next Frame look at once, instead of showing an old list
    /// for up to a quarter of a second.
    /// </summary>
    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        lookedAt = double.NegativeInfinity;
    }

    protected override void Frame()
    {
        if (GameTime.RealNow - lookedAt < SecondsBetweenLooks) return;
        lookedAt = GameTime.RealNow;
        // Without a signal the number stays 0 and the loop ends at its first marker, so just the
        // heading is left.
        int now = map.HasSignal ? 1 << You : 0;
        foreach (var marker in map.AllMarkers)
        {
            if (now == 0) break;
            if (!marker.IsOnTheSheet || marker.Kind is not { } kind) continue;
            // A followed marker sets this bit besides its other one. One of a quest counts as
            // Sought instead of under its kind, and one whose icon is not in the table adds no
            // line.
            if (marker.IsFollowed) now |= 1 << Led;
            if (marker.IsOfQuest) now |= 1 << Sought;
            else if (LineOf(kind, marker.markerSprite) is var line and >= 0) now |= 1 << line;
        }
        // The height is checked too, so that an empty legend still gets its heading the first
        // time, when both numbers are 0.
        if (now == shown && Area.Height > 0) return;
        shown = now;
        // Five lines give 118 + 42 * 5 = 328; from 16 on it stays at 790.
        Area.Height = Heading + Row * Math.Min(MostRows, int.PopCount(now));
        Redraw();
    }

    private static int LineOf(MarkerKind kind, string? icon)
    {
        for (int i = 0; i < lines.Length; i++) if (lines[i].Kind == kind && lines[i].Icon == icon) return i;
        return -1;
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Box(box, Palette.Paper.Fade(.86f), 3);
        painter.Frame(SKRect.Inflate(box, -4, -4), Palette.Print.Fade(.7f), 1.5f, 2);
        painter.Frame(SKRect.Inflate(box, -8, -8), Palette.Print.Fade(.35f), 1, 2);
        string name = Status.Instance?.LocationName?.Text ?? "";
        float width = box.Width - 2 * Margin;
        var heading = InterfaceAssets.Typesetter.Fit(name, TextStyle.Title, width, 72, smallest: 18, largest: 26, maxLines: 2);
        var title = InterfaceAssets.Typesetter.Set(name, heading, width, 2);
        painter.Paragraph(title, SKRect.Create(box.Left + Margin, box.Top + 54 - title.Height / 2, width, title.Height), Palette.Print, Align.Center);
        // The height is shared out again: 20 lines in 790 get (790 - 118) / 20 = 33.6 each. Rows
        // begin 96 below the top, which leaves 22 of the heading's 118 as a margin at the bottom.
        // Max avoids a division by zero when no line is shown.
        float row = (box.Height - Heading) / Math.Max(1, int.PopCount(shown)), x = box.Left + Margin + Sign / 2, y = box.Top + 96 + row / 2;
        for (int i = 0; i < lines.Length; i++)
        {
            // The shift binds tighter than the and, so this tests bit i.
            if ((shown & 1 << i) == 0) continue;
            PaintSign(painter, i, x, y);
            painter.Text(Translations.Format(lines[i].Term), x + Sign / 2 + 12, Painter.Baseline(y, TextStyle.Strong), TextStyle.Strong, Palette.Print);
            y += row;
        }
    }

    private static void PaintSign(Painter painter, int line, float x, float y)
    {
        const float Dots = 1.6f;
        switch (line)
        {
            case You: painter.MapArrow(x, y, 34, 0); return;
            case Led: painter.MapArrow(x, y, 26, 90, Palette.Energy); return;
            case Sought: painter.MapDot(x, y, 7 * Dots, MapMarker.questGreen); return;
        }
        // Past the first three each line has a kind, so Value cannot fail here.
        var (kind, icon, _) = lines[line];
        var (_, color, size, _) = MarkerKinds.Look(kind!.Value);
        // A door is drawn as a bar whatever its icon. A kind without an icon gets a dot, with
        // sizes below 6 raised to 6, which gives at least 9.6.
        if (kind == MarkerKind.Door) painter.MapBar(x, y, size * Dots, 5, 0, color);
        else if (icon == null) painter.MapDot(x, y, MathF.Max(size, 6) * Dots, color);
        else painter.MapSign(icon, x, y, 24, color);
    }
}
