namespace Tavrel.Content.Screens;

/// <summary>Draws the bust of a line of speakers.tsv, in flat facets lit from the left. All paths are in a frame of 440 by 520.</summary>
internal sealed partial class Portrait(TableRow row, SKCanvas canvas)
{
    public const float Width = 440, Height = 520;

    private const float Middle = 222;
    private const string Head = "M142 168q-2-80 80-84 82 4 80 84l-4 60-18 50-34 32-24 6-24-6-34-32-18-50z";

    private static readonly SKColor ink = SKColor.Parse("#14120D"), white = SKColor.Parse("#F3E7D0");
    private static readonly Dictionary<string, string> tones = new()
    {
        ["chalk"] = "D9D6CA", ["pale"] = "E0AE8C", ["ruddy"] = "D9957A", ["tan"] = "C98A60", ["brown"] = "A56A45", ["dark"] = "7A4A32",
    };
    private static readonly Dictionary<string, string> hairs = new()
    {
        ["black"] = "2E2620", ["brown"] = "5A3E28", ["red"] = "A4502A", ["blond"] = "C9A45C", ["grey"] = "8C877C", ["white"] = "DDD8CA",
    };

    private readonly SKColor skin = SKColor.Parse(tones[row["skin"]]), hair = SKColor.Parse(hairs[row["hair"]]);
    private readonly string[] extras = row["extras"].Split(' ');
    private readonly string mood = row["mood"];

    /// <summary>Not behind a visor or a patch, and not who can hardly keep them open.</summary>
    public static bool Blinks(TableRow row) => row["mood"] != "tired" && !row["extras"].Split(' ').Intersect(["visor", "shades", "patch"]).Any();

    /// <param name="onlyLids">Closed, to be laid over the open eyes.</param>
    public static SKPicture Of(TableRow row, bool onlyLids = false)
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new(0, 0, Width, Height));
        canvas.ClipRect(new(0, 0, Width, Height));
        var portrait = new Portrait(row, canvas);
        if (onlyLids) portrait.Lids();
        else portrait.Draw();
        return recorder.EndRecording();
    }

    private void Draw()
    {
        canvas.Scale(row.Real("width"), 1, Middle, 0);
        BehindHead();
        Fill(Dark(skin, .2f), "M182 286h80v110h-80z");
        Fill(Dark(skin, .06f), "M182 286h30l-8 110h-22z");
        Fill(Dark(skin, .38f), "M182 296q40 44 80 0v32q-36 20-80-6z");
        Clothes();
        Face();
        Eyes();
        Beard();
        Mouth();
        Marks();
        Hair();
        Eyewear();
        Hat();
    }

    private void Face()
    {
        if (row["hat"] != "hood") Both(Dark(skin, .1f), "M144 196l-14-4q-8 22 4 46l16 6z");
        Fill(Dark(skin, .2f), Head);
        Within(Head, () =>
        {
            Fill(skin, "M130 70h92l6 96-8 62 12 22-10 70h-92z");
            Fill(Light(skin, .16f), "M130 168l30-70 44-14-6 68-40 22 4 42-32 12zM164 236l34-8 6 20-26 22z");
            Fill(Dark(skin, .33f), "M266 80l8 83 2 66-22 60 10 20 50-20V80z");
        });
        Fill(Light(skin, .24f), "M222 176l-9 54 9 6 4-58z");
        Fill(Dark(skin, .37f), "M224 176l20 56-14 10-20-5 12-5zM206 290q16 6 32 0l-16 8z");
        if (Has("old"))
            Line(Dark(skin, .34f), 2.5f, "M180 146q42-10 84 0M186 158q36-7 72 0M200 238l-16 26M246 238l15 25M170 218q16 7 32 0M242 218q16 7 32 0");
    }

    private void Lids()
    {
        canvas.Scale(row.Real("width"), 1, Middle, 0);
        Mirrored(isShaded =>
        {
            Fill(Dark(skin, isShaded ? .34f : .16f), "M165 202q20-17 44 2-20 16-44-2z");
            Line(Dark(skin, .62f), 3, "M168 203q18 11 38 2");
        });
    }

    private void Eyes()
    {
        const string eye = "M168 202q18-13 38 2-18 12-38-2z";
        var iris = SKColor.Parse(row["hair"] switch { "blond" or "white" => "#4A7488", "red" or "grey" => "#4A6A4A", _ => "#4A3220" });
        Mirrored(isShaded =>
        {
            Fill(Dark(skin, isShaded ? .5f : .42f), "M164 196q22-16 44 2l-2 8q-20-10-40-2z");
            Fill(isShaded ? Dark(white, .16f) : white, eye);
            Within(eye, () =>
            {
                Disc(iris, 188, 202, 8);
                Disc(ink, 188, 202, 4);
                if (mood == "tired") Fill(Dark(skin, .3f), "M160 188h52v13h-52z");
            });
            Fill(Dark(hair, isShaded ? .36f : .2f), mood switch
            {
                "grim" => "M158 178q26-8 54 10l-3 9q-24-12-50-9z",
                "worried" => "M158 191q26-6 48-22l4 9q-22 16-50 20z",
                "tired" => "M158 190q24-14 50-10v9q-26-2-48 8z",
                "smile" => "M158 184q22-22 52-8l-2 8q-26-9-48 6z",
                _ => "M158 186q22-18 52-6l-2 9q-26-8-48 4z",
            });
        });
        if (mood == "tired") return;
        Disc(white, 185, 200, 2);
        Disc(white, 253, 200, 2);
    }

    private void Mouth()
    {
        var lip = skin.Mix(SKColor.Parse("#A8382E"), Has("lipstick") ? .85f : .35f);
        var (gap, lower) = mood switch
        {
            "smile" => ("M186 255q36 10 70-2-32 30-70 2z", "M200 270q22 8 44-2-20 17-44 2z"),
            "grim" => ("M192 267q30-12 60 0-30-1-60 0z", "M200 268q22-2 44 0-22 13-44 0z"),
            "worried" => ("M198 267q24-15 48 0-24 7-48 0z", "M202 271q20 4 40 0-20 13-40 0z"),
            "tired" => ("M194 264q28-6 56 3-28 6-56-3z", "M200 269q22 4 44 1-22 13-44-1z"),
            _ => ("M190 261q16-4 32-1 14-3 30-2-26 13-62 3z", "M198 267q24 6 48-3-22 19-48 3z"),
        };
        Fill(Dark(lip, .42f), gap);
        Fill(lip, lower);
        if (mood == "smile") Fill(white, "M196 258q26 6 50-1l-4 6q-22 5-42 0z");
        if (Has("tooth")) Fill(SKColor.Parse("#7F98A6"), "M226 260h9v8h-9z");
        if (row["beard"] is "moustache" or "goatee" or "full" or "long") Both(hair, "M223 243q-28-4-44 22 26-4 44-10z");
    }

    private void Marks()
    {
        if (Has("scar")) Line(Light(skin, .42f), 3, "M160 222l12 24M160 236l10-5");
        if (Has("dirt")) Fill(SKColor.Parse("#662A1C12"), "M258 240l26-14-4 14-24 11zM166 160l30-8-4 9-24 6z");
        if (Has("blood")) Fill(SKColor.Parse("#D08A241C"), "M156 150l16-4-4 34-6 8 3 34-6 8-5-44zM276 440l34-10 16 30-14 34-10-16-22-6z");
        if (Has("freckles"))
            for (int i = 0; i < 10; i++) Disc(Dark(skin, .36f), (i < 5 ? 172 : 212) + i * 7, 224 + i * 5 % 9, 1.8f);
        if (Has("earring")) Line(SKColor.Parse("#E8BC4A"), 3.5f, "M136 238a9 9 0 1 0 .1 0");
        if (!Has("pipe")) return;
        Line(ink, 6, "M244 266l46 26");
        Faceted(SKColor.Parse("#6A3E22"), "M284 272h28v26q-2 14-14 14t-14-14z");
    }

    private bool Has(string extra) => extras.Contains(extra);
    private SKColor Colour(string column) => SKColor.Parse(row[column]);
    private static SKColor Dark(SKColor color, float part) => color.Mix(SKColor.Parse("#2A120A"), part);
    private static SKColor Light(SKColor color, float part) => color.Mix(SKColor.Parse("#FFF0D8"), part);

    /// <summary>A shape with a lit left edge and a shaded right half.</summary>
    private void Faceted(SKColor color, string shape)
    {
        using var path = SKPath.ParseSvgPathData(shape);
        var box = path.TightBounds;
        Fill(color, shape);
        Within(shape, () =>
        {
            Fill(Dark(color, .26f), Beyond(.58f, .5f, box.Right));
            Fill(Dark(color, .4f), Beyond(.8f, .86f, box.Right));
            Fill(Light(color, .14f), Beyond(.34f, .1f, box.Left));
        });

        string Beyond(float top, float bottom, float edge) => string.Create(CultureInfo.InvariantCulture,
            $"M{box.Left + box.Width * top} {box.Top}L{box.Left + box.Width * bottom} {box.Bottom}H{edge}V{box.Top}z");
    }

    /// <summary>The shape on the lit side, and its mirror image in the shade.</summary>
    private void Both(SKColor color, string shape) => Mirrored(isShaded => Fill(isShaded ? Dark(color, .28f) : color, shape));

    private void Mirrored(Action<bool> draw)
    {
        draw(false);
        canvas.Save();
        canvas.Scale(-1, 1, Middle, 0);
        draw(true);
        canvas.Restore();
    }

    private void Within(string shape, Action draw)
    {
        using var path = SKPath.ParseSvgPathData(shape);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        draw();
        canvas.Restore();
    }

    private void Fill(SKColor color, string shape) => Line(color, 0, shape);

    private void Line(SKColor color, float width, string shape)
    {
        using var path = SKPath.ParseSvgPathData(shape);
        using var paint = new SKPaint { Color = color, IsAntialias = true, IsStroke = width > 0, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };
        canvas.DrawPath(path, paint);
    }

    private void Disc(SKColor color, float x, float y, float radius)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.DrawCircle(x, y, radius, paint);
    }
}
