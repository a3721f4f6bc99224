namespace Tavrel.Content.Places;

/// <summary>Home: a post office above Letterbox Bay, and the one warm place on the islands.</summary>
internal static class PostOffice
{
    public static void Build(Scene scene)
    {
        var site = new Site();
        site.Ground.Add<NavFloor>(floor => floor.Size = new(60, 60));
        site.Light(hour: 11).Object.Add<DayAndNight>();
        site.Arrive(SceneName.Home, new(0, 0), new(-4, -4));
        site.Exit(SceneName.MapScene, new(12, 0), new(3, 6));
    }
}
