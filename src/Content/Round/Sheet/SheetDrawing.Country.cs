/*
 * Paints the layers of the country from the bottom up: paper, sea and coast, washes of the
 * grounds, lines, and then what grows. Country runs the steps in that order, and what it paints
 * comes from the table in lines. The list of taken places must be filled beforehand, since Coasts
 * and Growth ask IsTaken where to leave room. Ragged gives the same rim for the same points, so
 * Growth plants inside the patches that Country has washed. The steps share one seeded Random,
 * which makes their order part of the picture.
 */
namespace Tavrel.Content.Round;

/// <summary>Land and water, and what grows there.</summary>
internal sealed partial class SheetDrawing
{
    /// <summary>
    /// Colour and strength are for the wash, Across and Down for the grid on which Growth plants.
    /// Wood is the densest, with a cell of 46 by 34.
    /// </summary>
    private static readonly Dictionary<string, (SKColor Color, float Strength, int Across, int Down)> grounds = new()
    {
        ["meadow"] = (Sketches.Grass, .36f, 88, 58), ["wood"] = (Sketches.Leaf, .55f, 46, 34), ["bare"] = (Sketches.Ash, .5f, 60, 48),
        ["rock"] = (Sketches.Stone, .6f, 104, 70),
    };

    /// <summary>
    /// The fixed seed gives the same country each time. One more or one less number drawn shifts
    /// all that is drawn from it afterwards.
    /// </summary>
    private readonly Random random = new(7);

    private void Country()
    {
        using (var paint = new SKPaint { Color = paper })
        {
            canvas.DrawRect(whole, paint);
            paint.Color = SKColors.Black;
            using (paint.Shader = Textures.Stains.WithLocalMatrix(SKMatrix.CreateScale(2.6f, 2.6f))) canvas.DrawRect(whole, paint);
        }
        Coasts();
        // All washes come before the first line, or a later patch would tint the streams and
        // tracks of an earlier row.
        foreach (var (kind, points) in lines)
            if (grounds.TryGetValue(kind, out var ground))
                using (var shape = Ragged(points)) pen.Wash(shape, ground.Color, ground.Strength);
        foreach (var (kind, points) in lines) Line(kind, points);
        Growth();
    }

    private void Coasts()
    {
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 12);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, MaskFilter = soft };
        using var shapes = new SKPathBuilder();
        // All land goes into one path, so that a single clip parts it from the sea.
        foreach (var points in All("land")) using (var shape = Pen.Curve(points, closed: true)) shapes.AddPath(shape, SKPathAddMode.Append);
        using var land = shapes.Detach();

        canvas.Save();
        canvas.ClipPath(land, SKClipOperation.Difference, antialias: true);
        // The strokes are centred on the coast and the clip hides their landward half. Three coats
        // lie within 40 units of the shore, two as far as 95, and one as far as 165, apart from
        // the blur.
        Bands(sea, (330, .30f), (190, .26f), (80, .30f));
        // Stroke disposes of the path it gets, and land is still needed for clipping and for the
        // waves, so it gets a copy.
        pen.Stroke(new SKPath(land), 26, sea.Mix(ink, .4f).Fade(.18f), 4);
        canvas.Restore();
        canvas.Save();
        canvas.ClipPath(land, SKClipOperation.Intersect, antialias: true);
        Bands(Sketches.Grass, (260, .16f), (90, .16f));
        canvas.Restore();
        // Drawn outside both clips, since the ink lies on either side of the coast.
        pen.Stroke(new SKPath(land), 4, ink, 2);

        // Waves on a jittered grid, about a third of them left out. Each cell draws its three
        // numbers before IsTaken is asked, so moving a note leaves the other waves where they are.
        for (float y = -HalfHeight + 30; y < HalfHeight; y += 56)
            for (float x = -HalfWidth + 30; x < HalfWidth; x += 104)
            {
                float left = x + random.Next(60), top = y + random.Next(36);
                var box = SKRect.Create(left - 12, top - 22, 66, 44);
                if (random.Next(3) == 0 || IsTaken(box) || land.Contains(box.Left, box.Top) || land.Contains(box.Right, box.Top)
                    || land.Contains(box.Left, box.Bottom) || land.Contains(box.Right, box.Bottom)) continue;
                pen.Stroke($"M{left} {top}q7-9 14 0q7 9 14 0q7-9 14 0", 2, ink.Mix(sea, .35f).Fade(.6f));
            }

        void Bands(SKColor color, params ReadOnlySpan<(float Width, float Strength)> bands)
        {
            foreach (var (width, strength) in bands)
            {
                paint.StrokeWidth = width;
                paint.Color = color.Fade(strength);
                canvas.DrawPath(land, paint);
            }
        }
    }

    /// <summary>A patch whose rim wanders in and out.</summary>
    private static SKPath Ragged(Vector2[] points)
    {
        const float step = 64, reach = 92;
        using var smooth = Pen.Curve(points, closed: true);
        using var rim = new SKPathMeasure(smooth, forceClosed: true);
        List<Vector2> ragged = [];
        // Stops half a step early, so that the last point doesn't crowd the first: a rim of 1000
        // gets 16 points, the last at 960, with 40 left to close it. The rim must be longer than
        // 32, because Curve needs a first point.
        for (float at = 0; at < rim.Length - step / 2; at += step)
        {
            rim.GetPositionAndTangent(at, out var point, out var way);
            // Noise from 0 to 1 becomes a shift of about -39 to 53. It depends on the place alone,
            // not on random, which is why two calls agree.
            float out_ = (TileNoise.Smooth(point.X + HalfWidth, point.Y + HalfHeight, 80, 4000, 61) - .42f) * reach;
            // The shift is square to the way along the rim. Where the points run clockwise on the
            // sheet, a positive one goes outwards: along the top the way is (1, 0) and the point
            // moves up.
            ragged.Add(new(point.X + way.Y * out_, point.Y - way.X * out_));
        }
        return Pen.Curve(ragged, closed: true);
    }

    /// <summary>
    /// Kinds without a case, such as land and the grounds, draw nothing here. Each Stroke needs a
    /// Curve of its own, as it uses the path up.
    /// </summary>
    private void Line(string kind, Vector2[] points)
    {
        switch (kind)
        {
            case "stream":
                pen.Stroke(Pen.Curve(points), 15, ink.Fade(.75f), 1.6f);
                // The narrower stroke leaves about 2.5 units of the ink beneath it on either side
                // as banks.
                pen.Stroke(Pen.Curve(points), 10, paper.Mix(sea, .6f), 1.6f);
                break;
            case "ravine":
                pen.Stroke(Pen.Curve(points), 6, ink, 3);
                foreach (var (from, to) in points.Zip(points.Skip(1)))
                    for (float part = 0; part < 1; part += .25f)
                        if (Vector2.Lerp(from, to, part) is var at)
                            pen.Tick(at.X, at.Y, at.X + random.Next(-3, 4), at.Y + 16 + random.Next(14), 2, ink.Fade(.7f));
                break;
            case "ferry": pen.Stroke(Pen.Curve(points), 3, ink.Fade(.55f), 1, [16, 15]); break;
            case "track": pen.Stroke(Pen.Curve(points), 3, ink.Fade(.7f), 1.5f, [9, 10]); break;
            case "round": pen.Stroke(Pen.Curve(points), 6, Sketches.Red.Fade(.8f), 1.6f, [20, 17]); break;
        }
    }

    /// <summary>Trees, stumps, hills and grass, from the back to the front.</summary>
    private void Growth()
    {
        // Gathered from all the grounds first, so that sorting by y lets nearer things cover
        // farther ones across patches too.
        List<(Vector2 At, string Kind, int Take)> things = [];
        foreach (var (kind, points) in lines)
        {
            if (!grounds.TryGetValue(kind, out var ground)) continue;
            using var shape = Ragged(points);
            var box = shape.Bounds;
            for (float y = box.Top; y < box.Bottom; y += ground.Down)
                for (float x = box.Left; x < box.Right; x += ground.Across)
                {
                    var at = new Vector2(x + random.Next(ground.Across) * .7f, y + random.Next(ground.Down) * .7f);
                    // The room a thing needs, to both sides of its foot and above it.
                    float half = kind == "rock" ? 46 : 18, height = kind == "meadow" ? 16 : 52;
                    // Take is drawn only for what is planted, so a moved note changes the growth
                    // that is sown after it.
                    if (shape.Contains(at.X, at.Y) && !IsTaken(new(at.X - half, at.Y - height, at.X + half, at.Y + 6)))
                        things.Add((at, kind, random.Next(1000)));
                }
        }
        foreach (var (at, kind, take) in things.OrderBy(thing => thing.At.Y))
        {
            // Take alone settles the looks. With 13 the remainder is 6, so the size is .85 + .36 =
            // 1.21, and being odd it is mirrored.
            float size = .85f + take % 7 * .06f;
            canvas.Save();
            canvas.Translate(at.X, at.Y);
            canvas.Scale(take % 2 == 0 ? size : -size, size);
            switch (kind)
            {
                case "wood": Tree(take); break;
                case "bare": Stick(take); break;
                case "rock": Hill(take); break;
                default: Grass(take); break;
            }
            canvas.Restore();
        }
    }

    private void Tree(int take)
    {
        // One tree in three is round, the rest are firs.
        using var crown = SKPath.ParseSvgPathData(take % 3 == 0 ? "M0-44C15-44 22-32 17-22C24-14 14-5 0-6C-14-5-24-14-17-22C-22-32-15-44 0-44Z"
            : "M0-52L9-36L5-36L14-20L8-20L18-5H-18L-8-20L-14-20L-5-36L-9-36Z");
        pen.Fill(crown, Sketches.Leaf.Mix(paper, take % 5 * .08f));
        pen.Tick(0, -6, 0, 4, 3, ink);
        pen.Stroke(new SKPath(crown), 2.4f, ink, .8f);
        pen.Tick(5, -26, 9, -16, 1.6f, ink.Fade(.6f));
        pen.Tick(2, -20, 6, -10, 1.6f, ink.Fade(.6f));
    }

    private void Stick(int take)
    {
        pen.Stroke("M0 3L1-24L-2-46", 3, ink);
        pen.Stroke(take % 3 == 0 ? "M0-20L12-32M0-30L-9-40" : "M0-16L-12-28M0-28L9-38", 2, ink);
        pen.Tick(-8, 4, 9, 4, 2, ink.Fade(.5f));
    }

    private void Hill(int take)
    {
        using var body = SKPath.ParseSvgPathData("M-46 6C-30-8-22-40-6-52C6-44 20-8 44 6Z");
        pen.Fill(body, Sketches.Stone.Mix(paper, .45f));
        // The same outline without its closing line, so that the hill's foot stays open.
        pen.Stroke("M-46 6C-30-8-22-40-6-52C6-44 20-8 44 6", 2.8f, ink, 1.2f);
        // Hatching down the right slope, from (2, -38) for the first tick to (26, -5) for the
        // last.
        for (int i = 0; i < 4; i++) pen.Tick(2 + i * 8, -38 + i * 11, -4 + i * 9, -20 + i * 9, 1.7f, ink.Fade(.65f));
        if (take % 3 == 0) pen.Tick(-22, -10, -14, 2, 1.7f, ink.Fade(.5f));
    }

    private void Grass(int take)
    {
        if (take % 9 == 0) // a bush
        {
            using var bush = SKPath.ParseSvgPathData("M-18 4C-26-8-12-18-6-14C0-24 16-18 14-10C24-8 22 4 16 4Z");
            pen.Fill(bush, Sketches.Grass.Mix(paper, .2f));
            pen.Stroke(new SKPath(bush), 2.2f, ink, .8f);
            return;
        }
        pen.Tick(-6, 0, -9, -11, 1.8f, ink.Fade(.55f));
        pen.Tick(0, 0, 0, -14, 1.8f, ink.Fade(.55f));
        pen.Tick(6, 0, 10, -10, 1.8f, ink.Fade(.55f));
    }
}
