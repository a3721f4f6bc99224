using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Raids;

/// <summary>The objects that run the bargain, the marauders and the older tasks. They come with the first scene of a run, and stay.</summary>
internal static class RaidKeepers
{
    /// <summary>From this level on the raiders ask for metal and leather in place of logs and stones.</summary>
    private const int Seasoned = 18;

    private static bool IsSeasoned => GameManager.Instance!.LVL >= Seasoned;

    public static void Place()
    {
        if (RaiderEventManager.Instance != null) return;
        var keeper = new SceneObject("Raids");
        keeper.Add<RaiderQuestGiverController>(tasks =>
        {
            tasks.resourcesLocations = [SceneName.LevelJungleEasy, SceneName.LevelRocksEasy];
            tasks.staticLocations = [SceneName.LevelJungleMedium, SceneName.LevelRocksMedium];
            tasks.itemsToCraft = static () => IsSeasoned
                ? [new(Weapons_Machete, 2, 3), new(Weapons_Shovel, 2, 3), new(Heal_Bandages, 8, 10)]
                : [new(Weapons_BoneAx, 2, 3), new(Weapons_BoneHammer, 2, 3), new(Heal_Bandages, 3, 5)];
            tasks.itemsToBring = static () => IsSeasoned
                ? [new(Resources_IronBar, 6, 8), new(Resources_Leather, 4, 6), new(Resources_WoodPlank, 20, 25)]
                : [new(Resources_Wood, 10, 15), new(Resources_Sandstone, 8, 12), new(Resources_AnimalBones, 4, 6), new(Resources_Rope, 3, 5)];
        });
        keeper.Add<RaiderEventManager>();
        keeper.Add<EventsReturnStolenController>();
        keeper.Add<QuestOld>();
    }
}
