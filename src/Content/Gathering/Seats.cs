namespace Tavrel.Content.Gathering;

internal static class Seats
{
    /// <summary>A bench that the hero can sit on. Only its back and its ends are in the way, so that he gets to its middle.</summary>
    public static SitObject Seat(this Site site, float x, float z, float turn = 180)
    {
        var bench = site.Put(Stock.Bench, x, z, turn);
        var seat = bench.ToSitOn("Thing/Bench", ahead: 0.1f);
        Wall(new(1.6f, 1, 0.05f), new(0, 0.5f, -0.36f));
        Wall(new(0.1f, 1, 0.5f), new(-0.7f, 0.5f, -0.1f));
        Wall(new(0.1f, 1, 0.5f), new(0.7f, 0.5f, -0.1f));
        return seat;

        void Wall(Vector3 size, Vector3 centre) => bench.Add<NavWall>(wall => { wall.Size = size; wall.Centre = centre; });
    }

    /// <summary>Nothing of it is in the way any more, so that the hero gets to its middle.</summary>
    /// <param name="ahead">Metres from there to where he sits.</param>
    public static SitObject ToSitOn(this SceneObject thing, string name, float ahead = 0)
    {
        foreach (var whole in thing.GetAll<NavWall>()) whole.Destroy();
        thing.Add<ResourceController>();
        var place = new InteractionPoint { InteractionPosition = Point("Seat", ahead), LookAtPoint = Point("View", 5) };
        return thing.Add<SitObject>(seat => { seat.ObjectName = name; seat.InteractionPosition = [place]; });

        SceneObject Point(string called, float distance) => new(called, thing) { LocalPosition = new(0, 0, distance) };
    }
}
