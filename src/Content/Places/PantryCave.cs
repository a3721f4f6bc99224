namespace Tavrel.Content.Places;

/// <summary>The Pantry: somebody's winter stores, in shelves cut into the rock.</summary>
internal static class PantryCave
{
    public static void Build(Scene scene)
    {
        var site = new Site(Soil.Cave);
        site.Ground.Add<NavFloor>(floor => floor.Size = new(60, 60));
        site.Light(indoors: new(0.05f, 0.05f, 0.07f));
        site.Arrive(SceneName.Small_Cave_1_T1, new(0, 0), new(-4, -4));
        site.Exit(SceneName.LevelJungleEasy, new(6, 0), new(3, 3));
    }
}
