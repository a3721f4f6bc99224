using Tavrel.Game.Round;

namespace Tavrel.Content.Screens;

/// <summary>What comes and goes on the chart: places that are there for a while, and whoever is on the way to Home.</summary>
internal static class RoundTraffic
{
    /// <summary>Where a shift gathers before it sets out, where it comes to, and the field that raiders come from who never had a camp.</summary>
    private static readonly Vector3 gathering = new(1560, 330, 0), gate = new(190, 40, 0), field = new(-1640, -330, 0);

    public static void Build(SceneObject root, SceneObject table, SceneObject sheet)
    {
        foreach (var place in PassingPlace.All) sheet.Child(place.Name)!.Add<TimerDestroyLocations>(timer => timer.place = place);
        foreach (var pin in sheet.GetAllInChildren<FindWayToLocation>())
            if (Atlas.Places.FirstOrDefault(place => place.Scene == pin.configuration.sceneToLoad)?.Entry is StaticMapLocationConfiguration { updateDelay: > 0 } place)
                pin.Object.Add<LocationReloader>(reloader => reloader.place = place);
        var news = root.Add<InstantiateLocations>(news =>
        {
            (news.MinX, news.MaxX, news.MinY, news.MaxY) = (-1700, 1700, -900, 900);
            news.TimeLocationPause = 20 * 60;
        });

        // The raiders stay for a week, which takes a wider plate.
        var week = sheet.Child(PassingPlace.Raider.Name)!.Need<FindWayToLocation>().marker.Timer.timer;
        week.HasDays = true;
        week.Object.Parent!.Area().Width += 30;

        var raiders = March<RaidersComming>(root, table, "Raiders", "skull", Palette.RedPencil);
        raiders.FirstCamp = field;
        news.FakeRaidersLock = Figure(table, "Smoke", "fire", Palette.Ash, "Round/Smoke").Object;
        news.FakeRaidersLock.Need<MapLabel>().Point = sheet.ToWorld(field);
        raiders.icon.Object.Add<Button>(figure => { figure.Kind = ButtonKind.Bare; figure.TakesFocus = false; figure.Clicked = raiders.Ask; });
        var shift = March<ZombiesHordeComming>(root, table, "Late shift", "friends", Palette.Webbing);
        (shift.Gathering, shift.HomePoint) = (gathering, gate);
        shift.AtHome = Figure(table, "Late shift at Home", "friends", Palette.Webbing, "Round/MarchersAtHome").Object;
        shift.AtHome.Need<MapLabel>().Point = sheet.ToWorld(gate);
    }

    private static T March<T>(SceneObject root, SceneObject table, string name, string icon, SKColor color) where T : March, new() => root.Add<T>(march =>
    {
        march.line = MapScene.Line(table, name + "LineRenderer", color);
        march.icon = Figure(table, name, icon, color, "Round/" + typeof(T).Name);
        march.timer = MapScene.Countdown(march.icon.Object, Side.Top, 42, Palette.AmberLit, hasHours: true);
    });

    private static MapLabel Figure(SceneObject table, string name, string icon, SKColor color, string words)
    {
        var figure = table.PutOnMap<MapLabel>(name, 46);
        figure.Object.Add<MapFigure>(drawn => { drawn.Icon = icon; drawn.Face = color; drawn.Ink = Palette.Bone; drawn.TakesPointer = true; });
        figure.Object.Add<Tooltip>(tip => tip.Text = words);
        figure.Object.SetActive(false);
        return figure;
    }
}
