namespace Tavrel.Content.Loot;

/// <summary>
/// Scenery that looks as if it held something. Wherever the hero can reach it in a place that begins anew, it becomes a container.
/// Each kind has the terms "ObjectName/" and "BoxTitle/" with its name.
/// </summary>
internal static class Searchables
{
    private static readonly (string Name, string Table, Model[] Models)[] kinds =
    [
        ("Shelves", "Larder", [.. Stock.RockShelves, Stock.Shelf]), ("Sacks", "Larder", [Stock.Sacks]), ("Stall", "Larder", [.. Stock.Stalls]),
        ("Vending", "Larder", [Stock.VendingMachine]), ("Tent", "Belongings", [Stock.Tent]), ("Lockers", "Lockers", [Stock.LockerRow]),
        ("Files", "Papers", [Stock.Files, Stock.FilingCabinets]), ("Desk", "Papers", [Stock.OfficeDesk]),
        ("Bookcase", "Papers", [Stock.Bookcase]), ("MailSacks", "Papers", [Stock.MailSacks]), ("Bin", "Belongings", [Stock.Dustbins]),
        ("Crate", "Oddments", [Stock.Crate, Stock.ArmyBoxes]), ("Barrel", "Oddments", [Stock.Barrel, Stock.BlueBarrel]),
        ("Cart", "Oddments", [Stock.Cart]), ("Wreck", "Oddments", [Stock.Wreck, Stock.Jeep, Stock.Van, Stock.Ambulance, Stock.Lorry]),
    ];

    private static readonly Dictionary<Model, Kind> byModel =
        kinds.SelectMany(kind => kind.Models, (kind, model) => (model, kind)).ToDictionary(one => one.model, one => new Kind(one.kind.Name, one.kind.Table));

    /// <summary>In metres. Of several that would hold the same and stand as near as this, one does: nobody wants to open each for a nail.</summary>
    private const float Together = 24;

    /// <summary>In metres from where the map has the name of a landmark.</summary>
    private const float AtALandmark = 6;

    /// <param name="Table">Of the loot that lies in it.</param>
    public sealed record Kind(string Name, string Table);

    public static Kind? Of(Model model) => byModel.GetValueOrDefault(model);

    /// <summary>
    /// Leaves out what has been given another use. One thing, the nearest to a landmark, is worth the detour. Each is remembered by its kind and its position.
    /// </summary>
    public static void Fill(IEnumerable<(SceneObject Thing, Kind Kind)> things, List<Vector2> landmarks)
    {
        List<(string Table, Vector3 Position)> filled = [];
        var free = things.Where(static one => one.Thing.GetInChildren<InteractionObject>() == null).ToArray();
        var sight = free.Where(one => ToALandmark(one.Thing) < AtALandmark).OrderBy(one => ToALandmark(one.Thing)).FirstOrDefault();
        if (sight.Thing != null)
        {
            filled.Add((sight.Kind.Table, sight.Thing.Position));
            Open(sight.Thing, sight.Kind with { Table = "Sight" });
        }

        foreach (var (thing, kind) in free)
        {
            if (thing == sight.Thing || filled.Exists(other => other.Table == kind.Table && Vector3.Distance(other.Position, thing.Position) < Together)) continue;
            filled.Add((kind.Table, thing.Position));
            Open(thing, kind);
        }

        float ToALandmark(SceneObject thing) =>
            landmarks.Select(at => Vector2.Distance(at, new(thing.Position.X, thing.Position.Z))).DefaultIfEmpty(float.MaxValue).Min();
    }

    /// <summary>For a thing that holds something of its own, wherever others like it stand.</summary>
    public static SceneObject Searchable(this SceneObject thing) => Open(thing, Of(thing.Need<Prop>().Model!)!);

    private static SceneObject Open(SceneObject thing, Kind kind)
    {
        var (name, table) = kind;
        var size = Solids.Of(thing.Need<Prop>().Model!)[0].Size;
        var front = size.Z < 1 ? new Vector3(0, 0, size.Z / 2) : default; // what is shallow may stand against a wall
        var box = Containers.Contents(name, table)
            .Fix(thing, front, 0, FormattableString.Invariant($"{name} {thing.Position.X:0.0} {thing.Position.Z:0.0}"));
        box.Need<ResourceController>().outlined = thing;
        var container = box.Need<ContainerObject>();
        container.MaximumInteractionDistance += MathF.Min(size.X, size.Z) / 2;
        container.IsScenery = true;
        return box;
    }
}
