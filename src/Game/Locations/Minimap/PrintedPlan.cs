/*
 * Paints one part of the land as a printed sheet, in layers that each cover the last: tinted
 * ground, rock strokes, trees, buildings, then grid and wear. TurnedPlan makes one of these and
 * calls Draw once, keeping the result as an image. The land is measured in metres and the sheet in
 * canvas units; ToSheet and ToLand turn one into the other. Ground samples the heights first and
 * colours them through Tint, which leaves dry land to Inside or Outside. Height adds RockRelief to
 * the land, so shading, contours and cliff strokes agree on where rock rises.
 */
using static Tavrel.Engine.Interface.Cartography;

namespace Tavrel.Game.Locations;

/// <summary>Draws the <see cref="GroundPlan"/> as the map of the islands is printed: tinted land, contours, woods, houses, and a worn sheet.</summary>
internal sealed class PrintedPlan(GroundPlan plan, SKRect part, float up, float scale)
{
    /// <summary>Metres of height between contours.</summary>
    private const float Interval = 1.5f;

    private static readonly SKColor house = Brown.Mix(Lowland, .25f), thing = Brown.Mix(Upland, .45f), floor = Lowland.Mix(Brown, .3f),
        mountain = Lowland.Mix(Brown, .42f), stone = Upland.Mix(SKColors.Gray, .3f), road = Palette.Paper.Mix(SKColors.White, .12f);

    /// <summary>Units of the canvas to a sample of the land.</summary>
    private const float Grain = 2;

    /// <summary>
    /// In canvas units, not metres: a part 100 m wide at a scale of 3 gives 300. The loops below
    /// walk the sheet in these units and go through ToLand before they ask the plan.
    /// </summary>
    private readonly float width = part.Width * scale, height = part.Height * scale;
    private readonly Terrain land = plan.Land;

    /// <summary>Each place has inks of its own, after its ground.</summary>
    private readonly SKColor lowland = Lowland.Tinted(Vector3.Lerp(plan.Land.Soil.Grass, plan.Land.Soil.Earth, .4f)), upland = Upland.Tinted(plan.Land.Soil.Earth),
        wood = Wood.Tinted(plan.Land.Soil.GrassLush), leaves = Pine.Tinted(plan.Land.Soil.GrassLush);
    private readonly RockRelief rock = new(plan);

    /// <param name="c">In units, from the sheet's upper left corner.</param>
    public void Draw(SKCanvas c)
    {
        // Shifted by half a grain because a sample belongs to the centre of its pixel: pixel 0
        // covers -1 to 1, so its centre lies on 0, where it was taken.
        using (var ground = Ground())
            c.DrawImage(ground, SKRect.Create(-Grain / 2, -Grain / 2, ground.Width * Grain, ground.Height * Grain), new SKSamplingOptions(SKFilterMode.Linear));
        if (plan.IsIndoors) Hachures(c);
        else Cliffs(c);
        Woods(c);
        Solids(c); // a roof covers the trees behind it, and none grows on one
        Cartography.Grid(c, width, height, 160);
        Wear(c, width, height, firstFold: width / 3, foldStep: width / 3);
    }

    private Vector2 ToSheet(Vector2 place)
    {
        // With up 0, scale 2 and a part that begins at (-50, -50), the place (10, 20) turns to
        // (10, -20) and lands on (120, 60). ToLand undoes the steps in reverse and gives (10, 20)
        // again.
        var at = Turned(place);
        return new((at.X - part.Left) * scale, (at.Y - part.Top) * scale);
    }

    private Vector2 ToLand(float x, float y) => Turned(new(part.Left + x / scale, part.Top + y / scale));

    /// <summary>From the land to the map and back, which is the same: north is up on the one, and down on the other.</summary>
    private Vector2 Turned(Vector2 point)
    {
        // A turn and a mirroring in one, which is its own inverse at any angle: at 90 degrees (10,
        // 20) becomes (-20, -10), and that becomes (10, 20). Another sign here would break ToLand
        // or ToSheet.
        var (sin, cos) = MathF.SinCos(up * Euler.Degree);
        return new(point.X * cos - point.Y * sin, -point.X * sin - point.Y * cos);
    }

    private SKImage Ground()
    {
        // Two more than fit, since the cast rounds down: a width of 301 gives 152 samples, and the
        // image still reaches past the edge.
        int columns = (int)(width / Grain) + 2, rows = (int)(height / Grain) + 2;
        var heights = new float[columns * rows];
        // Every height is ready before the first colour, since a tint needs the neighbours to the
        // right and below. A row writes only its own cells, so rows can run side by side; the plan
        // and the rock are read from several threads meanwhile.
        Parallel.For(0, rows, row =>
        {
            for (int column = 0; column < columns; column++)
            {
                var at = ToLand(column * Grain, row * Grain);
                heights[row * columns + column] = Height(at.X, at.Y);
            }
        });
        var pixels = new SKColor[columns * rows];
        Parallel.For(0, rows, row =>
        {
            for (int column = 0; column < columns; column++)
            {
                int i = row * columns + column;
                // In the last column and row a sample is its own neighbour, so the fall there
                // counts as 0.
                float here = heights[i], right = heights[column + 1 < columns ? i + 1 : i], below = heights[row + 1 < rows ? i + columns : i];
                pixels[i] = Tint(ToLand(column * Grain, row * Grain), here, here - right, here - below);
            }
        });
        using var bitmap = new SKBitmap(columns, rows, SKColorType.Rgba8888, SKAlphaType.Opaque) { Pixels = pixels };
        return SKImage.FromBitmap(bitmap);
    }

    /// <param name="east">How far the land falls to the next sample on the right.</param>
    /// <param name="south">How far it falls to the one below.</param>
    private SKColor Tint(Vector2 at, float here, float east, float south)
    {
        float x = at.X, z = at.Y, away = plan.Away(x, z), steep = MathF.Abs(east) + MathF.Abs(south);
        SKColor colour;
        // Indoors, a floor below the water level is still painted as floor unless there is water
        // on it.
        if (here < Terrain.WaterLevel && (land.IsWater(x, z) || !plan.IsIndoors))
        {
            float depth = Terrain.WaterLevel - here;
            colour = land.HasSeaBelow || land.IsWater(x, z) ? Water.Mix(Deep, Math.Clamp(depth * .8f, 0, 1)) : Brown.Mix(Palette.Print, Math.Clamp(depth * .3f, 0, .7f));
        }
        else colour = plan.IsIndoors ? Inside(x, z, away) : Outside(x, z, here, away);
        // Ground that rises to the right and downwards faces the upper left and is lightened;
        // ground that falls that way is darkened. A sum of .375 m already reaches the limit of .3.
        colour = colour.Mix(east + south < 0 ? SKColors.White : Brown, Math.Clamp(MathF.Abs(east + south) * .8f, 0, .3f));
        // Line divides by steep, and on level ground a whole field at the height of a contour
        // would be inked.
        if (steep > .004f)
        {
            // At a height of 3.1 the level is 2.07, so the nearest contour, at 3 m, is .1 m off.
            // With a steepness of .2 Line gives 1.2 - .5 = .7, and the ink is .28.
            float shore = Line(here - Terrain.WaterLevel, steep), level = here / Interval;
            colour = colour.Mix(Shore, shore * .85f);
            if (here > .5f) colour = colour.Mix(Brown, Line((level - MathF.Round(level)) * Interval, steep) * .4f);
        }
        // The border at .5 is also where Inside goes over to rock, so the two numbers belong
        // together.
        return colour.Mix(Palette.Print, Line(away - .5f, Grain / 1.5f / scale) * (plan.IsIndoors ? .9f : .45f));

        // How much of the sample a line covers that runs where the value is 0
        static float Line(float value, float change) => Math.Clamp(1.2f - MathF.Abs(value) / change, 0, 1);
    }

    private SKColor Inside(float x, float z, float away)
    {
        if (away >= .5f) return mountain.Mix(Brown, Math.Clamp(away / 12, 0, .45f));
        var colour = Palette.Paper.Mix(Upland, .4f + .3f * Terrain.Tone(x * 4, z * 4));
        // On beaten soil bareness marks no path, so it counts as 0 here, and Outside and Woods
        // pass over it too.
        return colour.Mix(road, Cut(land.Soil.IsBeaten ? 0 : land.Bare.Smooth(x, z)) * .8f);
    }

    private SKColor Outside(float x, float z, float here, float away)
    {
        var soil = land.Soil;
        var colour = (soil.Grows ? lowland : upland).Mix(upland, Math.Clamp(Terrain.Tone(x * 2, z * 2) * .8f + here * .06f, 0, 1));
        // Where the soil grows anything, the wood also closes in beyond the border: from nothing
        // at .5 to full at 3.5.
        float grown = MathF.Max(Cut(land.Wood.Smooth(x, z)), soil.Grows ? Math.Clamp((away - .5f) / 3, 0, 1) : 0);
        colour = colour.Mix(wood, grown * .62f);
        colour = colour.Mix(Palette.Paper, Cut(land.Sand(x, z)) * .8f);
        colour = colour.Mix(stone, Cut(land.Amount(GroundCover.Gravel, x, z)) * .75f);
        colour = colour.Mix(stone.Mix(SKColors.White, .25f), Cut(land.Amount(GroundCover.Paving, x, z)) * .85f);
        // Gives paths a dark rim: at a bareness of .4 there is brown at .56 and no road yet, while
        // from .55 on the road covers the brown wholly.
        if (!soil.IsBeaten && land.Bare.Smooth(x, z) is > .25f and var bare)
        {
            colour = colour.Mix(Brown, Math.Clamp((bare - .3f) * 8, 0, 1) * .7f);
            colour = colour.Mix(road, Math.Clamp((bare - .45f) * 10, 0, 1));
        }
        colour = colour.Mix(floor, Cut(1 - land.Open.Smooth(x, z)) * .9f);
        return colour.Mix(stone.Mix(Palette.Paper, .3f), Math.Clamp(rock.Height(x, z), 0, 1) * .9f);
    }

    private float Height(float x, float z) => land.Height(x, z) + rock.Height(x, z);

    /// <summary>
    /// Makes a soft amount into a nearly sharp edge: 0 up to .4, half at .5, 1 from .6.
    /// </summary>
    private static float Cut(float amount) => Math.Clamp((amount - .4f) * 5, 0, 1);

    /// <summary>Short strokes down every face that is too steep to climb.</summary>
    private void Cliffs(SKCanvas c)
    {
        const float near = .3f, steep = 1.1f;
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeWidth = 1.3f };
        for (int y = 0; y < height; y += 5)
            for (int x = 0; x < width; x += 5)
            {
                float sx = x + TileNoise.Value(x, y, 71) * 3, sy = y + TileNoise.Value(x, y, 72) * 3;
                var at = ToLand(sx, sy);
                if (Height(at.X, at.Y) < .25f) continue;
                // Each is the fall across .6 m, positive towards the greater coordinate, so the
                // vector points downhill. The limit below is .66 m, a slope of 1.1 or about 48
                // degrees.
                float east = Height(at.X - near, at.Y) - Height(at.X + near, at.Y), north = Height(at.X, at.Y - near) - Height(at.X, at.Y + near);
                var fall = new Vector2(east, north);
                if (fall.Length() < steep * 2 * near) continue;
                // Stepped on the land and then converted, so that turn and mirroring apply to the
                // direction too; 7 / scale metres are 7 units on the sheet.
                var to = ToSheet(at + Vector2.Normalize(fall) * 7 / scale);
                paint.Color = Palette.Print.Fade(.3f + .3f * TileNoise.Value(x, y, 73));
                c.DrawLine(sx, sy, to.X, to.Y, paint);
            }
    }

    /// <summary>Short strokes that run from the walls of a cave into the rock.</summary>
    private void Hachures(SKCanvas c)
    {
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeWidth = 1.4f };
        for (int y = 0; y < height; y += 9)
            for (int x = 0; x < width; x += 9)
            {
                float sx = x + TileNoise.Value(x, y, 61) * 6, sy = y + TileNoise.Value(x, y, 62) * 6;
                var at = ToLand(sx, sy);
                float away = plan.Away(at.X, at.Y);
                // Leaves the edge of the wall clear and thins the strokes with depth: at 4.5 only
                // cells whose noise is at least .5 keep theirs.
                if (away < 1 || TileNoise.Value(x, y, 63) < away / 9) continue;
                // The gradient is taken on the sheet itself, so it needs no turning, and it points
                // to where Away grows, deeper into the rock. Where it is nearly flat there is no
                // direction to divide out.
                float dx = Away(sx + 4, sy) - Away(sx - 4, sy), dy = Away(sx, sy + 4) - Away(sx, sy - 4), length = MathF.Sqrt(dx * dx + dy * dy);
                if (length < .01f) continue;
                paint.Color = Palette.Print.Fade(Math.Clamp(.6f - away * .05f, .15f, .6f));
                c.DrawLine(sx, sy, sx + dx / length * 8, sy + dy / length * 8, paint);
            }

        float Away(float x, float y)
        {
            var at = ToLand(x, y);
            return plan.Away(at.X, at.Y);
        }
    }

    /// <summary>All their outlines come before all their faces, so that what stands wall to wall is one block.</summary>
    private void Solids(SKCanvas c)
    {
        // Made into a list because three passes use the same paths; a lazy query would build them
        // anew for each. The last pass disposes of them, so nothing may draw them after it.
        var shapes = plan.Solids.Select(solid => (Solid: solid, Shape: Outline(solid.Foot))).ToList();
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        paint.Color = Palette.Print.Fade(.3f);
        c.Save();
        c.Translate(2.5f, 3);
        foreach (var (solid, shape) in shapes)
            if (!solid.IsWall) c.DrawPath(shape, paint);
        c.Restore();
        paint.Style = SKPaintStyle.StrokeAndFill;
        foreach (var (solid, shape) in shapes)
        {
            // Half of the stroke lies outside the foot, 2.25 units for a wall and 1.3 for the
            // rest. The faces cover the inner half later.
            paint.StrokeWidth = solid.IsWall ? 4.5f : 2.6f;
            paint.Color = Brown.Mix(Palette.Print, solid.IsHouse ? .8f : .4f);
            c.DrawPath(shape, paint);
        }
        paint.Style = SKPaintStyle.Fill;
        foreach (var (solid, shape) in shapes)
            using (shape)
            {
                paint.Color = solid.IsHouse ? house : thing;
                c.DrawPath(shape, paint);
            }
    }

    private SKPath Outline(Vector2[] foot)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. foot.Select(ToSheet).Select(corner => new SKPoint(corner.X, corner.Y))], true);
        return builder.Detach();
    }

    /// <summary>The trees that stand there, and the woods beyond.</summary>
    private void Woods(SKCanvas c)
    {
        var trees = plan.Trees.Select(tree => (At: ToSheet(tree.At), Scale: Math.Clamp(tree.Radius * scale / 7, .8f, 1.9f), Ink: .85f, tree.IsBroad)).ToList();
        // Taken before the loop adds its own trees, so the plan's trees alone decide; a tie or no
        // trees at all gives false.
        bool areBroad = trees.Count(tree => tree.IsBroad) * 2 > trees.Count;
        if (!plan.IsIndoors && land.Soil.Grows)
            for (int y = 0; y < height + 12; y += 17)
                for (int x = 0; x < width + 10; x += 20)
                {
                    float tx = x + (TileNoise.Value(x, y, 51) - .5f) * 13, ty = y + (TileNoise.Value(x, y, 52) - .5f) * 11;
                    var at = ToLand(tx, ty);
                    if (plan.Away(at.X, at.Y) < 1.6f + TileNoise.Value(x, y, 53) * 2 || land.Height(at.X, at.Y) < Terrain.WaterLevel + .1f) continue;
                    if (rock.Height(at.X, at.Y) > .3f) continue;
                    // The && binds first: bare ground keeps trees off only where the soil isn't
                    // beaten.
                    if (Terrain.Tone(at.X * 3, at.Y * 3) < .3f || land.Bare.Smooth(at.X, at.Y) > .3f && !land.Soil.IsBeaten) continue;
                    if (land.Amount(GroundCover.Paving, at.X, at.Y) > .3f || land.Open.Smooth(at.X, at.Y) < .5f) continue;
                    trees.Add((new(tx, ty), .8f + TileNoise.Value(x, y, 54) * .45f, .72f, areBroad));
                }
        using var paint = new SKPaint { IsAntialias = true };
        // From the top of the sheet down, so that a nearer tree overlaps those behind it.
        foreach (var (at, size, ink, isBroad) in trees.OrderBy(tree => tree.At.Y)) Tree(c, at.X, at.Y, size, paint, ink, leaves, isBroad);
    }
}
