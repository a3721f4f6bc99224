/*
 * Shows the map as a window with one button for each place, seen by a camera that looks straight
 * down. A click or a digit key leads to SetOut, which marks the place on the map, clears the saved
 * state of the last location and then loads the scene.
 */
namespace Tavrel.Content.Places;

/// <summary>Your aunt's folded map, on which the hero chooses where to go.</summary>
internal static class MapTable
{
    private static readonly StaticMapLocationConfiguration[] places = [Atlas.Home, Atlas.PropWood];

    public static void Build(Scene scene)
    {
        Everywhere.State();
        new SceneObject("Camera") { Position = new(0, 20, 0), Angles = new(90, 0, 0) }.Add<Camera>();
        var canvas = new SceneObject("MapCanvas").Add<Canvas>();
        var window = canvas.Put<Panel>("Map", panel => panel.Title = "The Map");
        window.Area.Place(Side.Center, 0, 0, 640, 480);
        // The first place gets key 1 and height 60, the second key 2 and height -10. Place is a
        // fresh variable in each round, so every button keeps its own.
        for (int i = 0; i < places.Length; i++)
        {
            var place = places[i];
            var button = window.Put<Button>(place.name, button => (button.Text, button.Key) = (place.name, Key.Digit1 + i));
            button.Area.Place(Side.Center, 0, 60 - i * 70, 360, 48);
            button.Clicked += () => SetOut(place);
        }
    }

    private static void SetOut(StaticMapLocationConfiguration place)
    {
        GlobalMapHandle.Instance?.SetCurrentLocationOnTheMap(place.nameKey);
        LocationManager.ClearLocationDynamicSave();
        GameManager.Instance?.LoadScene(GameManager.Scenes[place.sceneToLoad]);
    }
}
