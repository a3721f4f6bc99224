/*
 * Sets out a quest that gathers bamboo, rope and sandstone in one step, then has a fishing net put
 * up at home. Finishing that last step makes a pair of boots come out of the net.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A net that fishes while the hero is away.</summary>
internal sealed class SupperSwims() : GuidedStory("Main_04_CraftFishingNet")
{
    protected override void Write()
    {
        StartsInCraftList(order: 170, level: 4);

        // All that the net takes, so that he goes once.
        ForMaking(Collect("Rope", (Resources_Bamboo, 6), (Resources_Rope, 4), (Resources_Sandstone, 2))
            .FoundIn((Resources_Bamboo, SceneName.LevelJungleEasy), (Resources_Sandstone, SceneName.LevelJungleEasy)), Furniture_FishingNet);
        InPlaceOf("Start/1", "HasOne/1", static () => Owns(Furniture_FishingNet));
        In(SceneName.Home);
        // The site is read from PostOffice, so the net is moved there and not here.
        Furnish(Furniture_FishingNet, site: At(PostOffice.NetPlace.X, PostOffice.NetPlace.Y)).OnDone(new CallQuestAction(static _ =>
        {
            // Runs when the step is done, not while the quest is being written.
            LostLuggage.ComesOutOf(Furniture_FishingNet, Clothes_StinkyBoots);
            Status.Instance?.AddQuestMessage("Quest_Popup/Home/Boots");
        }));

        Reward(experience: 130, gold: 0, (Resources_FishBait, 3));
    }
}
