/*
 * Equips the chart's neighbour pins with house drawings and a sign for news, then gives them to
 * NairborShow together with the plots they can stand on. Add needs the pins and their stamps in
 * place already, since it looks them up under the chart's wrapper by id. Each house is an
 * invisible child of the marker, and switching it on puts its drawing on the stamp.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>The two neighbours' pins: a house on the stamp that nobody else has, and an envelope when there is news.</summary>
internal static class NeighbourPins
{
    private const int Houses = 4;

    /// <summary>With the radio in the other room nobody moves as far as this. Right and up from Home.</summary>
    private static readonly Vector3[] plots = [new(-640, -400, 0), new(640, -420, 0), new(-1000, -220, 0), new(830, 60, 0)];

    public static void Add(SceneObject root, CurrentLocation chart)
    {
        // Built before NairborShow is added; a neighbour in the table without a child of the same
        // id on the chart would fail here.
        NeirbornModelAndName[] pins =
            [.. Pin.All.Where(pin => pin.Shown == "neighbour")
                .Select(pin => Neighbour(chart.Object.Child(CurrentLocation.Wrapper)!.Child(pin.Id)!, pin.Scene))];
        root.Add<NairborShow>(show =>
        {
            show.NeirborGameobject = pins;
            show.positionForNeirborn = plots;
        });
    }

    private static NeirbornModelAndName Neighbour(SceneObject thing, SceneName scene)
    {
        var plot = NeighborPlot.Of(scene)!;
        var marker = thing.Need<FindWayToLocation>().marker;
        // The cast demands that the marker's button is a StampPin, as the houses write to its
        // Drawing.
        var stamp = (StampPin)marker.button;
        var news = marker.Icon("News", "ui-mail", Palette.RedPencil);
        news.Area.Place(Side.TopLeft, -20, -20, 44, 44);
        news.Object.SetActive(false);
        return thing.Add<NeirbornModelAndName>(neighbour =>
        {
            neighbour.KeyPrefsName = plot.NameKey;
            neighbour.LocationNameText = stamp;
            neighbour.NairbIconName = news.Object;
            // The shortest cooldown counts: 300 and 600 would give 300. Min needs at least one
            // action on the plot.
            neighbour.ReloadTimeSeconds = plot.Actions.Min(action => action.Cooldown);
            neighbour.NairbornModelsHouse = [.. Enumerable.Range(1, Houses).Select(house => House(marker.Object, stamp, "house-" + house))];
        });
    }

    private static SceneObject House(SceneObject marker, StampPin stamp, string drawing)
    {
        var house = new SceneObject(drawing, marker);
        // Switched off before DrawnHouse is added, so that building the houses does not already
        // change the stamp.
        house.SetActive(false);
        house.Add<DrawnHouse>(drawn => { drawn.Stamp = stamp; drawn.Drawing = drawing; });
        return house;
    }

    private sealed class DrawnHouse : Component
    {
        public StampPin Stamp = null!;
        public string Drawing = "";

        /// <summary>
        /// Nothing is undone on switching off, so the stamp keeps the drawing of the house switched
        /// on last.
        /// </summary>
        protected override void SwitchedOn() => Stamp.Drawing = Drawing;
    }
}
