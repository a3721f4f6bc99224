/*
 * Offers the catalogue a factory for each pairing of a small site with a loot tier. Register only
 * stores delegates; a site is built when the catalogue runs one, which makes a new root object,
 * adds the components that save it and lets the table's entry furnish it. Entries set out scenery
 * with Stand and containers with Hide, which passes the tier on to the loot. Keys and Register
 * both build their strings through Key, so a listed key matches a registered one.
 */
namespace Tavrel.Content.Sites;

/// <summary>Small sites that one comes upon in a clearing, not on every visit. Each has something to search.</summary>
[ContentModule]
internal static class Discoveries
{
    /// <summary>
    /// The part of a name after the slash ends up in the names of the site's containers, so
    /// renaming an entry changes what they are remembered by.
    /// </summary>
    private static readonly Dictionary<string, Action<SceneObject, int>> sites = new()
    {
        ["Discoveries/ReliefDrop"] = (site, tier) =>
        {
            site.Stand(Stock.Parachute, default, 150);
            Hide(site, tier, Containers.SupplyCrate, new(0, 0, 0), 150);
            Hide(site, tier, Containers.FoodCrate, new(1.9f, 0, 0.4f), 165);
        },
        ["Discoveries/Holiday"] = (site, tier) =>
        {
            site.Stand(Stock.Tent, new(-1.4f, 0, 1.4f), 140);
            site.Stand(Stock.Campfire, new(1, 0, -1));
            site.Stand(Stock.Chair, new(2.2f, 0, 0.2f), 230);
            Hide(site, tier, Containers.Suitcase, new(-1.6f, 0, -1.6f), 120);
        },
        ["Discoveries/Breakdown"] = (site, tier) =>
        {
            site.Stand(Stock.Wreck, new(-0.8f, 0, 0.8f), 50);
            site.Stand(Stock.Lantern, new(2.2f, 0, 1.2f));
            Hide(site, tier, Containers.ToolChest, new(1.5f, 0, -0.7f), 140);
        },
        ["Discoveries/Parlour"] = (site, tier) =>
        {
            site.Stand(Stock.Rug, default, 150);
            site.Stand(Stock.Armchair, new(-0.9f, 0, 0.9f), 150).WithRemarks("Verb/Look", "Parlour", reach: 2);
            site.Stand(Stock.Stove, new(1.2f, 0, 1.4f), 170);
            site.Stand(Stock.Lantern, new(-2.1f, 0, 0.4f));
            Hide(site, tier, Containers.Suitcase, new(1.7f, 0, -0.9f), 130);
        },
        ["Discoveries/Bath"] = (site, tier) =>
        {
            site.Stand(Stock.Bathtub, new(0, 0, 0.3f), 110).WithRemarks("Verb/Look", "Bathtub", reach: 2);
            site.Stand(Stock.BedScreen, new(-0.4f, 0, 2), 170);
            site.Stand(Stock.Stool, new(1.7f, 0, 0.3f), 150);
            Hide(site, tier, Containers.Suitcase, new(-1.4f, 0, -1.5f), 160);
        },
        ["Discoveries/Recital"] = (site, tier) =>
        {
            site.Stand(Stock.Piano, new(0, 0, 1.6f), 180).ToPlay("Piano");
            site.Stand(Stock.Stool, new(0.3f, 0, -0.1f), 180);
            // Three chairs in a row across from the piano: x is -1.1, 0 and 1.1, turned by -8, 0
            // and 8 degrees.
            for (int seat = -1; seat <= 1; seat++) site.Stand(Stock.Chair, new(seat * 1.1f, 0, -1.7f), seat * 8);
            Hide(site, tier, Containers.SupplyCrate, new(2.3f, 0, 0.6f), 150);
        },
        ["Discoveries/LastRound"] = (site, tier) =>
        {
            site.Stand(Stock.PhoneBox, new(-1.2f, 0, 1.2f), 160);
            site.Stand(Stock.Bicycle, new(0.9f, 0, 1), 100).WithRemarks("Verb/Look", "RoundBicycle", reach: 2);
            Hide(site, tier, Containers.Satchel, new(0.7f, 0, -0.6f), 150);
        },
    };

    /// <param name="tier">Of their loot.</param>
    public static IEnumerable<string> Keys(int tier) => sites.Keys.Select(site => Key(site, tier));

    public static void Register()
    {
        // The second argument of Range is a count, so the tiers run from 1 up to and including
        // HighestTier. Keys doesn't check its tier against this.
        foreach (var (name, furnish) in sites)
        foreach (int tier in Enumerable.Range(1, LootTables.HighestTier))
            Catalogue.Add(Key(name, tier), () =>
            {
                // "Discoveries/Bath" becomes "Bath". Hide reads this name, so it has to be set
                // before furnishing.
                var site = new SceneObject(name[(name.IndexOf('/') + 1)..]);
                // The full key with its tier, the same string this factory is registered under.
                site.Add<LocationSavingObject>(saving => saving.namePrefab = Key(name, tier));
                site.Add<SaverLoaderInterestPlace>();
                furnish(site, tier);
                return site;
            });
    }

    /// <summary>
    /// "Discoveries/Bath" with tier 2 gives "Discoveries/Bath T2".
    /// </summary>
    private static string Key(string site, int tier) => $"{site} T{tier}";

    /// <summary>The site brings its containers on every visit, so they are remembered by name; they are filled when it is first set down.</summary>
    private static void Hide(SceneObject site, int tier, string container, Vector3 place, float turn)
    {
        // The name holds neither place nor number, so a second container of the same kind in one
        // site would share it. Each entry hides a kind only once.
        var thing = Containers.Make(container, tier).Fix(site, place, turn, $"{site.Name} {container}");
        thing.Need<ContainerObject>().GenerateLoot = false;
    }
}
