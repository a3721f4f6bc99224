namespace Tavrel.Content.Sites;

/// <summary>Small sites that one comes upon in a clearing, not on every visit. Each has something to search.</summary>
internal static class Discoveries
{
    private static readonly Dictionary<string, Action<SceneObject>> sites = new()
    {
        ["Discoveries/ReliefDrop"] = site =>
        {
            site.Stand(Stock.Parachute, default, 150);
            Hide(site, Containers.SupplyCrate, new(0, 0, 0), 150);
            Hide(site, Containers.MedicineCabinet, new(1.9f, 0, 0.4f), 165);
        },
        ["Discoveries/Holiday"] = site =>
        {
            site.Stand(Stock.Tent, new(-1.4f, 0, 1.4f), 140);
            site.Stand(Stock.Campfire, new(1, 0, -1));
            site.Stand(Stock.Chair, new(2.2f, 0, 0.2f), 230);
            Hide(site, Containers.Suitcase, new(-1.6f, 0, -1.6f), 120);
        },
        ["Discoveries/Breakdown"] = site =>
        {
            site.Stand(Stock.Wreck, new(-0.8f, 0, 0.8f), 50);
            site.Stand(Stock.Lantern, new(2.2f, 0, 1.2f));
            Hide(site, Containers.ToolChest, new(1.5f, 0, -0.7f), 140);
        },
    };

    public static IEnumerable<string> Keys => sites.Keys;

    public static void Register()
    {
        foreach (var (key, furnish) in sites)
            Catalogue.Add(key, () =>
            {
                var site = new SceneObject(key[(key.IndexOf('/') + 1)..]);
                site.Add<LocationSavingObject>(saving => saving.namePrefab = key);
                site.Add<SaverLoaderInterestPlace>();
                furnish(site);
                return site;
            });
    }

    /// <summary>The site brings its containers on every visit, so they are remembered by name; they are filled when it is first set down.</summary>
    private static void Hide(SceneObject site, string container, Vector3 place, float turn)
    {
        var thing = Containers.Make(container).Fix(site, place, turn, $"{site.Name} {container}");
        thing.Need<ContainerObject>().GenerateLoot = false;
    }
}
