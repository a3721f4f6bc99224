namespace Tavrel.Content.Crafting;

/// <summary>Small parts that the crafting screens share.</summary>
internal static class CraftingViews
{
    private const float PartSize = 64;

    public static string Words(string term, params object[] values) => string.Format(Translations.Format("Crafting/" + term), values);

    public static string Points(int count) => count == 1 ? Words("Point") : Words("PointsPrice", count);

    public static Label Text(this Component parent, string name, TextStyle style, SKColor color, Vector2 side, string? term = null) =>
        parent.PutLabel(name, style, color, side, term, label => label.TakesPointer = false);

    public static Label Heading(this Component parent, string term, float left, float top, float width = 300)
    {
        var label = parent.Text("Heading", TextStyle.Overline, Palette.Ash, Side.Left, "Crafting/" + term);
        label.Area.At(left, top, width, 22);
        return label;
    }

    /// <summary>A face that fills its parent and leaves the pointer to it.</summary>
    public static CustomGraphic Face(this Component parent, Action<Painter, SKRect> draw)
    {
        var face = parent.Put<CustomGraphic>("Face", face => { face.Draw = draw; face.TakesPointer = false; });
        face.Area.Fill();
        return face;
    }

    /// <summary>How many such pieces of furniture stand in the house.</summary>
    public static uint Standing(CraftingBlueprint? piece) => piece is { IsFurnitureLike: true } && GameManager.Instance?.BuildingDataModel is { } home
        ? (uint)home.GetCountBuildedBlueprint(piece) : 0;

    /// <summary>An icon and a few words, about a middle.</summary>
    public static void Sign(this Painter painter, float x, float y, string icon, string text, SKColor color)
    {
        const float room = 104; // on the narrowest card
        var style = painter.Enlarge(text, TextStyle.Key with { Weight = FontWeight.SemiBold, Size = 15 }, room);
        float left = x - (Painter.Measure(text, style) + 19) / 2;
        painter.Glyph(icon, left + 7, y, 14, color);
        painter.Text(text, left + 19, y + 5, style, color);
    }

    /// <summary>"3 / 4", the first number green when it is enough and red when it isn't.</summary>
    public static void HaveAndNeed(this Painter painter, float middle, float baseline, uint have, uint need, TextStyle style)
    {
        string owned = $"{have}", wanted = $" / {need}";
        style = painter.Enlarge(owned + wanted, style, PartSize - 4);
        float x = middle - (Painter.Measure(owned, style) + Painter.Measure(wanted, style)) / 2;
        x += painter.Text(owned, x, baseline, style, have >= need ? Palette.Good : Palette.Bad);
        painter.Text(wanted, x, baseline, style, Palette.Dust);
    }

    /// <summary>A line of a list of recipes: the result at the left, its parts at the right.</summary>
    public static void Recipe(this Painter painter, SKRect box, CraftingBlueprint blueprint)
    {
        var (result, count) = blueprint.resultItems[0];
        ItemAmountRow[] parts = [.. RecipeBlueprint.ShownItems(blueprint)];
        float x = box.Right - 6 - parts.Length * PartSize;
        painter.ItemIcon(result.Picture, SKRect.Create(box.Left + 12, box.MidY - 27, 54, 54));
        var name = new SKRect(box.Left + 76, box.Top + 10, x, box.Bottom - 10);
        painter.Text(count > 1 ? $"{result.nameLocalize} \u00D7{count}" : result.nameLocalize, name, TextStyle.Strong, Palette.Bone);
        foreach (var (part, need) in parts)
        {
            painter.ItemIcon(part.Picture, SKRect.Create(x + 10, box.Top + 6, 44, 44));
            painter.Text($"{need}", x + PartSize / 2, box.Bottom - 9, TextStyle.Key, Palette.Dust, Align.Center);
            x += PartSize;
        }
    }

    /// <summary>A plan on a card: what it makes and how long that takes, above the parts and how many of each there are.</summary>
    /// <param name="isReady">Whether everything for it is there, with fuel if it needs any.</param>
    /// <param name="least">What it yields at least, where that is left to chance; else 0.</param>
    public static void RecipeCard(this Painter painter, SKRect box, CraftingBlueprint blueprint, uint least, bool isReady, Func<uint, uint> have)
    {
        var (result, count) = blueprint.resultItems[0];
        string yield = least > 0 && least < count ? $"{least}\u2013{count}" : $"{count}";
        ItemAmountRow[] parts = [.. RecipeBlueprint.ShownItems(blueprint)];
        painter.ItemIcon(result.Picture, SKRect.Create(box.Left + 10, box.Top + 12, 80, 80));
        string name = count > 1 ? $"{result.nameLocalize} \u00D7{yield}" : result.nameLocalize;
        var style = TextStyle.Strong;
        while (style.Size > 15 && Painter.Measure(name, style) > box.Width - 108) style = style with { Size = style.Size - 1 };
        painter.Text(name, new SKRect(box.Left + 100, box.Top + 20, box.Right - 6, box.Top + 50), style, Palette.Bone);
        painter.Text(CraftingTime.InWords(blueprint.craftingTimeDuration), new SKRect(box.Left + 100, box.Top + 52, box.Right - 36, box.Top + 82),
            TextStyle.Caption, Palette.Chalk);
        if (isReady) painter.Glyph("check", box.Right - 22, box.Top + 67, 20, Palette.Good);
        painter.Box(new(box.Left + 12, box.Top + 104, box.Right - 12, box.Top + 105.5f), Palette.Chalk.Fade(.25f));
        float step = MathF.Min(PartSize, (box.Width - 16) / Math.Max(1, parts.Length)), x = box.MidX - parts.Length * step / 2;
        foreach (var (part, need) in parts)
        {
            painter.ItemIcon(part.Picture, SKRect.Create(x + step / 2 - 28, box.Top + 111, 56, 56));
            painter.HaveAndNeed(x + step / 2, box.Bottom - 12, Math.Min(have(part.ID), 99), need, TextStyle.Key with { Size = 16 });
            x += step;
        }
    }

    /// <summary>A column that scrolls.</summary>
    public static ScrollView List(this Component parent, string name, float spacing = 4)
    {
        var scroll = parent.Put<ScrollView>(name);
        scroll.Content.Object.Add<Column>(column => column.Spacing = spacing);
        return scroll;
    }

    /// <summary>Makes as many as are wanted, and switches the others off.</summary>
    public static void Show<T>(this List<T> pool, int count, Func<int, T> make) where T : Component
    {
        while (pool.Count < count) pool.Add(make(pool.Count));
        for (int i = 0; i < pool.Count; i++) pool[i].Object.SetActive(i < count);
    }
}
