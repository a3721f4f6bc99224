/*
 * Lays a grid of quarter-metre cells over a place and compares where the hero can stand with where
 * things are seen. Trace fills the grid of things from their triangles, and Flood fills the grid
 * of open ground from the hero's position; Print needs both before it can judge an edge. It then
 * sorts the edge cells by what explains them, has Openings search the closed side for free ground,
 * and joins cells into runs with Stretches. The results go to the console and, through Draw, to a
 * picture. With no scene named, PrintSolids first compares models with their collision boxes.
 */
using System.Reflection;
using Tavrel.Content.Models;
using Tavrel.Content.Places;
using Tavrel.Content.Sites;

namespace Tavrel.Bench;

/// <summary>
/// Whether the hero goes where the eye says he can: edges of the walkable ground that nothing shows, and things that he walks into.
/// </summary>
internal static class PlaceEdges
{
    /// <summary>
    /// Cell is in metres, and the other three are heights in metres above the floor. HalfAGap and
    /// Deep in Openings count cells, so they change their meaning in metres when Cell changes.
    /// </summary>
    private const float Cell = 0.25f, Knee = 0.45f, Hip = 0.9f, Head = 1.7f;

    /// <summary>His middle is stopped so far from what stops him, and what shows that may stand half a metre further.</summary>
    private const float InSight = 0.9f;

    /// <summary>
    /// Filled once, by reflection, before the first scene is entered; NameOf looks up what Trace
    /// has found in it.
    /// </summary>
    private static readonly Dictionary<Model, string> names = Names();

    public static void Print(string[] scenes)
    {
        if (scenes is []) PrintSolids();
        foreach (string scene in scenes is [] ? [.. Atlas.Places.Select(place => GameManager.Scenes[place.Scene])] : scenes)
        {
            PlaceSheets.Enter(scene);
            Print(scene, World.Find<Terrain>()!);
        }
    }

    /// <summary>Models that are much wider or narrower, between knee and chest, than the one box that stands for them.</summary>
    private static void PrintSolids()
    {
        // With those 12 cm, a model may reach 15 cm into him, or stop him 30 cm before he touches
        // it, until it is reported.
        const float into = 0.27f, before = 0.18f; // he keeps 12 cm between himself and every solid
        foreach (var (model, name) in names)
        {
            // Models with no box or with several are passed over, since one outline can't be
            // compared with them.
            if (Solids.Of(model) is not [var (size, centre)] || model.Mesh.Corners.Length == 0) continue;
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            var corners = model.Mesh.Corners;
            // Walks along the triangles' sides in eighths, because corners alone can miss the band
            // of heights: a post's side from 0 to 2 m has both ends outside it, but points at 0.5,
            // 0.75 and 1 m within.
            for (int i = 0; i + 2 < corners.Length; i += 3)
                for (int k = 0; k < 3; k++)
                    for (float share = 0; share < 1; share += 0.125f)
                    {
                        var point = Vector3.Lerp(corners[i + k].Place, corners[i + (k + 1) % 3].Place, share);
                        if (point.Y is < 0.35f or > 1.2f) continue;
                        low = Vector2.Min(low, new(point.X, point.Z));
                        high = Vector2.Max(high, new(point.X, point.Z));
                    }
            // The starting values are still there, so nothing of the model lies between those
            // heights.
            if (low.X > high.X) continue;
            // Both differences are positive where the model sticks out of its box and negative
            // where the box is the larger. A box from -0.5 to 0.5 round a model from -0.8 to 0.4
            // gives under 0.3, which is reported, and over -0.1, which isn't.
            Vector2 middle = new(centre.X, centre.Z), half = new Vector2(size.X, size.Z) / 2, under = middle - half - low, over = high - middle - half;
            float most = MathF.Max(MathF.Max(under.X, under.Y), MathF.Max(over.X, over.Y)), least = MathF.Min(MathF.Min(under.X, under.Y), MathF.Min(over.X, over.Y));
            if (most > into || least < -before)
                Console.WriteLine($"{name,-20} box {size.X:0.0#} x {size.Z:0.0#} at {middle:0.0#}, seen {high.X - low.X:0.0#} x {high.Y - low.Y:0.0#} at {(low + high) / 2:0.0#}");
        }
    }

    private static void Print(string scene, Terrain land)
    {
        int side = (int)(land.Size / Cell);
        var stands = new bool[side, side];
        // Enumerating a two-dimensional array runs through the last index fastest, so in the count
        // of soft things below cell / side is x and cell % side is z. A name is soft when more
        // than 30 % of its cells are open ground: 40 of 100 make a bush that no longer explains an
        // edge.
        var seen = new Prop?[side, side];
        var isHigh = new bool[side, side];
        foreach (var prop in World.FindAll<Prop>()) Trace(prop, land, seen, isHigh);
        Flood(PlayerMainCharacterController.Instance!.Position, land, stands);

        // What grows on both sides of an edge doesn't show it.
        HashSet<string> soft = [.. seen.Cast<Prop?>().Select((thing, cell) => (thing, IsOpen: stands[cell / side, cell % side]))
            .Where(at => at.thing != null).GroupBy(at => NameOf(at.thing!))
            .Where(cells => cells.Count(at => at.IsOpen) > 0.3f * cells.Count()).Select(cells => cells.Key)];
        // An edge cell goes into unseen when nothing near explains it, and into low when the
        // explanation is gone once things below the hip are left out.
        List<(int X, int Z)> unseen = [], low = [];
        Dictionary<string, (int Cells, Vector2 At)> entered = [];
        int border = 0;
        // 0.9 / 0.25 = 3.6, rounded up to 4 cells. The loops keep this margin from the border,
        // which lets IsShown and NamesAt index the grids without checks.
        int reach = (int)MathF.Ceiling(InSight / Cell);
        for (int z = reach; z < side - reach; z++)
            for (int x = reach; x < side - reach; x++)
            {
                if (!stands[x, z]) continue;
                // Soft things are counted here too. The place kept for a name is that of its last
                // cell in the scan.
                if (seen[x, z] is { } thing)
                {
                    string name = NameOf(thing);
                    var known = entered.GetValueOrDefault(name);
                    entered[name] = (known.Cells + 1, At(x, z));
                }
                // Four open neighbours make an inner cell; a closed cell that touches only at a
                // corner doesn't make an edge.
                if (stands[x + 1, z] && stands[x - 1, z] && stands[x, z + 1] && stands[x, z - 1]) continue;
                border++;
                if (!IsShown(x, z)) unseen.Add((x, z));
                else if (!IsShown(x, z, isHigh)) low.Add((x, z));
            }

        // Short runs are dropped as noise: 1.5 m is six cells. The sum printed next covers the
        // runs that are left, while border counts every edge cell within the margin.
        var stretches = Stretches(unseen).Where(stretch => stretch.Count * Cell >= 1.5f).OrderByDescending(stretch => stretch.Count).ToArray();
        Console.WriteLine($"{scene,-34}{stretches.Sum(stretch => stretch.Count) * Cell,6:0} m of {border * Cell,5:0} unseen, {stands.Cast<bool>().Count(isOpen => isOpen) * Cell * Cell,5:0} m2 open: "
            + string.Join("  ", stretches.Take(14).Select(stretch => $"{At(stretch[stretch.Count / 2].X, stretch[stretch.Count / 2].Z):0} {stretch.Count * Cell:0}m")));
        Console.WriteLine("      stopped by what is lower than his hip: " + string.Join("  ", Stretches(low).Where(stretch => stretch.Count * Cell >= 1)
            .OrderByDescending(stretch => stretch.Count).Take(24).Select(stretch => $"{NamesAt(stretch[stretch.Count / 2])} {At(stretch[stretch.Count / 2].X, stretch[stretch.Count / 2].Z):0} {stretch.Count * Cell:0}m")));
        Console.WriteLine("      walked into: " + string.Join("  ", entered.Where(e => e.Value.Cells > 1).OrderByDescending(e => e.Value.Cells).Take(24)
            .Select(e => $"{e.Key} {e.Value.Cells} {e.Value.At:0}")));
        // Openings gets the same notion of a visible obstacle as IsShown, without the soft things.
        var openings = Openings(land, stands, (x, z) => seen[x, z] is { } thing && !soft.Contains(NameOf(thing)));
        Console.WriteLine($"      {openings.Count} openings that are none: " + string.Join("  ", openings.Take(40).Select(opening =>
            $"{At(opening[opening.Count / 2].X, opening[opening.Count / 2].Z):0} {opening.Count * Cell:0.0}m")));
        Draw(scene, side, stands, seen, [.. unseen, .. openings.SelectMany(static opening => opening)]);

        // The middle of a cell in world coordinates, with the world's Z in the vector's Y. On land
        // of size 100, cell 0 lies at 0.125 - 50 = -49.875.
        Vector2 At(int x, int z) => new((x + 0.5f) * Cell - land.Size / 2f, (z + 0.5f) * Cell - land.Size / 2f);

        string NamesAt((int X, int Z) at)
        {
            HashSet<string> found = [];
            for (int dz = -reach; dz <= reach; dz++)
                for (int dx = -reach; dx <= reach; dx++)
                    if (!stands[at.X + dx, at.Z + dz] && seen[at.X + dx, at.Z + dz] is { } thing) found.Add(NameOf(thing));
            return string.Join('+', found);
        }

        // Looks at the closed cells around an open one. Without high any thing counts; with it,
        // only cells marked there do.
        bool IsShown(int x, int z, bool[,]? high = null)
        {
            float here = land.Height(At(x, z).X, At(x, z).Y);
            for (int dz = -reach; dz <= reach; dz++)
                for (int dx = -reach; dx <= reach; dx++)
                {
                    if (dx * dx + dz * dz > reach * reach || stands[x + dx, z + dz]) continue;
                    var at = At(x + dx, z + dz);
                    // A missing high gives null, which differs from false, so the thing counts. A
                    // height difference of over 25 cm or water explains an edge in either case,
                    // and such an edge therefore never lands in low.
                    if (seen[x + dx, z + dz] is { } thing && !soft.Contains(NameOf(thing)) && high?[x + dx, z + dz] != false || MathF.Abs(land.Height(at.X, at.Y) - here) > 0.25f || land.IsWater(at.X, at.Y)) return true;
                }
            return false;
        }
    }

    /// <summary>
    /// Trace enters only props that have a mesh, so the model is there. Props whose model isn't in
    /// a known field go by their key, or else by their object's name.
    /// </summary>
    private static string NameOf(Prop thing) => names.GetValueOrDefault(thing.Model!, thing.Key ?? thing.Object.Name);

    /// <summary>Notes where a thing is as high as the knee and not over his head, and where it is as high as his hip.</summary>
    private static void Trace(Prop prop, Terrain land, Prop?[,] seen, bool[,] isHigh)
    {
        // Characters and what they carry are left out, as they don't belong to the place.
        if (prop.Model?.Mesh is not { Corners.Length: > 0 } mesh || prop.Object.GetInParent<BaseCharacterController>() != null) return;
        var corners = mesh.Corners;
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            Vector3 a = prop.Object.ToWorld(corners[i].Place), b = prop.Object.ToWorld(corners[i + 1].Place), c = prop.Object.ToWorld(corners[i + 2].Place);
            // One floor serves the whole triangle, taken under its first corner and never below
            // zero.
            float floor = MathF.Max(0, land.Height(a.X, a.Z));
            // Drops triangles that lie wholly outside the band; those that cross it are still
            // tested point by point below.
            if (MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) < floor + Knee || MathF.Min(a.Y, MathF.Min(b.Y, c.Y)) > floor + Head) continue;
            // About two samples to a cell, so that no cell is skipped: a side of 1 m gives 9
            // steps. The cap of 60 holds a large triangle to 1891 points.
            int steps = Math.Clamp((int)(MathF.Max(Vector3.Distance(a, b), Vector3.Distance(a, c)) / Cell * 2) + 1, 1, 60);
            for (int u = 0; u <= steps; u++)
                for (int v = 0; v <= steps - u; v++)
                {
                    // As u + v never exceeds steps, the point stays inside the triangle.
                    var point = a + (b - a) * (u / (float)steps) + (c - a) * (v / (float)steps);
                    if (point.Y < floor + Knee || point.Y > floor + Head) continue;
                    int x = (int)((point.X + land.Size / 2f) / Cell), z = (int)((point.Z + land.Size / 2f) / Cell);
                    if (x < 0 || z < 0 || x >= seen.GetLength(0) || z >= seen.GetLength(1)) continue;
                    // The last thing traced gives the cell its name, whereas isHigh adds up over
                    // all things there, so the height may come from another one.
                    seen[x, z] = prop;
                    isHigh[x, z] |= point.Y > floor + Hip;
                }
        }
    }

    /// <summary>All that can be reached on foot from where he arrives.</summary>
    private static void Flood(Vector3 from, Terrain land, bool[,] stands)
    {
        int side = stands.GetLength(0);
        Queue<(int X, int Z)> open = new([((int)((from.X + land.Size / 2f) / Cell), (int)((from.Z + land.Size / 2f) / Cell))]);
        while (open.TryDequeue(out var at))
        {
            // Cells are queued unchecked and tested here, so a cell may come up several times but
            // is opened once.
            if (at.X < 0 || at.Z < 0 || at.X >= side || at.Z >= side || stands[at.X, at.Z]) continue;
            Vector3 point = new((at.X + 0.5f) * Cell - land.Size / 2f, from.Y, (at.Z + 0.5f) * Cell - land.Size / 2f);
            // The nearest walkable point has to lie within 2 cm of the cell's middle, seen from
            // above; otherwise the cell is merely beside walkable ground. If the first cell fails,
            // the flood ends with nothing open.
            if (!NavQuery.Nearest(point, 0.6f, out var near) || Vector2.Distance(new(near.X, near.Z), new(point.X, point.Z)) > 0.02f) continue;
            stands[at.X, at.Z] = true;
            foreach (var (x, z) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) }) open.Enqueue((at.X + x, at.Z + z));
        }
    }

    /// <summary>Where free ground leads on between what stands at the edge, wide enough for the hero, and he can't go there. Ways out are left out.</summary>
    private static List<List<(int X, int Z)>> Openings(Terrain land, bool[,] stands, Func<int, int, bool> isShown)
    {
        // Deep is 9 cells, 2.25 m: free ground has to lead that far in before it counts as an
        // opening.
        const int HalfAGap = 2, Deep = 9;
        const float BesideAWayOut = 1.5f;
        var waysOut = World.FindAll<LocationExit>().Select(static exit => exit.Object.Get<Collider>()).OfType<Collider>().ToArray();
        int side = stands.GetLength(0);
        // Steps from the nearest open cell, through free cells alone; 0 stands for not reached,
        // and for the open cells themselves.
        var away = new int[side, side];
        var mouth = new bool[side, side];
        Queue<(int X, int Z)> open = [];
        // All open cells start the search together, which makes the first number a cell gets its
        // smallest.
        for (int z = HalfAGap; z < side - HalfAGap; z++)
            for (int x = HalfAGap; x < side - HalfAGap; x++)
                if (stands[x, z]) open.Enqueue((x, z));
        while (open.TryDequeue(out var at)) // through gaps alone, so that each cell knows how far in it lies
            foreach (var (dx, dz) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
            {
                int x = at.X + dx, z = at.Z + dz;
                if (x < HalfAGap || z < HalfAGap || x >= side - HalfAGap || z >= side - HalfAGap || stands[x, z] || away[x, z] != 0 || !IsFree(x, z)) continue;
                // More than 15 cm up or down from one cell to the next bars the way like a wall.
                if (MathF.Abs(Height(x, z) - Height(at.X, at.Z)) > 0.15f) continue;
                away[x, z] = away[at.X, at.Z] + 1;
                if (away[x, z] < Deep) open.Enqueue((x, z));
            }

        // Goes back from the cells at full depth, one step lower each time, until it reaches depth
        // 1 at the edge. A niche only 8 cells deep has no cell to start from, so its mouth is
        // never listed.
        Queue<(int X, int Z)> back = [];
        for (int z = 0; z < side; z++)
            for (int x = 0; x < side; x++)
                if (away[x, z] == Deep) back.Enqueue((x, z));
        List<(int X, int Z)> mouths = [];
        while (back.TryDequeue(out var at))
        {
            if (away[at.X, at.Z] == 1) mouths.Add(at);
            foreach (var (dx, dz) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
            {
                int x = at.X + dx, z = at.Z + dz;
                // Neighbours are in range without a check, because numbered cells keep HalfAGap
                // from the border.
                if (stands[x, z] || mouth[x, z] || away[x, z] == 0 || away[x, z] != away[at.X, at.Z] - 1) continue;
                mouth[x, z] = true;
                back.Enqueue((x, z));
            }
        }
        // Mouths near an exit go before the rest are joined, so what remains of a wide one can
        // still be listed.
        return [.. Stretches([.. mouths.Where(at => !IsWayOut(at.X, at.Z))]).OrderByDescending(static opening => opening.Count)];

        // Near means less than 1.5 m outside the exit's collider on both axes.
        bool IsWayOut(int x, int z) => Array.Exists(waysOut, way =>
            way.Outside(new((x + 0.5f) * Cell - land.Size / 2f, way.Object.Position.Y, (z + 0.5f) * Cell - land.Size / 2f)) is { X: < BesideAWayOut, Z: < BesideAWayOut });

        float Height(int x, int z) => land.Height((x + 0.5f) * Cell - land.Size / 2f, (z + 0.5f) * Cell - land.Size / 2f);

        bool IsFree(int x, int z)
        {
            if (land.IsWater((x + 0.5f) * Cell - land.Size / 2f, (z + 0.5f) * Cell - land.Size / 2f)) return false;
            // Distances under 2 cells leave just the 3 x 3 cells around the middle, so a gap needs
            // 0.75 m free of visible things.
            for (int dz = -HalfAGap; dz <= HalfAGap; dz++)
                for (int dx = -HalfAGap; dx <= HalfAGap; dx++)
                    if (dx * dx + dz * dz < HalfAGap * HalfAGap && isShown(x + dx, z + dz)) return false;
            return true;
        }
    }

    /// <summary>
    /// Joins cells that touch, corners included: (0,0), (1,1) and (5,5) make two stretches. The
    /// order is that in which cells were found, so the element at Count / 2, which the callers
    /// print, is a cell of the stretch but not surely its middle.
    /// </summary>
    private static List<List<(int X, int Z)>> Stretches(List<(int X, int Z)> cells)
    {
        HashSet<(int, int)> left = [.. cells];
        List<List<(int X, int Z)>> stretches = [];
        foreach (var first in cells)
        {
            if (!left.Remove(first)) continue;
            List<(int X, int Z)> stretch = [first];
            // The list grows while it is walked, which an index allows and foreach doesn't.
            // Removing a cell from left as it is added keeps it from being taken twice.
            for (int i = 0; i < stretch.Count; i++)
                for (int dx = -1; dx <= 1; dx++)
                    for (int dz = -1; dz <= 1; dz++)
                        if (left.Remove((stretch[i].X + dx, stretch[i].Z + dz))) stretch.Add((stretch[i].X + dx, stretch[i].Z + dz));
            stretches.Add(stretch);
        }
        return stretches;
    }

    /// <summary>Walkable ground light, things dark, walked into yellow, unseen edges red.</summary>
    private static void Draw(string scene, int side, bool[,] stands, Prop?[,] seen, List<(int X, int Z)> unseen)
    {
        var pixels = new SKColor[side * side];
        // Rows are turned over, so that greater Z is at the top of the picture.
        for (int z = 0; z < side; z++)
            for (int x = 0; x < side; x++)
                pixels[(side - 1 - z) * side + x] = (stands[x, z], seen[x, z] != null) switch
                {
                    (true, true) => SKColors.Gold, (true, false) => SKColors.LightGreen, (false, true) => SKColors.DarkGreen, _ => SKColors.Black,
                };
        // Painted last, over the other colours. The list holds the openings too, so red also
        // appears beyond the walkable ground.
        foreach (var (x, z) in unseen) pixels[(side - 1 - z) * side + x] = SKColors.Red;
        using var bitmap = new SKBitmap(side, side) { Pixels = pixels };
        // Two pixels to a cell, 8 to a metre, with no blending, so that the colours stay distinct.
        using var large = bitmap.Resize(new SKImageInfo(side * 2, side * 2), new SKSamplingOptions(SKFilterMode.Nearest));
        Directory.CreateDirectory("artifacts/edges");
        using var file = File.Create($"artifacts/edges/{scene}.png");
        large.Encode(file, SKEncodedImageFormat.Png, 90);
    }

    private static Dictionary<Model, string> Names()
    {
        Dictionary<Model, string> known = [];
        // Open generic types are left out because their static fields can't be read. All models of
        // an array share the field's name, and so are counted as one thing; a model held by
        // several fields keeps the first name found.
        foreach (var field in typeof(Stock).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.FieldType == typeof(Model) || field.FieldType == typeof(Model[])))
            foreach (var model in field.GetValue(null) switch { Model one => [one], Model[] all => all, _ => Array.Empty<Model>() })
                if (model != null) known.TryAdd(model, field.Name);
        return known;
    }
}
