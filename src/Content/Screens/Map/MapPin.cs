namespace Tavrel.Content.Screens;

/// <summary>A place on the paper map, with its name printed beneath and perhaps a tag above.</summary>
internal sealed class MapPin : Button
{
    /// <summary>The term on its tag, and its colour.</summary>
    public (string Term, SKColor Color)? Note { get; set; }
    public bool IsHome { get; set; }

    protected override float Bleed => 110;

    protected override void Paint(Painter painter, SKRect box)
    {
        float radius = IsSelected ? 36 : IsHovered || HasFocus ? 33 : 29;
        var (face, ink) = IsHome ? (Palette.RedPencil, Palette.Bone) : (Palette.Webbing, Palette.Bone);
        painter.MapPin(box.MidX, box.MidY, radius, Icon ?? "place", face, ink, IsSelected);
        painter.Printed(Text, box.MidX, box.MidY + radius + 30, TextStyle.Heading);
        if (ShownKey != Key.None) painter.Key(ShownKey.Cap(), box.MidX + radius - 8, box.MidY + 4);
        if (Note is not var (term, color)) return;
        string note = Translations.Format(term);
        float width = Painter.Measure(note, TextStyle.Caption) + 24;
        var tag = SKRect.Create(box.MidX - width / 2, box.MidY - radius - 42, width, 30);
        painter.Plate(tag, .95f, 5);
        painter.Text(note, tag, TextStyle.Caption, color, Align.Center);
    }
}
