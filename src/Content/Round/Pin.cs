using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>A line of pins.tsv: a place on the chart of the round.</summary>
internal sealed record Pin(TableRow Row)
{
    public static Pin[] All { get; } = [.. Table.Read(ContentFolder.Of("Round/pins.tsv")).Select(row => new Pin(row))];

    public string Id => Row["id"];
    public string Shown => Row["shown"];

    /// <summary>None until the place is built.</summary>
    public SceneName Scene => Enum.TryParse(Row["scene"], out SceneName scene) ? scene : SceneName._Unknow;
    public Vector3 Point => new(Row.Whole("x"), Row.Whole("y"), 0);

    /// <summary>The place comes and goes.</summary>
    public bool IsPassing => Shown == "event";

    public PinConfiguration Configuration() => new()
    {
        name = Id, sceneToLoad = Scene, locationIcon = Row["icon"], difficulty = (DifficultyLevels)Row.Whole("danger"),
        LocationPreview = "place-" + (Scene == SceneName._Unknow ? SceneName.MapScene : Scene),
        nestedLocation = Atlas.Places.FirstOrDefault(place => place.Scene == Scene)?.Entry.nestedLocation,
        placesBehind = Atlas.Places.FirstOrDefault(place => place.Scene == Scene)?.Entry.placesBehind ?? [],
    };
}
