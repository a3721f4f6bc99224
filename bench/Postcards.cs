/*
 * Makes the wide JPEG pictures of places for the loading screen, and one of the map on a table.
 * Draw aims a camera in each matching place and photographs it through a shared Studio; the map
 * comes from MapOnTable, which paints with Skia alone and has PencilIn add the hero's marks. Both
 * kinds pass through Develop, which shrinks and softens them. Output paths are relative, so the
 * run has to start in the folder that holds src.
 */
using Tavrel.Content.Places;
using Tavrel.Content.Screens;

namespace Tavrel.Bench;

/// <summary>Photographs places from low down with a long lens, as models on a table: sharp in the middle, soft before and behind.</summary>
internal static class Postcards
{
    /// <summary>
    /// Pictures are made at 3840 x 1456 and halved in Develop, where four pixels average into one
    /// and smooth the edges.
    /// </summary>
    private const int Width = 1920, Height = 728, Oversampling = 2;

    /// <summary>The table with the map is laid out in a frame of this size.</summary>
    private const int TableWidth = 2900, TableHeight = 1100;

    public static void Draw(string[] scenes)
    {
        using var studio = new Studio(Width * Oversampling, Height * Oversampling);
        foreach (var place in Atlas.Places.Where(place => scenes.Length == 0 || scenes.Contains(GameManager.Scenes[place.Scene])))
        {
            string scene = GameManager.Scenes[place.Scene];
            var card = place.Postcard;
            PlaceSheets.Enter(scene);
            PlaceSheets.SetHour(World.Find<Daylight>()!, card.Hour);
            PlayerMainCharacterController.Instance!.Object.SetActive(false);
            var rig = new SceneObject("Studio camera") { Angles = new(27, 315 + card.Turn, 0) };
            // Backing away along the rig's own Forward keeps the point (X, 0.9, Z) in the middle
            // at any Distance, so the angles have to be set first.
            rig.Position = new Vector3(card.X, 0.9f, card.Z) - rig.Forward * (25 * card.Distance);
            rig.Add<Camera>(camera => camera.FieldOfView = 16);

            studio.LetSmokeRise(seconds: 2.5f);
            using var picture = studio.Take();
            // The picture goes beside the source file named after the place's type; if there is
            // none, the index [0] throws.
            string folder = Path.GetDirectoryName(Directory.GetFiles("src/Content/Places", place.GetType()
                .Name + ".cs", SearchOption.AllDirectories)[0])!;
            File.WriteAllBytes(Path.Combine(folder, $"place-{scene}.jpg"), Develop(picture));
            Console.WriteLine($"{folder}/place-{scene}.jpg");
        }
        if (scenes.Length > 0 && !scenes.Contains("MapScene")) return;
        PlaceSheets.Enter("MapScene");
        using var map = MapOnTable();
        File.WriteAllBytes("src/Content/Pictures/Art/place-MapScene.jpg", Develop(map));
    }

    /// <summary>The game's own paper map, seen from a chair by lamplight.</summary>
    private static SKImage MapOnTable()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width * Oversampling, Height * Oversampling));
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0x4A, 0x30, 0x1E));
        canvas.Scale((float)Width * Oversampling / TableWidth);
        canvas.Translate(TableWidth / 2, TableHeight / 2);
        canvas.Save();
        // Divides by 1 - 0.00022y, so what lies higher up shrinks as if farther off: y = -1000
        // lands at -574, y = 1000 at 897.
        canvas.Concat(SKMatrix.Identity with { ScaleY = 0.7f, Persp1 = -0.00022f });
        canvas.RotateDegrees(-7);
        for (int y = -2400; y < 1600; y += 260) canvas.DrawRect(-5000, y, 10000, 9, new() { Color = new(0x2A, 0x1A, 0x10), IsAntialias = true });
        canvas.Scale(1.5f);
        canvas.Translate(-1200, -730);
        var paper = SKRect.Create(Relief.Width, Relief.Height);
        // The shadow reaches beyond the paper, so it has to be drawn before the clip.
        canvas.DrawRect(SKRect.Inflate(paper, 14, 22), new() { ImageFilter = SKImageFilter.CreateBlur(22, 22) });
        canvas.ClipRect(paper, antialias: true);
        PaperMap.Draw(canvas);
        PencilIn(canvas);
        canvas.Restore();
        using (var things = new Svg.Skia.SKSvg()) canvas.DrawPicture(things.Load("bench/MapTable.svg"), -TableWidth / 2, -TableHeight / 2);
        var lamp = SKShader.CreateRadialGradient(new(-450, -60), 2500, [new(0xFF, 0xFC, 0xF0), new(0xE8, 0xD4, 0xB4), new(0x3C, 0x34, 0x44)],
            SKShaderTileMode.Clamp);
        canvas.DrawPaint(new() { Shader = lamp, BlendMode = SKBlendMode.Multiply });
        return surface.Snapshot();
    }

    /// <summary>What the hero has added: a ring round Home, and the way that he means to take.</summary>
    private static void PencilIn(SKCanvas map)
    {
        using var pencil = new SKPaint { Color = new(0xB8, 0x38, 0x28), IsAntialias = true, IsStroke = true, StrokeWidth = 9,
            StrokeCap = SKStrokeCap.Round };
        map.DrawOval(1170, 935, 62, 50, pencil);
        map.DrawPath(SKPath.ParseSvgPathData("M1315 585l50 50m0-50l-50 50"), pencil);
        // Round caps add 4.5 at both ends, so dashes of 22 look 31 long with gaps of 15. Ring and
        // cross share this paint and are drawn before it, to stay solid.
        pencil.PathEffect = SKPathEffect.CreateDash([22, 24], 0);
        map.DrawPath(SKPath.ParseSvgPathData("M1108 925C1040 920 980 900 1005 860S1120 800 1160 765 1260 660 1310 630"), pencil);
    }

    private static byte[] Develop(SKImage picture)
    {
        using var card = SKSurface.Create(new SKImageInfo(Width, Height));
        var canvas = card.Canvas;
        var all = SKRect.Create(Width, Height);
        canvas.DrawImage(picture, all, new SKSamplingOptions(SKFilterMode.Linear));
        using var sharp = card.Snapshot();

        // Out of focus towards the upper and lower edge.
        canvas.SaveLayer();
        canvas.DrawImage(sharp, all, SKSamplingOptions.Default, new() { ImageFilter = SKImageFilter.CreateBlur(4, 4, SKShaderTileMode.Clamp) });
        // Opaque at both edges and empty from 28% to 76% of the height, about rows 204 to 553.
        // DstIn cuts the blurred layer down to this; without the layer it would erase the card
        // itself.
        var depth = SKShader.CreateLinearGradient(new(0, 0), new(0, Height), [SKColors.Black, SKColors.Empty, SKColors.Empty, SKColors.Black],
            [0, 0.28f, 0.76f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(all, new() { Shader = depth, BlendMode = SKBlendMode.DstIn });
        canvas.Restore();

        // A glow around what is bright.
        var highlights = SKColorFilter.CreateColorMatrix([2, 0, 0, 0, -1.1f, 0, 2, 0, 0, -1.15f, 0, 0, 2, 0, -1.2f, 0, 0, 0, 0.6f, 0]);
        canvas.DrawImage(sharp, all, SKSamplingOptions.Default,
            new() { ImageFilter = SKImageFilter.CreateBlur(24, 24, SKImageFilter.CreateColorFilter(highlights)), BlendMode = SKBlendMode.Screen });
        return card.Snapshot().Encode(SKEncodedImageFormat.Jpeg, 86).ToArray();
    }
}
