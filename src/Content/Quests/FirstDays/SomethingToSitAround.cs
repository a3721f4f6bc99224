using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The first fire at home. For whoever declined the training, it is also the first use of the book.</summary>
internal sealed class SomethingToSitAround() : GuidedStory("Main_CraftBonfire")
{
    protected override void Write()
    {
        StartsInCraftList(order: 150, level: 4);

        ForMaking(Collect("Stones", (Resources_Bamboo, 8), (Resources_Sandstone, 7))
            .FoundIn((Resources_Bamboo, SceneName.LevelJungleEasy), (Resources_Sandstone, SceneName.LevelRocksEasy)), Furniture_Bonfire);
        HintedAtHome(Make("Craft", Furniture_Bonfire), () => CraftingAdvice.Crafting(Furniture_Bonfire));
        HintedAtHome(Build("Place", Furniture_Bonfire), () => CraftingAdvice.Placing(Furniture_Bonfire));
        InPlaceOf("Start/1", "HasOne/1", static () => Owns(Furniture_Bonfire));

        Reward(experience: 100, gold: 0, (Food_RawMeat, 3), (Resources_Wood, 4));
    }
}
