namespace Tavrel.Engine.Interface;

/// <summary>Things that appear for a moment: tooltips and toasts.</summary>
public sealed partial class Painter
{
    /// <summary>How high the card of an item is.</summary>
    public static float ItemCardHeight(float width, string description, int facts, int keys) =>
        92 + facts * 30 + (facts > 0 && description.Length > 0 ? 14 : 0)
            + (description.Length > 0 ? InterfaceAssets.Typesetter.Set(description, TextStyle.Caption, width - 40).Height + 16 : 0) + (keys > 0 ? 52 : 6);

    /// <summary>The card of an item. It grows with its text; the given point is its upper left corner.</summary>
    public SKRect ItemCard(float x, float y, float width, ItemFace item, string kind, string description,
        ReadOnlySpan<ItemFact> facts, ReadOnlySpan<(Key Key, string Text)> keys)
    {
        const float pad = 20;
        var box = SKRect.Create(x, y, width, ItemCardHeight(width, description, facts.Length, keys.Length));
        if (Hidden(box, 40)) return box;

        var tier = Palette.Tier(item.Tier);
        Baked(("card", item.Tier), box, 34, static (c, area, look) =>
        {
            Shadow(c, area, 3, 8, 10, .7f);
            Writing(c, area);
            using var paint = new SKPaint { IsAntialias = true };
            var color = Palette.Tier(look.Tier);
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(area.Width * .55f, 84),
                [color.Fade(.38f), color.Fade(.08f)], SKShaderTileMode.Clamp);
            c.DrawRect(SKRect.Create(0, 0, area.Width, 80), paint);
            paint.Shader = null;
            paint.Color = color;
            c.DrawRect(SKRect.Create(0, 0, 5, 80), paint);
        });

        var name = InterfaceAssets.Typesetter.Fit(item.Name, TextStyle.Heading, width - 2 * pad, 30, smallest: 15, largest: TextStyle.Heading.Size, maxLines: 1);
        Text(item.Name, SKRect.Create(x + pad, y + 14, width - 2 * pad, 30), name, Palette.Bone);
        Text(kind, SKRect.Create(x + pad, y + 46, width - 2 * pad, 22), TextStyle.Caption, tier.Mix(Palette.Bone, .3f));

        float line = y + 92;
        foreach (var fact in facts)
        {
            var row = SKRect.Create(x + pad, line, width - 2 * pad, 30);
            line += 30;
            if (fact is { Icon: "", Value: "" }) // what follows belongs to it
            {
                Text(fact.Name, row with { Top = row.Top + 6 }, TextStyle.Overline, Palette.Ash);
                continue;
            }
            if (fact.Icon != "") Glyph(fact.Icon, row.Left + 9, row.MidY, 18, Palette.Thread);
            float right = row.Right;
            if (fact.Change != "")
                right -= Text(fact.Change, row, TextStyle.Caption, fact.Change[0] == '-' ? Palette.Bad : Palette.Good, Align.Right) + 10;
            right -= Text(fact.Value, new SKRect(row.Left, row.Top, right, row.Bottom), TextStyle.Strong, Palette.Bone, Align.Right) + 10;
            Text(fact.Name, new SKRect(row.Left + 30, row.Top, right, row.Bottom), TextStyle.Caption, Palette.Dust);
        }
        if (facts.Length > 0 && description.Length > 0)
        {
            Rule(x + pad, line + 6, width - 2 * pad);
            line += 14;
        }
        if (description.Length > 0) line += 6 + Paragraph(description, x + pad, line + 4, width - 2 * pad, TextStyle.Caption, Palette.Dust);
        if (keys.Length == 0) return box;
        float left = x + pad;
        foreach (var (key, action) in keys) left += Hint(key.Cap(), action, left, line + 28) + 18;
        return box;
    }

    /// <summary>A one-line hint for a button or a figure.</summary>
    public void Tooltip(float x, float y, string text)
    {
        var box = SKRect.Create(x, y, Measure(text, TextStyle.Caption) + 28, 38);
        Plate(box, .97f);
        Text(text, box, TextStyle.Caption, Palette.Bone, Align.Center);
    }

    /// <summary>A message that slides in and fades away: what was found, learned or lost.</summary>
    public void Toast(SKRect box, string title, string text, string? item = null, string? icon = null, SKColor? color = null)
    {
        if (Hidden(box, 12)) return;
        var accent = color ?? Palette.Amber;
        Plate(box, .90f);
        Box(SKRect.Create(box.Left + 3, box.Top + 8, 4, box.Height - 16), accent, 2);
        var picture = SKRect.Create(box.Left + 16, box.MidY - 24, 48, 48);
        if (item is not null) ItemIcon(item, picture);
        if (icon is not null) Glyph(icon, SKRect.Inflate(picture, -6, -6), accent);
        Text(title, new SKRect(picture.Right + 14, box.Top + 8, box.Right - 14, box.MidY + 3), TextStyle.Strong, Palette.Bone);
        Text(text, new SKRect(picture.Right + 14, box.MidY, box.Right - 14, box.Bottom - 8), TextStyle.Caption, Palette.Dust);
    }

    /// <summary>One thing the hero can say, on a slip of paper, with the key that says it.</summary>
    public void Answer(SKRect box, string? key, string text, string? icon, ControlState state = ControlState.Normal)
    {
        if (Hidden(box, 12)) return;
        bool isChosen = (state & (ControlState.Selected | ControlState.Hover)) != 0, isOff = state.HasFlag(ControlState.Disabled);
        Baked(("answer", isChosen), box, 12, static (c, area, look) =>
        {
            Shadow(c, area, 2, 3, 4, .6f);
            using var paint = new SKPaint { IsAntialias = true };
            var paper = look.isChosen ? Palette.Bone : Palette.Paper;
            paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(area.Width, area.Height),
                [paper.Mix(Palette.Bone, .5f), paper, paper.Mix(Palette.Thread, .3f)], [0, .6f, 1], SKShaderTileMode.Clamp);
            c.DrawRoundRect(area, 3, 3, paint);
            paint.Shader = null;
            Grain(c, area, 3, Textures.Stains);
            paint.Color = look.isChosen ? Palette.Amber : Palette.RedPencil.Fade(.7f);
            c.DrawRect(SKRect.Create(0, 0, look.isChosen ? 8 : 4, area.Height), paint);
        });
        if (key is not null) Key(key, box.Left + 18, box.MidY - Sizes.Key / 2);
        float left = box.Left + (key is null ? 20 : 58), right = box.Right - (icon is null ? 18 : 54);
        Text(text, new SKRect(left, box.Top, right, box.Bottom), TextStyle.Strong with { Size = 20 }, Palette.Print.Fade(isOff ? .5f : 1));
        if (icon is not null) Glyph(icon, box.Right - 30, box.MidY, 22, isChosen ? Palette.RedPencil : Palette.Print.Fade(.6f));
    }
}
