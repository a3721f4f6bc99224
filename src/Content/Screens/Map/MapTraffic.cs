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
        root.Add<MapFigure>(figure => { figure.Icon = icon; figure.Face = color; figure.Ink = Palette.Bone; figure.TakesPointer = true; });
        root.Add<Tooltip>(tip => tip.Text = "Map/Traffic" + name);
        return root;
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
