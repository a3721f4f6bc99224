namespace Tavrel.Content.Screens;

/// <summary>Now and then a boat follows a ferry line, and a party of raiders the roads. They do nothing to the hero.</summary>
[ContentModule]
internal sealed class MapTraffic : Component
{
    private const string Boat = "Map/Routes/Boat", Raiders = "Map/Routes/Raiders";
    private const int Seconds = 420;

    public static void Register()
    {
        Catalogue.Add(Boat, () => Template("Boat", "boat", Palette.Sheet));
        Catalogue.Add(Raiders, () => Template("Raiders", "gun", Palette.RedPencil.Mix(Palette.Ink, .35f)));
    }

    public static void Build(SceneObject layer)
    {
        layer.Add<MapRoutes>().RoutesTemplates = new()
        {
            [(MovingObjects.Other, WaysToTravel.Transport)] = Boat, [(MovingObjects.Other, WaysToTravel.Walk)] = Raiders,
        };
        layer.Add<MapTraffic>();
    }

    protected override void Started()
    {
        StartRoutine(Travel(WaysToTravel.Transport, [.. Chart.All("ferry")], offset: 0));
        StartRoutine(Travel(WaysToTravel.Walk, [.. Chart.All("road").Skip(2)], offset: Seconds / 2));
    }

    private static SceneObject Template(string name, string icon, SKColor color)
    {
        var root = new SceneObject(name).Area().Place(Side.Center, 0, 0, 36, 36).Object;
        root.Add<Route>();
        root.Add<MapLabel>().Follows = root;
        root.Add<StopsOver>();
        root.Add<MapFigure>(figure => { figure.Icon = icon; figure.Face = color; figure.Ink = Palette.Bone; figure.TakesPointer = true; });
        root.Add<Tooltip>(tip => tip.Text = "Map/Traffic" + name);
        return root;
    }

    /// <summary>Whoever comes to a place is in it for a while, and not under its pin or its name.</summary>
    private sealed class StopsOver : Component
    {
        private const float Pin = 48, NameBelow = 54, NameWidth = 96, NameHeight = 30, Fades = 24;

        protected override void LateFrame()
        {
            if (OpenMap.Instance is not { } map) return;
            var figure = Object.Area();
            float free = Fades;
            foreach (var marker in map.GlobalMapMarkers.Markers.Values)
            {
                if (!marker.Object.IsActive) continue;
                var away = figure.AnchoredPosition - marker.Object.Area().AnchoredPosition;
                float fromName = MathF.Max(MathF.Abs(away.X) - NameWidth, MathF.Abs(away.Y + NameBelow) - NameHeight);
                free = MathF.Min(free, MathF.Min(away.Length() - Pin, fromName));
            }
            figure.Scale = Math.Clamp(free / Fades, 0.01f, 1);
        }
    }

    /// <summary>The date says who is on which line and how far, so they go on while the map is closed.</summary>
    private IEnumerator<Wait> Travel(WaysToTravel way, Road[] lines, int offset)
    {
        while (true)
        {
            var (turn, passed) = Math.DivRem(GameManager.CurrentDate + offset, Seconds);
            var points = lines[turn / 2 % lines.Length].Points;
            var (from, to) = turn % 2 == 0 ? (points[0], points[^1]) : (points[^1], points[0]);
            var route = Object.Need<MapRoutes>().CreateRoute(Seconds, Chart.CellOf(from), Chart.CellOf(to), MovingObjects.Other, way);
            route.Pass(passed);
            while (route != null) yield return Wait.Frame;
        }
    }
}
