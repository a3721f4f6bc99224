/*
 * Asks only for four cooked fish and two bottles of water, so the single HandIn step is the whole
 * quest.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A choir of two would like supper.</summary>
internal sealed class ThursdayChoir() : NoticeStory("Callboard_ThursdayChoir")
{
    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Light_gray);

        HandIn("Supper", (Food_CookedFish, 4), (Food_WaterBottle, 2));

        Reward(experience: 250, gold: 5, (Resources_Wax, 4));
    }
}
