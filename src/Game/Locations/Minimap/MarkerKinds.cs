using Layer = Tavrel.Game.Locations.MapMarker.CategoryOfMarkers;

namespace Tavrel.Game.Locations;

public enum MarkerKind { Enemy, Animal, Friend, Loot, Corpse, Tree, Rock, Pickup, Bench, Door, Exit, Descent, Quest, Cross }

/// <summary>How each kind of thing looks on the map. The more it matters, the larger it is, so colour is never the only sign.</summary>
public static class MarkerKinds
{
    private static readonly SKColor leaves = new(0x5E, 0x9A, 0x4C);

    /// <summary>Puts a thing, or a template, on the map.</summary>
    /// <param name="shown">If not, it waits for <see cref="MapMarker.show"/>.</param>
    public static MapMarker Mark(this SceneObject thing, MarkerKind kind, bool shown = true) => thing.Mark<MapMarker>(kind, shown);

    /// <inheritdoc cref="Mark"/>
    public static T Mark<T>(this SceneObject thing, MarkerKind kind, bool shown = true) where T : MapMarker, new() => thing.Add<T>(marker =>
    {
        marker.Show(kind);
        marker.isActive = shown;
        marker.enableReShowing = true;
    });

    /// <summary>Gives it the sign of that kind.</summary>
    public static void Show(this MapMarker marker, MarkerKind kind)
    {
        marker.Kind = kind;
        (marker.markerCategory, marker.markerColor, marker.markerSize, marker.markerSprite) = Look(kind);
        marker.markerSizeY = kind == MarkerKind.Door ? 3 : 0;
        marker.UpgratePosition = kind is MarkerKind.Enemy or MarkerKind.Animal or MarkerKind.Friend or MarkerKind.Quest;
        marker.UpgrateRotation = kind == MarkerKind.Enemy;
        marker.NotDisable = kind is MarkerKind.Exit or MarkerKind.Descent or MarkerKind.Corpse or MarkerKind.Quest or MarkerKind.Cross;
        marker.IsOneOfMany = kind is not (MarkerKind.Friend or MarkerKind.Loot or MarkerKind.Bench or MarkerKind.Quest or MarkerKind.Cross);
    }

    /// <param name="title">The term of its name.</param>
    /// <param name="isASight">It is one of the many things to look at.</param>
    public static void MarkAsLandmark(this SceneObject thing, string title, bool isASight = false) => new SceneObject("Landmark", thing).Add<MapMarker>(marker =>
    {
        marker.title = title;
        marker.IsASight = isASight;
        marker.markerSize = 4;
        marker.markerColor = Palette.Print; // as printed on the sheet: light dots are things
        marker.isActive = marker.NotDisable = marker.enableReShowing = true;
    });

    public static (Layer Layer, SKColor Color, float Size, string? Icon) Look(MarkerKind kind) => kind switch
    {
        MarkerKind.Enemy => (Layer.zombie, Palette.Bad, 12, null),
        MarkerKind.Animal => (Layer.zombie, Palette.Paper, 8, null),
        MarkerKind.Friend => (Layer.zombie, Palette.Water, 10, null),
        MarkerKind.Loot => (Layer.loot, Palette.Amber, 9, null),
        MarkerKind.Corpse => (Layer.roof, Palette.Bone, 18, "skull"),
        MarkerKind.Tree => (Layer.other, leaves, 7, null),
        MarkerKind.Rock => (Layer.other, Palette.Dust, 6, null),
        MarkerKind.Pickup => (Layer.other, Palette.Experience, 4, null),
        MarkerKind.Bench => (Layer.machineTools, Palette.Chalk, 14, "craft"),
        MarkerKind.Door => (Layer.door, Palette.AmberDeep, 9, null),
        MarkerKind.Quest => (Layer.roof, Palette.Amber, 20, "star"),
        MarkerKind.Cross => (Layer.roof, Palette.Bad, 20, "cross"),
        MarkerKind.Descent => (Layer.roof, Palette.Paper, 18, "cave"),
        _ => (Layer.roof, Palette.Good, 18, "exit"),
    };
}
