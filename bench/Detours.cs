/*
 * Lays a grid of 2 m over a place and finds the way from each spot to each exit. The public Print
 * enters the scenes and calls the private one for each exit, which prints a line of figures and
 * paints a map. The map goes from green, where the way is straight, to red, where it is 25 m or
 * more longer.
 */
namespace Tavrel.Bench;

/// <summary>How far round the hero has to go from each spot of a place to each way out, compared with the straight line: where fences make dead ends.</summary>
internal static class Detours
{
    private const float Grain = 2, Painted = 25;

    public static void Print(IEnumerable<string> scenes)
    {
        foreach (string scene in scenes)
        {
            PlaceSheets.Enter(scene);
            var ways = World.FindAll<LocationExit>();
            foreach (var way in ways) Print(scene, way.Object, ways.IndexOf(way));
        }
    }

    private static void Print(string scene, SceneObject exit, int number)
    {
        var land = World.Find<Terrain>()!;
        int side = (int)(land.Size / Grain);
        using var picture = new SKBitmap(side, side);
        var path = new NavPath();
        List<(float Round, Vector3 From)> all = [];
        if (!NavQuery.Nearest(exit.Position, 3, out var mouth)) return;
        for (int z = 0; z < side; z++)
            for (int x = 0; x < side; x++)
            {
                var spot = new Vector3((x + 0.5f) * Grain - land.Size / 2f, 0, (z + 0.5f) * Grain - land.Size / 2f);
                // Spots off the walkable ground, or without a complete way to the exit, are
                // neither painted nor counted in the average.
                if (!NavQuery.Nearest(spot, 0.3f, out var from) || !NavQuery.Find(from, mouth, path) || path.Status != NavPathStatus.Complete) continue;
                float round = path.Length - Vector3.Distance(from, mouth);
                all.Add((round, from));
                // A way 10 m longer gives 10 / 25 * 255 = 102 of red and 153 of green.
                byte red = (byte)Math.Clamp(round / Painted * 255, 0, 255);
                // Rows of a picture count downwards, so z is turned over to have its positive side
                // on top.
                picture.SetPixel(x, side - 1 - z, new(red, (byte)(255 - red), 60));
            }
        if (all.Count == 0) return;
        var worst = all.OrderByDescending(static spot => spot.Round).ToArray();
        // The six worst are spread out, so that they do not all come from one corner: with 600
        // spots the step is 600 / 60 + 1 = 11, which picks numbers 0, 11, 22 and so on to 55.
        Console.WriteLine($"{scene,-30}{exit.Name,-34} at {exit.Position.X:0},{exit.Position.Z:0}: {all.Average(static spot => spot.Round),5:0.0} m round, "
            + $"{100f * all.Count(static spot => spot.Round > 10) / all.Count:0} % over 10 m; worst "
            + string.Join("  ", worst.Where((_, i) => i % (worst.Length / 60 + 1) == 0).Take(6).Select(static spot => $"{spot.From.X:0},{spot.From.Z:0} +{spot.Round:0}")));
        Directory.CreateDirectory("artifacts/detours");
        using var large = picture.Resize(new SKImageInfo(side * 8, side * 8), new SKSamplingOptions(SKFilterMode.Nearest));
        using var file = File.Create($"artifacts/detours/{scene}-{number}.png");
        large.Encode(file, SKEncodedImageFormat.Png, 90);
    }
}
