namespace Tavrel.Content.Places;

/// <summary>Prop Wood: pines planted in rows for the pits, and bananas gone wild between them.</summary>
internal static class PropWoods
{
    public static void Build(Scene scene)
    {
        var site = new Site();
        site.Ground.Add<NavFloor>(floor => floor.Size = new(60, 60));
        site.Light(hour: 11).Object.Add<DayAndNight>();
        site.Arrive(SceneName.LevelJungleEasy, new(0, 0), new(-4, -4));
        site.Exit(SceneName.MapScene, new(12, 0), new(3, 6));
        site.Descend(Atlas.Pantry, new(-12, 0), new(3, 3), back: new(-8, 0));
    }
}
