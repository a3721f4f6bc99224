using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>What comes and goes on the chart: places that are there for a while, and whoever is on the way to Home.</summary>
internal static class RoundTraffic
{
    /// <summary>Where a shift gathers before it sets out, where it comes to, and the field that raiders come from who never had a camp.</summary>
    private static readonly Vector3 gathering = new(1290, -470, 0), gate = new(190, -40, 0), field = new(-1250, 890, 0);

    /// <summary>Land on this side of the Rift; and the water along the coast road, for what has left it.</summary>
    private static readonly (Vector2, Vector2) land = (new(-1650, -330), new(1050, 900)), surf = (new(-650, -950), new(-60, -780));

    private static readonly TextStyle writing = TextStyle.Written with { Size = 30 };

    /// <param name="labels">What lies on the sheet, and comes into view with it.</param>
    public static void Build(SceneObject root, SceneObject labels, SceneObject sheet)
    {
        foreach (var place in PassingPlace.All) sheet.Child(place.Name)!.Add<TimerDestroyLocations>(timer => timer.place = place);
        foreach (var pin in sheet.GetAllInChildren<FindWayToLocation>())
        {
            var known = Atlas.Places.FirstOrDefault(place => place.Scene == pin.configuration.sceneToLoad);
            if (known?.Entry is StaticMapLocationConfiguration { updateDelay: > 0 } entry)
                pin.Object.Add<LocationReloader>(reloader => reloader.place = entry);
        }
        var news = root.Add<InstantiateLocations>(news =>
        {
            news.Ground = place => place == PassingPlace.Lorry ? surf : land;
            news.TimeLocationPause = 20 * 60;
        });

        // The raiders stay for a week, which takes a wider plate.
        var week = sheet.Child(PassingPlace.Raider.Name)!.Need<FindWayToLocation>().marker.Timer.timer;
        week.HasDays = true;
        week.Object.Parent!.Area().Width += 30;

        var raiders = March<RaidersComming>(root, labels, "Raiders", "callers", Palette.RedPencil);
        raiders.FirstCamp = field;
        news.FakeRaidersLock = Figure(labels, "Smoke", "smoke", "Round/Smoke").Object;
        news.FakeRaidersLock.Need<MapLabel>().Point = sheet.ToWorld(field);
        raiders.icon.Object.Add<Button>(figure => { figure.Kind = ButtonKind.Bare; figure.TakesFocus = false; figure.Clicked = raiders.Ask; });
        var shift = March<ZombiesHordeComming>(root, labels, "Late shift", "late-shift", Sketches.Ink);
        (shift.Gathering, shift.HomePoint) = (gathering, gate);
        shift.AtHome = Figure(labels, "Late shift at Home", "late-shift", "Round/MarchersAtHome").Object;
        shift.AtHome.Need<MapLabel>().Point = sheet.ToWorld(gate);
    }

    private static T March<T>(SceneObject root, SceneObject labels, string name, string drawing, SKColor color) where T : March, new()
    {
        var march = root.Add<T>();
        march.line = MapScene.Line(labels, name + "LineRenderer", color);
        march.line.Object.Order = -1; // below the stamps
        march.icon = Figure(labels, name, drawing, "Round/" + typeof(T).Name);
        march.timer = MapScene.Countdown(march.icon.Object, Side.Top, 20, Palette.AmberLit);
        march.timer.HasHours = true;
        return march;
    }

    private static MapLabel Figure(SceneObject labels, string name, string drawing, string words)
    {
        var figure = labels.PutOnMap<MapLabel>(name, 92);
        figure.Object.Add<Picture>(cutOut => cutOut.Image = "sketch-" + drawing);
        figure.Object.Add<Tooltip>(tip => tip.Text = words);
        figure.Put<CustomGraphic>("Name", drawn =>
        {
            drawn.TakesPointer = false;
            drawn.Draw = (painter, box) => painter.Printed(Translations.Format(words + "Name"), box.MidX, box.MidY, writing, rim: .2f);
        }).Area.Place(Side.Bottom, 0, -24, 240, 40);
        figure.Object.SetActive(false);
        return figure;
    }
}
