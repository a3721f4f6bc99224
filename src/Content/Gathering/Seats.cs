namespace Tavrel.Content.Gathering;

internal static class Seats
{
    /// <summary>A bench that the hero can sit on. Only its back and its ends are in the way, so that he gets to its middle.</summary>
    public static SitObject Seat(this Site site, float x, float z, float turn = 180)
    {
        var bench = site.Put(Stock.Bench, x, z, turn);
        foreach (var whole in bench.GetAll<NavWall>()) whole.Destroy();
        Wall(new(1.6f, 1, 0.05f), new(0, 0.5f, -0.36f));
        Wall(new(0.1f, 1, 0.5f), new(-0.7f, 0.5f, -0.1f));
        Wall(new(0.1f, 1, 0.5f), new(0.7f, 0.5f, -0.1f));
        bench.Add<ResourceController>();
        bench.Mark(MarkerKind.Bench);
        var place = new InteractionPoint { InteractionPosition = Point("Seat", 0.1f), LookAtPoint = Point("View", 5) };
        return bench.Add<SitObject>(seat => { seat.ObjectName = "Thing/Bench"; seat.InteractionPosition = [place]; });

        void Wall(Vector3 size, Vector3 centre) => bench.Add<NavWall>(wall => { wall.Size = size; wall.Centre = centre; });
        SceneObject Point(string name, float ahead) => new(name, bench) { LocalPosition = new(0, 0, ahead) };
    }
}
