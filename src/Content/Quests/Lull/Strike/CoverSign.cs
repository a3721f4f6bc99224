/*
 * Shows a small plate with a coloured dot and a line of text under the hero. Put makes it hidden,
 * Show gives it text and colour and hangs it on him, Follow sizes and places it, and Paint draws
 * it. Follow's width and Paint's offsets rest on the same constants.
 */
namespace Tavrel.Content.Quests;

/// <summary>Under a hero who passes for somebody else: how well he does.</summary>
internal sealed class CoverSign : WorldSign
{
    private const float Padding = 12, Dot = 5, Between = 9, Height = 34, Below = 66, Gap = 6;

    private string text = "";
    private SKColor colour;

    public string Text => text;

    /// <summary>
    /// Gives null when there is no Status or no way sign with a parent, so callers must expect it.
    /// </summary>
    public static CoverSign? Put()
    {
        var sign = Status.Instance?.WaySign?.Object.Parent?.Put<CoverSign>("Cover");
        sign?.Area.Place(Side.Center, 0, 0, 120, Height);
        sign?.Hide();
        return sign;
    }

    public void Show(SceneObject hero, string term, SKColor light)
    {
        Show(ref text, Translations.Format(term));
        Show(ref colour, light);
        Hang(hero);
    }

    protected override void Follow(SceneObject thing)
    {
        // A text of 80.3 gives 81 + 2 * 17 + 9 = 124, which Paint uses up as 31 before the text
        // and 12 after it.
        Area.SizeDelta = new(MathF.Ceiling(Painter.Measure(text, TextStyle.Caption)) + 2 * (Padding + Dot) + Between, Height);
        var place = Seen(thing.Position, Area) - new Vector2(0, Below);
        if (Status.Instance?.UsePrompt is { IsActive: true, IsHeldBack: false, Area: var prompt })
        {
            Vector2 apart = Vector2.Abs(prompt.AnchoredPosition - place), room = (prompt.SizeDelta + Area.SizeDelta) / 2 + new Vector2(Gap);
            // They collide only if too close on both axes; then the sign goes below the prompt, 6
            // apart.
            if (apart.X < room.X && apart.Y < room.Y) place.Y = prompt.AnchoredPosition.Y - room.Y;
        }
        MoveTo(ClearOfMessages(Area, Within(place)));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box);
        painter.Box(SKRect.Create(box.Left + Padding, box.MidY - Dot, 2 * Dot, 2 * Dot), colour, Dot);
        painter.Text(text, box.Left + Padding + 2 * Dot + Between, Painter.Baseline(box.MidY, TextStyle.Caption), TextStyle.Caption, Palette.Bone);
    }
}
