using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>All places that the hero can go to: how the map knows them, when they begin anew, and who builds them.</summary>
internal static class Atlas
{
    public static readonly StaticMapLocationConfiguration Home =
        new() { name = "Home", nameKey = LocationNameKey.Home, sceneToLoad = SceneName.Home, difficulty = DifficultyLevels.D1, canUpdate = false };

    public static readonly InnerLocationConfiguration Pantry =
        new() { name = "The Pantry", sceneToLoad = SceneName.Small_Cave_1_T1, difficulty = DifficultyLevels.D1 };

    public static readonly StaticMapLocationConfiguration PropWood = new()
    {
        name = "Prop Wood", nameKey = LocationNameKey.Forest, sceneToLoad = SceneName.LevelJungleEasy, difficulty = DifficultyLevels.D1,
        nestedLocation = Pantry,
    };

    public static readonly StaticMapLocationConfiguration Steps =
        new() { name = "The Steps", nameKey = LocationNameKey.Rocks, sceneToLoad = SceneName.LevelRocksEasy, difficulty = DifficultyLevels.D1 };

    /// <summary>A new game begins there; no road leads back.</summary>
    public static readonly StaticMapLocationConfiguration Hospital = new()
    {
        name = "Saint Ada's", nameKey = LocationNameKey.HospitalTutorial, sceneToLoad = SceneName.HospitalTutorial, canUpdate = false,
    };

    /// <summary>What stands on the map.</summary>
    public static readonly Destination[] Destinations =
    [
        new(Home, new(1170, 935), "home", Danger: 0, Food_Oranges, Food_Berries, Resources_Wood, Resources_Branches),
        new(PropWood, new(790, 770), "camp", Danger: 1, Resources_Wood, Food_Bananas, Resources_SweetPotatoFiber, Resources_Rope, Food_CannedMeat),
        new(Steps, new(1090, 490), "resources", Danger: 2, Resources_Sandstone, Resources_IronOre, Resources_CopperOre, Resources_ScrapMetal,
            Resources_Bolts),
    ];

    /// <summary>The places that begin anew after each journey: what always stands there, and what is laid out by chance.</summary>
    private static readonly (BaseMapLocationConfiguration Place, Action<Scene> Build, Action<SpawnPlan> Plan)[] wilds =
        [(PropWood, PropWoods.Build, PropWoods.Plan), (Steps, OpenPit.Build, OpenPit.Plan), (Pantry, PantryCave.Build, PantryCave.Plan)];

    /// <summary>Whether the hero gets there by travelling.</summary>
    public static bool Knows(string scene) =>
        scene == "MapScene" || GameManager.Scenes.Any(known =>
            known.Value == scene && GlobalSettingsLocations.Instance!.GetTypeSceneName(known.Key) != TypeScene._unknow);

    public static void Register()
    {
        Catalogue.Add("GlobalSettingsLocations", () => new GlobalSettingsLocations
        {
            staticKeySaveTemplate = "Location_{0}",
            locationsOnceGenerate = [Setting<SettingLocationOneGenerate>(Home), Setting<SettingLocationOneGenerate>(Hospital)],
            locationsAfterMoving = [.. wilds.Select(wild => Setting<SettingLocationAfterMoving>(wild.Place, SpawnPlan.Keys(wild.Place.sceneToLoad)))],
        });
        Catalogue.AddScene("IntermediateScene", LoadingScene.Build);
        Catalogue.AddScene("MapScene", MapTable.Build);
        Catalogue.AddScene("HospitalTutorial", SaintAdas.Build);
        Catalogue.AddScene("Home", PostOffice.Build);
        foreach (var (place, build, plan) in wilds)
        {
            Catalogue.AddScene(GameManager.Scenes[place.sceneToLoad], build);
            SpawnPlan.Register(place.sceneToLoad, plan);
        }
        Discoveries.Register();
    }

    private static T Setting<T>(BaseMapLocationConfiguration place, params SettingLocation.TierLocationSpawnSettings[] plans)
        where T : SettingLocation, new() =>
        new() { nameScene = place.sceneToLoad, mapLocationConfiguration = place, tierLocationSpawnSettings = plans };
}
