using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Water of one's own.</summary>
internal sealed class RainCollected() : GuidedStory("Main_02_CraftWaterCollector")
{
    protected override void Write()
    {
        StartsInCraftList(order: 160, level: 4);

        Collect("Bamboo", (Resources_Bamboo, 8)).FoundIn((Resources_Bamboo, SceneName.LevelJungleEasy));
        In(SceneName.Home);
        Fetch("Cloth", Box("Washing", Containers.Sacks, At(-19.4f, -15.4f), (Resources_Cloth, 3), (Resources_Rope, 2)));
        Furnish(Furniture_WaterCollector).ThenSends("ChangeWeather");

        Reward(experience: 120, gold: 0, (Trash_EmptyBottle, 4));
    }
}
