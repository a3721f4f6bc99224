using Tavrel.Game.Core;

namespace GlobalMap;

public enum MovingObjects { Player, Other }

public enum WaysToTravel { Walk, Run, Transport }

/// <summary>Puts things on the map that travel from one cell to another for a given time and then go.</summary>
public sealed class MapRoutes : Component
{
    private readonly List<Route> routes = [];

    /// <summary>The key of the template for each kind of traveller and way to travel. The template carries a Route.</summary>
    public Dictionary<(MovingObjects, WaysToTravel), string> RoutesTemplates = [];

    public IReadOnlyList<Route> GetRoutes() => routes;

    public Route CreateRoute(int duration, int startPoint, int targetPoint, MovingObjects movingObject, WaysToTravel wayToTravel)
    {
        var route = Catalogue.Make(RoutesTemplates[(movingObject, wayToTravel)], Object)!.Need<Route>();
        long now = GameManager.CurrentDate;
        route.Init(now, now + duration, startPoint, targetPoint, movingObject, wayToTravel);
        route.OnArrivalRouteEvent += OnArrivalRoute;
        routes.Add(route);
        return route;
    }

    public void OnArrivalRoute(Route route)
    {
        route.OnArrivalRouteEvent -= OnArrivalRoute;
        routes.Remove(route);
        route.Object.Destroy();
    }
}
