/*
 * Sets out a quest that gathers eight bamboo in the jungle, then three cloth and two rope from a
 * box at home, and ends with furnishing a water collector, which sends ChangeWeather.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Water of one's own.</summary>
internal sealed class RainCollected() : GuidedStory("Main_02_CraftWaterCollector")
{
    protected override void Write()
    {
        StartsInCraftList(order: 160, level: 4);

        ForMaking(Collect("Bamboo", (Resources_Bamboo, 8)).FoundIn((Resources_Bamboo, SceneName.LevelJungleEasy)), Furniture_WaterCollector);
        // The box below gives coordinates but no scene, so the scene has to be set first.
        In(SceneName.Home);
        ForMaking(Fetch("Cloth", Box("Washing", Containers.Sacks, At(-19.4f, -15.4f), (Resources_Cloth, 3), (Resources_Rope, 2))
            .Holding(Heal_Bandages)), Furniture_WaterCollector);
        InPlaceOf("Start/1", "HasOne/1", static () => Owns(Furniture_WaterCollector));
        Furnish(Furniture_WaterCollector).ThenSends("ChangeWeather");

        Reward(experience: 120, gold: 0, (Trash_EmptyBottle, 2));
    }
}
