/*
 * Lets a tester choose a point of the first map and, where the point names a level, travel there.
 * Build makes a button for each entry of the table and hands its press to selectPoint, which shows
 * the name, remembers the choice and may start the journey; one more button copies the choice into
 * the current location. Build has to run before selectPoint, because it creates the label that
 * selectPoint writes to.
 */
namespace Tavrel.Debug;

/// <summary>What the first map could lead to.</summary>
public enum Locations { HOME, WOODS, ROCKS, RIVER, SHELTERS }

/// <summary>A point of the first map. Without a scene it is only chosen.</summary>
public sealed record SelectPoint(Locations thisLocation, string locationName, string levelName = "");

/// <summary>The first map: whoever chooses a point is there at once.</summary>
public sealed class Controller : Component
{
    private static readonly SelectPoint[] points =
    [
        new(Locations.HOME, "Home", nameof(SceneName.Home)), new(Locations.WOODS, "Prop Wood", nameof(SceneName.LevelJungleEasy)),
        new(Locations.ROCKS, "The Steps", nameof(SceneName.LevelRocksEasy)), new(Locations.RIVER, "Wet Valley", nameof(SceneName.LevelJungleMedium)),
        new(Locations.SHELTERS, "Shelters"),
    ];

    private Label selectedLocationText = null!;

    public Locations currentLocation { get; private set; }
    public Locations selectedLocation { get; private set; }

    public void Build(Func<string, string, Action, Button> addButton)
    {
        foreach (var point in points) addButton("point" + point.thisLocation, point.locationName, () => selectPoint(point));
        addButton("goToLocationBtn", "Stay there", GoToLocation);
        selectedLocationText = this.Put<Label>("selectedLocationText");
    }

    public void selectPoint(SelectPoint selectedPoint)
    {
        selectedLocationText.Text = selectedPoint.locationName;
        selectedLocation = selectedPoint.thisLocation;
        // Shelters leaves levelName at its default, so the length is 0 and a press changes just
        // the label and selectedLocation; Home carries a scene name and goes on to Travel.
        if (selectedPoint.levelName.Length > 0) LocationLoader.Travel(selectedPoint.levelName);
    }

    public void GoToLocation() => currentLocation = selectedLocation;

    protected override void SwitchedOn() => currentLocation = selectedLocation = Locations.HOME;
}
