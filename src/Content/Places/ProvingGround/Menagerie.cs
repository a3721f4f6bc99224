/*
 * Places the creatures that are not bosses on a grid before one fixed camera. Each pairing of
 * breed and trade owns a column, and its tiers stand behind one another in it.
 */
namespace Tavrel.Content.Places;

/// <summary>The whole bestiary on one lawn, a row for each tier, to be looked at: <c>./play --scene Menagerie</c></summary>
[ContentModule]
public static class Menagerie
{
    private const int InARow = 12;

    public static void Register() => Catalogue.AddScene("Menagerie", Build);

    public static void Build(Scene scene)
    {
        var site = new Site(growth: 0.3f);
        site.Ground.Add<NavFloor>(floor => floor.Size = new(50, 50));
        site.Light(hour: 11);
        var all = Bestiary.All.Where(one => !Bestiary.IsBoss(one.Breed)).ToList();
        var kinds = all.Select(one => (one.Breed, one.Trade)).Distinct().ToList();
        // Those without a trade appear in every tier they have, those with one only in T1.
        foreach (var (breed, tier, trade) in all.Where(one => one.Trade == default || one.Tier == Tier.T1))
        {
            string key = Bestiary.Key(breed, tier, trade);
            int place = kinds.IndexOf((breed, trade));
            // Columns are centred on x = 0, from -12.65 to 12.65. Place 14 with a tier value of 1
            // gets x = (2 - 6 + 0.5) * 2.3 = -8.05 and z = 11 - 10 - 3 = -2.
            Bestiary.Place(key, (place % InARow - InARow / 2f + 0.5f) * 2.3f, 11 - place / InARow * 10 - (int)tier * 3, 160, key);
        }
        new SceneObject("Camera") { Position = new(0, 38, -50), Angles = new(41.5f, 0, 0) }.Add<Camera>(camera => camera.FieldOfView = 20);
    }
}
