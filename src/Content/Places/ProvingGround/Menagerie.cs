namespace Tavrel.Content.Places;

/// <summary>The whole bestiary on one lawn, a row for each tier, to be looked at: <c>./play --scene Menagerie</c></summary>
[ContentModule]
public static class Menagerie
{
    public static void Register() => Catalogue.AddScene("Menagerie", Build);

    public static void Build(Scene scene)
    {
        var site = new Site(growth: 0.3f);
        site.Ground.Add<NavFloor>(floor => floor.Size = new(40, 40));
        site.Light(hour: 11);
        var kinds = Bestiary.All.Select(one => (one.Breed, one.Trade)).Distinct().ToList();
        foreach (var (breed, tier, trade) in Bestiary.All)
        {
            string key = Bestiary.Key(breed, tier, trade);
            Bestiary.Place(key, (kinds.IndexOf((breed, trade)) - kinds.Count / 2f + 0.5f) * 1.5f, (int)tier * 4 - 8.5f, 160, key);
        }
        new SceneObject("Camera") { Position = new(0, 17, -22), Angles = new(38, 0, 0) }.Add<Camera>(camera => camera.FieldOfView = 28);
    }
}
